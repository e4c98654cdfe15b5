/*
 * Shortens a timer for gold, for a video or for nothing. The public methods check that the offer
 * stands, and the paid ones hand over a callback that delivers later, along with CanSpeedup as a
 * test whether it is still wanted. All ways end in Speedup, which changes the end time and then
 * tells the derived class and the listeners.
 */
#include "Model/Core/Processes/UpspeedableProcess.h"

#include "Definitions/Economy/GoldCostBuckets.h"
#include "Engine/Base/Log.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Foundation/Utilities/VTLUtilities.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Balance/LatePayment.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace vtl {

UpspeedableProcess::UpspeedableProcess(const Timing& timing, double duration, DeltaTimeType deltaTimeType,
                                       SpeedupPayment payment, const UpspeedableProcessSettings& settings)
    : TimingProcess(timing, duration, deltaTimeType, settings.canCancel),
      _payment(payment),
      _settings(settings) {}

// Saves without these keys count as never sped up and never halved.
UpspeedableProcess::UpspeedableProcess(StorageDictionary storage, const Timing& timing, SpeedupPayment payment,
                                       const UpspeedableProcessSettings& settings)
    : TimingProcess(std::move(storage), timing, settings.canCancel),
      _payment(payment),
      _settings(settings),
      _spedUp(GetStorage().Get("SpedUp", false)),
      _timesHalved(GetStorage().Get("TimesHalvedUp", 0)) {}

void UpspeedableProcess::Write(StorageDictionary& storage) const {
    TimingProcess::Write(storage);
    storage.Set("SpedUp", _spedUp);
    storage.Set("TimesHalvedUp", _timesHalved);
}

Currency UpspeedableProcess::GetUpspeedCost() const {
    return Currency::GoldCurrency(_settings.goldCostBuckets.GetGoldCostForSeconds(GetTimeLeft()));
}

void UpspeedableProcess::FreeSpeedup() {
    // Once the process has ended or was sped up, this does nothing and logs nothing.
    if (CanSpeedup()) {
        Speedup(SpeedupType::Instant, SpeedupCostType::Free);
    }
}

// The time may run out while the player gets the gold, or its owner may have cancelled it.
void UpspeedableProcess::PaidSpeedup() {
    if (CanSpeedUpWithCurrency()) {
        // The price is worked out once, at this call, and doesn't follow the time that runs down
        // meanwhile. The lambdas hold a bare this, so they may run only while the process lives.
        SpendOn(_payment.balance, GetUpspeedCost(), _settings.speedupSpentReason, _settings.context,
                {.owner = this,
                 .isStillWanted = [this] { return CanSpeedup(); },
                 .deliver = [this] { Speedup(SpeedupType::Instant, SpeedupCostType::Currency); }});
    }
}

bool UpspeedableProcess::VideoSpeedup(std::shared_ptr<IIconSettings> icon) {
    if (!CanSpeedupWithVideo()) {
        engine::Log::Error("{}", GetVideoSpeedupLog());
        return false;
    }
    return ShowVideo(SpeedupType::Instant, _settings.speedupVideoSource, std::move(icon));
}

bool UpspeedableProcess::VideoHalfTime(std::shared_ptr<IIconSettings> icon) {
    if (!CanHalfTimeWithVideo()) {
        engine::Log::Error("{}", GetVideoHalfTimeLog());
        return false;
    }
    return ShowVideo(SpeedupType::HalfTime, _settings.halfTimeVideoSource, std::move(icon));
}

bool UpspeedableProcess::ShowVideo(SpeedupType type, VideoSource source, std::shared_ptr<IIconSettings> icon) {
    const engine::Callback<> onWatched(this, [this, type] { Speedup(type, SpeedupCostType::Video); });
    return _payment.rewardedAds.ShowAd(onWatched, source, std::move(icon), {true, [this] { return CanSpeedup(); }});
}

void UpspeedableProcess::Speedup(SpeedupType type, SpeedupCostType costType) {
    if (type == SpeedupType::Instant) {
        // If it was cancelled before the delivery came, it now counts as completed and not as
        // cancelled.
        UndoCancel();
        _spedUp = true;
        // Leaves a time left of 0, which IsFinished accepts. In a pause the current time is the
        // pause time, so that works too.
        SetEndTime(GetCurrentTime());
    } else {
        ++_timesHalved;
        // With the end at 1000 and the time at 400, 600 are left, 300 are taken off and the end
        // becomes 700. Past the end the time left is negative, and without the max the end would
        // move later.
        SetEndTime(GetEndTime() - std::max(0.0, GetTimeLeft() / 2));
    }
    // Comes after the change, so both see the new end time. TimingChangedEvent isn't raised here:
    // who follows the end time needs SpeedupEvent as well.
    OnSpeedup(type, costType);
    SpeedupEvent.Raise(type, costType);
}

std::string UpspeedableProcess::GetSpeedupLog() const {
    return fmt::format("Type: {}\nCanSpeedup: {}\n\t_spedUp: {}\n\tIsFinished: {}\n", GetFriendlyName(typeid(*this)),
                       VTLUtilities::ToText(CanSpeedup()), VTLUtilities::ToText(_spedUp),
                       VTLUtilities::ToText(IsFinished()));
}

std::string UpspeedableProcess::GetVideoSpeedupLog() const {
    return "Cannot speedup with video.\n" + GetSpeedupLog();
}

std::string UpspeedableProcess::GetVideoHalfTimeLog() const {
    return "Cannot half time with video.\n" + GetSpeedupLog();
}

} // namespace vtl
