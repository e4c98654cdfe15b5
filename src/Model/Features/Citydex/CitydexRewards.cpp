/*
 * Works out how far a category has come and pays its two tiers, one after the other. Progress is
 * not stored but counted from the buildings whenever it is asked for; only the two rewards are
 * saved. A change in ownership or a collected reward raises ProgressChangedEvent, upon which
 * listeners should ask again.
 */
#include "Model/Features/Citydex/CitydexRewards.h"

#include "Definitions/Citydex/CitydexManagerProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/CollectVideoMultipliedRewardPopupRequest.h"

#include <utility>

namespace vtl {

CitydexRewards::CitydexRewards(StorageDictionary storage, const CitydexCategoryProperties& properties,
                               const CitydexDependencies& dependencies, std::deque<CitydexBuilding>& buildings)
    : _storage(std::move(storage)),
      _popups(dependencies.popups),
      _buildings(buildings) {
    const VideoMultipliedRewardSettings settings{dependencies.rewardedAds, dependencies.balance,
                                                 VideoSource::DoubleCitydexReward, Multiplier};
    _tierOne = std::make_shared<VideoMultipliedCurrencies>(_storage.GetStorageDict("TierOneReward"),
                                                           properties.tierOneReward, settings);
    _tierTwo = std::make_shared<VideoMultipliedCurrencies>(_storage.GetStorageDict("TierTwoReward"),
                                                           properties.tierTwoReward, settings);
    // The list holds copies of the shared pointers, so the subscriptions reach the same rewards as
    // the members.
    for (const Reward& reward : {_tierOne, _tierTwo}) {
        reward->RewardMultipliedEvent.Subscribe(this, [this] { RewardMultipliedEvent.Raise(); });
    }
    for (CitydexBuilding& building : buildings) {
        building.GetOwnershipStats().OwnershipChangedEvent.Subscribe(this, [this] { ProgressChangedEvent.Raise(); });
    }
}

StorageDictionary CitydexRewards::Serialize() {
    _storage.Set("TierOneReward", _tierOne);
    _storage.Set("TierTwoReward", _tierTwo);
    return _storage;
}

CitydexRewards::Progress CitydexRewards::GetProgress() const {
    // A finished first tier stays current until it is collected, so tier two cannot overtake it.
    // An empty first tier could not be collected and is skipped.
    const bool isTierTwo = _tierOne->IsCollected() || _tierOne->GetReward().IsEmpty();
    int collected = 0;
    int target = 0;
    for (const CitydexBuilding& building : _buildings) {
        // Take three kinds with 3, 1 and 2 variations, of which 2, 1 and 0 are built. Tier one
        // stands at 2 of 3 kinds, tier two at 3 of 6 variations, or 0.5.
        collected += isTierTwo ? building.GetBuiltCount() : int(building.IsBuilt());
        target += isTierTwo ? int(building.GetVariations().size()) : 1;
    }
    const Reward& reward = isTierTwo ? _tierTwo : _tierOne;
    // Without buildings the target is 0, which counts as full instead of dividing by zero. A
    // collected tier remains completed even if buildings are demolished later.
    return {.tier = isTierTwo ? 2 : 1,
            .reward = reward,
            .progressPercentage = target == 0 ? 1 : float(collected) / float(target),
            .isCompleted = reward->IsCollected() || collected >= target};
}

void CitydexRewards::TryCollectNextReward() {
    if (const Progress progress = GetProgress(); progress.IsPending()) {
        // The callback holds its own share of this reward, so the one shown is the one paid,
        // whatever the progress is by then.
        const engine::Callback<> collect(this, [this, reward = progress.reward] { Collect(*reward); });
        _popups.RequestInActiveSequence(std::make_shared<CollectVideoMultipliedRewardPopupRequest>(
            progress.reward, "citydex", collect, PopupDismissableType::All));
    }
}

void CitydexRewards::Collect(VideoMultipliedCurrencies& reward) {
    reward.Collect(this, CurrenciesEarnedReason::Citydex, GameContext::Default, 1);
    RewardCollectedEvent.Raise();
    // Collecting tier one makes tier two current, so the progress must be announced after Collect,
    // though no building has changed.
    ProgressChangedEvent.Raise();
}

} // namespace vtl
