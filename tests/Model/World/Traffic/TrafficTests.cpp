/*
 * Exercises roads and the walkers on them, from the ways a single tile offers to cars, pedestrians
 * and boats that travel, vanish and are replaced. Tests draw roads through the mayor or a road
 * builder process, let time pass with Drive, and then ask the island for its paths and walkers.
 * The fixture's city comes with a street, which several tests remove first so that only their own
 * roads count. Walkers are held by shared pointers, so a test can still ask one whether it was
 * removed.
 */
#include "Foundation/Collections/Copies.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/Traffic/PathsGrid.h"
#include "Model/World/Traffic/RoadAgentManager.h"
#include "Model/World/Traffic/Walker.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

#include <unordered_set>

using namespace vtl;

namespace {

class TrafficTest : public testing::Test {
protected:
    // Each corner is joined to the next by a straight run, and a single corner gives one tile.
    // RoadType::None takes roads away.
    void Draw(const std::vector<GridIndex>& corners, RoadType type = RoadType::Road) const {
        city.GetMayor().DrawRoad(corners, type);
    }
    Walkers Find(WalkerType type) const {
        return city.GetIsland().GetWalkerSpawnerManager().FindWalkers(
            [=](const Walker& walker) { return walker.GetWalkerType() == type; });
    }
    // "NW>SE" for each way.
    std::string GetWays(GridIndex tile, WalkerType type = WalkerType::Car) const {
        // The ways keep the order in which the grid lists them, so the expected strings depend on
        // that order too.
        std::string ways;
        for (const RoadAgentPath& path : city.GetIsland().GetPathsGrid().GetWalkerPathsAtIndex(tile, type)) {
            ways += (ways.empty() ? "" : " ") + engine::ToText(path.GetEntryDirection()) + ">" +
                    engine::ToText(path.GetExitDirection());
        }
        return ways;
    }
    // As their views do, at a tile a second.
    void Drive(double seconds) const {
        city.game->app.clock.Advance(seconds);
        city.game->app.RunFrames();
        // Walks over a copy of the list, because an update may remove an agent or bring a new one
        // while the loop is running.
        for (const auto& agent : QuorLinq::ToList(city.GetIsland().GetRoadAgentManager().GetRoadAgents())) {
            // The 1 is the speed and not the time step; the time comes from the clock that was
            // advanced above.
            agent->Update(1);
        }
    }

