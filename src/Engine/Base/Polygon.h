#pragma once

#include "Engine/Base/Math.h"

#include <span>
#include <vector>

namespace engine {

using Polygon = std::vector<Vector2>; // the corners of a closed line

Polygon ToPolygon(std::span<const float> numbers); // x, y, x, y and so on
bool Contains(const Polygon& polygon, Vector2 point);
// A string around all the points. There must be one.
Polygon GetHull(Polygon points);

} // namespace engine
