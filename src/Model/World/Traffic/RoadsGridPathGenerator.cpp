/*
 * Works out the ways through one tile from its road connections and the path assets, and appends
 * them to the caller's list. Sides where traffic can enter are tried first, and only if they give
 * nothing does a way begin inside the tile. Every candidate goes through TryAddPath, which checks
 * the exit, the asset and the sides that block it.
 */
#include "Model/World/Traffic/RoadsGridPathGenerator.h"

#include "Model/World/Roads/RoadLayer.h"

namespace vtl {

void RoadsGridPathGenerator::GeneratePaths(const TrafficSettings& settings, GridIndex index, const RoadLayer& layer,
                                           RoadPathData data, RoadAgentPaths& allResults) {
    RoadsGridPathGenerator generator(settings, index, layer, data, allResults);
    bool hasPath = false;
    for (const Direction from : GetOrdinalDirections()) {
        if (layer.GetConnections().GetConnectionInDirection(from).canEnter) {
            hasPath |= generator.TryAddPathsFrom(from);
        }
    }
    // Where nobody can come in, traffic may still begin.
    for (const Direction to : GetOrdinalDirections()) {
        // Stops at the first success, so at most one such way is added, whereas the |= above tries
        // every side.
        hasPath = hasPath || generator.TryAddPath(Direction::None, to);
    }
}

RoadsGridPathGenerator::RoadsGridPathGenerator(const TrafficSettings& settings, GridIndex index, const RoadLayer& layer,
                                               RoadPathData data, RoadAgentPaths& results)
    : _settings(settings),
      _index(index),
      _layer(layer),
      _connected(layer.GetConnections().GetConnectedDirections()),
      _data(data),
      _results(results) {}

bool RoadsGridPathGenerator::TryAddPathsFrom(Direction from) {
    // On such a crossing only the opposite side remains: from NW, both SW and NE are skipped and
    // SE is left.
    const bool staysStraight = _connected == Direction::NW_SW_SE_NE &&
                               _layer.GetRoadTypeData().Has(RoadPathingFlags::DisallowCornersAtFourWay);
    bool goesOn = false;
    for (const Direction to : GetOrdinalDirections()) {
        if (to != from && !(staysStraight && IsNextOrPrevious(from, to))) {
            goesOn |= TryAddPath(from, to);
        }
    }
    // Turning round is tried only if no other side worked, and ending in the tile only if turning
    // round failed too.
    return goesOn || TryAddPath(from, from) || TryAddPath(from, Direction::None);
}

bool RoadsGridPathGenerator::TryAddPath(Direction from, Direction to) {
    if (to != Direction::None && !_layer.GetConnections().GetConnectionInDirection(to).canExit) {
        return false;
    }
    const RoadAgentPathAsset* asset = _settings.GetPathAsset(_data.walkerPathType, from, to);
    // One connected side among those in blockedBy is enough to rule the asset out.
    if (!asset || (asset->blockedBy & _connected) != Direction::None) {
        return false;
    }
    _results.emplace_back(_index, _data.walkerType, *asset);
    return true;
}

} // namespace vtl
