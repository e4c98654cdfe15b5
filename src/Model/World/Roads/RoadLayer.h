#pragma once

#include "Foundation/Grid/GridIndex.h"
#include "Model/World/Roads/RoadConnections.h"

#include <optional>
#include <span>
#include <vector>

namespace vtl {

class RoadsConnectionGrid;
class StorageDictionary;

// How a layer goes on at one side of its tile.
struct RoadLayerConnection {
    bool IsConnected() const { return connectingRoadType != RoadType::None; }
    bool operator==(const RoadLayerConnection&) const = default;

    RoadType connectingRoadType = RoadType::None;
    bool canEnter = false; // traffic may come from there
    bool canExit = false;
};

struct RoadLayerConnections {
    RoadLayerConnection GetConnectionInDirection(Direction direction) const; // empty unless it is a single one
    Direction GetConnectedDirections() const;
    bool IsFourWay() const { return GetConnectedDirections() == Direction::NW_SW_SE_NE; }

    RoadLayerConnection nw, ne, sw, se;
};

// One kind of road on a tile. A crossing has two.
class RoadLayer {
public:
    // Only one-way roads have a single direction.
    explicit RoadLayer(const BaseRoadTypeData& data, Direction moveDirection = Direction::NW_SW_SE_NE)
        : _connection{&data, moveDirection} {}

    // Empty and logged for a kind that the game doesn't know.
    static std::optional<RoadLayer> TryDeserialize(const StorageDictionary& storage);
    StorageDictionary Serialize() const;

    const BaseRoadTypeData& GetRoadTypeData() const { return *_connection.roadTypeData; }
    RoadType GetRoadType() const { return GetRoadTypeData().roadType; }
    bool IsOneWay() const { return GetRoadTypeData().IsOneWay(); }
    const RoadConnection& AsConnection() const { return _connection; }

    Direction GetMoveDirection() const { return _connection.moveDirection; }
    void SetMoveDirection(Direction direction); // turns a one-way road; anything else is ignored

    // As they were at the last update. Without a grid there are none.
    const RoadLayerConnections& GetConnections() const { return _connections; }
    void UpdateConnections(const RoadsConnectionGrid* grid, GridIndex index);

    // Whatever they are connected to.
    bool operator==(const RoadLayer& other) const { return _connection == other._connection; }

private:
    RoadLayerConnection Connect(const IRoadConnectionProvider* neighbour, Direction side, bool isCrossing) const;

    RoadConnection _connection;
    RoadLayerConnections _connections;
};

using RoadLayers = std::vector<RoadLayer>;

RoadType CombineRoadTypes(std::span<const RoadLayer> layers);

} // namespace vtl
