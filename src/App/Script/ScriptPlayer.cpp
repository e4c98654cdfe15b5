/*
 * Plays a script against the running game, line by line. PlayLine looks up the first word in a
 * table of commands and passes the rest of the line to that method, which takes its own words and
 * works through the stage, the hand, the monkey or the short cuts. Commands that name a thing wait
 * for it, since the game may still be loading or moving. Whatever goes wrong becomes an Error with
 * the number of the line and a description of the screen, and ends the script. PlayScript sets all
 * this up from the options.
 */
#include "App/Script/ScriptPlayer.h"

#include "App/Program.h"
#include "App/Script/ShortCuts.h"
#include "App/Script/Sight.h"
#include "App/Script/TutorialSight.h"
#include "App/Script/WayHome.h"
#include "Engine/Base/Text.h"
#include "Engine/Interface/FontLibrary.h"
#include "Engine/Platform/Heap.h"
#include "Engine/Platform/TemporaryFolder.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Foundation/Servers/WebRequestExtensions.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Model/Core/Device/IncomingLinks.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Session/ModelHierarchy.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <iostream>
#include <map>

namespace vtl {
namespace {

// How long a command waits for a thing, a condition or a server before it gives up.
constexpr double PatienceSeconds = 15;
constexpr double PauseOfDoubleTap = 0.2;

} // namespace

// The monkey is given the stage that the other commands use. Without a seed it gets 1, so that a
// script draws the same chances each time.
ScriptPlayer::ScriptPlayer(const Options& options, std::ostream& output)
    : _output(output),
      _stage(options),
      _monkey(_stage, options.seed.value_or(1)) {}

void ScriptPlayer::Play(std::istream& script, bool answersEachLine) {
    for (std::string line; std::getline(script, line);) {
        PlayLine(line);
        if (answersEachLine) {
            // endl also flushes, so that whoever types the lines sees the answer before sending
            // the next one. A line that fails gets no "ok", as its Error leaves the loop.
            _output << "ok" << std::endl;
        }
    }
    _stage.CheckScreens();
}

void ScriptPlayer::PlayLine(std::string_view text) {
    using Self = ScriptPlayer;
    // Built once, at the first line. A new command needs an entry here and a method that takes
    // exactly its own words from the line.
    static const std::map<std::string, void (Self::*)(ScriptLine&)> commands{
        {"tap", &Self::Tap},           {"hold", &Self::Hold},     {"drag", &Self::Drag},
        {"draw", &Self::Draw},         {"pinch", &Self::Pinch},   {"type", &Self::Type},
        {"back", &Self::Back},         {"look", &Self::Look},     {"expect", &Self::Expect},
        {"shot", &Self::Shot},         {"begin", &Self::Begin},   {"follow", &Self::Follow},
        {"wait", &Self::Wait},         {"away", &Self::Away},     {"restart", &Self::Restart},
        {"give", &Self::Give},         {"level", &Self::Level},   {"tutorials", &Self::Tutorials},
        {"monkey", &Self::RunMonkey},  {"server", &Self::Server}, {"ads", &Self::ServeAds},
        {"offers", &Self::Offers},     {"buy", &Self::Buy},       {"link", &Self::Link},
        {"tolerate", &Self::Tolerate}, {"memory", &Self::Memory}, {"census", &Self::Census}};
    // Counted before anything else, so blank lines and comments count too and the number in an
    // error is that of the script.
    ++_lineNumber;
    try {
        ScriptLine line(text);
        if (line.IsAtEnd()) {
            return;
        }
        const auto command = commands.find(line.TakeWord().text);
        if (command == commands.end()) {
            throw engine::Error("There is no such command.");
        }
        (this->*command->second)(line);
        // This can only be known once the command has taken its words, so by then it has already
        // been carried out.
        if (!line.IsAtEnd()) {
            throw engine::Error(fmt::format("'{}' is one word too many.", line.TakeWord().text));
        }
    } catch (const std::exception& error) {
        // The screen is described here, while it is still as the failed command left it.
        throw engine::Error(fmt::format("Line {}, {}: {}\n{}", _lineNumber, engine::Trim(text), engine::Describe(error),
                                        DescribeScreen()));
    }
}

// Reads either two numbers or the name or text of a thing. For a thing it waits until it can be
// reached and has come to rest.
engine::Vector2 ScriptPlayer::TakePlace(ScriptLine& line) {
    if (line.IsNumberNext()) {
        // Scripts count from the top, the screen from the bottom: on a screen 1000 high, "100 200"
        // is the point 100, 800. The braces guarantee that the first number is read first.
        return {float(line.TakeNumber()), Sight::GetScreen().height - float(line.TakeNumber())};
    }
    constexpr float Still = 2; // pixels a frame
    const ScriptWord word = line.TakeWord();
    std::optional<Sight::Thing> thing;
    const auto standsStill = [&] {
        // Each look puts the new find into thing and keeps the last one as before. The first look
        // has nothing to compare with, so at least two are needed.
        const auto before = std::exchange(thing, Sight::FindReachable(word));
        return before && thing && (before->place - thing->place).GetLength() < Still;
    };
    // Something that is still moving when the time is up gets its tap all the same, at the place
    // where it was seen last. It fails only if the last look found nothing.
    if (!_stage.WaitUntil(standsStill, PatienceSeconds) && !thing) {
        throw engine::Error(Sight::Find(word).empty() ? "It isn't there." : "It is there, but takes no tap.");
    }
    return thing->place;
}

void ScriptPlayer::Tap(ScriptLine& line) {
    const auto place = TakePlace(line);
    _hand.Tap(place);
    if (line.TakeIf("twice")) {
        _stage.Wait(line.IsAtEnd() ? PauseOfDoubleTap : line.TakeSeconds());
        // The place isn't looked up again, so the second tap hits whatever lies there by now, as a
        // quick finger would. "twice" may be followed by its own pause, such as 0.5s.
        _hand.Tap(place);
    }
}

void ScriptPlayer::Hold(ScriptLine& line) {
    const auto place = TakePlace(line);
    _hand.Hold(place, line.IsAtEnd() ? 1 : line.TakeSeconds());
}

void ScriptPlayer::Drag(ScriptLine& line) {
    // Taken in a statement of its own, since both calls use up words and the order of arguments
    // isn't fixed in C++.
    const auto from = TakePlace(line);
    _hand.Drag(from, TakePlace(line));
}

void ScriptPlayer::Draw(ScriptLine& line) {
    const auto from = TakePlace(line);
    _hand.Draw(from, TakePlace(line));
}

void ScriptPlayer::Pinch(ScriptLine& line) {
    _hand.Pinch(float(line.TakeNumber()));
}

void ScriptPlayer::Type(ScriptLine& line) {
    _hand.Type(line.TakeWord().text);
}

void ScriptPlayer::Back(ScriptLine& line) {
    _stage.LookAround();
    _hand.Press(engine::Key::Escape);
    if (line.TakeIf("twice")) {
        _stage.Wait(line.IsAtEnd() ? PauseOfDoubleTap : line.TakeSeconds());
        _hand.Press(engine::Key::Escape);
    }
}

void ScriptPlayer::Look(ScriptLine&) {
    _output << DescribeScreen() << std::flush;
}

// The words "no" and "uncovered" must come in this order, before the name. Together they are also
// met by a thing that is there but covered.
void ScriptPlayer::Expect(ScriptLine& line) {
    const bool isWanted = !line.TakeIf("no");
    const bool liesInFront = line.TakeIf("uncovered");
    const ScriptWord word = line.TakeWord();
    const auto isThere = [&] {
        const auto things = Sight::Find(word);
        return liesInFront ? std::ranges::any_of(things, Sight::IsInFront) : !things.empty();
    };
    // Waits for a thing to go just as it waits for one to come, so a popup that is still closing
    // doesn't fail a "no".
    if (!_stage.WaitUntil([&] { return isThere() == isWanted; }, PatienceSeconds)) {
        throw engine::Error(!isWanted                   ? "It is still there."
                            : Sight::Find(word).empty() ? "It isn't there."
                                                        : "It is there, but something lies in front of it.");
    }
}

void ScriptPlayer::Shot(ScriptLine& line) {
    _stage.GetProgram().WriteScreenshot(line.TakeWord().text);
}

void ScriptPlayer::Begin(ScriptLine&) {
    FindWayToIsland(_stage);
}

void ScriptPlayer::Follow(ScriptLine& line) {
    if (line.IsAtEnd()) {
        FollowTutorials(_stage);
        return;
    }
    // Without a number all tutorials are followed, with one just so many steps. Zero or less does
    // nothing.
    for (auto steps = line.TakeWholeNumber(); steps > 0; --steps) {
        FollowTutorialStep(_stage);
    }
}

void ScriptPlayer::Wait(ScriptLine& line) {
    _stage.Wait(line.TakeSeconds());
}

void ScriptPlayer::Away(ScriptLine& line) {
    _stage.StayAway(line.TakeSeconds());
}

void ScriptPlayer::Restart(ScriptLine&) {
    _stage.Restart();
}

void ScriptPlayer::Give(ScriptLine& line) {
    const auto name = line.TakeWord().text;
    // The name must be that of a value of CurrencyType. It is checked before the amount is read.
    const auto type = engine::TryParseEnum<CurrencyType>(name);
    if (!type) {
        throw engine::Error(fmt::format("There is no currency '{}'.", name));
    }
    ShortCuts::Give(_stage.GetGame(), Currency(*type, line.TakeWholeNumber()));
}

void ScriptPlayer::Level(ScriptLine& line) {
    ShortCuts::ReachLevel(_stage.GetGame(), int(line.TakeWholeNumber()));
}

void ScriptPlayer::Tutorials(ScriptLine& line) {
    if (!line.TakeIf("off")) {
        throw engine::Error("They can only be switched off.");
    }
    _stage.DoInEveryGame(ShortCuts::SwitchTutorialsOff);
}

void ScriptPlayer::ServeAds(ScriptLine& line) {
    const auto fill = engine::TryParseEnum<TestAdFill>(line.TakeWord().text);
    if (!fill) {
        throw engine::Error("Ads are all, rewarded, none or failing.");
    }
    _stage.SetAdFill(*fill);
    // There may be no game yet. The stage is told in any case, but only a game has ads to load
    // anew.
    if (const Game* game = _stage.FindGame()) {
        ShortCuts::LoadAdsAnew(*game);
    }
}

void ScriptPlayer::Offers(ScriptLine& line) {
    if (!line.TakeIf("on")) {
        throw engine::Error("They can only be switched on.");
    }
    _stage.SetOffersWelcome(true);
}

void ScriptPlayer::Link(ScriptLine& line) {
    IncomingLinks::Get().Add(line.TakeWord().text);
    _stage.Step();
}

void ScriptPlayer::Buy(ScriptLine& line) {
    ShortCuts::Buy(_stage.GetGame(), line.TakeWord().text);
}

void ScriptPlayer::Server(ScriptLine& line) {
    engine::WebForm form;
    form.AddField("fault", line.TakeWord().text);
    // Without a second word the fault is set for the path "/".
    form.AddField("path", line.IsAtEnd() ? "/" : line.TakeWord().text);
    engine::WebRequest request(GetServerAddress("control") + "/faults", form);
    _stage.WaitUntil([&] { return !request.KeepWaiting(); }, PatienceSeconds);
    if (IsError(request)) {
        throw engine::Error(fmt::format("The server doesn't obey: {} {}", request.GetError(), request.GetText()));
    }
}

void ScriptPlayer::RunMonkey(ScriptLine& line) {
    // Read first, because the time that may follow it is the next word. Without that time there is
    // no upper limit, and an absence is as long as the monkey draws it.
    const auto actions = line.TakeWholeNumber();
    _monkey.Play(actions, line.IsAtEnd() ? INFINITY : line.TakeSeconds());
}

void ScriptPlayer::Tolerate(ScriptLine& line) {
    _stage.Tolerate(line.TakeWord().text);
}

// The atlas of the letters grows to its limit in a few big steps, which would hide all else.
void ScriptPlayer::Memory(ScriptLine&) {
    const auto& letters = engine::Application::Get().GetService<engine::FontLibrary>().GetTexture();
    _output << engine::Heap::GetBytesInUse() - letters->GetMemorySize() << " bytes in use" << std::endl;
}

void ScriptPlayer::Census(ScriptLine&) {
    // Names all miscounts in one Error, and says nothing if there are none.
    if (const auto miscounts = FindMiscounts(_stage.GetGame()); !miscounts.empty()) {
        throw engine::Error("The model isn't as it should be. " + engine::Join(miscounts, ", "));
    }
}

std::string ScriptPlayer::DescribeScreen() const {
    // PlayLine also calls this after a failure, when the game may be gone. IsRunning must be asked
    // before Get, and both before anything looks at the screen.
    if (!engine::Application::IsRunning() || engine::Application::Get().HasQuit()) {
        return "The game has quit.\n";
    }
    std::string popups;
    if (const Game* game = _stage.FindGame()) {
        for (const auto& opened : game->Get<PopupManager>().GetOpenedPopupRequests()) {
            // typeid of a reference gives the type of the actual object if its class has virtual
            // methods, so the name is that of the special request and not of its base.
            const PopupRequest& request = *opened;
            popups += " " + GetFriendlyName(typeid(request));
        }
    }
    return (popups.empty() ? "" : "Popups:" + popups + "\n") + Sight::Describe();
}

// Takes the options by value, since it may fill in the data folder. A script named "-" is read
// from the standard input, and then each line is answered.
void PlayScript(Options options) {
    const bool isTyped = options.script == "-";
    std::ifstream file(options.script);
    if (!isTyped && !file) {
        throw engine::Error(fmt::format("Failed to open the script '{}'.", options.script));
    }
    // Declared before the player and so destroyed after it, which keeps the folder there as long
    // as the game may use it. It is made even if the options name another one.
    const engine::TemporaryFolder folder;
    if (options.dataFolder.empty()) {
        options.dataFolder = folder.GetPath();
    }
    ScriptPlayer player(options, std::cout);
    player.Play(isTyped ? std::cin : file, isTyped);
    // Reached only if the whole script went well; an Error leaves through the destructors instead.
    player.GetStage().Quit();
}

} // namespace vtl
