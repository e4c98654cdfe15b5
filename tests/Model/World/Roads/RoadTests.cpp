/*
 * Draws roads in a played city and checks what becomes of them. A drawing is a process that
 * gathers its changes as previews; the island keeps its own roads until ApplyRoads, and Cancel
 * drops the draft. Results are read as a RoadTile, the kind seen on each side, and as layers,
 * whose connections tell whether traffic may enter or leave there. On this grid u + 1 lies to the
 * south-east and v + 1 to the south-west. Further cases restart the city and join a building's
 * door to the roads.
 */
#include "Model/World/Roads/Road.h"

#include "Model/World/Roads/BuildingRoadRegistration.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadPreview.h"
#include "Model/World/Roads/RoadSelectionPopupRequest.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class RoadTest : public testing::Test {
protected:
    const Road* GetRoad(GridIndex tile) const {
        return dynamic_cast<const Road*>(city.GetIsland().GetRoadsGrid().GetRoad(tile));
    }
    // The tile must have a road. A connection holds the kind, then whether one may enter from that
    // side, then whether one may leave by it.
    RoadLayerConnections GetConnections(GridIndex tile, std::size_t layer = 0) const {
        return GetRoad(tile)->GetRoadLayers().at(layer).GetConnections();
    }
    std::shared_ptr<RoadBuilderProcess> StartDrawing(RoadType type) const {
        auto process = city.GetIsland().GetRoadBuilder().StartProcess(type);
        // Set once more, so that this kind is drawn whatever StartProcess began with.
        process->SetRoadType(type);
        return process;
    }
    void Draw(const std::vector<GridIndex>& corners, RoadType type) const { city.GetMayor().DrawRoad(corners, type); }

    tests::PlayedCity city; // has a street along v = 23
};

TEST_F(RoadTest, TheCityKeepsItsRoadsUntilTheDrawingIsApplied) {
    const auto process = StartDrawing(RoadType::Road);
    EXPECT_FALSE(process->HasChanges());
    process->PlaceRoad({20, 24}, true, true);
    process->PlaceRoad({25, 23}, true, true); // a tap on a road takes it away
    process->PlaceRoad({2, 24}, true, true);  // not the player's land
    EXPECT_TRUE(process->HasChanges());
    // The draft joins {20, 23} to the new tile south-west of it and cuts {24, 23} off from the one
    // taken away.
    EXPECT_EQ(process->GetRoadPreview({20, 23})->GetRoadTile().sw, RoadType::Road);
    EXPECT_EQ(process->GetRoadPreview({24, 23})->GetRoadTile().se, RoadType::None);
    // A tile to be removed is still previewed with its present look, while a refused one has no
    // preview.
    EXPECT_EQ(process->GetRoadPreview({25, 23})->GetRoadTile(), GetRoad({25, 23})->GetRoadTile());
    EXPECT_EQ(process->GetRoadPreview({2, 24}), nullptr);
    EXPECT_EQ(GetRoad({20, 23})->GetRoadTile().sw, RoadType::None);

    const auto cash = city.GetCash();
    process->ApplyRoads();
    EXPECT_EQ(GetRoad({20, 23})->GetRoadTile(),
              (RoadTile{.nw = RoadType::Road, .sw = RoadType::Road, .se = RoadType::Road}));
    EXPECT_EQ(GetRoad({25, 23}), nullptr);
    EXPECT_EQ(GetRoad({24, 23})->GetRoadTile().se, RoadType::None);
    // One tile was built and one taken away, which leaves the cash as it was.
    EXPECT_EQ(city.GetCash(), cash);
    EXPECT_EQ(city.GetIsland().GetRoadBuilder().GetCurrentProcess(), nullptr);
}

TEST_F(RoadTest, GivingUpLeavesEverythingAsItWas) {
    const Road* before = GetRoad({20, 23});
    const auto process = StartDrawing(RoadType::Path);
    const RoadSelectionPopupRequest request(process, RoadType::Road);
    process->PlaceRoad({20, 23}, false, false);
    process->PlaceRoad({20, 24}, false, false);
    process->SetRoadType(RoadType::None);
    process->PlaceRoad({21, 23}, false, false);
    EXPECT_FALSE(process->CanUpdateIndex({21, 23}));
    process->Cancel();
    // Applying after a cancel must do nothing; the equal pointer below shows that the road was not
    // even replaced by one like it.
    process->ApplyRoads();
    EXPECT_EQ(GetRoad({20, 23}), before);
    EXPECT_NE(GetRoad({21, 23}), nullptr);
    EXPECT_EQ(GetRoad({20, 24}), nullptr);
    EXPECT_FALSE(request.IsValid());
}

