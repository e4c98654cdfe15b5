/*
 * Checks how features are looked up by currency and by level, and that a feature unlocked once
 * stays unlocked even if its level is raised later. A minimal feature class supplies a type, a
 * level and currencies; three of them are registered in a collection, and the unlock manager is
 * asked before and after the player reaches a level. The last test queries the collection of a
 * whole played game instead.
 */
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"

#include "Definitions/Properties/Properties.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Support/PlayedGame.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class Feature : public IGameplayFeatureWithCurrency, public IHasLevelRequirement {
public:
    Feature(XPLevel& xpLevel, GameplayFeatureType featureType, int unlockLevel, CurrencyType earned)
        : type(featureType),
          requirement(xpLevel, unlockLevel),
          currencies{earned} {}
    GameplayFeatureType GetGameplayFeatureType() const override { return type; }
    bool IsAvailable() const override { return true; }
    std::vector<CurrencyType> GetEarnableCurrencies() const override { return currencies; }
    AnimationBuilder CallToAction(CurrencyType) override { return nullptr; }
    const XPLevelRequirement& GetLevelRequirement() const override { return requirement; }

    GameplayFeatureType type;
    XPLevelRequirement requirement;
    std::vector<CurrencyType> currencies;
};

class GameplayFeaturesTest : public testing::Test {
protected:
    tests::PlayedGame game;
    // Taken from the game, so it has to stay below it: members are initialised in the order of
    // their declaration.
    XPLevel& level = game.Get<XPLevel>();
};

TEST_F(GameplayFeaturesTest, WhatWasUnlockedOnceStaysOpenAndIsProposedFirst) {
    // A separate collection, so the game's own features don't mix with the three registered below.
    GameplayFeaturesCollection features(game.Get<Properties>().Get<GameplayFeaturesProperties>());
    GameplayFeaturesUnlockManager unlocks({}, features, level, game.Get<UnlockableFeatureXPLevelManager>());
    Feature chests(level, GameplayFeatureType::TreasureChestWooden, 4, CurrencyType::LevelUp);
    Feature quests(level, GameplayFeatureType::DailyQuests, 3, CurrencyType::XP);
    Feature profit(level, GameplayFeatureType::BuildingProfit, 0, CurrencyType::XP);
    for (IGameplayFeature* feature : std::initializer_list<IGameplayFeature*>{&chests, &quests, &profit}) {
        features.RegisterFeature(*feature);
    }
    // Registered with levels 4, 3 and 0, they come back as 0, 3, 4. The chests earn LevelUp and
    // not XP, yet are still proposed for XP, at the end.
    EXPECT_EQ(features.GetGameplayFeaturesForCurrency(CurrencyType::XP),
              (std::vector<IGameplayFeatureWithCurrency*>{&profit, &quests, &chests}));
    EXPECT_TRUE(features.GetGameplayFeaturesForCurrency(CurrencyType::Gold).empty());
    EXPECT_EQ(features.GetGameplayFeaturesUnlockedAtLevel(4), std::vector<IGameplayFeature*>{&chests});

    EXPECT_EQ(unlocks.GetUnlockLevel(GameplayFeatureType::DailyQuests, 3), 3);
    game.ReachLevel(3);
    // Level 3 has been reached, so even a required level of 30 gives 0, which means open. The
    // chests at level 4 are not reached and keep their 4.
    EXPECT_EQ(unlocks.GetUnlockLevel(GameplayFeatureType::DailyQuests, 30), 0);
    EXPECT_EQ(unlocks.GetUnlockLevel(GameplayFeatureType::TreasureChestWooden, 4), 4);
}

TEST_F(GameplayFeaturesTest, TheNewsOfALevelDoNotComeInTheOrderOfTheirManagers) {
    using enum GameplayFeatureType;
    std::vector<GameplayFeatureType> news;
    for (const auto* feature : game.Get<GameplayFeaturesCollection>().GetGameplayFeaturesUnlockedAtLevel(6)) {
        news.push_back(feature->GetGameplayFeatureType());
    }
    // Comparing vectors also compares the order, so this fails if the same three types come in
    // another sequence.
    EXPECT_EQ(news, (std::vector{DailyRewards, DailyQuests, TreasureChestSilver}));
}

} // namespace
