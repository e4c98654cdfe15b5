/*
 * Carries one chest's kind, reward and doubled flag through saving and loading, and lets a video
 * multiply the currencies once. MultiplyRewardsWithVideo requests the ad with DoubleRewards as its
 * callback, which sets the flag, changes the reward and raises the event. The save holds the
 * reward as it stands, so one saved with the flag set is already multiplied.
 */
#include "Model/Economy/Chests/TreasureChestRewards.h"

#include "Definitions/Rewards/RewardStorage.h"
#include "Engine/Base/Log.h"
#include "Model/Core/Ads/AdEnums.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Popups/IconSettings.h"

#include <utility>

namespace vtl {

TreasureChestRewards::TreasureChestRewards(TreasureChestType type, Reward reward, RewardedAdsManager& rewardedAds)
    : _type(type),
      _reward(std::move(reward)),
      _rewardedAds(rewardedAds) {}

TreasureChestRewards::TreasureChestRewards(const StorageDictionary& storage, RewardedAdsManager& rewardedAds,
                                           const IBuildingPropertiesList& buildings)
    : _type(TreasureChestType(storage.Get<std::int32_t>("TreasureChestType", -1))),
      _reward(vtl::GetReward(storage, "Reward", buildings)),
      _isDoubled(storage.Get("IsDoubled", false)),
      _rewardedAds(rewardedAds) {}

StorageDictionary TreasureChestRewards::Serialize() {
    StorageDictionary storage;
    storage.SetEnum("TreasureChestType", _type);
    storage.Set("Reward", SerializeReward(_reward));
    storage.Set("IsDoubled", _isDoubled);
    return storage;
}

bool TreasureChestRewards::MultiplyRewardsWithVideo() {
    if (_isDoubled) {
        engine::Log::Error("Cannot multiply chest rewards with video, as it is already multiplied!");
        return false;
    }
    return _rewardedAds.ShowAd({this, &TreasureChestRewards::DoubleRewards}, VideoSource::DoubleWoodenChestReward,
                               IIconSettings::TreasureChest(_type), true);
}

void TreasureChestRewards::DoubleRewards() {
    // The exchange sets the flag and tells whether it was set before, so a second call neither
    // multiplies nor raises the event: 50 coins become 100, not 200.
    if (!std::exchange(_isDoubled, true)) {
        _reward.MultiplyCurrencies(Multiplier);
        RewardsDoubledEvent.Raise();
    }
}

} // namespace vtl
