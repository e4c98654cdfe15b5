#pragma once

#include "Definitions/Roads/RoadType.h"
#include "Foundation/Grid/Direction.h"
#include "Foundation/Grid/GridIndex.h"

namespace vtl {

// A tile of a building at which roads or tunnels join it.
struct BuildingRoadConnectionData {
    GridIndex position; // from the building's index
    RoadType roadType = RoadType::None;
    Direction moveDirection = Direction::None; // the sides that are open; None for all
    bool isRoad = false;                       // whether its neighbours count it as a road
};

} // namespace vtl
