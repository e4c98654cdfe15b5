/*
 * Plays a short session, ends it, and opens the same save two days later to see that money,
 * levels, statistics and a running building process are where they should be. Evening bundles a
 * game with the parts a session needs; the second one knows of the first only what is in the save
 * folder.
 */
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Definitions/Properties/Properties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Processes/CurrencyUpspeedableProcess.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Core/Time/Timing.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Support/PlayedGame.h"
#include "Support/TestAds.h"

#include <gtest/gtest.h>

using tests::PlayedGame;
using namespace vtl;

namespace {

constexpr double Day = 24 * 3600;

// One evening of a player with a large building site.
struct Evening {
    explicit Evening(const std::string& save, engine::DateTime now = tests::TestClock().utcNow) : game(save, now) {}

    std::unique_ptr<CurrencyUpspeedableProcess> StartBuilding(double seconds) {
        return std::make_unique<CurrencyUpspeedableProcess>(game.Get<Timing>(), seconds, DeltaTimeType::Game, payment,
                                                            settings);
    }
    // Stands in for the island, which keeps its building sites.
    StorageDictionary GetIsland() {
        // The dictionary refers to the game's own storage, so what is set in it is saved with the
        // game.
        StorageDictionary root = game.model->GetStorageController().GetGameRoot();
        return root.GetStorageDict("Island");
    }

    // Members are initialized in this order: those below need the game, and payment needs the
    // balance and the ads as well.
    tests::TestAds ads;
    PlayedGame game;
    Balance& balance = game.Get<Balance>();
    XPLevel& level = game.Get<XPLevel>();
    GameStats& stats = game.Get<GameStats>();
    SpeedupPayment payment{balance, ads};
    CurrencyUpspeedableProcessSettings settings{
        {.goldCostBuckets = game.Get<Properties>().Get<GoldCostBucketsProperties>().GetBuildingConstructionBuckets(),
         .speedupSpentReason = CurrenciesSpentReason::Speedup_BuildingConstruction}};
};

TEST(PlayingTest, EverythingStandsWhereItShouldTwoDaysLater) {
    // Outlives both evenings, which share it. The block below ends the first before the second
    // opens the folder.
    const tests::TemporaryFolder save;
    std::int64_t cash = 0, gold = 0;
    {
        Evening first(save.GetPath());
        first.balance.EarnCurrencies(Currency::CashCurrency(500), CurrenciesEarnedReason::BuildingCollect,
                                     GameContext::Default);
        first.balance.SpendCurrencies(Currency::CashCurrency(120), CurrenciesSpentReason::CashBuilding,
                                      GameContext::Default);
        EXPECT_EQ(first.balance.GetValue(CurrencyType::Cash), 380);

        // Two levels at once; their gifts come one by one.
        first.balance.EarnCurrencies(Currency::XPCurrency(first.level.GetProperties().GetXpRequiredForLevel(3)),
                                     CurrenciesEarnedReason::BuildingConstruction, GameContext::Default);
        EXPECT_EQ(first.level.GetLevel(), 3);
        // Only the gift of level 2 is taken, so later the level is 3 but the last rewarded one is
        // 2.
        first.level.EarnLevelUpReward(2);
        EXPECT_GT(first.balance.GetValue(CurrencyType::Cash), 380);

        const auto small = first.StartBuilding(60);
        small->PaidSpeedup();
        EXPECT_TRUE(small->IsFinished());
        const auto large = first.StartBuilding(3 * Day);
        first.game.app.RunSeconds(61);
        first.GetIsland().Set("Site", *large);
        // Read after the last spending, so these are the amounts the save has to bring back.
        cash = first.balance.GetValue(CurrencyType::Cash);
        gold = first.balance.GetValue(CurrencyType::Gold);
        first.game.app.application.Quit();
    }

    Evening later(save.GetPath(), tests::TestClock().utcNow.AddDays(2));
    EXPECT_EQ(later.balance.GetValue(CurrencyType::Cash), cash);
    EXPECT_EQ(later.balance.GetValue(CurrencyType::Gold), gold);
    EXPECT_EQ(later.level.GetLevel(), 3);
    EXPECT_EQ(later.level.GetLastRewardedLevel(), 2);
    EXPECT_EQ(later.stats.SpeedupsExecuted.GetValue(), 1);
    EXPECT_EQ(later.stats.NumberOfTimesPlayed.GetValue(), 2);
    EXPECT_EQ(later.stats.NumberOfDaysPlayed.GetValue(), 1);
    EXPECT_TRUE(later.stats.IsFirstSessionOfDay());

    const CurrencyUpspeedableProcess large(later.GetIsland().GetStorageDict("Site"), later.game.Get<Timing>(),
                                           later.payment, later.settings);
    // The process runs on while the game is closed: 3 days less the 2 that passed leave 1. The 61
    // seconds played lie within those 2 days and aren't taken off again.
    EXPECT_NEAR(large.GetTimeLeft(), Day, 2);
}

} // namespace
