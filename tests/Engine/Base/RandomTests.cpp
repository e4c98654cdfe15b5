/*
 * Checks the bounds of Random's whole numbers and the spread of its points in a sphere, with fixed
 * seeds so that runs repeat.
 */
#include "Engine/Base/Random.h"

#include <gtest/gtest.h>

#include <set>

using engine::Random;

namespace {

TEST(RandomTest, WholeNumbersLeaveOutTheirMaximum) {
    Random random(1);
    std::set<int> seen;
    for (int i = 0; i < 200; ++i) {
        seen.insert(random.Range(-1, 3));
    }
    EXPECT_EQ(seen, (std::set{-1, 0, 1, 2}));
    EXPECT_EQ(random.Range(5, 5), 5);
}

TEST(RandomTest, PointsFillASphere) {
    Random random(1);
    int farOut = 0;
    for (int i = 0; i < 1000; ++i) {
        const float distance = random.GetPointInSphere().GetLength();
        EXPECT_LE(distance, 1);
        farOut += distance > 0.5f ? 1 : 0;
    }
    // The expected count is 1000 * 7/8 = 875, with a standard deviation of about 10.
    EXPECT_NEAR(farOut, 875, 50); // the inner half holds an eighth of the room
}

} // namespace
