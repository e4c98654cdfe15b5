/*
 * Sets up one island of a visited city from the published part of its record. The base class gets
 * a storage with four chosen keys, then the state, expansions and train managers are made, and
 * last the grid is filled and traffic set going. Tiles come from the record through
 * CreateGridTile, which turns away what a visitor's game should place itself; portals and scenery
 * are added after them.
 */
#include "Model/World/Visiting/VisitingIsland.h"

#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Definitions/Buildings/SpecialTiles.h"
#include "Model/World/Islands/SceneryManager.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"
#include "Model/World/Visiting/VisitingIslandGridTileFactory.h"

namespace vtl {
namespace {

// The owner has no say in where the visitor's camera stands, or in the weather.
StorageDictionary KeepPublishedKeys(std::optional<StorageDictionary> record) {
    StorageDictionary storage;
    // A key left out here is lost to the island, so a new part of the published record has to be
    // named in this list. Without a record, each key gets nullopt.
    for (const char* key : {"IsometricGrid", "IslandState", "Expansions", "SceneryManager"}) {
        storage.SetOrRemove(key, record ? record->TryGetStorageDict(key) : std::nullopt);
    }
    return storage;
}

} // namespace

VisitingIsland::VisitingIsland(std::optional<StorageDictionary> record, IslandSetup setup,
                               const BaseIslandDependencies& base, const VisitingGameDependencies& dependencies)
    : BaseIsland(KeepPublishedKeys(record), std::move(setup), base, dependencies.weatherPerformance),
      _dependencies(dependencies),
      _runner(base.runner),
      _isUnlocked(record.has_value()),
      _state(std::make_unique<IslandState>(GetStorage().GetStorageDict("IslandState"), engine::ToText(GetIslandId()))),
      _expansionManager(std::make_unique<ExpansionManager>(
          GetStorage().GetStorageDict("Expansions"), ExpansionDependencies{.island = *this,
                                                                           .buildings = base.buildings,
                                                                           .costs = dependencies.expansionCosts,
                                                                           .popups = dependencies.buildings.popups,
                                                                           .balance = dependencies.buildings.balance,
                                                                           .context = GameContext::Visiting})),
      _trainRouteManager(GetPathsGrid()),
      _trainAgentManager(base.walkers) {
    // The order counts: the grid has its roads and stations before the routes are declared ready,
    // and both are there before agents spawn. It runs in the body because CreateGridTile is
    // virtual, and its override here can't be reached while the base class is still being
    // constructed.
    FillGrid();
    _trainRouteManager.SetReady();
    GetWalkerSpawnerManager().SpawnRoadAgents(false);
}

void VisitingIsland::FillGrid() {
    // A copy, so that erasing from it leaves the island's setup whole.
    auto portals = GetIslandSetup().specialBuildings;
    // Keeps just the portals among the special buildings. A key whose properties come back null is
    // dropped too, since a dynamic_cast of null is null.
    std::erase_if(portals, [this](const IslandSetupSpecialBuilding& building) {
        return !dynamic_cast<const PortalBuildingProperties*>(
            _dependencies.buildings.buildings.GetSpecialGridTileProperties(building.baseKey));
    });
    // Lives until the function returns, so tiles, portals and scenery all fall into one batch.
    const auto batch = BatchBuild();
    DeserializeGrid();
    PlaceSpecialBuildings(portals);
    if (_isUnlocked) { // nobody gets to see the others
        GetSceneryManager().PlaceSceneryOnExpansions();
    }
}

StorageDictionary VisitingIsland::Serialize() {
    throw engine::Error("A VisitingIsland should not be serialized");
}

std::shared_ptr<IGridObject> VisitingIsland::CreateGridTile(StorageDictionary storage, const GridTileProperties& kind,
                                                            GridIndex index, BuildingObtainSource source) const {
    // Scenery and portals are the visitor's own to place: a stranger could name some that only an event has art for.
    const bool isAllowed = source == BuildingObtainSource::SpecialBuilding || kind.placer == GridTilePlacer::Player;
    // A special building passes whatever its placer is; a tile from any other source needs a kind
    // that players place. An index outside the grid gives null in both cases, so a bad entry costs
    // one tile and not the island.
    if (!isAllowed || !GetIsometricGrid().IsWithinBounds(index)) {
        return nullptr;
    }
    return VisitingIslandGridTileFactory(_dependencies.buildings).DeserializeGridTile(storage, kind, index);
}

} // namespace vtl
