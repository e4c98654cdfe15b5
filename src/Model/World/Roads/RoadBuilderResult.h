#pragma once

#include "Definitions/Roads/RoadType.h"

#include <memory>
#include <vector>

namespace vtl {

class Road;

// What the player changed in one go. A road that got other layers stands in both lists, as the old and the new one.
struct RoadBuilderResult {
    bool Contains(RoadType type) const;

    std::vector<std::shared_ptr<Road>> addedRoads;
    std::vector<std::shared_ptr<Road>> removedRoads;
};

} // namespace vtl
