#pragma once

#include "Model/World/Roads/RoadLayer.h"
#include "Model/World/Tiles/GridTile.h"

namespace vtl {

struct RoadProperties;

// Which families of road go on at each side of a tile. That decides its picture.
struct RoadTile {
    bool operator==(const RoadTile&) const = default;

    RoadType nw = RoadType::None, ne = RoadType::None, sw = RoadType::None, se = RoadType::None;
};

// A tile with one kind of road, or two that cross: a placed one, or a draft while the player draws.
class RoadBase : public GridTile, public IGridObserver, public IRoadProvider, public IRoadConnectionProvider {
public:
    RoadBase(StorageDictionary storage, const RoadProperties& properties, GridIndex index,
             GameContext context = GameContext::Default);

    engine::Event<> RoadTileChangedEvent;

    GridIndex GetIndex() const { return GetArea().index; }
    const RoadLayers& GetRoadLayers() const { return _roadLayers; }
    void SetRoadLayers(RoadLayers layers);
    virtual const RoadLayer* GetOneWayRoadLayer() const; // may be null
    const RoadTile& GetRoadTile() const { return _roadTile; }
    std::string_view GetDesiredSortingLayer() const;

    BuildingViewFlags GetBuildingViewFlags() const override { return BuildingViewFlags::None; }
    bool AffectsNeighbours() const override { return true; }
    void UpdateSelf() override {}
    void UpdateWithNeighbours() override { UpdateRoadTile(); }
    void UpdateWithGrid() override {}

    RoadType GetRoadType() const override { return CombineRoadTypes(_roadLayers); }
    std::vector<RoadConnection> GetConnections() const override;
    bool IsCrossing() const override { return _roadLayers.size() > 1; }
    const RoadConnection* TryGetConnection(RoadType connectingRoadType, Direction neighbourDirection) const override;

protected:
    RoadLayers& EditRoadLayers() { return _roadLayers; }
    void UpdateRoadTile();

    virtual const RoadsConnectionGrid* GetRoadsConnectionGrid() const = 0; // null while it has no neighbours
    virtual RoadTile CalculateRoadTile();

private:
    RoadLayers _roadLayers;
    RoadTile _roadTile;
};

} // namespace vtl
