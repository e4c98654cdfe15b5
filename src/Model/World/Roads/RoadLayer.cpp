/*
 * Works out how one kind of road joins what lies beside its tile, and whether traffic can pass
 * there. UpdateConnections fetches the provider on each side from the grid, and Connect asks it
 * for a matching way, tests whether the two can join and then settles entry and exit separately.
 * The results are a snapshot, so they must be updated again whenever a neighbour or a direction
 * changes.
 */
#include "Model/World/Roads/RoadLayer.h"

#include "Engine/Base/Log.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/World/Roads/RoadsConnectionGrid.h"

namespace vtl {

namespace {

bool PointsTo(const RoadConnection& road, Direction direction) {
    // A road that isn't one-way points nowhere, even if its moveDirection is a single side.
    return road.roadTypeData->IsOneWay() && road.moveDirection == direction;
}

// Two one-way roads join only if one of them runs along the line between them, and not against the other.
bool CanJoin(const RoadConnection& a, const RoadConnection& b, Direction line) {
    if (!a.roadTypeData->IsOneWay() || !b.roadTypeData->IsOneWay()) {
        return true;
    }
    const auto runsAlong = [&](const RoadConnection& road) {
        return PointsTo(road, line) || PointsTo(road, Opposite(line));
    };
    // Take a line towards NE. NE and NE join, and so do NE and NW as a corner, because the first
    // runs along the line. NE and SW run against each other and don't join. Two roads that both
    // run NW lie side by side and don't join either.
    return a.moveDirection != Opposite(b.moveDirection) && (runsAlong(a) || runsAlong(b));
}

} // namespace

RoadLayerConnection RoadLayerConnections::GetConnectionInDirection(Direction direction) const {
    switch (direction) {
    case Direction::NW:
        return nw;
    case Direction::NE:
        return ne;
    case Direction::SW:
        return sw;
    case Direction::SE:
        return se;
    default:
        return {};
    }
}

Direction RoadLayerConnections::GetConnectedDirections() const {
    Direction directions = Direction::None;
    // The sides add up as flags: connections at NW and SE give NW | SE, and all four make
    // IsFourWay true.
    for (const Direction side : GetOrdinalDirections()) {
        if (GetConnectionInDirection(side).IsConnected()) {
            directions |= side;
        }
    }
    return directions;
}

std::optional<RoadLayer> RoadLayer::TryDeserialize(const StorageDictionary& storage) {
    const RoadType type = storage.GetEnum("RoadType", RoadType::None);
    if (const BaseRoadTypeData* data = TryGetBaseRoadTypeData(type)) {
        return RoadLayer(*data, storage.GetEnum("MoveDirection", Direction::None));
    }
    engine::Log::Error("Failed to get BaseRoadTypeData for RoadType {}. This road layer will be ignored!",
                       engine::ToText(type));
    return std::nullopt;
}

StorageDictionary RoadLayer::Serialize() const {
    StorageDictionary storage;
    storage.SetEnum("RoadType", GetRoadType());
    // The connections are not stored, so a loaded layer has none until UpdateConnections runs.
    storage.SetEnum("MoveDirection", GetMoveDirection());
    return storage;
}

void RoadLayer::SetMoveDirection(Direction direction) {
    // The vtl:: is needed because the member IsOneWay hides the free function. A combined
    // direction fails the second test and leaves the road as it was.
    if (IsOneWay() && vtl::IsOneWay(direction)) {
        _connection.moveDirection = direction;
    }
}

void RoadLayer::UpdateConnections(const RoadsConnectionGrid* grid, GridIndex index) {
    if (!grid) {
        _connections = {};
        return;
    }
    // A layer doesn't know the other layer on its tile, so it asks the grid whether the tile is a
    // crossing.
    const IRoadConnectionProvider* own = grid->GetConnectionProvider(index);
    const bool isCrossing = own && own->IsCrossing();
    const auto connect = [&](Direction side) {
        return Connect(grid->GetNeighbourConnectionProvider(index, side), side, isCrossing);
    };
    // The order must match the fields of RoadLayerConnections: nw, ne, sw, se.
    _connections = {connect(Direction::NW), connect(Direction::NE), connect(Direction::SW), connect(Direction::SE)};
}

RoadLayerConnection RoadLayer::Connect(const IRoadConnectionProvider* neighbour, Direction side,
                                       bool isCrossing) const {
    const RoadConnection* other =
        neighbour ? neighbour->TryGetConnection(GetRoadTypeData().connectingRoadType, side) : nullptr;
    if (!other || !CanJoin(_connection, *other, side)) {
        return {};
    }
    // Boats don't pass below bridges.
    const bool avoidsCrossings = GetRoadTypeData().Has(RoadPathingFlags::DisallowMoveToCrossings);
    // A neighbour with no move direction still connects, so the picture joins, but traffic passes
    // neither way. For a road that avoids crossings, a crossing next door closes both ways, while
    // being one itself closes only the entry.
    const bool isOpen = other->moveDirection != Direction::None && !(avoidsCrossings && neighbour->IsCrossing());
    // Take a road running NE between two others that run NE. At its NE side both point away, so
    // canEnter is false and canExit is true. At its SW side the neighbour points here, so canEnter
    // is true and canExit is false.
    return {
        .connectingRoadType = other->roadTypeData->connectingRoadType,
        .canEnter =
            isOpen && !(avoidsCrossings && isCrossing) && !PointsTo(_connection, side) && !PointsTo(*other, side),
        .canExit = isOpen && !PointsTo(*other, Opposite(side)),
    };
}

RoadType CombineRoadTypes(std::span<const RoadLayer> layers) {
    RoadType type = RoadType::None;
    for (const RoadLayer& layer : layers) {
        type |= layer.GetRoadType();
    }
    return type;
}

} // namespace vtl
