/*
 * Feeds settings of live events in older forms to the migrators and checks the properties that
 * come out. Migration works on the text, step by step from the version it states, and the result
 * is parsed into lines or into typed properties. Settings that fail on the way give no properties
 * and leave an error in the log.
 */
#include "Model/Services/LiveOps/LiveOpsEventProperties.h"

#include "Model/Services/LiveOps/LiveOpsPropertiesMigrators.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

#include <map>

using namespace vtl;

namespace {

// Looking up a missing key in the map gives an empty text, so a line that wasn't made fails the
// comparison instead of throwing.
std::map<std::string, std::string> Migrated(LiveOpsEventType type, std::string text) {
    const auto lines =
        PropertiesFileParser::ParsePropertyLines(LiveOpsPropertiesMigrators::Migrate(type, "Test-1", std::move(text)));
    return {lines.begin(), lines.end()};
}

TEST(LiveOpsEventPropertiesTest, OldSettingsOfEventIslandsGetTheStepsTheyMissed) {
    const std::string old = "eventIslandVideoAds.timespanDurationHours = 2\neventIslandVideoAds.timeoutSeconds = soon\n"
                            "expansionCost.costs = [1,2]\n";
    auto lines = Migrated(LiveOpsEventType::EventIsland, old);
    // Without a version every step up to 3 is run. Two hours become 7200 seconds, and "soon",
    // which is no number, becomes 0.
    EXPECT_EQ(lines["definition.version"], "3");
    EXPECT_EQ(lines["currencyConversions.enabled"], "False");
    EXPECT_EQ(lines["rewardedAds.timespanDurationSeconds"], "7200");
    EXPECT_EQ(lines["rewardedAds.minDurationBetweenAdsSeconds"], "0");
    EXPECT_EQ(lines["expansionCost.cashCosts"], "[1,2]");
    EXPECT_FALSE(lines.contains("expansionCost.costs") || lines.contains("eventIslandVideoAds.timeoutSeconds"));

    // From version 2 only the last step is left: the costs are split, but the older step for
    // rewarded ads isn't run.
    lines = Migrated(LiveOpsEventType::EventIsland, old + "definition.version = 2");
    EXPECT_TRUE(lines.contains("expansionCost.goldCosts"));
    EXPECT_FALSE(lines.contains("rewardedAds.adType"));
}

TEST(LiveOpsEventPropertiesTest, PresentsKeepTheirOwnBuildingTypes) {
    const std::string key = "currencyConversion01.buildingTypes";
    EXPECT_EQ(Migrated(LiveOpsEventType::Presents, "")[key], "Commercial");
    EXPECT_EQ(Migrated(LiveOpsEventType::Presents, key + " = Community")[key], "Community");
}

TEST(LiveOpsEventPropertiesTest, SettingsThatCantBeUsedAreNoneAndSayWhy) {
    tests::TestApplication app;
    const auto parse = [](std::vector<std::string> lines) {
        return LiveOpsEventProperties(7, LiveOpsEventType::EventIsland, std::move(lines))
            .TryParseToProperties<GameplayEventDefinitionProperties>();
    };
    const std::string date = "definition.lastModifiedUtc = 2024-05-01T10:00:00Z";
    // The date is the one line that must be given; the rest is filled in.
    EXPECT_EQ(parse({date})->version, 3);

    // In turn: no date at all, a version above the newest, and an old name whose new name is
    // already taken.
    const std::pair<std::vector<std::string>, std::string> cases[] = {
        {{}, "EventIsland #7: Failed to parse GameplayEventDefinitionProperties:\n"},
        {{date, "definition.version = 4"}, "EventIsland-7 Migration failed! MigrationVersion has been corrupted!"},
        {{date, "expansionCost.costs = 1", "expansionCost.cashCosts = 2"},
         "Migrator 'EIEventMigratorVersion03' failed! currentVersion=2->3, MigrationVersion=0"}};
    for (const auto& [lines, error] : cases) {
        EXPECT_FALSE(parse(lines));
        EXPECT_TRUE(app.log.Expect(engine::LogType::Error, error)) << error;
    }
}

} // namespace
