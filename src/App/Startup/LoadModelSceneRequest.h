#pragma once

#include "App/Startup/StartupSteps.h"
#include "Definitions/Islands/IslandEnums.h"
#include "Views/UI/Scenes/SceneRequest.h"

namespace vtl {

class Game;

// The start of a session: goes through the steps behind the splash, and creates the model and starts its game before
// the first step that needs them. A step that fails is reported and the next one follows. If the model or the game
// fails, the request ends without a model, and nothing is saved.
class LoadModelSceneRequest : public SceneRequest {
public:
    explicit LoadModelSceneRequest(std::span<const StartupStep> steps = GetStartupSteps()) : _steps(steps) {}

    std::string GetLoaderSceneName() const override { return "SplashQuorvane"; }
    Model* GetModel() const override;

protected:
    engine::Routine LoadDuringSceneSwitch() override;
    virtual void OnGameStarted(Game&) {}

private:
    bool TryProvide(StartupStep::Needs needs);
    void Provide(StartupStep::Needs needs);

    std::span<const StartupStep> _steps;
    bool _hasStartedGame = false;
};

// The cold start.
class WelcomeSceneRequest : public LoadModelSceneRequest {
public:
    using LoadModelSceneRequest::LoadModelSceneRequest;
    std::string GetSceneName() const override { return SkipWelcomeScene() ? "Game" : "Welcome"; }

private:
    bool SkipWelcomeScene() const;
};

// A new game on the model that is there, straight back to the island that was open.
class SessionRestartSceneRequest : public LoadModelSceneRequest {
public:
    explicit SessionRestartSceneRequest(const Game& oldGame);
    std::string GetSceneName() const override { return GetModel() ? "Game" : "Welcome"; }

protected:
    void OnGameStarted(Game& game) override;

private:
    IslandId _currentIslandId = IslandId::None;
};

} // namespace vtl
