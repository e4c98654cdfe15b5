#pragma once

#include "Definitions/Buildings/BuildingImageData.h"
#include "Model/Core/Balance/FlyingCurrenciesData.h"
#include "Model/World/Ownership/BuildingsManagerBase.h"

#include <optional>
#include <utility>
#include <vector>

namespace vtl {

class BuildableIsland;
class BuildingWarehouse;
class EventIslandBuildingPropertiesList;
struct EventIslandBuildingProperties;

// The rules of an event's shop: each building that the player earns lets them buy one copy, always at the same price.
class EventIslandBuildingsManager : public BuildingsManagerBase {
public:
    using Kind = EventIslandBuildingProperties;
    using Amounts = std::vector<std::pair<const Kind*, int>>;

    EventIslandBuildingsManager(StorageDictionary storage, const EventIslandBuildingPropertiesList& buildings,
                                BuildableIsland& island, const BuildingWarehouse& warehouse,
                                const GoldCostBuckets& constructionGoldCosts);
    StorageDictionary Serialize() override;

    engine::Event<const Kind&, int, const BuildingImageData&, const FlyingCurrenciesData&>
        UnlockedBuildingAmountIncreasedEvent;
    engine::Event<const Kind&, int> UnlockedBuildingAmountReducedEvent;

    void AddBuilding(const Kind& kind, const BuildingImageData& look, int amount,
                     const std::optional<FlyingCurrenciesData>& flying = {});
    bool RemoveBuilding(const Kind& kind, int amount); // nothing changes unless so many are unlocked

    int GetTotalShopBuildingCount(const Kind& kind) const; // bought copies that the player still owns
    // With how many copies are left of each, in the order in which they were first unlocked.
    Amounts GetPurchasableBuildings(BuildingType types) const;

    Currency GetConstructionCost(const AnyBuildingProperties& kind) const override; // an error for that of the city
    bool AddViewedShopBuilding(const AnyBuildingProperties& kind) override;
    int GetNewBuildingCount(BuildingType types) const override;

private:
    Amounts::iterator FindUnlocked(const Kind& kind);

    const BuildableIsland& _island;
    const BuildingWarehouse& _warehouse;
    Amounts _unlocked;
};

} // namespace vtl
