#pragma once

#include "Definitions/Roads/RoadType.h"
#include "Foundation/Utilities/GameContext.h"

namespace vtl {

// Whether it is a single kind of road and no crossing.
bool IsBaseRoadType(RoadType type);

// Whether the player can choose the kind in that part of the game. None can be chosen everywhere.
bool IsRoadAvailableFor(RoadType type, GameContext context);

} // namespace vtl
