/*
 * Both constructors reduce their host to two callbacks, start and stop, so the rest is the same
 * for a runner and a component. A start ends the current routine, has the factory make a new one
 * and keeps a handle to it, by which IsPlaying judges.
 */
#include "Foundation/Routines/RestartableRoutine.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Routines/RoutineRunner.h"

namespace vtl {

using engine::Routine;

RestartableRoutine::RestartableRoutine(RoutineRunner& runner, Factory getRoutine)
    : _start(&runner, &RoutineRunner::StartRoutine),
      _stop(&runner, &RoutineRunner::StopRoutine),
      _getRoutine(std::move(getRoutine)) {}

RestartableRoutine::RestartableRoutine(engine::Component& host, Factory getRoutine)
    : _start(&host,
             [&host](Routine routine) {
                 if (host.GetObject().IsActiveInHierarchy()) {
                     host.StartRoutine(std::move(routine));
                 }
             }),
      _stop(&host, [&host](Routine routine) { host.StopRoutine(routine); }),
      _getRoutine(std::move(getRoutine)) {}

void RestartableRoutine::StartRoutine(bool restartIfPlaying) {
    if (IsPlaying() && !restartIfPlaying) {
        return;
    }
    StopRoutine();
    _routine = _getRoutine();
    _start(_routine);
}

void RestartableRoutine::StopRoutine() {
    // The member is emptied before the stop, so a nested call finds nothing left to stop. A
    // routine that never started, as on an inactive component, is just dropped.
    const Routine routine = std::exchange(_routine, {});
    if (routine.HasStarted() && !routine.IsOver()) {
        _stop(routine);
    }
}

} // namespace vtl
