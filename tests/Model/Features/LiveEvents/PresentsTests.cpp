/*
 * Takes a presents event through announcement, invitation, shop recipes, tickets, milestones, last
 * chance and end, and through restarts, cancellation, changed dates and a lost bundle. Presents
 * are turned into tickets by shops, tickets reach milestones, and milestones pay shovels. Tests
 * begin with Start or a Begin helper, earn currencies straight into the balance, and edit `served`
 * to change what the game is told next. Most outcomes are read from currency counts and requested
 * popups.
 */
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/Economy/Presents/PresentsEventManager.h"
#include "Model/Economy/Wheel/WheelOfFortune.h"
#include "Model/Features/LiveEvents/LiveEventTest.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/LiveOps/LiveOpsEventsWebManager.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Support/Mayor.h"
#include "Support/TestAnalytics.h"

namespace vtl {
namespace {

using enum CurrencyType;

class PresentsTest : public LiveEventTest<PresentsEventManager> {
protected:
    PresentsTest() {
        served = {.type = "PresentsEvent", .name = "gingerbread-party"};
        // The rewards are different powers of ten, so the number of shovels tells which milestones
        // were paid: 11 is the first two, 111 all three.
        served.moreLines = "step01.reward = Shovel,1\nstep02.reward = Shovel,10\nstep03.reward = Shovel,100";
        game.forgivesErrors = true;
    }

