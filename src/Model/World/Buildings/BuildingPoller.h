#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Routine.h"

#include <memory>
#include <vector>

namespace vtl {

class RoutineRunner;

// Calls a building back again and again while it is active, which it isn't at first.
class BuildingPollingProcess {
public:
    // Every frame.
    static std::shared_ptr<BuildingPollingProcess> ProfitPoller(engine::Callback<> callback);
    // A second after it became active, then every one to three seconds.
    static std::shared_ptr<BuildingPollingProcess> StatsPoller(engine::Callback<> callback);

    BuildingPollingProcess(engine::Callback<> callback, bool hasIntervals)
        : _callback(std::move(callback)),
          _hasIntervals(hasIntervals) {}

    bool IsActive() const { return _isActive; }
    void SetActive(bool active);
    void Poll(float deltaTime);

private:
    engine::Callback<> _callback;
    bool _hasIntervals;
    bool _isActive = false;
    float _timeLeft = 0;
};

// Lets time pass for the buildings of an island: one routine polls all their processes once a frame.
class BuildingPoller : public engine::Subscriber {
public:
    explicit BuildingPoller(RoutineRunner& runner) : _runner(runner) {}

    void StartPolling();
    void StopPolling();

    // Either may be called from within a poll.
    void RegisterProcess(std::shared_ptr<BuildingPollingProcess> process);
    void DeregisterProcess(const BuildingPollingProcess& process);

private:
    engine::Routine PollForever();

    RoutineRunner& _runner;
    std::vector<std::shared_ptr<BuildingPollingProcess>> _processes;
    bool _hasGaps = false;
    engine::Routine _routine;
};

} // namespace vtl
