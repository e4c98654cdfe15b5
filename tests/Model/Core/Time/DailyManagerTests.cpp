/*
 * Runs days, critical processes and the frame rate limit on a test device. A DailyManager pays its
 * first day when TryLapseDay is called; after that the routine pays the next ones as their ends
 * pass, and the saved end lets a later game catch up. CriticalProcesses counts repeated
 * registrations, whereas FPSLimiter notes per source just whether it asks.
 */
#include "Model/Core/Time/DailyManager.h"

#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Model/Core/Time/FPSLimiter.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using engine::DateTime;
using vtl::FPSLimitRequestSource;
using vtl::StorageDictionary;

namespace {

class DailyPresent : public vtl::DailyManager {
public:
    using DailyManager::DailyManager;
    std::vector<double> lapses; // hours since the old end

private:
    void OnDayLapsed(engine::TimeSpan timeSinceLapse) override {
        lapses.push_back(timeSinceLapse.GetTotalHours());
        // Thrown after the entry is made, so the tests can see that a failing handler costs
        // neither the move to the next end nor the lapse after it.
        if (lapses.size() == 2) {
            throw std::runtime_error("a careless present");
        }
    }
};

class DailyManagerTest : public testing::Test {
protected:
    void PassHours(double hours) {
        app.clock.Advance(hours * 3600);
        app.RunFrames(2);
    }

    tests::TestApplication app; // begins on the first of May at noon
    vtl::RoutineRunner runner{"Runner"};
    StorageDictionary storage;
};

TEST_F(DailyManagerTest, ADayEndsAtMidnightPlusItsOffset) {
    DailyPresent present(storage, runner, 60);
    EXPECT_TRUE(present.HasDayLapsed());
    EXPECT_EQ(present.GetTimeLeft(), engine::TimeSpan());
    // The routine alone does not begin the first day. That takes TryLapseDay, and a second call on
    // the same day does nothing.
    present.StartLapseDayRoutine();
    app.RunFrames(5);
    EXPECT_TRUE(present.lapses.empty());

    present.TryLapseDay();
    present.TryLapseDay();
    EXPECT_EQ(present.lapses, std::vector<double>{0});
    EXPECT_EQ(present.GetEndTimestampUTC(), DateTime(2024, 5, 2, 1));
    PassHours(12.5); // half past midnight
    EXPECT_EQ(present.lapses.size(), 1u);
    PassHours(0.5);
    EXPECT_EQ(present.lapses.size(), 2u);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Exception, "a careless present"));
    EXPECT_EQ(present.GetEndTimestampUTC(), DateTime(2024, 5, 3, 1));
    PassHours(24);
    EXPECT_EQ(present.lapses.size(), 3u);
    present.Release();
    PassHours(24);
    EXPECT_EQ(present.lapses.size(), 3u);
}

TEST_F(DailyManagerTest, CatchesUpOnceAfterDaysAway) {
    {
        DailyPresent present(storage, runner, 0);
        present.Serialize();
        EXPECT_FALSE(storage.Contains("endTimeStampTicks"));
        present.TryLapseDay();
        present.Serialize();
    }
    // Noon plus 84 hours is the start of 5 May, 72 hours after the saved end of 2 May. The missed
    // days give a single lapse, and the next end is 6 May.
    PassHours(12 + 72);
    DailyPresent present(storage, runner, 0);
    present.TryLapseDay();
    ASSERT_EQ(present.lapses.size(), 1u);
    EXPECT_NEAR(present.lapses[0], 72, 0.01);
    EXPECT_EQ(present.GetEndTimestampUTC(), DateTime(2024, 5, 6));
}

