#include "Model/Core/Time/DailyManager.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <algorithm>
#include <utility>

namespace vtl {

using engine::DateTime;
using engine::TimeSpan;

DailyManager::DailyManager(StorageDictionary storage, RoutineRunner& runner, double newDayRefreshTimeOffsetMinutes)
    : _storage(std::move(storage)),
      _routineRunner(runner),
      _newDayRefreshTimeOffsetMinutes(newDayRefreshTimeOffsetMinutes),
      _endTimestampUTC(_storage.GetDateTime(EndTimeStampTicksKey)),
      _clock(_storage, DateTime(DateTime::MaxTicks)) {} // an old save may be of a wrong clock

bool DailyManager::HasDayLapsed() const {
    return !_endTimestampUTC || *_endTimestampUTC <= AntiCheatDateTime::GetUtcNow();
}

TimeSpan DailyManager::GetTimeLeft() const {
    return _endTimestampUTC ? *_endTimestampUTC - AntiCheatDateTime::GetUtcNow() : TimeSpan();
}

DateTime DailyManager::GetNextBoundary() const {
    const DateTime now = AntiCheatDateTime::GetUtcNow();
    const DateTime boundary = now.GetDate().AddDays(1).AddMinutes(_newDayRefreshTimeOffsetMinutes);
    // A day that begins before midnight has begun already.
    return boundary > now ? boundary : boundary.AddDays((now - boundary).GetDays() + 1);
}

// A day that began while the clock was ahead would last for years once that is put right. Nothing lapses here, so
// nothing is given twice.
void DailyManager::FollowClock() {
    const bool wasPutBack = _clock.TakePutBack(AntiCheatDateTime::GetUtcNow()) > TimeSpan();
    if (_endTimestampUTC && wasPutBack) {
        _endTimestampUTC = std::min(*_endTimestampUTC, GetNextBoundary());
    }
}

void DailyManager::TryLapseDay() {
    FollowClock();
    if (HasDayLapsed()) {
        const TimeSpan timeSinceLapse = -GetTimeLeft();
        _endTimestampUTC = GetNextBoundary();
        OnDayLapsed(timeSinceLapse);
    }
}

void DailyManager::StartLapseDayRoutine() {
    _lapseDayRoutine = LapseDays();
    _routineRunner.StartRoutine(_lapseDayRoutine);
}

// A day that fails to begin is logged, and the next one comes all the same.
engine::Routine DailyManager::LapseDays() {
    while (true) {
        co_yield engine::WaitUntil([this] {
            FollowClock();
            return _endTimestampUTC && HasDayLapsed();
        });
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
    _clock.Write(storage);
    if (_endTimestampUTC) {
        storage.Set(EndTimeStampTicksKey, _endTimestampUTC->GetTicks());
    } else {
        storage.Remove(EndTimeStampTicksKey);
    }
}

} // namespace vtl
