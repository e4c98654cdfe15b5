/*
 * Keeps the list of shop buildings that the player has viewed and works out the gold price of
 * finishing a building at once. The construction price comes from GetConstructionCost of the
 * deriving shop, so an error thrown there passes through GetInstantConstructionCost as well.
 */
#include "Model/World/Ownership/BuildingsManagerBase.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Economy/GoldCostBuckets.h"

#include <algorithm>

namespace vtl {

BuildingsManagerBase::BuildingsManagerBase(StorageDictionary storage, const GoldCostBuckets& constructionGoldCosts)
    : _storage(std::move(storage)),
      _constructionGoldCosts(constructionGoldCosts),
      _viewedBuildingHistory(_storage.GetList<std::string>("ViewedBuildingHistoryList")) {}

// A deriving class writes its own values into the same dictionary before it calls this.
StorageDictionary BuildingsManagerBase::Serialize() {
    _storage.Set("ViewedBuildingHistoryList", _viewedBuildingHistory);
    return _storage;
}

Currency BuildingsManagerBase::GetInstantConstructionCost(const AnyBuildingProperties& kind) const {
    const Currency price = GetConstructionCost(kind);
    // A price in another currency adds 0: with 30 gold for the time, a price of 100 gold makes
    // 130, but 100 cash leaves 30, before MaxValue is applied.
    const std::int64_t gold = price.IsMatchingName(CurrencyType::Gold) ? price.GetValue() : 0;
    return (GetConstructionTimeSpeedupCost(kind) + gold).MaxValue(kind.constructionInstantGoldCost);
}

Currency BuildingsManagerBase::GetConstructionTimeSpeedupCost(const AnyBuildingProperties& kind) const {
    return Currency::GoldCurrency(_constructionGoldCosts.GetGoldCostForSeconds(kind.constructionDurationSeconds));
}

bool BuildingsManagerBase::AddViewedShopBuilding(const AnyBuildingProperties& kind) {
    if (HasViewedShopBuilding(kind)) {
        return false;
    }
    // Listed before the event, so a listener that asks again finds the kind viewed.
    _viewedBuildingHistory.push_back(kind.baseKey);
    ViewedShopBuildingHistoryChangedEvent.Raise();
    return true;
}

bool BuildingsManagerBase::HasViewedShopBuilding(const AnyBuildingProperties& kind) const {
    return std::ranges::count(_viewedBuildingHistory, kind.baseKey) > 0;
}

} // namespace vtl
