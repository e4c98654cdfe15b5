#pragma once

#include "App/Script/ScriptPlayer.h"
#include "Model/Core/Game/Game.h"
#include "Support/TemporaryFolder.h"
#include "Support/Tutorials.h"

#include <sstream>
#include <string>
#include <string_view>

namespace tests {

// The real program with model and views, played by the lines of a script and looked into in between:
//
//     game.Play("begin \n tap shopButton");
//     EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::Gold), 20);
class ScriptedGame {
public:
    explicit ScriptedGame(vtl::Options options = {}, Tutorials tutorials = Tutorials::Off);

    // A line that fails is an Error, which fails the test and tells what was on the screen.
    void Play(std::string_view lines);
    std::string Look();

    vtl::Stage& GetStage() { return _player.GetStage(); }
    template <class T>
    T& Get() {
        return GetStage().GetGame().Get<T>();
    }

private:
    TemporaryFolder _folder;
    std::ostringstream _output;
    vtl::ScriptPlayer _player;
};

} // namespace tests
