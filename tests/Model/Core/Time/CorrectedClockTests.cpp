/*
 * Starts with the device's clock in 2035 and lets the server's answer move the time back to 2027,
 * then checks that waits, timed processes, days and stored moments do not last eight years longer.
 * The fixture's constructor sends the question and PutClockRight delivers the answer. What is
 * tested across that jump is either a live object or a save written under the wrong time; the last
 * test corrects the clock first and reads timestamps that are still years ahead.
 */
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Processes/TimingProcess.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Time/DailyManager.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Core/Time/TimeWaits.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class CountedDay : public DailyManager {
public:
    using DailyManager::DailyManager;
    int lapses = 0;

private:
    void OnDayLapsed(engine::TimeSpan) override { ++lapses; }
};

// The device's clock is eight years ahead when the game begins.
class CorrectedClockTest : public testing::Test {
protected:
    CorrectedClockTest() {
        // Written before Get(), because the first use of the clock sends the question that
        // PutClockRight answers as exchange 0.
        app.folder.Write("content/settings/servers.xml", R"(<servers game="https://game.example.com"/>)");
        AntiCheatDateTime::Get();
    }
    void PutClockRight() {
        app.network.exchanges.at(0)->Answer(200, {{"Date", "Mon, 01 Mar 2027 09:00:00 GMT"}}, "");
        app.RunFrames();
        ASSERT_EQ(AntiCheatDateTime::GetUtcNow().GetYear(), 2027);
    }
    void Pass(double seconds) {
        app.clock.Advance(seconds);
        app.RunFrames(2);
    }

    tests::TestApplication app{{.utcNow = {2035, 3, 1, 9, 0, 0, engine::DateTimeKind::Utc}}};
    RoutineRunner runner{"Runner"};
};

TEST_F(CorrectedClockTest, WhatBeganBeforeLastsNoLongerThanItWasMeantTo) {
    struct Waiter : engine::Subscriber {
        engine::Routine Wait() {
            co_yield WaitForGameTimeSeconds(timing, 20);
            ++done;
        }
        engine::Routine WaitUnscaled() {
            co_yield WaitForUnscaledTimeSeconds(20);
            ++done;
        }
        Timing timing{StorageDictionary()};
        int done = 0;
    } waiter;
    const Timing& timing = waiter.timing;
    runner.StartRoutine(waiter.Wait());
    runner.StartRoutine(waiter.WaitUnscaled());
    TimingProcess running(timing, 600, DeltaTimeType::Game, true), paused(timing, 600, DeltaTimeType::Game, true);
    Pass(10);
    paused.Pause();
    // Saved 10 seconds in under the wrong time and loaded after the correction. The running, the
    // loaded and the paused process must agree on 600 - 10 = 590 seconds.
    const StorageDictionary saved = running.Serialize();

    PutClockRight();
    const TimingProcess restored(saved, timing, true);
    EXPECT_NEAR(running.GetTimeLeft(), 590, 1);
    EXPECT_NEAR(restored.GetTimeLeft(), 590, 1);
    paused.Resume();
    EXPECT_NEAR(paused.GetTimeLeft(), 590, 1);
    // 10 + 21 seconds end both waits of 20, and the running process goes from 590 to 569.
    Pass(21);
    EXPECT_EQ(waiter.done, 2);
    EXPECT_NEAR(running.GetTimeLeft(), 569, 1);
}

TEST_F(CorrectedClockTest, TheDayEndsAtItsNextMidnightAndIsPaidOnce) {
    CountedDay day(StorageDictionary(), runner, 0), closed(StorageDictionary(), runner, 0);
    day.TryLapseDay();
    day.StartLapseDayRoutine();
    closed.TryLapseDay();
    const StorageDictionary saved = closed.Serialize();

    // At nine in the morning midnight is 15 hours away. The day paid under the wrong date is not
    // paid again, neither live nor from the save; the next one comes within the 16 hours below.
    PutClockRight();
    CountedDay loaded(saved, runner, 0);
    loaded.TryLapseDay();
    EXPECT_EQ(loaded.lapses, 0);
    EXPECT_NEAR(loaded.GetTimeLeft().GetTotalHours(), 15, 0.1);
    EXPECT_NEAR(day.GetTimeLeft().GetTotalHours(), 15, 0.1);
    EXPECT_EQ(day.lapses, 1);
    Pass(16 * 3600);
    EXPECT_EQ(day.lapses, 2);
}

TEST_F(CorrectedClockTest, MomentsFollowTheClockAlsoWhileTheyAreSaved) {
    const engine::DateTime wrong = AntiCheatDateTime::GetUtcNow();
    // Moments that lie after the corrected time move with the clock, so their distance to now
    // stays. The one ten years back lies in 2025, before the corrected time, and is left alone.
    const Moment spin(wrong), refresh(wrong.AddHours(1)), founded(wrong.AddDays(-10 * 365)), never;
    StorageDictionary saved;
    refresh.Write(saved, "refresh");
    PutClockRight();
    const Moment loaded(saved, "refresh");
    EXPECT_NEAR(spin.GetSecondsSince(), 0, 1);
    EXPECT_NEAR(refresh.GetSecondsSince(), -3600, 1);
    EXPECT_NEAR(loaded.GetSecondsSince(), -3600, 1);
    Pass(600);
    EXPECT_NEAR(spin.GetSecondsSince(), 600, 1);
    EXPECT_NEAR(refresh.GetSecondsSince(), -3000, 1);
    EXPECT_EQ(founded.Get(), wrong.AddDays(-10 * 365)); // by a clock that was right
    EXPECT_TRUE(never.Get().IsNever());
}

TEST_F(CorrectedClockTest, OldAndDamagedSavesWaitForNoYears) {
    PutClockRight();
    const engine::DateTime now = AntiCheatDateTime::GetUtcNow();
    StorageDictionary saved;
    saved.SetDateTime("spin", now.AddDays(8 * 365));
    saved.SetDateTime("offer", now.AddHours(5));
    // A time eight years ahead is read as now, while one five hours ahead is kept as it is.
    EXPECT_NEAR(Moment(saved, "spin").GetSecondsSince(), 0, 1);
    EXPECT_NEAR(Moment(saved, "offer").GetSecondsSince(), -5 * 3600, 1);

    ClockMemory(now).Write(saved); // so the first one is damaged
    EXPECT_NEAR(Moment(saved, "spin").GetSecondsSince(), 0, 1);

    const Timing timing{StorageDictionary()};
    StorageDictionary building = TimingProcess(timing, 600, DeltaTimeType::Game, true).Serialize();
    for (const auto key : {"StartTime", "EndTime"}) {
        // Both ends move by the same eight years, so the process still has its full length of 600
        // seconds to wait.
        building.Set(key, building.Get(key, 0.0) + 8 * 365 * 86400.0);
    }
    EXPECT_NEAR(TimingProcess(building, timing, true).GetTimeLeft(), 600, 1);
}

} // namespace
