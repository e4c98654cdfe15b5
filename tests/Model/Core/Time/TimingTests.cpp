/*
 * Checks the game's time groups, which run at speeds of their own, and the waits that routines do
 * on them. A Timing goes on from its current value when a speed changes, and its save lets the
 * next one add the time in between at the saved speed. The tests move the real clock, run a frame
 * and compare the groups with the time that passed.
 */
#include "Model/Core/Time/Timing.h"

#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Time/TimeWaits.h"
#include "Model/Core/Time/TimingView.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using engine::LogType;
using vtl::DeltaTimeType;
using vtl::StorageDictionary;
using vtl::Timing;

namespace {

class TimingTest : public testing::Test {
protected:
    void Pass(double seconds) {
        app.clock.Advance(seconds);
        app.RunFrames();
    }

    tests::TestApplication app;
};

TEST_F(TimingTest, AGroupGoesOnWithoutAJumpWhenItsSpeedChanges) {
    Timing timing{StorageDictionary()};
    Pass(100);
    timing.SetTimeScale(DeltaTimeType::Game, 2);
    EXPECT_NEAR(timing.GetGameTime(), 100, 0.1);
    Pass(10);
    // The first 100 seconds keep their old speed: 100 plus twice 10 is 120, not twice 110.
    EXPECT_NEAR(timing.GetGameTime(), 120, 0.1);
    EXPECT_NEAR(timing.GetAnimationTime(), 110, 0.1);
    EXPECT_NEAR(timing.GetDeltaTime(DeltaTimeType::Game), 2 * timing.GetDeltaTime(DeltaTimeType::Animation), 1e-6);
    auto& view = app.application.GetScenes().CreateObject("Timing").AddComponent<vtl::TimingView>();
    // Until it has a Timing, the view passes on the application's scaled delta.
    EXPECT_EQ(view.GetDeltaTime(DeltaTimeType::Game), app.application.GetTime().scaledDelta);
    view.Initialize(timing);
    EXPECT_EQ(vtl::TimingView::GetInstance()->GetDeltaTime(DeltaTimeType::Game),
              timing.GetDeltaTime(DeltaTimeType::Game));
    timing.SetTimeScale(DeltaTimeType::Game, 0.5);
    // A speed below 1 is raised to 1.
    EXPECT_EQ(timing.GetTimeScale(DeltaTimeType::Game), 1);

    timing.SetTimeScale(DeltaTimeType::Unscaled, 2);
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Cannot change the timescale of the Unscaled time group."));
    EXPECT_EQ(timing.GetTimeScale(DeltaTimeType::Unscaled), 1);
    timing.SetTimeScale(DeltaTimeType(7), 5);
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Cannot get time group for DeltaTimeType: 7"));
    EXPECT_EQ(timing.GetTimeScale(DeltaTimeType::Unscaled), 1);
}

TEST_F(TimingTest, TheGroupsGoOnWhileTheGameIsClosed) {
    StorageDictionary storage;
    {
        Timing timing(storage);
        Pass(50);
        timing.SetTimeScale(DeltaTimeType::Game, 3);
        timing.Serialize();
    }
    // Passes with no Timing alive. The new one adds it at the saved speeds: 50 + 3000 = 3050 for
    // the game and 50 + 1000 = 1050 unscaled.
    Pass(1000);
    const Timing timing(storage);
    EXPECT_NEAR(timing.GetUnscaledGameTime(), 1050, 0.1);
    EXPECT_NEAR(timing.GetGameTime(), 3050, 0.1);
}

TEST_F(TimingTest, RoutinesWaitOnTheGamesClocks) {
    struct Waiter : engine::Subscriber {
        engine::Routine Wait() {
            co_yield vtl::WaitForGameTimeSeconds(timing, 10);
            done += "g";
            co_yield vtl::WaitForAnimationTimeSeconds(timing, 10);
            done += "a";
            co_yield vtl::WaitForUnscaledTimeSeconds(10);
            done += "u";
            // Yesterday is over, so this has to end at once. If it held on until the next step,
            // the wait for tomorrow would begin 80,000 seconds late and "d" would miss its step.
            co_yield vtl::WaitUntilUTCDateTime(vtl::AntiCheatDateTime::GetUtcNow().AddDays(-1));
            co_yield vtl::WaitUntilUTCDateTime(vtl::AntiCheatDateTime::GetUtcNow().AddDays(1));
            done += "d";
            co_yield vtl::WaitUntilLocalDateTime(vtl::AntiCheatDateTime::GetNow().AddHours(1));
            done += "l";
        }
        Timing timing{StorageDictionary()};
        std::string done;
    } waiter;
    waiter.timing.SetTimeScale(DeltaTimeType::Game, 2);
    vtl::RoutineRunner runner("Runner");
    runner.StartRoutine(waiter.Wait());
    // Seconds to pass and the letters expected after them. At double speed 10 game seconds take 5
    // real ones, so "g" comes with the second step, at 6. The day of 86,400 seconds is over after
    // 80,000 + 7000.
    const std::pair<double, const char*> steps[] = {{4, ""},     {2, "g"},        {9, "g"},       {2, "ga"},
                                                    {11, "gau"}, {80'000, "gau"}, {7000, "gaud"}, {3700, "gaudl"}};
    for (const auto& [seconds, done] : steps) {
        Pass(seconds);
        EXPECT_EQ(waiter.done, done);
    }
    // Constructing the wait is enough to have the kind of the date checked.
    static_cast<void>(vtl::WaitUntilUTCDateTime{vtl::AntiCheatDateTime::GetNow()});
    EXPECT_TRUE(
        app.log.Expect(LogType::Error, "You are starting `WaitUntilUTCDateTime` with a `Local` `DateTimeKind`!"));
    static_cast<void>(vtl::WaitUntilLocalDateTime{vtl::AntiCheatDateTime::GetUtcNow()});
    EXPECT_TRUE(
        app.log.Expect(LogType::Error, "You are starting `WaitUntilLocalDateTime` with a `Utc` `DateTimeKind`!"));
}

} // namespace
