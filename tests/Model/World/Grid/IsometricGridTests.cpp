/*
 * Checks the rules for placing objects on the tile grid and the order in which the update handler
 * tells them about changes. An islet of a single block is built from a few letters, and Box
 * objects of one or four tiles stand on it. Each Box writes the update steps it receives into a
 * list shared with the fixture, so that a test can compare the whole sequence. Errors of the grid
 * are read from the log of the test application.
 */
#include "Model/World/Grid/IsometricGrid.h"

#include "Definitions/Buildings/GridTileProperties.h"
#include "Definitions/Islands/IslandSetup.h"
#include "Model/World/Grid/GridUpdateHandler.h"
#include "Model/World/Tiles/GridTile.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Support/TestApplication.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace {

using namespace vtl;
using testing::ElementsAre;

// One block, of which these are the first tiles. The others have no ground.
IslandSetup MakeIslet(std::string tiles) {
    // The letters fill rows of eight tiles. Shorter input is padded with dots and longer input is
    // cut, so the 64 tiles of the block are complete in any case.
    tiles.resize(64, '.');
    std::string text = "localizationKey = island_a\n\n[blocks]\nS\n\n[tiles]\n";
    for (std::size_t row = 0; row < 8; ++row) {
        text += tiles.substr(8 * row, 8) + "\n";
    }
    return {text, IslandId::IslandA};
}

GridTileProperties MakeKind(int size, std::string_view surface) {
    const auto text = fmt::format("box.blocksX = {0}\nbox.blocksY = {0}\nbox.surface = {1}\n", size, surface);
    return GridTileProperties(PropertiesFileParser::ParsePropertyFileFormat(text)->GetNested("box"));
}

// Records each update step together with its tile, such as "self(1,0)". The list is held by
// reference and has to outlive the box.
class Box : public GridTile, public IGridObserver {
public:
    Box(const GridTileProperties& kind, GridIndex index, std::vector<std::string>& updates)
        : GridTile({}, kind, index),
          _updates(updates) {}

    BuildingViewFlags GetBuildingViewFlags() const override { return BuildingViewFlags::None; }
    bool AffectsNeighbours() const override { return affectsNeighbours; }
    void UpdateSelf() override { Note("self"); }
    void UpdateWithNeighbours() override { Note("neighbours"); }
    void UpdateWithGrid() override {
        Note("grid");
        // The callback is taken out before it is called, so it runs once even if it causes another
        // update of this box. Boxes that were given no callback pass through here too.
        std::exchange(onceUpdated, nullptr)();
    }

    bool affectsNeighbours = false;
    engine::Callback<> onceUpdated;

private:
    void Note(const std::string& step) { _updates.push_back(step + ToText(GetArea().index)); }

    std::vector<std::string>& _updates;
};

class IsometricGridTest : public testing::Test {
protected:
    // Returns the box even if the grid has refused it, which lets a test go on with the refused
    // one.
    std::shared_ptr<Box> Add(const GridTileProperties& kind, GridIndex index) {
        auto box = std::make_shared<Box>(kind, index, updates);
        grid.AddGridObject(*box);
        return box;
    }

    tests::TestApplication app;
    const GridTileProperties small = MakeKind(1, "AnyTypeOfLand"), large = MakeKind(2, "AnyTypeOfLand");
    std::vector<std::string> updates;
    // The first index counts along a row, the second counts the rows: (4,0) is sand, (6,0) water
    // and (7,0) the lower-case grass.
    IsometricGrid grid{MakeIslet("GGGGSSWg"
                                 "GGGGSSWg")};
    // Works on the grid, which therefore has to be declared before it.
    GridUpdateHandler handler{grid};
};

TEST_F(IsometricGridTest, APlaceNeedsTheRightGroundAndFreeTiles) {
    const auto box = Add(large, {1, 1});
    const auto fits = [&](GridIndex tile, SurfaceType surfaces, bool anywhere = false, IGridObject* ignored = nullptr) {
        return grid.CanPlaceGridObject(GridArea{tile, GridSize::One}, surfaces, anywhere, ignored);
    };
    EXPECT_TRUE(fits({4, 0}, SurfaceType::AnyTypeOfLand));
    EXPECT_FALSE(fits({4, 0}, SurfaceType::Grass));
    EXPECT_FALSE(fits({6, 0}, SurfaceType::AnyTypeOfLand));
    EXPECT_FALSE(fits({7, 0}, SurfaceType::Grass));
    // The lower-case grass is refused above and accepted here, where the third argument allows it.
    EXPECT_TRUE(fits({7, 0}, SurfaceType::Grass, true));
    // The third row has no ground and the next place lies outside the grid. Neither can be used,
    // whatever is allowed.
    EXPECT_FALSE(fits({0, 2}, SurfaceType::All, true));
    EXPECT_FALSE(fits({2, -1}, SurfaceType::All, true));
    // The index of an object is its highest corner: the large box at (1,1) covers (0,0) to (1,1).
    // The place is free again once that box is ignored.
    EXPECT_FALSE(fits({0, 0}, SurfaceType::Grass));
    EXPECT_TRUE(fits({0, 0}, SurfaceType::Grass, false, box.get()));
}

