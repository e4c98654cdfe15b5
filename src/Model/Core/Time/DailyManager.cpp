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

namespace {

constexpr auto LatestDaysKey = "latestDays";
constexpr std::ptrdiff_t LatestDayCount = 7;

} // namespace

DailyManager::DailyManager(StorageDictionary storage, RoutineRunner& runner, double newDayRefreshTimeOffsetMinutes)
    : _storage(std::move(storage)),
      _routineRunner(runner),
      _newDayRefreshTimeOffsetMinutes(newDayRefreshTimeOffsetMinutes),
      _endTimestampUTC(_storage.GetDateTime(EndTimeStampTicksKey)),
      _latestDays(_storage.GetList<std::int64_t>(LatestDaysKey)),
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

void DailyManager::FollowClock() {
    const bool wasPutBack = _clock.TakePutBack(AntiCheatDateTime::GetUtcNow()) > TimeSpan();
    if (_endTimestampUTC && wasPutBack) {
        SettleDaysAhead();
    }
}

// A day that began while the clock was ahead would last for years once that is put right. Instead it counts as one of
// the days to come, so that nobody gets more days by setting the clock.
void DailyManager::SettleDaysAhead() {
    const DateTime tomorrow = GetNextBoundary(), today = tomorrow.AddDays(-1);
    const auto ahead =
        std::erase_if(_latestDays, [now = AntiCheatDateTime::GetUtcNow()](auto day) { return day > now.GetTicks(); });
    const bool hasTodayBegun = !_latestDays.empty() && _latestDays.back() >= today.GetTicks();
    DateTime next = hasTodayBegun ? tomorrow : today;
    for (std::size_t day = 0; day < ahead; ++day) {
        _latestDays.push_back(std::exchange(next, next.AddDays(1)).GetTicks());
    }
    _endTimestampUTC = std::min(*_endTimestampUTC, std::max(next, tomorrow));
}

void DailyManager::TryLapseDay() {
    FollowClock();
    if (HasDayLapsed()) {
        const TimeSpan timeSinceLapse = -GetTimeLeft();
        _endTimestampUTC = GetNextBoundary();
        _latestDays.push_back(AntiCheatDateTime::GetUtcNow().GetTicks());
        _latestDays.erase(_latestDays.begin(), _latestDays.end() - std::min(std::ssize(_latestDays), LatestDayCount));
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
            return _endTimestampUTC && HasDayLapsed() && MayBeginDay();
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
    storage.Set(LatestDaysKey, _latestDays);
    if (_endTimestampUTC) {
        storage.Set(EndTimeStampTicksKey, _endTimestampUTC->GetTicks());
    } else {
        storage.Remove(EndTimeStampTicksKey);
    }
}

} // namespace vtl
