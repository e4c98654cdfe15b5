/*
 * Checks which place the game proposes for a building, and whether a road can reach what is built
 * there. The fixture starts with one cottage and two road tiles; its helper asks the
 * BuildingBuilder for an open index, builds there and searches on from that place, so that the
 * town grows step by step. Other cases close in roads, buildings or land with flower beds and see
 * which index comes back. At the end whole days are played and the share of buildings that lack
 * something is measured.
 */
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Support/ObedientPlayer.h"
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

    // Moves lastPlace to the proposal, so the next search sets out from there; who wants a fixed
    // starting point must set it before each call.
    AnyBuilding& BuildWhereProposed(std::string_view kind) {
        lastPlace = island.GetBuildingBuilder().FindOpenIndex(lastPlace, mayor.GetKind(kind));
        return mayor.Build(kind, lastPlace);
    }
    // Straight on to it, and one tile more.
    bool TryContinueRoadTo(const AnyBuilding& building) const {
        // Walks back from a tile beside the building over at most three free tiles to a road. From
        // side {24, 29} with step {1, 0} it passes 23 and 22 and meets the road at {21, 29}; the
        // new stretch runs from {22, 29} to {25, 29}, or to {24, 29} if the tile beyond is taken.
        // If side itself is taken, tile stays equal to it and nothing is drawn.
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

    // Declared in the order of dependence: mayor is made from game, and island is bound before any
    // MoveTo.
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

// Who buys the land that is proposed, and draws the shortest road to whatever lacks one.
TEST_F(ProposedPlacesTest, ARoadGetsToWhateverIsBuiltThere) {
    constexpr const char* Kinds[] = {"cottage", "bakery", "school", "cottage", "flowerShop", "windmill"};
    for (int i = 0; i < 100; ++i) {
        const BuildingProperties& kind = mayor.GetKind(Kinds[i % std::size(Kinds)]);
        const GridArea lot{island.GetBuildingBuilder().FindOpenIndex(lastPlace, kind), kind.size};
        // A lot may reach into several blocks; once a block is bought, its other tiles find it
        // unlocked.
        for (const GridIndex tile : lot.GetIndices()) {
            if (ExpansionBlock& block = *island.GetExpansionManager().GetBlock(tile); !block.IsUnlocked()) {
                block.TryPurchase({});
            }
        }
        if (island.CanPlaceBuilding(kind, lot, kind.surfaceType)) { // or else a chest has come to light
            // lastPlace moves only if something is built, so after a chest the next kind is sought
            // from the old place.
            const AnyBuilding& building = mayor.Build(kind.baseKey, lastPlace = lot.index);
            EXPECT_TRUE(building.HasRoad() || mayor.TryDrawRoadTo(building)) << ToText(building.GetArea());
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
        // BuildWhereProposed overwrites this, so each kind is led to the one free side anew.
        lastPlace = {27, 24};
        EXPECT_FALSE(BuildWhereProposed(kind).GetArea().IsWithinBounds(GridIndex{27, 24})) << kind;
    }
}

TEST_F(ProposedPlacesTest, WhereTheFirstRoadIsClosedInTheNextOneBeginsElsewhere) {
    const AnyBuilding& home = mayor.Build("cottage", GridIndex{28, 20});
    // Both ends of the first road and its long side away from the cottage, so that the last bed
    // closes it in.
    for (const GridIndex tile : {GridIndex{21, 28}, {22, 29}, {22, 30}, {21, 31}}) {
        EXPECT_FALSE(IsWalledIn(home));
        mayor.Build("flowerBed", tile);
    }
    EXPECT_FALSE(IsWalledIn(home));
}

TEST_F(ProposedPlacesTest, WhatIsNeverForSaleIsNoRoom) {
    mayor.MoveTo(IslandId::IslandC);
    mayor.FillIsland();
    // The mayor is asked again, as the member island was bound before the move.
    EXPECT_EQ(mayor.GetIsland().GetBuildingBuilder().FindLandFor(mayor.GetKind("cottage")), LandToBuildOn::None);
}

TEST_F(ProposedPlacesTest, ThePlayersLandComesFirstEvenIfItIsTheWayToMore) {
    const BuildingProperties& kind = mayor.GetKind("school");
    const GridArea lot{{24, 29}, kind.size};
    for (const ExpansionBlock* block : island.GetExpansionManager().GetAllExpansionBlocks()) {
        for (const GridIndex tile : block->GetBuildableIndices()) {
            // Beds fill the free tiles outside the lot and its row v = 29. The school would block
            // that strip, yet its own index must come back.
            if (CanTakeRoad(tile) && !lot.IsWithinBounds(tile) && tile.v != lot.index.v) {
                mayor.Build("flowerBed", tile);
            }
        }
    }
    EXPECT_EQ(island.GetBuildingBuilder().FindOpenIndex(lot.index, kind), lot.index);
}

TEST_F(ProposedPlacesTest, LandThatIsForSaleComesBeforeLandThatIsNot) {
    const GridArea hut{island.GetBuildingBuilder().FindOpenIndex({24, 40}, mayor.GetKind("beachHut")), GridSize::One};
    EXPECT_TRUE(island.GetExpansionManager().GetBlock(hut.index)->IsPlayerUnlockable());
}

TEST_F(ProposedPlacesTest, NoDecorationIsProposedBehindAHouseButFencesGoOnThere) {
    const std::pair<const char*, GridIndex> behindTheCottage[] = {{"flowerBed", {18, 28}}, {"picketFence", {17, 27}}};
    for (const auto& [key, hidden] : behindTheCottage) {
        const BuildingProperties& kind = mayor.GetKind(key);
        EXPECT_NE(island.GetBuildingBuilder().FindOpenIndex(hidden, kind), hidden) << key;
        // Two beds at {18, 26} and {18, 27} make a row that points to the hidden {18, 28}. A fence
        // is continued there, a bed is not.
        const GridIndex last = hidden - GridIndex{0, 1};
        mayor.Build(key, last - GridIndex{0, 1});
        mayor.Build(key, last);
        EXPECT_EQ(BuildIndexFinder(island, kind).FindNextIndex(last) == hidden,
                  kind.buildingType == BuildingType::Fence)
            << key;
    }
}

class ObedientPlayerTest : public testing::TestWithParam<int> {};

TEST_P(ObedientPlayerTest, NearlyEveryBuildingHasARoadAfterThreeDays) {
    const auto lacksARoad = [](const AnyBuilding& building) {
        return building.GetBuildingProperties().buildingType != BuildingType::TrainStation &&
               BuildingWithMissingRequirementPredicate(building);
    };
    tests::ObedientPlayer player(GetParam());
    player.PlayDay();
    const tests::Mayor mayor(player.GetGame());
    mayor.MoveTo(IslandId::IslandB); // whose land is free
    mayor.MoveTo(IslandId::IslandA);
    player.PlayDay();
    player.PlayDay();

    const auto& islands = player.GetGame().Get<IslandsManager>();
    EXPECT_GE(islands.GetIsland(IslandId::IslandB)->GetGridObjectCollection().GetBuildingCount(), 20);
    // At most one in fifty: of 120 buildings two may lack something (100 <= 120) but not three
    // (150), and of fewer than fifty none.
    EXPECT_LE(50 * islands.FindBuildings(lacksARoad).size(), islands.FindBuildings().size());
}

INSTANTIATE_TEST_SUITE_P(Luck, ObedientPlayerTest, testing::Values(1, 2, 3));

} // namespace
