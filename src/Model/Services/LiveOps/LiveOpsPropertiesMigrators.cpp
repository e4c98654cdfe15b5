/*
 * Brings the settings of an event, written as property lines, up to the newest form of their kind.
 * Migrate splits the text into a map, reads from it how many migrators it has seen, runs the
 * remaining ones in order and joins the lines again with the new version. The migrators change the
 * map in place, and each relies on the form that those before it in the list leave behind.
 */
#include "Model/Services/LiveOps/LiveOpsPropertiesMigrators.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/OrderedMap.h"
#include "Storage/Properties/PropertiesFileParser.h"

#include <fmt/format.h>

namespace vtl::LiveOpsPropertiesMigrators {
namespace {

using Lines = engine::OrderedMap<std::string, std::string>;

struct Migrator {
    std::string_view name;
    void (*migrate)(Lines&);
};

constexpr auto VersionKey = "definition.version";

// Reads a line and removes it. A missing line gives an empty text, just like a line without a
// value.
std::string Take(Lines& lines, std::string_view key) {
    std::string value = lines.Contains(key) ? lines.Get(key) : "";
    lines.Remove(key);
    return value;
}

void Rename(Lines& lines, std::string_view from, std::string to) {
    if (lines.Contains(from)) {
        lines.Add(std::move(to), Take(lines, from));
    }
}

void SetRewardedAds(Lines& lines, int maxAds, std::int64_t timespanSeconds, double secondsBetweenAds) {
    lines.Set("rewardedAds.minDurationBeforeFirstAdSeconds", "0");
    lines.Set("rewardedAds.maxAdsPerTimespan", std::to_string(maxAds));
    lines.Set("rewardedAds.timespanDurationSeconds", std::to_string(timespanSeconds));
    // Formatted rather than passed to std::to_string, which would turn 2.5 into "2.500000".
    lines.Set("rewardedAds.minDurationBetweenAdsSeconds", fmt::format("{}", secondsBetweenAds));
    lines.Set("rewardedAds.adType", "Video");
}

void AddRewardedAds(Lines& lines) {
    SetRewardedAds(lines, 10, 3600, 0);
}

void SwitchOffConversions(Lines& lines) {
    lines.Set("currencyConversions.enabled", "False");
    lines.Set("currencyConversions.unlockLevel", "0");
    lines.Set("currencyConversions.goldSpeedUp", "Disabled");
    lines.Set("currencyConversions.maximumAmountOfVideosPerDay", "0");
}

// Carries the old limits over and removes their lines. With 5 videos, 2 hours and 30 seconds it
// sets 5 ads per 7200 seconds, 30 seconds apart. Numbers that can't be had fall back to 10 ads, 1
// hour and 0 seconds, the same as AddRewardedAds.
void TurnVideosIntoRewardedAds(Lines& lines) {
    const auto maxAds = engine::ParseWholeNumber32(Take(lines, "eventIslandVideoAds.maxVideosPerTimespan"));
    const auto seconds = engine::ParseDouble(Take(lines, "eventIslandVideoAds.timeoutSeconds"));
    const auto hours = engine::ParseWholeNumber32(Take(lines, "eventIslandVideoAds.timespanDurationHours"));
    lines.Remove("eventIslandVideoAds.unlockSeconds");
    // Widened before the multiplication, since 600,000 hours would already exceed 32 bits as
    // seconds.
    SetRewardedAds(lines, maxAds.value_or(10), std::int64_t(hours.value_or(1)) * 3600, seconds.value_or(0));
}

// The old costs go on as the cash costs, and the gold costs start from a fixed list.
void SellExpansionsForGoldToo(Lines& lines) {
    lines.Remove("expansionCost.costsCurrencyType");
    Rename(lines, "expansionCost.costs", "expansionCost.cashCosts");
    Rename(lines, "expansionCost.minimumPrice", "expansionCost.cashMinimumPrice");
    lines.Set("expansionCost.goldCosts", "[10,15,15,15,20,20,20,25,25,25,30,30,35,35,40,40,50]");
    lines.Set("expansionCost.goldMinimumPrice", "10");
}

void ConvertInShops(Lines& lines) {
    // Unlike Set, this leaves a value alone that the text already has.
    lines.TryAdd("currencyConversion01.buildingTypes", "Commercial");
}

// The place in the list is the version a migrator starts from: the first leads from 0 to 1. An
// EventIsland text of version 1 thus skips SwitchOffConversions and runs the other two.
std::vector<Migrator> GetMigrators(LiveOpsEventType type) {
    switch (type) {
    case LiveOpsEventType::EventIsland:
        return {{"EIEventMigratorVersion01", SwitchOffConversions},
                {"EIEventMigratorVersion02", TurnVideosIntoRewardedAds},
                {"EIEventMigratorVersion03", SellExpansionsForGoldToo}};
    case LiveOpsEventType::GoldPassEventIsland:
        return {{"GPEIEventMigratorVersion01", TurnVideosIntoRewardedAds},
                {"GPEIEventMigratorVersion02", SellExpansionsForGoldToo}};
    case LiveOpsEventType::LeaderboardEventIsland:
        return {{"LEIEventMigratorVersion01", TurnVideosIntoRewardedAds},
                {"LEIEventMigratorVersion02", SellExpansionsForGoldToo}};
    case LiveOpsEventType::Presents:
        return {{"PresentsEventMigratorVersion01", ConvertInShops}};
    case LiveOpsEventType::WeeklyChallenges:
        return {{"WeeklyChallengesEventMigratorVersion01", AddRewardedAds}};
    case LiveOpsEventType::AdventCalendar:
        return {{"AdventCalendarMigratorVersion01", AddRewardedAds}};
    default:
        return {};
    }
}

// A text without a version has seen no migrator and counts as 0. With three migrators, 3 is
// accepted and leaves nothing to do, while 4, a negative number or something unreadable throws.
std::size_t ReadVersion(const Lines& lines, std::string_view identifier, std::size_t newest) {
    const std::string text = lines.Contains(VersionKey) ? lines.Get(VersionKey) : "0";
    const int version = engine::ParseInt32(text).value_or(-1);
    if (version < 0 || std::size_t(version) > newest) {
        throw engine::Error(fmt::format(
            "{} Migration failed! MigrationVersion has been corrupted! Expected int between 0 and {}, Found {}",
            identifier, newest, text));
    }
    return std::size_t(version);
}

} // namespace

std::string Migrate(LiveOpsEventType type, std::string_view identifier, std::string text) {
    const auto migrators = GetMigrators(type);
    // Kinds without migrators get their text back unchanged, with no version read or written.
    if (migrators.empty()) {
        return text;
    }
    Lines lines;
    for (auto& [key, value] : PropertiesFileParser::ParsePropertyLines(text)) {
        lines.Set(key, std::move(value));
    }
    const auto first = ReadVersion(lines, identifier, migrators.size());
    for (auto version = first; version < migrators.size(); ++version) {
        try {
            migrators[version].migrate(lines);
        } catch (const std::exception&) {
            // The cause is passed along, and the message tells which step failed and at which
            // version the text began.
            throw engine::Error(
                fmt::format("{} Migrator '{}' failed! currentVersion={}->{}, MigrationVersion={}, Migrators.Count={}",
                            identifier, migrators[version].name, version, version + 1, first, migrators.size()),
                std::current_exception());
        }
    }
    // Written after the last migrator has run. A failure leaves by the exception before this, so
    // no half-migrated text gets out.
    lines.Set(VersionKey, std::to_string(migrators.size()));
    PropertyLines migrated;
    for (const auto& [key, value] : lines) {
        migrated.emplace_back(key, value);
    }
    return PropertiesFileParser::MergeProperties(migrated);
}

} // namespace vtl::LiveOpsPropertiesMigrators
