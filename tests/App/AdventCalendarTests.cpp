#include "Model/Core/Balance/Balance.h"
#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Support/ScriptedGame.h"
#include "server/StandInServer.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

TEST(AdventCalendar, AnUnwrappedPresentIsPaidOnceWhenItsEventIsCancelled) {
    const tests::TemporaryFolder folder;
    server::StandInServer server(VTL_CONTENT, folder.GetPath());
    server.Start();
    tests::ScriptedGame game({.server = server.GetUrl(), .now = engine::DateTime::Parse("2027-04-06T09:00:00Z")});
    game.Play("tutorials off \n begin \n tap adventCalendarButton");
    AdventCalendarEvent& calendar = *game.Get<AdventCalendarEventManager>().GetCurrentEvent();
    AdventCalendarReward* reward = calendar.GetRandomReward();
    while (reward->GetReward().GetCurrencies().GetValue(CurrencyType::Gold) == 0) {
        reward = calendar.GetRandomReward();
    }
    reward->SetRewardRevealed();
    const auto expected = game.Get<Balance>().GetValue(CurrencyType::Gold) +
                          reward->GetReward().GetCurrencies().GetValue(CurrencyType::Gold);

    game.Play("tap claimButton \n tap openButton \n expect \"Collect\"");
    game.Get<LiveOps>().GetLiveOpsEventsManager().CancelEvent(calendar.GetLiveOpsEvent()->GetId());
    game.Play("expect no \"Collect\" \n expect no adventCalendarButton");
    EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::Gold), expected);
    game.Play("restart \n begin \n expect no adventCalendarButton");
    EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::Gold), expected);
}

} // namespace
} // namespace vtl
