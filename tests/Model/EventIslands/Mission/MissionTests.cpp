/*
 * Follows the mission event from making rocket parts in the city, through the launch, to the ore
 * track on the island and the farewell after the prizes. One fixture holds a single game and a
 * single served event; starting again restarts that same game, so progress carries over and tests
 * of saving simply start twice. Most steps are reached by giving currencies directly and then
 * calling the event, its launch progressor or its reward track. What the player would see is read
 * from the popup manager, which is why popups are cleared before many checks.
 */
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/RewardPopupRequest.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"
#include "Support/EventGame.h"
#include "Support/EventIslandPlayer.h"
#include "Support/TestAnalytics.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace vtl {
namespace {

class Mission : public testing::Test {
protected:
    using enum CurrencyType;

    // The time away is given in hours and handed on in seconds. The lines replace those of the
    // start before, so a restart that should keep special settings has to pass them again.
    void Start(std::string moreLines = {}, double hoursAway = 0) {
        served.moreLines = std::move(moreLines);
        game.StartWith(served, hoursAway * 3600);
    }

    // The order matters: the level comes first, then the 30 parts that the launch needs. The
    // popups raised on the way are closed so that a test sees only its own.
    void StartAndLaunch(const std::string& moreLines = {}) {
        Start(moreLines);
        ReachItsLevel();
        Give(M2M_RocketParts, 30);
        GetEvent().Launch();
        game.Get<PopupManager>().CloseAllPopups(true);
    }

    // Experience alone is not enough, as each level's reward has to be taken in turn. The loop
    // ends because each reward taken moves the last rewarded level up by one; if that failed, it
    // would not end.
    void ReachItsLevel() const {
        auto& level = game.Get<XPLevel>();
        Give(XP, level.GetProperties().GetXpRequiredForLevel(15));
        while (level.GetLastRewardedLevel() < 15) {
            level.EarnLevelUpReward(level.GetLastRewardedLevel() + 1);
        }
    }

    void Give(CurrencyType type, std::int64_t amount) const {
        game.Get<Balance>().EarnCurrencies(Currency(type, amount), CurrenciesEarnedReason::UnitTest, {});
    }

    std::int64_t Has(CurrencyType type) const { return game.Get<Balance>().GetValue(type); }
    // May be null, when the lines were refused or the event is over; tests that expect this use it
    // instead of GetEvent.
    M2MEventIslandEvent* FindEvent() const { return game.Get<M2MEventManager>().GetCurrentEvent(); }
    M2MEventIslandEvent& GetEvent() const { return *engine::Ref<M2MEventIslandEvent>(FindEvent()); }
    M2MRewardTrack& GetTrack() const { return GetEvent().GetRewardTrack(); }
    M2MMilestone& GetMilestone(std::size_t index) const { return *GetTrack().GetMilestones().at(index); }

    auto CountRecipesForParts() const {
        return std::ranges::count_if(
            game.Get<CurrencyConversionManager>().GetAvailableConversions(),
            [](const auto& recipe) { return recipe.toCurrency.IsMatchingName(M2M_RocketParts); });
    }

    // Asks twice on purpose but closes only one popup, so a reward offered a second time would
    // still be there when the caller looks at the popups.
    void Collect() const {
        GetEvent().CollectRewards();
        GetEvent().CollectRewards();
        game.Get<PopupManager>().ClosePopup(game.Get<PopupManager>().GetTopPopupRequest(), true);
    }

