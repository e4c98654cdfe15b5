/*
 * Tells whether a kind of road was touched by searching the combined types of both the added and
 * the removed roads.
 */
#include "Model/World/Roads/RoadBuilderResult.h"

#include "Foundation/Collections/Queries.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/World/Roads/Road.h"

namespace vtl {

bool RoadBuilderResult::Contains(RoadType type) const {
    const auto isOfType = [type](const auto& road) { return EnumExtensions::Contains(road->GetRoadType(), type); };
    return QuorLinq::Any(addedRoads, isOfType) || QuorLinq::Any(removedRoads, isOfType);
}

} // namespace vtl
