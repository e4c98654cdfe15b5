/*
 * Each wait takes its end when it is built, and KeepWaiting compares that end with the clock it
 * belongs to: a time group, or the trusted time in UTC or local form.
 */
#include "Model/Core/Time/TimeWaits.h"

#include "Engine/Base/Log.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

namespace vtl {

using engine::DateTimeKind;

// The end is a reading of the group's own clock: at a scale of 2, a wait of 10 seconds is over
// after 5 real ones.
WaitForTimingSeconds::WaitForTimingSeconds(const Timing& timing, double timeToWait, DeltaTimeType type)
    : _timing(timing),
      _endTime(timing.GetTime(type) + timeToWait),
      _type(type) {}
bool WaitForTimingSeconds::KeepWaiting() {
    return _timing.GetTime(_type) < _endTime;
}

WaitForUnscaledTimeSeconds::WaitForUnscaledTimeSeconds(double timeToWait)
    : _end(AntiCheatDateTime::GetUtcNow().AddSeconds(timeToWait)) {}
bool WaitForUnscaledTimeSeconds::KeepWaiting() {
    return _end.GetSecondsSince() < 0;
}

WaitUntilUTCDateTime::WaitUntilUTCDateTime(Moment endDateTime) : _endDateTime(endDateTime) {
    // The wrong kind is only logged; the wait still runs with the time as given.
    if (_endDateTime.Get().GetKind() == DateTimeKind::Local) {
        engine::Log::Error("You are starting `WaitUntilUTCDateTime` with a `Local` `DateTimeKind`!");
    }
}
bool WaitUntilUTCDateTime::KeepWaiting() {
    return _endDateTime.GetSecondsSince() < 0;
}

WaitUntilLocalDateTime::WaitUntilLocalDateTime(engine::DateTime endDateTime) : _endDateTime(endDateTime) {
    if (endDateTime.GetKind() == DateTimeKind::Utc) {
        engine::Log::Error("You are starting `WaitUntilLocalDateTime` with a `Utc` `DateTimeKind`!");
    }
}
bool WaitUntilLocalDateTime::KeepWaiting() {
    return _endDateTime > AntiCheatDateTime::GetNow();
}

} // namespace vtl
