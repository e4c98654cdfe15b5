/*
 * Checks directions, tile indices and rectangular areas, including their text forms. An area is
 * given by its highest tile and its size, and it extends from there towards lower x and y, which
 * explains most of the expected numbers. Walks over tiles are compared in order, so the sequence
 * is part of what is tested.
 */
#include "Engine/Base/Error.h"
#include "Foundation/Grid/GridArea.h"
#include "Support/TestApplication.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;
using vtl::Direction;
using vtl::GridArea;
using vtl::GridIndex;
using vtl::GridPoint;
using vtl::GridSize;

namespace {

// Covers x from 8 to 10 and y from 19 to 20.
const GridArea Area{{10, 20}, {3, 2}};

TEST(DirectionTest, TurnsSingleDirections) {
    for (const Direction direction : vtl::GetOrdinalDirections()) {
        EXPECT_EQ(Next(Previous(direction)), direction);
        // Next is a quarter turn, so two of them must end at the opposite side.
        EXPECT_EQ(Next(Next(direction)), Opposite(direction));
        EXPECT_EQ(Mirror(Mirror(direction)), direction);
    }
    EXPECT_EQ(Next(Direction::NE), Direction::SE);
    EXPECT_EQ(Mirror(Direction::SE), Direction::SW);
    // Flip turns both members of a pair, SE to NW and NE to SW, where Opposite refuses a pair, as
    // the next test shows.
    EXPECT_EQ(Flip(Direction::SE_NE), Direction::NW_SW);
    EXPECT_EQ(Invert(Direction::All), Direction::None);
    EXPECT_FALSE(IsOneWay(Direction::SE_NE));
}

TEST(DirectionTest, WarnsWhenASetIsTurned) {
    tests::TestLog log;
    // None is a quiet case. A combined direction also gives None, but with a warning.
    EXPECT_EQ(Opposite(Direction::None), Direction::None);
    EXPECT_TRUE(log.messages.empty());
    EXPECT_EQ(Opposite(Direction::SE_NE), Direction::None);
    EXPECT_TRUE(log.Expect(engine::LogType::Warning, "Missing Opposite case for 'SE_NE'"));
}

TEST(GridIndexTest, ReadsAndWritesText) {
    // Round, curly and square brackets may surround the numbers, even nested, but there must be
    // exactly two whole numbers.
    for (const char* text : {"(3,4)", "3,4", "{3, 4}", "[(3,4)]"}) {
        EXPECT_EQ(GridIndex::Parse(text), (GridIndex{3, 4})) << text;
    }
    for (const char* text : {"(3,4,5)", "(3)", "(a,4)", "", "()"}) {
        EXPECT_THROW(GridIndex::Parse(text), engine::Error) << text;
    }
    EXPECT_EQ(ToText(GridIndex{12, 7}), "(12,7)");
    EXPECT_EQ(ToText(GridArea{{12, 7}, {2, 3}}), "((12,7);(2x3))");
    EXPECT_EQ(ToText(GridPoint(3.5f, 4)), "(3.5, 4)");
}

TEST(GridIndexTest, KnowsItsNeighbours) {
    const GridIndex tile{5, 5};
    // NW and SE pull x in opposite directions. NW wins, so x goes from 5 to 4.
    EXPECT_EQ(tile.GetNeighbour(Direction::NW | Direction::SE), (GridIndex{4, 5}));
    EXPECT_EQ(tile.GetNeighbour(Direction::SE_NE), (GridIndex{6, 4}));
    EXPECT_EQ(tile.GetNeighbour(Direction::None), tile);
    // The target differs on both axes, but a single direction is returned, the one along x.
    EXPECT_EQ(tile.GetSingleMoveDirection({6, 4}), Direction::SE);
    EXPECT_EQ(tile.GetSingleMoveDirection(tile), Direction::None);
    for (const Direction direction : vtl::GetOrdinalDirections()) {
        EXPECT_TRUE(tile.IsNeighbour(tile.GetNeighbour(direction)));
        EXPECT_EQ(tile.GetSingleMoveDirection(tile.GetNeighbour(direction)), direction);
    }
    // Tiles that touch at a corner are no neighbours, and a tile is not its own neighbour.
    EXPECT_FALSE(tile.IsNeighbour({6, 6}));
    EXPECT_FALSE(tile.IsNeighbour(tile));
}

TEST(GridAreaTest, WalksItsTilesInOrder) {
    const auto tiles = Area.GetIndices();
    EXPECT_THAT(std::vector<GridIndex>(tiles.begin(), tiles.end()),
                ElementsAre(GridIndex{8, 19}, GridIndex{9, 19}, GridIndex{10, 19}, GridIndex{8, 20}, GridIndex{9, 20},
                            GridIndex{10, 20}));
    // A size of zero or less on an axis gives an empty range, so loops over it simply do not run.
    for (const GridSize size : {GridSize{0, 2}, GridSize{2, 0}, GridSize{-1, -1}}) {
        const auto none = GridArea{{5, 5}, size}.GetIndices();
        EXPECT_EQ(none.begin(), none.end());
    }
}

TEST(GridAreaTest, WalksItsBorderWithoutStandingOnATileTwice) {
    EXPECT_THAT(GridArea({{5, 5}, {1, 1}}).GetEdgeIndices(), ElementsAre(GridIndex{5, 5}));
    EXPECT_THAT(GridArea({{5, 5}, {1, 3}}).GetEdgeIndices(),
                ElementsAre(GridIndex{5, 3}, GridIndex{5, 4}, GridIndex{5, 5}));
    EXPECT_THAT(GridArea({{5, 5}, {3, 1}}).GetEdgeIndices(),
                ElementsAre(GridIndex{3, 5}, GridIndex{4, 5}, GridIndex{5, 5}));
    // The border of 3x3 is 9 tiles less the one in the middle.
    EXPECT_EQ(GridArea({{5, 5}, {3, 3}}).GetEdgeIndices().size(), 8u);
    // The ring has 2 * (3 + 2) = 10 tiles, since corners such as (7,18) are left out. It starts
    // along y = 18 and goes once around the area.
    EXPECT_THAT(Area.GetDirectNeighbourIndices(),
                ElementsAre(GridIndex{8, 18}, GridIndex{9, 18}, GridIndex{10, 18}, GridIndex{11, 19}, GridIndex{11, 20},
                            GridIndex{10, 21}, GridIndex{9, 21}, GridIndex{8, 21}, GridIndex{7, 20}, GridIndex{7, 19}));
}

TEST(GridAreaTest, KnowsWhatItSharesAndHolds) {
    const GridArea area{{10, 10}, {2, 2}};
    // The areas cover x 9 to 10 and 11 to 12. They touch without sharing a tile, while the next
    // one shares the column 10.
    EXPECT_FALSE(area.IsOverlapping(GridArea{{12, 10}, {2, 2}}));
    EXPECT_TRUE(area.IsOverlapping(GridArea{{11, 10}, {2, 2}}));
    EXPECT_TRUE(area.IsWithinBounds(area));
    EXPECT_TRUE(area.IsWithinBounds(GridIndex{9, 9}));
    EXPECT_FALSE(area.IsWithinBounds(GridIndex{8, 9}));
    // One tile is added on each side: the size grows by 2 but the index by 1, so x now runs from 8
    // to 11.
    EXPECT_EQ(area.ExpandFromCenter(1), (GridArea{{11, 11}, {4, 4}}));
    EXPECT_EQ(area.ExpandFromCenter(1).ExpandFromCenter(-1), area);
    EXPECT_FALSE((GridArea{{1, 3}, {3, 3}}).IsOverlapping(GridPoint(-0.5f, 3)));
    // As points, the area reaches from 8 to 10 on both axes, which puts the centre at 9. The left
    // point pairs the low x with the high y.
    EXPECT_EQ(area.GetCenter(), GridPoint(9, 9));
    EXPECT_EQ(area.GetLeft(), GridPoint(8, 10));
}

} // namespace
