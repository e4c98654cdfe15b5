/*
 * Assembles everything an event island runs on and ties its life together. Some services, such as
 * balance, popups and timing, are borrowed from the city, while cranes, warehouse, conversions and
 * ads are the event's own. Two dependency bundles mix both and are handed to the buildings and to
 * the island. Afterwards the class mainly passes on saving and releasing to its parts, and directs
 * earned buildings to the warehouse or the shop.
 */
#include "Model/EventIslands/Ground/EventIslandGround.h"

#include "Engine/Scene/Application.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/Ads/LimitedAdsManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"

#include <utility>

namespace vtl {

// Collects references only, so the game's services must outlive the ground. The struct itself may
// be temporary, as the ground passes its members on and does not keep it.
EventIslandGround::Dependencies EventIslandGround::Dependencies::Of(Game& game) {
    return {.cityIslands = game.Get<IslandDependencies>(),
            .cityBuildings = game.Get<BuildingDependencies>(),
            .islands = game.Get<IslandsManager>(),
            .ads = game.Get<Ads>(),
            .builderRequests = game.Get<BuildingBuilderRequestProcessor>(),
            .unlocks = game.Get<GameplayFeaturesUnlockManager>(),
            .animations = game.Get<GameAnimationQueue>()};
}

// Members are built in the order of their declaration in the class, and that order matters. The
// properties come first because GetProps reads them, then the parts that the building dependencies
// refer to, then the tile factory, which takes those dependencies. The buildings manager comes
// last, as it needs the finished island; the island's dependencies already hold a reference to it,
// which must not be used before then.
EventIslandGround::EventIslandGround(StorageDictionary storage, const EventIslandEventBaseProperties& properties,
                                     RoutineRunner& runner, const Dependencies& dependencies)
    : _properties(properties),
      _expansionCosts(storage.GetStorageDict("ExpansionCostManager"), properties.expansionCost,
                      properties.featureFlags.cacheExpansionCostWhenViewedEnabled, GetProps().cashCurrencyType),
      _rewardedAds(dependencies.ads.CreateRewardedAdsManager(storage.GetStorageDict("RewardedAdsManager"),
                                                             properties.rewardedAds, GetProps().gameContext)),
      _cranes(properties, dependencies.cityIslands.balance, dependencies.cityIslands.popups, dependencies.animations),
      _warehouse(storage.GetStorageDict("BuildingWarehouse"), properties, _accessories),
      _warehouseBuilder(_warehouse, dependencies.builderRequests, dependencies.cityIslands.popups),
      _conversions(storage.GetStorageDict("CurrencyConversions"),
                   {.properties = properties.currencyConversions,
                    .balance = dependencies.cityIslands.balance,
                    .runner = runner,
                    .rewardedAds = *_rewardedAds,
                    .unlocks = dependencies.unlocks,
                    .featureType = GetProps().features.currencyConversion}),
      _buildingDependencies(MakeBuildingDependencies(dependencies.cityBuildings, runner)),
      _islandDependencies(MakeIslandDependencies(dependencies.cityIslands, runner)),
      _island(storage.GetStorageDict("Island"),
              IslandSetup(engine::Application::Get().GetContent(), properties.event.eventIslandId), _islandDependencies,
              dependencies.islands.GetWeatherSystemPerformanceListener()),
      _buildingsManager(storage.GetStorageDict("BuildingsManager"), properties.buildings, _island, _warehouse,
                        dependencies.cityIslands.goldCosts.GetBuildingConstructionBuckets()) {}

// Defined here because LimitedAdsManager is only declared in the header, and the unique_ptr needs
// the complete type to delete it.
EventIslandGround::~EventIslandGround() = default;

BuildingDependencies EventIslandGround::MakeBuildingDependencies(const BuildingDependencies& city,
                                                                 RoutineRunner& runner) {
    // Cranes, warehouse, conversions, ads and accessories are the event's, so building here does
    // not occupy the city's. The pointer to stats is null, which code using these dependencies has
    // to allow for.
    return {.context = GetProps().gameContext,
            .rules = BuildingRules::ForEvent(_properties),
            .runner = runner,
            .timing = city.timing,
            .balance = city.balance,
            .xpLevel = city.xpLevel,
            .stats = nullptr,
            .popups = city.popups,
            .accessories = _accessories,
            .cranes = _cranes,
            .liveOps = city.liveOps,
            .conversions = _conversions,
            .rewardedAds = *_rewardedAds,
            .warehouse = _warehouse,
            .trader = city.trader,
            .buildings = _properties.buildings,
            .legacyFlags = city.legacyFlags};
}

EventIslandDependencies EventIslandGround::MakeIslandDependencies(const IslandDependencies& city,
                                                                  RoutineRunner& runner) {
    const BaseIslandDependencies base{.context = GetProps().gameContext,
                                      .runner = runner,
                                      .timing = city.timing,
                                      .flags = city.flags,
                                      .buildings = _properties.buildings,
                                      .walkers = city.walkers,
                                      .weather = city.weather,
                                      .xpLevel = city.xpLevel};
    // The order follows the fields of the struct, with the base part in the inner braces. The
    // buildings manager is not yet constructed at this point; only a reference to it is bound.
    return {{base, city.popups, city.roads, _warehouse},
            _properties,
            _tiles,
            city.balance,
            _expansionCosts,
            city.notifications,
            _buildingsManager};
}

// The cranes are absent because their number is the crane currency in the balance, so they have no
// storage here.
void EventIslandGround::Serialize() {
    _expansionCosts.Serialize();
    _rewardedAds->Serialize();
    _buildingsManager.Serialize();
    _warehouse.Serialize();
    _conversions.Serialize();
    _island.Serialize();
}

void EventIslandGround::Release() {
    // A second call does nothing. The flag is set before the parts are released, so TakesBuildings
    // already answers false while they shut down.
    if (!std::exchange(_isReleased, true)) {
        _island.Release();
        _cranes.Release();
        _conversions.Release();
    }
}

void EventIslandGround::EarnBuilding(const BuildingReward& building, BuildingObtainSource source) {
    if (_warehouse.TakesBuildings()) {
        _warehouse.EarnBuilding(building, source);
    } else {
        // Adds exactly one copy, without flying currencies; the source is not used on this path. A
        // building whose properties are not those of an event building makes the cast throw
        // std::bad_cast.
        _buildingsManager.AddBuilding(dynamic_cast<const EventIslandBuildingProperties&>(building.buildingProperties),
                                      {.accessoryIndex = building.accessoryIndex}, 1, FlyingCurrenciesData::None());
    }
}

} // namespace vtl
