#pragma once

#include "Engine/Scene/Routine.h"

#include <cstddef>
#include <memory>
#include <vector>

namespace engine {

// A started routine together with those it waits for, innermost last.
class RunningRoutine {
public:
    RunningRoutine(Routine routine, const void* host);
    ~RunningRoutine();
    RunningRoutine(const RunningRoutine&) = delete;
    RunningRoutine& operator=(const RunningRoutine&) = delete;

    // Null for a routine that was never started, is over, or is nested in another one.
    static RunningRoutine* Find(const Routine& routine);

    // Runs on until a wait holds it up.
    void Step();
    // Destroys what the routine and those nested in it hold; if it is running right now, at its next wait.
    void Stop();

    bool IsOver() const { return _stack.empty(); }
    bool WaitsForEndOfFrame() const;
    const void* GetHost() const { return _host; }

private:
    bool IsHeldUp();
    void ResumeInnermost();
    void FinishInnermost();

    Routine _routine;
    std::vector<Routine> _stack;
    const void* _host;
    bool _stepping = false;
    bool _stopped = false;
};

// Runs all routines of the application, once a frame each, in the order in which they were started.
class RoutineScheduler {
public:
    // Hosts are told apart by address and have to stop their routines before they go. A routine can be started only
    // once.
    void Start(Routine routine, const void* host);
    bool Stop(const Routine& routine, const void* host); // whether it was running there
    void StopAll(const void* host);

    // The routines that wait for the frame to begin, or for it to end.
    void Step(bool endOfFrame);

    std::size_t GetCount() const { return _running.size(); }

private:
    std::vector<std::unique_ptr<RunningRoutine>> _running;
};

} // namespace engine
