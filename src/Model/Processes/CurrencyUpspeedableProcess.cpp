/*
 * Decides from optional settings whether a video may halve the time a process has left, and writes
 * the same settings to a log text. The crane variant adds its own flag to what the base class
 * stores.
 */
#include "Model/Processes/CurrencyUpspeedableProcess.h"

#include "Foundation/Utilities/TypeExtensions.h"

#include <fmt/format.h>

#include <algorithm>

namespace vtl {
namespace {

// In seconds, and a floor under the configured minimum: with 30 configured, more than 60 must be
// left, with 300, more than 300.
constexpr double ShortestTimeToHalve = 60;

template <class T>
std::string Describe(const PersistentProperty<T>* property) {
    return property ? ToText(property->GetValue()) : "Null";
}

} // namespace

bool CurrencyUpspeedableProcess::IsHalfTimeWithVideoAvailable() const {
    // Each setting may be null: without canHalve there is no halving, without a maximum there is
    // no limit to the times.
    const auto& [canHalve, maximumTimes, minimumSeconds] = std::tie(
        _settings.canHalfTimeWithVideo, _settings.maximumHalvingTimes, _settings.minimumDurationSeconds);
    return GetTimeLeft() > std::max(ShortestTimeToHalve, minimumSeconds ? minimumSeconds->GetValue() : 0) && canHalve &&
           canHalve->GetValue() && (!maximumTimes || GetTimesHalved() < maximumTimes->GetValue());
}

std::string CurrencyUpspeedableProcess::GetVideoHalfTimeLog() const {
    return UpspeedableProcess::GetVideoHalfTimeLog() +
           fmt::format("CanHalfTimeWithVideo: {}\n\t_minimumDurationSeconds : {}\n\tTimeLeft: {}\n"
                       "\t_canHalfTimeWithVideo: {}\n\t_maximumHalvingTimes: {}\n\t_timesHalved: {}\n",
                       ToText(CanHalfTimeWithVideo()), Describe(_settings.minimumDurationSeconds), GetTimeLeft(),
                       Describe(_settings.canHalfTimeWithVideo), Describe(_settings.maximumHalvingTimes),
                       GetTimesHalved());
}

void CraneUpspeedableProcess::Serialize(StorageDictionary& storage) const {
    CurrencyUpspeedableProcess::Serialize(storage);
    storage.Set("IsUsingTemporaryCrane", _isUsingTemporaryCrane);
}

} // namespace vtl
