/*
 * Plays small cities to check how homes, schools, shops, landmarks and fences act on one another
 * and on the city's figures. Each test puts buildings on fixed tiles and lets time pass with Play
 * where people have to move in. Then it compares people, housing, jobs, warnings or fence links.
 * ComeBackAfter reloads the city from its save, so the tests look buildings up again by tile with
 * At afterwards instead of using earlier references.
 */
#include "Model/Core/GameState/GameState.h"
#include "Model/World/Buildings/BoostGrid.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Buildings/FenceBuilding.h"
#include "Model/World/Buildings/LandmarkBuilding.h"
#include "Model/World/Buildings/ResidentialBuilding.h"
#include "Model/World/Islands/IslandState.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/CityTest.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class BuildingKindsTest : public tests::CityTest {
protected:
    using Warnings = std::vector<BuildingProperty>;

    void Move(AnyBuilding& building, GridIndex tile) const { GetIsland().MoveBuilding(building, tile, false); }
};

// Four cottages house 8 people each, so there is room for 32, but at first happiness fills fewer
// places. The school lifts that limit. Moving one cottage away from the road empties it, which
// leaves 32 - 8 = 24.
TEST_F(BuildingKindsTest, PeopleMoveInAsFarAsHappinessGoesAndLeaveAHomeWithoutARoad) {
    auto& first = Build<ResidentialBuilding>("cottage", {17, 22});
    for (const int u : {19, 21, 23}) {
        Build("cottage", {u, 22});
    }
    Play(30);
    const GameState& city = Get<GameState>();
    EXPECT_EQ(city.GetHousing(), 32);
    EXPECT_EQ(city.GetPopulation(), city.GetHappiness());

    Build("school", {27, 22});
    Play(30);
    EXPECT_EQ(city.GetPopulation(), 32);
    EXPECT_EQ(first.GetWarnings(), Warnings());

    Move(first, {17, 30});
    Play(30);
    EXPECT_EQ(first.GetPeople(), 0);
    EXPECT_EQ(city.GetPopulation(), 24);
    EXPECT_EQ(first.GetWarnings(), Warnings{BuildingProperty::People});
}

TEST_F(BuildingKindsTest, ASchoolMakesNobodyHappyBeforeARoadComes) {
    const int before = Get<GameState>().GetHappiness();
    auto& school = Build<HappinessBuilding>("school", {20, 30});
    EXPECT_EQ(Get<GameState>().GetHappiness(), before);
    // Without a road the school adds nothing and says so in a warning. The single road tile drawn
    // next to it is enough to make its happiness count at once, without a Play.
    EXPECT_EQ(school.GetWarnings(), Warnings{BuildingProperty::Happiness});
    GetMayor().DrawRoad({{21, 30}});
    EXPECT_EQ(Get<GameState>().GetHappiness(), before + school.GetHappiness());
}

TEST_F(BuildingKindsTest, ALandmarkLiftsWhatItReachesForAsLongAsItWorks) {
    auto& near = Build<ResidentialBuilding>("cottage", {19, 22});
    auto& bakery = Build<CommercialBuilding>("bakery", {19, 25});
    auto& far = Build<ResidentialBuilding>("cottage", {23, 22});
    auto& lighthouse = Build<LandmarkBuilding>("lighthouse", {17, 22});
    // An area's index is its corner with the highest coordinates, so this one covers u 13 to 20
    // and v 18 to 25. The cottage at {19, 22} and the bakery lie inside, while the cottage at {23,
    // 22} takes up u 22 and 23 and stays outside.
    EXPECT_EQ(lighthouse.GetBoostedArea(), (GridArea{{20, 25}, {8, 8}}));
    EXPECT_EQ(near.GetHousing(), 9);
    EXPECT_EQ(bakery.GetJobs(), 6);
    EXPECT_EQ(bakery.GetProfitPerInterval().GetValue(CurrencyType::Cash), 10);
    EXPECT_EQ(far.GetHousing(), 8);

    // The ninth person needs time to move in, but has to leave as soon as the lighthouse goes, so
    // no Play follows the move.
    Play(30);
    Move(lighthouse, {27, 22});
    EXPECT_EQ(near.GetPeople(), 8);
    EXPECT_EQ(far.GetHousing(), 9);

    // From here the lighthouse would still reach the far cottage, but it no longer touches the
    // road, so it stops working and the ninth place is lost.
    Move(lighthouse, {23, 20});
    EXPECT_EQ(far.GetHousing(), 8);
    EXPECT_EQ(lighthouse.GetWarnings(), Warnings{BuildingProperty::BoostPercentage});

    Move(lighthouse, {25, 22});
    // The boost has to be there after a reload as well, and has to end when the landmark is
    // destroyed and not only when it is moved.
    ComeBackAfter(0);
    EXPECT_EQ(At<ResidentialBuilding>({23, 22}).GetHousing(), 9);
    At({25, 22}).Destroy();
    EXPECT_EQ(At<ResidentialBuilding>({23, 22}).GetHousing(), 8);
}

