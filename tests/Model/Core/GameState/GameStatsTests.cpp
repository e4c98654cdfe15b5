/*
 * Plays through starts and sessions by moving the clock and building the statistics anew from one
 * storage, as each start of the game would. Days played, streaks and reunions depend on what the
 * last save holds, so a visit that isn't serialized leaves no mark. The other cases feed single
 * events into the counters and check which totals they reach and which reports they send.
 */
#include "Model/Core/GameState/GameStats.h"

#include "Model/Core/Analytics/Analytics.h"
#include "Support/TestAnalytics.h"
#include "Support/TestApplication.h"
#include "Support/TimeZone.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace vtl;

namespace {

class GameStatsTest : public testing::Test {
protected:
    tests::TestApplication app;
    tests::TestAnalytics& reported = tests::TestAnalytics::Install();
    StorageDictionary storage;
};

TEST_F(GameStatsTest, DaysInARowAreCountedUntilOneIsMissed) {
    GameStats(storage).Serialize();
    const struct {
        // Hours since the previous start, not since the first: the fourth row falls 1 + 24 + 1 +
        // 23 = 49 hours after the beginning.
        double hours;
        int days, streak;
        bool isFirstOfDay;
    } starts[] = {{1, 0, 0, false}, {24, 1, 1, true}, {1, 1, 1, false}, {23, 2, 2, true}, {72, 3, 0, true}};
    for (const auto& [hours, days, streak, isFirstOfDay] : starts) {
        app.clock.Advance(hours * 3600);
        app.RunFrames();
        GameStats stats(storage);
        EXPECT_EQ(stats.NumberOfDaysPlayed.GetValue(), days) << hours;
        // After 72 hours the streak falls to 0, while the days played go from 2 to 3: they count
        // days with a start, not days gone by.
        EXPECT_EQ(stats.DaysPlayedStreak.GetValue(), streak) << hours;
        EXPECT_EQ(stats.IsFirstSessionOfDay(), isFirstOfDay) << hours;
        stats.Serialize();
    }
}

TEST_F(GameStatsTest, OnlyTheFirstOfSeveralLongAbsencesEndsInAReunion) {
    GameStats(storage).Serialize();
    const struct {
        // 169 hours are a week and an hour. The second visit is a reunion after just 1 hour
        // because the first wasn't saved, so 170 count. Later, long absences in a row give one
        // reunion, until the visit after 24 hours allows the next.
        double hours;
        bool isReunion, isSaved; // what ends before it is saved never took place
    } visits[] = {{169, true, false}, {1, true, true},    {0.1, false, true}, {169, true, true},
                  {169, false, true}, {169, false, true}, {24, false, true},  {169, true, true}};
    for (const auto& [hours, isReunion, isSaved] : visits) {
        app.clock.Advance(hours * 3600);
        app.RunFrames();
        GameStats stats(storage);
        EXPECT_EQ(stats.IsReunion(), isReunion);
        if (isSaved) {
            stats.Serialize();
        }
    }
}

TEST_F(GameStatsTest, ASessionThatGoesOnAfterMidnightCountsForBothDays) {
    const auto play = [this](engine::DateTime begin, double minutes) {
        app.clock.Advance((begin - app.clock.utcNow).GetTotalSeconds());
        app.RunFrames();
        GameStats stats(storage);
        app.clock.Advance(minutes * 60);
        app.RunFrames();
        stats.ApplicationPaused(true);
        stats.Serialize();
        return stats.DaysPlayedStreak.GetValue();
    };
    const engine::DateTime noon(2027, 1, 20, 12, 0, 0, engine::DateTimeKind::Utc);
    play(noon, 1);
    // Starts on the 21st at 23:50 and ends at 00:05 on the 22nd, which brings the streak to 2.
    // Without the 22nd, the start on the 23rd would follow a gap and not give 3.
    EXPECT_EQ(play(noon.AddMinutes(24 * 60 + 710), 15), 2);
    EXPECT_EQ(play(noon.AddDays(3), 1), 3);
}

TEST_F(GameStatsTest, DaysAreThoseOfThePlayersClock) {
    const tests::TimeZone newYork(tests::TimeZone::NewYork);
    const engine::DateTime evening(2027, 1, 21, 0, 0, 0, engine::DateTimeKind::Utc); // at 19:00
    for (int day = 0; day < 4; ++day) {
        // The starts fall ten minutes before and after midnight UTC by turns. The first two are on
        // the 20th and 22nd by UTC but on the 20th and 21st in New York, where the streak is
        // unbroken.
        const auto begin = evening.AddDays(day).AddMinutes(day % 2 == 0 ? -10 : 10);
        app.clock.Advance((begin - app.clock.utcNow).GetTotalSeconds());
        app.RunFrames();
        GameStats stats(storage);
        EXPECT_EQ(stats.DaysPlayedStreak.GetValue(), day);
        stats.Serialize();
    }
}

TEST_F(GameStatsTest, WhatIsSpentIsAddedUpByReason) {
    GameStats stats(storage);
    stats.CurrenciesSpent(Currency::GoldCurrency(30), CurrenciesSpentReason::Speedup_BuildingUpgrade,
                          GameContext::Default);
    stats.CurrenciesSpent(Currency::GoldCurrency(5), CurrenciesSpentReason::Speedup_IslandUnlock, GameContext::Default);
    stats.CurrenciesSpent(Currency::CashCurrency(7), CurrenciesSpentReason::CashBuildingInstant, GameContext::Default);
    EXPECT_EQ(stats.TotalCurrenciesSpent.GetValue().GetValue("Gold"), 35);
    // Unlocking an island sooner isn't counted here, so its 5 gold are in the total of 35 but not
    // in these 30.
    EXPECT_EQ(stats.CurrenciesSpentSpeedups.GetValue().GetValue("Gold"), 30);
    EXPECT_EQ(stats.CurrenciesSpentUpgradeSpeedups.GetValue().GetValue("Gold"), 30);
    EXPECT_EQ(stats.SpeedupsExecuted.GetValue(), 1);
    // An instant building counts twice: among cash buildings and among those built at once.
    EXPECT_EQ(stats.CurrenciesSpentCashBuildings.GetValue().GetValue("Cash"), 7);
    EXPECT_EQ(stats.CurrenciesSpentInstantBuild.GetValue().GetValue("Cash"), 7);
    for (const char* name : {"session_1_speedup", "speedup_1", "spend_gold_25", "session_1_spend_gold_10"}) {
        EXPECT_TRUE(reported.events.contains(name)) << name;
    }
    EXPECT_FALSE(reported.events.contains("spend_gold_100"));
}

TEST_F(GameStatsTest, DecorationsAreNoBuildings) {
    GameStats stats(storage);
    const std::vector grass = {SurfaceType::Grass};
    stats.BuildingAdded(BuildingType::Fence, BuildingRarity::Rare, grass);
    // The rare fence on grass adds to none of the totals below but that of decorations, so the
    // others are 1 from this building alone.
    stats.BuildingAdded(BuildingType::Residential, BuildingRarity::Rare, grass);
    EXPECT_EQ(stats.TotalNumberOfDecorationBuildingsBuilt.GetValue(), 1);
    EXPECT_EQ(stats.TotalNumberOfBuildingsBuilt.GetValue(), 1);
    EXPECT_EQ(stats.TotalNumberOfRareBuildingsBuilt.GetValue(), 1);
    EXPECT_EQ(stats.TotalNumberOfResidentialBuildingsBuilt.GetValue(), 1);
    EXPECT_EQ(stats.TotalNumberOfBuildingsBuiltOnGrass.GetValue(), 1);
}

TEST_F(GameStatsTest, EveryStatisticComesBackFromTheSave) {
    {
        // The block ends this object before the next is built, so the values have to come back
        // through the storage.
        GameStats stats(storage);
        stats.WalkerBalloonTapped(WalkerType::Car);
        stats.SocialMediaLinkClicked(SocialMediaType::Discord);
        stats.TreasureChestOpened(TreasureChestType::Gold, Currency::GoldKeyCurrency(3));
        stats.IAPConsumed(*engine::Decimal::Parse("4.99"));
        stats.Serialize();
    }
    GameStats stats(storage);
    EXPECT_EQ(stats.GetWalkerBalloonTapCountProperty(WalkerType::Car).GetValue(), 1);
    EXPECT_TRUE(stats.GetTrackedSocialMediaLink(SocialMediaType::Discord).GetValue());
    EXPECT_EQ(stats.GetTotalNumberOfChestsOpened(), 1);
    EXPECT_EQ(stats.CurrenciesSpentGoldChests.GetValue().GetValue("GoldKey"), 3);
    EXPECT_EQ(stats.DollarsSpent.GetValue(), *engine::Decimal::Parse("4.99"));
}

TEST_F(GameStatsTest, APageOfTheGameOpensInTheBrowserAndIsReported) {
    SocialMediaLinks::OpenUrl(SocialMediaType::Discord);
    EXPECT_EQ(app.device.openedAddresses, std::vector{SocialMediaLinks::GetUrl(SocialMediaType::Discord)});
    EXPECT_TRUE(reported.events.contains("social_media_link_opened"));
    // A number that stands for no known page is refused with an error.
    EXPECT_THROW(SocialMediaLinks::OpenUrl(SocialMediaType(6)), engine::Error);
}

} // namespace
