/*
 * Decides whether a video may halve the time left, and prints the values behind that decision for
 * the log. The balance values are read anew at each call, so the answer can change while the
 * process runs. The crane's process adds a flag of its own to the save.
 */
#include "Model/Core/Processes/CurrencyUpspeedableProcess.h"

#include "Foundation/Utilities/VTLUtilities.h"

#include <fmt/format.h>

#include <algorithm>

namespace vtl {
namespace {

// In seconds. It holds even if the balance data asks for less.
constexpr double ShortestTimeToHalve = 60;

std::string Describe(const PersistentProperty<bool>* property) {
    return property ? std::string(VTLUtilities::ToText(property->GetValue())) : "Null";
}
template <class T>
std::string Describe(const PersistentProperty<T>* property) {
    return property ? fmt::format("{}", property->GetValue()) : "Null";
}

} // namespace

bool CurrencyUpspeedableProcess::IsHalfTimeWithVideoAvailable() const {
    const auto* canHalve = _settings.canHalfTimeWithVideo;
    const auto* maximumTimes = _settings.maximumHalvingTimes;
    const auto* minimumSeconds = _settings.minimumDurationSeconds;
    // Without canHalve the answer is no, without a maximum there is no limit, and without a
    // minimum 60 seconds count. With a minimum of 300, exactly 300 seconds left is still refused.
    return canHalve && canHalve->GetValue() && (!maximumTimes || GetTimesHalved() < maximumTimes->GetValue()) &&
           GetTimeLeft() > std::max(ShortestTimeToHalve, minimumSeconds ? minimumSeconds->GetValue() : 0);
}

std::string CurrencyUpspeedableProcess::GetVideoHalfTimeLog() const {
    return UpspeedableProcess::GetVideoHalfTimeLog() +
           fmt::format("CanHalfTimeWithVideo: {}\n\t_minimumDurationSeconds : {}\n\tTimeLeft: {}\n"
                       "\t_canHalfTimeWithVideo: {}\n\t_maximumHalvingTimes: {}\n\t_timesHalved: {}\n",
                       VTLUtilities::ToText(CanHalfTimeWithVideo()), Describe(_settings.minimumDurationSeconds),
                       GetTimeLeft(), Describe(_settings.canHalfTimeWithVideo), Describe(_settings.maximumHalvingTimes),
                       GetTimesHalved());
}

void CraneUpspeedableProcess::Write(StorageDictionary& storage) const {
    CurrencyUpspeedableProcess::Write(storage);
    storage.Set("IsUsingTemporaryCrane", _isUsingTemporaryCrane);
}

} // namespace vtl