TEST_F(IsometricGridTest, WhatDoesNotFitIsRefused) {
    Add(large, {1, 1});
    // Two tiles back from (0,0) would reach -1, outside the grid.
    Add(large, {0, 0});
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "[IslandA] GridObject's 'box' Area ((0,0);(2x2)) is out of"));
    // Would cover (1,0) to (2,1) and so share two tiles with the first box.
    const auto refused = Add(large, {2, 1});
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "overlaps with existing object"));
    grid.RemoveGridObject(*refused);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "[IslandA] Grid does not contain box"));
    EXPECT_EQ(grid.FindGridObjects().size(), 1u);
}

TEST_F(IsometricGridTest, AnObjectTakesItsTilesAlongUnlessTheyAreTaken) {
    const auto box = Add(large, {1, 1});
    Add(small, {3, 0});
    // The new place overlaps the old one, so the box's own tiles must not stand in its way.
    box->MoveTo({2, 1}, false);
    // Here it would cover (3,0), where the small box stands. After the exception it still holds
    // the tiles of its last good place, as (1,0) shows.
    EXPECT_THROW(box->MoveTo({3, 1}, false), engine::Error);
    EXPECT_EQ(grid.GetGridObject(GridIndex{0, 0}), nullptr);
    EXPECT_EQ(grid.GetGridObject(GridIndex{1, 0}), box.get());
    // An area of 8 by 8 that ends at (7,7) is the whole block. The large box is listed once,
    // although it covers four tiles.
    EXPECT_EQ(grid.GetGridObjects({{7, 7}, {8, 8}}).size(), 2u);
}

TEST_F(IsometricGridTest, SharesOfSurfacesAreRoundAndAddUp) {
    const IsometricGrid thirds(MakeIslet("GSRwww"));
    // Three surfaces share the ground equally. In steps of 0.05 each third would become 0.35 and
    // the sum 1.05, so grass gets 0.30 instead. The lower-case tiles don't count.
    EXPECT_NEAR(thirds.GetSurfaceTypePercentages().at(SurfaceType::Grass), 0.30f, 1e-6);
    EXPECT_NEAR(thirds.GetSurfaceTypePercentages().at(SurfaceType::Rock), 0.35f, 1e-6);
    EXPECT_TRUE(thirds.HasSurfaceType(SurfaceType::AnyTypeOfLand));
    EXPECT_FALSE(thirds.HasSurfaceType(SurfaceType::Water));
    EXPECT_FALSE(thirds.HasSurfaceType(SurfaceType::Grass | SurfaceType::Sand));
    EXPECT_TRUE(IsometricGrid(MakeIslet("ggg")).GetSurfaceTypePercentages().empty());
}

TEST_F(IsometricGridTest, ABatchUpdatesEverybodyOnceAndStepByStep) {
    Add(small, {0, 0});
    const auto road = Add(small, {1, 0}), gone = Add(small, {4, 0});
    Add(small, {2, 1}); // touches at a corner only
    road->affectsNeighbours = true;
    {
        // Holds all updates back until it goes out of scope at the end of this block.
        const auto batch = handler.BatchBuild();
        handler.EnqueueAddedGridObject(*road);
        handler.EnqueueUpdatedGridObject(*road);
        // Added and removed within the same batch, so it must not be updated at all.
        handler.EnqueueAddedGridObject(*gone);
        handler.EnqueueRemovedGridObject(*gone);
        EXPECT_TRUE(updates.empty());
    }
    // The road is updated once despite two entries, and takes along (0,0), which shares a side
    // with it. Each step is finished for both boxes before the next one begins.
    EXPECT_THAT(updates,
                ElementsAre("self(1,0)", "self(0,0)", "neighbours(1,0)", "neighbours(0,0)", "grid(1,0)", "grid(0,0)"));
}

TEST_F(IsometricGridTest, WhatIsQueuedDuringAnUpdateComesAfterIt) {
    const auto first = Add(small, {0, 0}), second = Add(small, {4, 0});
    // Queues the second box from within the last step of the first. The steps of the two must not
    // mix.
    first->onceUpdated = [&] { handler.EnqueueUpdatedGridObject(*second); };
    handler.EnqueueAddedGridObject(*first);
    EXPECT_THAT(updates,
                ElementsAre("self(0,0)", "neighbours(0,0)", "grid(0,0)", "self(4,0)", "neighbours(4,0)", "grid(4,0)"));
}

} // namespace
