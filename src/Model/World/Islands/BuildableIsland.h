#pragma once

#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Islands/IslandCinematic.h"

#include <memory>
#include <vector>

namespace vtl {

class BoostGrid;
class BuildingBuilder;
class BuildingWarehouse;
class PopupManager;
class RoadBuilder;
class RoadLayer;
class RoadsManager;
struct AnyBuildingProperties;
struct BuildBuildingParameters;
struct RoadBuilderResult;
struct RoadProperties;

struct BuildableIslandDependencies : BaseIslandDependencies {
    PopupManager& popups;
    RoadsManager& roads;
    BuildingWarehouse& warehouse;
};

// An island on which the player builds: one of the city, or that of an event. Nothing that was paid for is ever lost on
// it: a building that has lost its place goes to the warehouse, if there is one.
class BuildableIsland : public BaseIsland {
public:
    BuildableIsland(StorageDictionary storage, IslandSetup setup, const BuildableIslandDependencies& dependencies,
                    PerformanceListener& weatherPerformance);
    ~BuildableIsland() override;
    StorageDictionary Serialize() override;

    engine::Event<AnyBuilding&, IslandId> BuildingAddedEvent;
    engine::Event<AnyBuilding&, IslandId> BuildingRemovedEvent;
    engine::Event<const RoadBuilderResult&> RoadsChangedEvent;

    BoostGrid& GetBoostGrid() const { return *_boostGrid; }
    BuildingBuilder& GetBuildingBuilder() const { return *_buildingBuilder; }
    RoadBuilder& GetRoadBuilder() const { return *_roadBuilder; }
    IslandCinematic& GetIslandCinematic() { return _cinematic; }
    virtual bool IsPowered(const GridArea& area) const { return false; } // any of its tiles

    // Never for a kind of another part of the game.
    bool CanPlaceBuilding(const AnyBuildingProperties& kind, const GridArea& area, SurfaceType surfaces,
                          const IGridObject* objectToIgnore = nullptr) const;
    // Whether a building of that kind would have there what it needs, if it needs any: the tunnel is for its air, and
    // joins one of its doors.
    bool HasRoadFor(const AnyBuildingProperties& kind, const GridArea& area) const;
    bool HasPowerFor(const AnyBuildingProperties& kind, const GridArea& area) const;
    bool HasTunnelFor(const AnyBuildingProperties& kind, const GridArea& area) const;
    // The answer comes at once, after a popup, or never: the building if it was paid for, otherwise null. If its place
    // was taken meanwhile it is on no island, and goes to the warehouse after the answer.
    void BuyBuilding(const AnyBuildingProperties& kind, const GridArea& area, const BuildBuildingParameters& parameters,
                     const engine::Callback<AnyBuilding*>& onBought);
    // An error if it doesn't fit there; it then stays where it is.
    void MoveBuilding(AnyBuilding& building, GridIndex index, bool flipped);
    virtual std::shared_ptr<Road> PlaceRoad(const RoadProperties& kind, GridIndex index, std::vector<RoadLayer> layers);

protected:
    void HandleAddedGridObject(IGridObject& object) override;
    void HandleRemovedGridObject(IGridObject& object) override;
    void HandleMisfit(IGridObject& object) override;
    virtual void OnNewBuildingAdded(AnyBuilding& building) {}
    void FollowBoosts(); // once the grid is filled

private:
    void OnPaid(AnyBuilding& building, bool isNew, const engine::Callback<AnyBuilding*>& onBought);
    void PutIntoWarehouse(AnyBuilding& building, bool isNew);
    void OnBoostChanged(GridIndex tile);
    void OnRoadsApplied(const RoadBuilderResult& result);

    BuildingWarehouse& _warehouse;
    std::unique_ptr<BoostGrid> _boostGrid;
    std::unique_ptr<BuildingBuilder> _buildingBuilder;
    std::unique_ptr<RoadBuilder> _roadBuilder;
    IslandCinematic _cinematic;
};

} // namespace vtl