    // Earning XP does not collect the level rewards, so they are taken one by one, in order. The
    // loop ends because each collected reward raises the last rewarded level.
    void ReachLevel(int level) const {
        auto& xpLevel = game.Get<XPLevel>();
        Earn(XP, xpLevel.GetProperties().GetXpRequiredForLevel(level));
        while (xpLevel.GetLastRewardedLevel() < level) {
            xpLevel.EarnLevelUpReward(xpLevel.GetLastRewardedLevel() + 1);
        }
    }
    // The invitation is closed so that it cannot be mistaken for a popup the test waits for.
    void BeginWith(std::int64_t tickets) {
        Start();
        Close<InfoPanelsPopupRequest>();
        Earn(Ticket, tickets);
    }
    // served.end counts from the beginning of the game, but Start counts from now, so the hours
    // already played are taken off; before the first start there are none. With an end at 100
    // hours, 11 minutes to go and 20 hours gone, Start gets 100 - 0.18 - 20 = 79.82 hours.
    void BeginLate(double minutesBeforeTheEnd) {
        Start(served.end - minutesBeforeTheEnd / 60 -
              (game.app ? (game.app->clock.utcNow - game.beginning).GetTotalHours() : 0));
        Close<InfoPanelsPopupRequest>();
    }
    // In a new shop.
    void Convert(CurrencyType yield) const {
        // Each call builds another bakery, so a conversion that still runs elsewhere is not in the
        // way.
        auto& converter =
            tests::Mayor(*game.model->GetGame()).Build<CommercialBuilding>("bakery").GetCurrencyConverter();
        const auto offers = converter.GetAvailableCurrencyConversions();
        // Only the currency that comes out has to match, not its amount.
        const auto offer =
            std::ranges::find_if(offers, [=](const auto& one) { return one.toCurrency.IsMatchingName(yield); });
        ASSERT_NE(offer, offers.end());
        converter.StartCurrencyConversion(*offer);
    }
    PresentsEventMilestone& GetMilestone(std::size_t index) const { return *GetEvent().GetMilestones().at(index); }
    bool ArePresentsHandedOut() const {
        return game.Get<IslandsManager>().GetPresentWalkerBalloonWaveController().IsEventRunning();
    }
};

TEST_F(PresentsTest, ItIsAnnouncedThenExplainsItselfOnceAndEndsQuietlyForWhoeverIgnoredIt) {
    // Both times are in hours from the beginning, so the first Start finds the event still 60
    // hours away.
    served.start = 60, served.end = 130;
    Start();
    EXPECT_FALSE(FindEvent());
    EXPECT_EQ(game.Get<PresentsEventManager>().GetNotifications().size(), 3u);
    const auto recipes = game.Get<CurrencyConversionManager>().GetAvailableConversions().size();

    Start(61);
    EXPECT_FALSE(IsRequested<InfoPanelsPopupRequest>()); // it tells of what the shops can't do yet
    ReachLevel(game.Get<CurrencyConversionManager>().GetLevelRequirement().GetUnlockLevel());
    EXPECT_TRUE(IsRequested<InfoPanelsPopupRequest>());
    // An invitation that was not closed is still there after a restart; once closed, it does not
    // return with the next one.
    Start();
    EXPECT_TRUE(IsRequested<InfoPanelsPopupRequest>());
    EXPECT_TRUE(ArePresentsHandedOut());
    // The two more recipes are the one for presents and the one for tickets. Both have to be gone
    // again after the end.
    EXPECT_EQ(game.Get<CurrencyConversionManager>().GetAvailableConversions().size(), recipes + 2);
    EXPECT_EQ(game.Get<PresentsEventManager>().GetNotifications().size(), 1u);
    Close<InfoPanelsPopupRequest>();
    Earn(Present, 5);
    Start();
    EXPECT_FALSE(IsRequested<InfoPanelsPopupRequest>());
    EXPECT_EQ(Count(Present), 5);

    // 61 hours have passed, so this leads to hour 131, one past the end. No ticket was earned, so
    // no end is announced, and the leftover presents are taken away.
    game.Wait(70 * 3600);
    EXPECT_FALSE(FindEvent() || IsRequested<EndOfEventPopupRequest>() || ArePresentsHandedOut());
    EXPECT_EQ(Count(Present), 0);
    EXPECT_EQ(game.Get<CurrencyConversionManager>().GetAvailableConversions().size(), recipes);
}

TEST_F(PresentsTest, ItsRecipesAreTaughtOnlyOnceTheyCanBePicked) {
    BeginWith(0);
    const tests::Mayor mayor(*game.model->GetGame());
    mayor.DrawRoad({{16, 23}, {24, 23}});
    mayor.Build("bakery", GridIndex{20, 22});
    Earn(Present, 10);
    game.Get<PopupManager>().CloseAllPopups(true);
    game.Wait(30); // in which the player plays
    Tutorial& lesson = *game.Get<TutorialManager>().FindTutorial(TutorialType::PresentsEventConversion);
    // The shop, the presents and the closed popups are in place by now, so the missing level is
    // what holds the lesson back.
    ASSERT_FALSE(game.Get<CurrencyConversionManager>().GetLevelRequirement().IsUnlocked());
    EXPECT_FALSE(lesson.CanBegin());

    mayor.Earn(Currency::XPCurrency(100'000));
    EXPECT_TRUE(lesson.CanBegin());
    // A conversion to tickets takes ten presents, so with nine left there is nothing to pick and
    // nothing to teach.
    game.Get<Balance>().SpendCurrencies(Currency(Present, 1), CurrenciesSpentReason::Unknown, {});
    EXPECT_FALSE(lesson.CanBegin());
}

TEST_F(PresentsTest, TicketsThatWaitInAShopAtTheEndCount) {
    // Goes through the end once with the game running and once with it closed, as the finished
    // conversion has to be counted either way.
    for (const bool isAway : {false, true}) {
        // Eleven minutes are just enough for a ticket conversion to be offered; at nine it no
        // longer is.
        BeginLate(11);
        Earn(Present, 10);
        Convert(Ticket);
        EXPECT_EQ(Count(Present), 0);
        isAway ? Start(1) : game.Wait(3600);
        ASSERT_TRUE(FindEvent()) << isAway;
        EXPECT_EQ(Count(Ticket), 20);
        EXPECT_TRUE(IsRequested<PresentsEventPopupRequest>());
        const auto shovels = Count(Shovel);
        EXPECT_TRUE(GetMilestone(0).TryCollect(nullptr));
        EXPECT_EQ(Count(Shovel), shovels + 1);
        // Declining the last chance and closing the news of the end finishes this event, which
        // makes room for the next round's.
        GetEvent().IgnoreLastChanceReward();
        Close<EndOfEventPopupRequest>();
        // The next event needs an id of its own to count as a new one. It starts an hour after the
        // old end and lasts 72 hours.
        served.start = served.end + 1, served.end += 73, ++served.id;
    }
}

TEST_F(PresentsTest, AShopOffersNothingThatComesTooLateToBeOfUse) {
    // Minutes left and recipes expected. The recipe for presents goes between 71 and 69 minutes
    // before the end, the one for tickets between 11 and 9, since what they yield would come too
    // late.
    constexpr std::pair<double, std::size_t> Offers[] = {
        {71, 2}, {69, 1}, {11, 1}, {9, 0}};  // for minutes before the end
    const auto isWayToEarnTickets = [this] { // as the plus beside them tells
        const auto ways = game.Get<GameplayFeaturesCollection>().GetGameplayFeaturesForCurrency(Ticket);
        return std::ranges::count(ways, GameplayFeatureType::CurrencyConversion,
                                  &IGameplayFeature::GetGameplayFeatureType) > 0;
    };
    BeginLate(72);
    for (double now = 72; const auto& [minutes, count] : Offers) {
        // Waits only for the difference to the previous entry: 1 minute from 72 to 71, then 2, 58
        // and 2.
        game.Wait((now - minutes) * 60);
        now = minutes;
        const auto recipes = game.Get<CurrencyConversionManager>().GetAvailableConversions();
        EXPECT_EQ(std::ranges::count_if(recipes,
                                        [](const auto& recipe) {
                                            return recipe.toCurrency.IsMatchingName(Present) ||
                                                   recipe.toCurrency.IsMatchingName(Ticket);
                                        }),
                  count)
            << minutes;
        EXPECT_EQ(isWayToEarnTickets(), count > 0) << minutes;
    }
}

TEST_F(PresentsTest, AnEventThatIsCutShortGivesBackWhatAShopWasPaidForPresents) {
    BeginLate(100);
    Earn(Cash, 20000);
    const auto cash = Count(Cash);
    Convert(Present);
    EXPECT_EQ(Count(Cash), cash - 20000);
    // The end moves an hour closer, from 100 minutes away to 40, so the 45 minutes below lead past
    // it while the shop still converts.
    served.end -= 1;
    // Hands the changed event to the running game, without a restart.
    game.Get<LiveOps>().GetLiveOpsEventsWebManager().ParseAnswer(game.SetEvents(served.ToJson()));
    game.Wait(45 * 60);
    EXPECT_EQ(Count(Cash), cash);
}

TEST_F(PresentsTest, AShopGoesOnWhileTheEventsFileIsMissing) {
    served.end = 200;
    BeginWith(0);
    Earn(Cash, 20000);
    Convert(Present);
    game.LoseBundle(served);
    game.forgivesErrors = true;
    Start();
    // Looks the shop up again in the restarted game. Its conversion has to go on although the
    // event cannot load.
    const auto* shop = game.Get<IslandsManager>().FindBuildings<CommercialBuilding>().front();
    EXPECT_TRUE(shop->GetCurrencyConverter().IsConverting());
}

TEST_F(PresentsTest, PresentsInARewardCountWhileTheEventsFileIsMissing) {
    BeginWith(0);
    game.LoseBundle(served);
    Start();
    // Makes sure that the event is really still waiting for its bundle when the reward arrives;
    // otherwise the count would prove nothing.
    ASSERT_EQ(GetEvent().GetCurrentState(), GameplayEventState::LoadingAssets);
    game.Get<RewardDistributor>().AddPendingReward(Reward(Currency(Present, 4)), {});
    EXPECT_EQ(Count(Present), 4);
}

TEST_F(PresentsTest, AfterALongAbsenceTheInvitationWaitsForTheNextVisit) {
    // The event starts at hour 239, one hour before the player returns from ten days away. It is
    // there at once, but its invitation comes only with the visit ten hours later.
    served.start = 10 * 24 - 1, served.end = served.start + 100;
    Start();
    // The level is reached beforehand, so that it cannot be the reason for the missing invitation.
    ReachLevel(20);
    Start(10 * 24);
    EXPECT_TRUE(FindEvent());
    EXPECT_FALSE(IsRequested<InfoPanelsPopupRequest>());
    Start(10);
    EXPECT_TRUE(IsRequested<InfoPanelsPopupRequest>());
}

TEST_F(PresentsTest, TheLastChanceIsPaidOnceAcrossRestarts) {
    // 65 tickets reach the first two milestones. One is collected during the event, and the last
    // chance is about the third.
    BeginWith(65);
    EXPECT_TRUE(GetMilestone(0).TryCollect(nullptr));
    Start(80);
    EXPECT_FALSE(GetMilestone(0).TryCollect(nullptr));
    EXPECT_TRUE(IsRequested<PresentsEventPopupRequest>());
    EXPECT_EQ(GetEvent().GetLastChanceRewardPrice(), Currency::GoldCurrency(11));

    Earn(Gold, 30);
    const auto gold = Count(Gold);
    GetEvent().CollectLastChanceReward(nullptr);
    // The second call must neither charge nor pay again: gold falls by 11 once, and the shovels
    // add up to 1 + 10 + 100 = 111.
    GetEvent().CollectLastChanceReward(nullptr);
    Start();
    EXPECT_EQ(Count(Gold), gold - 11);
    EXPECT_EQ(Count(Shovel), 111);
    EXPECT_TRUE(IsRequested<EndOfEventPopupRequest>());
    Close<EndOfEventPopupRequest>();
    EXPECT_FALSE(FindEvent());
    Start();
    EXPECT_FALSE(FindEvent());
    EXPECT_EQ(Count(Shovel), 111);
}

TEST_F(PresentsTest, ALastChanceCostsNothingAfterTheEnd) {
    BeginWith(65);
    Start(80);
    // Tries the purchase without enough gold and keeps what would finish it once gold arrives. By
    // then the event is over, so the 50 gold stay and the third milestone is not paid.
    const auto pay = game.BuyWithoutGold([this] { GetEvent().CollectLastChanceReward(nullptr); });
    GetEvent().IgnoreLastChanceReward();
    Close<EndOfEventPopupRequest>();
    ASSERT_FALSE(FindEvent());
    pay(50);
    EXPECT_EQ(Count(Gold), 50);
    EXPECT_EQ(Count(Shovel), 11);
}

TEST_F(PresentsTest, TheLastChanceCostsTheMissingTicketsRoundedToEvenAndAtLeastOneGold) {
    // At half a gold per ticket, 5 missing tickets cost 2.5, rounded to 2; 7 cost 3.5, rounded to
    // 4; and 1 costs 0.5, which would round to 0 but is raised to 1.
    served.moreLines += "\npresentsEvent.ticketToGoldPrice = 0.5";
    served.end = 0;
    for (const auto& [missing, gold] : {std::pair{5, 2}, {7, 4}, {1, 1}}) {
        served.end += 100;
        ++served.id;
        BeginWith(1);
        // One ticket is there already, so this leaves the total exactly `missing` short of the
        // first milestone. The event has to be running for its milestones to be read.
        Earn(Ticket, GetMilestone(0).GetMilestone() - missing - 1);
        // Six minutes past the end. Each round moves the end by 100 hours and uses a new id, so it
        // starts a fresh event.
        Start(100.1);
        EXPECT_EQ(GetEvent().GetLastChanceRewardPrice(), Currency::GoldCurrency(gold)) << missing;
        GetEvent().IgnoreLastChanceReward();
        Close<EndOfEventPopupRequest>();
    }
}

TEST_F(PresentsTest, ACancelledEventPaysWhatWasReached) {
    BeginWith(65);
    served.isCancelled = true;
    Start();
    EXPECT_FALSE(FindEvent() || IsRequested<EndOfEventPopupRequest>());
    // Another restart must not pay again: 11 shovels are the first two milestones, once.
    Start();
    EXPECT_EQ(Count(Shovel), 11);
}

TEST_F(PresentsTest, AnEventThatIsProlongedGoesOnWhereItWas) {
    BeginWith(25);
    // Hour 80 is past the usual end, as the next test shows, but well before this new one. The
    // event therefore goes on, with no last chance and its 25 tickets still counting.
    served.end = 200;
    Start(80);
    EXPECT_TRUE(GetEvent().IsActive());
    EXPECT_FALSE(GetEvent().GetLastChanceMilestone());
    EXPECT_TRUE(GetMilestone(0).CanCollect());
}

TEST_F(PresentsTest, AnEventThatIsProlongedWithdrawsTheNewsOfItsEnd) {
    BeginWith(25);
    Start(80);
    // With the last chance declined, the end is announced; moving the end afterwards has to take
    // that popup back.
    GetEvent().IgnoreLastChanceReward();
    ASSERT_TRUE(IsRequested<EndOfEventPopupRequest>());
    served.end = 200;
    game.Get<LiveOps>().GetLiveOpsEventsWebManager().ParseAnswer(game.SetEvents(served.ToJson()));
    EXPECT_FALSE(IsRequested<EndOfEventPopupRequest>());
    EXPECT_TRUE(GetEvent().IsActive());
}

TEST_F(PresentsTest, WithoutItsBundleItKeepsItsRewardsUntilThatIsBack) {
    BeginWith(25);
    game.LoseBundle(served);
    Start(80);
    EXPECT_EQ(GetEvent().GetCurrentState(), GameplayEventState::LoadingAssets);
    EXPECT_FALSE(IsRequested<PresentsEventPopupRequest>());

    // The server delivers the content again, and the wait gives the bundle time to arrive. Only
    // then is the popup shown and the reward collected.
    game.server.SetFault("/content", server::Fault::None);
    Start();
    game.Wait(20);
    EXPECT_TRUE(IsRequested<PresentsEventPopupRequest>());
    EXPECT_TRUE(GetMilestone(0).TryCollect(nullptr));
}

TEST_F(PresentsTest, ABundleThatIsGoneForGoodHoldsUpNoLaterEvent) {
    BeginWith(25);
    game.LoseBundle(served);
    // A second event is running at hour 100, while the first one has ended but cannot load. The
    // first keeps its place for a while, then is paid out and gives way within six minutes.
    served.id = 2, served.start = 90, served.end = 200;
    Start(100);
    EXPECT_EQ(GetEvent().GetLiveOpsEvent()->GetId(), 1) << "It may still come.";
    for (int minute = 0; minute < 6; ++minute) {
        game.Wait(60);
    }
    EXPECT_EQ(GetEvent().GetLiveOpsEvent()->GetId(), 2);
    EXPECT_EQ(Count(Shovel), 1) << "What was reached is paid.";
}

TEST_F(PresentsTest, TheTimePlayedLeavesOutAbsences) {
    BeginWith(0);
    auto& completed = tests::TestAnalytics::Install().events["presents_event_completed"];
    // The event ends during ten paused days. Only the short times before and after the pause may
    // count, so the reported value stays under a minute.
    game.app->application.SetPaused(true);
    game.app->clock.Advance(10 * 24 * 3600);
    game.app->application.SetPaused(false);
    game.Wait(10);
    ASSERT_EQ(completed.size(), 1u);
    EXPECT_LT(std::get<float>(*completed.front().Find("presents_event_time_played_seconds")), 60);
}

TEST_F(PresentsTest, AnEventForANewerGameIsRefused) {
    // Asks for a newer version than the game has. The event must not appear at all, and the log
    // must say why.
    served.moreLines = "definition.minimumGameVersion = 99.0.0";
    Start();
    EXPECT_FALSE(FindEvent());
    EXPECT_TRUE(game.Logged(engine::LogType::Error, "not supported on the current game version"));
}

} // namespace

} // namespace vtl
