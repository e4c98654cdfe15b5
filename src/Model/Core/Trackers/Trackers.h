/*
 * Owns the trackers and passes the calls of the application on to them. Building it already has
 * effects: today's open is recorded if it is the first, and the engagement routine starts on the
 * given runner.
 */
#pragma once

#include "Model/Core/Trackers/DailyFirstAppOpenTracker.h"
#include "Model/Core/Trackers/EngagementTracker.h"

#include <utility>

namespace vtl {

// What watches in the background how the game is played.
class Trackers : public IStorable {
public:
    Trackers(StorageDictionary storage, RoutineRunner& runner, const DailyFirstAppOpenTrackerProperties& firstAppOpen)
        : _storage(std::move(storage)),
          _dailyFirstAppOpenTracker(_storage.GetStorageDict("DailyFirstAppOpenTracker"), firstAppOpen),
          _engagementTracker(runner) {}

    StorageDictionary Serialize() override {
        _dailyFirstAppOpenTracker.Serialize();
        return _storage;
    }

    void ApplicationPaused(bool paused) { _engagementTracker.ApplicationPaused(paused); }
    void ApplicationQuit() { _engagementTracker.ApplicationQuit(); }

    const DailyFirstAppOpenTracker& GetDailyFirstAppOpenTracker() const { return _dailyFirstAppOpenTracker; }

private:
    // Has to stay above the trackers: members are built in this order, and the first tracker reads
    // its part from here.
    StorageDictionary _storage;
    DailyFirstAppOpenTracker _dailyFirstAppOpenTracker;
    EngagementTracker _engagementTracker;
};

} // namespace vtl
