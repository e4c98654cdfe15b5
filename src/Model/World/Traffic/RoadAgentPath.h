#pragma once

#include "Definitions/Traffic/TrafficSettings.h"
#include "Model/World/Traffic/WaypointPath.h"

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

    bool operator==(const RoadAgentPath&) const = default;

private:
    GridIndex _index;
    WalkerType _walkerType;
    const RoadAgentPathAsset* _asset;
};

using RoadAgentPaths = std::vector<RoadAgentPath>;

} // namespace vtl
