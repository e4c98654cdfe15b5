/*
 * Ties an island's grid to its managers and its save. The constructor sets up the parts but leaves
 * the grid unfilled; DeserializeGrid brings back the saved objects and PlaceSpecialBuildings adds
 * those the setup prescribes. Whatever enters or leaves the grid comes back through its two
 * events, which keep _collection current and wake the observers. Serialize gathers everything in
 * _storage again, so DeserializeGrid must run before it, or the saved grid is replaced by an empty
 * one.
 */
#include "Model/World/Islands/BaseIsland.h"

#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Engine/Base/Log.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Model/Core/Game/ModelCounter.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/World/Buildings/BuildingPoller.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/SceneryManager.h"
#include "Model/World/Roads/RoadsConnectionGrid.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/Traffic/PathsGrid.h"
#include "Model/World/Traffic/RoadAgentManager.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"
#include "Model/World/Weather/WeatherManager.h"
#include "Storage/StorageDictionaryExtensions.h"

namespace vtl {

// Members are initialized in the order of their declaration, whatever the order here. Since
// storage and setup are moved from, the later members read _storage and _setup, which must be
// declared ahead of them; likewise _pathsGrid and _roadAgentManager ahead of what refers to them.
BaseIsland::BaseIsland(StorageDictionary storage, IslandSetup setup, const BaseIslandDependencies& dependencies,
                       PerformanceListener& weatherPerformance)
    : _storage(std::move(storage)),
      _setup(std::move(setup)),
      _dependencies(dependencies),
      _hasBeenOpened(_storage.Get("HasBeenOpened", false)),
      _lastTimeVisited(_storage.GetDateTime("LastTimeVisited", engine::DateTime())),
      _grid(_setup),
      _sceneryManager(
          std::make_unique<SceneryManager>(_storage.GetStorageDict("SceneryManager"), *this, dependencies.buildings)),
      _buildingPoller(std::make_unique<BuildingPoller>(dependencies.runner)),
      _roadsGrid(std::make_unique<RoadsGrid>()),
      _roadsConnectionGrid(std::make_unique<RoadsConnectionGrid>()),
      _pathsGrid(std::make_unique<PathsGrid>()),
      _roadAgentManager(std::make_unique<RoadAgentManager>(*_pathsGrid)),
      _walkers(std::make_unique<WalkerSpawnerManager>(*_pathsGrid, *_roadAgentManager, dependencies.timing,
                                                      dependencies.walkers)),
      _weather(std::make_unique<WeatherManager>(_storage.GetStorageDict("WeatherManager"),
                                                WeatherManager::Dependencies{dependencies.weather, dependencies.timing,
                                                                             dependencies.runner, dependencies.xpLevel,
                                                                             weatherPerformance})),
      _cameraOperator(std::make_unique<IslandCameraOperator>(_storage.GetStorageDict("CameraOperator"))) {
    _grid.GridObjectAddedEvent.Subscribe(this, &BaseIsland::HandleAddedGridObject);
    _grid.GridObjectRemovedEvent.Subscribe(this, &BaseIsland::HandleRemovedGridObject);
    ModelCounter::RegisterInstance("Island", GetGameContext());
}

BaseIsland::~BaseIsland() {
    ModelCounter::UnregisterInstance("Island", GetGameContext());
}

StorageDictionary BaseIsland::Serialize() {
    _storage.Set("HasBeenOpened", _hasBeenOpened);
    _storage.SetDateTime("LastTimeVisited", _lastTimeVisited);
    // The grid builds a dictionary of its own, so it has to be set. The weather, camera and
    // scenery managers were given dictionaries out of _storage and write into those, which is why
    // their results are not used.
    _storage.Set("IsometricGrid", _grid.Serialize());
    _weather->Serialize();
    _cameraOperator->Serialize();
    _sceneryManager->Serialize();
    GetIslandState().Serialize();
    GetExpansionManager().Serialize();
    return _storage;
}

void BaseIsland::OpenIsland() {
    _hasBeenOpened = true;
    const engine::DateTime now = AntiCheatDateTime::GetUtcNow();
    // The exchange hands out the previous visit while storing the new one, so the span is the time
    // away. Without a saved visit it counts from the default DateTime.
    OnIslandOpened(now - std::exchange(_lastTimeVisited, now));
}

void BaseIsland::OnIslandOpened(engine::TimeSpan) {
    _walkers->SpawnRoadAgents(true);
}

bool BaseIsland::IsIndexUnlocked(GridIndex tile) const {
    return GetExpansionManager().IsIndexUnlocked(tile);
}

bool BaseIsland::CanPlaceGridObject(const GridArea& area, SurfaceType surfaces, bool ignoreBuildable,
                                    const IGridObject* objectToIgnore) const {
    // The grid knows nothing of locked land, so that is asked separately. Code that calls the
    // grid's own CanPlaceGridObject skips this condition.
    return GetExpansionManager().IsAreaUnlocked(area) &&
           _grid.CanPlaceGridObject(area, surfaces, ignoreBuildable, objectToIgnore);
}

std::shared_ptr<IGridObject> BaseIsland::CreateAutoPlacedGridTile(const GridTileProperties& kind, GridIndex index) {
    // Asks the grid directly, so these tiles may also stand on land that is still locked. Checking
    // before creation avoids making an object that the grid would refuse.
    if (!_grid.CanPlaceGridObject(GridArea{index, kind.size}, kind.surfaceType, kind.ignoreBuildableArea)) {
        return nullptr;
    }
    auto tile = CreateGridTile({}, kind, index, BuildingObtainSource::SpecialBuilding);
    if (tile) {
        tile->AddToIsland(this);
    }
    return tile;
}

void BaseIsland::RefuseTile(IGridObject& tile, const std::type_info& wanted) {
    engine::Log::Error("IGridObject of type {} cannot be cast to {}", GetFriendlyName(typeid(tile)),
                       GetFriendlyName(wanted));
    tile.Destroy();
}

void BaseIsland::HandleAddedGridObject(IGridObject& object) {
    // The collection comes first, because the handler may run the observers' updates at once and
    // they should find it up to date. The same holds for removal.
    _collection.AddGridObject(object);
    _gridUpdateHandler.EnqueueAddedGridObject(object);
}

void BaseIsland::HandleRemovedGridObject(IGridObject& object) {
    _collection.RemoveGridObject(object);
    _gridUpdateHandler.EnqueueRemovedGridObject(object);
}

void BaseIsland::DeserializeGrid() {
    StorageDictionary records = _storage.GetStorageDict("IsometricGrid");
    for (const auto& [key, value] : *records.GetInternalDictionary()) {
        StorageDictionary record = records.GetStorageDict(key->text);
        const std::string baseKey = record.Get(IsometricGrid::BaseKeyKey, "");
        const auto* kind = _dependencies.buildings.GetGridTileProperties(baseKey);
        // An unknown kind gives no tile, and CreateGridTile may return null for a known one. Both
        // cases go the same way below.
        const auto tile =
            kind ? CreateGridTile(record.GetStorageDict(IsometricGrid::GridTileKey), *kind,
                                  GetGridIndex(record, IsometricGrid::GridTileIndexKey), BuildingObtainSource::Unknown)
                 : nullptr;
        if (!tile && _dependencies.buildings.GetSpecialGridTileProperties(baseKey)) {
            continue; // the island's file places it anew
        }
        if (!tile) {
            engine::Log::Warning("[{}] The unknown '{}' is kept aside.", engine::ToText(GetIslandId()), baseKey);
            // Serialize writes the record back unchanged, so loading and saving doesn't lose it.
            _grid.KeepRecord(key->text, record);
            continue;
        }
        // Both tests anticipate AddGridObject, which would only log a bad place but throw on a
        // repeated identifier and so break off the loading. Of two records that claim the same
        // tile, the one read first wins.
        if (_grid.CanPlaceGridObject(*tile, tile->GetArea()) && !_grid.ContainsGridObject(*tile)) {
            tile->AddToIsland(this);
        } else {
            engine::Log::Warning("[{}] The saved '{}' no longer fits at {}.", engine::ToText(GetIslandId()),
                                 kind->baseKey, ToText(tile->GetArea()));
            HandleMisfit(*tile);
        }
    }
}

void BaseIsland::PlaceSpecialBuildings(std::span<const IslandSetupSpecialBuilding> buildings) {
    for (const auto& building : buildings) {
        PlaceSpecialBuilding(building);
    }
}

void BaseIsland::PlaceSpecialBuilding(const IslandSetupSpecialBuilding& building) {
    const GridTileProperties* kind = _dependencies.buildings.GetSpecialGridTileProperties(building.baseKey);
    if (!kind) {
        return;
    }
    if (const IGridObject* occupant = _grid.GetGridObject(building.index)) {
        // The same kind on this tile counts as already placed and is left as it is, so placing
        // twice does no harm. Only the index tile is looked at here; the rest of the area is
        // checked by CreateAutoPlacedGridTile.
        if (occupant->GetProperties().baseKey != kind->baseKey) {
            engine::Log::Error("Tile with index {} is already occupied by {}", ToText(building.index),
                               occupant->GetProperties().baseKey);
        }
    } else if (const auto tile = CreateAutoPlacedGridTile(*kind, building.index)) {
        tile->Flip(building.isMirrored);
    } else {
        engine::Log::Warning("Could not build special building {} at {}", building.baseKey, ToText(building.index));
    }
}

void BaseIsland::TryCorrectIslandStats(int baseHappiness) {
    // The stats are recalculated from _collection, which fills as objects enter the grid. Call
    // this after the grid has been loaded, or the correction would rest on an incomplete island.
    GetIslandState().CorrectIslandStatsIfNeeded(_collection.CalculateIslandStats(baseHappiness));
}

} // namespace vtl
