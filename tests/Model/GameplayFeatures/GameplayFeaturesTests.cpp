/*
 * Checks how features and road types open up as the player gains levels. ProgressTest runs a real
 * game and raises its level through the balance, while small Feature objects with chosen unlock
 * levels are registered in the game's own collection. The expectations before and after ReachLevel
 * show what the managers remember about a level once it has been reached.
 */
#include "Model/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/GameplayFeatures/GameplayFeaturesUnlockManager.h"

#include "Model/Balance/Balance.h"
#include "Model/Roads/RoadsManager.h"
#include "Model/XPLevel/XPLevel.h"
#include "Support/PlayedGame.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

// A feature that is available at any time and does nothing when called, so that its unlock level
// and its currency are what tells one from another.
class Feature : public IGameplayFeatureWithCurrency, public IHasLevelRequirement {
public:
    Feature(XPLevel& xpLevel, GameplayFeatureType featureType, int unlockLevel, CurrencyType earned)
        : type(featureType),
          requirement(xpLevel, unlockLevel),
          currencies{earned} {}
    GameplayFeatureType GetGameplayFeatureType() const override { return type; }
    bool IsAvailable() const override { return true; }
    const std::vector<CurrencyType>& GetEarnableCurrencies() const override { return currencies; }
    void CallToAction(CurrencyType) override {}
    const XPLevelRequirement& GetLevelRequirement() const override { return requirement; }

    GameplayFeatureType type;
    XPLevelRequirement requirement;
    std::vector<CurrencyType> currencies;
};

class ProgressTest : public testing::Test {
protected:
    // Earns just the XP still missing, then claims the gifts in order. If the last claimed one is
    // 1, ReachLevel(3) claims 2 and then 3. The loop relies on each claim raising the last
    // rewarded level.
    void ReachLevel(int wanted) {
        const auto missing = level.GetProperties().GetXpRequiredForLevel(wanted) - level.GetCurrentXP();
        game.Get<Balance>().EarnCurrencies(Currency::XPCurrency(missing), CurrenciesEarnedReason::Quest,
                                           GameContext::Default);
        while (level.GetLastRewardedLevel() < wanted) {
            level.EarnLevelUpReward(level.GetLastRewardedLevel() + 1);
        }
    }

    tests::PlayedGame game;
    // Refers into game, so it has to be declared after it.
    XPLevel& level = game.Get<XPLevel>();
};

TEST_F(ProgressTest, WhatWasUnlockedOnceStaysOpenAndIsProposedFirst) {
    auto& features = game.Get<GameplayFeaturesCollection>();
    auto& unlocks = game.Get<GameplayFeaturesUnlockManager>();
    Feature chests(level, GameplayFeatureType::TreasureChestWooden, 4, CurrencyType::LevelUp);
    Feature quests(level, GameplayFeatureType::DailyQuests, 3, CurrencyType::XP);
    Feature profit(level, GameplayFeatureType::BuildingProfit, 0, CurrencyType::XP);
    for (IGameplayFeature* feature : std::initializer_list<IGameplayFeature*>{&chests, &quests, &profit}) {
        features.RegisterFeature(*feature);
    }
    // Registered as 4, 3, 0 but returned by unlock level as 0, 3, 4. The chests are listed too,
    // although they name LevelUp and not XP as their currency.
    EXPECT_EQ(features.GetGameplayFeaturesForCurrency(CurrencyType::XP),
              (std::vector<IGameplayFeatureWithCurrency*>{&profit, &quests, &chests}));
    EXPECT_TRUE(features.GetGameplayFeaturesForCurrency(CurrencyType::Gold).empty());
    EXPECT_EQ(features.GetGameplayFeaturesUnlockedAtLevel(4), std::vector<IGameplayFeature*>{&chests});

    // Level 3 isn't reached yet, so the level passed in comes back unchanged.
    EXPECT_EQ(unlocks.GetUnlockLevel(GameplayFeatureType::DailyQuests, 3), 3);
    ReachLevel(3);
    // The daily quests were opened at level 3. A later requirement of 30 can't lock them again,
    // and 0 means no level is needed.
    EXPECT_EQ(unlocks.GetUnlockLevel(GameplayFeatureType::DailyQuests, 30), 0);
    EXPECT_EQ(unlocks.GetUnlockLevel(GameplayFeatureType::TreasureChestWooden, 4), 4);
}

TEST_F(ProgressTest, RoadsComeWithLevelsAndAreNewUntilTheyAreSeen) {
    auto& roads = game.Get<RoadsManager>();
    EXPECT_TRUE(roads.IsRoadTypeUnlocked(RoadType::Road));
    EXPECT_FALSE(roads.HasNewRoads(GameContext::Default));
    ReachLevel(8);
    // A road opened by a level counts as new until it is reported as seen. The basic road was open
    // from the start and never counted as new.
    EXPECT_TRUE(roads.IsNewRoadType(RoadType::OneWayRoad));
    roads.RoadTypeSeen(RoadType::OneWayRoad);
    EXPECT_FALSE(roads.HasNewRoads(GameContext::Default));

    // This type can't be unlocked by itself: the call is refused with a logged error, which the
    // test has to expect.
    roads.UnlockRoadType(RoadType::RoadOverWater);
    EXPECT_TRUE(game.app.log.Expect(engine::LogType::Error, "Cannot unlock a non base RoadType: RoadOverWater"));
    const auto sorted = roads.GetSortedRoads(GameContext::Default);
    ASSERT_GE(sorted.size(), 5u);
    EXPECT_EQ(sorted.front()->roadType, RoadType::Road);
    EXPECT_EQ(sorted.back()->roadType, RoadType::Railroad); // not yet unlocked
}

} // namespace
