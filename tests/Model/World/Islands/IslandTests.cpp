/*
 * Checks how the islands of a city are unlocked, opened, connected by portals and saved. Many
 * tests play a little, come back after a break and look at what the new start has made of the
 * save. ComeBackAfter can be given a function that edits the save in between, which is how damaged
 * saves and those of a later game are made. Subscriptions to events are made after such a restart
 * if they are to hear the new game. Errors expected in the log are taken out of it one by one or
 * forgiven together.
 */
#include "Model/Core/GameState/GameStats.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "Model/World/Visiting/VisitingDataWriter.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Storage/StorageDictionaryExtensions.h"
#include "Support/PlayedCity.h"

#include <gmock/gmock.h>

namespace {

using namespace vtl;
using enum IslandId;
using testing::ElementsAre;

class IslandTest : public testing::Test {
protected:
    IslandsManager& GetIslands() const { return city.Get<IslandsManager>(); }
    Island& GetIsland(IslandId id) const { return *GetIslands().GetIsland(id); }
    // Leads to one section of the first island's save. What is set through the returned dictionary
    // changes the save itself, though it is passed around by value.
    static StorageDictionary GetSaved(StorageDictionary root, std::string_view key) {
        return root.GetStorageDict("IslandsManager").GetStorageDict("IslandA").GetStorageDict(key);
    }