TEST_F(DailyManagerTest, DaysThatBeganWithTheClockAheadCountForThoseToCome) {
    vtl::SetAddressOfAllServers("https://game.example.com");
    const auto putRight = [&] {
        app.network.AnswerAll("time.html", 200, {}, {{"Date", "Wed, 01 May 2024 13:00:00 GMT"}});
        // Coming back makes the clock ask the server, which puts it at an hour past the start.
        app.application.SetFocus(false);
        app.application.SetFocus(true);
        app.RunFrames(3);
    };
    DailyPresent present(storage, runner, 0);
    present.TryLapseDay();
    present.StartLapseDayRoutine();
    app.RunFrames();
    PassHours(24 * 365);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Exception, "a careless present"));
    putRight();
    EXPECT_EQ(present.GetEndTimestampUTC(), DateTime(2024, 5, 3)); // the second was had already
    PassHours(48);
    EXPECT_EQ(present.lapses.size(), 3u);
    putRight();
    // Three days have been paid by now and stand for 1 to 3 May, so with the clock back on 1 May
    // the next end is the midnight after them.
    EXPECT_EQ(present.GetEndTimestampUTC(), DateTime(2024, 5, 4));
}

TEST_F(DailyManagerTest, AnEndBeforeNowNeverHoldsUpAFrame) {
    // Minus a whole day puts the end of the coming midnight at the one already past. The end has
    // to land after now all the same, or the routine would find the day over again and again.
    DailyPresent present(storage, runner, -24 * 60);
    present.TryLapseDay();
    present.StartLapseDayRoutine();
    app.RunFrames();
    EXPECT_EQ(present.lapses.size(), 1u);
    EXPECT_FALSE(present.HasDayLapsed());
}

TEST(CriticalProcessesTest, TellsWhenTheFirstBeginsAndTheLastEnds) {
    vtl::CriticalProcesses processes;
    int changes = 0;
    processes.HasProcessChangedEvent.Subscribe([&] { ++changes; });
    // Processes are told apart by address, so two equal numbers are two processes.
    const int ad = 0;
    const int purchase = 0;
    processes.UnregisterCriticalProcess(&ad);
    processes.RegisterCriticalProcess(&ad);
    processes.RegisterCriticalProcess(&ad);
    processes.RegisterCriticalProcess(&purchase);
    EXPECT_EQ(changes, 1);
    processes.UnregisterCriticalProcess(&ad);
    processes.UnregisterCriticalProcess(&purchase);
    EXPECT_TRUE(processes.HasCriticalProcess());
    EXPECT_EQ(changes, 1);
    // ad was registered twice and takes two calls to go.
    processes.UnregisterCriticalProcess(&ad);
    EXPECT_FALSE(processes.HasCriticalProcess());
    EXPECT_EQ(changes, 2);
}

TEST(FPSLimiterTest, IsFastAsLongAsAnySourceAsks) {
    tests::TestApplication app;
    vtl::FPSLimiter::Initialize();
    EXPECT_EQ(app.application.GetTargetFrameRate(), 30);
    vtl::FPSLimiter::PushUnlimitedFPSRequest(FPSLimitRequestSource::LevelUpPopup);
    vtl::FPSLimiter::PushUnlimitedFPSRequest(FPSLimitRequestSource::BasePopup);
    vtl::FPSLimiter::PushUnlimitedFPSRequest(FPSLimitRequestSource::BasePopup);
    // One pop takes back both pushes of BasePopup; the 60 below is held by LevelUpPopup, and
    // without that it falls to 30.
    vtl::FPSLimiter::PopUnlimitedFPSRequest(FPSLimitRequestSource::BasePopup);
    EXPECT_EQ(app.application.GetTargetFrameRate(), 60);
    vtl::FPSLimiter::PopUnlimitedFPSRequest(FPSLimitRequestSource::LevelUpPopup);
    EXPECT_EQ(app.application.GetTargetFrameRate(), 30);
}

TEST_F(DailyManagerTest, ADayThatEndsBeforeMidnightLapsesOnce) {
    // At 23:30 the end at 23:00 is already over, so the new day runs to 23:00 tomorrow, which is
    // 23.5 hours.
    PassHours(11.5);
    DailyPresent present(storage, runner, -60);
    present.TryLapseDay();
    present.StartLapseDayRoutine();
    app.RunFrames(10);
    EXPECT_EQ(present.lapses.size(), 1u);
    EXPECT_NEAR(present.GetTimeLeft().GetTotalHours(), 23.5, 0.01);
}

} // namespace
