/*
 * Publishes a city as visiting data and reads it back as the city a visitor sees. Publish writes
 * the tree; Visit turns it into text and hands it to Read, which packs it and creates a
 * VisitingGame, or gets null when the data is refused. Some tests compare the copy with the
 * owner's city, others change the tree in between to see what the reader accepts. The visited city
 * uses the dependencies of the running game, so popups, clock and log are those of the player's
 * own city.
 */
#include "Engine/Base/Encoding.h"
#include "Model/Services/Backend/SaveBlob.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "Model/World/Traffic/RoadAgentManager.h"
#include "Model/World/Trains/TrainRegistration.h"
#include "Model/World/Visiting/VisitingDataWriter.h"
#include "Model/World/Visiting/VisitingGame.h"
#include "Model/World/Visiting/VisitingTrainStationBuilding.h"
#include "Storage/SaveFormat.h"
#include "Storage/StorageController.h"
#include "Support/Damage.h"
#include "Support/PlayedCity.h"
#include "Support/PopupAnswer.h"
#include "Support/TownPlanner.h"

#include <gtest/gtest.h>

#include <set>

namespace {

using namespace vtl;

class VisitingGameTest : public testing::Test {
protected:
    void BuildTown(int blocks) const {
        // Needs a name: a temporary would be gone at the end of the line, before the town is
        // built.
        const tests::PopupAnswer answer(city.Get<PopupManager>());
        city.game->ReachLevel(20);
        tests::TownPlanner(*city.game->model->GetGame(), 1).BuildTown(blocks);
        city.Wait(8);
    }
    StorageDictionary Publish() const { return VisitingDataWriter(city.Get<IslandsManager>()).Finish(); }
    std::unique_ptr<VisitingGame> Read(const std::string& text) const {
        return VisitingGame::CreateFromVisitingDataPayload(PackBlob(text), city.Get<VisitingGameDependencies>());
    }
    std::unique_ptr<VisitingGame> Visit(const StorageDictionary& root) const {
        return Read(StorageController::StorageToString(root));
    }
    // Tests write through the result into the tree they then visit. This works because copied
    // dictionaries share their nodes, although root is passed by value.
    static StorageDictionary GetGrid(StorageDictionary root) {
        return root.GetStorageDict("IslandsManager").GetStorageDict("IslandA").GetStorageDict("IsometricGrid");
    }
    static const GridObjectCollection& GetObjects(VisitingGame& visited) {
        return visited.GetIslandsManager().GetBaseIsland(IslandId::IslandA)->GetGridObjectCollection();
    }

