/*
 * Declares a present's reward and the flags that follow it from draw to claim. A new present
 * starts with a reward alone, and a stored one also restores its flags. The calendar event draws
 * it, may exchange its content, and finally claims it with the index of the place that was chosen.
 */
#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Balance/RewardWorth.h"

#include <cstdint>
#include <utility>

namespace vtl {

class IBuildingPropertiesList;
class RewardedAdsManager;

// What one present holds. Which present that is, the player decides.
class AdventCalendarReward : public engine::Subscriber {
public:
    static constexpr int Multiplier = 2;

    AdventCalendarReward(Reward reward, RewardedAdsManager& ads) : _reward(std::move(reward)), _ads(ads) {}
    AdventCalendarReward(const StorageDictionary& stored, RewardedAdsManager& ads,
                         const IBuildingPropertiesList& buildings);
    StorageDictionary Serialize() const;

    engine::Event<> RewardsDoubledEvent;

    const Reward& GetReward() const { return _reward; }
    RewardedAdsManager& GetRewardedAdsManager() const { return _ads; }
    bool HasBeenRevealed() const { return _hasBeenRevealed; }
    bool HasBeenClaimed() const { return _hasBeenClaimed; }
    bool IsDoubled() const { return _isDoubled; }
    std::int32_t GetPopupItemIndex() const { return _popupItemIndex; } // -1 until it is claimed

    // Replaces the whole reward, so it belongs before the reveal, while the player has not seen
    // the content.
    void ExchangeWorthless(const RewardWorth& worth) { _reward = worth.Exchange(std::move(_reward)); }
    void SetRewardRevealed() { _hasBeenRevealed = true; }
    void SetRewardClaimed(std::int32_t popupItemIndex);

    bool CanMultiplyWithVideo() const;
    bool MultiplyRewardsWithVideo(); // whether the video began
    void DoubleRewards();            // once, and only before it is claimed

private:
    Reward _reward;
    // Not owned: the ads manager must outlive the present.
    RewardedAdsManager& _ads;
    // The starting values of a new present; the constructor that reads from storage replaces them.
    bool _hasBeenRevealed = false, _hasBeenClaimed = false, _isDoubled = false;
    std::int32_t _popupItemIndex = -1;
};

} // namespace vtl
