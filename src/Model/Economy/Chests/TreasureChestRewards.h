#pragma once

#include "Definitions/Chests/TreasureChestType.h"
#include "Definitions/Rewards/Reward.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"

namespace vtl {

class IBuildingPropertiesList;
class RewardedAdsManager;

// What one chest held, from its opening until the player collects it.
class TreasureChestRewards : public engine::Subscriber, public IStorable {
public:
    static constexpr int Multiplier = 2; // of its currencies, for a video

    TreasureChestRewards(TreasureChestType type, Reward reward, RewardedAdsManager& rewardedAds);
    TreasureChestRewards(const StorageDictionary& storage, RewardedAdsManager& rewardedAds,
                         const IBuildingPropertiesList& buildings);
    StorageDictionary Serialize() override;

    engine::Event<> RewardsDoubledEvent;

    TreasureChestType GetTreasureChestType() const { return _type; } // from a damaged save perhaps none of the kinds
    const Reward& GetReward() const { return _reward; }
    bool IsDoubled() const { return _isDoubled; }

    bool CanMultiplyWithVideo() const { return _type == TreasureChestType::Wooden && !_isDoubled; }
    bool MultiplyRewardsWithVideo(); // whether the video was accepted to be shown
    void DoubleRewards();            // only once

private:
    TreasureChestType _type;
    Reward _reward;
    bool _isDoubled = false;
    RewardedAdsManager& _rewardedAds;
};

} // namespace vtl
