/*
 * Plays two sessions on one save folder and checks that the second, two days later, finds the
 * level, the claimed gifts and the play statistics of the first.
 */
#include "Model/Balance/Balance.h"
#include "Model/GameState/GameStats.h"
#include "Model/Processes/CurrencyUpspeedableProcess.h"
#include "Model/Rewards/RewardDistributor.h"
#include "Model/XPLevel/XPLevel.h"
#include "Support/PlayedGame.h"

#include <gtest/gtest.h>

using tests::PlayedGame;
using namespace vtl;

namespace {

TEST(PlayingTest, EverythingStandsWhereItShouldTwoDaysLater) {
    // Declared outside the block, so the folder outlives the first game and the second can load
    // from it.
    const tests::TemporaryFolder save;
    {
        PlayedGame evening(save.GetPath());
        auto& balance = evening.Get<Balance>();
        auto& level = evening.Get<XPLevel>();

        balance.EarnCurrencies(Currency::CashCurrency(500), CurrenciesEarnedReason::BuildingCollect,
                               GameContext::Default);
        balance.SpendCurrencies(Currency::CashCurrency(120), CurrenciesSpentReason::CashBuilding, GameContext::Default);
        // 500 earned less 120 spent leaves 380, which is also the mark that the gift must exceed
        // below.
        EXPECT_EQ(balance.GetValue(CurrencyType::Cash), 380);

        // Two levels at once; their gifts come one by one.
        balance.EarnCurrencies(Currency::XPCurrency(level.GetProperties().GetXpRequiredForLevel(3)),
                               CurrenciesEarnedReason::BuildingConstruction, GameContext::Default);
        EXPECT_EQ(level.GetLevel(), 3);
        // Claims the gift for level 2 but not for level 3, so the save has to keep the level and
        // the last rewarded level as two different numbers.
        level.EarnLevelUpReward(2);
        EXPECT_GT(balance.GetValue(CurrencyType::Cash), 380);
        EXPECT_EQ(level.GetLastRewardedLevel(), 2);

        evening.app.RunSeconds(61);
        evening.app.application.Quit();
    }

    PlayedGame later(save.GetPath(), tests::TestClock().utcNow.AddDays(2));
    EXPECT_EQ(later.Get<XPLevel>().GetLevel(), 3);
    EXPECT_EQ(later.Get<XPLevel>().GetLastRewardedLevel(), 2);
    EXPECT_EQ(later.Get<GameStats>().NumberOfTimesPlayed.GetValue(), 2);
    EXPECT_EQ(later.Get<GameStats>().NumberOfDaysPlayed.GetValue(), 1);
    EXPECT_TRUE(later.Get<GameStats>().IsFirstSessionOfDay());
}

} // namespace
