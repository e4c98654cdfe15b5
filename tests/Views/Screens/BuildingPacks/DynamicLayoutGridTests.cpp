/*
 * Inserts elements of given sizes into a grid with a fixed number of columns, and compares each
 * place and the space used in the end.
 */
#include "Views/Screens/BuildingPacks/DynamicLayoutGrid.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

TEST(DynamicLayoutGridTest, GapsNearTheUpperMiddleAreFilledFirst) {
    using List = std::vector<DynamicLayoutGrid::Cells>;
    const struct {
        int columns;
        List sizes, places;
        // Width comes before height: three elements of 3 by 1 in five columns cannot stand side by
        // side, so they stack up and use 3 by 3, not 5 by 3.
        DynamicLayoutGrid::Cells used;
    } cases[] = {{4, List(6, {1, 1}), {{0, 0}, {1, 0}, {2, 0}, {3, 0}, {0, 1}, {1, 1}}, {4, 2}},
                 {4,
                  {{2, 2}, {2, 1}, {1, 1}, {1, 1}, {1, 1}, {1, 1}, {1, 1}},
                  {{0, 0}, {2, 0}, {2, 1}, {0, 2}, {1, 2}, {3, 1}, {2, 2}},
                  {4, 3}},
                 {5, List(3, {3, 1}), {{0, 0}, {0, 1}, {0, 2}}, {3, 3}}};
    for (const auto& [columns, sizes, places, used] : cases) {
        DynamicLayoutGrid grid(columns);
        List given;
        for (const auto size : sizes) {
            given.push_back(grid.InsertElement(size));
        }
        EXPECT_EQ(given, places);
        EXPECT_EQ(grid.GetCurrentSize(), used);
    }
}

} // namespace

} // namespace vtl
