#include "Model/World/Traffic/RoadAgentPath.h"

#include "Foundation/Collections/Copies.h"

namespace vtl {

WaypointPath RoadAgentPath::GetWaypointPath() const {
    return WaypointPath(
        QuorLinq::Select(_asset->waypoints, [this](GridPoint point) { return GridPoint(_index) + point; }));
}

} // namespace vtl
