#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/ClockMemory.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace vtl {

class RoutineRunner;

// Base of everything that begins anew once a day. The day ends at midnight UTC plus some minutes, on the trusted
// clock. The owner calls TryLapseDay when the feature starts, to catch up with the days that passed, and then
// StartLapseDayRoutine.
class DailyManager : public engine::Subscriber, public IStorable {
public:
    static constexpr auto EndTimeStampTicksKey = "endTimeStampTicks";

    DailyManager(StorageDictionary storage, RoutineRunner& runner, double newDayRefreshTimeOffsetMinutes);

    // Empty until the first day has lapsed.
    const std::optional<engine::DateTime>& GetEndTimestampUTC() const { return _endTimestampUTC; }
    bool HasDayLapsed() const;
    engine::TimeSpan GetTimeLeft() const; // negative once the end has passed, zero without one

    void TryLapseDay();
    void StartLapseDayRoutine();
    virtual void Release();

    StorageDictionary Serialize() final;

protected:
    // Called once however many days passed, with the time since the old end.
    virtual void OnDayLapsed(engine::TimeSpan timeSinceLapse) = 0;
    virtual bool MayBeginDay() const { return true; } // while the game runs; until then the old one goes on
    virtual void SerializeTo(StorageDictionary& storage);

private:
    engine::DateTime GetNextBoundary() const;
    void FollowClock();
    void SettleDaysAhead();
    engine::Routine LapseDays();

    StorageDictionary _storage;
    RoutineRunner& _routineRunner;
    double _newDayRefreshTimeOffsetMinutes;
    engine::Routine _lapseDayRoutine;
    std::optional<engine::DateTime> _endTimestampUTC;
    std::vector<std::int64_t> _latestDays; // when they began, in ticks
    ClockMemory _clock;
};

} // namespace vtl
