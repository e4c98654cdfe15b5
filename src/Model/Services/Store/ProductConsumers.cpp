/*
 * Hands out what a paid product contains, and calls back once that is done. ProductConsumers asks
 * the special consumers in their order and falls back on the generic one, which turns the product
 * into a reward and grants it at once or through a popup.
 */
#include "Model/Services/Store/ProductConsumers.h"

#include "Engine/Base/Log.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Services/Store/StoreProduct.h"

namespace vtl {
namespace {

// Chests have a show of their own.
bool HoldsOneKindOfChest(const Reward& reward) {
    return reward.ContainsOnlyCurrencies() && reward.GetCurrencies().GetKeyCount() == 1 &&
           reward.GetCurrencies().ContainsOnly({CurrencyType::WoodenTreasureChest, CurrencyType::SilverTreasureChest,
                                                CurrencyType::GoldTreasureChest, CurrencyType::DiamondTreasureChest});
}

void ReportCranes(const Reward& reward) {
    // One event for each crane: a reward with 5 cranes logs 5, one without logs none.
    for (auto cranes = reward.GetCurrencies().GetValue(CurrencyType::Crane); cranes > 0; --cranes) {
        Analytics::LogEvent("crane_purchased");
    }
}

} // namespace

void GenericProductConsumer::TryConsumeProduct(const StoreProduct& product, engine::Callback<> onConsumed) {
    const auto reward = ToReward(product, _buildings);
    // Returning without the callback keeps the purchase unconfirmed, so that a payment isn't used
    // up for nothing.
    if (!reward || reward->IsEmpty()) {
        engine::Log::Error("Product could not be converted to a valid reward: {}", product.GetIdentity().identifier);
        return;
    }
    const RewardEarnParameters parameters{.buildingObtainSource = GetBuildingObtainSource(product),
                                          .currenciesEarnedReason = CurrenciesEarnedReason::IAP,
                                          .xpMultiplier = 0,
                                          .flyingCurrenciesData = {.earnSource = this}};
    // No cranes need reporting on this way, since such a reward holds chests alone. Two kinds of
    // chest together go through the popup.
    if (HoldsOneKindOfChest(*reward)) {
        _rewards.AddPendingReward(*reward, parameters);
        onConsumed();
        return;
    }
    // Runs when the popup's reward is collected, perhaps long after this method returned, so it
    // holds its own copy of the callback.
    const auto onCollect = [onConsumed](const Reward& collected) {
        ReportCranes(collected);
        onConsumed();
    };
    _popups.RequestInActiveSequence(
        std::make_shared<ReceiveRewardPopupRequest>(*reward, parameters, onCollect, GameContext::Default));
}

IProductConsumer& ProductConsumers::GetProductConsumer(const StoreProduct& product) {
    for (IProductConsumer* consumer : _special) {
        if (consumer->CanConsumeProduct(product)) {
            return *consumer;
        }
    }
    return _generic;
}

} // namespace vtl
