/*
 * Checks paths made of points: how pieces are joined, and which position and angle belong to a
 * distance along them. Looping paths wrap round, while open ones stop at their ends.
 */
#include "Model/World/Traffic/WaypointPath.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

WaypointPath Through(const std::vector<GridPoint>& points) {
    return WaypointPath(points);
}

TEST(WaypointPathTest, StraightRunsBecomeOnePieceAndALoopReturns) {
    // Each piece starts where the one before ended. Joining drops (1,0), which lies on a straight
    // run, and keeps the corner (2,0) once.
    const std::vector pieces{Through({{0, 0}, {1, 0}}), Through({{1, 0}, {2, 0}}), Through({{2, 0}, {2, 2}, {0, 2}})};
    EXPECT_EQ(WaypointPath::CombinePaths(pieces, false), Through({{0, 0}, {2, 0}, {2, 2}, {0, 2}}));

    // The loop adds the side from (0,2) back to (0,0), so four sides of 2 make 8.
    const WaypointPath loop = WaypointPath::CombinePaths(pieces, true);
    EXPECT_EQ(loop.GetTotalDistance(), 8);
    const struct {
        float distance;
        GridPoint position;
        float angle;
    } cases[] = {{1, {1, 0}, 305},  {3, {2, 1}, 35},  {5, {1, 2}, 125},
                 {-1, {0, 1}, 215}, {8, {0, 0}, 305}, {11, {2, 1}, 35}};
    for (const auto& [distance, position, angle] : cases) {
        EXPECT_EQ(loop.GetPosition(distance, true), position) << distance;
        EXPECT_NEAR(loop.GetAngle(distance, true), angle, 0.001) << distance;
    }
}

TEST(WaypointPathTest, WithoutALoopItStaysAtItsEnds) {
    const WaypointPath path = Through({{1, 1}, {3, 1}});
    EXPECT_EQ(path.GetPosition(-5, false), GridPoint(1, 1));
    EXPECT_EQ(path.GetPosition(5, false), GridPoint(3, 1));
    EXPECT_EQ(Through({{1, 1}}).GetPosition(5, true), GridPoint(1, 1));
    // A single point has no direction to look in, so the angle has a fixed value.
    EXPECT_EQ(Through({{1, 1}}).GetAngle(0, false), 35);
}

} // namespace
