/*
 * Answers which roads lie on a tile or beside it, from a map of tiles to providers that it doesn't
 * own. The questions about kinds all end in HasRoad, which looks the tile up and compares flags.
 */
#include "Model/World/Roads/RoadsGrid.h"

#include "Foundation/Collections/Queries.h"
#include "Model/World/Roads/RoadConnections.h"

namespace vtl {

const IRoadProvider* RoadsGrid::GetRoad(GridIndex index) const {
    const auto found = _roads.find(index);
    return found == _roads.end() ? nullptr : found->second;
}

bool RoadsGrid::HasRoads(RoadType allowedRoadTypes) const {
    return QuorLinq::Any(_roads, [&](const auto& entry) { return HasRoad(entry.first, allowedRoadTypes); });
}

bool RoadsGrid::IsIndexAdjacentToRoadType(GridIndex index, RoadType allowedRoadTypes) const {
    return QuorLinq::Any(GetOrdinalDirections(),
                         [&](Direction side) { return HasRoad(index.GetNeighbour(side), allowedRoadTypes); });
}

bool RoadsGrid::HasDirectRoadNeighbour(const GridArea& area, RoadType allowedRoadTypes) const {
    return QuorLinq::Any(area.GetDirectNeighbourIndices(),
                         [&](GridIndex tile) { return HasRoad(tile, allowedRoadTypes); });
}

bool RoadsGrid::HasRoad(GridIndex index, RoadType allowedRoadTypes) const {
    const IRoadProvider* road = GetRoad(index);
    // Kinds are flags: a road matches if it shares one with those allowed, and an empty tile
    // matches none.
    return road && (road->GetRoadType() & allowedRoadTypes) != RoadType::None;
}

} // namespace vtl