// {26, 27} lies to the SE of the middle fence and {25, 26} to its NE, while the hedge to the other
// side adds no direction. Storing a neighbour takes its link away, and the links are right again
// after a reload.
TEST_F(BuildingKindsTest, FencesJoinTheirOwnKindOnly) {
    auto& middle = Build<FenceBuilding>("picketFence", {25, 27});
    Build("picketFence", {26, 27});
    Build("picketFence", {25, 26});
    Build("hedge", {24, 27});
    EXPECT_EQ(middle.GetConnectedDirections(), Direction::SE | Direction::NE);
    At({26, 27}).TryMoveToWarehouse();
    EXPECT_EQ(middle.GetConnectedDirections(), Direction::NE);
    ComeBackAfter(0);
    EXPECT_EQ(At<FenceBuilding>({25, 26}).GetConnectedDirections(), Direction::SW);
}

TEST_F(BuildingKindsTest, AHomeTakesItsPeopleAlongToAnotherIsland) {
    auto& cottage = Build<ResidentialBuilding>("cottage", {23, 25});
    Play(30);
    Island& other = *Get<IslandsManager>().GetIsland(IslandId::IslandB);
    const auto tiles = GridArea{{40, 40}, {40, 40}}.GetIndices();
    const auto fits = [&](GridIndex tile) {
        // AddToIsland is given no tile, so the cottage first goes to one that has room for its 2
        // by 2 tiles on both islands.
        return GetIsland().GetIsometricGrid().CanPlaceGridObject(cottage, {tile, {2, 2}}) &&
               other.GetIsometricGrid().CanPlaceGridObject(cottage, {tile, {2, 2}});
    };
    Move(cottage, *std::ranges::find_if(tiles, fits));
    cottage.AddToIsland(&other);
    EXPECT_EQ(GetIsland().GetIslandState().GetPopulation(), 0);
    EXPECT_EQ(other.GetIslandState().GetPopulation(), 8);
    EXPECT_EQ(Get<GameState>().GetHousing(), 8);
    EXPECT_EQ(cottage.GetIslandId(), IslandId::IslandB);
}

// A move that fails throws and leaves the index, the flip and the grid's entry for the tile as
// they were, so nothing is half moved.
TEST_F(BuildingKindsTest, ABuildingThatIsMovedOntoAnotherStaysWhereItWas) {
    AnyBuilding& cottage = Build("cottage", {19, 22});
    Build("bakery", {22, 22});
    EXPECT_THROW(cottage.MoveTo({22, 22}, true), engine::Error);
    EXPECT_EQ(cottage.GetArea().index, (GridIndex{19, 22}));
    EXPECT_FALSE(cottage.IsFlipped());
    EXPECT_EQ(&At({19, 22}), &cottage);
}

TEST_F(BuildingKindsTest, APreviewKnowsWhereItMayStand) {
    const auto& kind = GetKind("lighthouse");
    const auto preview = std::make_shared<BuildingPreview>(kind, nullptr, GridArea{{20, 22}, kind.size}, false,
                                                           GetIsland(), BuildingSource::Shop, BuildingImageData());
    EXPECT_TRUE(preview->CanPlace());
    EXPECT_EQ(preview->GetBoostTiles(), 3);
    // A move to the tile where the preview already stands is ignored, and the flip that comes with
    // it too. Only the next move, to another tile, turns it.
    preview->MoveTo({20, 22}, true);
    EXPECT_FALSE(preview->IsFlipped());
    preview->MoveTo({20, 23}, true);
    EXPECT_TRUE(preview->IsFlipped());
    EXPECT_FALSE(preview->CanPlace()); // the road
    preview->MoveTo({20, 27}, true);
    preview->SetTutorialPlacementCondition([](const BuildingPreview&) { return false; });
    EXPECT_FALSE(preview->CanPlace());
}

