#pragma once

#include "Engine/Scene/Routine.h"

#include <string>

namespace vtl {

class Model;

// One switch to another scene, and the work that is done meanwhile, while neither the old nor the new one is open.
class SceneRequest {
public:
    virtual ~SceneRequest() = default;

    virtual std::string GetSceneName() const = 0; // counts once the work is done
    virtual std::string GetLoaderSceneName() const = 0;
    // What the new scene shows. Null if there is none.
    virtual Model* GetModel() const { return nullptr; }

    // A failure of the work is reported and ends it.
    engine::Routine LoadRoutine();
    float GetProgress() const { return _progress; } // of the work, 0 to 1
    bool HasCompleted() const { return _hasCompleted; }

protected:
    virtual engine::Routine LoadDuringSceneSwitch() { co_return; }
    void UpdateProgress(int completedProcesses, int totalProcesses);

private:
    float _progress = 0;
    bool _hasCompleted = false;
};

// Opens the game scene, or opens it anew, for the game that is running.
class GameSceneRequest : public SceneRequest {
public:
    explicit GameSceneRequest(Model& model) : _model(model) {}

    std::string GetSceneName() const override { return "Game"; }
    std::string GetLoaderSceneName() const override { return "Loading"; }
    Model* GetModel() const override { return &_model; }

private:
    Model& _model;
};

} // namespace vtl
