/*
 * Follows a weekly event whose challenge slots give score when a challenge is completed or
 * skipped, and whose prize is a building for the warehouse. Discarded slots cool down before they
 * draw again, and the prize waits in a reward popup until that is closed. The tests move time on
 * either by waiting in the running game or by restarting later, as both ways have to lead to the
 * same result. Others cover reminders, refused settings and a lost bundle.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/TogglePopupRequest.h"
#include "Model/Core/Rewards/RewardPopupRequest.h"
#include "Model/Features/LiveEvents/LiveEventTest.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEventManager.h"
#include "Model/Services/EventRewards/EventFinder.h"
#include "Model/Services/EventRewards/EventRewardNotifications.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/TimeZone.h"

#include <cmath>
#include <set>

namespace vtl {
namespace {

class WeeklyChallengesTest : public LiveEventTest<WeeklyChallengesEventManager> {
protected:
    static constexpr auto Score = WeeklyChallengesEvent::ScoreCurrency;

    WeeklyChallengesTest() { served = {.type = "WeeklyChallengesEvent", .name = "mayors-cup"}; }

    void Begin() {
        Start();
        Close<InfoPanelsPopupRequest>();
    }
    WeeklyChallengeSlot& GetSlot(std::size_t index) const { return *GetEvent().GetChallengeSlots().at(index); }
    std::string GetChallenge(std::size_t index) const { return GetSlot(index).GetCurrentChallenge()->GetIdentifier(); }
    std::size_t CountStored() const { return game.Get<BuildingWarehouseManager>().GetNewBuildings().size(); }
    // The prize has to be the topmost popup. Closing it is what brings the building into the
    // warehouse, so CountStored does not change before.
    void CollectPrize() const {
        const auto prize = std::dynamic_pointer_cast<RewardPopupRequest>(GetPopups().GetTopPopupRequest());
        ASSERT_TRUE(prize);
        GetPopups().ClosePopup(prize, true);
    }
};

TEST_F(WeeklyChallengesTest, LinesThatCannotWorkAreRefused) {
    for (const char* line : {"challengesEvent.cooldownDurationsHours =", "challengesEvent.buildingReward = nothing",
                             "challengesEvent.target = 0", "roads.eventRewardAmount = 30"}) {
        // Replaces the previous line instead of adding to it, so each one is refused on its own
        // account.
        served.moreLines = line;
        Start();
        EXPECT_FALSE(FindEvent()) << line;
        EXPECT_TRUE(game.Logged(engine::LogType::Error, "WeeklyChallenges #1: Failed to parse")) << line;
    }
}

TEST_F(WeeklyChallengesTest, ItsInvitationLeadsThereWhateverElseCanWait) {
    Start();
    // This popup can wait, so the invitation has to stay above it, and so does the event's own
    // popup that the invitation's button opens.
    GetPopups().RequestPatiently(std::make_shared<GenericPopupRequest>("can_wait"));
    const auto invitation = std::dynamic_pointer_cast<InfoPanelsPopupRequest>(GetPopups().GetTopPopupRequest());
    ASSERT_TRUE(invitation);
    invitation->buttonCallback();
    EXPECT_TRUE(std::dynamic_pointer_cast<WeeklyChallengesEventPopupRequest>(GetPopups().GetTopPopupRequest()));
}

TEST_F(WeeklyChallengesTest, WhoeverHasFoundItByThemselvesIsNotInvited) {
    Start();
    EXPECT_TRUE(IsRequested<InfoPanelsPopupRequest>());
    // Seeing the event's own popup takes the invitation back, and a restart does not bring it
    // again.
    GetEvent().TrackEventPopupShown();
    EXPECT_FALSE(IsRequested<InfoPanelsPopupRequest>());
    Start();
    EXPECT_FALSE(IsRequested<InfoPanelsPopupRequest>());
}

TEST_F(WeeklyChallengesTest, EveryChallengeComesOnceBeforeAnyIsRepeated) {
    Begin();
    Earn(CurrencyType::Gold, 500);
    // Starts with the three challenges on show. The loop skips slot 0 until each kind has been
    // seen, and an insert that fails would mean a repeat before that.
    std::set<std::string> seen{GetChallenge(0), GetChallenge(1), GetChallenge(2)};
    while (seen.size() < GetEvent().GetProperties().challengeProperties.size()) {
        // Worked out before the skip, which replaces the challenge. A skip adds the challenge's
        // reward to the score.
        const auto score = Count(Score) + GetSlot(0).GetCurrentChallenge()->GetEventReward().GetValue();
        GetSlot(0).TrySkipChallenge();
        ASSERT_EQ(Count(Score), score);
        ASSERT_TRUE(seen.insert(GetChallenge(0)).second);
    }
}

TEST_F(WeeklyChallengesTest, ASkipCostsNothingOnceItsChallengeIsGone) {
    Begin();
    // Both skips are tried without enough gold and are finished later, when slot 0 has lost its
    // challenge and the event of slot 1 is over. Neither may take gold or give score.
    const auto payForDiscarded = game.BuyWithoutGold([this] { GetSlot(0).TrySkipChallenge(); });
    const auto payAfterTheEnd = game.BuyWithoutGold([this] { GetSlot(1).TrySkipChallenge(); });
    GetSlot(0).DiscardChallenge();
    payForDiscarded(100);
    EXPECT_EQ(Count(CurrencyType::Gold), 100);
    EXPECT_EQ(Count(Score), 0);

    game.Wait(80 * 3600);
    Close<EndOfEventPopupRequest>();
    ASSERT_FALSE(FindEvent());
    payAfterTheEnd(0);
    EXPECT_EQ(Count(CurrencyType::Gold), 100);
}

TEST_F(WeeklyChallengesTest, NobodyIsAskedForGoldWhileTheEndIsAnnounced) {
    Begin();
    // With a point scored, the event stays past its end to announce it, which is the state this
    // test needs.
    Earn(Score, 1);
    auto& balance = game.Get<Balance>();
    balance.SpendCurrencies(balance.GetCurrency(CurrencyType::Gold), CurrenciesSpentReason::UnitTest, {});
    GetSlot(0).TrySkipChallenge();
    // Kept so that the same request can be asked again after the end, when it must no longer be
    // wanted.
    const auto missing = game.Get<PopupManager>().GetTopPopupRequest();
    ASSERT_TRUE(dynamic_cast<const NotEnoughCurrencyPopupRequest*>(missing.get()));
    EXPECT_TRUE(missing->IsStillWanted());
    game.Wait(80 * 3600);
    ASSERT_TRUE(FindEvent());
    EXPECT_FALSE(missing->IsStillWanted());
}

TEST_F(WeeklyChallengesTest, TheMoreAreDiscardedTheLongerTheWaitAlsoAcrossRestarts) {
    Begin();
    const std::string kept = GetChallenge(2);
    GetSlot(0).DiscardChallenge();
    GetSlot(1).DiscardChallenge();
    // After an hour and a half the slot discarded first has a new challenge, while the second
    // still waits. It is ready about an hour later, so the second wait is longer than the first.
    Start(1.5);
    EXPECT_TRUE(GetSlot(0).GetCurrentChallenge());
    EXPECT_TRUE(GetSlot(1).IsOnCooldown());
    EXPECT_EQ(GetChallenge(2), kept);
    game.Wait(3700);
    EXPECT_TRUE(GetSlot(1).GetCurrentChallenge());
}

TEST_F(WeeklyChallengesTest, ASlotDrawsNothingAfterTheEnd) {
    served.end = 1;
    // The cooldown of two hours outlasts the event, which ends after one.
    served.moreLines = "challengesEvent.cooldownDurationsHours = 2";
    Begin();
    // Taken while the event is there, since GetSlot needs a current one. The slot is looked at
    // again four hours in, when its cooldown would have been over.
    const WeeklyChallengeSlot& slot = GetSlot(0);
    GetSlot(0).DiscardChallenge();
    game.Wait(3600);
    EXPECT_FALSE(FindEvent());
    game.Wait(3 * 3600);
    EXPECT_FALSE(slot.GetCurrentChallenge());
}

TEST_F(WeeklyChallengesTest, ItEndsTooIfTheNewsOfItsEndIsDroppedBeforeAnybodyReadsIt) {
    Begin();
    Earn(Score, 1);
    const auto another = std::make_shared<GenericPopupRequest>("another");
    // Another popup stays on top, so the news of the end is requested but never shown. Dropping
    // all popups has to end the event all the same.
    GetPopups().RequestSinglePopup(another);
    game.Wait(80 * 3600);
    ASSERT_TRUE(FindEvent() && IsRequested<EndOfEventPopupRequest>());
    ASSERT_EQ(GetPopups().GetTopPopupRequest(), another);
    GetPopups().CloseAllPopups(true);
    EXPECT_FALSE(FindEvent());
}

TEST_F(WeeklyChallengesTest, ThePrizeWaitsBeyondTheEndAndIsPaidOnce) {
    Begin();
    // Enough score to win the prize, which is still unpaid when the game is opened again after the
    // end.
    Earn(Score, 1000);
    Start(80);
    EXPECT_EQ(CountStored(), 0u);
    CollectPrize();
    // A restart between collecting the prize and closing the news of the end must not offer the
    // prize again.
    Start();
    EXPECT_FALSE(IsRequested<RewardPopupRequest>());
    Close<EndOfEventPopupRequest>();
    EXPECT_FALSE(FindEvent());
    EXPECT_EQ(CountStored(), 1u);
}

// Runs a test in the time zone it is given. The zone is a member of the derived class, so it is
// set after the game is constructed but before the test body runs.
class WeeklyChallengesReminderTest : public WeeklyChallengesTest, public testing::WithParamInterface<const char*> {
    tests::TimeZone _zone{GetParam()};
};

TEST_P(WeeklyChallengesReminderTest, ItTellsOfItsStartOfTwoNoonsAndOfASlotThatIsReadyAgain) {
    const auto getHours = [this] {
        std::vector<double> hours;
        for (const NotificationData& notification : game.Get<WeeklyChallengesEventManager>().GetNotifications()) {
            // Whole hours are precise enough here and hide the minutes by which the starts below
            // are off.
            hours.push_back(std::round(notification.seconds / 3600.0));
        }
        return hours;
    };
    const auto now = game.beginning.ToLocalTime();
    // Counts from local midnight, so the event starts at nine in the morning whatever the hour or
    // the zone in which the test runs.
    served.start = (now.GetDate().AddHours(24 + 9) - now).GetTotalHours(); // at nine tomorrow morning
    served.end = served.start + 7 * 24;
    Start();
    EXPECT_EQ(getHours(), std::vector<double>({std::round(served.start)}));
    Start(served.start + 0.1);
    // It is 9:06, so the next noon is 2.9 hours away, rounded to 3, and the other one is three
    // days later, 3 + 72 = 75.
    EXPECT_EQ(getHours(), std::vector<double>({3, 75}));
    Start(4);
    GetSlot(1).DiscardChallenge();
    // At 13:06 the first noon is over and the second is 71 hours away. The discarded slot adds its
    // own reminder, for an hour later.
    EXPECT_EQ(getHours(), std::vector<double>({71, 1}));
    Start(7 * 24 - 4.5);
    GetSlot(1).DiscardChallenge(); // and the event ends in half an hour
    // The slot would be ready only after the end, so it brings no other challenge and there is
    // nothing left to tell.
    EXPECT_EQ(getHours(), std::vector<double>());
    EXPECT_FALSE(GetSlot(1).BringsAnotherChallenge());
}

INSTANTIATE_TEST_SUITE_P(InZone, WeeklyChallengesReminderTest, testing::Values("UTC", "EST5", "JST-9"));

TEST_F(WeeklyChallengesTest, WhoWantsItsPrizeIsToldWhenItBeginsAndLedToItWhileItRuns) {
    served.start = 48, served.end = 200;
    Start();
    const auto getPrize = [this]() -> auto& {
        return *GetSection<BuildingPropertiesList>(*game.model->GetGame()).GetBuildingProperties("ferrisWheel");
    };
    const auto getNotifications = [this] { return game.Get<EventRewardNotificationProvider>().GetNotifications(); };
    // Nothing is told until the player asks for it, which the popup's callback does below.
    EXPECT_TRUE(getNotifications().empty());
    game.Get<EventRewardNotificationsRegistrar>().RequestToggleNotificationsForBuilding(getPrize(), {});
    dynamic_cast<TogglePopupRequest&>(*GetPopups().GetTopPopupRequest()).valueChangedCallback(true);

    Start(24);
    ASSERT_EQ(getNotifications().size(), 1u);
    // The game is at hour 24 and the event starts at hour 48, so 24 hours are left, give or take a
    // minute.
    EXPECT_NEAR(getNotifications()[0].seconds, 24 * 3600, 60);
    EXPECT_FALSE(game.Get<EventFinder>().TryGetEventWithBuildingReward(getPrize()));
    // Hour 49, one into the event: the reminder has served its purpose, and the finder now leads
    // to the event itself.
    Start(25);
    EXPECT_TRUE(getNotifications().empty());
    EXPECT_EQ(game.Get<EventFinder>().TryGetEventWithBuildingReward(getPrize()).get(), FindEvent());
}

TEST_F(WeeklyChallengesTest, WithoutItsBundleThePrizeIsPaidOnceAndTheEndWaits) {
    game.forgivesErrors = true;
    Begin();
    Earn(Score, 1000);
    game.LoseBundle(served);
    // The prize is offered even though the event cannot load, but the news of the end has to wait
    // for the bundle.
    Start(80);
    EXPECT_EQ(GetEvent().GetCurrentState(), GameplayEventState::LoadingAssets);
    CollectPrize();
    EXPECT_FALSE(IsRequested<EndOfEventPopupRequest>());

    game.server.SetFault("/content", server::Fault::None);
    Start();
    game.Wait(20);
    // The prize was collected before the bundle came back, so it must not be offered a second
    // time.
    EXPECT_FALSE(IsRequested<RewardPopupRequest>());
    Close<EndOfEventPopupRequest>();
    EXPECT_FALSE(FindEvent());
    EXPECT_EQ(CountStored(), 1u);
}

TEST_F(WeeklyChallengesTest, WhateverEndsItWhatIsAchievedIsCollectedAndMayBringThePrize) {
    // With targets of zero the challenges are achieved from the start, without being collected.
    // Ending the event collects them, and their score is enough for a target as low as 30.
    served.moreLines = "challengesEvent.target = 30";
    for (const char* name :
         {"collect", "roads", "homes", "shops", "community", "decorate", "upgrade", "land", "chests", "chat"}) {
        served.moreLines += fmt::format("\n{}.randomTargets = 0,0", name);
    }
    Begin();
    served.isCancelled = true;
    Start();
    EXPECT_FALSE(FindEvent());
    // The second restart shows that the prize of the cancelled event is paid once and not again.
    Start();
    EXPECT_EQ(CountStored(), 1u);

    served.isCancelled = false;
    for (const bool isAway : {false, true}) {
        const auto stored = CountStored();
        ++served.id;
        Begin();
        isAway ? Start(80) : game.Wait(80 * 3600);
        CollectPrize();
        EXPECT_EQ(CountStored(), stored + 1) << isAway;
        Close<EndOfEventPopupRequest>();
        EXPECT_FALSE(FindEvent());
        // Each round takes 80 hours, so the event's times move along by as much and the next one,
        // with a new id, is running when it begins.
        served.start += 80, served.end += 80;
    }
}

} // namespace

} // namespace vtl
