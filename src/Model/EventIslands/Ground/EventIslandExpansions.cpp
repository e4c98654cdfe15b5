/*
 * Prices the land of an event island from the event's own lists, remembers the prices a block has
 * shown, and gathers the chests on unlocked land. The manager creates the blocks, and each block
 * asks the cost manager for prices when GetCosts is called. A block's gold price is saved beside
 * what the base class saves, so a price once shown can survive a reload.
 */
#include "Model/EventIslands/Ground/EventIslandExpansions.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Foundation/Collections/Queries.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <algorithm>
#include <utility>

namespace vtl {

EventIslandExpansionCostManager::EventIslandExpansionCostManager(StorageDictionary storage,
                                                                 const EventIslandExpansionCostProperties& properties,
                                                                 bool cacheExpansionCostWhenViewed,
                                                                 CurrencyType normalCurrencyType)
    : ExpansionCostManagerBase(std::move(storage), properties, cacheExpansionCostWhenViewed),
      _prices(properties),
      _normalCurrencyType(normalCurrencyType) {}

// The list entry for this index is only a starting value: the base class adjusts it to the size of
// the block, with the minimum price as a further input. The gold cost takes the same path with its
// own list and minimum.
Currency EventIslandExpansionCostManager::CalculateCashCost(const ExpansionBlock& block, int costIndex) const {
    return AdjustCostToExpansionSize(block, _normalCurrencyType,
                                     QuorLinq::GetElementClamped(_prices.cashCosts, costIndex),
                                     _prices.cashMinimumPrice);
}

Currency EventIslandExpansionCostManager::CalculateGoldCost(const ExpansionBlock& block, int costIndex) const {
    return AdjustCostToExpansionSize(
        block, CurrencyType::Gold, QuorLinq::GetElementClamped(_prices.goldCosts, costIndex), _prices.goldMinimumPrice);
}

// The storage is handed to the base without a move because the gold price is read from it
// afterwards.
EventIslandExpansionBlock::EventIslandExpansionBlock(StorageDictionary storage, const IslandSetupExpansion& setup,
                                                     const ExpansionDependencies& dependencies)
    : ExpansionBlock(storage, setup, dependencies),
      _cachedGoldPrice(GetCurrency(storage, "GoldPrice")) {}

StorageDictionary EventIslandExpansionBlock::Serialize() {
    StorageDictionary storage = ExpansionBlock::Serialize();
    // An invalid price means that none has been remembered yet, and then no value is kept under
    // the key.
    storage.SetOrRemove("GoldPrice", &_cachedGoldPrice, !_cachedGoldPrice.IsValid());
    return storage;
}

ExpansionCost EventIslandExpansionBlock::GetCosts() {
    ExpansionCostManagerBase& costs = GetCostManager();
    // No cash price means that nothing was remembered, so both prices are taken from one
    // calculation and belong together.
    if (!_cachedCashPrice.IsValid()) {
        const ExpansionCost viewed = costs.CalculateViewedCosts(*this);
        _cachedCashPrice = viewed.normalCost;
        _cachedGoldPrice = viewed.premiumCost;
    } else if (!_cachedGoldPrice.IsValid()) {
        // Reached when a cash price is remembered without a gold one. Only the gold price is
        // filled in, so the cash price the player has seen stays as it was.
        _cachedGoldPrice = costs.GetCurrentGoldCost(*this);
    }
    // With caching off, the remembered prices are still filled in above but not returned; the
    // answer then comes from a new calculation.
    return costs.CachesExpansionCostWhenViewed() ? ExpansionCost{_cachedCashPrice, _cachedGoldPrice}
                                                 : costs.CalculateNextCosts(*this);
}

// Making the blocks of the derived type here is what lets base code reach the GetCosts and
// Serialize that know the gold price.
EventIslandExpansionManager::EventIslandExpansionManager(StorageDictionary storage,
                                                         const ExpansionDependencies& dependencies)
    : ExpansionManager(std::move(storage), dependencies.island, [&](StorageDictionary own, const auto& setup) {
          return std::make_unique<EventIslandExpansionBlock>(std::move(own), setup, dependencies);
      }) {}

std::vector<ExpansionChest*> EventIslandExpansionManager::GetUnclaimedExpansionChests() const {
    std::vector<ExpansionChest*> chests;
    for (ExpansionBlock* block : GetAllExpansionBlocks()) {
        if (block->IsUnlocked() && block->GetChest()) {
            chests.push_back(block->GetChest());
        }
    }
    return chests;
}

Reward EventIslandExpansionManager::GetUnclaimedExpansionChestRewards() {
    Reward sum;
    // The chests are gathered into a separate list first, so collecting one does not disturb a
    // walk over the blocks. With no chests the sum stays an empty reward.
    for (ExpansionChest* chest : GetUnclaimedExpansionChests()) {
        sum += chest->CollectReward();
    }
    return sum;
}

} // namespace vtl
