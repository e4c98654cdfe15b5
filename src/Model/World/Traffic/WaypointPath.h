#pragma once

#include "Foundation/Grid/GridIndex.h"

#include <span>
#include <vector>

namespace vtl {

// Where something that moves like this looks, in degrees from 0 to 360: 305 along u, 35 along v. Pictures divide this
// circle evenly.
float GetHeading(GridPoint movement);

// A line over the grid, with the distance along it in tiles.
class WaypointPath {
public:
    struct Waypoint {
        GridPoint gridPoint;
        float totalDistance; // from the first one
    };

    struct Result {
        GridPoint position;
        float angle;
    };

    // The points count from the origin. An error without any.
    explicit WaypointPath(std::span<const GridPoint> points, GridPoint origin = {}) { Assign(points, origin); }
    void Assign(std::span<const GridPoint> points, GridPoint origin);

    // One after the other, with straight runs as single pieces. A loop returns to its first point.
    static WaypointPath CombinePaths(std::span<const WaypointPath> paths, bool loop);

    const std::vector<Waypoint>& GetWaypoints() const { return _waypoints; }
    float GetTotalDistance() const { return _waypoints.back().totalDistance; }

    // Beyond its ends it begins anew if it is a loop, and stays there otherwise.
    Result Evaluate(float distance, bool loop) const;
    GridPoint GetPosition(float distance, bool loop) const { return Evaluate(distance, loop).position; }
    float GetAngle(float distance, bool loop) const { return Evaluate(distance, loop).angle; }

    bool operator==(const WaypointPath& other) const;

private:
    std::vector<Waypoint> _waypoints;
};

} // namespace vtl
