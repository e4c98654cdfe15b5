/*
 * Checks how XP turns into levels, rewards, popups and unlocked features. XP is earned through the
 * Balance and raises the level at once, whereas LevelUpEvent and the event of an opened feature
 * wait until EarnLevelUpReward pays the level. The tests of old saves build a second XPLevel on
 * the same Balance and table, with the XP range of the saved level in its storage.
 */
#include "Model/Core/XPLevel/XPLevel.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/RewardedInterstitialPopupRequest.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Support/PlayedGame.h"
#include "Support/TestAds.h"

#include <gtest/gtest.h>

using namespace vtl;
using engine::Decimal;

namespace {

class XPLevelTest : public testing::Test {
protected:
    void EarnXP(std::int64_t amount) {
        balance.EarnCurrencies(Currency::XPCurrency(amount), CurrenciesEarnedReason::Quest, GameContext::Default);
    }
    // Another player of the same game, so that the save can be set up and the ads chosen.
    std::unique_ptr<XPLevel> MakeLevel(StorageDictionary storage) {
        // Shares the balance and the table with the game's own level, but what has been paid comes
        // from the given storage; with an empty one nothing is paid yet.
        return std::make_unique<XPLevel>(storage, XPLevel::Dependencies{.properties = level.GetProperties(),
                                                                        .balance = balance,
                                                                        .state = game.Get<GameState>(),
                                                                        .stats = game.Get<GameStats>(),
                                                                        .popups = game.Get<PopupManager>(),
                                                                        .rewardedAds = ads});
    }

