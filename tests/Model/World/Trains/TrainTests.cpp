/*
 * Runs train stations in a played city, from laying the rails to collecting the pay. A station's
 * own track and the rails around it must form a closed round; its length then sets the duration
 * and the profit, and a timing process drives the train along it. Changed rails or a moved station
 * make the station look for its route again. Most tests start from the fixture's station, close a
 * round, wait for the train to leave and then compare lengths, times and positions.
 */
#include "Model/World/Trains/TrainStationBuilding.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Foundation/Collections/Copies.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Trains/TrainAgentManager.h"
#include "Model/World/Trains/TrainRegistration.h"
#include "Model/World/Trains/TrainsBuildingShopManager.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

#include <unordered_set>

using namespace vtl;

namespace {

// A mirrored station whose track runs from (20,29) up to (20,27), with people to work in it.
class TrainTest : public testing::Test {
protected:
    static constexpr GridIndex Place{20, 29};
    static constexpr int LoopLength = 15; // all of its 16 tiles but the middle of the platform

    TrainTest() {
        for (const int u : {17, 19, 21, 23}) {
            city.GetMayor().Build("cottage", GridIndex{u, 22});
        }
        // The last argument of Move turns the station, so it is built first and then moved to the
        // place where it already stands.
        city.GetMayor().Move(city.GetMayor().Build("villageStation", Place), Place, true);
    }

    TrainStationBuilding& GetStation() const {
        return *city.GetIsland().GetGridObjectCollection().FindBuilding<TrainStationBuilding>();
    }
    TrainAgent& GetHead() const {
        TrainAgent& head = *GetStation().GetTrainRegistration()->GetHeadSection();
        // The position is worked out only on request, so it is brought up to date before a test
        // reads it.
        head.UpdatePositionAndAngle();
        return head;
    }
    void DrawRails(const std::vector<GridIndex>& corners) const {
        city.GetMayor().DrawRoad(corners, RoadType::Railroad);
    }
    // These corners give 13 rails, which with the 3 tiles of the station's track make the round of
    // 16.
    void CloseLoop() const { DrawRails({{20, 26}, {24, 26}, {24, 30}, {20, 30}}); }
    void WaitUntilItRuns() const {
        for (int i = 0; i < 60 && GetHead().IsStationary(); ++i) {
            city.Wait(1);
        }
        // In a helper, ASSERT leaves only the helper itself: the test is marked as failed but goes
        // on.
        ASSERT_FALSE(GetHead().IsStationary());
    }

