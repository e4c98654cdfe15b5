#pragma once

#include "Foundation/Currencies/Currency.h"
#include "Foundation/Persistence/StorageDictionary.h"

namespace vtl {

class ExpansionBlock;
struct ExpansionCostProperties;

// The player pays one of the two.
struct ExpansionCost {
    Currency normalCost;
    Currency premiumCost;
};

// The prices of land, by how much was bought before and by how much of a block can be built on.
class ExpansionCostManagerBase : public IStorable {
public:
    ExpansionCostManagerBase(StorageDictionary storage, const ExpansionCostProperties& properties,
                             bool cacheExpansionCostWhenViewed);
    StorageDictionary Serialize() override;

    // Whether a block keeps the price with which the player first saw it.
    bool CachesExpansionCostWhenViewed() const { return _cacheExpansionCostWhenViewed; }

    ExpansionCost CalculateViewedCosts(const ExpansionBlock& block); // the next block that is viewed costs more
    ExpansionCost CalculateNextCosts(const ExpansionBlock& block) const;
    // Rises with every purchase for gold, and falls with every other block.
    Currency GetCurrentGoldCost(const ExpansionBlock& block) const;
    void IncrementExpansionBoughtCounter(const Currency& spent); // for free blocks too

protected:
    virtual Currency CalculateCashCost(const ExpansionBlock& block, int costIndex) const = 0;
    virtual Currency CalculateGoldCost(const ExpansionBlock& block, int costIndex) const = 0;
    Currency AdjustCostToExpansionSize(const ExpansionBlock& block, CurrencyType type, std::int64_t baseCost,
                                       std::int64_t minimumPrice) const;
    const ExpansionCostProperties& GetProperties() const { return _properties; }

private:
    StorageDictionary _storage;
    const ExpansionCostProperties& _properties;
    bool _cacheExpansionCostWhenViewed;
    std::int32_t _viewedExpansionCostCounter;
    std::int32_t _purchasedExpansionCostCounter;
    std::int32_t _goldCostCounter;
};

// One for all of the player's own islands.
class ExpansionCostManager : public ExpansionCostManagerBase {
public:
    using ExpansionCostManagerBase::ExpansionCostManagerBase;

protected:
    Currency CalculateCashCost(const ExpansionBlock& block, int costIndex) const override;
    Currency CalculateGoldCost(const ExpansionBlock& block, int) const override { return GetCurrentGoldCost(block); }
};

} // namespace vtl