TEST_F(RoadTest, ADragChangesATileOnceAndADraftThatIsErasedIsGone) {
    const auto process = StartDrawing(RoadType::Road);
    std::vector<std::string> seen;
    process->RoadPreviewAddedEvent.Subscribe([&](GridIndex tile, const auto&) { seen.push_back("+" + ToText(tile)); });
    process->RoadPreviewRemovedEvent.Subscribe(
        [&](GridIndex tile, const auto&) { seen.push_back("-" + ToText(tile)); });
    process->StartDragging();
    // This is a road of the same kind already, so no event is sent for it.
    process->PlaceRoad({20, 23}, false, false);
    process->PlaceRoad({20, 24}, false, false);
    // The tile is locked until the drag stops. Erasing the draft afterwards leaves nothing to
    // apply.
    EXPECT_FALSE(process->CanUpdateIndex({20, 24}));
    process->StopDragging();
    EXPECT_TRUE(process->CanUpdateIndex({20, 24}));
    process->RemoveRoad({20, 24});
    EXPECT_EQ(seen, (std::vector<std::string>{"+(20,24)", "-(20,24)"}));
    EXPECT_FALSE(process->HasChanges());
}

TEST_F(RoadTest, DrawingBeginsWithAKindThatThePlayerHas) {
    const RoadBuilder& builder = city.GetIsland().GetRoadBuilder();
    EXPECT_EQ(builder.EvaluateRoadType(RoadType::Path), RoadType::Path);
    EXPECT_EQ(builder.EvaluateRoadType(RoadType::Railroad), RoadType::Road);
    city.game->ReachLevel(10);
    EXPECT_EQ(builder.EvaluateRoadType(RoadType::Railroad), RoadType::Railroad);
}

TEST_F(RoadTest, TwoKindsCrossButNotThree) {
    Draw({{20, 22}, {20, 24}}, RoadType::Path);
    // Street and path already share this tile, so the river is refused.
    Draw({{20, 23}}, RoadType::River);
    EXPECT_EQ(GetRoad({20, 23})->GetRoadType(), RoadType::RoadOverPath);
    EXPECT_EQ(GetRoad({20, 23})->GetRoadTile(),
              (RoadTile{RoadType::Road, RoadType::Path, RoadType::Path, RoadType::Road}));
}

TEST_F(RoadTest, ARiverFlowsBelowABridgeButBoatsDoNot) {
    Draw({{20, 21}, {20, 25}}, RoadType::River);
    // Towards the bridge the river keeps its kind, but nothing may enter or leave; on the far side
    // both are allowed.
    EXPECT_EQ(GetConnections({20, 22}).sw, (RoadLayerConnection{RoadType::River, false, false}));
    EXPECT_EQ(GetConnections({20, 22}).ne, (RoadLayerConnection{RoadType::River, true, true}));
    EXPECT_EQ(GetConnections({20, 23}).se, (RoadLayerConnection{RoadType::Road, true, true}));
}

TEST_F(RoadTest, OneWayRoadsJoinUnlessTheyRunAgainstOrPastEachOther) {
    using enum Direction;
    // Heading NE, the first tile can be left towards the second (false, true); heading SW, it can
    // be entered from there (true, false). A second road that turns off to the NW still joins, but
    // head-on, diverging and parallel pairs get an empty connection.
    const struct {
        Direction first, second; // the second lies to the north-east
        RoadLayerConnection towardsSecond;
    } cases[] = {{NE, NE, {RoadType::Road, false, true}},
                 {SW, SW, {RoadType::Road, true, false}},
                 {NE, NW, {RoadType::Road, false, true}},
                 {NE, SW, {}},
                 {SW, NE, {}},
                 {NW, NW, {}}};
    // Drawn once; each round then turns the two tiles in a process of its own.
    Draw({{20, 28}, {20, 27}}, RoadType::OneWayRoad);
    for (const auto& [first, second, towardsSecond] : cases) {
        const auto process = StartDrawing(RoadType::OneWayRoad);
        process->TryRotateRoad({20, 28}, first);
        process->TryRotateRoad({20, 27}, second);
        process->ApplyRoads();
        EXPECT_EQ(GetConnections({20, 28}).ne, towardsSecond) << engine::ToText(first) << engine::ToText(second);
    }
}

TEST_F(RoadTest, ANewOneWayRoadFollowsItsNeighboursAndATapTurnsIt) {
    const auto process = StartDrawing(RoadType::OneWayRoad);
    // Reads the direction from the draft, where each tap builds on those before it, so the order
    // of the taps counts.
    const auto tap = [&](GridIndex tile) {
        process->PlaceRoad(tile, true, true);
        return process->GetRoadPreview(tile)->GetOneWayRoadLayer()->GetMoveDirection();
    };
    EXPECT_EQ(tap({20, 28}), Direction::NE); // alone
    EXPECT_EQ(tap({20, 22}), Direction::SW); // leads to the street
    EXPECT_EQ(tap({20, 21}), Direction::SW); // in line
    EXPECT_EQ(tap({19, 21}), Direction::SE); // towards one that passes by
    // A second tap on the same tile turns it by a quarter, from SE to SW.
    EXPECT_EQ(tap({19, 21}), Direction::SW);
}

