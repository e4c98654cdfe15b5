#pragma once

#include "App/Script/Hand.h"
#include "App/Script/Monkey.h"
#include "App/Script/ScriptLine.h"
#include "App/Script/Stage.h"

#include <iosfwd>
#include <string>
#include <string_view>

namespace vtl {

// Plays the real program by the lines of a script; docs/scripts.md lists them.
class ScriptPlayer {
public:
    // What `look` sees goes to the stream.
    ScriptPlayer(const Options& options, std::ostream& output);

    Stage& GetStage() { return _stage; }

    // A line that fails is an Error that names it and says what was on the screen instead.
    void PlayLine(std::string_view text);
    void Play(std::istream& script, bool answersEachLine = false);

private:
    void Tap(ScriptLine& line);
    void Hold(ScriptLine& line);
    void Drag(ScriptLine& line);
    void Draw(ScriptLine& line);
    void Pinch(ScriptLine& line);
    void Type(ScriptLine& line);
    void Back(ScriptLine& line);
    void Look(ScriptLine& line);
    void Expect(ScriptLine& line);
    void Shot(ScriptLine& line);
    void Begin(ScriptLine& line);
    void Follow(ScriptLine& line);
    void Wait(ScriptLine& line);
    void Away(ScriptLine& line);
    void Restart(ScriptLine& line);
    void Give(ScriptLine& line);
    void Level(ScriptLine& line);
    void ServeAds(ScriptLine& line);
    void Tutorials(ScriptLine& line);
    void Link(ScriptLine& line);
    void Offers(ScriptLine& line);
    void Buy(ScriptLine& line);
    void Server(ScriptLine& line);
    void RunMonkey(ScriptLine& line);
    void Tolerate(ScriptLine& line);
    void Memory(ScriptLine& line);
    void Census(ScriptLine& line);

    // Two numbers, or a thing, which gets some time to come, to be reachable and to stand still.
    engine::Vector2 TakePlace(ScriptLine& line);
    std::string DescribeScreen() const;

    std::ostream& _output;
    Stage _stage;
    Hand _hand{_stage};
    Monkey _monkey;
    int _lineNumber = 0;
};

// Plays the script that the options name, and quits. Without a data folder of theirs it begins a city that is thrown
// away afterwards.
void PlayScript(Options options);

} // namespace vtl
