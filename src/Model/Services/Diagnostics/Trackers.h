/*
 * Builds the watchers of a play session, owns them, and passes the application's pause, quit and
 * release on to those that take them. The engagement and network watchers are driven by the runner
 * and these forwarded calls, while the other two are reached through getters. Only the first-open
 * tracker is given a part of the storage.
 */
#pragma once

#include "Model/Core/Trackers/DailyFirstAppOpenTracker.h"
#include "Model/Core/Trackers/EngagementTracker.h"
#include "Model/Core/Trackers/PerformanceMonitor.h"
#include "Model/Services/Diagnostics/NetworkStateTracker.h"

#include <utility>

namespace vtl {

// What watches in the background how the game is played.
class Trackers : public IStorable {
public:
    Trackers(StorageDictionary storage, RoutineRunner& runner, GameState& gameState,
             const DailyFirstAppOpenTrackerProperties& firstAppOpen, const PerformanceMonitorProperties& performance)
        : _storage(std::move(storage)),
          _dailyFirstAppOpenTracker(_storage.GetStorageDict("DailyFirstAppOpenTracker"), firstAppOpen),
          _performanceMonitor(performance),
          _engagementTracker(runner),
          _networkStateTracker(runner, gameState) {}

    // The tracker's own result is dropped, because it was built on a sub-dictionary of _storage
    // and what it writes there is part of what is returned.
    StorageDictionary Serialize() override {
        _dailyFirstAppOpenTracker.Serialize();
        return _storage;
    }

    void ApplicationPaused(bool paused) {
        _engagementTracker.ApplicationPaused(paused);
        _networkStateTracker.ApplicationPause(paused);
    }
    void ApplicationQuit() { _networkStateTracker.ApplicationQuit(); }
    void Release() { _engagementTracker.Release(); }

    const DailyFirstAppOpenTracker& GetDailyFirstAppOpenTracker() const { return _dailyFirstAppOpenTracker; }
    PerformanceMonitor& GetPerformanceMonitor() { return _performanceMonitor; }

private:
    // Has to be declared before the trackers: members are built in this order, and the next one
    // takes its sub-dictionary from here.
    StorageDictionary _storage;
    DailyFirstAppOpenTracker _dailyFirstAppOpenTracker;
    PerformanceMonitor _performanceMonitor;
    EngagementTracker _engagementTracker;
    NetworkStateTracker _networkStateTracker;
};

} // namespace vtl
