#pragma once

#include "Definitions/Traffic/TrafficSettings.h"
#include "Model/World/Traffic/WaypointPath.h"

#include <optional>
#include <ranges>
#include <span>
#include <vector>

namespace vtl {

// A way through one tile of an island. It is small, because a city has tens of thousands: its points are worked out
// when somebody takes it.
class RoadAgentPath {
public:
    RoadAgentPath(GridIndex index, WalkerType walkerType, const RoadAgentPathAsset& asset)
        : _index(index),
          _walkerType(walkerType),
          _asset(&asset) {}

    GridIndex GetIndex() const { return _index; }
    WalkerType GetWalkerType() const { return _walkerType; }
    Direction GetEntryDirection() const { return _asset->entryDirection; }
    Direction GetExitDirection() const { return _asset->exitDirection; }
    GridIndex GetExitIndex() const { return _index.GetNeighbour(GetExitDirection()); } // where it goes on

    WaypointPath GetWaypointPath() const;
    void WriteWaypointPath(WaypointPath& line) const; // into the memory of another

    bool operator==(const RoadAgentPath&) const = default;

private:
    GridIndex _index;
    WalkerType _walkerType;
    const RoadAgentPathAsset* _asset;
};

using RoadAgentPaths = std::vector<RoadAgentPath>;

struct RoadAgentPathFilter {
    bool operator()(const RoadAgentPath& path) const {
        return path.GetWalkerType() == type && (!entry || path.GetEntryDirection() == *entry);
    }

    WalkerType type;
    std::optional<Direction> entry;
};

// Some of the paths of a tile, until that changes.
using FoundPaths = std::ranges::filter_view<std::span<const RoadAgentPath>, RoadAgentPathFilter>;

} // namespace vtl
