#pragma once

#include "Engine/Base/Ref.h"
#include "Engine/Scene/WaitInstruction.h"

#include <string>

namespace engine {

class SceneObject;

// A scene that opens over several frames, so that a loading screen can go on. Routines can wait for it. It stays asleep
// until it may wake up; dropping the load before that gives the scene up.
//
//     SceneLoad load("Game");
//     while (load.GetProgress() < SceneLoad::BuiltProgress) co_yield NextFrame();
//     load.AllowWakeUp();
//     co_yield load;
class SceneLoad : public WaitInstruction, public Subscriber {
public:
    static constexpr float BuiltProgress = 0.9f; // all is there, but sleeps

    explicit SceneLoad(std::string name);
    ~SceneLoad() override;
    SceneLoad(const SceneLoad&) = delete;
    SceneLoad& operator=(const SceneLoad&) = delete;

    float GetProgress() const { return _progress; }
    void AllowWakeUp() { _mayWakeUp = true; }

    bool IsDone() const { return _progress >= 1; } // also after a failure, which was logged
    SceneObject* GetScene() const { return _scene.Get(); }
    bool KeepWaiting() override { return !IsDone(); }

private:
    void Step();

    std::string _name;
    Ref<SceneObject> _scene;
    float _progress = 0;
    bool _mayWakeUp = false;
};

} // namespace engine
