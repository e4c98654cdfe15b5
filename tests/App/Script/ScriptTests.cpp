/*
 * Checks the script player that the other game tests rely on: its error messages, its commands and
 * its monkey. Mistakes in a line, exceptions from the main thread and logged errors all have to
 * surface as an error of the line being played, and GetFailure turns that error into text to
 * compare.
 */
#include "App/Script/ScriptLine.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/ErrorOf.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <csignal>

namespace vtl {
namespace {

using testing::HasSubstr;

// Gives "no error" if the lines play through.
std::string GetFailure(tests::ScriptedGame& game, std::string_view lines) {
    return tests::ErrorOf([&] { game.Play(lines); });
}

TEST(ScriptTest, ALineThatFailsSaysWhyAndWhatWasOnTheScreen) {
    tests::ScriptedGame game;
    // All lines run in one game that stays on its first screen, so the last reason, "terms of
    // service", is text from that screen and not from the line.
    const std::pair<const char*, const char*> cases[] = {{"dance", "no such command"},
                                                         {"tap \"Play", "quotation mark"},
                                                         {"wait 3", "not a time"},
                                                         {"wait -3s", "not a time"},
                                                         {"look twice", "one word too many"},
                                                         {"give Gems 3", "no currency"},
                                                         {"tap unicorn", "It isn't there"},
                                                         {"expect no acceptButton", "still there"},
                                                         {"expect \"unicorn\"", "terms of service"}};
    for (const auto& [line, reason] : cases) {
        EXPECT_THAT(GetFailure(game, line), HasSubstr(reason)) << line;
    }
    engine::Application::Get().InvokeOnMainThread([] { throw engine::Error("a careless view"); });
    EXPECT_THAT(GetFailure(game, "wait 1s"), HasSubstr("a careless view"));
    engine::Application::Get().GetService<engine::SpriteLibrary>().Get("city/unicorn");
    EXPECT_THAT(GetFailure(game, "wait 1s"), HasSubstr("no sprite 'city/unicorn'"));
    // From here on, logged errors containing "unicorn" pass, while the one about the dragon still
    // fails the next line.
    game.Play("tolerate unicorn");
    engine::Log::Error("A unicorn is loose.");
    EXPECT_EQ(GetFailure(game, "wait 1s"), "no error");
    engine::Log::Error("A dragon is loose.");
    EXPECT_THAT(GetFailure(game, "wait 1s"), HasSubstr("dragon"));
}

TEST(ScriptTest, ShortCutsAndAbsencesLastOverARestart) {
    const auto start = *engine::DateTime::Parse("2030-01-01T00:00:00Z");
    tests::ScriptedGame game({.now = start});
    game.Play("begin \n tutorials off \n level 4 \n give SilverKey 7 # a comment \n away 2d \n restart \n begin");
    EXPECT_EQ(game.Get<XPLevel>().GetLevel(), 4);
    EXPECT_GE(game.Get<Balance>().GetValue(CurrencyType::SilverKey), 7);
    // Two days away are 48 hours; the tolerance of 0.1 hours leaves six minutes for the playing
    // itself.
    EXPECT_NEAR((AntiCheatDateTime::GetUtcNow() - start).GetTotalHours(), 48, 0.1);
}

TEST(ScriptTest, TheSameSeedGivesTheSameGame) {
    // Each call builds and ends its own game; what is on the screen and the balance together serve
    // as its fingerprint.
    const auto play = [](std::uint64_t seed) {
        tests::ScriptedGame game({.seed = seed});
        game.Play("begin \n tutorials off \n monkey 25");
        return game.Look() + ToText(game.Get<Balance>().GetCurrentBalance());
    };
    const auto first = play(5);
    EXPECT_EQ(play(5), first);
    EXPECT_NE(play(6), first);
}

TEST(ScriptTest, ASignalEndsTheScriptAndNotOnlyItsGame) {
    tests::ScriptedGame game;
    // std::signal returns the handler set before, so this shows that the game installed none of
    // its own.
    EXPECT_EQ(std::signal(SIGTERM, SIG_DFL), SIG_DFL);
    EXPECT_EQ(std::signal(SIGINT, SIG_DFL), SIG_DFL);
}

TEST(ScriptTest, TheMonkeyNoticesAGameThatIsStuck) {
    tests::ScriptedGame game;
    game.Play("begin \n tutorials off");
    // Ends when no event system is current any more, after which no touch of the monkey can have
    // an effect.
    while (auto* touches = engine::EventSystem::GetCurrent()) {
        touches->SetEnabled(false);
    }
    EXPECT_THAT(GetFailure(game, "monkey 1"), HasSubstr("stuck"));
}

} // namespace
} // namespace vtl
