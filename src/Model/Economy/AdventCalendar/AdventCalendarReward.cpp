/*
 * Keeps the reward of one present along with its progress from revealed to claimed, and lets a
 * video double it in between. The video's callback changes the reward itself, so whoever pays it
 * out later needs no extra factor.
 */
#include "Model/Economy/AdventCalendar/AdventCalendarReward.h"

#include "Definitions/Rewards/RewardStorage.h"
#include "Engine/Base/Log.h"
#include "Foundation/Currencies/CurrencyCategories.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Popups/IconSettings.h"

namespace vtl {

AdventCalendarReward::AdventCalendarReward(const StorageDictionary& stored, RewardedAdsManager& ads,
                                           const IBuildingPropertiesList& buildings)
    : _reward(vtl::GetReward(stored, "Reward", buildings)),
      _ads(ads),
      _hasBeenRevealed(stored.Get("hasBeenRevealed", false)),
      _hasBeenClaimed(stored.Get("hasBeenClaimed", false)),
      _isDoubled(stored.Get("isDoubled", false)),
      _popupItemIndex(stored.Get("popupItemIndex", -1)) {}

StorageDictionary AdventCalendarReward::Serialize() const {
    StorageDictionary stored;
    // Stored with its current amounts, doubled ones included. The isDoubled flag must go with it,
    // or a reloaded reward could be doubled again.
    stored.Set("Reward", SerializeReward(_reward));
    stored.Set("hasBeenRevealed", _hasBeenRevealed);
    stored.Set("hasBeenClaimed", _hasBeenClaimed);
    stored.Set("popupItemIndex", _popupItemIndex);
    stored.Set("isDoubled", _isDoubled);
    return stored;
}

void AdventCalendarReward::SetRewardClaimed(std::int32_t popupItemIndex) {
    _popupItemIndex = popupItemIndex;
    // Claiming implies revealing, also for a present that was never marked as revealed.
    _hasBeenRevealed = _hasBeenClaimed = true;
}

bool AdventCalendarReward::CanMultiplyWithVideo() const {
    for (const auto& [name, amount] : _reward.GetCurrencies()) {
        // A single currency outside the basic category rules out doubling for the whole reward.
        if (ToCurrencyCategoryType(ToCurrencyType(name)) != CurrencyCategoryType::Basic) {
            return false;
        }
    }
    return !_isDoubled && _reward.ContainsOnlyCurrencies();
}

bool AdventCalendarReward::MultiplyRewardsWithVideo() {
    if (!CanMultiplyWithVideo()) {
        engine::Log::Error("[AdventCalendarReward] Cannot multiply rewards with video because it is already "
                           "multiplied or it contains rewards that cannot be multiplied! (Reward: {})",
                           ToText(_reward));
        return false;
    }
    // Nothing is doubled yet at this point; that happens in the callback.
    return _ads.ShowAd({this, &AdventCalendarReward::DoubleRewards}, VideoSource::DoubleAdventCalendarReward,
                       IIconSettings::Reward(_reward), true);
}

void AdventCalendarReward::DoubleRewards() {
    // Checked again because the present may have been claimed since the video was started. 50
    // coins become 100, and a second call changes nothing.
    if (!_isDoubled && !_hasBeenClaimed) {
        _reward.MultiplyCurrencies(Multiplier);
        _isDoubled = true;
        RewardsDoubledEvent.Raise();
    }
}

} // namespace vtl
