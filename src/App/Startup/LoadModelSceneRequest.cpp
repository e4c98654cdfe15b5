/*
 * Runs the startup steps one after another and makes the model and the game when a step first asks
 * for them. TryProvide comes before each step, so the step is handed the model as it is by then.
 * The next scene is chosen by the model that is left: a start that lost it leads to the welcome
 * scene.
 */
#include "App/Startup/LoadModelSceneRequest.h"

#include "App/Startup/ModelKeeper.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Services/Diagnostics/ExceptionReporter.h"
#include "Model/Session/Model.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Views/UI/Audio/AudioManager.h"

#include <utility>

namespace vtl {

Model* LoadModelSceneRequest::GetModel() const {
    return ModelKeeper::Get().GetModel();
}

engine::Routine LoadModelSceneRequest::LoadDuringSceneSwitch() {
    int completedProcesses = 0;
    for (const StartupStep& step : _steps) {
        if (!TryProvide(step.needs)) {
            co_return;
        }
        try {
            co_yield step.process(GetModel());
        } catch (...) {
            ExceptionReporter::ReportExceptionWithoutExit(std::current_exception(), step.name);
        }
        UpdateProgress(++completedProcesses, int(_steps.size()));
    }
}

bool LoadModelSceneRequest::TryProvide(StartupStep::Needs needs) {
    try {
        Provide(needs);
        return true;
    } catch (...) {
        ExceptionReporter::ReportExceptionWithoutExit(std::current_exception(), "LoadModelSceneRequest");
    }
    // The audio manager was given the address of the model's settings, so it has to let go of them
    // before the model is destroyed.
    AudioManager::Initialize(nullptr);
    ModelKeeper::Get().ReleaseModel();
    return false;
}

void LoadModelSceneRequest::Provide(StartupStep::Needs needs) {
    if (needs != StartupStep::Needs::Nothing && !GetModel()) {
        ModelKeeper::Get().CreateModel();
        AudioManager::Initialize(&GetModel()->GetDevice().GetSettings());
    }
    // The flag belongs to the request, so a restart starts a new game on the old model, but later
    // steps do not start another.
    if (needs == StartupStep::Needs::Game && !std::exchange(_hasStartedGame, true)) {
        OnGameStarted(GetModel()->StartGame());
    }
}

bool WelcomeSceneRequest::SkipWelcomeScene() const {
    const Game* game = GetModel() ? GetModel()->GetGame() : nullptr;
    return game && !GetSection<FeatureFlagProperties>(*game).welcomeSceneEnabled;
}

SessionRestartSceneRequest::SessionRestartSceneRequest(const Game& oldGame) {
    // Only the id is kept, as the old game is stopped before the new one opens the island.
    if (const BaseIsland* island = oldGame.Get<IslandsManager>().GetCurrentIsland()) {
        _currentIslandId = island->GetIslandId();
    }
}

// Nothing is opened for the map, or for the island of an event.
void SessionRestartSceneRequest::OnGameStarted(Game& game) {
    game.Get<IslandsManager>().OpenIsland(_currentIslandId);
}

} // namespace vtl
