/*
 * Keeps a line as points with the running distance from its start, so that Evaluate can find the
 * piece for a distance by binary search and interpolate on it. Assign refuses an empty list, and
 * both GetTotalDistance and Evaluate rely on that first point. CombinePaths gathers the points of
 * several lines and builds a new one from them.
 */
#include "Model/World/Traffic/WaypointPath.h"

#include "Engine/Base/Error.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace vtl {

namespace {

constexpr float HeadingOffset = 55;
// The same as the heading of a movement along v: 90 - 55.
constexpr float HeadingAtRest = 35;

float Wrap(float value, float length) {
    // Brings negative values up as well: -20 in 360 becomes 340. The clamp catches rounding, and a
    // length of 0 gives 0 instead of a division by it.
    return length > 0 ? std::clamp(value - length * std::floor(value / length), 0.0f, length) : 0;
}

GridPoint GetUnitDirection(GridPoint from, GridPoint to) {
    const float length = from.DistanceTo(to);
    // Points that nearly coincide have no direction, which also avoids dividing by almost nothing.
    return length > 1e-5f ? (to - from) / length : GridPoint();
}

void AppendMerging(std::vector<GridPoint>& points, GridPoint point) {
    if (!points.empty() && points.back() == point) {
        return;
    }
    // Drops the middle of three points in a line: (0,0), (1,0), (2,0) becomes (0,0), (2,0).
    if (points.size() >= 2 &&
        GetUnitDirection(points[points.size() - 2], points.back()) == GetUnitDirection(points.back(), point)) {
        points.pop_back();
    }
    points.push_back(point);
}

} // namespace

float GetHeading(GridPoint movement) {
    return Wrap(std::atan2(movement.v, movement.u) * (180 / std::numbers::pi_v<float>)-HeadingOffset, 360);
}

void WaypointPath::Assign(std::span<const GridPoint> points, GridPoint origin) {
    if (points.empty()) {
        throw engine::Error("A path needs at least one waypoint.");
    }
    _waypoints.clear();
    _waypoints.reserve(points.size());
    // Starts on the first point itself, so that its distance comes out as 0. The points (0,0),
    // (1,0), (1,2) get 0, 1 and 3.
    Waypoint last{origin + points.front(), 0};
    for (const GridPoint point : points) {
        last = {origin + point, last.totalDistance + last.gridPoint.DistanceTo(origin + point)};
        _waypoints.push_back(last);
    }
}

WaypointPath WaypointPath::CombinePaths(std::span<const WaypointPath> paths, bool loop) {
    std::vector<GridPoint> points;
    for (const WaypointPath& path : paths) {
        for (const Waypoint& waypoint : path._waypoints) {
            AppendMerging(points, waypoint.gridPoint);
        }
    }
    if (loop && !points.empty()) {
        points.push_back(points.front());
    }
    return WaypointPath(points);
}

WaypointPath::Result WaypointPath::Evaluate(float distance, bool loop) const {
    if (loop) {
        distance = Wrap(distance, GetTotalDistance());
    }
    // Searching from the second waypoint on guarantees a predecessor. With distances 0, 1 and 3, a
    // distance of 2 finds the third and lies halfway from the second.
    const auto next =
        std::ranges::upper_bound(_waypoints.begin() + 1, _waypoints.end(), distance, {}, &Waypoint::totalDistance);
    const Waypoint& from = *std::prev(next);
    // Past the end of an open line both are the last waypoint, so the result is that point with
    // the heading at rest.
    const Waypoint& to = next != _waypoints.end() ? *next : (loop ? _waypoints.front() : from);
    const float length = std::abs(to.totalDistance - from.totalDistance);
    if (length == 0 || from.gridPoint == to.gridPoint) {
        return {to.gridPoint, HeadingAtRest};
    }
    return {GridPoint::Lerp(from.gridPoint, to.gridPoint, (distance - from.totalDistance) / length),
            GetHeading(to.gridPoint - from.gridPoint)};
}

bool WaypointPath::operator==(const WaypointPath& other) const {
    // The distances follow from the points and need no comparing.
    return std::ranges::equal(_waypoints, other._waypoints, {}, &Waypoint::gridPoint, &Waypoint::gridPoint);
}

} // namespace vtl
