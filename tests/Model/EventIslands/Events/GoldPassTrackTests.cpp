/*
 * Plays a served gold pass event in a test game and checks what its reward track pays, what it
 * charges and what outlasts the event. Points, passes, tokens and gold are all currencies in
 * Balance, so a test gives an amount, lets the track react and reads the balances again. StartWith
 * reloads the same event, comes back later or brings the next one, so the event member has to be
 * changed before that call. Popups show whether a paid pass was delivered or has to wait.
 */
#include "Definitions/EventIslands/EventIslandBuildingProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/GiftBoxPopupRequest.h"
#include "Model/EventIslands/GoldPass/GPEIEventProductConsumer.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"
#include "Model/World/Buildings/BuildBuildingParameters.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Profit/ProfitBuilding.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Support/EventGame.h"
#include "Support/Islands.h"
#include "Support/PopupAnswer.h"

#include <gtest/gtest.h>

#include <utility>

namespace vtl {
namespace {

// Its first milestones are at 10, 50 and 120 points, for 5, 8 and 12 gold. The player begins with 10.
class GoldPassTrack : public testing::Test {
protected:
    static constexpr auto Points = GoldPassEventIslandEvent::Points, Pass = GoldPassEventIslandEvent::GoldPass;

    GoldPassTrack() {
        event.moreLines = "goldPassEventIslandEvent.unlockLevel = 1";
        game.StartWith(event);
    }

    GPEIRewardTrack& GetTrack() {
        return game.Get<GoldPassEventIslandEventManager>().GetCurrentEvent()->GetRewardTrack();
    }
    std::int64_t Count(CurrencyType type) { return game.Get<Balance>().GetValue(type); }
    void Give(CurrencyType type, std::int64_t amount) {
        game.Get<Balance>().EarnCurrencies(Currency(type, amount), CurrenciesEarnedReason::CheatMenu,
                                           GameContext::Default);
    }
    // Hands the product straight to its consumer, as a confirmed payment would arrive, whereas
    // Give(Pass, 1) puts the currency into the wallet.
    void PayPass() {
        const StoreProduct* pass = game.GetGameServer().GetIAPStore().FindProduct(
            ProductsNamed(StoreProductCategory::GoldPassEventIsland, "goldPass"));
        game.Get<GPEIEventProductConsumer>().TryConsumeProduct(*pass, {});
    }
    template <class Request>
    bool IsRequested() {
        return game.Get<PopupManager>().IsPopupRequested<Request>();
    }
    void ComeBackAfterTheEnd() { game.StartWith(event, 73 * 3600); }
    EventIsland& GetIsland() { return game.Get<GoldPassEventIslandEventManager>().GetCurrentEvent()->GetEventIsland(); }
    // Takes ten seconds and brings ten points.
    AnyBuilding& BuyHome() {
        const auto& buildings =
            game.Get<GoldPassEventIslandEventManager>().GetCurrentEvent()->GetProperties().buildings;
        const auto& kind = *buildings.GetBuildingProperties("smallHome");
        const auto* land = GetIsland().GetExpansionManager().FindExpansionBlocks(&ExpansionBlock::IsUnlocked).at(0);
        const GridIndex place = GetIsland().GetBuildingBuilder().FindOpenIndex(land->GetBuildableIndices().at(0), kind);
        GetIsland().BuyBuilding(kind, {place, kind.size},
                                {.cost = kind.baseConstructionCost, .buildingObtainSource = kind.GetShopObtainSource()},
                                {});
        return tests::GetObjectAt<AnyBuilding>(GetIsland(), place);
    }