    tests::PlayedCity city;
};

TEST_F(VisitingGameTest, AVisitorSeesWhatTheOwnerHas) {
    BuildTown(8);
    const auto visited = Visit(Publish());
    ASSERT_TRUE(visited);
    const GridObjectCollection &own = city.GetIsland().GetGridObjectCollection(), &seen = GetObjects(*visited);
    // Has to stop the test on a difference, because the loop below uses the same index for both
    // lists.
    ASSERT_EQ(seen.GetBuildings().size(), own.GetBuildings().size());
    for (std::size_t i = 0; i < own.GetBuildings().size(); ++i) {
        const AnyBuilding &original = *own.GetBuildings()[i], &copy = *seen.GetBuildings()[i];
        EXPECT_EQ(copy.GetArea(), original.GetArea());
        EXPECT_EQ(copy.GetWarnings(), original.GetWarnings()) << original.GetProperties().baseKey;
        // Both buildings are written out as visiting records and compared as bytes, so whatever a
        // record holds must survive the trip in the same form.
        EXPECT_EQ(SerializeObject(CreateVisitingRecord(copy).GetInternalDictionary()),
                  SerializeObject(CreateVisitingRecord(original).GetInternalDictionary()));
    }
    EXPECT_EQ(seen.GetRoads().size(), own.GetRoads().size());
    EXPECT_EQ(seen.FindSpecialBuildings<PortalBuilding>().size(), own.FindSpecialBuildings<PortalBuilding>().size());
    EXPECT_EQ(visited->GetPopulation(), city.Get<GameState>().GetPopulation());
    EXPECT_TRUE(visited->GetWorldMap().GetIsland(IslandId::IslandA)->HasBeenRevealed());
    // The town stands on the first island, and the visitor's map must not show the second as
    // revealed.
    EXPECT_FALSE(visited->GetWorldMap().GetIsland(IslandId::IslandB)->HasBeenRevealed());
}

TEST_F(VisitingGameTest, TrainsGoRoundAgainAndAgainUntilTheVisitEnds) {
    BuildTown(8);
    const auto visited = Visit(Publish());
    const auto* station = GetObjects(*visited).FindBuilding<VisitingTrainStationBuilding>();
    // A station without a closed round has length 0, and its train would not move.
    ASSERT_TRUE(station && station->GetTrackLength() > 0);
    // Eight steps of a fifth of a round cover more than one and a half rounds. The head's tile is
    // noted after each step.
    const auto countPlaces = [&] {
        std::unordered_set<GridIndex> places;
        for (int second = 0; second < 8; ++second) {
            city.game->app.clock.Advance(station->GetProfitDurationSeconds() / 5);
            city.Wait(1);
            TrainAgent& head = *station->GetTrainRegistration()->GetHeadSection();
            head.UpdatePositionAndAngle();
            places.insert(head.GetPosition().ToIndex());
        }
        return places.size();
    };
    EXPECT_GT(countPlaces(), 2);
    // Nobody collects profits during a visit, so a train that waited for that at the platform
    // would fail this second count.
    EXPECT_GT(countPlaces(), 2);
    visited->Release();
    // Lets the round in progress run out after the release. Only the next count must find the
    // train standing on one tile.
    countPlaces();
    EXPECT_EQ(countPlaces(), 1);
}

TEST_F(VisitingGameTest, TheSameCityGivesTheSameTextAfterARestart) {
    city.GetMayor().Build("bakery", GridIndex{20, 22});
    const std::string before = StorageController::StorageToString(Publish());
    city.ComeBackAfter(0);
    // Compares the whole text, so the order of the entries has to survive the restart as well as
    // their values.
    EXPECT_EQ(StorageController::StorageToString(Publish()), before);
}

TEST_F(VisitingGameTest, AVisitedBuildingTellsOfItselfAndCannotBeChanged) {
    city.GetMayor().Build("cottage");
    const auto visited = Visit(Publish());
    AnyBuilding& home = *GetObjects(*visited).FindBuilding();
    // Changes to a visited building end in an exception and are not silently ignored.
    EXPECT_THROW(home.StartUpgrade(Currency::CashCurrency(1), true), engine::Error);
    EXPECT_THROW(home.TryMoveToWarehouse(), engine::Error);
    EXPECT_THROW(home.StartDemolishing(), engine::Error);
    EXPECT_THROW(home.MoveTo({20, 28}, false), engine::Error);
    EXPECT_THROW(home.Destroy(), engine::Error);
    home.OnLongPressed();
    home.OnPressed();
    const auto popup = city.Get<PopupManager>().GetTopPopupRequest();
    EXPECT_TRUE(std::dynamic_pointer_cast<InfoBuildingPopupRequest>(popup));
    // The context tells the popup that it shows a visited building and not one of the player's
    // own.
    EXPECT_EQ(popup->GetContext(), GameContext::Visiting);
}

TEST_F(VisitingGameTest, AStrangersRecordStartsNoWork) {
    city.GetMayor().Earn(Currency::CashCurrency(100'000));
    AnyBuilding& own = city.GetMayor().Build("cottage");
    own.StartUpgrade(own.GetTimedUpgradeCost(), false);
    // Takes the owner's full save record, with an upgrade under way, and puts it where the
    // visiting record of the same building was. The level is set far beyond the maximum.
    StorageDictionary root = Publish(), record = own.Serialize();
    record.Set("level", 1'000'000);
    GetGrid(root).GetStorageDict(ToText(own.GetArea().index)).Set("GridTile", record);

    const auto visited = Visit(root);
    const AnyBuilding& home = *GetObjects(*visited).FindBuilding();
    // Makes sure that the owner's upgrade is still running, so that the check on the copy means
    // something.
    ASSERT_TRUE(own.IsUpgrading());
    EXPECT_FALSE(home.IsUpgrading());
    // The level of 1,000,000 is cut down to the highest one the building has.
    EXPECT_EQ(home.GetCurrentLevel(), own.GetBuildingProperties().maximumLevel);
}

TEST_F(VisitingGameTest, AStrangerPlacesNoSceneryOfAnEvent) {
    const GridIndex place = city.GetMayor().Build("cottage").GetArea().index;
    const StorageDictionary root = Publish();
    // Changes only the name in the cottage's entry, so that it asks for an event's scenery in the
    // same place.
    GetGrid(root).GetStorageDict(ToText(place)).Set("PrefabName", "azalea");
    const auto visited = Visit(root);
    const auto* found =
        visited->GetIslandsManager().GetBaseIsland(IslandId::IslandA)->GetIsometricGrid().GetGridObject(place);
    // The place may be empty or hold something else. The null check comes first, since nothing may
    // have been built there.
    EXPECT_TRUE(!found || found->GetProperties().baseKey != "azalea");
}

TEST_F(VisitingGameTest, WhatUnpacksToTooMuchIsRefused) {
    StorageDictionary root = Publish();
    // The text is base64, which makes four characters out of three bytes. Padding of three
    // quarters of the limit therefore fills it alone, and the rest of the city goes beyond.
    root.Set("Padding", std::string(VisitingGame::MaxUnpackedSize * 3 / 4, 'x'));
    EXPECT_FALSE(Visit(root));
    // Refusal gives a null game and a warning in the log, not an exception.
    EXPECT_TRUE(city.game->app.log.Expect(engine::LogType::Warning, "Failed to read the visiting data"));
}

// Bytes of the tree are damaged, and numbers in it are replaced, which more often leaves a city that can be built.
TEST_F(VisitingGameTest, DamagedCitiesAreBuiltOrRefused) {
    BuildTown(2);
    const std::string bytes = SerializeObject(Publish().GetInternalDictionary());
    // A fixed seed gives the same replacements on every run, so a failure can be repeated.
    std::mt19937 random(3);
    int round = 0, built = 0;
    tests::ForManyDamaged(bytes, [&](const std::string& damaged) {
        if (++round % 6 != 0) {
            return; // building fourteen islands takes its time
        }
        // Read afresh from the intact bytes each time, so that the changes of one round do not add
        // up with those of the next.
        const engine::Value tree = DeserializeObject(bytes);
        tests::ScrambleNumbers(*tree.GetNode()->Find("IslandsManager")->GetNode(), random);
        // Rounds 12, 24 and so on use the damaged bytes; 6, 18, 30 and so on use the tree with
        // replaced numbers.
        if (const auto visited = Read(engine::ToBase64(round % 12 == 0 ? damaged : SerializeObject(tree)))) {
            // Reading is not enough: the island is opened and run for a second, so that bad values
            // get the chance to do harm.
            visited->GetIslandsManager().OpenIsland(IslandId::IslandA);
            city.Wait(1);
            built += visited->GetHappiness() >= 0 ? 1 : 0;
        }
    });
    // Guards against a reader that passes by refusing nearly everything.
    EXPECT_GT(built, 10);
    // Drops only the messages about unknown road types, which such data is bound to cause. Others
    // stay in the log.
    std::erase_if(city.game->app.log.messages, [](const engine::LogMessage& message) {
        return message.text.find("BaseRoadTypeData") != std::string::npos; // roads that the game has never heard of
    });
}

} // namespace
