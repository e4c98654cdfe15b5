/*
 * Prices blocks of land in cash and in gold from three saved counters: prices handed out for
 * viewing, paid purchases, and a counter that moves the gold price up and down. A price starts
 * from that of a whole block and is scaled by the block's weight, so land with few buildable tiles
 * can cost less. IncrementExpansionBoughtCounter has to hear of each unlocked block, as it alone
 * moves the purchase and gold counters.
 */
#include "Model/World/Expansions/ExpansionCostManager.h"

#include "Definitions/Islands/ExpansionCostProperties.h"
#include "Foundation/Collections/Queries.h"
#include "Model/World/Expansions/ExpansionBlock.h"

#include <algorithm>
#include <cmath>

namespace vtl {
namespace {

constexpr int FirstGoldPrice = 25;
constexpr int GoldPriceStep = 5;
constexpr int LowestGoldCounterAfterPurchase = -3;

engine::Decimal RaiseToMultiple(const engine::Decimal& value, const engine::Decimal& step) {
    return step * (value / step).Ceiling();
}

// To three digits, the last one 0 or 5.
engine::Decimal RoundPrice(const engine::Decimal& cost) {
    // The logarithm below needs a positive number.
    if (cost <= 0) {
        return cost;
    }
    // For 1234 the logarithm rounds down to 3, so the step is 5 * 10 and the price 1250.
    return RaiseToMultiple(cost, 5 * engine::Decimal(std::pow(10.0, std::floor(std::log10(cost.ToDouble())) - 2)));
}

} // namespace

// Storage without a purchase counter starts it at the viewed one, which relies on the header
// declaring that member first.
ExpansionCostManagerBase::ExpansionCostManagerBase(StorageDictionary storage, const ExpansionCostProperties& properties,
                                                   bool cacheExpansionCostWhenViewed)
    : _storage(std::move(storage)),
      _properties(properties),
      _cacheExpansionCostWhenViewed(cacheExpansionCostWhenViewed),
      _viewedExpansionCostCounter(_storage.Get("CurrentPosition", 0)),
      _purchasedExpansionCostCounter(_storage.Get("PurchasedExpansionCostCounter", _viewedExpansionCostCounter)),
      _goldCostCounter(_storage.Get("GoldCostCounter", 0)) {}

StorageDictionary ExpansionCostManagerBase::Serialize() {
    _storage.Set("CurrentPosition", _viewedExpansionCostCounter);
    _storage.Set("PurchasedExpansionCostCounter", _purchasedExpansionCostCounter);
    _storage.Set("GoldCostCounter", _goldCostCounter);
    return _storage;
}

ExpansionCost ExpansionCostManagerBase::CalculateViewedCosts(const ExpansionBlock& block) {
    const int index = _viewedExpansionCostCounter++;
    return {CalculateCashCost(block, index), CalculateGoldCost(block, index)};
}

ExpansionCost ExpansionCostManagerBase::CalculateNextCosts(const ExpansionBlock& block) const {
    return {CalculateCashCost(block, _purchasedExpansionCostCounter),
            CalculateGoldCost(block, _purchasedExpansionCostCounter)};
}

Currency ExpansionCostManagerBase::GetCurrentGoldCost(const ExpansionBlock& block) const {
    // At a counter of 3 a whole block costs 40 if the minimum is no higher; a weight of 0.6 makes
    // that 24, raised to 25. The minimum applies before the weight, so a small block can cost less
    // than it.
    const std::int64_t wholeBlock =
        std::max(_properties.goldMinimumPrice, FirstGoldPrice + GoldPriceStep * std::int64_t(_goldCostCounter));
    return Currency::GoldCurrency(RaiseToMultiple(block.GetBlockWeight() * wholeBlock, GoldPriceStep).ToInt64());
}

void ExpansionCostManagerBase::IncrementExpansionBoughtCounter(const Currency& spent) {
    const bool isPaid = spent.IsValid() && spent.GetValue() >= 1;
    // Gold lifts a counter of -10 straight to -3, and one of 2 to 3. Cash and free blocks lower it
    // by one, with no floor.
    _goldCostCounter = isPaid && spent.IsMatchingName(CurrencyType::Gold)
                           ? std::max(LowestGoldCounterAfterPurchase, _goldCostCounter + 1)
                           : _goldCostCounter - 1;
    if (isPaid) {
        ++_purchasedExpansionCostCounter;
    }
}

Currency ExpansionCostManagerBase::AdjustCostToExpansionSize(const ExpansionBlock& block, CurrencyType type,
                                                             std::int64_t baseCost, std::int64_t minimumPrice) const {
    if (block.GetBuildableIndices().empty()) {
        return {type, 0};
    }
    // Rounding comes after the minimum and only goes up, so it can't undercut it.
    const engine::Decimal cost = std::max(engine::Decimal(minimumPrice), block.GetBlockWeight() * baseCost);
    return {type, (_properties.applyPriceRounding ? RoundPrice(cost) : cost).ToInt64Saturating()};
}

Currency ExpansionCostManager::CalculateCashCost(const ExpansionBlock& block, int costIndex) const {
    return AdjustCostToExpansionSize(block, CurrencyType::Cash,
                                     QuorLinq::GetElementClamped(GetProperties().cashCosts, costIndex),
                                     GetProperties().cashMinimumPrice);
}

} // namespace vtl
