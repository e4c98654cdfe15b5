/*
 * Tests the steps that bring an old save up to date, on trees built by hand and on one kept save.
 * A migrator reads the version at the root, runs the steps after it in order and writes the new
 * version only when they have succeeded. Some tests call a single step on the root instead, which
 * leaves the version aside. Asking a StorageDictionary for a nested one creates it if it is
 * missing, and changes to it reach the root.
 */
#include "Storage/Migrations/GameMigrators.h"
#include "Storage/Migrations/MigratorUtilities.h"

#include "Engine/Base/Error.h"
#include "Engine/Platform/Files.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Storage/SaveFormat.h"
#include "Support/ErrorOf.h"
#include "Support/TestApplication.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using engine::Shared;
using engine::ValueNode;
using testing::HasSubstr;
using testing::StartsWith;
using vtl::Migrator;
using vtl::StorageDictionary;

namespace {

constexpr char VersionKey[] = "_migration_version_";

std::string ErrorOf(Migrator migrator) {
    return tests::ErrorOf([&] { migrator.Migrate(); });
}

// A wallet and a level, as the migrations of experience points see them.
struct Player {
    Player(int level, std::int64_t points) {
        root.GetStorageDict("XPLevel").Set("Level", level);
        Wallet("Balance").Set("XP", points);
    }
    StorageDictionary Wallet(const char* sum) { return root.GetStorageDict("Balance").GetStorageDict(sum); }
    std::int64_t GetXP(const char* sum) { return Wallet(sum).Get("XP", std::int64_t(-1)); }
    std::int64_t After(void (*migrate)(ValueNode&), const char* sum = "Balance") {
        migrate(*root.GetInternalDictionary());
        return GetXP(sum);
    }
    StorageDictionary root;
};

TEST(Migrations, RunOnceAndInOrder) {
    StorageDictionary root;
    // From version 5 only the steps 6 to 8 run. RegisteredCurrencies goes, while the event gets no
    // HasParticipated, which the old city below does have after its migration.
    root.Set(VersionKey, 5);
    root.GetStorageDict("Balance").Set("RegisteredCurrencies", true);
    root.GetStorageDict("PresentsEventManager").GetStorageDict("CurrentEvent");
    Migrator::CreateGameMigrator(*root.GetInternalDictionary()).Migrate();
    EXPECT_EQ(root.Get(VersionKey, 0), 8);
    EXPECT_FALSE(root.GetStorageDict("Balance").Contains("RegisteredCurrencies"));
    EXPECT_FALSE(
        root.GetStorageDict("PresentsEventManager").GetStorageDict("CurrentEvent").Contains("HasParticipated"));

    // A device has no steps, but its version is written all the same: 0, and not the default of
    // -1.
    StorageDictionary device;
    Migrator::CreateDeviceMigrator(*device.GetInternalDictionary()).Migrate();
    EXPECT_EQ(device.Get(VersionKey, -1), 0);
}

TEST(Migrations, FindWhatIsThereAndMakeRoomForWhatIsNot) {
    StorageDictionary root;
    root.GetStorageDict("Shop").Set("Visits", 3);
    root.Set("Market", 5);
    root.Set("Levels", std::vector<int>{4, 7, 4});
    ValueNode& node = *root.GetInternalDictionary();
    // The 5 in Market gives way to a node, and Shop moves into it with its visits.
    vtl::MigratorTryMoveStorage(node, vtl::MigratorGetStorage(node, "Market"), "Shop");
    vtl::MigratorTryMoveStorage(node, vtl::MigratorGetStorage(node, "Market"), "Levels"); // is no node

    EXPECT_FALSE(root.Contains("Shop"));
    EXPECT_EQ(root.GetStorageDict("Market").GetStorageDict("Shop").Get("Visits", 0), 3);
    // The doubled 4 counts once. Asking for another number type gives no set at all, rather than a
    // converted one.
    EXPECT_EQ(vtl::MigratorTryGetSet<std::int32_t>(node, "Levels"), (std::set{4, 7}));
    EXPECT_EQ(vtl::MigratorTryGetSet<std::int64_t>(node, "Levels"), std::nullopt);
}

TEST(Migrations, RefuseSavesOfANewerGame) {
    // 9 and -1 lie outside the range; 3 lies within, but is an int64 and not the expected int.
    for (const engine::Value& version : {engine::Value(9), engine::Value(-1), engine::Value(std::int64_t(3))}) {
        ValueNode root;
        root.Set(VersionKey, version);
        EXPECT_THAT(
            ErrorOf(Migrator::CreateGameMigrator(root)),
            StartsWith("Game Migration failed! MigrationVersion has been corrupted! Expected int between 0 and 8"));
        // Only the version is there, so no step added anything to the save before it was refused.
        EXPECT_EQ(root.GetCount(), 1);
    }
}

TEST(Migrations, TellWhatStandsInPlaceOfTheVersion) {
    // A node where the number should be is spelled out in the message, with lists in brackets and
    // text without quotes.
    StorageDictionary root;
    auto damaged = root.GetStorageDict(VersionKey);
    damaged.Set("Levels", std::vector<int>{4, 7});
    damaged.Set("Name", std::string("Ada"));
    damaged.Set("Share", 0.5);
    EXPECT_THAT(ErrorOf(Migrator::CreateGameMigrator(*root.GetInternalDictionary())),
                testing::EndsWith("Found {Levels:[4,7],Name:Ada,Share:0.5}"));
}

TEST(Migrations, AFailedStepIsNamedAndRunsAgain) {
    static constexpr vtl::MigrationStep Steps[] = {
        {"Good", [](ValueNode& root) { root.Set("Good", true); }},
        {"Bad", [](ValueNode&) { throw engine::Error("reason"); }},
    };
    ValueNode root;
    // Good has brought the count to 1 and Bad would make it 2, but the stored version is still 0.
    // As it isn't written, the next run starts with Good again, so a step has to bear being
    // repeated.
    EXPECT_EQ(ErrorOf(Migrator("Test", root, Steps)),
              "Test Migrator 'Bad' failed! currentVersion=1->2, MigrationVersion=0, Migrators.Count=2");
    EXPECT_FALSE(root.Contains(VersionKey));
}

TEST(Migrations, BringAnOldCityUpToDate) {
    const auto save = vtl::DeserializeObject(engine::ReadFile(VTL_TEST_DATA "/saves/first-format"));
    auto root = StorageDictionary(*save.TryGet<Shared<ValueNode>>())
                    .GetStorageDict("CloudStorageRoot")
                    .GetStorageDict("GameRoot");
    Migrator::CreateGameMigrator(*root.GetInternalDictionary()).Migrate();

    const auto getGrid = [&](const char* island) {
        return root.GetStorageDict("IslandsManager").GetStorageDict(island).GetStorageDict("IsometricGrid");
    };
    auto grid = getGrid("IslandA");
    EXPECT_EQ(grid.GetInternalDictionary()->GetCount(), 2); // the trader and the old manager are gone
    auto house = grid.GetStorageDict("(3,4)").GetStorageDict("GridTile");
    EXPECT_EQ(house.GetInternalDictionary()->GetCount(), 2);
    const auto getType = [](StorageDictionary profit) { return profit.Get("ProfitCollectBehaviourType", 0); };
    EXPECT_THAT(house.GetStorageDict("ProfitCollectionHandler").GetModels("AvailableProfits", getType),
                testing::ElementsAre(2));
    auto market = grid.GetStorageDict("(6,6)").GetStorageDict("GridTile");
    EXPECT_EQ(market.GetStorageDict("CurrencyConverter")
                  .GetStorageDict("CurrencyConversionProcess")
                  .Get("Amount", std::int64_t()),
              5);
    // A building has its name under PrefabName on the grid and under name in the warehouse, so a
    // new name has to reach both.
    EXPECT_EQ(getGrid("IslandL").GetStorageDict("(1,1)").Get("PrefabName", ""), "rock_vimHotel01");
    const auto getName = [](StorageDictionary building) { return building.Get("name", ""); };
    EXPECT_THAT(root.GetStorageDict("BuildingWarehouseManager").GetModels("NewBuildings", getName),
                testing::ElementsAre("rock_vimHotel01"));
    EXPECT_TRUE(
        root.GetStorageDict("PresentsEventManager").GetStorageDict("CurrentEvent").Get("HasParticipated", false));
    auto wallet = root.GetStorageDict("Balance");
    EXPECT_FALSE(wallet.Contains("RegisteredCurrencies"));
    EXPECT_EQ(wallet.GetStorageDict("Balance").Get("XP", std::int64_t()), 5954841000);
    EXPECT_EQ(wallet.GetStorageDict("Earned").Get("XP", std::int64_t()), 5954841000);
}

TEST(Migrations, ABehaviourWithoutItsTypeStaysWhereItIs) {
    // In the second round the type is an int64 and not an int. The tile then starts with two
    // entries, and the count of 1 shows that the unusable type is gone while the behaviour stays.
    for (const bool hasWrongType : {false, true}) {
        StorageDictionary root;
        auto grid = root.GetStorageDict("IslandsManager").GetStorageDict("IslandB").GetStorageDict("IsometricGrid");
        auto tile = grid.GetStorageDict("(0,0)").GetStorageDict("GridTile");
        tile.GetStorageDict("ProfitCollectBehaviour");
        if (hasWrongType) {
            tile.Set("ProfitBehaviourType", std::int64_t(1));
        }
        vtl::GameMigratorVersion01(*root.GetInternalDictionary());
        EXPECT_TRUE(tile.Contains("ProfitCollectBehaviour"));
        EXPECT_EQ(tile.GetInternalDictionary()->GetCount(), 1);
    }
}

TEST(Migrations, ExperienceFollowsTheNewCurve) {
    using vtl::GameMigratorVersion05;
    // The level decides how the points move, and gains within a level keep their share: at 312 one
    // point past 5894841000 becomes two, and at 313 the 7500000 past 5909841000 stay 7500000, now
    // past 5924841000. Levels 311 and 382 keep their points.
    EXPECT_EQ(Player(314, 5939841001).After(GameMigratorVersion05), 5954841000); // the rounded share falls just short
    EXPECT_EQ(Player(312, 5894841001).After(GameMigratorVersion05), 5894841002);
    EXPECT_EQ(Player(313, 5909841000 + 7500000).After(GameMigratorVersion05), 5924841000 + 7500000);
    EXPECT_EQ(Player(311, 5000).After(GameMigratorVersion05), 5000);
    EXPECT_EQ(Player(382, 8234841000).After(GameMigratorVersion05), 8234841000);
    tests::TestLog log;
    Player poor(314, 0);
    poor.Wallet("Balance").Remove("XP");
    // Missing points are not made up: the step only warns, and the entry stays missing.
    EXPECT_EQ(poor.After(GameMigratorVersion05), -1);
    EXPECT_TRUE(log.Expect(engine::LogType::Warning, "[Game 05] The wallet has no experience points."));

    // The same points gain 390000000 at level 382 and nothing at 381.
    EXPECT_EQ(Player(382, 8234841000).After(vtl::GameMigratorVersion06), 8624841000);
    EXPECT_EQ(Player(381, 8234841000).After(vtl::GameMigratorVersion06), 8234841000);

    Player player(313, 1000);
    // The earned sum becomes the balance plus what was spent: 1000 + 200 = 1200. The old 5 is
    // replaced, not added, and a Spent wallet without points counts as 0. While neither wallet is
    // there, nothing is written.
    EXPECT_EQ(player.After(vtl::GameMigratorVersion08, "Earned"), -1);
    player.Wallet("Earned").Set("XP", std::int64_t(5));
    player.Wallet("Spent");
    EXPECT_EQ(player.After(vtl::GameMigratorVersion08, "Earned"), 1000);
    player.Wallet("Spent").Set("XP", std::int64_t(200));
    EXPECT_EQ(player.After(vtl::GameMigratorVersion08, "Earned"), 1200);
}

} // namespace