    tests::EventGame game;
    tests::ServedEvent served{.type = "MissionToMarsEvent", .name = "red-planet", .end = 7 * 24};
};

TEST_F(Mission, TheLanderIsSavedOnceHoweverOftenTheGameStarts) {
    const auto countRecords = [this] {
        return std::ranges::distance(
            *GetEvent().GetEventIsland().GetIsometricGrid().Serialize().GetInternalDictionary());
    };
    Start();
    // The first start sets the count to compare with. Each later start loads the save, and a
    // lander added again would raise the number of records in the grid.
    const auto saved = countRecords();
    Start();
    Start();
    EXPECT_EQ(countRecords(), saved);
}

TEST_F(Mission, LinesThatCannotWorkAreRefused) {
    // Each line is wrong on its own, and the same game goes through them all. The log has to name
    // the fault, and no event may run.
    for (const auto& [line, complaint] : {std::pair{"missionEventIslandEvent.step2.milestone = 30", "of its own"},
                                          {"missionEventIslandEvent.step1.milestone = 0", "above 0"},
                                          {"missionEventIslandEvent.step3.rewardChoices = Gold,0", "nothing to choose"},
                                          {"launch.target = many", "launch.target"}}) {
        Start(line);
        EXPECT_TRUE(game.Logged(engine::LogType::Error, complaint)) << line;
        EXPECT_EQ(FindEvent(), nullptr);
    }
}

TEST_F(Mission, TheCityMakesPartsOnlyWhileSomeAreMissing) {
    Start();
    // Before the level is reached the event is running, yet there is no recipe for parts.
    EXPECT_EQ(CountRecipesForParts(), 0);
    EXPECT_FALSE(GetEvent().HasParticipated());
    ReachItsLevel();
    Give(M2M_RocketParts, 29);
    EXPECT_EQ(CountRecipesForParts(), 1);

    // With 29 of 30 parts neither the launch nor the click may open the island.
    GetEvent().Launch();
    GetEvent().OnPlayNowClicked();
    EXPECT_FALSE(GetEvent().IsIslandOpen());
    EXPECT_FALSE(GetEvent().RequiresAttention());

    Give(M2M_RocketParts, 1);
    EXPECT_EQ(CountRecipesForParts(), 0);
    EXPECT_TRUE(GetEvent().RequiresAttention());
    GetEvent().Launch();
    // The launch has to survive the restart, so that the button now leads to the island.
    Start();
    GetEvent().OnEventButtonClicked();
    EXPECT_TRUE(GetEvent().IsIslandOpen());
}

TEST_F(Mission, ARocketWithoutATargetIsReadyAtOnce) {
    Start("launch.target = 0");
    EXPECT_TRUE(GetEvent().GetLaunchProgressor().IsReadyForLaunch());
    // Nothing made out of nothing needed counts as a full share, 1, where a plain division would
    // be 0 by 0.
    EXPECT_EQ(GetEvent().GetLaunchProgressor().GetShareOf(0), 1);
}

TEST_F(Mission, ASkipThatIsPaidLateBuysOnlyWhatIsMissingThen) {
    Start("launch.skipPrice = Gold,5000");
    ReachItsLevel();
    const std::int64_t gold = Has(Gold);
    GetEvent().GetLaunchProgressor().SkipWithGold();
    GetEvent().GetLaunchProgressor().SkipWithGold();
    // Taken before the balance changes, so these are the requests made while gold was lacking.
    // Their callbacks run below as if the purchase had come through later.
    const auto popups = game.Get<PopupManager>().GetOpenedPopupRequests();
    Give(M2M_RocketParts, 12);
    Give(Gold, 10'000);
    for (const auto& popup : popups) {
        if (auto* lacking = dynamic_cast<NotEnoughCurrencyPopupRequest*>(popup.get())) {
            lacking->TakePurchasedExtraCallback()();
        }
    }
    // With 12 parts made in the meantime only 18 are added, not 30. The price of 5000 is paid once
    // although the skip was asked for twice.
    EXPECT_EQ(Has(M2M_RocketParts), 30);
    EXPECT_EQ(Has(Gold), gold + 5000);
}

TEST_F(Mission, NobodyPaysForALaunchThatComesTooLate) {
    Start();
    ReachItsLevel();
    const auto pay = game.BuyWithoutGold([this] { GetEvent().GetLaunchProgressor().SkipWithGold(); });
    // Stops half an hour before the event's end. The gold that arrives then stays with the player,
    // and no parts are bought with it.
    game.Wait((7 * 24 - 0.5) * 3600);
    const std::int64_t gold = Has(Gold);
    pay(1000);
    EXPECT_EQ(Has(Gold), gold + 1000);
    EXPECT_EQ(Has(M2M_RocketParts), 0);
}

TEST_F(Mission, WithoutALaunchItEndsWithNothingAndSaysSoToWhoeverMadeParts) {
    for (const int parts : {0, 1}) {
        Start();
        ReachItsLevel();
        Give(M2M_RocketParts, parts);
        game.Get<PopupManager>().CloseAllPopups(true);
        // Comes back an hour after the end. Popups were closed before this, so those found now
        // stem from the return.
        Start({}, served.end + 1);
        EXPECT_EQ(CountRecipesForParts(), 0);
        EXPECT_FALSE(game.Get<PopupManager>().IsPopupRequested<M2MRewardTrackPopupRequest>());
        EXPECT_EQ(game.Get<PopupManager>().IsPopupRequested<EndOfEventPopupRequest>(), parts > 0);
        // The raised id gives the next pass an event of its own, with a later end.
        served.end += 7 * 24 * ++served.id;
    }
}

TEST_F(Mission, TheFarewellWaitsForTheChestsAmongThePrizes) {
    const std::string lines = "missionEventIslandEvent.step1.rewardChoices = SilverTreasureChest,2";
    StartAndLaunch(lines);
    Give(M2M_Ore, GetMilestone(0).GetMilestoneAmount());
    // The same lines are served again, since the prize of two chests comes from them and is
    // collected only after the end.
    Start(lines, served.end + 1);
    game.Get<PopupManager>().CloseAllPopups(true);
    Collect();
    auto& popups = game.Get<PopupManager>();
    // The chests come one at a time: the second is on top only after the first is closed, and the
    // farewell only after both.
    for (int chest = 0; chest < 2; ++chest) {
        EXPECT_NE(dynamic_cast<TreasureChestPopupRequest*>(popups.GetTopPopupRequest().get()), nullptr);
        popups.ClosePopup(popups.GetTopPopupRequest(), true);
    }
    // The event stays current until its farewell is closed, not merely until its prizes are taken.
    EXPECT_TRUE(FindEvent());
    EXPECT_NE(dynamic_cast<EndOfEventPopupRequest*>(popups.GetTopPopupRequest().get()), nullptr);
    popups.ClosePopup(popups.GetTopPopupRequest(), true);
    EXPECT_FALSE(FindEvent());
}

TEST_F(Mission, TheTrackFollowsTheOreAndSellsTheRestOfAStep) {
    StartAndLaunch();
    // Installed after the launch, so that just the milestones passed by the ore are counted.
    auto& reported = tests::TestAnalytics::Install().events;
    Give(M2M_Ore, 210); // half way from 120 to 300
    EXPECT_EQ(reported["event_milestone_reached"].size(), 2u);
    // Every step takes the same width, whatever its amount: two full steps and half of the third,
    // out of seven, make 2.5 / 7.
    EXPECT_FLOAT_EQ(GetTrack().CalcEvenlyDistProgressPercent(210).second, 2.5f / 7);
    // The price follows the missing share and is rounded up: 90 of 180 ore is half of 35, 17.5, so
    // 18.
    EXPECT_EQ(GetMilestone(2).GetLastChanceCost(), Currency(Gold, 18)); // of 35

    Give(Gold, 18);
    GetTrack().PurchaseLastChance();
    EXPECT_EQ(Has(M2M_Ore), 300);
    EXPECT_FALSE(GetTrack().CanShowNewProgress());

    // Ore can also go down. The shown progress follows it to 299, and the one missing ore, about
    // 0.19 gold by share, still costs 1.
    game.Get<Balance>().SpendCurrencies(Currency(M2M_Ore, 1), CurrenciesSpentReason::LastChance, {});
    EXPECT_EQ(GetTrack().GetLastShownProgressAmount(), 299);
    EXPECT_EQ(GetTrack().GetCurrentMilestone()->GetLastChanceCost(), Currency(Gold, 1));
}

TEST_F(Mission, ALastChanceCostsNothingOnceItsMilestoneIsReached) {
    StartAndLaunch();
    const auto pay = game.BuyWithoutGold([this] { GetTrack().PurchaseLastChance(); });
    // The ore passes the milestone between the request and the payment, so the gold is kept and no
    // ore is added.
    Give(M2M_Ore, 31);
    pay(50);
    EXPECT_EQ(Has(Gold), 50);
    EXPECT_EQ(Has(M2M_Ore), 31);
}

TEST_F(Mission, ChoicesAreKeptAsLongAsTheyExist) {
    Start("missionEventIslandEvent.step3.rewardChoices = Gold,1 | smallHome,1 | bakery,1");
    EXPECT_EQ(GetMilestone(0).GetSwappingRewardChoices(), (std::vector{0, 1}));
    EXPECT_EQ(GetMilestone(2).GetSwappingRewardChoices(), std::vector{2});

    GetMilestone(2).SetChosenRewardIndex(-1);
    const StorageDictionary saved = GetMilestone(2).Serialize();
    // The same record is read for two steps: index 2 exists for the third, but the first swaps
    // only between 0 and 1 and so ends up with no choice.
    EXPECT_EQ(M2MMilestone(saved, 2, GetTrack()).GetChosenRewardIndex(), 2);
    EXPECT_EQ(M2MMilestone(saved, 0, GetTrack()).GetChosenRewardIndex(), std::nullopt);
}

TEST_F(Mission, WhatWasCollectedIsNotOfferedAgainAfterARestart) {
    for (const bool hasExpired : {false, true}) {
        served.end += 7 * 24 * served.id++;
        StartAndLaunch();
        GetEvent().GetEventIsland().GetExpansionManager().FindClosestUnlockableExpansionBlock({})->TryPurchase({});
        Give(M2M_Ore, GetTrack().GetMaxProgress());
        GetMilestone(0).SetChosenRewardIndex(0);
        // The first pass restarts while the event still runs, the second an hour after its end;
        // what follows has to hold for both.
        Start({}, hasExpired ? served.end + 1 : 0);
        game.Get<PopupManager>().CloseAllPopups(true);
        Collect();

        Start();
        EXPECT_FALSE(game.Get<PopupManager>().IsPopupRequested<M2MRewardTrackPopupRequest>());
        GetEvent().CollectRewards();
        EXPECT_FALSE(game.Get<PopupManager>().IsPopupRequested<RewardPopupRequest>(
            [](const auto& popup) { return popup.GetContext() == GameContext::MissionToMarsEvent; }));
        // With all prizes taken, closing the farewell ends the event even in the pass where time
        // was left.
        game.Get<PopupManager>().RemovePopupRequestsOfType<EndOfEventPopupRequest>(true);
        EXPECT_EQ(FindEvent(), nullptr);
    }
}

// With a single shop in the city, which makes one batch of parts at each visit.
TEST_F(Mission, AnEagerPlayerBuildsTheRocketAndReachesTheLastMilestoneInTime) {
    Start();
    ReachItsLevel();
    const CurrencyConversionProperties& recipe = GetEvent().GetProperties().launch.currencyConversion;
    // One visit makes one batch, so this is the target divided by the batch. At seven visits a
    // day, 14 batches would take two days, or 48 hours away.
    const double visitsForRocket =
        double(GetEvent().GetProperties().launch.target) / double(recipe.toCurrency.GetValue());
    ASSERT_LT(recipe.duration, 3600);
    Start({}, visitsForRocket / 7 * 24);
    Give(M2M_RocketParts, 30);
    GetEvent().Launch();

    tests::EventIslandPlayer player(*game.app, *game.model->GetGame(), GetEvent().GetGround());
    player.Receive(GetEvent().GetProperties().event.startReward); // it waits for a screen
    // Stops at whichever comes first, the end or the last milestone; the check below tells which
    // one it was.
    while (GetEvent().IsActive() && !GetTrack().HasReachedAllMilestone()) {
        player.Visit();
    }
    RecordProperty("days", fmt::format("{:.1f}", player.GetDaysPlayed() + visitsForRocket / 7));
    EXPECT_TRUE(GetEvent().IsActive());
}

} // namespace
} // namespace vtl
