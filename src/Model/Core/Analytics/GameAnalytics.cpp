/*
 * Turns moments of play into named analytics events with parameters and hands them to Analytics.
 * No state is kept here between calls, so the caller brings each counter before and after its
 * change, and the session count where it matters. Some events go out on every call. Others go out
 * only in chosen sessions, or when a counter passes a number in the tables below, which is left to
 * Analytics::LogEventsWhenPassingThreshold. The small helpers in the unnamed namespace hold what
 * several events share: the choice of table by session, the gold filter and the common parameters.
 */
#include "Model/Core/Analytics/GameAnalytics.h"

#include "Engine/Base/Text.h"
#include "Model/Core/Analytics/Analytics.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

namespace vtl::GameAnalytics {
namespace {

using engine::ToText;

// Session counts at which SessionStats sends its snapshot. The counts between them, such as 7 to
// 9, send nothing, and neither does anything after 25.
constexpr std::array<std::int64_t, 8> SessionsWithStats = {2, 3, 4, 5, 6, 10, 15, 25};
// Must stay in ascending order, because MinutePlayed searches it with upper_bound.
constexpr std::array<std::int64_t, 5> SessionLengthsInMinutes = {5, 10, 20, 25, 30};

// Each milestone pairs a threshold with the complete event name. The number is written out in the
// name as well, so a changed threshold needs a changed name, or the event reports a number that no
// longer holds.
constexpr AnalyticsMilestone Speedups[] = {{1, "speedup_1"}, {5, "speedup_5"}, {10, "speedup_10"}, {20, "speedup_20"}};
constexpr AnalyticsMilestone Levels[] = {{15, "level_reached_15"}, {25, "level_reached_25"}, {35, "level_reached_35"}};
constexpr AnalyticsMilestone LevelsInSession1[] = {
    {10, "session_1_level_10"}, {15, "session_1_level_15"}, {20, "session_1_level_20"}};
constexpr AnalyticsMilestone LevelsInSession2[] = {
    {10, "session_2_level_10"}, {15, "session_2_level_15"}, {20, "session_2_level_20"}};
// Counts over the whole game, while the two tables after it are used only in session 1 and session
// 2. One payment can therefore pass milestones in two tables.
constexpr AnalyticsMilestone GoldSpentAtAll[] = {{25, "spend_gold_25"},
                                                 {100, "spend_gold_100"},
                                                 {500, "spend_gold_500"},
                                                 {1000, "spend_gold_1000"},
                                                 {5000, "spend_gold_5000"}};
constexpr AnalyticsMilestone GoldSpentInSession1[] = {
    {10, "session_1_spend_gold_10"}, {50, "session_1_spend_gold_50"}, {100, "session_1_spend_gold_100"}};
constexpr AnalyticsMilestone GoldSpentInSession2[] = {
    {10, "session_2_spend_gold_10"}, {50, "session_2_spend_gold_50"}, {100, "session_2_spend_gold_100"}};
constexpr AnalyticsMilestone MinutesInSession1[] = {
    {10, "session_1_session_length_10"}, {25, "session_1_session_length_25"}, {40, "session_1_session_length_40"}};
constexpr AnalyticsMilestone MinutesInSession2[] = {
    {10, "session_2_session_length_10"}, {25, "session_2_session_length_25"}, {40, "session_2_session_length_40"}};
constexpr AnalyticsMilestone ShopVisits[] = {{5, "conv_opened_iap_shop_5_times"}};
constexpr AnalyticsMilestone DollarsSpent[] = {{25, "conv_iap_atleast_25_dollar"}, {50, "conv_iap_atleast_50_dollar"}};
constexpr AnalyticsMilestone BonusStreaks[] = {{1, "daily_bonus_streak_completed_1"}};
constexpr AnalyticsMilestone MenusInSession1[] = {{5, "session_1_currency_menu_watched_5"}};
// Handed over for both the first and the second session, so the name doesn't tell in which of them
// the fifth visit came.
constexpr AnalyticsMilestone MenusInSession1Or2[] = {{5, "session_1_or_2_currency_menu_watched_5"}};
constexpr AnalyticsMilestone MenusInWeek1[] = {{10, "week_1_currency_menu_watched_10"}};

// The milestones of the first or the second session; none later.
void LogInFirstSessions(std::int64_t sessionCount, std::span<const AnalyticsMilestone> first,
                        std::span<const AnalyticsMilestone> second, std::int64_t oldValue, std::int64_t newValue) {
    // Any other count, 0 included, logs nothing. The caller's values are passed on with the old
    // one first.
    if (sessionCount == 1 || sessionCount == 2) {
        Analytics::LogEventsWhenPassingThreshold(sessionCount == 1 ? first : second, oldValue, newValue);
    }
}

// Takes the parameters by value and returns the extended copy, so a braced list can be written
// straight into the call.
AnalyticsParameters With(AnalyticsParameters parameters, std::int32_t delta, std::int32_t absoluteValue) {
    parameters.Set("delta", delta);
    parameters.Set("abs_value", absoluteValue);
    return parameters;
}

// Shared by earning and spending. Only gold is reported: other currencies and amounts of zero
// leave without an event, so callers may pass whatever currency was moved.
void LogGold(const std::string& name, const Currency& currency, const std::string& item, AnalyticsParameters more) {
    if (!currency.IsMatchingName(CurrencyType::Gold) || currency.GetValue() == 0) {
        return;
    }
    AnalyticsParameters parameters{
        {"virtual_currency_name", currency.GetName()}, {"value", currency.GetValue()}, {"item_name", item}};
    // The extras go in after the three common parameters. Spending has none, earning adds the
    // total.
    for (const auto& [key, value] : more) {
        parameters.Set(key, value);
    }
    Analytics::LogEvent(name, parameters);
}

// Every on/off event goes through here, so they all carry the same parameter name and the same
// text form of the value.
void LogEnabled(const std::string& name, bool enabled) {
    Analytics::LogEvent(name, {{"enabled", Analytics::ToLowerText(enabled)}});
}

} // namespace

void Session(std::int32_t delta, std::int32_t absoluteValue) {
    Analytics::LogEvent("session", Analytics::DeltaAndValue(delta, absoluteValue));
}

void SessionStats(std::int64_t sessionCount, std::int64_t level, std::int64_t goldBalance, std::int64_t buildingCount,
                  std::int64_t expansionsBought) {
    // The figures are read by the caller on every call, but are sent only for the listed sessions.
    if (std::ranges::find(SessionsWithStats, sessionCount) != SessionsWithStats.end()) {
        Analytics::LogEvent("session_stats", {{"session_count", sessionCount},
                                              {"level", level},
                                              {"gold_balance", goldBalance},
                                              {"building_count", buildingCount},
                                              {"expansions_bought", expansionsBought}});
    }
}

// The counter before and after decides what is logged. The feature flag holds back only the
// session_length event; the milestones of the first two sessions are logged without it.
void MinutePlayed(std::int64_t oldMinutes, std::int64_t newMinutes, std::int64_t sessionCount) {
    // Finds the first length above the old value, so a length that was already reached isn't
    // logged again. From 9 to 10 minutes, next is 10 and is logged; from 10 to 11, next is 20 and
    // nothing happens. At most one length is logged per call: a jump from 4 to 12 logs 5, and the
    // following call already looks for 20.
    const auto next = std::ranges::upper_bound(SessionLengthsInMinutes, oldMinutes);
    if (Analytics::GetFeatureFlags().sessionLength && next != SessionLengthsInMinutes.end() && newMinutes >= *next) {
        Analytics::LogEvent("session_length", {{"minutes_played", *next}});
    }
    LogInFirstSessions(sessionCount, MinutesInSession1, MinutesInSession2, oldMinutes, newMinutes);
}

void DayPlayed() {
    Analytics::LogEvent("day_played");
}

void DayReached(std::int64_t oldCount, std::int64_t newCount) {
    // Checks 15, 20, 25 and so on up to 90, each as a milestone list of one entry. The name is
    // built at run time, so it is kept in a local that lives until the call returns.
    for (std::int64_t days = 15; days <= 90; days += 5) {
        const auto name = fmt::format("days_reached_{}", days);
        Analytics::LogEventsWhenPassingThreshold({{{days, name}}}, oldCount, newCount);
    }
}

void SpendVirtualCurrency(const Currency& currency, CurrenciesSpentReason reason, GameContext context) {
    LogGold("spend_virtual_currency", currency, Analytics::PrefixWithContext(ToText(reason), context), {});
}

// Unlike spending, this also reports the total that the caller passes in. The total is not worked
// out from the currency.
void EarnVirtualCurrency(const Currency& currency, CurrenciesEarnedReason reason, GameContext context,
                         std::int64_t currentTotal) {
    LogGold("earn_virtual_currency", currency, Analytics::PrefixWithContext(ToText(reason), context),
            {{"total", currentTotal}});
}

// The new value comes first in this signature, while the milestone helpers want the old one first.
// Both are plain integers, so a mix-up would still compile.
void GoldSpent(std::int64_t newValue, std::int64_t oldValue, std::int64_t sessionCount) {
    LogInFirstSessions(sessionCount, GoldSpentInSession1, GoldSpentInSession2, oldValue, newValue);
    Analytics::LogEventsWhenPassingThreshold(GoldSpentAtAll, oldValue, newValue);
}

void CurrencyMenuWatched(std::int64_t minutesSinceCleanGame, std::int64_t daysSinceCleanGame, std::int64_t sessionCount,
                         std::int64_t oldValue, std::int64_t newValue) {
    // The limits contain each other: a visit after 3 minutes logs all three events, one after 7
    // minutes those for 10 and 15, and one after 16 minutes none.
    for (const int minutes : {5, 10, 15}) {
        if (minutesSinceCleanGame <= minutes) {
            Analytics::LogEvent(fmt::format("visited_currency_shop_within_{}m", minutes));
        }
    }
    // In session 1 the fifth visit can log two milestones, this one and the shared one below. In
    // session 2 only the shared one is left.
    if (sessionCount == 1) {
        Analytics::LogEventsWhenPassingThreshold(MenusInSession1, oldValue, newValue);
    }
    LogInFirstSessions(sessionCount, MenusInSession1Or2, MenusInSession1Or2, oldValue, newValue);
    // Days 0 to 7 count as the first week here; from day 8 on the milestone is no longer checked.
    if (daysSinceCleanGame < 8) {
        Analytics::LogEventsWhenPassingThreshold(MenusInWeek1, oldValue, newValue);
    }
}

// Sends level_up and level_stats on every call, then adds the milestones. A rise over several
// levels in one call is a single level_up with the level reached, while the thresholds see the
// whole range from old to new.
void LevelUp(std::int32_t oldLevel, std::int32_t newLevel, const CityFigures& figures, std::int64_t sessionCount) {
    Analytics::LogEvent("level_up", {{"level", newLevel}});
    Analytics::LogEventsWhenPassingThreshold(Levels, oldLevel, newLevel);
    Analytics::LogEvent("level_stats", {{"level", newLevel},
                                        {"population", figures.population},
                                        {"happiness", figures.happiness},
                                        {"jobs", figures.jobs},
                                        {"minutes_played", figures.minutesPlayed}});
    LogInFirstSessions(sessionCount, LevelsInSession1, LevelsInSession2, oldLevel, newLevel);
}

// absoluteValue serves as the new value of the counter and oldValue as the one before. The delta
// goes only into the event of session 1; the milestones work in any session.
void Speedup(std::int32_t delta, std::int32_t absoluteValue, std::int32_t oldValue, std::int64_t sessionCount) {
    if (sessionCount == 1) {
        Analytics::LogEvent("session_1_speedup", Analytics::DeltaAndValue(delta, absoluteValue));
    }
    Analytics::LogEventsWhenPassingThreshold(Speedups, oldValue, absoluteValue);
}

void DailyBonusStreakCompleted(std::int32_t delta, std::int32_t absoluteValue, std::int32_t oldValue) {
    Analytics::LogEvent("daily_bonus_streak_completed", Analytics::DeltaAndValue(delta, absoluteValue));
    Analytics::LogEventsWhenPassingThreshold(BonusStreaks, oldValue, absoluteValue);
}

void IslandUnlocked(std::int32_t totalUnlocked, const std::string& island, std::int32_t totalIslands,
                    const Currency& cost) {
    Analytics::LogEvent("island_unlocked", {{"total_unlocked", totalUnlocked},
                                            {"island", island},
                                            {"total_islands", totalIslands},
                                            {"currency_type", cost.GetName()},
                                            {"currency_amount", cost.GetValue()}});
}

void IslandPurchased(const std::string& island, const Currency& cost, std::int32_t islandsUnlocked,
                     std::int64_t hoursPlayed) {
    Analytics::LogEvent("island_purchased",
                        {{"island", island}, {"virtual_currency_name", cost.GetName()}, {"value", cost.GetValue()}});
    // Only the second and the third island get an event that has the playing time in its name.
    if (islandsUnlocked == 2 || islandsUnlocked == 3) {
        // Whole hours from 0 to 3 have names of their own; everything else, negative hours
        // included, falls under "4_plus_hours". The second island after 1 hour gives
        // "island_2_purchased_after_1_hour", the third after 0 hours
        // "island_3_purchased_after_0_hours".
        const bool isLate = hoursPlayed < 0 || hoursPlayed > 3;
        const auto hours = isLate ? "4_plus_hours" : fmt::format("{}_hour{}", hoursPlayed, hoursPlayed == 1 ? "" : "s");
        Analytics::LogEvent(fmt::format("island_{}_purchased_after_{}", islandsUnlocked, hours));
    }
}

void FirstExpansionBought(std::int64_t sessionCount) {
    // Sessions 1 to 4 are named by their number. Any other count ends up as "5_plus", also 0 or a
    // negative one.
    const bool isEarly = sessionCount >= 1 && sessionCount <= 4;
    Analytics::LogEvent("first_expansion_bought_in_session_" +
                        (isEarly ? std::to_string(sessionCount) : std::string("5_plus")));
}

void KeyDealPurchased(const std::string& building, const Currency& cost) {
    Analytics::LogEvent(
        "key_deal_purchased",
        {{"building_name", building}, {"virtual_currency_name", cost.GetName()}, {"value", cost.GetValue()}});
}

void OneTimeOfferBuildingPurchased(const std::string& building, const Currency& cost, std::int32_t delta,
                                   std::int32_t absoluteValue) {
    Analytics::LogEvent(
        "one_time_offer_building_purchased",
        With({{"building_name", building}, {"virtual_currency_name", cost.GetName()}, {"value", cost.GetValue()}},
             delta, absoluteValue));
}

// The cost arrives as finished text here, not as a Currency, so no amount is sent as a number.
void OneTimeOfferTreasureChestPurchased(const std::string& chestType, const std::string& cost, std::int32_t delta,
                                        std::int32_t absoluteValue) {
    Analytics::LogEvent("one_time_offer_treasure_chest_purchased",
                        With({{"chest_type", chestType}, {"chest_cost", cost}}, delta, absoluteValue));
}

void DeepLinkOneTimeOfferTreasureChestPurchased(const std::string& chestType, const std::string& code,
                                                const std::string& cost, std::int32_t delta,
                                                std::int32_t absoluteValue) {
    Analytics::LogEvent("deeplink_oto_treasure_chest_purchased",
                        With({{"code", code}, {"chest_type", chestType}, {"chest_cost", cost}}, delta, absoluteValue));
}

void DeepLinkOneTimeOfferCranePurchased(const std::string& offer, const std::string& code, std::int32_t delta,
                                        std::int32_t absoluteValue) {
    Analytics::LogEvent("deeplink_oto_crane_purchased",
                        With({{"offer_name", offer}, {"code", code}}, delta, absoluteValue));
}

void IAPConsumed(std::int64_t newValue, std::int64_t oldValue, std::int64_t sessionCount) {
    // After the third session no purchase is reported here. In session 2 the name becomes
    // "session_2_iap_purchased_1", with a threshold of 1 on the purchase counter.
    if (sessionCount >= 1 && sessionCount <= 3) {
        const auto name = fmt::format("session_{}_iap_purchased_1", sessionCount);
        Analytics::LogEventsWhenPassingThreshold({{{1, name}}}, oldValue, newValue);
    }
}

void IAPTabOpened(std::int64_t newValue, std::int64_t oldValue) {
    Analytics::LogEventsWhenPassingThreshold(ShopVisits, oldValue, newValue);
}

// Both amounts are whole numbers, so the caller decides what happens to cents before the
// thresholds of 25 and 50 are checked.
void MoneySpent(std::int64_t newDollars, std::int64_t oldDollars) {
    Analytics::LogEventsWhenPassingThreshold(DollarsSpent, oldDollars, newDollars);
}

void SettingsMusicChanged(bool on) {
    LogEnabled("settings_music_changed", on);
}
void SettingsSFXChanged(bool on) {
    LogEnabled("settings_sfx_changed", on);
}

void SettingsNotificationsChanged(bool on) {
    LogEnabled("settings_notifications_changed", on);
}

void SettingsLanguageChanged(const std::string& identifier) {
    // Surrounding blanks are cut off, so that one language isn't counted under two spellings.
    Analytics::LogEvent("settings_language_changed", {{"value", std::string(engine::Trim(identifier))}});
}

void SocialAuthenticationChanged(bool enabled) {
    LogEnabled("social_authentication", enabled);
}

void MABGroupChanged(const std::string& changeType, const std::string& group) {
    Analytics::LogEvent("mab_group_changed", {{"mab_change_type", changeType}, {"mab_group", group}});
}

} // namespace vtl::GameAnalytics
