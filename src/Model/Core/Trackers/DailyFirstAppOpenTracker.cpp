/*
 * Keeps a bounded list of first opens in UTC and derives a usual time of day from it. The
 * constructor loads the list and adds an entry unless today has one. The getters turn the entries
 * into seconds since local midnight, take the mean or the median, and place it on today's date.
 */
#include "Model/Core/Trackers/DailyFirstAppOpenTracker.h"

#include "Definitions/Features/DailyFirstAppOpenTrackerProperties.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <algorithm>
#include <numeric>

namespace vtl {

using engine::DateTime;

DailyFirstAppOpenTracker::DailyFirstAppOpenTracker(StorageDictionary storage,
                                                   const DailyFirstAppOpenTrackerProperties& properties)
    : _storage(std::move(storage)),
      _stack(_storage.GetDateTimes("Stack")) {
    TrackDailyFirstOpen(std::size_t(properties.stackSize));
}

StorageDictionary DailyFirstAppOpenTracker::Serialize() {
    _storage.SetDateTimes("Stack", _stack);
    return _storage;
}

void DailyFirstAppOpenTracker::TrackDailyFirstOpen(std::size_t stackSize) {
    // Entries are stored in UTC but compared as local dates: an open at 23:30 UTC belongs to the
    // next day for a player two hours ahead.
    const auto isToday = [today = AntiCheatDateTime::GetToday()](DateTime open) {
        return open.ToLocalTime().GetDate() == today;
    };
    if (std::ranges::any_of(_stack, isToday)) {
        return;
    }
    // Makes room for the new entry: with a size of 7 and 9 loaded, the oldest 3 go and 6 stay. The
    // size has to be at least 1.
    if (_stack.size() >= stackSize) {
        _stack.erase(_stack.begin(), _stack.end() - std::ptrdiff_t(stackSize - 1));
    }
    _stack.push_back(AntiCheatDateTime::GetUtcNow());
}

std::vector<double> DailyFirstAppOpenTracker::GetTimesOfDay() const {
    std::vector<double> times;
    std::ranges::transform(_stack, std::back_inserter(times), [](DateTime open) {
        const DateTime onClock = open.ToLocalTime();
        return onClock.GetHour() * 3600 + onClock.GetMinute() * 60;
    });
    std::ranges::sort(times);
    return times;
}

DateTime DailyFirstAppOpenTracker::GetTodayAt(double secondsOfDay) {
    return AntiCheatDateTime::GetToday().AddSeconds(secondsOfDay).ToUtc();
}

DateTime DailyFirstAppOpenTracker::GetMeanDailyFirstAppOpenUTC() const {
    const auto times = GetTimesOfDay();
    return times.empty() ? AntiCheatDateTime::GetUtcNow()
                         : GetTodayAt(std::reduce(times.begin(), times.end()) / double(times.size()));
}

DateTime DailyFirstAppOpenTracker::GetMedianDailyFirstAppOpenUTC() const {
    // The choice of the middle relies on the ascending order: 4 entries give the average of
    // indices 1 and 2.
    const auto times = GetTimesOfDay();
    // The two in the middle are the same one if their number is odd.
    return times.empty() ? AntiCheatDateTime::GetUtcNow()
                         : GetTodayAt((times[(times.size() - 1) / 2] + times[times.size() / 2]) / 2);
}

} // namespace vtl