    tests::TestAds ads;
    tests::PlayedGame game;
    Balance& balance = game.Get<Balance>();
    XPLevel& level = game.Get<XPLevel>();
    const XPLevelsProperties& table = level.GetProperties();
};

TEST_F(XPLevelTest, GiftsArePaidOnceAndInOrder) {
    std::vector<int> paid;
    level.LevelUpEvent.Subscribe([&](int reached) { paid.push_back(reached); });
    EarnXP(table.GetXpRequiredForLevel(4));
    EXPECT_EQ(level.GetLevel(), 4);
    EXPECT_TRUE(paid.empty());

    int answers = 0;
    // The second 2 is already paid and 9 is not reached, so neither pays, yet the callback comes
    // for all four.
    for (const int wanted : {2, 2, 9, 3}) {
        level.EarnLevelUpReward(wanted, [&] { ++answers; });
    }
    EXPECT_EQ(paid, (std::vector{2, 3}));
    EXPECT_EQ(answers, 4);
    EXPECT_EQ(balance.GetValue(CurrencyType::Gold), table.GetLevelProperties(2)->GetReward().GetValue("Gold") +
                                                        table.GetLevelProperties(3)->GetReward().GetValue("Gold"));
}

TEST_F(XPLevelTest, AnAnswerThatComesTwicePaysOnce) {
    EarnXP(table.GetXpRequiredForLevel(2));
    const auto other = MakeLevel({});
    auto& popups = game.Get<PopupManager>();
    const auto ask = [&] {
        other->EarnLevelUpReward(2);
        return std::dynamic_pointer_cast<RewardedInterstitialPopupRequest>(popups.GetTopPopupRequest());
    };
    // Both requests are made before either is answered, so the second answer finds the reward paid
    // and the cash stays at one gift times the multiplier.
    const auto first = ask(), second = ask();
    ASSERT_TRUE(first && second && first != second);
    first->GetContent().onAnswer(true);
    second->GetContent().onAnswer(true);

    const auto gift = table.GetLevelProperties(2)->GetReward().GetCurrency(CurrencyType::Cash);
    EXPECT_EQ(balance.GetCurrency(CurrencyType::Cash), gift * table.GetBonusCashRewardAdMultiplier());
}

TEST_F(XPLevelTest, TheBarStaysWhereItWasWhenTheTableChanges) {
    // Half of what level 1 took when the game was saved.
    EarnXP(5);
    StorageDictionary storage;
    storage.Set("FromXP", std::int64_t(0));
    storage.Set("ToXP", std::int64_t(10));
    const auto moved = MakeLevel(storage);
    // 5 of the old 10 XP is half the level, which becomes half of the new range, rounded up.
    EXPECT_EQ(moved->GetCurrentXP(), (table.GetXpRequiredForLevel(2) + 1) / 2);

    // The top of an old table had no bar at all.
    storage.Set("FromXP", std::int64_t(10));
    // FromXP equals ToXP, so there is no range to take a share of and the XP stays as it is.
    const auto top = MakeLevel(storage);
    EXPECT_EQ(top->GetCurrentXP(), moved->GetCurrentXP());
}

TEST_F(XPLevelTest, LevelsThatHaveBecomeCheaperAreNotGivenAway) {
    const std::int64_t needed = table.GetXpRequiredForLevel(2);
    EarnXP(3 * needed);
    StorageDictionary storage;
    storage.Set("FromXP", std::int64_t(0));
    storage.Set("ToXP", 4 * needed);
    const auto moved = MakeLevel(storage);
    // Three of four old parts is three quarters of level 1, so the XP falls to three quarters of
    // what the level takes now, rounded up. Left alone, three times that amount would have passed
    // the threshold of level 2.
    EXPECT_EQ(moved->GetCurrentXP(), (3 * needed + 3) / 4);
    EXPECT_EQ(moved->GetLevel(), 1);
}

TEST_F(XPLevelTest, LevelsAreConvertedByWhatTheyTake) {
    const auto xpAt = [&](int wanted) { return table.GetXpRequiredForLevel(wanted); };
    EXPECT_EQ(level.ConvertLevelsUpToXP(*Decimal::Parse("0.5")), (xpAt(2) - xpAt(1) + 1) / 2);
    EXPECT_EQ(level.ConvertLevelsUpToXP(2), xpAt(3));
    // Asking for more levels than the table has ends at its highest XP.
    EXPECT_EQ(level.ConvertLevelsUpToXP(1000), table.GetMaxXP());

    balance.EarnCurrencies(Currency(CurrencyType::LevelUp, 2), CurrenciesEarnedReason::IAP, GameContext::Default);
    EXPECT_EQ(level.GetLevel(), 3);
    // LevelUp is turned into XP on earning and leaves nothing of itself in the balance.
    EXPECT_EQ(balance.GetValue(CurrencyType::LevelUp), 0);
}

TEST_F(XPLevelTest, LevelsThatAreGivenEndAsFarIntoALevelAsTheyBegan) {
    const auto xpAt = [&](int wanted) { return table.GetXpRequiredForLevel(wanted); };
    const auto quartersOf = [&](int wanted, int count) { return ((xpAt(wanted + 1) - xpAt(wanted)) * count + 3) / 4; };
    // Level 3 has to split into exact quarters, or the rounding at the start would keep a quarter
    // and 0.75 from meeting on the threshold of level 4.
    ASSERT_EQ((xpAt(4) - xpAt(3)) % 4, 0);
    EarnXP(xpAt(3) + quartersOf(3, 1));
    const std::int64_t xp = level.GetCurrentXP();
    EXPECT_EQ(xp + level.ConvertLevelsUpToXP(*Decimal::Parse("0.75")), xpAt(4));
    EXPECT_EQ(xp + level.ConvertLevelsUpToXP(2), xpAt(5) + quartersOf(5, 1));

    balance.EarnCurrencies(Currency(CurrencyType::LevelPercentage, 250), CurrenciesEarnedReason::Quest,
                           GameContext::Default);
    // 250 percent is 2.5 levels: 3.25 + 2.5 = 5.75, so three quarters into level 5. The share is
    // taken of the level it ends in, whose length may differ from that of level 3.
    EXPECT_EQ(level.GetCurrentXP(), xpAt(5) + quartersOf(5, 3));
}

TEST_F(XPLevelTest, FeaturesOpenWithTheirLevelAndTellWhenItIsPaid) {
    UnlockableFeatureXPLevelManager next(level);
    UnlockableFeatureXPLevelRequirement third(next, level, 3), fifth(next, level, 5);
    int opened = 0;
    third.UnlockedEvent.Subscribe([&] { ++opened; });
    EXPECT_TRUE(third.IsNextUnlockableFeature());

    EarnXP(table.GetXpRequiredForLevel(3));
    EXPECT_TRUE(third.IsUnlocked());
    EXPECT_EQ(opened, 0);
    level.EarnLevelUpReward(2);
    // Level 3 is reached but its reward is still unpaid, and the next feature is already the one
    // at 5. The event of third waits for the payment below.
    EXPECT_TRUE(fifth.IsNextUnlockableFeature());
    level.EarnLevelUpReward(3);
    EXPECT_EQ(opened, 1);
}

} // namespace
