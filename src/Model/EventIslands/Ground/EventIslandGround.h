#pragma once

#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/EventIslands/Ground/EventIsland.h"
#include "Model/EventIslands/Ground/EventIslandBuildingWarehouseManager.h"
#include "Model/EventIslands/Ground/EventIslandBuildingsManager.h"
#include "Model/EventIslands/Ground/EventIslandCraneManager.h"
#include "Model/EventIslands/Ground/EventIslandGridTileFactory.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"

namespace vtl {

class Ads;
class Game;
class GameAnimationQueue;
class IslandsManager;
class LimitedAdsManager;
struct IslandDependencies;

// The island of one event with all that it needs of its own: cranes, prices of land, warehouse, shop, conversions and
// ads. Views, popups and rewards may still point into it after the event, so it is released then but stays.
class EventIslandGround : public IBuildingReceiver {
public:
    // What every event borrows from the city.
    struct Dependencies {
        static Dependencies Of(Game& game); // for the rows

        const IslandDependencies& cityIslands;
        const BuildingDependencies& cityBuildings;
        IslandsManager& islands;
        const Ads& ads;
        BuildingBuilderRequestProcessor& builderRequests;
        const GameplayFeaturesUnlockManager& unlocks;
        GameAnimationQueue& animations;
    };

    // Its parts add their keys to the event's own dictionary. Properties and runner outlive it.
    EventIslandGround(StorageDictionary storage, const EventIslandEventBaseProperties& properties,
                      RoutineRunner& runner, const Dependencies& dependencies);
    ~EventIslandGround() override;
    void Serialize();
    void Release();

    const EventIslandEventBaseProperties& GetProperties() const { return _properties; }
    const EventIslandEventProps& GetProps() const { return _properties.props; }
    EventIsland& GetEventIsland() { return _island; }
    EventIslandCraneManager& GetCraneManager() { return _cranes; }
    EventIslandBuildingsManager& GetBuildingsManager() { return _buildingsManager; }
    EventIslandBuildingWarehouseManager& GetBuildingWarehouseManager() { return _warehouse; }
    BuildingWarehouseBuilder& GetBuildingWarehouseBuilder() { return _warehouseBuilder; }
    const CurrencyConversionManager& GetConversions() const { return _conversions; }
    AccessoryIndexRegistrar& GetAccessoryIndexRegistrar() { return _accessories; }

    // Into the warehouse, or as one more copy into the shop.
    bool TakesBuildings() const override { return !_isReleased; }
    BuildingSource GetBuildingSource() const override { return ToBuildingSource(GetProps().buildType); }
    void EarnBuilding(const BuildingReward& building, BuildingObtainSource source) override;

private:
    BuildingDependencies MakeBuildingDependencies(const BuildingDependencies& city, RoutineRunner& runner);
    EventIslandDependencies MakeIslandDependencies(const IslandDependencies& city, RoutineRunner& runner);

    const EventIslandEventBaseProperties& _properties;
    AccessoryIndexRegistrar _accessories;
    EventIslandExpansionCostManager _expansionCosts;
    std::unique_ptr<LimitedAdsManager> _rewardedAds;
    EventIslandCraneManager _cranes;
    EventIslandBuildingWarehouseManager _warehouse;
    BuildingWarehouseBuilder _warehouseBuilder;
    CurrencyConversionManager _conversions;
    BuildingDependencies _buildingDependencies;
    EventIslandGridTileFactory _tiles{_buildingDependencies};
    EventIslandDependencies _islandDependencies;
    EventIsland _island;
    EventIslandBuildingsManager _buildingsManager;
    bool _isReleased = false;
};

} // namespace vtl
