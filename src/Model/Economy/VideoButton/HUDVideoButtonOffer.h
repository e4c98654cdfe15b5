/*
 * Declares a timed offer of currency for a video, which saves its reward and end and reports its
 * progress through events. It must be owned by a shared_ptr, as WatchVideo takes one from the
 * object itself for its callback; CreateNew and CreateFromStorage see to that.
 */
#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Time/Moment.h"

#include <memory>

namespace vtl {

class PopupManager;
class Reward;
class RewardedAdsManager;
struct HUDVideoButtonRewardProperties;

// An amount of a currency for a video, until a certain moment.
class HUDVideoButtonOffer : public engine::Subscriber,
                            public IStorable,
                            public std::enable_shared_from_this<HUDVideoButtonOffer> {
public:
    static std::shared_ptr<HUDVideoButtonOffer> CreateNew(RewardedAdsManager& rewardedAds, PopupManager& popups,
                                                          const HUDVideoButtonRewardProperties& reward,
                                                          double showDurationSeconds);
    static std::shared_ptr<HUDVideoButtonOffer>
    CreateFromStorage(StorageDictionary storage, RewardedAdsManager& rewardedAds, PopupManager& popups);
    HUDVideoButtonOffer(StorageDictionary storage, RewardedAdsManager& rewardedAds, PopupManager& popups,
                        Currency reward, Moment expireTime);
    StorageDictionary Serialize() override;

    // Raised on a change of ad availability, with the value of IsVisible. The end of the time
    // doesn't raise it.
    engine::Event<bool> IsVisibleChangedEvent;
    engine::Event<HUDVideoButtonOffer&> VideoWatchedEvent;
    engine::Event<HUDVideoButtonOffer&> RewardCollectedEvent;

    RewardedAdsManager& GetRewardedAdsManager() const { return _rewardedAds; }
    const Currency& GetReward() const { return _reward; }
    const Moment& GetExpireTime() const { return _expireTime; }
    // Counts from now and replaces the end, so it can lengthen or shorten the offer; a watched one
    // stays expired.
    void SetSecondsLeft(double seconds);
    bool HasExpired() const; // or its video was watched
    bool IsVisible() const;

    // A video that began in time is rewarded, also if the offer is gone before its end.
    void WatchVideo(GameContext context);
    // Doesn't look at the time, so a video that ends late, or one from an earlier session, still
    // counts.
    void OnVideoWatched(GameContext context); // shows the reward

private:
    void OnAvailabilityChanged() { IsVisibleChangedEvent.Raise(IsVisible()); }
    void OnRewardCollected(const Reward&) { RewardCollectedEvent.Raise(*this); }

    StorageDictionary _storage;
    RewardedAdsManager& _rewardedAds;
    PopupManager& _popups;
    Currency _reward;
    Moment _expireTime;
    // Not saved; once true it stays true.
    bool _isWatched = false;
};

} // namespace vtl
