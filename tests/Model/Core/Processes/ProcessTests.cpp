/*
 * Follows a timed process that can be paused, stored, and shortened with gold or a video. The
 * fixture builds processes on the clock and balance of a played game, with ads under the test's
 * control, and moves time by advancing the clock and running frames. Tests then read the time
 * left, the price and the balance. Payment and video both finish later through callbacks, so
 * several tests let time pass, or destroy the process, before these run.
 */
#include "Model/Core/Processes/CurrencyUpspeedableProcess.h"

#include "Definitions/Economy/GoldCostBuckets.h"
#include "Definitions/Properties/Properties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Support/PlayedGame.h"
#include "Support/TestAds.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace vtl;

namespace {

class ProcessTest : public testing::Test {
protected:
    // The last argument makes the process use a temporary crane, which the restored one must still
    // report after being stored.
    std::unique_ptr<CraneUpspeedableProcess> Start(double seconds) {
        return std::make_unique<CraneUpspeedableProcess>(timing, seconds, DeltaTimeType::Game,
                                                         SpeedupPayment{balance, ads}, settings, true);
    }
    void Pass(double seconds) {
        game.app.clock.Advance(seconds);
        // The frames let the game react to the new time; moving the clock alone would not run
        // them.
        game.app.RunFrames();
    }

    tests::TestAds ads;
    tests::PlayedGame game;
    Timing& timing = game.Get<Timing>();
    Balance& balance = game.Get<Balance>();
    const GoldCostBucketsProperties& prices = game.Get<Properties>().Get<GoldCostBucketsProperties>();
    CurrencyUpspeedableProcessSettings settings{
        {.goldCostBuckets = prices.GetBuildingConstructionBuckets(),
         .canCancel = true,
         .speedupSpentReason = CurrenciesSpentReason::Speedup_BuildingConstruction}};
};

TEST_F(ProcessTest, RunsOutAlsoWhileTheGameIsClosed) {
    auto process = Start(600);
    Pass(100);
    EXPECT_NEAR(process->GetTimeLeft(), 500, 1);
    // 100 of 600 seconds have passed, which is a sixth.
    EXPECT_NEAR(process->GetCompletionPercentage(), 1.0f / 6, 0.01f);

    const auto stored = process->Serialize();
    const CraneUpspeedableProcess restored(stored, timing, {balance, ads}, settings);
    EXPECT_TRUE(restored.IsUsingTemporaryCrane());
    EXPECT_NEAR(restored.GetTimeLeft(), 500, 1);
    // One second more than the 500 left, so the time left goes below zero instead of stopping
    // there.
    Pass(501);
    EXPECT_TRUE(restored.IsFinished());
    EXPECT_LT(restored.GetTimeLeft(), 0);
}

TEST_F(ProcessTest, AnEndlessOneFromADamagedSaveIsOver) {
    // An end that is infinite, not a number or absurdly far away would block the player for good,
    // so loading treats such a process as finished.
    for (const double end : {double(INFINITY), double(NAN), 1e300}) {
        StorageDictionary stored = Start(600)->Serialize();
        stored.Set("EndTime", end);
        EXPECT_TRUE(CraneUpspeedableProcess(stored, timing, {balance, ads}, settings).IsFinished()) << end;
    }
}

TEST_F(ProcessTest, APauseDoesNotCount) {
    auto process = Start(600);
    Pass(100);
    process->Pause();
    Pass(5000);
    // Pausing twice must not move the moment of the first pause, or the 5000 seconds would be
    // counted. Resuming twice is harmless as well: 500 seconds stay left.
    process->Pause();
    EXPECT_NEAR(process->GetTimeLeft(), 500, 1);
    process->Resume();
    process->Resume();
    EXPECT_NEAR(process->GetTimeLeft(), 500, 1);
    EXPECT_NEAR(process->GetDuration(), 600, 0.01);
}

TEST_F(ProcessTest, GoldEndsItAtOnce) {
    auto process = Start(3600);
    std::vector<SpeedupCostType> speedups;
    process->SpeedupEvent.Subscribe([&](SpeedupType, SpeedupCostType cost) { speedups.push_back(cost); });
    const Currency price = process->GetUpspeedCost();
    Pass(3500);
    // The price follows the time left: 100 seconds cost less than the 3600 it started with.
    EXPECT_LT(process->GetUpspeedCost().GetValue(), price.GetValue());

    balance.EarnCurrencies(price, CurrenciesEarnedReason::Quest, GameContext::Default);
    process->PaidSpeedup();
    EXPECT_TRUE(process->IsFinished());
    EXPECT_FLOAT_EQ(process->GetCompletionPercentage(), 1);
    // The process is over already, so this adds neither an event nor a count; both checks below
    // still see one speedup.
    process->FreeSpeedup();
    EXPECT_EQ(speedups, std::vector{SpeedupCostType::Currency});
    EXPECT_EQ(game.Get<GameStats>().SpeedupsExecuted.GetValue(), 1);
}

TEST_F(ProcessTest, GoldThatComesAfterItsEndIsKept) {
    for (const bool isGone : {false, true}) {
        auto process = Start(60);
        const Currency price = process->GetUpspeedCost();
        // There is no gold to pay with, so this opens the popup that offers some.
        process->PaidSpeedup();
        const auto request =
            std::dynamic_pointer_cast<NotEnoughCurrencyPopupRequest>(game.Get<PopupManager>().GetTopPopupRequest());
        ASSERT_TRUE(request);
        Pass(61);
        if (isGone) {
            // In the second round the callback runs after its process is destroyed, so it must not
            // rely on the process being there.
            process.reset();
        }
        balance.EarnCurrencies(price, CurrenciesEarnedReason::IAP, GameContext::Default);
        request->GetPurchasedExtraCallback()();
        EXPECT_EQ(balance.GetCurrency(CurrencyType::Gold), price);
        // Empties the balance, so the next round also begins without gold.
        balance.SpendCurrencies(price, CurrenciesSpentReason::UnitTest, GameContext::Default);
    }
}

TEST_F(ProcessTest, AVideoHalvesLongTimersAsOftenAsTheBalanceAllows) {
    PropertyDictionary section;
    section.AddProperty("enabled", "true");
    section.AddProperty("times", "1");
    const PersistentProperty<bool> enabled(section, "enabled");
    const PersistentProperty<int> times(section, "times");
    auto process = Start(600);
    EXPECT_FALSE(process->CanHalfTimeWithVideo());
    settings.canHalfTimeWithVideo = &enabled;
    settings.maximumHalvingTimes = &times;
    EXPECT_FALSE(process->CanHalfTimeWithVideo()); // it keeps the settings that it began with

    process = Start(600);
    EXPECT_TRUE(process->VideoHalfTime({}));
    // Asking for the video changes nothing yet; the time is halved from 600 to 300 once it was
    // watched.
    EXPECT_NEAR(process->GetTimeLeft(), 600, 1);
    ads.onWatched();
    EXPECT_NEAR(process->GetTimeLeft(), 300, 1);
    // The maximum is one halving, so the second is refused and logged as an error.
    EXPECT_FALSE(process->VideoHalfTime({}));
    EXPECT_TRUE(game.app.log.Expect(engine::LogType::Error, "Cannot half time with video."));

    settings.maximumHalvingTimes = nullptr;
    process = Start(300);
    EXPECT_TRUE(process->CanHalfTimeWithVideo());
    // 300 minus 245 leaves 55 seconds.
    Pass(245);
    EXPECT_FALSE(process->CanHalfTimeWithVideo()); // less than a minute left
}

} // namespace
