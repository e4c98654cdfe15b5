#pragma once

#include "Engine/Base/DateTime.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <vector>

namespace vtl {

struct DailyFirstAppOpenTrackerProperties;

// Remembers when the player first came on each of the last days, so that reminders can come at the usual time. Days and
// usual times are those of the player's clock, to the minute: the middle between a morning and an evening is an
// afternoon. Building it counts today.
class DailyFirstAppOpenTracker : public IStorable {
public:
    DailyFirstAppOpenTracker(StorageDictionary storage, const DailyFirstAppOpenTrackerProperties& properties);
    StorageDictionary Serialize() override;

    // Today at that time, which may be over. Now, if nothing is remembered.
    engine::DateTime GetMeanDailyFirstAppOpenUTC() const;
    engine::DateTime GetMedianDailyFirstAppOpenUTC() const;

private:
    void TrackDailyFirstOpen(std::size_t stackSize);
    std::vector<double> GetTimesOfDay() const; // in seconds, ascending
    static engine::DateTime GetTodayAt(double secondsOfDay);

    StorageDictionary _storage;
    std::vector<engine::DateTime> _stack; // the oldest first
};

} // namespace vtl
