/*
 * Puts a component on a scene object and starts an endless routine on it, which once a frame runs
 * what other threads have queued. Without a running game there is no component; Start doesn't
 * check for it, so callers ask IsAvailable first.
 */
#include "Foundation/Routines/RoutineHost.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/Waits.h"

namespace vtl {
namespace {

class RoutineRunnerBehaviour : public engine::Component {};

} // namespace

RoutineHost::RoutineHost(const std::string& name) {
    if (engine::Application::IsRunning()) {
        Attach(engine::Application::Get().GetScenes().GetLastingScene().AddChild(name));
    }
}

RoutineHost::RoutineHost(engine::SceneObject& object) {
    // Unlike an object made in the lasting scene, this one could go with its scene and take the
    // pending calls' routine along.
    object.KeepAcrossScenes();
    Attach(object);
}

void RoutineHost::Attach(engine::SceneObject& object) {
    _component = &object.AddComponent<RoutineRunnerBehaviour>();
    _component->StartRoutine(RunPendingCalls());
}

bool RoutineHost::Start(const engine::Routine& routine) {
    if (!routine.HasStarted()) {
        _component->StartRoutine(routine);
        return true;
    }
    return routine.IsOver();
}

void RoutineHost::Release() {
    if (!IsAvailable() && engine::Application::IsRunning()) {
        engine::Log::Warning("RoutineRunner has already been destroyed.");
    }
    DestroyObject();
    TakePendingCalls();
}

void RoutineHost::DestroyObject() {
    if (IsAvailable()) {
        _component->GetObject().Destroy();
    }
}

RoutineHost::Calls RoutineHost::TakePendingCalls() {
    const std::scoped_lock lock(_mutex);
    // Taking the whole queue at once keeps the lock short: the calls themselves run without it.
    return std::exchange(_pending, {});
}

engine::Routine RoutineHost::RunPendingCalls() {
    while (true) {
        for (const auto& callsOfAKind : TakePendingCalls()) {
            for (const auto& call : callsOfAKind) {
                // Guarded one by one, so a failing call neither holds up the others nor ends this
                // loop, on which all later frames depend.
                engine::Guard("RoutineRunner", call);
            }
        }
        co_yield engine::NextFrame();
    }
}

} // namespace vtl
