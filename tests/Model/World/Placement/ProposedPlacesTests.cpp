#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

#include <set>
#include <utility>
#include <vector>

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
    // By the shortest way, if there is one, and one tile more.
    bool TryDrawRoadTo(const AnyBuilding& building) const {
        std::vector<std::vector<GridIndex>> ways;
        for (const GridIndex side : building.GetArea().GetDirectNeighbourIndices()) {
            ways.push_back({side});
        }
        std::set<std::pair<int, int>> seen;
        for (std::size_t i = 0; i < ways.size(); ++i) {
            const GridIndex end = ways[i].back();
            if (!CanTakeRoad(end) || !seen.emplace(end.u, end.v).second) {
                continue;
            }
            for (const GridIndex step : {GridIndex{1, 0}, GridIndex{0, 1}, GridIndex{-1, 0}, GridIndex{0, -1}}) {
                std::vector<GridIndex> way = ways[i];
                way.push_back(end + step);
                if (island.GetRoadsGrid().GetRoad(end + step)) {
                    const GridIndex beyond = way[0] + way[0] - way[1];
                    way.insert(way.begin(), CanTakeRoad(beyond) ? beyond : way[0]);
                    mayor.DrawRoad(way);
                    return true;
                }
                ways.push_back(std::move(way));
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
            EXPECT_TRUE(TryDrawRoadTo(building)) << kind;
        }
    }
    EXPECT_LE(missing, 3);
}

// Who buys the land that is proposed, and draws the shortest road to whatever lacks one.
TEST_F(ProposedPlacesTest, ARoadGetsToWhateverIsBuiltThere) {
    constexpr const char* Kinds[] = {"cottage", "bakery", "school", "cottage", "flowerShop", "windmill"};
    for (int i = 0; i < 100; ++i) {
        const BuildingProperties& kind = mayor.GetKind(Kinds[i % std::size(Kinds)]);
        const GridArea lot{island.GetBuildingBuilder().FindOpenIndex(lastPlace, kind), kind.size};
        for (const GridIndex tile : lot.GetIndices()) {
            if (ExpansionBlock& block = *island.GetExpansionManager().GetBlock(tile); !block.IsUnlocked()) {
                block.TryPurchase({});
            }
        }
        if (island.CanPlaceBuilding(kind, lot, kind.surfaceType)) { // or else a chest has come to light
            const AnyBuilding& building = mayor.Build(kind.baseKey, lastPlace = lot.index);
            EXPECT_TRUE(building.HasRoad() || TryDrawRoadTo(building)) << ToText(building.GetArea());
        }
    }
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

TEST_F(ProposedPlacesTest, WhatIsNeverForSaleIsNoRoom) {
    mayor.MoveTo(IslandId::IslandC);
    mayor.FillIsland();
    EXPECT_FALSE(mayor.GetIsland().GetBuildingBuilder().HasRoomFor(mayor.GetKind("cottage")));
}

TEST_F(ProposedPlacesTest, LandThatIsForSaleComesBeforeLandThatIsNot) {
    const GridArea hut{island.GetBuildingBuilder().FindOpenIndex({24, 40}, mayor.GetKind("beachHut")), GridSize::One};
    EXPECT_TRUE(island.GetExpansionManager().GetBlock(hut.index)->IsPlayerUnlockable());
}

} // namespace