// The cases build on each other with the same two buildings. 25 percent turns 8 places into 10, 5
// jobs into 7 (6.25 rounded up) and 9 cash into 11. 140 counts as 100 and doubles them, and -5
// counts as none. When the boost falls from 140 to -5, people and employees above the new limits
// have to be gone before Play runs.
TEST_F(BuildingKindsTest, ABoostCountsUpToAHundredPercentAndItsPeopleLeaveWithIt) {
    const auto& cottage = Build<ResidentialBuilding>("cottage", {19, 22});
    const auto& bakery = Build<CommercialBuilding>("bakery", {19, 25});
    const struct {
        int boost, housing, jobs, cash;
    } cases[] = {{25, 10, 7, 11}, {50, 12, 8, 14}, {140, 16, 10, 18}, {-5, 8, 5, 9}};
    for (const auto& [boost, housing, jobs, cash] : cases) {
        SCOPED_TRACE(boost);
        // The same key replaces the boost of the case before. If they added up, 25 and 50 would
        // give 14 places instead of 12.
        GetIsland().GetBoostGrid().SetBoost("tower", {{20, 26}, {8, 8}}, boost);
        EXPECT_LE(cottage.GetPeople(), housing);
        EXPECT_LE(bakery.GetEmployees(), jobs);
        Play(45);
        EXPECT_EQ(cottage.GetPeople(), housing);
        EXPECT_EQ(bakery.GetEmployees(), jobs);
        EXPECT_EQ(bakery.GetProfitPerInterval().GetValue(CurrencyType::Cash), cash);
    }
}

TEST_F(BuildingKindsTest, OnlyInOldCitiesEachIslandHasAllTheHappinessForItself) {
    const auto buildHomes = [this](int count) {
        for (int i = 0; i < count; ++i) {
            GetMayor().Build("cottage");
        }
    };
    buildHomes(4);
    GetMayor().MoveTo(IslandId::IslandB);
    GetMayor().DrawStreets();
    buildHomes(6);
    Play(30);
    const int happiness = Get<GameState>().GetHappiness();
    // The six homes on the second island must have more room than there is happiness, or the sum
    // at the end would not hold.
    ASSERT_LT(happiness, 6 * 8);
    EXPECT_EQ(Get<GameState>().GetPopulation(), happiness);

    // A city first played in major version 3 does not share its happiness between islands. The
    // four homes on the first island fill up with 32 people, and the second island can use the
    // whole happiness again.
    ComeBackAfter(0, [](StorageDictionary root) { root.GetStorageDict("FirstVersion").Set("Major", 3); });
    Play(30);
    EXPECT_EQ(Get<GameState>().GetPopulation(), 4 * 8 + happiness);
}

TEST_F(BuildingKindsTest, EndlessFiguresInADamagedSaveDoNotHoldUpTheGame) {
    AnyBuilding& lighthouse = Build("lighthouse", {20, 22});
    lighthouse.StartUpgrade(lighthouse.GetTimedUpgradeCost(), false); // meanwhile its figures are those of the save
    Build<CommercialBuilding>("bakery", {23, 22})
        .GetProfitCollectionHandler()
        .AddProfit(std::make_shared<MultiTapProfitCollectBehaviour>(Currency::SilverKeyCurrency(1'000'000'000'000),
                                                                    CurrenciesEarnedReason::UnitTest, 1'000'000'000));
    ComeBackAfter(0, [](StorageDictionary root) {
        auto grid = root.GetStorageDict("IslandsManager").GetStorageDict("IslandA").GetStorageDict("IsometricGrid");
        grid.GetStorageDict("(20,22)").GetStorageDict("GridTile").Set("CurrentBoostTiles", 100'000'000);
        root.GetStorageDict("BuildingWarehouseManager").Set("UnlockedSlots", 2'000'000'000);
    });
    // The trillion waiting keys have to reach the balance without a billion taps being worked
    // through one by one.
    EXPECT_TRUE(At({23, 22}).TryMoveToWarehouse());
    EXPECT_GT(Has(CurrencyType::SilverKey), 1'000'000'000'000); // with those of the upgrade
    EXPECT_LE(Get<BuildingWarehouseManager>().GetVacantUnlockedSlots(), 1000);
}

} // namespace
