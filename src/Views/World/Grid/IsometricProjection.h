#pragma once

#include "Engine/Base/Math.h"
#include "Foundation/Grid/GridArea.h"

#include <cmath>

// From the tiles of an island to places in the space of its grid, and back. The back corner of the grid is the origin.
namespace vtl::IsometricProjection {

inline constexpr engine::Vector2 ElementSize{100, 50}; // of a tile's diamond

// For whole numbers the front corner of that tile, where a view stands. So it lies one tile further along both axes
// than the point from which LocalPositionToGridPoint counts.
constexpr engine::Vector2 GridPointToLocalPosition(GridPoint point) {
    return {ElementSize.x * (point.u - point.v) * 0.5f, ElementSize.y * (point.u + point.v) * -0.5f - ElementSize.y};
}

constexpr GridPoint LocalPositionToGridPoint(engine::Vector2 position) {
    const float down = position.y / -ElementSize.y;
    return {position.x / ElementSize.x + down, down - position.x / ElementSize.x};
}

inline GridIndex LocalPositionToGridIndex(engine::Vector2 position) {
    return {int(std::floor((0.5f * position.x - position.y) / ElementSize.y)),
            int(std::floor((-0.5f * position.x - position.y) / ElementSize.y))};
}

// What is nearer to the player gets a higher one.
constexpr int GetSortingOrder(GridPoint point, GridSize size) {
    return int((point.u + point.v - float(size.u)) * 10);
}

} // namespace vtl::IsometricProjection
