#pragma once

#include "Engine/Base/Subscriber.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Ads/AdEnums.h"
#include "Model/Core/Processes/TimingProcess.h"

#include <memory>
#include <string>

namespace vtl {

class Balance;
class GoldCostBuckets;
class IIconSettings;
class RewardedAdsManager;

ENUM(SpeedupType, Instant, HalfTime)
ENUM(SpeedupCostType, Free, Video, Currency)

// What all processes of one kind share.
struct UpspeedableProcessSettings {
    const GoldCostBuckets& goldCostBuckets;
    GameContext context = GameContext::Default;
    bool canCancel = false;
    bool losesPriceIfCancelled = false;
    CurrenciesSpentReason speedupSpentReason = CurrenciesSpentReason::Unknown;
    VideoSource speedupVideoSource = VideoSource::Unknown;
    VideoSource halfTimeVideoSource = VideoSource::Unknown;
};

// What pays for speeding up.
struct SpeedupPayment {
    Balance& balance;
    RewardedAdsManager& rewardedAds;
};

// A timer that the player can shorten: end it at once for gold, for nothing or for watching a video, or halve the time
// left for a video. Which of these are offered is up to the derived class.
class UpspeedableProcess : public engine::Subscriber, public TimingProcess {
public:
    UpspeedableProcess(const Timing& timing, double duration, DeltaTimeType deltaTimeType, SpeedupPayment payment,
                       const UpspeedableProcessSettings& settings);
    UpspeedableProcess(StorageDictionary storage, const Timing& timing, SpeedupPayment payment,
                       const UpspeedableProcessSettings& settings);

    engine::Event<SpeedupType, SpeedupCostType> SpeedupEvent;

    RewardedAdsManager& GetRewardedAdsManager() const { return _payment.rewardedAds; }
    Currency GetUpspeedCost() const; // falls with the time left
    bool LosesPriceIfCancelled() const { return _settings.losesPriceIfCancelled; }
    bool CanSpeedup() const { return !_spedUp && !IsFinished(); }
    bool CanSpeedUpWithCurrency() const { return CanSpeedup() && IsSpeedUpWithCurrencyAvailable(); }
    bool CanSpeedupWithVideo() const { return CanSpeedup() && IsSpeedupWithVideoAvailable(); }
    bool CanHalfTimeWithVideo() const { return CanSpeedup() && IsHalfTimeWithVideoAvailable(); }

    void FreeSpeedup();
    void PaidSpeedup();
    // Whether the video was accepted to be shown. The icon shows what it is good for.
    bool VideoSpeedup(std::shared_ptr<IIconSettings> icon);
    bool VideoHalfTime(std::shared_ptr<IIconSettings> icon);

protected:
    void Write(StorageDictionary& storage) const override;

    virtual bool IsSpeedUpWithCurrencyAvailable() const = 0;
    virtual bool IsSpeedupWithVideoAvailable() const = 0;
    virtual bool IsHalfTimeWithVideoAvailable() const = 0;
    virtual void OnSpeedup(SpeedupType, SpeedupCostType) {}
    // Why a video was refused, for the log.
    virtual std::string GetVideoSpeedupLog() const;
    virtual std::string GetVideoHalfTimeLog() const;

    int GetTimesHalved() const { return _timesHalved; }

private:
    void Speedup(SpeedupType type, SpeedupCostType costType);
    bool ShowVideo(SpeedupType type, VideoSource source, std::shared_ptr<IIconSettings> icon);
    std::string GetSpeedupLog() const;

    SpeedupPayment _payment;
    UpspeedableProcessSettings _settings;
    bool _spedUp = false;
    int _timesHalved = 0;
};

} // namespace vtl
