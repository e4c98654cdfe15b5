#include "Model/Economy/Chests/LootTable.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Collections/RandomProvider.h"

#include <algorithm>
#include <cmath>

namespace vtl {

std::optional<ChestLoot::RewardBuilding> ChestLoot::BuyBuilding(const TreasureChestBuildingItemProperties& item,
                                                                bool isForced) {
    while (const BuildingProperties* building = buildings.Pop(item.GetBuildingRarity().value())) {
        const std::int64_t cost = item.GetBuildingKeyCost(*building, isUsingSilverKeys);
        if (isForced || cost <= keys) {
            keys = std::max<std::int64_t>(keys - cost, 0);
            return RewardBuilding{building, cost};
        }
    }
    return std::nullopt;
}

bool CurrencyLootItem::GenerateReward(ChestLoot& loot) {
    const bool isCapped = _item.maxAmount > 0;
    std::int64_t affordable = Currency::Multiply(loot.keys, _item.conversionRate, RoundingMethod::Floor);
    if (isCapped) {
        affordable = std::min(affordable, _item.maxAmount - _currencyRewarded);
    }
    if (affordable <= 0) {
        return false;
    }
    // A float is too coarse for large amounts: it may lie above what it was made from.
    const float share = std::nearbyint(loot.random.Range() * float(affordable));
    const std::int64_t drawn = share >= float(affordable) ? affordable : std::int64_t(share);
    _currencyRewarded += drawn;
    loot.reward.AddCurrency({_item.key, drawn});
    loot.keys -= Currency::Divide(drawn, _item.conversionRate);
    return !isCapped || _currencyRewarded < _item.maxAmount;
}

bool BuildingLootItem::GenerateReward(ChestLoot& loot) {
    const auto building = loot.BuyBuilding(_item);
    if (!building) {
        return false;
    }
    loot.reward.AddBuilding(*building->buildingProperties);
    return --_buildingsRemaining > 0 && loot.buildings.HasBuildings(building->buildingProperties->rarity);
}

void LootTable::GenerateRewards(ChestLoot& loot) {
    for (int draw = 0; draw < MaxIterations && loot.keys > 0 && !_items.empty(); ++draw) {
        const auto item = _items.begin() + loot.random.Range(0, int(_items.size()));
        if (!(*item)->GenerateReward(loot)) {
            _items.erase(item);
        }
    }
}

} // namespace vtl
