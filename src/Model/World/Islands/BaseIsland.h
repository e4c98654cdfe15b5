#pragma once

#include "Definitions/Islands/IslandSetup.h"
#include "Model/World/Grid/GridUpdateHandler.h"
#include "Model/World/Grid/IsometricGrid.h"
#include "Model/World/Islands/GridObjectCollection.h"
#include "Model/World/Islands/IslandState.h"

#include <memory>

namespace vtl {

class BuildingPoller;
class ExpansionManager;
class IBuildingPropertiesList;
class IslandCameraOperator;
class PathsGrid;
class PerformanceListener;
class RoadAgentManager;
class RoadsConnectionGrid;
class RoadsGrid;
class RoutineRunner;
class SceneryManager;
class Timing;
class WalkerPropertiesList;
class WalkerSpawnerManager;
class WeatherManager;
class XPLevel;
struct FeatureFlagProperties;
struct WeatherManagerProperties;

// What islands of every kind work with. Outlives them.
struct BaseIslandDependencies {
    GameContext context = GameContext::Default;
    RoutineRunner& runner;
    const Timing& timing;
    const FeatureFlagProperties& flags;
    const IBuildingPropertiesList& buildings;
    const WalkerPropertiesList& walkers;
    const WeatherManagerProperties& weather;
    XPLevel& xpLevel;
};

// What the player's own islands, event islands and visited islands share: the grid with all that stands and moves on
// it. The derived class brings the land, the figures and the kinds of objects, and fills the grid when it is built.
class BaseIsland : public engine::Subscriber, public IStorable {
public:
    BaseIsland(StorageDictionary storage, IslandSetup setup, const BaseIslandDependencies& dependencies,
               PerformanceListener& weatherPerformance);
    ~BaseIsland() override;
    // Derived islands add their keys to the dictionary that this returns.
    StorageDictionary Serialize() override;

    engine::Event<IslandId> CloseIntentEvent;

    const IslandSetup& GetIslandSetup() const { return _setup; }
    IslandId GetIslandId() const { return _setup.islandId; }
    const LocalizedString& GetIslandName() const { return _setup.islandName; }
    GameContext GetGameContext() const { return _dependencies.context; }

    virtual IslandState& GetIslandState() const = 0;
    virtual ExpansionManager& GetExpansionManager() const = 0;
    IsometricGrid& GetIsometricGrid() { return _grid; }
    const IsometricGrid& GetIsometricGrid() const { return _grid; }
    GridUpdateHandler& GetGridUpdateHandler() { return _gridUpdateHandler; }
    GridObjectCollection& GetGridObjectCollection() { return _collection; }
    const GridObjectCollection& GetGridObjectCollection() const { return _collection; }
    SceneryManager& GetSceneryManager() const { return *_sceneryManager; }
    BuildingPoller& GetBuildingPoller() const { return *_buildingPoller; }
    RoadsGrid& GetRoadsGrid() const { return *_roadsGrid; }
    RoadsConnectionGrid& GetRoadsConnectionGrid() const { return *_roadsConnectionGrid; }
    PathsGrid& GetPathsGrid() const { return *_pathsGrid; }
    RoadAgentManager& GetRoadAgentManager() const { return *_roadAgentManager; }
    WalkerSpawnerManager& GetWalkerSpawnerManager() const { return *_walkers; }
    WeatherManager& GetWeatherManager() const { return *_weather; }
    IslandCameraOperator& GetCameraOperator() const { return *_cameraOperator; }

    virtual bool HasBeenOpened() const { return _hasBeenOpened; }
    void OpenIsland(); // for the islands manager
    void CloseIsland() { CloseIntentEvent.Raise(GetIslandId()); }

    bool IsIndexUnlocked(GridIndex tile) const;
    // As the grid answers, on unlocked land only.
    bool CanPlaceGridObject(const GridArea& area, SurfaceType surfaces, bool ignoreBuildable,
                            const IGridObject* objectToIgnore = nullptr) const;
    GridUpdateHandler::BatchBuildScope BatchBuild() { return _gridUpdateHandler.BatchBuild(); }

    // For what the game places itself, also on locked land. Null if it doesn't fit there.
    std::shared_ptr<IGridObject> CreateAutoPlacedGridTile(const GridTileProperties& kind, GridIndex index);
    template <class T>
    std::shared_ptr<T> CreateAutoPlacedGridTile(const GridTileProperties& kind, GridIndex index) {
        const auto tile = CreateAutoPlacedGridTile(kind, index);
        const auto typed = std::dynamic_pointer_cast<T>(tile);
        if (tile && !typed) {
            RefuseTile(*tile, typeid(T));
        }
        return typed;
    }

protected:
    // A tile that is on no island yet: a new one for an empty dictionary. Null for a kind that such islands don't have.
    virtual std::shared_ptr<IGridObject> CreateGridTile(StorageDictionary storage, const GridTileProperties& kind,
                                                        GridIndex index, BuildingObtainSource source) const = 0;
    virtual void HandleAddedGridObject(IGridObject& object);
    virtual void HandleRemovedGridObject(IGridObject& object);
    // With a saved object that has lost its place, because the island or its kind has changed since.
    virtual void HandleMisfit(IGridObject& object) {}
    virtual void OnIslandOpened(engine::TimeSpan timeSinceLastOpen);

    StorageDictionary& GetStorage() { return _storage; }
    void DeserializeGrid();
    void PlaceSpecialBuildings(std::span<const IslandSetupSpecialBuilding> buildings);
    void TryCorrectIslandStats(int baseHappiness);

private:
    void PlaceSpecialBuilding(const IslandSetupSpecialBuilding& building);
    static void RefuseTile(IGridObject& tile, const std::type_info& wanted);

    StorageDictionary _storage;
    IslandSetup _setup;
    const BaseIslandDependencies& _dependencies;
    bool _hasBeenOpened;
    engine::DateTime _lastTimeVisited;
    GridObjectCollection _collection;
    IsometricGrid _grid;
    GridUpdateHandler _gridUpdateHandler{_grid};
    std::unique_ptr<SceneryManager> _sceneryManager;
    std::unique_ptr<BuildingPoller> _buildingPoller;
    std::unique_ptr<RoadsGrid> _roadsGrid;
    std::unique_ptr<RoadsConnectionGrid> _roadsConnectionGrid;
    std::unique_ptr<PathsGrid> _pathsGrid;
    std::unique_ptr<RoadAgentManager> _roadAgentManager;
    std::unique_ptr<WalkerSpawnerManager> _walkers;
    std::unique_ptr<WeatherManager> _weather;
    std::unique_ptr<IslandCameraOperator> _cameraOperator;
};

} // namespace vtl
