#include "Engine/Base/Polygon.h"

#include <algorithm>
#include <ranges>
#include <tuple>

namespace engine {

// A line to the right of the point crosses the edges an odd number of times.
bool Contains(const Polygon& polygon, Vector2 point) {
    bool isInside = false;
    for (std::size_t i = 0; i < polygon.size(); ++i) {
        const Vector2 a = polygon[i], b = polygon[(i + 1) % polygon.size()];
        if ((a.y > point.y) != (b.y > point.y) && point.x < (b.x - a.x) * (point.y - a.y) / (b.y - a.y) + a.x) {
            isInside = !isInside;
        }
    }
    return isInside;
}

// First along their lower side, then back along the upper one.
Polygon GetHull(Polygon points) {
    std::ranges::sort(points, {}, [](Vector2 point) { return std::tuple(point.x, point.y); });
    Polygon hull;
    const auto add = [&hull](std::size_t first, Vector2 point) {
        const auto turnsRight = [&] {
            const Vector2 a = hull.end()[-2], b = hull.back();
            return (b.x - a.x) * (point.y - a.y) <= (b.y - a.y) * (point.x - a.x);
        };
        while (hull.size() > first + 1 && turnsRight()) {
            hull.pop_back();
        }
        hull.push_back(point);
    };
    for (const Vector2 point : points) {
        add(0, point);
    }
    const std::size_t farEnd = hull.size() - 1;
    for (const Vector2 point : points | std::views::reverse | std::views::drop(1)) {
        add(farEnd, point);
    }
    hull.pop_back(); // the first one again
    return hull;
}

} // namespace engine
