#pragma once

#include "Engine/Base/Math.h"

#include <vector>

namespace engine {

using Polygon = std::vector<Vector2>; // the corners of a closed line

bool Contains(const Polygon& polygon, Vector2 point);
// A string around all the points. There must be one.
Polygon GetHull(Polygon points);

} // namespace engine
