#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

namespace {

using namespace vtl;

// A town as it is after the first lesson, whose mayor builds wherever the game proposes it.
class ProposedPlacesTest : public testing::Test {
protected:
    ProposedPlacesTest() {
        mayor.Build("cottage", lastPlace);
        mayor.DrawRoad({{21, 29}, {21, 30}});
    }

    AnyBuilding& BuildWhereProposed(std::string_view kind) {
        lastPlace = island.GetBuildingBuilder().FindOpenIndex(lastPlace, mayor.GetKind(kind));
        return mayor.Build(kind, lastPlace);
    }
    // Straight on to it, and one tile more.
    bool TryContinueRoadTo(const AnyBuilding& building) const {
        for (const GridIndex side : building.GetArea().GetDirectNeighbourIndices()) {
            for (const GridIndex step : {GridIndex{1, 0}, GridIndex{0, 1}, GridIndex{-1, 0}, GridIndex{0, -1}}) {
                GridIndex tile = side;
                for (int i = 0; i < 3 && CanTakeRoad(tile); ++i) {
                    tile = tile - step;
                }
                if (tile != side && island.GetRoadsGrid().GetRoad(tile)) {
                    mayor.DrawRoad({tile + step, CanTakeRoad(side + step) ? side + step : side});
                    return true;
                }
            }
        }
        return false;
    }
    bool CanTakeRoad(GridIndex tile) const {
        return island.CanPlaceGridObject({tile, GridSize::One}, SurfaceType::AnyTypeOfLand, false);
    }

    tests::PlayedGame game;
    const tests::Mayor mayor{*game.model->GetGame()};
    Island& island = mayor.GetIsland();
    GridIndex lastPlace{20, 30};
};

TEST_F(ProposedPlacesTest, TheFirstTownGrowsAlongItsRoad) {
    int missing = 0;
    for (const char* kind :
         {"bakery", "cottage", "cottage", "flowerShop", "school", "cottage", "cottage", "flowerShop", "bakery"}) {
        const AnyBuilding& building = BuildWhereProposed(kind);
        if (!building.HasRoad()) {
            ++missing;
            EXPECT_TRUE(TryContinueRoadTo(building)) << kind;
        }
    }
    EXPECT_LE(missing, 3);
}

TEST_F(ProposedPlacesTest, NobodyWhoNeedsARoadLosesTheLastFreeSide) {
    const AnyBuilding& windmill = mayor.Build("windmill", GridIndex{26, 24});
    for (const GridIndex tile : windmill.GetArea().GetDirectNeighbourIndices()) {
        if (tile != GridIndex{27, 24}) {
            mayor.Build("flowerBed", tile);
        }
    }
    for (const char* kind : {"flowerBed", "cottage", "school"}) {
        lastPlace = {27, 24};
        EXPECT_FALSE(BuildWhereProposed(kind).GetArea().IsWithinBounds(GridIndex{27, 24})) << kind;
    }
}

TEST_F(ProposedPlacesTest, LandThatIsForSaleComesBeforeLandThatIsNot) {
    const GridArea hut{island.GetBuildingBuilder().FindOpenIndex({24, 40}, mayor.GetKind("beachHut")), GridSize::One};
    EXPECT_TRUE(island.GetExpansionManager().GetBlock(hut.index)->IsPlayerUnlockable());
}

} // namespace
