/*
 * Drives the game's clock with a device whose system time, uptime and boot id the tests set
 * freely, and checks both the time it tells and the source it names. Within one boot the uptime
 * measures an absence, across a restart the system time bridges it as a Guess, and an answer of
 * the server sets the time outright. The clock begins with its first use, so what a test does
 * before that counts as the state at the start.
 */
#include "Model/Core/Time/AntiCheatDateTime.h"

#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using engine::DateTime;
using engine::DateTimeKind;
using engine::LogType;
using engine::TimeSpan;
using vtl::AntiCheatDateTime;
using vtl::TimestampSource;

namespace {

constexpr double Day = 24 * 3600;

class AntiCheatDateTimeTest : public testing::Test {
protected:
    void LeaveAndReturn(double seconds) {
        app.application.SetFocus(false);
        app.clock.Advance(seconds);
        app.application.SetFocus(true);
    }
    void ExpectTime(DateTime expected, TimestampSource source) {
        EXPECT_NEAR((AntiCheatDateTime::GetUtcNow() - expected).GetTotalSeconds(), 0, 1.01);
        EXPECT_EQ(AntiCheatDateTime::Get().GetLastConfirmedTimestampSource(), source);
    }

    tests::TestApplication app;
    const DateTime start = app.clock.utcNow;
};

TEST_F(AntiCheatDateTimeTest, SettingTheDevicesClockDoesNotMoveIt) {
    ExpectTime(start, TimestampSource::Guess);
    // The system time jumps a day ahead, yet 10 seconds of frames and an hour away give 3610
    // seconds, because the absence is measured by uptime. Setting it a day back changes as little:
    // the second hour gives 7210.
    app.clock.utcNow = start.AddDays(1);
    app.RunSeconds(10);
    ExpectTime(start.AddSeconds(10), TimestampSource::Guess);
    LeaveAndReturn(3600);
    ExpectTime(start.AddSeconds(3610), TimestampSource::Device);
    app.clock.utcNow = start.AddDays(-1);
    app.RunFrames();
    LeaveAndReturn(3600);
    app.RunFrames();
    ExpectTime(start.AddSeconds(7210), TimestampSource::Device);
}

TEST_F(AntiCheatDateTimeTest, StaysExactOverDaysOfPlay) {
    AntiCheatDateTime::Get();
    for (int hour = 0; hour < 100; ++hour) {
        app.clock.Advance(3600);
        app.RunFrames();
    }
    const DateTime before = AntiCheatDateTime::GetUtcNow();
    app.RunFrames(600);
    EXPECT_NEAR((AntiCheatDateTime::GetUtcNow() - before).GetTotalSeconds(), 10, 0.001);
    // Each of the 100 rounds is an hour plus one frame of 1/60 second. The limit of 0.001 above is
    // finer than the steps of 1/32 second that a float has at this size.
    EXPECT_NEAR((before - start).GetTotalSeconds(), 360'000 + 100 / 60.0, 0.01);
}

TEST_F(AntiCheatDateTimeTest, ARestartOfTheDeviceIsBridgedByItsClock) {
    AntiCheatDateTime::Get();
    const auto restart = [this](double uptime) {
        app.application.SetFocus(false);
        app.clock.Advance(Day);
        app.clock.sinceBoot = uptime;
        // A longer id is a new id, and it alone tells of the second restart: the uptime goes from
        // 50 to 100,000, which would pass for an absence of 99,950 seconds instead of 86,400.
        app.clock.bootId += "+";
        app.application.SetFocus(true);
    };
    restart(50);
    ExpectTime(start.AddDays(1), TimestampSource::Guess);
    restart(100'000); // on for longer than before the restart
    ExpectTime(start.AddDays(2), TimestampSource::Guess);
    LeaveAndReturn(60);
    ExpectTime(start.AddDays(2).AddSeconds(60), TimestampSource::Device);
}

TEST_F(AntiCheatDateTimeTest, ADeviceThatCannotTellItsRestartsGuessesOncePerStart) {
    // Without a boot id the first return cannot rule out a restart, so it counts as a Guess. The
    // second one goes by uptime, and the 100 days added to the system time do not show: 60 + 60 =
    // 120 seconds.
    app.clock.bootId.clear();
    AntiCheatDateTime::Get();
    LeaveAndReturn(60);
    EXPECT_EQ(AntiCheatDateTime::Get().GetLastConfirmedTimestampSource(), TimestampSource::Guess);
    app.clock.utcNow = start.AddDays(100);
    LeaveAndReturn(60);
    ExpectTime(start.AddSeconds(120), TimestampSource::Device);
}

// The player closes the game, does something to the device, and comes back after an hour.
struct Restart {
    const char* name;
    double systemClockMovedBy; // seconds
    bool restartsDevice;
    bool damagesFile;
    double expectedHours;
    TimestampSource source;
};

class ClockAfterRestartTest : public testing::TestWithParam<Restart> {};

TEST_P(ClockAfterRestartTest, GoesOnWhereItShould) {
    const Restart& restart = GetParam();
    const tests::TemporaryFolder data;
    DateTime before;
    tests::TestClock clock;
    {
        // The block ends the first game before the file is damaged and a second game begins on the
        // same folder.
        tests::TestApplication app({.data = data.GetPath()});
        AntiCheatDateTime::Get();
        app.clock.Advance(600);
        app.RunFrames();
        app.application.SetFocus(false);
        app.application.SetFocus(true);
        before = AntiCheatDateTime::GetUtcNow();
        clock = app.clock;
    }
    clock.Advance(3600);
    clock.utcNow = clock.utcNow.AddSeconds(restart.systemClockMovedBy);
    if (restart.restartsDevice) {
        clock.bootId = "second";
        clock.sinceBoot = 5000;
    }
    if (restart.damagesFile) {
        data.Write("progress.dat", "nonsense");
    }
    tests::TestApplication app({.data = data.GetPath()});
    // Has to come before the first use of AntiCheatDateTime, or the clock would begin with the new
    // application's own device time.
    app.clock = clock;
    EXPECT_NEAR((AntiCheatDateTime::GetUtcNow() - before).GetTotalHours(), restart.expectedHours, 0.001);
    EXPECT_EQ(AntiCheatDateTime::Get().GetLastConfirmedTimestampSource(), restart.source);
}

// With the boot id unchanged the hour comes from the uptime, whatever the system time says. After
// a restart, or when the saved file cannot be read, the system time has to do, so a day ahead
// gives 24 + 1 = 25 hours and the source is Guess.
INSTANTIATE_TEST_SUITE_P(, ClockAfterRestartTest,
                         testing::Values(Restart{"Honest", 0, false, false, 1, TimestampSource::Device},
                                         Restart{"DayAhead", Day, false, false, 1, TimestampSource::Device},
                                         Restart{"DayBack", -Day, false, false, 1, TimestampSource::Device},
                                         Restart{"DeviceRestarted", 0, true, false, 1, TimestampSource::Guess},
                                         Restart{"DeviceRestartedAndDayAhead", Day, true, false, 25,
                                                 TimestampSource::Guess},
                                         Restart{"DamagedFile", Day, false, true, 25, TimestampSource::Guess}),
                         [](const auto& info) { return info.param.name; });

class ClockWithServerTest : public AntiCheatDateTimeTest {
protected:
    ClockWithServerTest() {
        app.folder.Write("content/settings/servers.xml", R"(<servers game="https://game.example.com"/>)");
    }
};

TEST_F(ClockWithServerTest, AnAnswerOfTheServerCounts) {
    AntiCheatDateTime::Get();
    auto& exchanges = app.network.exchanges;
    EXPECT_EQ(exchanges.at(0)->GetQuestion().url, "https://game.example.com/time.html");
    EXPECT_EQ(exchanges.at(0)->GetQuestion().method, engine::WebMethod::Head);
    ExpectTime(start, TimestampSource::Guess);

    exchanges.at(0)->Answer(200, {{"date", "Sun, 06 Nov 1994 08:49:37 GMT"}}, "");
    app.RunFrames();
    const DateTime confirmed(1994, 11, 6, 8, 49, 37, DateTimeKind::Utc);
    EXPECT_EQ(AntiCheatDateTime::GetUtcNow(), confirmed);
    ExpectTime(confirmed, TimestampSource::Server);
    // The way back to the device's clock: an hour after the confirmed time is an hour after the
    // device's own now, however far apart the two are.
    EXPECT_EQ(AntiCheatDateTime::ConvertToSystemDateTime(confirmed.AddHours(1), DateTimeKind::Utc),
              app.clock.utcNow.AddHours(1));

    LeaveAndReturn(Day);
    ExpectTime(confirmed.AddDays(1), TimestampSource::Device);
    std::size_t questions = 1;
    // Returning asks anew, so the bad dates answer questions 1 to 3 and question 4 fails. Dates at
    // the ends of the calendar are refused like text that is no date. The time goes on from the
    // earlier answer, plus three absences of a second.
    for (const std::string date : {"yesterday", "Mon, 01 Jan 0001 00:00:00 GMT", "Fri, 31 Dec 9999 23:59:59 GMT"}) {
        exchanges.at(questions++)->Answer(200, {{"Date", date}}, "");
        app.RunFrames();
        EXPECT_TRUE(app.log.Expect(LogType::Warning, "Could not parse '" + date + "' to a 'DateTime'.")) << date;
        LeaveAndReturn(1);
    }
    exchanges.at(questions)->Fail(engine::WebRequestResult::ConnectionError, "Request timeout");
    app.RunFrames();
    ExpectTime(confirmed.AddDays(1).AddSeconds(3), TimestampSource::Device);
}

TEST_F(ClockWithServerTest, LeavingTheGameDropsTheQuestionAndAHundredAreEnough) {
    AntiCheatDateTime::Get();
    for (int i = 0; i < 120; ++i) {
        LeaveAndReturn(10);
    }
    // The first call and 99 returns ask; the other 21 returns still add their 10 seconds, which
    // gives 1200.
    ASSERT_EQ(app.network.exchanges.size(), 100u);
    EXPECT_TRUE(app.network.exchanges.front()->IsAborted());
    ExpectTime(start.AddSeconds(1200), TimestampSource::Device);
}

TEST_F(AntiCheatDateTimeTest, WhoeverHearsOfTheReturnFirstSeesTheAbsence) {
    DateTime seen;
    // Subscribed before the clock exists, so this handler may be called first and must still read
    // a time that includes the hour away. The later focus and frame must not add that hour again.
    app.application.PausedEvent.Subscribe([&](bool) { seen = AntiCheatDateTime::GetUtcNow(); });
    AntiCheatDateTime::Get();
    app.application.SetPaused(true);
    app.clock.Advance(3600);
    app.application.SetPaused(false);
    EXPECT_NEAR((seen - start).GetTotalSeconds(), 3600, 1);
    app.application.SetFocus(true);
    app.RunFrames();
    ExpectTime(start.AddSeconds(3600), TimestampSource::Device);
}

} // namespace