    tests::EventGame game;
    tests::ServedEvent event{.type = "GoldPassEventIsland", .name = "blossom-isle"};
};

TEST_F(GoldPassTrack, ASkipCostsWhatIsLeftOfTheWay) {
    // The price is the milestone's gold times the share of the way still to go, rounded up. From
    // 10 to 50 points the way is 40 long: at 30 points 20/40 of 8 gold are 4, and at 49 points
    // 1/40 of 8 is 0.2 and becomes 1. At 50 the next milestone begins with its full 12.
    constexpr std::pair<int, int> Prices[] = {{10, 8}, {30, 4}, {49, 1}, {50, 12}};
    for (const auto& [points, gold] : Prices) {
        Give(Points, points - Count(Points));
        EXPECT_EQ(GetTrack().GetCurrentMilestoneSkipCost(), Currency::GoldCurrency(gold)) << points;
    }
    Give(CurrencyType::Gold, 12);
    const auto gold = Count(CurrencyType::Gold);
    GetTrack().SkipCurrentMilestone();
    EXPECT_EQ(Count(Points), 120);
    EXPECT_EQ(Count(CurrencyType::Gold), gold - 12);

    Give(Points, 4000);
    EXPECT_FALSE(GetTrack().GetCurrentMilestoneSkipCost().IsValid());
}

TEST_F(GoldPassTrack, ThePassOpensWhatWasReachedAndEachRewardIsPaidOnce) {
    // With the 10 from the start this makes 120, which reaches the third milestone. Each of the
    // three has one reward pending, and the pass adds a second to each, hence 6.
    Give(Points, 110);
    EXPECT_EQ(GetTrack().GetPendingTotalRewardCount(), 3);
    Give(Pass, 1);
    EXPECT_EQ(Count(Pass), 0);
    EXPECT_EQ(GetTrack().GetPendingTotalRewardCount(), 6);

    const auto tokens = Count(CurrencyType::Token);
    GetTrack().ClaimUnclaimedRewards();
    // The restart shows that a claim is remembered in the save: paying again would bring more than
    // 3 tokens.
    game.StartWith(event);
    GetTrack().ClaimUnclaimedRewards();
    EXPECT_EQ(Count(CurrencyType::Token), tokens + 3);

    EXPECT_FALSE(GetTrack().GetUncollectedCurrencies().empty());
    Give(Points, 4000);
    GetTrack().ClaimUnclaimedRewards();
    EXPECT_TRUE(GetTrack().GetUncollectedCurrencies().empty());
}

TEST_F(GoldPassTrack, ASecondPassWaitsForTheNextEvent) {
    Give(Pass, 2);
    EXPECT_EQ(Count(Pass), 1);
    // A start with the event cancelled ends it. The new id then makes the following start a
    // different event, which takes the waiting pass without a further call.
    event.isCancelled = true;
    game.StartWith(event);
    event.isCancelled = false;
    ++event.id;
    game.StartWith(event);
    EXPECT_TRUE(GetTrack().HasPurchasedGoldPass());
    EXPECT_EQ(Count(Pass), 0);
}

TEST_F(GoldPassTrack, TheLastChanceIsSoldOnceAndBringsNoPoints) {
    // 10 + 75 points are 85, halfway from 50 to 120, so the last chance costs half of 12 gold,
    // which is 6.
    Give(Points, 75);
    Give(Pass, 1);
    Give(CurrencyType::Gold, 100);
    ComeBackAfterTheEnd();
    const auto gold = Count(CurrencyType::Gold);
    // The second round follows a restart and expects the same balances, so a repeated call neither
    // charges nor pays again.
    for (int time = 0; time < 2; ++time) {
        GetTrack().CollectLastChanceReward({});
        EXPECT_EQ(Count(CurrencyType::Gold), gold - 6);
        EXPECT_EQ(Count(CurrencyType::Token), 3);
        EXPECT_EQ(Count(Points), 85);
        game.StartWith(event);
    }
}

TEST_F(GoldPassTrack, ALastChanceCostsNothingAfterTheEnd) {
    Give(Points, 75);
    Give(Pass, 1);
    GetTrack().ClaimUnclaimedRewards();
    ComeBackAfterTheEnd();
    // The purchase begins without enough gold and stays open until the returned function pays. By
    // then the last chance was ignored and the event is gone, so the 50 gold must arrive and stay
    // untouched.
    const auto pay = game.BuyWithoutGold([this] { GetTrack().CollectLastChanceReward({}); });
    GetTrack().IgnoreLastChanceReward();
    game.Get<PopupManager>().RemovePopupRequestsOfType<EndOfEventPopupRequest>(true);
    ASSERT_EQ(game.Get<GoldPassEventIslandEventManager>().GetCurrentEvent(), nullptr);
    pay(50);
    EXPECT_EQ(Count(CurrencyType::Gold), 50);
}

// The second milestone holds the event's cash and one of its cranes.
TEST_F(GoldPassTrack, NoLastChanceIsSoldForWhatGoesWithTheIsland) {
    // The 10 points of the start put the second milestone on offer. There is gold enough, so an
    // unchanged balance means a refusal, not a lack of money.
    Give(Pass, 1);
    Give(CurrencyType::Gold, 100);
    ComeBackAfterTheEnd();
    const auto gold = Count(CurrencyType::Gold);
    GetTrack().CollectLastChanceReward({});
    EXPECT_EQ(Count(CurrencyType::Gold), gold);

    EXPECT_TRUE(GetTrack().HasPendingLastChanceRewards());
    GetTrack().ClaimUnclaimedRewards();
    EXPECT_FALSE(GetTrack().HasPendingLastChanceRewards());
}

TEST_F(GoldPassTrack, ABuildingThatWaitsForItsTapAtTheEndStillBringsItsPoints) {
    BuyHome();
    game.Wait(3600);
    ASSERT_EQ(Count(Points), 10);
    ComeBackAfterTheEnd();
    EXPECT_EQ(Count(Points), 20);
}

TEST_F(GoldPassTrack, ABuildingThatIsDoneWhileThePhoneSleepsOverTheEndBringsItsPointsToo) {
    // The home is bought shortly before the end and is done ten seconds later, still in time. The
    // clock then jumps in one step, so the game meets the finished building and the end of the
    // event together.
    game.Wait(71.8 * 3600);
    BuyHome();
    game.app->clock.Advance(0.4 * 3600);
    game.app->RunFrames(5);
    EXPECT_EQ(Count(Points), 20);
}

TEST_F(GoldPassTrack, APaymentThatComesBeforeTheBundleWaitsForIt) {
    game.LoseBundle(event);
    game.forgivesErrors = true;
    game.Start();
    PayPass();
    EXPECT_FALSE(IsRequested<GiftBoxPopupRequest>() || IsRequested<GenericPopupRequest>());
    game.server.SetFault("/content", server::Fault::None);
    game.Wait(600);
    EXPECT_TRUE(IsRequested<GiftBoxPopupRequest>());
}

// The event hasn't noticed its end yet.
TEST_F(GoldPassTrack, APaymentThatComesRightAfterTheEndIsForTheLastChanceOrForTheNextEvent) {
    game.forgivesErrors = true;
    // Buying a home counts as taking part and leaves a last chance, for which the pass is
    // delivered. Without one the player gets a message instead of the gift box.
    for (const bool hasLastChance : {false, true}) {
        if (hasLastChance) {
            BuyHome();
        }
        game.app->clock.Advance(73 * 3600);
        game.app->RunFrames();
        PayPass();
        EXPECT_FALSE(IsRequested<GiftBoxPopupRequest>());
        game.app->RunFrames(10);
        EXPECT_EQ(IsRequested<GiftBoxPopupRequest>(), hasLastChance);
        EXPECT_EQ(IsRequested<GenericPopupRequest>(), !hasLastChance);
        // In hours: the first round stands at 73, and 10 more make 83, inside the next event's 80
        // to 150. The second round's jump of 73 then leads to 156, past its end.
        event.id = 2, event.start = 80, event.end = 150;
        game.StartWith(event, 10 * 3600);
    }
}

TEST_F(GoldPassTrack, ThatAPassWaitsIsToldUntilThePlayerHasReadIt) {
    game.forgivesErrors = true;
    ComeBackAfterTheEnd();
    PayPass();
    game.StartWith(event);
    auto& popups = game.Get<PopupManager>();
    // Closing the popups from outside is not reading, so the next payment has to bring the message
    // back.
    popups.CloseAllPopups(true);
    PayPass();
    PayPass(); // the store offers a payment again after every other one
    const auto message = std::dynamic_pointer_cast<GenericPopupRequest>(popups.GetTopPopupRequest());
    ASSERT_TRUE(message);
    // The button is what marks the message as read; after it another payment stays silent.
    message->GetLeftButton()->action();
    popups.ClosePopup(message, true);
    const tests::PopupAnswer later(popups);
    PayPass();
    EXPECT_TRUE(later.answered.empty());
}

TEST_F(GoldPassTrack, APassThatWaitsComesAsSoonAsTheNextEventBegins) {
    game.forgivesErrors = true;
    event.isCancelled = true;
    game.StartWith(event);
    event.isCancelled = false;
    // The next event starts at hour 2: after one hour the pass still waits, after three it is
    // delivered without another payment.
    event.id = 2, event.start = 2;
    game.StartWith(event);
    PayPass();
    game.Wait(3600);
    EXPECT_FALSE(IsRequested<GiftBoxPopupRequest>());
    game.Wait(2 * 3600);
    EXPECT_TRUE(IsRequested<GiftBoxPopupRequest>());
}

TEST_F(GoldPassTrack, CranesThatAreReadyOnlyAfterTheEndAreNoNews) {
    AnyBuilding& home = BuyHome();
    for (const auto& [hours, notices] : {std::pair{71, 1u}, {73, 0u}}) {
        home.OverrideConstructionDuration(hours * 3600);
        EXPECT_EQ(GetIsland().GetNotifications().size(), notices) << hours;
    }
}

TEST_F(GoldPassTrack, WhatAShopHoldsAtTheEndStillCounts) {
    const auto* shop = GetIsland().GetGridObjectCollection().FindBuildings<ProfitBuilding>().at(0);
    // These 40 points lie uncollected in the shop. With the 10 of the start they make 50, although
    // nobody taps it.
    shop->GetProfitCollectionHandler().AddProfit(std::make_shared<MultiTapProfitCollectBehaviour>(
        Currency(Points, 40), CurrenciesEarnedReason::CurrencyConversion, 10));
    Give(Pass, 1);
    ComeBackAfterTheEnd();
    EXPECT_EQ(Count(Points), 50);
}

TEST_F(GoldPassTrack, WhoNeverTookPartHasNoLastChance) {
    ComeBackAfterTheEnd();
    EXPECT_EQ(game.Get<GoldPassEventIslandEventManager>().GetCurrentEvent(), nullptr);
}

TEST_F(GoldPassTrack, ATrackThatCannotWorkIsRefused) {
    event.isCancelled = true;
    game.StartWith(event);
    // The second milestone is moved to 10 points, the amount of the first, which leaves no way
    // between the two.
    game.StartWith({.type = event.type,
                    .name = event.name,
                    .id = 2,
                    .moreLines = "goldPassEventIslandEvent.step02.milestone = 10"});
    EXPECT_TRUE(game.Logged(engine::LogType::Error, "an amount of its own"));
    EXPECT_EQ(game.Get<GoldPassEventIslandEventManager>().GetCurrentEvent(), nullptr);
}

} // namespace
} // namespace vtl
