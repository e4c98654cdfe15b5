#include "Model/Core/Time/DailyManager.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Time/TimeWaits.h"

namespace vtl {

using engine::DateTime;
using engine::TimeSpan;

DailyManager::DailyManager(StorageDictionary storage, RoutineRunner& runner, double newDayRefreshTimeOffsetMinutes)
    : _storage(std::move(storage)),
      _routineRunner(runner),
      _newDayRefreshTimeOffsetMinutes(newDayRefreshTimeOffsetMinutes) {
    if (const auto ticks = _storage.Get<std::int64_t>(EndTimeStampTicksKey)) {
        _endTimestampUTC = DateTime(*ticks);
    }
}

bool DailyManager::HasDayLapsed() const {
    return !_endTimestampUTC || *_endTimestampUTC <= AntiCheatDateTime::GetUtcNow();
}

TimeSpan DailyManager::GetTimeLeft() const {
    return _endTimestampUTC ? *_endTimestampUTC - AntiCheatDateTime::GetUtcNow() : TimeSpan();
}

void DailyManager::TryLapseDay() {
    if (!HasDayLapsed()) {
        return;
    }
    const TimeSpan timeSinceLapse = -GetTimeLeft();
    const DateTime now = AntiCheatDateTime::GetUtcNow();
    _endTimestampUTC = now.GetDate().AddDays(1).AddMinutes(_newDayRefreshTimeOffsetMinutes);
    if (*_endTimestampUTC <= now) { // a day that begins before midnight has begun already
        _endTimestampUTC = _endTimestampUTC->AddDays((now - *_endTimestampUTC).GetDays() + 1);
    }
    OnDayLapsed(timeSinceLapse);
}

void DailyManager::StartLapseDayRoutine() {
    _lapseDayRoutine = LapseDays();
    _routineRunner.StartRoutine(_lapseDayRoutine);
}

// A day that fails to begin is logged, and the next one comes all the same.
engine::Routine DailyManager::LapseDays() {
    while (true) {
        co_yield engine::WaitUntil([this] { return _endTimestampUTC.has_value(); });
        co_yield WaitUntilUTCDateTime(*_endTimestampUTC);
        engine::Guard("DailyManager", [this] { TryLapseDay(); });
        co_yield engine::NextFrame();
    }
}

void DailyManager::Release() {
    if (!_lapseDayRoutine.IsOver()) {
        _routineRunner.StopRoutine(_lapseDayRoutine);
    }
    _lapseDayRoutine = {};
}

StorageDictionary DailyManager::Serialize() {
    SerializeTo(_storage);
    return _storage;
}

void DailyManager::SerializeTo(StorageDictionary& storage) {
    if (_endTimestampUTC) {
        storage.Set(EndTimeStampTicksKey, _endTimestampUTC->GetTicks());
    } else {
        storage.Remove(EndTimeStampTicksKey);
    }
}

} // namespace vtl
