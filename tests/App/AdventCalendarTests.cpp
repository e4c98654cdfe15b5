#include "Model/Core/Balance/Balance.h"
#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/FindInScenes.h"
#include "Views/Screens/AdventCalendar/AdventCalendarEventPopup.h"
#include "server/StandInServer.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <string>

namespace vtl {
namespace {

TEST(AdventCalendar, AnUnwrappedPresentIsPaidOnceWhenItsEventIsCancelled) {
    const tests::TemporaryFolder folder;
    server::StandInServer server(VTL_CONTENT, folder.GetPath());
    server.Start();
    tests::ScriptedGame game({.server = server.GetUrl(), .now = engine::DateTime::Parse("2027-04-05T09:00:00Z")});
    game.Play("tutorials off \n begin \n away 2d \n begin \n tap adventCalendarButton");
    AdventCalendarEvent& calendar = *game.Get<AdventCalendarEventManager>().GetCurrentEvent();
    AdventCalendarReward* reward = calendar.GetRandomReward();
    // Only gold is compared below, so it asks again until the reward has some; the calendar must
    // contain at least one such reward.
    while (reward->GetReward().GetCurrencies().GetValue(CurrencyType::Gold) == 0) {
        reward = calendar.GetRandomReward();
    }
    reward->SetRewardRevealed();
    const auto expected = game.Get<Balance>().GetValue(CurrencyType::Gold) +
                          reward->GetReward().GetCurrencies().GetValue(CurrencyType::Gold);

    game.Play("tap claimButton \n tap openButton \n expect \"Collect\"");
    // "Collect" is on the screen but is never tapped, so the cancelling itself has to pay the
    // present. The check after the restart shows that it isn't paid a second time.
    game.Get<LiveOps>().GetLiveOpsEventsManager().CancelEvent(calendar.GetLiveOpsEvent()->GetId());
    game.Play("expect no \"Collect\" \n expect no adventCalendarButton");
    EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::Gold), expected);
    game.Play("restart \n begin \n expect no adventCalendarButton");
    EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::Gold), expected);
}

// An event that ends in the evening sees one more day begin than it has presents.
TEST(AdventCalendar, CanBeClosedOnADayThatBringsNoPresent) {
    const tests::TemporaryFolder folder;
    server::StandInServer server(VTL_CONTENT, folder.GetPath());
    const std::string delivered = server.Read("server/calendar.txt");
    // Keeps the delivered event's members, from its type to the end of that line, and puts new
    // times in front of them.
    const std::size_t members = delivered.find(R"("event_type": "AdventCalendar")");
    const engine::DateTime start = engine::DateTime::Parse("2027-04-06T00:00:00Z").value();
    // From midnight on April 6, 47 hours last until 23:00 on April 7: two days begin, but only one
    // whole day fits. The second visit is at about 9:00 on April 7, while the event still runs.
    constexpr int Duration = 47 * 3600, Period = 56 * 86400;
    server.SetFile("server/calendar.txt",
                   fmt::format("1 {:.0f} {} {} 0 {}", start.GetUnixSeconds(), Duration, Period,
                               delivered.substr(members, delivered.find('\n', members) - members)));
    server.Start();
    tests::ScriptedGame game({.server = server.GetUrl(), .now = start.AddHours(9)});

    game.Play(R"(tutorials off
                 begin
                 tap adventCalendarButton
                 expect "Pick today's present!"
                 expect no AdventCalendarEventPopup/closeButton
                 tap claimButton
                 tap openButton
                 tap "Collect"
                 away 1d
                 begin
                 link https://link.vantreel.example/?popup=adventcalendar
                 expect rewardContainer
                 expect no "Pick today's present!"
                 expect no "Next present in")");
    auto& present = tests::FindInScenes<AdventCalendarEventPopupRewardItem>().GetObject();
    EXPECT_FALSE(present.Find("claimButton")->GetComponent<engine::Button>()->IsInteractable());
    game.Play(R"(tap AdventCalendarEventPopup/closeButton
                 expect no AdventCalendarEventPopup)");
}

} // namespace
} // namespace vtl
