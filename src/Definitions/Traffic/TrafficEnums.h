#pragma once

#include "Definitions/Roads/RoadType.h"
#include "Engine/Base/Enum.h"

namespace vtl {

// What moves through a city. The numbers stand in save files.
ENUM(WalkerType, Pedestrian, Car, Boat, Train)

// How it crosses a tile.
ENUM(WalkerPathType, Straight, Rounded, Sidewalk, CenteredRounded, CenteredStraight)

// Where a kind appears besides at the buildings that bring it.
ENUM(WalkerAvailability, None, Island, BuildingPack, CatchingCrooks)

ENUM(TrainSectionType, Head, Middle, Tail)

// The road it needs.
RoadType ToRoadType(WalkerType type);

} // namespace vtl
