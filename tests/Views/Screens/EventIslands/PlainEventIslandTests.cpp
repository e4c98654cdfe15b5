/*
 * Plays an event island without a pass: entering it, placing buildings, opening its land, earning
 * the end chest and leaving it by time or cancellation. Two warehouses are involved: the city's,
 * reached with game.Get, which receives the palace, and the one of the event's ground, which holds
 * the starting buildings. Several tests run more than one event in the same game to see what
 * carries over and what starts afresh.
 */
#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/Plain/EventIslandEvent.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "ScreenSupport/EventIslandGame.h"
#include "Support/TestAnalytics.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <vector>

namespace vtl {
namespace {

ExpansionChest& GetLastChest(tests::EventIslandGame& game) {
    const auto chests = game.GetEvent().GetEventIsland().GetExpansionManager().GetUnclaimedExpansionChests();
    // The projection compares each chest's type, and the double dereference goes from the iterator
    // to the pointer to the chest. The returned chest doesn't belong to the local list. It has to
    // be unclaimed when this is called, since find would otherwise return the end.
    return **std::ranges::find(chests, ExpansionChestType::EndReward, [](const ExpansionChest* chest) {
        return chest->GetExpansionChestProperties().expansionChestType;
    });
}

int CountPalaces(tests::EventIslandGame& game) {
    // Asks the city's warehouse and not the event, so it also works once the event is gone.
    return game.Get<BuildingWarehouseManager>().GetBuildingCount("pumpkinPalace", true, true);
}

void ExpectWhatThePlayerBeganWith(tests::EventIslandGame& game) {
    const Reward& start = game.GetEvent().GetProperties().event.startReward;
    // Compares for equality, so a start reward that was given a second time shows up as too much
    // currency or too many buildings.
    for (const Currency& currency : start.GetCurrencies().ToCurrencyList()) {
        EXPECT_EQ(game.Get<Balance>().GetValue(currency.GetName()), currency.GetValue());
    }
    EXPECT_EQ(game.GetEvent().GetGround().GetBuildingWarehouseManager().GetAllBuildingsCount(),
              std::ssize(start.GetBuildings()));
}

TEST(PlainEventIsland, IsPlayedFromItsTutorialToTheGrandPrize) {
    tests::EventIslandGame game("pumpkin-hollow", tests::Tutorials::On);
    auto& reported = tests::TestAnalytics::Install().events;
    const std::int64_t id = game.BeginEvent();
    game.Play(R"(tap "Play now"
                 expect "Welcome to Pumpkin Hollow!"
                 follow
                 tap warehouseButton
                 tap placeButton
                 tap timedButton/buyButton
                 tap confirmButton)");
    EXPECT_TRUE(game.GetEvent().HasParticipated());
    EXPECT_EQ(reported["EI_event_island_joined"].size(), 1u);

    game.UnlockAllLand();
    for (const char* milestone : {"1", "2", "3"}) {
        EXPECT_EQ(reported[std::string("EI_event_island_reached_milestone") + milestone].size(), 1u);
    }
    game.Play("begin");
    GetLastChest(game).EarnRewardWithPopup();
    game.Play(
        "tap \"Collect\" \n expect \"You've completed Pumpkin Hollow!\" \n expect no \"The event is over\" \n begin");
    EXPECT_EQ(CountPalaces(game), 1);

    game.Play("tap mapButton \n begin \n tap eventIslandButton \n expect eventBanner");
    EXPECT_FALSE(game.Get<TutorialManager>().HasActiveTutorial());
    game.MoveEnd(id, 0);
    game.Play("wait 1s \n begin \n expect no eventIslandButton");
    EXPECT_EQ(CountPalaces(game), 1);
    ASSERT_EQ(reported["EI_event_island_ended"].size(), 1u);
    EXPECT_GT(std::get<double>(*reported["EI_event_island_ended"][0].Find("minutes_played")), 0);
}

TEST(PlainEventIsland, WhoLacksItsCashIsLedToTheWarehouseAndThenToNewLand) {
    tests::EventIslandGame game("pumpkin-hollow");
    game.BeginEvent();
    game.Enter();
    const char* ask = "tap cashBar/plusButton \n tap \"Show me\" \n ";
    game.Play(std::string(ask) + "expect \"Harvest Market\" \n begin");
    auto& warehouse = game.GetEvent().GetGround().GetBuildingWarehouseManager();
    // Takes the front of the new buildings while counting all of them, which relies on the whole
    // starting stock being new. The emptied warehouse is what turns the hint towards land.
    while (warehouse.GetAllBuildingsCount() > 0) {
        warehouse.RemoveBuilding(warehouse.GetNewBuildings().front());
    }
    game.Play(std::string(ask) + "expect \"Make room for your city to grow!\"");
}

TEST(PlainEventIsland, ItsEmptyShelfOfRewardsDoesNotLeadBackToTheWarehouse) {
    tests::EventIslandGame game("pumpkin-hollow");
    game.BeginEvent();
    game.Enter();
    auto& warehouse = game.GetEvent().GetGround().GetBuildingWarehouseManager();
    while (warehouse.GetNewBuildingCount() > 0) {
        // Turns each new building into a seen one by storing a copy with the new flag off and then
        // removing the original. The copy isn't counted as new, so the loop ends, and the
        // warehouse keeps its stock while the shelf of rewards is empty.
        const auto entry = warehouse.GetNewBuildings().front();
        warehouse.SaveBuilding(entry->GetBuildingProperties(), 0, 0, false, entry->GetSource());
        warehouse.RemoveBuilding(entry);
    }
    game.Play(R"(tap warehouseButton
                 tap rewardedTab
                 tap getMoreButton
                 expect "Make room for your city to grow!")");
}

TEST(PlainEventIsland, ItsTutorialStopsWithTheEventAndComesAgainForTheNext) {
    tests::EventIslandGame game("pumpkin-hollow", tests::Tutorials::On);
    // Each number of steps stops the tutorial at another point. The next round has to greet the
    // player again, although the lesson was begun before.
    for (const int steps : {2, 8, 9}) {
        const std::int64_t id = game.BeginEvent();
        game.Play(fmt::format("tap \"Play now\" \n expect \"Welcome to\" \n follow {}", steps));
        game.Cancel(id);
        EXPECT_FALSE(game.Get<TutorialManager>().HasActiveTutorial());
        game.Play("begin \n tap shopButton \n expect \"Homes\" \n begin");
    }
}

TEST(PlainEventIsland, AChestWhoseRewardIsOnTheScreenAtTheEndPaysOnce) {
    tests::EventIslandGame game("pumpkin-hollow");
    int palaces = 0;
    for (const bool isCancelled : {false, true}) {
        const std::int64_t id = game.BeginEvent();
        game.Enter();
        game.Build(BuildingType::Residential);
        game.UnlockAllLand();
        GetLastChest(game).EarnRewardWithPopup();
        game.Play("expect \"Collect\"");
        isCancelled ? game.Cancel(id) : game.MoveEnd(id, 0);
        game.Play("wait 1s \n begin \n wait 1s \n begin");
        // The same game runs both rounds, so the expected total goes from 1 to 2; a reward paid
        // twice or lost would break it.
        EXPECT_EQ(CountPalaces(game), ++palaces);
    }
}

TEST(PlainEventIsland, WhatThePlayerBeginsWithIsGivenOnce) {
    tests::EventIslandGame game("pumpkin-hollow");
    game.BeginEvent();
    EXPECT_TRUE(game.GetEvent().RequiresAttention());
    game.Enter();
    game.Quit();
    game.Start();
    ExpectWhatThePlayerBeganWith(game);
    // Entering the island alone doesn't count as taking part.
    EXPECT_FALSE(game.GetEvent().HasParticipated());
}

TEST(PlainEventIsland, ItsWarehouseKeepsTheFilterAsLongAsTheEvent) {
    tests::EventIslandGame game("pumpkin-hollow");
    const std::int64_t first = game.BeginEvent();
    game.Enter();
    game.Play(R"(tap warehouseButton
                 tap filterButton
                 tap kinds/homes
                 expect no "Harvest Market"
                 tap filterButton
                 tap placeButton
                 tap timedButton/buyButton
                 tap confirmButton
                 begin
                 tap warehouseButton
                 expect "Try another filter"
                 expect messageButton)");
    game.Cancel(first);
    game.BeginEvent();
    game.Enter();
    game.Play("tap warehouseButton \n expect \"Harvest Market\" \n expect no messageButton");
}

TEST(PlainEventIsland, TellsOfItsBeginningAndItsEnd) {
    tests::EventIslandGame game("pumpkin-hollow");
    const auto getHours = [&] {
        std::vector<int> hours;
        for (const NotificationData& notification : game.Get<EventIslandEventManager>().GetNotifications()) {
            // Adds half an hour to round to the nearest hour, since some time passes before the
            // check. Two seconds after the announcement, 71998 seconds give 73798 / 3600 = 20 and
            // not 19.
            hours.push_back((notification.seconds + 1800) / 3600);
        }
        return hours;
    };
    game.Announce(20, 90);
    game.Play("wait 2s");
    EXPECT_EQ(getHours(), (std::vector{20, 20 - 3}));
    game.BeginEvent();
    // Beginning an event adds 72 - 24 = 48 and 72 - 3 = 69 hours, reminders ahead of an end 72
    // hours away, behind the two that came with the announcement.
    EXPECT_EQ(getHours(), (std::vector{20, 20 - 3, 72 - 24, 72 - 3}));
}

} // namespace
} // namespace vtl
