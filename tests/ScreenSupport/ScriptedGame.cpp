/*
 * Runs the whole program offscreen by script lines, with its data in a temporary folder unless the
 * options name another.
 */
#include "ScreenSupport/ScriptedGame.h"

#include "Model/Tutorials/TutorialManager.h"

namespace tests {
namespace {

vtl::Options Completed(vtl::Options options, const TemporaryFolder& folder) {
    options.isOffscreen = true;
    options.contentFolder = options.contentFolder.empty() ? VTL_CONTENT : options.contentFolder;
    options.dataFolder = options.dataFolder.empty() ? folder.GetPath() : options.dataFolder;
    return options;
}

} // namespace

// The folder and the output are declared before the player, so both are ready when its options are
// completed.
ScriptedGame::ScriptedGame(vtl::Options options, Tutorials tutorials)
    : _player(Completed(std::move(options), _folder), _output) {
    if (tutorials == Tutorials::Off) {
        GetStage().DoInEveryGame([](const vtl::Game& game) { game.Get<vtl::TutorialManager>().SwitchOff(); });
    }
}

void ScriptedGame::Play(std::string_view lines) {
    std::istringstream script{std::string(lines)};
    _player.Play(script);
}

std::string ScriptedGame::Look() {
    // Drops what earlier lines printed, so that only this look is returned.
    _output.str("");
    _player.PlayLine("look");
    return _output.str();
}

} // namespace tests
