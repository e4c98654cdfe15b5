/*
 * Places the waypoints of an asset, which count from the tile, at the path's own index.
 */
#include "Model/World/Traffic/RoadAgentPath.h"

namespace vtl {

WaypointPath RoadAgentPath::GetWaypointPath() const {
    return WaypointPath(_asset->waypoints, GridPoint(_index));
}

void RoadAgentPath::WriteWaypointPath(WaypointPath& line) const {
    line.Assign(_asset->waypoints, GridPoint(_index));
}

} // namespace vtl