    tests::PlayedCity city;
};

TEST_F(TrainTest, WithoutARoundTheTrainWaitsAtThePlatform) {
    DrawRails({{20, 26}, {24, 26}, {24, 30}, {21, 30}, {21, 28}}); // ends at the side of the track
    city.Wait(20);
    EXPECT_FALSE(GetStation().HasRoad());
    EXPECT_EQ(GetStation().GetTrackLength(), 0);
    EXPECT_EQ(GetStation().GetEmployees(), 0);
    EXPECT_TRUE(GetStation().GetProfitPerInterval().IsEmpty());
    // The middle of tile (20,27), the upper end of the station's track, is where the train waits.
    EXPECT_EQ(GetHead().GetPosition(), GridPoint(20.5f, 27.5f));
}

TEST_F(TrainTest, TheTrainMakesItsRoundAndTheStationPays) {
    CloseLoop();
    TrainStationBuilding& station = GetStation();
    ASSERT_EQ(station.GetTrackLength(), LoopLength);
    // Five seconds and four cash for each tile of length: 15 gives 75 seconds and 60 cash.
    EXPECT_EQ(station.GetProfitDurationSeconds(), LoopLength * 5);
    EXPECT_EQ(station.GetProfitPerInterval().GetValue(CurrencyType::Cash), LoopLength * 4);

    WaitUntilItRuns();
    std::unordered_set<GridIndex> visited;
    // 80 seconds leave a little room beyond the 75 of a round. The loop stops as soon as the
    // profit is there, when the train is back at the platform.
    for (int second = 0; second < 80 && !station.GetProfitCollectionHandler().HasProfit(); ++second) {
        visited.insert(GetHead().GetPosition().ToIndex());
        city.Wait(1);
    }
    EXPECT_EQ(visited.size(), 16);
    EXPECT_EQ(GetHead().GetPosition(), GridPoint(20.5f, 27.5f));
    EXPECT_TRUE(GetHead().IsStationary());

    const auto cash = city.GetCash();
    station.OnPressed();
    // The full 60 are paid only with all jobs taken, otherwise the share of jobs that are filled.
    // The half allows for rounding to whole cash.
    EXPECT_NEAR(double(city.GetCash() - cash), 60.0 * station.GetEmployees() / station.GetJobs(), 0.5);
    EXPECT_EQ(city.Get<GameStats>().LongestTrainStationTrackLengthCollected.GetValue(), LoopLength);
    // The train stood still until the profit was collected; collecting sends it on the next round.
    EXPECT_FALSE(GetHead().IsStationary());
}

TEST_F(TrainTest, OnlyAnotherRouteBeginsTheRoundAnew) {
    DrawRails({{20, 26}, {26, 26}, {26, 30}, {20, 30}});
    WaitUntilItRuns();
    const auto round = GetStation().GetProfitTimingProcess();
    DrawRails({{26, 26}, {29, 26}}); // a siding
    // The same process object means that the round went on. A siding leaves the route as it was.
    EXPECT_EQ(GetStation().GetProfitTimingProcess(), round);

    // A column of rails at u = 24 cuts the round from 20 tiles to 16. The station takes the
    // shorter route and its time is set anew.
    CloseLoop(); // a short cut
    EXPECT_EQ(GetStation().GetTrackLength(), LoopLength);
    EXPECT_EQ(GetStation().GetProfitTimingProcess()->GetDuration(), LoopLength * 5);

    // This tile lies on the short round and on the long one, so no route is left.
    city.GetMayor().DrawRoad({{22, 30}}, RoadType::None);
    EXPECT_FALSE(GetStation().HasRoad());
    EXPECT_EQ(GetStation().GetProfitTimingProcess(), nullptr);
}

TEST_F(TrainTest, TrainsCrossStreetsButDoNotTurnWhereRailsCross) {
    DrawRails({{20, 26}, {20, 25}, {26, 25}, {26, 21}, {28, 21}, {28, 30}, {20, 30}});
    const int length = GetStation().GetTrackLength();
    // 31 rails and 3 tiles of track make 34, less one as in LoopLength. The rails cross the street
    // at (26,23) and (28,23).
    EXPECT_EQ(length, 33);
    // This straight line crosses the round at (24,25) and (24,30). If trains could turn there, the
    // length would drop to 17.
    DrawRails({{24, 24}, {24, 31}});
    EXPECT_EQ(GetStation().GetTrackLength(), length);
}

TEST_F(TrainTest, TheLittleTrainOfTheParkNeedsNoRails) {
    const auto& station = city.GetMayor().Build<TrainStationBuilding>("parkStation", GridIndex{26, 29});
    const std::vector<GridIndex> round{{23, 29}, {22, 29}, {22, 31}, {28, 31}, {28, 29}, {27, 29}};
    DrawRails(round);
    EXPECT_FALSE(station.HasRoad());
    // The same round is drawn again as a path, which is what this station runs on: 13 tiles and 3
    // of its own, less one.
    city.GetMayor().DrawRoad(round, RoadType::Path);
    EXPECT_EQ(station.GetTrackLength(), LoopLength);
}

TEST_F(TrainTest, TheRoundGoesOnWhileTheGameIsClosed) {
    CloseLoop();
    WaitUntilItRuns();
    city.Wait(10);
    const double timeLeft = GetStation().GetProfitTimingProcess()->GetTimeLeft();
    city.ComeBackAfter(20);
    EXPECT_NEAR(GetStation().GetProfitTimingProcess()->GetTimeLeft(), timeLeft - 20, 1);
    // Some 30 of the 75 seconds have passed, about six tiles, which brings the head past the
    // corner at (24,26).
    EXPECT_GT(GetHead().GetPosition().u, 23);

    city.ComeBackAfter(30 * 24 * 3600);
    city.Wait(1);
    // After thirty days there is still one profit and not one for each round, because the next
    // round waits for the collecting.
    EXPECT_EQ(GetStation().GetProfitCollectionHandler().GetAllProfits().size(), 1);
}

TEST_F(TrainTest, TheTrackMovesAndTurnsWithTheStation) {
    CloseLoop();
    // Turning again lays the track along u, from (27,28) to (29,28), where the old rails do not
    // meet it.
    ASSERT_TRUE(city.GetMayor().Move(GetStation(), {29, 28}, true));
    EXPECT_EQ(GetStation().GetTrackLength(), 0);
    DrawRails({{26, 28}, {26, 30}, {30, 30}, {30, 28}});
    // 9 rails and 3 tiles of track are 12, less one.
    EXPECT_EQ(GetStation().GetTrackLength(), 11);
}

TEST_F(TrainTest, ARoundThroughAnotherStationComesAndGoesWithThatOne) {
    DrawRails({{20, 26}, {26, 26}, {26, 30}, {25, 30}});
    DrawRails({{21, 30}, {20, 30}});
    // This station is not turned, so its track fills the gap from (22,30) to (24,30). The round
    // then has 20 tiles and a length of 19.
    AnyBuilding& other = city.GetMayor().Build("villageStation", GridIndex{24, 30});
    EXPECT_EQ(GetStation().GetTrackLength(), 19);
    ASSERT_TRUE(other.TryMoveToWarehouse());
    EXPECT_EQ(GetStation().GetTrackLength(), 0);
}

TEST_F(TrainTest, UpgradesAddWagonsAndTheTrainGoesWithItsStation) {
    auto& grand = city.GetMayor().Build<TrainStationBuilding>("grandStation", GridIndex{30, 29});
    const auto train = grand.GetTrainRegistration();
    EXPECT_EQ(grand.GetTrainLength(), 5);
    int added = 0;
    train->WagonAddedEvent.Subscribe([&](const auto&) { ++added; });
    grand.StartUpgrade(Currency::GoldCurrency(0), true);
    EXPECT_EQ(added, 1);
    // Indices start at 0 with the head, so the sixth section has index 5 and trails it by five
    // sections' length.
    EXPECT_EQ(train->GetTailSection()->GetIndex(), 5);
    EXPECT_NEAR(train->GetTailSection()->GetPathOffset(), 5 * train->GetHeadSection()->GetSize(), 0.001);
    EXPECT_EQ(grand.GetReservations().size(), 3);

    int removed = 0;
    train->GetHeadSection()->RemovedEvent.Subscribe([&](TrainAgent&) { ++removed; });
    ASSERT_TRUE(grand.TryMoveToWarehouse());
    // The section must still bear an update after its station has gone, and RemovedEvent must not
    // fire again because of it.
    train->GetHeadSection()->UpdatePositionAndAngle(); // its view is still fading
    EXPECT_EQ(removed, 1);
    // The train that is left belongs to the fixture's village station.
    EXPECT_EQ(city.GetIsland().GetTrainAgentManager().GetTrainRegistrations().size(), 1);
}

TEST_F(TrainTest, EveryStationHasATrainAndRailsToRunOnWhenTheShopOffersIt) {
    const auto& buildings = GetSection<BuildingPropertiesList>(*city.game->model->GetGame());
    for (const auto* kind : buildings.GetBuildings(BuildingAvailability::Shop, BuildingType::TrainStation)) {
        EXPECT_NE(city.GetMayor().Build<TrainStationBuilding>(kind->baseKey).GetTrainRegistration(), nullptr);
    }
    // Rails have to be unlocked no later than the level at which the shop begins to offer trains.
    city.game->ReachLevel(
        city.Get<TrainsBuildingShopManager>().GetUnlockableFeatureLevelRequirement().GetUnlockLevel());
    EXPECT_TRUE(city.Get<RoadsManager>().IsRoadTypeUnlocked(RoadType::Railroad));
}

} // namespace
