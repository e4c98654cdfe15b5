/*
 * Checks how the boosts of named landmarks add up over a grid of 20 by 20 tiles, and how many
 * tiles each change announces. An area reaches from its index towards lower ones: {{9, 9}, {6, 6}}
 * covers 4 to 9 both ways.
 */
#include "Model/World/Buildings/BoostGrid.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class BoostGridTest : public testing::Test {
protected:
    BoostGridTest() {
        grid.BoostChangedEvent.Subscribe([this](GridIndex) { ++changes; });
    }
    // Returns the count and sets it to zero, so each check sees only the changes since the last
    // one.
    int TakeChanges() { return std::exchange(changes, 0); }

    BoostGrid grid{{20, 20}};
    int changes = 0;
};

TEST_F(BoostGridTest, EachLandmarkCountsOnceForABuilding) {
    grid.SetBoost("tower", {{9, 9}, {6, 6}}, 20);
    grid.SetBoost("wheel", {{12, 12}, {4, 4}}, 15);
    EXPECT_EQ(grid.GetBoostInArea({{9, 9}, {1, 1}}), 35);
    // Four boosted tiles lie under this building, yet the tower's 20 counts once.
    EXPECT_EQ(grid.GetBoostInArea({{6, 6}, {2, 2}}), 20);
    EXPECT_EQ(grid.GetBoostInArea({{3, 3}, {2, 2}}), 0);
}

TEST_F(BoostGridTest, AnnouncesOnlyTheTilesThatChange) {
    const GridArea area{{9, 9}, {4, 4}};
    grid.SetBoost("tower", area, 20);
    EXPECT_EQ(TakeChanges(), 16);
    grid.SetBoost("tower", area, 20);
    grid.RemoveBoost("wheel");
    EXPECT_EQ(TakeChanges(), 0);
    grid.SetBoost("tower", area, 25);
    EXPECT_EQ(TakeChanges(), 16);
    // One tile less on every side leaves 2 by 2 of the 16, so 12 tiles lose their boost.
    grid.SetBoost("tower", area.ExpandFromCenter(-1), 25);
    EXPECT_EQ(TakeChanges(), 12);
    grid.RemoveBoost("tower");
    EXPECT_EQ(TakeChanges(), 4);
}

TEST_F(BoostGridTest, AReachBeyondTheIslandEndsAtItsEdge) {
    // Covers -2 to 1 and 18 to 21, of which only 0 to 1 and 18 to 19 exist: four tiles.
    grid.SetBoost("lighthouse", {{1, 21}, {4, 4}}, 10);
    EXPECT_EQ(TakeChanges(), 4);
    EXPECT_EQ(grid.GetBoostInArea({{0, 19}, {1, 1}}), 10);
}

TEST_F(BoostGridTest, BoostedCountsAreRoundedUp) {
    // 7.7 becomes 8 and 34.5 becomes 35, while whole results such as 11 stay.
    EXPECT_EQ(BoostGrid::ApplyBoostPercentage(7, 10), 8);
    EXPECT_EQ(BoostGrid::ApplyBoostPercentage(10, 10), 11);
    EXPECT_EQ(BoostGrid::ApplyBoostPercentage(30, 15), 35);
    EXPECT_EQ(BoostGrid::ApplyBoostPercentage(3, 100), 6);
}

} // namespace
