/*
 * Checks which ways of speeding up a currency conversion are offered, and which conversions are
 * available while the feature is off. The tests edit the properties after the manager is built and
 * expect it to follow at once, so manager and test have to share one object.
 */
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Definitions/Properties/Properties.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/Economy/Conversions/CurrencyConversionProcess.h"
#include "Support/PlayedGame.h"
#include "Support/TestAds.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class CurrencyConversionManagerTest : public testing::Test {
protected:
    // Each call makes a new process on the same manager, so the videos watched are counted across
    // processes.
    std::unique_ptr<CurrencyConversionProcess> Start() {
        return std::make_unique<CurrencyConversionProcess>(
            CurrencyConversion{Currency::CashCurrency(1), Currency::TokenCurrency(1), 1e6f, {}},
            CurrencyConversionProcess::Dependencies{game.Get<Timing>(), game.Get<Balance>(), settings, manager});
    }

    tests::PlayedGame game;
    tests::TestAds ads;
    // A copy, so that edits leave the game's own definitions alone. It is declared before the
    // manager that uses it.
    CurrencyConversionsProperties properties = game.Get<Properties>().Get<CurrencyConversionsProperties>();
    UpspeedableProcessSettings settings{
        game.Get<Properties>().Get<GoldCostBucketsProperties>().GetBuildingCurrencyConversionBuckets()};
    CurrencyConversionManager manager{
        {},
        {properties, game.Get<Balance>(), game.Get<RoutineRunner>(), ads, game.Get<GameplayFeaturesUnlockManager>()}};
};

TEST_F(CurrencyConversionManagerTest, GoldMayStepInWhenTheVideosOfTheDayAreUsedUp) {
    properties.goldSpeedUpType = GoldSpeedUpType::Addition;
    // While videos remain, gold is refused under Addition. Each pass uses up one, and it counts
    // once onWatched has reported it.
    for (int i = 0; i < properties.maximumAmountOfVideosPerDay; ++i) {
        const auto process = Start();
        EXPECT_FALSE(process->CanSpeedUpWithCurrency());
        ASSERT_TRUE(process->VideoSpeedup({}));
        ads.onWatched();
    }
    EXPECT_FALSE(Start()->CanSpeedupWithVideo());
    EXPECT_TRUE(Start()->CanSpeedUpWithCurrency());
    properties.goldSpeedUpType = GoldSpeedUpType::Disabled;
    EXPECT_FALSE(Start()->CanSpeedUpWithCurrency());

    game.app.clock.Advance(24 * 3600);
    // Gives the running game a chance to notice the new day, which renews the videos.
    game.app.RunFrames(2);
    EXPECT_TRUE(Start()->CanSpeedupWithVideo());
    // The allowance is fresh again, so only the setting can refuse the video now.
    properties.goldSpeedUpType = GoldSpeedUpType::GoldOnly;
    EXPECT_FALSE(Start()->CanSpeedupWithVideo());
}

TEST_F(CurrencyConversionManagerTest, SwitchedOffItOffersOnlyWhatEventsBring) {
    properties.enabled = false;
    const auto recipe = properties.allCurrencyConversionProperties.front();
    manager.AddCurrencyConversions(std::array{recipe, recipe});
    // The recipe was added twice and removed once, so exactly one copy has to remain, with none of
    // the regular recipes beside it.
    manager.RemoveCurrencyConversion(recipe);
    EXPECT_EQ(manager.GetAvailableConversions(), std::vector{recipe});
}

} // namespace
