/*
 * Exercises the advent calendar event from the player's side: a test describes an event, hands it
 * to a whole game, moves time on and checks what the calendar gives, shows and reminds of. The
 * fixture holds one game and one event description, which a test edits before handing it over. The
 * calendar is looked up again for each check, because a restart or the end of the event changes
 * what the manager returns. Time moves either by starting the game again later or by waiting
 * inside a running one.
 */
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Support/EventGame.h"
#include "Support/TimeZone.h"

#include <gtest/gtest.h>

#include <set>

namespace vtl {
namespace {

class AdventCalendarTest : public testing::Test {
protected:
    // In seconds, as the game's waits are, while the event's start and end count hours: 8 * 24
    // below is eight days.
    static constexpr double Day = 24 * 3600;

    // Null once the event is over, which several tests rely on.
    AdventCalendarEvent* FindCalendar() const { return game.Get<AdventCalendarEventManager>().GetCurrentEvent(); }
    // What the present held; empty if it couldn't be opened.
    std::string OpenPresent(int index) const {
        // The draw comes first and happens even if the claim is then refused. The calendar is used
        // unchecked, so call this only while the event runs.
        AdventCalendarReward* reward = FindCalendar()->GetRandomReward();
        return reward && FindCalendar()->ClaimReward(index, *reward, nullptr) ? ToText(reward->GetReward()) : "";
    }

    tests::EventGame game;
    tests::ServedEvent event{.type = "AdventCalendar", .name = "gift-days", .end = 8 * 24};
};

TEST_F(AdventCalendarTest, EachDayGivesOnePresentAndABagIsEmptiedBeforeTheNext) {
    event.moreLines = "adventCalendar.bag1.rewards = Gold,1 | Gold,2\nadventCalendar.bag2.rewards = Gold,3";
    std::set<std::string> firstBag;
    // Opens items 7, 6 and 5 on three days in a row. After each, item 0 is refused both at once
    // and after a restart, so the claim has to be stored.
    for (int day = 0; day < 3; ++day) {
        game.StartWith(event, day == 0 ? 0 : Day);
        firstBag.insert(OpenPresent(7 - day));
        EXPECT_EQ(OpenPresent(0), "");
        game.StartWith(event);
        EXPECT_EQ(OpenPresent(0), "");
    }
    EXPECT_EQ(firstBag.size(), 3u);
    EXPECT_TRUE(firstBag.contains(ToText(Reward(Currency(CurrencyType::Gold, 2)))));

    game.StartWith(event, 3 * Day); // missed days are not made up
    const std::string next = OpenPresent(0);
    EXPECT_TRUE(!next.empty() && !firstBag.contains(next));
    EXPECT_EQ(OpenPresent(1), "");
    EXPECT_TRUE(FindCalendar()->FindClaimedReward(6));
    EXPECT_FALSE(FindCalendar()->FindClaimedReward(1));
    // The starts add up to 0 + 1 + 1 + 3 + 3 = 8 days, the whole length of the event.
    game.StartWith(event, 3 * Day);
    EXPECT_FALSE(FindCalendar());
}

TEST_F(AdventCalendarTest, AnUnwrappedAndDoubledPresentOutlivesARestartAMovedEndAndAMissingBundle) {
    game.StartWith(event);
    AdventCalendarReward* reward = FindCalendar()->GetRandomReward();
    // Until a present is revealed, another draw may bring a different one, so this can go on until
    // one fits.
    while (!reward->CanMultiplyWithVideo()) {
        reward = FindCalendar()->GetRandomReward();
    }
    // Copied before DoubleRewards changes the present, or the expected value would be doubled
    // twice.
    Reward doubled = reward->GetReward();
    doubled.MultiplyCurrencies(2);
    reward->SetRewardRevealed();
    reward->DoubleRewards();

    game.forgivesErrors = true;
    game.LoseBundle(event);
    game.Start(60);
    EXPECT_EQ(FindCalendar()->GetCurrentState(), GameplayEventState::LoadingAssets);
    EXPECT_TRUE(FindCalendar()->GetNotifications().empty());
    game.server.SetFault("/content", server::Fault::None);
    // Ten days instead of eight make index 9 the last present, which is looked at and opened
    // below.
    event.end = 10 * 24;
    game.StartWith(event, 3600);
    EXPECT_EQ(FindCalendar()->GetTotalEventDays(), 10);
    EXPECT_TRUE(FindCalendar()->GetPresentSpriteForItemIndex(9).present);
    // The draw has to return the revealed present, and doubling it a second time must change
    // nothing: twice the contents are expected, not four times.
    FindCalendar()->GetRandomReward()->DoubleRewards();
    EXPECT_EQ(OpenPresent(9), ToText(doubled));
}

TEST_F(AdventCalendarTest, APresentThatWasLookedIntoIsPaidWhenTheEventRunsOut) {
    event.moreLines = "adventCalendar.bag1.rewards = Shovel,7";
    // Nine days outlast the eight of the event, once with the game running and once with it
    // closed.
    for (const bool isAway : {false, true}) {
        game.StartWith(event);
        AdventCalendarReward* reward = FindCalendar()->GetRandomReward();
        while (!reward->GetReward().HasCurrencies()) {
            reward = FindCalendar()->GetRandomReward();
        }
        reward->SetRewardRevealed();
        const auto shovels = game.Get<Balance>().GetValue(CurrencyType::Shovel);
        isAway ? game.StartWith(event, 9 * Day) : game.Wait(9 * Day);
        EXPECT_FALSE(FindCalendar());
        EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::Shovel), shovels + 7) << isAway;
        // Moves the event past the nine days just spent and gives it a new id, so that the second
        // round meets a fresh event.
        event.start += 9 * 24, event.end += 9 * 24, ++event.id;
    }
}

