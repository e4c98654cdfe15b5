/*
 * Checks which analytics events a call causes by recording them in a test double and comparing
 * their sorted names. Most cases form a table of calls with the names expected from them, run
 * while the feature flags are on; two of the calls are repeated after the flags are cleared. A
 * separate test covers splitting long group names over user properties.
 */
#include "Model/Core/Ads/AdAnalyticsEvents.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Analytics/GameAnalytics.h"
#include "Support/TestAnalytics.h"
#include "Support/TestApplication.h"

#include <fmt/ranges.h>
#include <functional>
#include <gtest/gtest.h>
#include <ranges>

namespace vtl {
namespace {

class GameAnalyticsTest : public testing::Test {
protected:
    // The names of the events that it causes, from A to Z.
    std::string Hear(const std::function<void()>& happening) {
        // Clearing first keeps the events of an earlier call out of the result.
        reported.events.clear();
        happening();
        return fmt::format("{}", fmt::join(std::views::keys(reported.events), " "));
    }

    tests::TestApplication app;
    tests::TestAnalytics& reported = tests::TestAnalytics::Install();
};

TEST_F(GameAnalyticsTest, AMilestoneIsReportedWhenItIsPassedUpwards) {
    using namespace GameAnalytics;
    // The hours 0 and 1 are named in the event, and 7 falls under 4_plus. For the fourth island
    // only the general event is expected.
    const auto buyIsland = [](int number, int hours) {
        IslandPurchased("B", Currency::GoldCurrency(1), number, hours);
    };
    const auto watchVideo = [](int count) { AdAnalyticsEvents::VideoWatched(count, VideoSource::LevelUp, {}); };
    // GoldSpent takes the new total first and the old one second: from 20 to 600 passes 25, 100
    // and 500. Reaching 25 counts, starting from it does not, and going down reports nothing.
    // MinutePlayed and DayReached take the old value first, so 14 to 20 reports 15 and 20. In
    // CurrencyMenuWatched a second argument of 7 still belongs to week 1, while 8 does not.
    const std::pair<std::function<void()>, const char*> cases[] = {
        {[] { GoldSpent(600, 20, 3); }, "spend_gold_100 spend_gold_25 spend_gold_500"},
        {[] { GoldSpent(20, 600, 3); }, ""},
        {[] { GoldSpent(25, 24, 3); }, "spend_gold_25"},
        {[] { GoldSpent(30, 25, 3); }, ""},
        {[] { GoldSpent(10, 0, 2); }, "session_2_spend_gold_10"},
        {[] { MinutePlayed(4, 12, 3); }, "session_length"},
        {[] { MinutePlayed(12, 19, 1); }, ""},
        {[] { MinutePlayed(30, 40, 1); }, "session_1_session_length_40"},
        {[] { SessionStats(7, 1, 0, 0, 0); }, ""},
        {[] { SessionStats(10, 1, 0, 0, 0); }, "session_stats"},
        {[] { DayReached(14, 20); }, "days_reached_15 days_reached_20"},
        {[] { DayReached(90, 99); }, ""},
        {[&] { buyIsland(2, 0); }, "island_2_purchased_after_0_hours island_purchased"},
        {[&] { buyIsland(3, 1); }, "island_3_purchased_after_1_hour island_purchased"},
        {[&] { buyIsland(2, 7); }, "island_2_purchased_after_4_plus_hours island_purchased"},
        {[&] { buyIsland(4, 0); }, "island_purchased"},
        {[] { FirstExpansionBought(4); }, "first_expansion_bought_in_session_4"},
        {[] { FirstExpansionBought(0); }, "first_expansion_bought_in_session_5_plus"},
        {[] { CurrencyMenuWatched(6, 0, 3, 0, 1); },
         "visited_currency_shop_within_10m visited_currency_shop_within_15m"},
        {[] { CurrencyMenuWatched(16, 7, 3, 9, 10); }, "week_1_currency_menu_watched_10"},
        {[] { CurrencyMenuWatched(16, 8, 2, 4, 10); }, "session_1_or_2_currency_menu_watched_5"},
        {[&] { watchVideo(25); }, "video_watched video_watched_25"},
        {[&] { watchVideo(26); }, "video_watched"},
    };
    // Without these flags the session length and video rows would report nothing, as the last two
    // checks show.
    Analytics::ApplyFeatureFlags({.sessionLength = true, .videoWatched = true});
    for (const auto& row : cases) {
        // The distance from the start of the array is the index of the row that failed.
        EXPECT_EQ(Hear(row.first), row.second) << "in row " << &row - cases;
    }

    Analytics::ClearFeatureFlags();
    EXPECT_EQ(Hear([&] { watchVideo(25); }), "");
    EXPECT_EQ(Hear([] { MinutePlayed(4, 12, 3); }), "");
}

TEST_F(GameAnalyticsTest, LongTestGroupsAreSpreadOverPropertiesAsFarAsThereAreAny) {
    const std::string first(36, 'a'), second(36, 'b'), third(36, 'c');
    // A property takes 36 characters and 3 properties are allowed, so 108 characters fit. The four
    // left over are dropped and an error is logged. The first property keeps the plain name;
    // numbering starts with the second.
    Analytics::SetAbGroupUserProperty("groups", first + second + third + "lost", 3);
    EXPECT_EQ(reported.userProperties,
              (std::map<std::string, AnalyticsValue>{{"groups", first}, {"groups_1", second}, {"groups_2", third}}));
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, ""));
}

} // namespace
} // namespace vtl