    tests::PlayedCity city; // has a street of 16 tiles along v = 23
};

TEST_F(TrafficTest, ATileOffersTheWaysThatItsNeighboursAllow) {
    // Directions name sides of a tile: NW is u - 1, SE is u + 1, NE is v - 1 and SW is v + 1. This
    // run crosses the street at (20,23), where each of the four sides leads to the three others,
    // giving 12 ways.
    Draw({{20, 22}, {20, 24}});
    Draw({{28, 28}});
    Draw({{24, 22}, {24, 21}}, RoadType::OneWayRoad);
    EXPECT_EQ(GetWays({18, 23}), "NW>SE SE>NW");
    // At the end of the street the only way goes back out of the side it came in by.
    EXPECT_EQ(GetWays({16, 23}), "SE>SE");
    EXPECT_EQ(GetWays({20, 23}), "NW>NE NW>SE NW>SW NE>NW NE>SE NE>SW SE>NW SE>NE SE>SW SW>NW SW>NE SW>SE");
    EXPECT_EQ(GetWays({28, 28}), "");
    // The one-way road leads from (24,21) through (24,22) into the street. Its first tile has no
    // side to enter by, and (24,23) below offers no way back out to NE.
    EXPECT_EQ(GetWays({24, 21}), "None>SW");
    EXPECT_EQ(GetWays({24, 22}), "NE>SW");
    EXPECT_EQ(GetWays({24, 23}), "NW>SE NE>NW NE>SE SE>NW");
    // Each side loses one of its two turns: NW>NE, NE>SE, SE>SW and SW>NW are absent, which leaves
    // 8 of the 12 ways.
    EXPECT_EQ(GetWays({20, 23}, WalkerType::Pedestrian),
              "NW>SE NW>SW NE>NW NE>SW SE>NW SE>NE SW>NE SW>SE"); // never aslant
}

TEST_F(TrafficTest, EveryWayBeginsWhereThoseOfItsNeighbourEnd) {
    // Each of the three networks has corners, a loose end and a place where ways meet. The path,
    // for instance, crosses itself at (28,17) and ends at (28,16).
    Draw({{20, 20}, {26, 20}, {26, 26}, {20, 26}, {20, 19}});
    Draw({{17, 17}, {30, 17}, {30, 19}, {28, 19}, {28, 16}}, RoadType::Path);
    Draw({{17, 29}, {30, 29}, {30, 31}, {28, 31}, {28, 28}}, RoadType::River);
    const PathsGrid& grid = city.GetIsland().GetPathsGrid();
    for (const WalkerType type : {WalkerType::Car, WalkerType::Pedestrian, WalkerType::Boat}) {
        // Without any tiles the loops below would pass without checking anything.
        ASSERT_FALSE(grid.GetSpawnableIndices(type).empty());
        for (const GridIndex tile : grid.GetSpawnableIndices(type)) {
            for (const RoadAgentPath& path : grid.GetWalkerPathsAtIndex(tile, type)) {
                // Leaving a tile towards SE means entering the next one from its NW side, hence
                // the opposite direction.
                auto following = grid.GetWalkerPathsFromDirectionAtIndex(path.GetExitIndex(), type,
                                                                         Opposite(path.GetExitDirection()));
                EXPECT_FALSE(following.empty()) << ToText(tile);
                for (const RoadAgentPath& next : following) {
                    // No way within a tile is 99 long, and without a loop the position stays at
                    // the end. So this compares the end of one way with the start of the next.
                    EXPECT_LT(path.GetWaypointPath().GetPosition(99, false).DistanceTo(
                                  next.GetWaypointPath().GetPosition(0, false)),
                              0.001)
                        << ToText(tile);
                }
            }
        }
    }
}

TEST_F(TrafficTest, ACarFindsEveryStreetAndNeverLeavesTheRoad) {
    Draw({{20, 20}, {26, 20}, {26, 26}, {20, 26}, {20, 20}});
    const auto car = Find(WalkerType::Car).at(0);
    std::unordered_set<GridIndex> visited;
    // 4000 steps of 0.2 seconds at a tile a second make about 800 tiles of driving, with some five
    // looks at the car on each tile.
    for (int step = 0; step < 4000; ++step) {
        Drive(0.2);
        ASSERT_FALSE(car->IsRemoved());
        ASSERT_NE(city.GetIsland().GetRoadsGrid().GetRoad(car->GetPosition().ToIndex()), nullptr);
        visited.insert(car->GetPosition().ToIndex());
    }
    // Each visited tile was seen to have a road, so equal numbers mean that no street was left
    // out.
    EXPECT_EQ(visited.size(), city.GetIsland().GetGridObjectCollection().GetRoads().size());
}

TEST_F(TrafficTest, CarsKeepRightAndLookWhereTheyGo) {
    const auto car = Find(WalkerType::Car).at(0);
    int checked = 0;
    for (int step = 0; step < 400; ++step) {
        const GridPoint before = car->GetPosition();
        Drive(0.1);
        // Leaves out the first steps and both ends of the street, which runs from u = 16 to 31,
        // because cars turn round there and have other angles.
        if (const GridPoint now = car->GetPosition(); step > 10 && now.u > 19 && now.u < 29) {
            const bool goesUp = now.u > before.u;
            EXPECT_NEAR(car->GetAngle(), goesUp ? 305 : 125, 1);
            // The middle of the street is v = 23.5. Cars with rising u keep to the side of larger
            // v, those coming back to the other.
            EXPECT_EQ(now.v > 23.5f, goesUp);
            ++checked;
        }
    }
    EXPECT_GT(checked, 100);
}

TEST_F(TrafficTest, CarsGoRoundAOneWayRingInOneDirection) {
    Draw({{16, 23}, {31, 23}}, RoadType::None);
    // The edge of a 5 by 5 square has 25 - 9 = 16 tiles, listed in order round the ring.
    const std::vector<GridIndex> ring = GridArea{{24, 24}, {5, 5}}.GetEdgeIndices();
    const auto process = city.GetIsland().GetRoadBuilder().StartProcess(RoadType::Road);
    process->SetRoadType(RoadType::OneWayRoad);
    for (std::size_t i = 0; i < ring.size(); ++i) {
        process->PlaceRoad(ring[i], false, false);
        // A tile is placed before it is turned towards its successor. The remainder makes the last
        // tile point at the first and so closes the ring.
        process->TryRotateRoad(ring[i], ring[i].GetSingleMoveDirection(ring[(i + 1) % ring.size()]));
    }
    process->ApplyRoads();

    const auto car = Find(WalkerType::Car).at(0);
    Drive(0.3);
    int tiles = 0;
    for (int step = 0; step < 200; ++step) {
        const int before = QuorLinq::IndexOf(ring, car->GetPosition().ToIndex());
        Drive(0.2);
        // Adding 16 before the remainder carries a step over the end of the list: from 15 to 0
        // gives (0 - 15 + 16) % 16 = 1. A step backwards gives 15 and fails the check below.
        const int advance = (QuorLinq::IndexOf(ring, car->GetPosition().ToIndex()) - before + 16) % 16;
        ASSERT_LE(advance, 1);
        tiles += advance;
    }
    // 200 steps of 0.2 seconds are about 40 tiles, so the car must get more than twice round the
    // 16.
    EXPECT_GT(tiles, 32);
}

TEST_F(TrafficTest, WalkersComeAndGoWithTheRoads) {
    EXPECT_EQ(Find(WalkerType::Car).size(), 2);
    EXPECT_EQ(Find(WalkerType::Pedestrian).size(), 5);
    EXPECT_TRUE(Find(WalkerType::Boat).empty());
    Draw({{16, 30}, {31, 30}}, RoadType::River);
    city.ComeBackAfter(60);
    EXPECT_EQ(Find(WalkerType::Car).size(), 2);
    EXPECT_EQ(Find(WalkerType::Boat).size(), 1);

    int removals = 0;
    city.GetIsland().GetRoadAgentManager().RoadAgentRemovedEvent.Subscribe([&](RoadAgent&) { ++removals; });
    Draw({{16, 23}, {31, 23}}, RoadType::None);
    // The 2 cars and 5 pedestrians go as soon as the street does. The boat on the river is the one
    // agent that stays.
    EXPECT_EQ(removals, 7);
    EXPECT_EQ(city.GetIsland().GetRoadAgentManager().GetRoadAgents().size(), 1);
}

TEST_F(TrafficTest, OneWhoseRoadIsTakenAwayIsReplacedElsewhere) {
    // One process takes the street away and lays another of the same length at v = 28, so both
    // changes arrive together in ApplyRoads.
    const auto process = city.GetIsland().GetRoadBuilder().StartProcess(RoadType::Road);
    for (int u = 16; u < 32; ++u) {
        process->RemoveRoad({u, 23});
        process->PlaceRoad({u, 28}, false, false);
    }
    process->ApplyRoads();
    // Taken after the change: the cars are still there although their road is gone, and are
    // replaced only as time passes.
    const Walkers stranded = Find(WalkerType::Car);
    Drive(600);
    ASSERT_EQ(Find(WalkerType::Car).size(), 2);
    for (const auto& car : Find(WalkerType::Car)) {
        EXPECT_EQ(car->GetPosition().ToIndex().v, 28);
    }
    EXPECT_TRUE(stranded.at(0)->IsRemoved());
}

TEST_F(TrafficTest, OpeningAnIslandReplacesAThirdOfItsWalkers) {
    Draw({{16, 28}, {29, 28}});
    const Walkers people = Find(WalkerType::Pedestrian);
    ASSERT_EQ(people.size(), 10);
    city.GetIsland().OpenIsland();
    // A third of 10, rounded down, is 3. The last in the list is among them, and new walkers bring
    // the number back to 10.
    EXPECT_EQ(QuorLinq::Count(people, &Walker::IsRemoved), 3);
    EXPECT_TRUE(people.back()->IsRemoved());
    EXPECT_EQ(Find(WalkerType::Pedestrian).size(), 10);
}

TEST_F(TrafficTest, ABuildingBringsItsOwnCarAsSoonAsThereIsARoadForIt) {
    Draw({{16, 23}, {31, 23}}, RoadType::None);
    auto& parlour = city.GetMayor().Build<AnyBuilding>("iceCreamParlour", GridIndex{20, 20});
    // The reservation exists from the start and has no agent until a road can take the van.
    const auto reservation = parlour.GetReservations().at(0);
    EXPECT_EQ(reservation->properties.baseKey, "iceCreamVan");
    EXPECT_EQ(reservation->roadAgent, nullptr);

    Draw({{16, 23}, {18, 23}});
    Draw({{16, 26}, {17, 26}});
    EXPECT_TRUE(Find(WalkerType::Car).empty()); // both are too short for a van
    Draw({{16, 26}, {17, 26}}, RoadType::None);
    // Joins the tiles 16 to 18 to make a street of six, which is long enough.
    Draw({{19, 23}, {21, 23}});
    ASSERT_EQ(Find(WalkerType::Car).size(), 1);
    EXPECT_EQ(reservation->roadAgent, Find(WalkerType::Car).front());
    // The van belongs to the building, so it leaves the street with it.
    ASSERT_TRUE(parlour.TryMoveToWarehouse());
    EXPECT_TRUE(Find(WalkerType::Car).empty());
}

} // namespace