TEST_F(AdventCalendarTest, TheDayTurnsAtItsOffsetAndOpensTheCalendar) {
    event.moreLines = "adventCalendar.dayRefreshTimeOffsetMinutes = 120";
    game.StartWith(event); // at noon
    auto& popups = game.Get<PopupManager>();
    // Popups left from the start are closed, so that the request checked at the end can only come
    // from the turn of the day.
    while (popups.IsShowingPopup()) {
        popups.CloseAllOpenPopups(true);
    }
    EXPECT_EQ(FindCalendar()->GetNotifications().size(), 2u);
    OpenPresent(0);
    EXPECT_EQ(FindCalendar()->GetNotifications().size(), 1u);
    // Noon plus 13.9 hours is 01:54, still before the turn at 120 minutes past midnight. Another
    // 0.2 hours lead to 02:06.
    game.Wait(13.9 * 3600);
    EXPECT_FALSE(FindCalendar()->CanClaimReward());
    game.Wait(0.2 * 3600);
    EXPECT_TRUE(FindCalendar()->CanClaimReward());
    EXPECT_TRUE(popups.IsPopupRequested<AdventCalendarEventPopupRequest>());
}

TEST_F(AdventCalendarTest, ItRemindsAtTheNextNoonOnThePlayersClockThatHasAPresent) {
    // The zone rule counts days of the year from zero, so the days since January 1st plus one name
    // tomorrow, when summer time begins.
    const int tomorrow = (game.beginning.GetDate() - engine::DateTime(game.beginning.GetYear(), 1, 1)).GetDays() + 1;
    const tests::TimeZone newYork(fmt::format("EST5EDT,{},{}", tomorrow, tomorrow + 100).c_str());
    event.end = 10 * 24;
    // Hours on the local clock since midnight of the first day, so 24 + 12 is noon of the second.
    // As the clocks go forward, that noon is 28 real hours after seven in the morning, not 29.
    const auto getReminder = [this] {
        const int seconds = FindCalendar()->GetNotifications().at(0).seconds;
        return (AntiCheatDateTime::GetUtcNow().AddSeconds(seconds).ToLocalTime() - game.beginning.GetDate())
            .GetTotalHours();
    };
    game.StartWith(event); // at seven in the morning
    EXPECT_NEAR(getReminder(), 24 + 12, 0.01);
    OpenPresent(0);
    EXPECT_NEAR(getReminder(), 24 + 12, 0.01); // the clocks are changed that night
    game.Wait(13 * 3600);
    EXPECT_NEAR(getReminder(), 24 + 12, 0.01);
    OpenPresent(1); // it is tomorrow in London
    // Noon of the second local day still belongs to the London day whose present was just taken,
    // so the reminder moves on by a day.
    EXPECT_NEAR(getReminder(), 48 + 12, 0.01);
}

TEST_F(AdventCalendarTest, ItRemindsOfNothingThatIsGoneByThen) {
    game.StartWith(event);
    // Leaves 24 minutes of the event: a present can still be claimed, but no reminder would come
    // in time.
    game.Wait((event.end - 0.4) * 3600);
    EXPECT_TRUE(FindCalendar()->CanClaimReward());
    EXPECT_TRUE(FindCalendar()->GetNotifications().empty());
}

TEST_F(AdventCalendarTest, ADayThatTurnsBeforeTheBundleIsThereOpensTheCalendarWhenItComes) {
    game.StartWith(event);
    while (game.Get<PopupManager>().IsShowingPopup()) {
        game.Get<PopupManager>().CloseAllOpenPopups(true);
    }
    OpenPresent(0);
    game.forgivesErrors = true;
    game.LoseBundle(event);
    game.Start(Day);
    EXPECT_FALSE(game.Get<PopupManager>().IsPopupRequested<AdventCalendarEventPopupRequest>());
    game.server.SetFault("/content", server::Fault::None);
    game.Wait(600);
    game.Wait(20);
    EXPECT_TRUE(game.Get<PopupManager>().IsPopupRequested<AdventCalendarEventPopupRequest>());
}

TEST_F(AdventCalendarTest, NoPresentLooksLikeItsNeighbours) {
    event.end = 40 * 24;
    game.StartWith(event);
    const auto look = [this](int index) { return FindCalendar()->GetPresentSpriteForItemIndex(index).present; };
    // Index 6 is the first with an item six places before it. It is compared with 5 and 0, the
    // last one, 39, with 38 and 33.
    for (int index = 6; index < 40; ++index) {
        EXPECT_NE(look(index), look(index - 1));
        EXPECT_NE(look(index), look(index - 6));
    }
}

TEST_F(AdventCalendarTest, LinesThatCannotWorkAreRefused) {
    for (const auto& [lines, complaint] : std::vector<std::pair<std::string, std::string>>{
             {"adventCalendar.bag1.type = a\nadventCalendar.bag2.type = a\nadventCalendar.bag3.type = a", "no bag"},
             {"adventCalendar.bag2.rewards = Gold,0", "would hold nothing"},
             {"adventCalendar.bag2.buildings = nonsense", "nonsense"},
             {"adventCalendar.dayRefreshTimeOffsetMinutes = soon", "dayRefreshTimeOffsetMinutes"}}) {
        event.moreLines = lines;
        game.SetEvents(event.ToJson());
        game.Start(3600);
        EXPECT_FALSE(FindCalendar());
        EXPECT_TRUE(game.Logged(engine::LogType::Error, complaint)) << lines;
        // Emptied so that a complaint about one set of lines can't satisfy the check of the next.
        game.app->log.messages.clear();
    }
}

} // namespace
} // namespace vtl
