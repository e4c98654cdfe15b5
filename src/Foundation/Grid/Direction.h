#pragma once

#include "Engine/Base/Enum.h"

#include <span>

namespace vtl {

// The four directions of the isometric grid, each a bit, and their sets.
ENUM(Direction, None = 0, NE = 1, SE = 2, SW = 4, NW = 8, SE_NE = 3, SW_NE = 5, SE_SW = 6, NW_NE = 9, NW_SE = 10,
     NW_SW = 12, SW_SE_NE = 7, NW_SE_NE = 11, NW_SW_NE = 13, NW_SW_SE = 14, NW_SW_SE_NE = 15, All = -1)
ENUM_FLAGS(Direction)

// NW, NE, SE and SW.
std::span<const Direction> GetOrdinalDirections();

// For a single direction. Anything else gives None with a warning, but None has itself as its opposite.
Direction Opposite(Direction direction);
Direction Next(Direction direction);     // clockwise
Direction Previous(Direction direction); // anticlockwise
Direction Mirror(Direction direction);   // east and west swapped

bool IsOpposite(Direction a, Direction b);
bool IsNext(Direction a, Direction b); // whether b is next to a
bool IsPrevious(Direction a, Direction b);
bool IsNextOrPrevious(Direction a, Direction b);

// Whether it is a single direction.
bool IsOneWay(Direction direction);
// The directions that are not in the set.
Direction Invert(Direction directions);
// Every direction of the set with east and west swapped.
Direction Flip(Direction directions);

} // namespace vtl