    tests::PlayedCity city;
};

TEST_F(IslandTest, ANewCityBeginsOnTheFirstIslandAndSeesItsNeighbours) {
    EXPECT_EQ(city.Get<OverworldManager>().GetCurrentIsland(), &GetIsland(IslandA));
    EXPECT_EQ(GetIslands().GetIslandsUnlocked(), 1);
    EXPECT_EQ(city.Get<GameState>().GetHappiness(), 20);
    std::vector<IslandId> toReveal;
    for (const IslandId id : IslandEnumExtensions::AllRegularIslandIds()) {
        if (city.Get<WorldMap>().GetIsland(id)->ShouldBeRevealed()) {
            toReveal.push_back(id);
        }
    }
    EXPECT_THAT(toReveal, ElementsAre(IslandB, IslandC));

    // Once shown, an island must not be revealed a second time, not even after a restart.
    city.Get<WorldMap>().GetIsland(IslandB)->SetRevealed();
    city.ComeBackAfter(60);
    EXPECT_FALSE(city.Get<WorldMap>().GetIsland(IslandB)->ShouldBeRevealed());
}

TEST_F(IslandTest, AnUnlockThatEndsWhileTheGameIsClosedIsAnnouncedAfterTheStart) {
    city.GetMayor().Earn(GetIsland(IslandC).GetTimedPrice());
    GetIsland(IslandC).StartUnlocking(GetIsland(IslandC).GetTimedPrice(), false);
    // The price was earned just before, so paying it brings the cash back to its starting amount.
    EXPECT_EQ(city.GetCash(), tests::PlayedCity::StartingCash);
    // A second start while the first is running is refused with an error, even as an instant one.
    GetIsland(IslandC).StartUnlocking({}, true);
    EXPECT_TRUE(city.game->app.log.Expect(engine::LogType::Error, "IslandC while its IslandLockState is 'Unlocking'"));

    city.ComeBackAfter(600);
    city.Wait(1);
    // The timer runs on while the game is closed: 600 seconds away and one second played leave
    // 1199 of 1800.
    EXPECT_NEAR(GetIsland(IslandC).GetUnlockUpspeedableProcess()->GetTimeLeft(), 1199, 1);
    city.ComeBackAfter(30 * 86400);
    std::vector<IslandId> unlocked;
    // Subscribed after the restart but before the game runs on, since the unlock is announced in
    // its first seconds.
    GetIslands().IslandUnlockedEvent.Subscribe([&](IslandId id) { unlocked.push_back(id); });
    city.Wait(2);
    EXPECT_THAT(unlocked, ElementsAre(IslandC));
    EXPECT_EQ(city.Get<GameState>().GetHappiness(), 50);
    EXPECT_EQ(city.Get<WorldMap>().GetNewIslandToOpen()->GetIslandId(), IslandC);
}

TEST_F(IslandTest, AnUnlockWhoseTimerIsMissingInTheSaveIsOver) {
    city.GetMayor().Earn(GetIsland(IslandC).GetTimedPrice());
    GetIsland(IslandC).StartUnlocking(GetIsland(IslandC).GetTimedPrice(), false);
    city.ComeBackAfter(60, [](StorageDictionary root) {
        // Leaves the island marked as unlocking with no timer that could ever end it. The start
        // has to finish the unlock, or the island would stay closed for good.
        root.GetStorageDict("IslandsManager").GetStorageDict("IslandC").Remove("UnlockUpspeedableProcess");
    });
    city.Wait(2);
    EXPECT_TRUE(GetIsland(IslandC).IsUnlocked());
}

TEST_F(IslandTest, AllIslandsCanBeUnlockedOneAfterTheOtherAndBuiltOn) {
    const tests::Mayor mayor = city.GetMayor();
    for (const auto& island : GetIslands().GetIslands()) {
        SCOPED_TRACE(engine::ToText(island->GetIslandId()));
        if (!island->IsUnlocked()) {
            // The islands are taken in the order of the list, so each one has to become unlockable
            // through those before it.
            ASSERT_TRUE(GetIslands().IsUnlockable(island->GetIslandId()));
            mayor.Earn(island->GetInstantPrice());
            island->StartUnlocking(island->GetInstantPrice(), true);
        }
        GetIslands().OpenIsland(island->GetIslandId());
        EXPECT_GE(island->GetExpansionManager().GetNumberOfUnlockedExpansions(), 4);
        for (const PortalBuilding* portal : island->GetGridObjectCollection().FindSpecialBuildings<PortalBuilding>()) {
            // Checked before the rest of the land is bought: an island's portals must not leave
            // the player on locked land on arrival, unless it is the main building.
            EXPECT_TRUE(portal->IsMainBuilding() || portal->IsOnUnlockedExpansion()) << "where the player arrives";
        }
        mayor.UnlockAllLand();
        const auto portals = island->GetGridObjectCollection().FindSpecialBuildings<PortalBuilding>();
        EXPECT_FALSE(portals.empty());
        for (const PortalBuilding* portal : portals) {
            EXPECT_TRUE(portal->IsOnUnlockedExpansion());
            EXPECT_TRUE(GetIslands().GetConnectedPortalBuilding(*portal));
        }
    }
    EXPECT_TRUE(GetIslands().AreAllIslandsUnlocked());
    EXPECT_TRUE(GetIslands().HasUnlockedAllExpansions());
    EXPECT_EQ(city.Get<GameStats>().NumberOfIslandsUnlocked.GetValue(), 13);
    // In the whole tour of the islands not a single warning or error may have been logged.
    EXPECT_THAT(city.game->app.log.messages,
                testing::Each(testing::Field(&engine::LogMessage::type, engine::LogType::Log)));
}

TEST_F(IslandTest, WhoReachesAPortalGetsTheLandAtItsOtherEnd) {
    GetIsland(IslandB).FinishUnlocking();
    // Finds the portal that leads to the second island; its counterpart there is the one whose
    // land is checked.
    const auto* home = GetIslands().FindSpecialBuilding<PortalBuilding>(
        [](const PortalBuilding& portal) { return portal.GetUnlocksIslandId() == IslandB; });
    const PortalBuilding* abroad = GetIslands().GetConnectedPortalBuilding(*home);
    EXPECT_FALSE(abroad->IsOnUnlockedExpansion());
    // Buys the land of the first island, which is still the current one. That includes the ground
    // of the portal at home, and this opens the block at the other end.
    city.GetMayor().UnlockAllLand();
    EXPECT_TRUE(abroad->IsOnUnlockedExpansion());
}

TEST_F(IslandTest, AGameBeginsWhereTheLastOneWasLeft) {
    std::vector<std::pair<BaseIsland*, BaseIsland*>> changes;
    city.Get<OverworldManager>().IslandChangedEvent.Subscribe(
        [&](auto* from, auto* to) { changes.emplace_back(from, to); });
    city.GetMayor().MoveTo(IslandB);
    GetIslands().OpenIsland(IslandB);
    GetIslands().OpenIsland(EventIsland01);
    GetIsland(IslandA).CloseIsland();
    // The move is the one change. Opening the island that is already open, opening the event
    // island and closing an island that isn't current are not reported.
    EXPECT_THAT(changes, ElementsAre(testing::Pair(&GetIsland(IslandA), &GetIsland(IslandB))));

    city.ComeBackAfter(60);
    ASSERT_EQ(GetIslands().GetCurrentIsland(), &GetIsland(IslandB));
    GetIsland(IslandB).CloseIsland();
    city.ComeBackAfter(60);
    // With the island closed the game begins without a current one, but still knows which was open
    // last.
    EXPECT_EQ(GetIslands().GetCurrentIsland(), nullptr);
    EXPECT_EQ(GetIslands().GetLastOpenedIsland(), IslandB);
}

TEST_F(IslandTest, AllIslandsAreOneEconomy) {
    city.GetMayor().Build("cottage");
    city.GetMayor().MoveTo(IslandB);
    city.GetMayor().DrawStreets();
    city.GetMayor().Build("cafe");
    city.Wait(30);
    EXPECT_TRUE(GetIslands().FindWalker([](const auto&) { return true; }));
    // The cafe's island has no inhabitants of its own, so its employees come from the cottage on
    // the first island.
    EXPECT_EQ(GetIsland(IslandB).GetIslandState().GetPopulation(), 0);
    EXPECT_GT(GetIsland(IslandB).GetIslandState().GetEmployees(), 0);
}

TEST_F(IslandTest, FiguresThatWentWrongAreCorrectedAtTheStart) {
    // There are no buildings, so 7 jobs can't be right. The start counts again, logs the error and
    // puts the figure back to 0.
    city.ComeBackAfter(60, [](StorageDictionary root) { GetSaved(root, "IslandState").Set("Jobs", 7); });
    EXPECT_TRUE(city.game->app.log.Expect(engine::LogType::Error, "IslandA jobs value is incorrect. Correcting..."));
    EXPECT_EQ(GetIsland(IslandA).GetIslandState().GetJobs(), 0);
}

TEST_F(IslandTest, ASavedBuildingThatNoLongerFitsGoesToTheWarehouseWithAllThatWasPaid) {
    AnyBuilding& home = city.GetMayor().Build("cottage", GridIndex{18, 22});
    // The upgrade is paid for but still running when the building loses its place.
    home.StartUpgrade(home.GetTimedUpgradeCost(), false);
    city.GetMayor().Buy("bakery", GridIndex{20, 22});
    city.ComeBackAfter(1, [](StorageDictionary root) {
        auto grid = GetSaved(root, "IsometricGrid");
        // The records keep their keys; the index inside says where a building stands. One place is
        // on the island but doesn't fit, the other lies outside the grid. The third record, a
        // road, gets a kind that the game doesn't know.
        grid.GetStorageDict("(18,22)").Set("Index", GridIndex{1, 1});
        grid.GetStorageDict("(20,22)").Set("Index", GridIndex{900, -4});
        grid.GetStorageDict("(16,23)").Set("PrefabName", "somethingOfOld");
    });
    // Takes all messages about corrections out of the log, however many there are, with either a
    // capital or a small c.
    while (city.game->app.log.Expect(engine::LogType::Error, "orrecting")) {
    }
    // A second restart shows that the stored buildings are saved and are not put into the
    // warehouse again.
    city.ComeBackAfter(60);
    const auto& warehouse = city.Get<BuildingWarehouseManager>();
    EXPECT_EQ(GetIslands().GetTotalBuildingCount(), 0);
    ASSERT_EQ(warehouse.GetAllBuildingsCount(), 2);
    // Level 1 means that the upgrade under way was granted and its price is not lost.
    EXPECT_EQ(warehouse.FindBuilding("cottage", false)->GetLevel(), 1);
    EXPECT_TRUE(warehouse.FindBuilding("bakery", true));
    // One of the 16 roads of a new city had its kind changed.
    EXPECT_EQ(GetIsland(IslandA).GetGridObjectCollection().GetRoads().size(), 15u);
}

// An older game that loads the city from the cloud saves it back.
TEST_F(IslandTest, WhatOnlyALaterGameKnowsStaysInTheSave) {
    // Stands for a type of road that this game doesn't know.
    constexpr int MagnetTrain = 1 << 20;
    city.GetMayor().Build("cottage", GridIndex{18, 22});
    const auto getQuests = [](StorageDictionary root) {
        return root.GetStorageDict("QuestsManager")
            .GetStorageDict("OngoingQuestsManager")
            .GetStorageDict("OngoingQuests");
    };
    const auto getLayer = [](StorageDictionary root) {
        StorageDictionary road = GetSaved(root, "IsometricGrid").GetStorageDict("(16,23)").GetStorageDict("GridTile");
        // Takes the first layer, so the road needs at least one. The layer still belongs to the
        // save, and setting a value in it changes the road there.
        return road.GetModels("RoadLayers", [](StorageDictionary layer) { return layer; }).front();
    };
    city.ComeBackAfter(1, [&](StorageDictionary root) {
        // Four things from a later game: a kind of building, a type of road, a quest and a
        // currency. Each has to survive being loaded and saved by a game that can't use it.
        GetSaved(root, "IsometricGrid").GetStorageDict("(18,22)").Set("PrefabName", "snailPalace");
        getLayer(root).Set("RoadType", MagnetTrain);
        getQuests(root).Set("reach_the_moon", StorageDictionary());
        root.GetStorageDict("Balance").GetStorageDict("Balance").Set("MoonDust", std::int64_t(5));
    });
    city.game->app.log.ForgiveErrors();
    EXPECT_EQ(GetIslands().GetTotalBuildingCount(), 0);
    // Takes the place of the unknown building, so two records now claim the key (18,22).
    city.GetMayor().Build("bakery", GridIndex{18, 22});
    city.ComeBackAfter(1, [&](StorageDictionary root) {
        EXPECT_EQ(getLayer(root).Get("RoadType", 0), MagnetTrain);
        EXPECT_TRUE(getQuests(root).Contains("reach_the_moon"));
        EXPECT_EQ(root.GetStorageDict("Balance").GetStorageDict("Balance").Get("MoonDust", std::int64_t(0)), 5);
        // The kept record has moved to a key with a plus sign. Giving it a known kind plays the
        // part of the later game, which can read it again.
        GetSaved(root, "IsometricGrid").GetStorageDict("(18,22)+").Set("PrefabName", "cottage");
    });
    city.game->app.log.ForgiveErrors();
    // The bakery holds the place, so the cottage that comes back goes to the warehouse.
    EXPECT_EQ(GetIslands().GetTotalBuildingCount(), 1);
    EXPECT_TRUE(city.Get<BuildingWarehouseManager>().FindBuilding("cottage", false));
}

TEST_F(IslandTest, ASaveThatNamesALockedIslandOpensTheFirst) {
    city.ComeBackAfter(1, [](StorageDictionary root) {
        // Both entries name the locked island, so there is no other hint to fall back on and the
        // first island has to be chosen.
        root.GetStorageDict("IslandsManager").SetEnum("ReturnToIslandId", IslandD);
        root.GetStorageDict("IslandsManager").SetEnum("LastOpenedIsland", IslandD);
    });
    EXPECT_EQ(GetIslands().GetCurrentIsland(), &GetIsland(IslandA));
    EXPECT_EQ(GetIslands().GetLastOpenedIsland(), IslandA);
}

TEST_F(IslandTest, TheSaveAndVisitorsGetWhatThePlayerHasPlaced) {
    const auto countRecords = [](const StorageDictionary& records) {
        return std::ranges::distance(*records.GetInternalDictionary());
    };
    const int chests = GetIsland(IslandA).GetExpansionManager().CountExpansions(&ExpansionBlock::GetChest);
    auto grid = GetSaved(city.Save(), "IsometricGrid");
    // 16 roads and the chests. Scenery is not among the records, as it grows again in the same way
    // at each start.
    EXPECT_EQ(countRecords(grid), 16 + chests);
    EXPECT_EQ(grid.GetStorageDict("(18,23)").Get("PrefabName", ""), "road");

    auto visited = VisitingDataWriter(GetIslands()).Finish().GetStorageDict("IslandsManager");
    // Visitors get the one unlocked island, and on it the roads without the chests.
    EXPECT_EQ(countRecords(visited), 1);
    EXPECT_EQ(countRecords(visited.GetStorageDict("IslandA").GetStorageDict("IsometricGrid")), 16);
}

TEST_F(IslandTest, ThePlayerIsToldOfProfitFromFiveShopsOn) {
    for (int i = 0; i < 4; ++i) {
        // The cottages supply the people that the bakeries need to work.
        city.GetMayor().Build("cottage");
        city.GetMayor().Build("bakery");
    }
    city.Wait(10);
    // Four working shops are not enough for a notification; the fifth, built below, makes the
    // difference.
    EXPECT_TRUE(GetIsland(IslandA).GetNotifications().empty());
    city.GetMayor().Build("bakery");
    city.Wait(5);
    const auto notifications = GetIsland(IslandA).GetNotifications();
    ASSERT_EQ(notifications.size(), 1u);
    EXPECT_EQ(notifications[0].seconds, 300);
}

} // namespace