TEST_F(RoadTest, ANewOneWayRoadLeadsToTheFirstStreetBesideIt) {
    constexpr GridIndex Tile{20, 28};
    using enum Direction;
    // The streets stay from case to case, so the larger set must come last. With a street on both
    // sides NW wins, although SE is drawn first.
    const struct {
        std::vector<Direction> streets;
        Direction heading;
    } cases[] = {{{SE}, SE}, {{SE, NW}, NW}};
    for (const auto& [streets, heading] : cases) {
        const auto process = StartDrawing(RoadType::Road);
        for (const Direction side : streets) {
            process->PlaceRoad(Tile.GetNeighbour(side), false, false);
        }
        process->SetRoadType(RoadType::OneWayRoad);
        process->PlaceRoad(Tile, true, true);
        EXPECT_EQ(process->GetRoadPreview(Tile)->GetOneWayRoadLayer()->GetMoveDirection(), heading);
        process->ApplyRoads();
        const bool entersStreet = heading == SE;
        // Heading SE, the tile can be left towards the street but not entered from it; the street
        // sees the reverse.
        EXPECT_EQ(GetConnections(Tile).se, (RoadLayerConnection{RoadType::Road, !entersStreet, true}));
        EXPECT_EQ(GetConnections({21, 28}).nw, (RoadLayerConnection{RoadType::Road, entersStreet, !entersStreet}));
        // Otherwise the next tap would turn the old one-way road instead of placing a new one.
        Draw({Tile}, RoadType::None);
    }
}

TEST_F(RoadTest, RoadsAreAsTheyWereAfterARestart) {
    Draw({{20, 21}, {20, 25}}, RoadType::Railroad);
    Draw({{24, 22}, {24, 20}}, RoadType::OneWayRoad);
    const auto describe = [&] {
        std::vector<std::pair<RoadLayers, RoadTile>> roads;
        for (const GridIndex tile : GridArea{{31, 31}, {16, 16}}.GetIndices()) {
            if (const Road* road = GetRoad(tile)) {
                roads.emplace_back(road->GetRoadLayers(), road->GetRoadTile());
            }
        }
        return roads;
    };
    const auto before = describe();
    city.ComeBackAfter(60);
    // The area covers 16 to 31 both ways: 16 tiles of street, the railroad's five less the one
    // where it crosses the street, and three of one-way road.
    EXPECT_EQ(before.size(), 16 + 4 + 3);
    EXPECT_EQ(describe(), before);
}

TEST_F(RoadTest, ASavedLayerOfAnUnknownKindIsLeftOut) {
    // Changes the saved state before it is loaded: node steps down to the tile's dictionary, whose
    // layers are then replaced by an unknown one and a plain road.
    city.ComeBackAfter(60, [](StorageDictionary node) {
        for (const auto* key : {"IslandsManager", "IslandA", "IsometricGrid", "(20,23)", "GridTile"}) {
            node = node.GetStorageDict(key);
        }
        std::vector<StorageDictionary> layers(2);
        layers[0].Set("RoadType", 1024);
        layers[1].SetEnum("RoadType", RoadType::Road);
        node.Set("RoadLayers", layers);
    });
    EXPECT_EQ(GetRoad({20, 23})->GetRoadType(), RoadType::Road);
    EXPECT_EQ(GetConnections({19, 23}).se, (RoadLayerConnection{RoadType::Road, false, false})); // it has no direction
    EXPECT_TRUE(city.game->app.log.Expect(engine::LogType::Error, "no BaseRoadTypeData available for RoadType '1024'"));
    EXPECT_TRUE(city.game->app.log.Expect(engine::LogType::Error, "This road layer will be ignored!"));
}

TEST_F(RoadTest, TheDoorOfAWorkingBuildingJoinsRoadsAtItsOpenSide) {
    const BuildingRoadConnectionData door{{0, -1}, RoadType::Road, Direction::NE, true};
    Island& island = city.GetIsland();
    BuildingRoadRegistration registration(
        island.GetRoadsConnectionGrid(), island.GetRoadsGrid(),
        BuildingRoadRegistration::CreateProviders({&door, 1}, {{21, 28}, {2, 2}}, true));
    EXPECT_FALSE(registration.UpdateRegistration(BuildingState::Constructing));
    EXPECT_TRUE(registration.GetRoadConnections(RoadType::Road).empty());

    EXPECT_TRUE(registration.UpdateRegistration(BuildingState::Normal));
    // The door comes out mirrored: NE in its data has become NW, so it opens towards {19, 28}.
    EXPECT_EQ(registration.GetRoadConnections(RoadType::Road),
              (std::vector{std::pair(GridIndex{20, 28}, Direction::NW)}));
    Draw({{19, 28}, {19, 29}, {20, 29}}, RoadType::Road);
    EXPECT_TRUE(GetConnections({19, 28}).se.canExit);
    // {20, 29} touches the door's tile too, but from the south-west, where it is closed.
    EXPECT_FALSE(GetConnections({20, 29}).ne.IsConnected());
    // No drawn road lies beside {20, 27}; the door's tile {20, 28} alone makes this true, until
    // demolishing takes it out.
    EXPECT_TRUE(island.GetRoadsGrid().IsIndexAdjacentToRoadType({20, 27}, RoadType::Any));

    EXPECT_TRUE(registration.UpdateRegistration(BuildingState::Demolishing));
    EXPECT_FALSE(island.GetRoadsGrid().IsIndexAdjacentToRoadType({20, 27}, RoadType::Any));
}

} // namespace
