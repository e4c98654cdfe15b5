/*
 * Keeps how many copies of each building the player has unlocked in an event, and works out from
 * that what the shop can still sell. Unlocked amounts are stored, but bought copies are counted
 * afresh on the island and in the warehouse each time. A change on either side of that sum on the
 * island or in the unlocked list raises AvailableBuildingAmountChangedEvent, so that listeners ask
 * again.
 */
#include "Model/EventIslands/Ground/EventIslandBuildingsManager.h"

#include "Definitions/EventIslands/EventIslandBuildingPropertiesList.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Warehouse/BuildingWarehouse.h"

#include <algorithm>

namespace vtl {

EventIslandBuildingsManager::EventIslandBuildingsManager(StorageDictionary storage,
                                                         const EventIslandBuildingPropertiesList& buildings,
                                                         BuildableIsland& island, const BuildingWarehouse& warehouse,
                                                         const GoldCostBuckets& constructionGoldCosts)
    : BuildingsManagerBase(std::move(storage), constructionGoldCosts),
      _island(island),
      _warehouse(warehouse) {
    // Entries for buildings that the event's list doesn't know, or with an amount of 0 or less,
    // are dropped, and are gone from the storage after the next save.
    for (const auto& [baseKey, amount] : GetStorage().GetDictionary<int>("UnlockedBuildings")) {
        if (const Kind* kind = buildings.GetBuildingProperties(baseKey); kind && amount > 0) {
            _unlocked.emplace_back(kind, amount);
        }
    }
    // A copy that is placed or removed changes how many may still be bought.
    for (auto* changed : {&island.BuildingAddedEvent, &island.BuildingRemovedEvent}) {
        changed->Subscribe(this, [this](AnyBuilding&, IslandId) { AvailableBuildingAmountChangedEvent.Raise(); });
    }
}

StorageDictionary EventIslandBuildingsManager::Serialize() {
    // Saved by base key, since the pointers mean nothing in the next session.
    GetStorage().Set("UnlockedBuildings", _unlocked, [](const Kind* kind) { return kind->baseKey; });
    return BuildingsManagerBase::Serialize();
}

// Compares addresses and not keys, so callers must pass the object from the event's own building
// list.
EventIslandBuildingsManager::Amounts::iterator EventIslandBuildingsManager::FindUnlocked(const Kind& kind) {
    return std::ranges::find(_unlocked, &kind, &Amounts::value_type::first);
}

void EventIslandBuildingsManager::AddBuilding(const Kind& kind, const BuildingImageData& look, int amount,
                                              const std::optional<FlyingCurrenciesData>& flying) {
    // A known kind keeps its place in the list and a new one goes to the end, which gives the shop
    // its order.
    if (const auto found = FindUnlocked(kind); found != _unlocked.end()) {
        found->second += amount;
    } else {
        _unlocked.emplace_back(&kind, amount);
    }
    // Both events follow the change, so listeners already see the new amount. Without flying data
    // from the caller, icons for the amount are used.
    UnlockedBuildingAmountIncreasedEvent.Raise(kind, amount, look,
                                               flying.value_or(FlyingCurrenciesData::WithIcons(amount)));
    AvailableBuildingAmountChangedEvent.Raise();
}

bool EventIslandBuildingsManager::RemoveBuilding(const Kind& kind, int amount) {
    const auto found = FindUnlocked(kind);
    // With 3 unlocked, removing 4 returns false and raises no event, while removing 3 empties the
    // entry.
    if (found == _unlocked.end() || found->second < amount) {
        return false;
    }
    found->second -= amount;
    // Erased at zero, so a kind that is unlocked again later starts at the end of the list.
    if (found->second == 0) {
        _unlocked.erase(found);
    }
    UnlockedBuildingAmountReducedEvent.Raise(kind, amount);
    AvailableBuildingAmountChangedEvent.Raise();
    return true;
}

int EventIslandBuildingsManager::GetTotalShopBuildingCount(const Kind& kind) const {
    int count = 0;
    // Only copies bought for cash or gold count. Pre-built ones don't use up the player's
    // allowance, and a copy that is gone from both places can be bought again.
    for (const auto source : {BuildingObtainSource::ShopCash, BuildingObtainSource::ShopGold}) {
        count += _warehouse.GetBuildingCount(kind.baseKey, source) +
                 _island.GetGridObjectCollection().GetBuildingCount([&](const AnyBuilding& building) {
                     return &building.GetBuildingProperties() == &kind && building.GetBuildingObtainSource() == source;
                 });
    }
    return count;
}

EventIslandBuildingsManager::Amounts EventIslandBuildingsManager::GetPurchasableBuildings(BuildingType types) const {
    Amounts purchasable;
    for (const auto& [kind, amount] : _unlocked) {
        // With 3 unlocked, one on the island and one in the warehouse, 1 is left. After
        // RemoveBuilding the result can fall below zero, which is treated like zero.
        const int remaining = amount - GetTotalShopBuildingCount(*kind);
        if (remaining > 0 && EnumExtensions::Contains(types, kind->buildingType)) {
            purchasable.emplace_back(kind, remaining);
        }
    }
    return purchasable;
}

Currency EventIslandBuildingsManager::GetConstructionCost(const AnyBuildingProperties& kind) const {
    // The kind is recognised by its type, and the price doesn't depend on how many copies exist.
    if (!dynamic_cast<const Kind*>(&kind)) {
        throw engine::Error("Cannot build regular buildings on an event island!");
    }
    return kind.baseConstructionCost;
}

bool EventIslandBuildingsManager::AddViewedShopBuilding(const AnyBuildingProperties& kind) {
    const bool isNew = BuildingsManagerBase::AddViewedShopBuilding(kind);
    // Only the first viewing changes the count of new buildings, so later ones raise nothing.
    if (isNew) {
        AvailableBuildingAmountChangedEvent.Raise();
    }
    return isNew;
}

int EventIslandBuildingsManager::GetNewBuildingCount(BuildingType types) const {
    // Counts kinds and not copies: five unlocked copies of an unseen building add one. Kinds that
    // are sold out count too until they are viewed.
    return int(std::ranges::count_if(_unlocked, [&](const auto& entry) {
        return EnumExtensions::Contains(types, entry.first->buildingType) && !HasViewedShopBuilding(*entry.first);
    }));
}

} // namespace vtl
