/*
 * Collects the pre-order gift as one pending reward and hands it over once the initial tutorial is
 * finished. The reward comes from the install check at construction or from a store product, and
 * TryGrant is tried after each of these and whenever a tutorial ends. A popup shows the reward,
 * which stays pending and saved until it is collected; a reward of nothing but treasure chests is
 * passed on without this popup.
 */
#include "Model/Features/Offers/PreOrderRewardDistributor.h"

#include "Definitions/Rewards/RewardStorage.h"
#include "Engine/Base/Log.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Services/Store/StoreProduct.h"

#include <utility>

namespace vtl {

PreOrderRewardDistributor::PreOrderRewardDistributor(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _isDistributed(_storage.Get("PreOrderRewardDistributed", false)),
      _pendingReward(GetReward(_storage, "PendingReward", dependencies.buildings)) {
    CheckInstallDate();
    TryGrant();
    dependencies.tutorials.TutorialFinishedEvent.Subscribe(this, &PreOrderRewardDistributor::OnTutorialFinished);
}

StorageDictionary PreOrderRewardDistributor::Serialize() {
    _storage.Set("PreOrderRewardDistributed", _isDistributed);
    _storage.SetOrRemove("PendingReward", std::optional(SerializeReward(_pendingReward)), _pendingReward.IsEmpty());
    return _storage;
}

// A first start exactly at the end date still counts. _isDistributed stops the gift from being
// added again at the next start, even if the player hasn't collected it yet, since the saved
// pending reward carries it.
void PreOrderRewardDistributor::CheckInstallDate() {
    const PreOrderRewardProperties& properties = _dependencies.properties;
    if (_isDistributed || _dependencies.stats.GetFirstDateTimePlayed() > properties.rewardByInstallingEndDate ||
        !QuorLinq::Contains(properties.rewardByInstallingPlatforms, VTLGameConstants::CurrentPlatformType)) {
        return;
    }
    Reward reward;
    for (const auto* building : properties.buildingReward) {
        reward.AddBuilding(*building);
    }
    AddPreOrderReward(reward);
}

bool PreOrderRewardDistributor::CanEarnReward() const {
    return !_pendingReward.IsEmpty() && _dependencies.tutorials.IsInitialTutorialFinished();
}

// The flag means that a reward has been added, not that it was received. It doesn't hold back
// products: each one adds to what is pending, but after a product the install check adds nothing
// more.
void PreOrderRewardDistributor::AddPreOrderReward(const Reward& reward) {
    _isDistributed = true;
    _pendingReward += reward;
}

void PreOrderRewardDistributor::TryGrant() {
    // While a popup is still requested, new rewards only pile up, and OnCollected comes back here
    // for them. If the popup is gone without being collected, a new one is requested.
    if (!CanEarnReward() || (_request && _dependencies.popups.IsPopupRequested(_request))) {
        return;
    }
    const RewardEarnParameters parameters{.buildingObtainSource = BuildingObtainSource::PreOrder,
                                          .currenciesEarnedReason = CurrenciesEarnedReason::PreOrder,
                                          .flyingCurrenciesData = {.earnSource = this}};
    using enum CurrencyType;
    if (_pendingReward.ContainsOnlyCurrencies() &&
        _pendingReward.GetCurrencies().ContainsOnly(
            {WoodenTreasureChest, SilverTreasureChest, GoldTreasureChest, DiamondTreasureChest})) {
        // The pending reward is emptied in the same step that passes it on, so it can't be granted
        // again by a later call.
        _dependencies.rewards.AddPendingReward(std::exchange(_pendingReward, {}), parameters);
        return;
    }
    const auto request = std::make_shared<ReceiveRewardPopupRequest>(
        _pendingReward, parameters, engine::Callback<const Reward&>(this, &PreOrderRewardDistributor::OnCollected),
        GameContext::Default);
    request->WithBodyText(Localization::Key("preregistration_reward_message"));
    _request = request;
    _dependencies.popups.RequestInActiveSequence(request);
}

// A product may have come while the popup was open.
void PreOrderRewardDistributor::OnCollected(const Reward& reward) {
    // Only what the popup showed is taken off. If it showed one building and a product added a
    // second one meanwhile, the second remains and TryGrant opens another popup for it.
    _pendingReward -= reward;
    _request = nullptr;
    TryGrant();
}

bool PreOrderRewardDistributor::CanConsumeProduct(const StoreProduct& product) const {
    return product.GetIdentity().category == StoreProductCategory::PreOrderReward;
}

void PreOrderRewardDistributor::TryConsumeProduct(const StoreProduct& product, engine::Callback<> onConsumed) {
    const auto reward = ToReward(product, _dependencies.buildings);
    if (!reward) {
        // onConsumed isn't called here, so the product isn't reported as consumed when nothing
        // could be given for it.
        engine::Log::Error("Product could not be converted to a valid reward: {}", product.GetIdentity().identifier);
        return;
    }
    // The reward is held before the store hears that the product is consumed. Granting comes last
    // and may have to wait for the tutorial.
    AddPreOrderReward(*reward);
    onConsumed();
    TryGrant();
}

} // namespace vtl
