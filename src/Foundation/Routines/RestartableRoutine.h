#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Routine.h"

#include <functional>

namespace engine {
class Component;
}

namespace vtl {

class RoutineRunner;

// Runs one routine at a time, made afresh for every start. The routine ends with this object.
class RestartableRoutine {
public:
    using Factory = std::function<engine::Routine()>;

    RestartableRoutine(RoutineRunner& runner, Factory getRoutine);
    // On a component whose object is inactive nothing starts, though the routine counts as playing.
    RestartableRoutine(engine::Component& host, Factory getRoutine);
    ~RestartableRoutine() { StopRoutine(); }
    RestartableRoutine(const RestartableRoutine&) = delete;
    RestartableRoutine& operator=(const RestartableRoutine&) = delete;

    bool IsPlaying() const { return !_routine.IsOver(); }
    void StartRoutine(bool restartIfPlaying);
    void StopRoutine();
    void Release() { StopRoutine(); }

private:
    engine::Callback<engine::Routine> _start;
    engine::Callback<engine::Routine> _stop;
    Factory _getRoutine;
    engine::Routine _routine;
};

} // namespace vtl
