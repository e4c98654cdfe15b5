/*
 * Makes a currency offer with an end time, restores it from a save, and turns a watched video into
 * a reward popup. WatchVideo shows the ad, whose callback leads to OnVideoWatched; this raises
 * VideoWatchedEvent and requests the popup, which reports back through RewardCollectedEvent. The
 * flag _isWatched ends the offer early and stops a second reward.
 */
#include "Model/Economy/VideoButton/HUDVideoButtonOffer.h"

#include "Definitions/Economy/HUDVideoButtonProperties.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <utility>

namespace vtl {

std::shared_ptr<HUDVideoButtonOffer> HUDVideoButtonOffer::CreateNew(RewardedAdsManager& rewardedAds,
                                                                    PopupManager& popups,
                                                                    const HUDVideoButtonRewardProperties& reward,
                                                                    double showDurationSeconds) {
    // The amount is drawn once and saved with the offer, so a restored offer pays what it showed.
    const int amount = engine::Application::Get().GetRandom().Range(reward.minimumAmount, reward.maximumAmount);
    return std::make_shared<HUDVideoButtonOffer>(StorageDictionary(), rewardedAds, popups,
                                                 Currency(reward.currencyType, amount),
                                                 AntiCheatDateTime::GetUtcNow().AddSeconds(showDurationSeconds));
}

std::shared_ptr<HUDVideoButtonOffer> HUDVideoButtonOffer::CreateFromStorage(StorageDictionary storage,
                                                                            RewardedAdsManager& rewardedAds,
                                                                            PopupManager& popups) {
    return std::make_shared<HUDVideoButtonOffer>(storage, rewardedAds, popups, GetCurrency(storage, "Reward"),
                                                 Moment(storage, "ExpireTime", AntiCheatDateTime::GetUtcNow()));
}

HUDVideoButtonOffer::HUDVideoButtonOffer(StorageDictionary storage, RewardedAdsManager& rewardedAds,
                                         PopupManager& popups, Currency reward, Moment expireTime)
    : _storage(std::move(storage)),
      _rewardedAds(rewardedAds),
      _popups(popups),
      _reward(std::move(reward)),
      _expireTime(expireTime) {
    _rewardedAds.AvailabilityChangedEvent.Subscribe(this, &HUDVideoButtonOffer::OnAvailabilityChanged);
}

StorageDictionary HUDVideoButtonOffer::Serialize() {
    // _isWatched isn't saved: a restored offer starts as unwatched, and whoever stores a watched
    // one has to call OnVideoWatched again.
    _storage.Set("Reward", _reward);
    _expireTime.Write(_storage, "ExpireTime");
    return _storage;
}

void HUDVideoButtonOffer::SetSecondsLeft(double seconds) {
    _expireTime = AntiCheatDateTime::GetUtcNow().AddSeconds(seconds);
}

bool HUDVideoButtonOffer::HasExpired() const {
    return _isWatched || _expireTime < AntiCheatDateTime::GetUtcNow();
}

bool HUDVideoButtonOffer::IsVisible() const {
    return !HasExpired() && _rewardedAds.IsReady();
}

void HUDVideoButtonOffer::WatchVideo(GameContext context) {
    if (HasExpired()) {
        return;
    }
    // The callback owns the offer, so it survives until the ad ends even if it has expired and
    // been dropped meanwhile. The time is checked only above, before the ad starts.
    _rewardedAds.ShowAd({&_popups, [offer = shared_from_this(), context] { offer->OnVideoWatched(context); }},
                        VideoSource::HUDVideoButton, IIconSettings::Currency(_reward), true);
}

void HUDVideoButtonOffer::OnVideoWatched(GameContext context) {
    // A second call finds the flag set and leaves, so one offer requests one popup.
    if (std::exchange(_isWatched, true)) {
        return;
    }
    // Raised before the popup is requested, so a listener can take shared ownership and note the
    // debt before RewardCollectedEvent can come. In the other order, a reward collected at once
    // would be noted as unpaid afterwards.
    VideoWatchedEvent.Raise(*this);
    _popups.RequestSinglePopup(std::make_shared<ReceiveRewardPopupRequest>(
        Reward(_reward),
        RewardEarnParameters{.context = context,
                             .buildingObtainSource = BuildingObtainSource::HUDVideoButton,
                             .currenciesEarnedReason = CurrenciesEarnedReason::HUDVideoButton},
        engine::Callback(this, &HUDVideoButtonOffer::OnRewardCollected), GameContext::Default));
}

} // namespace vtl
