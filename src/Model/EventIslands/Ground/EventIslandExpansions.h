#pragma once

#include "Definitions/EventIslands/EventIslandSections.h"
#include "Model/World/Expansions/ExpansionManager.h"

namespace vtl {

// Both prices of land follow lists of the event.
class EventIslandExpansionCostManager : public ExpansionCostManagerBase {
public:
    EventIslandExpansionCostManager(StorageDictionary storage, const EventIslandExpansionCostProperties& properties,
                                    bool cacheExpansionCostWhenViewed, CurrencyType normalCurrencyType);

protected:
    Currency CalculateCashCost(const ExpansionBlock& block, int costIndex) const override;
    Currency CalculateGoldCost(const ExpansionBlock& block, int costIndex) const override;

private:
    const EventIslandExpansionCostProperties& _prices;
    CurrencyType _normalCurrencyType;
};

// Remembers the gold price that it first showed, too.
class EventIslandExpansionBlock : public ExpansionBlock {
public:
    EventIslandExpansionBlock(StorageDictionary storage, const IslandSetupExpansion& setup,
                              const ExpansionDependencies& dependencies);
    StorageDictionary Serialize() override;

    ExpansionCost GetCosts() override;

protected:
    bool ShowsChest() const override { return true; } // the player sees from the start what there is to win

private:
    Currency _cachedGoldPrice;
};

class EventIslandExpansionManager : public ExpansionManager {
public:
    EventIslandExpansionManager(StorageDictionary storage, const ExpansionDependencies& dependencies);

    std::vector<ExpansionChest*> GetUnclaimedExpansionChests() const; // those on unlocked land
    // They are gone afterwards, and the caller pays.
    Reward GetUnclaimedExpansionChestRewards();
};

} // namespace vtl
