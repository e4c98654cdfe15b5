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
    const DateTime now = AntiCheatDateTime::GetUtcNow();
    if (std::ranges::find(_stack, now.GetDate(), &DateTime::GetDate) != _stack.end()) {
        return;
    }
    if (_stack.size() >= stackSize) {
        _stack.erase(_stack.begin(), _stack.end() - std::ptrdiff_t(stackSize - 1));
    }
    _stack.push_back(now);
}

std::vector<double> DailyFirstAppOpenTracker::GetTimesOfDay() const {
    std::vector<double> times;
    std::ranges::transform(_stack, std::back_inserter(times),
                           [](DateTime open) { return open.GetHour() * 3600 + open.GetMinute() * 60; });
    std::ranges::sort(times);
    return times;
}

DateTime DailyFirstAppOpenTracker::GetMeanDailyFirstAppOpenUTC() const {
    const auto times = GetTimesOfDay();
    const DateTime now = AntiCheatDateTime::GetUtcNow();
    return times.empty() ? now
                         : now.GetDate().AddSeconds(std::reduce(times.begin(), times.end()) / double(times.size()));
}

DateTime DailyFirstAppOpenTracker::GetMedianDailyFirstAppOpenUTC() const {
    const auto times = GetTimesOfDay();
    const DateTime now = AntiCheatDateTime::GetUtcNow();
    // The two in the middle are the same one if their number is odd.
    return times.empty() ? now
                         : now.GetDate().AddSeconds((times[(times.size() - 1) / 2] + times[times.size() / 2]) / 2);
}

} // namespace vtl
