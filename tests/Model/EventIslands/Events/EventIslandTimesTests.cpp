/*
 * Starts games at chosen hours of a served event island and looks at what the player is told:
 * notifications, days left, invitations and popups. StartWith takes the seconds that pass before
 * the start, and repeated starts of one game add up. How played minutes are reported is checked
 * without a game.
 */
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/EventIslands/Events/EventIslandAnalyticsEvents.h"
#include "Model/EventIslands/Plain/EventIslandEvent.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Support/EventGame.h"
#include "Support/TestAnalytics.h"
#include "Support/TestApplication.h"

#include <cmath>
#include <gtest/gtest.h>

namespace vtl {
namespace {

TEST(EventIslandTimes, ThePlayerIsToldOfItsStartAndItsEndAndHowManyDaysAreLeft) {
    tests::EventGame game;
    const tests::ServedEvent event{.type = "EventIslandV1Event",
                                   .name = "pumpkin-hollow",
                                   .start = 30,
                                   .end = 130,
                                   .moreLines = "eventIslandEvent.unlockLevel = 1\n"
                                                "eventIslandEvent.notificationHoursBeforeEvent = 24\n"
                                                "eventIslandEvent.notification1HoursBeforeEventEnd = 0\n"
                                                "eventIslandEvent.notification2HoursBeforeEventEnd = 2"};
    // Starts the same game again the given hours later and returns the delays of its
    // notifications, rounded to whole hours so that a few seconds more or less do not matter.
    const auto getHoursAfter = [&](double hoursAway) {
        game.StartWith(event, hoursAway * 3600);
        std::vector<long> hours;
        for (const NotificationData& notification : game.Get<EventIslandEventManager>().GetNotifications()) {
            hours.push_back(std::lround(notification.seconds / 3600.0));
        }
        return hours;
    };
    const auto getDaysLeft = [&] { return game.Get<EventIslandEventManager>().GetCurrentEvent()->GetTimeLeftInDays(); };

    // The event starts in 30 hours, and the notice 24 hours before it is due in 6.
    EXPECT_EQ(getHoursAfter(0), (std::vector{30L, 6L}));
    // At hour 10 the early notice, due at hour 6, is past.
    EXPECT_EQ(getHoursAfter(10), std::vector{20L});
    // Hour 10 + 25 = 35: 95 hours remain, less the 2 of the second notice. The first one, set to
    // 0, is not sent.
    EXPECT_EQ(getHoursAfter(25), std::vector{93L});
    // 95 hours are 3.96 days, cut to 3.
    EXPECT_EQ(getDaysLeft(), 3);
    EXPECT_EQ(getHoursAfter(94), std::vector<long>());
    // At hour 129 a single hour is left, too late for the notice, and it still counts as a day.
    EXPECT_EQ(getDaysLeft(), 1);
}

TEST(EventIslandTimes, WhoLacksTheLevelIsToldOfNothingAndInvitedOnceTheyReachItInTime) {
    const tests::ServedEvent event{.type = "EventIslandV1Event",
                                   .name = "pumpkin-hollow",
                                   .start = 30,
                                   .end = 130,
                                   .moreLines = "eventIslandEvent.unlockLevel = 2"};
    // Level 2 is reached before the event, with 99 hours left and with 39 hours left; the last is
    // too late for an invitation.
    for (const auto& [hour, isInvited] : {std::pair(0, false), {31, true}, {91, false}}) {
        tests::EventGame game;
        game.StartWith(event, hour * 3600);
        const auto& popups = game.Get<PopupManager>();
        EXPECT_TRUE(game.Get<EventIslandEventManager>().GetNotifications().empty()) << hour;
        EXPECT_FALSE(popups.IsPopupRequested<InfoPanelsPopupRequest>()) << hour;
        auto& level = game.Get<XPLevel>();
        game.Get<Balance>().EarnCurrencies(Currency::XPCurrency(level.GetProperties().GetXpRequiredForLevel(2)),
                                           CurrenciesEarnedReason::Quest, GameContext::Default);
        level.EarnLevelUpReward(2);
        EXPECT_EQ(popups.IsPopupRequested<InfoPanelsPopupRequest>(), isInvited) << hour;
    }
}

TEST(EventIslandTimes, WhatCanWaitComesOnceThePlayerIsBackInTown) {
    tests::EventGame game;
    game.StartWith(
        {.type = "EventIslandV1Event", .name = "pumpkin-hollow", .moreLines = "eventIslandEvent.unlockLevel = 1"});
    auto& popups = game.Get<PopupManager>();
    // Clears what the start brought up, so that IsShowingPopup speaks of the two requests below.
    popups.CloseAllPopups(true);
    popups.RequestSinglePopup(std::make_shared<GenericPopupRequest>("help"));
    popups.RequestPatiently(std::make_shared<GenericPopupRequest>("can_wait"));
    game.GetIslandEvent().OpenEventIsland(true);
    // On the island neither request may show, but the one made patiently has to last until the
    // player returns.
    popups.CloseInvalidPopups();
    EXPECT_FALSE(popups.IsShowingPopup());
    game.Get<IslandsManager>().CloseEventIsland();
    popups.CloseInvalidPopups();
    EXPECT_TRUE(popups.IsShowingPopup());
}

TEST(EventIslandTimes, MinutesPlayedAreReportedToTheEvenTenth) {
    const tests::TestApplication app;
    // A reference to the stored list, so it fills as events are sent and back() is the latest one.
    auto& reported = tests::TestAnalytics::Install().events["EI_event_island_ended"];
    // Both values are exact in binary and so true halves, 122.5 and 127.5 tenths, which go to the
    // even 122 and 128.
    for (const auto& [minutes, rounded] : {std::pair{12.25, 12.2}, {12.75, 12.8}}) {
        EventIslandAnalyticsEvents::EventIslandEnded({1, GameContext::EventIslandEvent, 0, minutes});
        EXPECT_EQ(reported.back().Get("minutes_played"), AnalyticsValue(rounded));
    }
}

} // namespace
} // namespace vtl
