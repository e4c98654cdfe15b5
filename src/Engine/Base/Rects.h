/*
 * Combines and compares rects by their edges, taking x and y separately. Sizes are worked out
 * again from the edges of the result.
 */
#pragma once

#include "Engine/Base/Math.h"

#include <algorithm>
#include <span>

namespace engine {

// Strict comparisons: rects that only touch along an edge don't overlap.
inline bool Overlap(const Rect& a, const Rect& b) {
    return a.x < b.GetRight() && b.x < a.GetRight() && a.y < b.GetTop() && b.y < a.GetTop();
}

// Rects that lie apart give a size of 0 instead of a negative one: from 0 to 4 and from 6 to 10
// the width would be 4 - 6 = -2.
inline Rect GetIntersection(const Rect& a, const Rect& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::max(0.0f, std::min(a.GetRight(), b.GetRight()) - x),
            std::max(0.0f, std::min(a.GetTop(), b.GetTop()) - y)};
}

inline Rect GetUnion(const Rect& a, const Rect& b) {
    const float x = std::min(a.x, b.x), y = std::min(a.y, b.y);
    return {x, y, std::max(a.GetRight(), b.GetRight()) - x, std::max(a.GetTop(), b.GetTop()) - y};
}

// Seen along the z axis. There must be a point.
inline Rect GetRectAround(std::span<const Vector3> points) {
    // The projection only compares; what comes back are whole points, of which one coordinate is
    // used.
    const auto [left, right] = std::ranges::minmax(points, {}, &Vector3::x);
    const auto [bottom, top] = std::ranges::minmax(points, {}, &Vector3::y);
    return {left.x, bottom.y, right.x - left.x, top.y - bottom.y};
}

} // namespace engine
