#include "App/StandIns/Diagnostics/DesktopProcessRecords.h"
#include "App/StandIns/Diagnostics/DesktopWatchdog.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Platform/Files.h"
#include "Foundation/Json/JsonHelper.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Model/Services/Diagnostics/ExceptionReporter.h"
#include "Model/Services/Diagnostics/Reports.h"
#include "Model/Services/Diagnostics/Trackers.h"
#include "Model/Services/Notifications/Notifier.h"
#include "Model/World/Islands/IslandsManager.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/OnlineGame.h"
#include "Support/TestAnalytics.h"
#include "Support/TestNotifier.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <csignal>
#include <fstream>

namespace vtl {
namespace {

using engine::LogType;
using testing::AllOf;
using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::SizeIs;

// A twentieth of a second is a freeze to it.
class ImpatientWatchdog : public DesktopWatchdog {
public:
    // Ignores the times it is given and uses a limit of 50 and an interval of 10 milliseconds.
    // With such a short limit ordinary work could pass for a freeze, so a freeze is passed on only
    // while isWatching is set.
    void Start(std::function<void(const ANRData&)> onANR, std::chrono::milliseconds,
               std::chrono::milliseconds) override {
        const auto tell = [this, onANR](const ANRData& freeze) {
            // The exchange reads and clears the flag in one step, so arming the watchdog once
            // gives one report at most.
            if (isWatching.exchange(false)) {
                onANR(freeze);
            }
        };
        DesktopWatchdog::Start(tell, std::chrono::milliseconds(50), std::chrono::milliseconds(10));
    }
    std::atomic<bool> isWatching = false;
};

class TroubleTest : public testing::Test {
protected:
    TroubleTest() {
        // The doubles are created inside the callback, so the pointers of the fixture are null
        // until Start has run it.
        game.addServices = [this](engine::Application& application) {
            application.AddService<IProcessRecords>(std::make_unique<DesktopProcessRecords>());
            watchdog = static_cast<ImpatientWatchdog*>(
                &application.AddService<IANRWatchdog>(std::make_unique<ImpatientWatchdog>()));
            nativeCrashes = &application.AddService(std::make_unique<INativeCrashHandler>());
            notifier = &tests::TestNotifier::Install();
            analytics = &tests::TestAnalytics::Install();
            ExceptionReporter::Initialize();
        };
        game.Start();
        // The world map lies at the bottom and the shop popup on top of it. The reports below are
        // checked for these two names and their order.
        ScreenView::SetBottomScreenView("worldmap");
        ScreenView::PushScreenView("popup_shop");
    }

    std::vector<server::Request> TakeErrors() { return game.server.TakeRequests("/game/v2/vtl6/error.php"); }
    // Takes all requests of the log address and keeps the data of one kind. Those of other kinds
    // are dropped, so a test cannot ask for a second kind afterwards.
    std::vector<std::string> TakeReports(const std::string& kind) {
        std::vector<std::string> reports;
        for (const auto& request : game.server.TakeRequests("/game/v2/vtl6/ng_log.php")) {
            if (request.GetField("lType") == kind) {
                reports.push_back(request.GetField("data"));
            }
        }
        return reports;
    }
    void Log(LogType type, const std::string& text) const {
        engine::Log::Write(type, text, "Shop");
        game.Logged(type, text);
    }
    // The guard catches the error, so the test goes on after it just as the game would.
    void FailUnhandled(const std::string& text) const {
        engine::GuardUnhandled("Shop", [&] { throw engine::Error(text); });
        game.Logged(LogType::Exception, text);
    }
    bool HasQuit() const { return game.app->application.HasQuit(); }

    tests::OnlineGame game;
    ImpatientWatchdog* watchdog = nullptr;
    INativeCrashHandler* nativeCrashes = nullptr;
    tests::TestNotifier* notifier = nullptr;
    tests::TestAnalytics* analytics = nullptr;
};

TEST_F(TroubleTest, AnExceptionReachesTheServerWithTheLastScreensAndNoSecretAndEndsTheGame) {
    FailUnhandled(R"(Failed to sign in at /login?access_token=t0k3n&x=1 with {"password": "hunter 2"})");
    // A second failure follows before the first is reported, and yet the server must get one
    // report only.
    FailUnhandled("A consequence");
    game.Wait(0);

    const auto errors = TakeErrors();
    ASSERT_THAT(errors, SizeIs(1));
    EXPECT_EQ(errors[0].GetField("log"), "exception");
    // Both the token in the address and the password in the JSON are blanked, while the harmless
    // x=1 stays.
    EXPECT_EQ(errors[0].GetField("stacktrace"),
              "Failed to sign in at /login?access_token=***&x=1 with {\"password\": \"***\"}\nShop");
    // In a raw string \n is a backslash and a letter, and this is how the field arrives. The
    // newest screen comes first here, unlike in the report of a freeze.
    EXPECT_EQ(errors[0].GetField("screen_breadcrumb_trail"), R"(1. popup_shop\n2. worldmap)");
    EXPECT_THAT(errors[0].GetField("userKey"), Not(IsEmpty()));
    EXPECT_THAT(engine::ReadFile(game.server.GetDataFolder() + "/reports.txt"), HasSubstr("== exception\n"));
    EXPECT_TRUE(HasQuit());
    EXPECT_THAT(analytics->events["exceptionreport"], SizeIs(1));
    EXPECT_THAT(notifier->scheduled,
                Contains(testing::Field(&NotificationData::notificationId, NotificationId::Crash)));
}

TEST_F(TroubleTest, AServerThatHangsDelaysTheForcedQuitOnlyByTheTimeOut) {
    game.server.SetFault("/", server::Fault::Late);
    game.Get<RoutineRunner>().StartRoutine([]() -> engine::Routine { co_return throw engine::Error("Broken."); }());
    EXPECT_TRUE(game.Logged(LogType::Exception, "Broken."));
    // One second before the time-out the game must still be waiting for the server, and one second
    // after it the game must have quit.
    game.Wait(ExceptionReporter::SecondsToReport - 1);
    EXPECT_FALSE(HasQuit());
    game.Wait(2);
    EXPECT_TRUE(HasQuit());
}

TEST_F(TroubleTest, ErrorsAreReportedWithoutNoiseOrFloodsAndAHandledExceptionEndsNothing) {
    // The second round follows the first at once, the third comes 1.5 seconds after the second. Of
    // the three equal errors two arrive, so a repetition is dropped only for a short while. The
    // checksum error arrives once in all, although its number changes from 0 to 1.5. Warnings and
    // the graphics noise never arrive.
    for (const double pause : {0.0, 1.5, 0.0}) {
        Log(LogType::Warning, "Only a warning");
        Log(LogType::Error, "[EGL] noise");
        Log(LogType::Error, fmt::format("CRC Mismatch. Provided {}, calculated 2 from data. Will not load "
                                        "AssetBundle 'x'",
                                        pause));
        Log(LogType::Error, "A real one");
        game.Wait(pause);
    }
    Log(LogType::Exception, "Disk full, as a Guard logs it");
    ExceptionReporter::ReportExceptionWithoutExit(std::make_exception_ptr(engine::Error("No save.")), "Start");
    game.Wait(0);

    // A multiset sorts the reports, so the expected list below is alphabetical and says nothing
    // about the order of arrival.
    std::multiset<std::string> reports;
    for (const auto& error : TakeErrors()) {
        // Ten characters are enough to tell the texts apart, and "A real one" has exactly ten.
        reports.insert(error.GetField("log") + ": " + error.GetField("stacktrace").substr(0, 10));
    }
    EXPECT_THAT(reports, testing::ElementsAre("error: A real one", "error: A real one", "error: CRC Mismat",
                                              "error: Disk full,", "exception: Handled ex"));
    EXPECT_FALSE(HasQuit());
}

TEST_F(TroubleTest, AFreezeReachesTheServerWithItsStackTheLastScreensAndTheBreadcrumbs) {
    // The main thread itself has to hang for the watchdog to notice. The loop ends as soon as the
    // freeze is reported, because that clears isWatching, and after 3000 rests of 10 milliseconds,
    // or 30 seconds, in any case.
    game.Get<RoutineRunner>().InvokeOnMainThread([this] {
        watchdog->isWatching = true;
        for (int rests = 0; rests < 3000 && watchdog->isWatching; ++rests) {
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
    });
    std::vector<std::string> reports;
    // The report needs some time to get to the server after the freeze, so the game is given up to
    // 100 turns for it.
    for (int tries = 0; tries < 100 && reports.empty(); ++tries) {
        game.Wait(0);
        reports = TakeReports("ANR");
    }
    ASSERT_THAT(reports, SizeIs(1));
    EXPECT_THAT(reports[0],
                AllOf(HasSubstr(R"("gameVersion":"6.3.1","screenViewBreadcrumbs":["worldmap","popup_shop"])"),
                      HasSubstr(R"({"name":"anr_watchdog_create",)")));
    EXPECT_THAT(JsonHelper::Parse(reports[0]).GetString("anrData.threadData[0].stackTrace"), HasSubstr("AppTests"));
}

TEST_F(TroubleTest, TheCrashOfTheRunBeforeReachesTheServerOnce) {
    GTEST_FLAG_SET(death_test_style, "fast"); // the child must have this very folder
    // The child inherits the running game with its folder and screens, and dies in its place. The
    // parent lives on and plays the next run, which finds the record of that death.
    EXPECT_DEATH(std::raise(SIGILL), "");
    game.Start(60);
    const auto reports = TakeReports("AEI");
    ASSERT_THAT(reports, SizeIs(1));
    // SIGILL has the number 4, which comes back as the status.
    EXPECT_THAT(reports[0], AllOf(HasSubstr(R"("processStateSummary":{"v":"6.3.1","b":116482,"sv":"worldmap"})"),
                                  HasSubstr("breadcrumbs: worldmap, popup_shop"),
                                  HasSubstr(R"("reason":"CrashNative","rss":0,"status":4,)"), HasSubstr("AppTests")));
    // The record was used up by the start before, so another start has nothing to report.
    game.Start(60);
    EXPECT_THAT(TakeReports("AEI"), IsEmpty());
}

TEST_F(TroubleTest, OnlyTheFirstNativeCrashIsReported) {
    nativeCrashes->NativeExceptionCaughtEvent.Raise();
    nativeCrashes->NativeExceptionCaughtEvent.Raise();
    game.Wait(0);
    EXPECT_THAT(TakeReports("native-crash"), testing::ElementsAre(HasSubstr(R"("exceptionData":{})")));
    EXPECT_TRUE(HasQuit());
}

TEST(Reports, SecretsAreBlankedAndNothingElse) {
    // How far a secret reaches depends on how it is written: to the end of the line after
    // Authorization, to the closing quote in JSON, past an escaped quote as in a\"b, and to the
    // comma after an equals sign. Without a value, or in plain prose, the text stays as it is.
    for (const auto& [text, clean] : std::vector<std::pair<std::string, std::string>>{
             {"Authorization: Bearer abc\nnext", "Authorization: ***\nnext"},
             {R"({"SessionToken":"a\"b","x":1})", R"({"SessionToken":"***","x":1})"},
             {"passwordHash = 12ab, user = 7", "passwordHash = ***, user = 7"},
             {"The token has expired: sign in", "The token has expired: sign in"},
             {"token=", "token="},
             {"a token", "a token"}}) {
        EXPECT_EQ(Reports::WithoutSecrets(text), clean);
    }
}

TEST(NetworkState, TimeCountsAsOnlineWhileTheServerAnswersAtAll) {
    tests::OnlineGame game;
    tests::TestAnalytics* analytics = nullptr;
    game.addServices = [&](engine::Application&) { analytics = &tests::TestAnalytics::Install(); };
    game.Start();
    const auto playFiveMinutes = [&](server::Fault fault) {
        game.server.SetFault("/game/time.html", fault);
        // Five waits of 61 seconds make 305, and the division by 60 gives 5 even if a few seconds
        // are not counted.
        for (int minute = 0; minute < 5; ++minute) {
            game.Wait(61);
        }
        const auto minutes = [&](const char* key) {
            return std::get<std::int64_t>(analytics->userProperties[key]) / 60;
        };
        return std::pair(int(minutes("time_online")), int(minutes("time_offline")));
    };
    // The properties are running totals, so each line adds five minutes to one side of the pair
    // before it. A refusal is an answer too and counts as online, while a late or dead server
    // counts as offline.
    EXPECT_EQ(playFiveMinutes(server::Fault::Refusing), std::pair(5, 0));
    EXPECT_EQ(playFiveMinutes(server::Fault::Late), std::pair(5, 5));
    EXPECT_EQ(playFiveMinutes(server::Fault::Dead), std::pair(5, 10));
    EXPECT_EQ(playFiveMinutes(server::Fault::None), std::pair(10, 10));
}

// Remembers the sample count it was last given, so a test can read it back. It begins with 2, the
// value for smoothing switched on.
class SmoothingDevice : public engine::NullGraphicsDevice {
public:
    void SetSampleCount(int count) override { samples = count; }
    int samples = 2;
};

TEST(Performance, SlowFramesSwitchOffTheWeatherAndThenTheSmoothingUntilTheNextDay) {
    tests::ScriptedGame game;
    auto& graphics = engine::Application::Get().GetService<engine::Graphics>();
    graphics.SetDevice(std::make_unique<SmoothingDevice>());
    game.Play("begin");
    graphics.SetDrawsFrames(true);
    const auto& weather = game.Get<IslandsManager>().GetWeatherSystemPerformanceListener();
    const auto playAt = [&](int framesPerSecond, int seconds) {
        for (int frame = 0; frame < framesPerSecond * seconds; ++frame) {
            game.GetStage().Step(1.0 / framesPerSecond);
        }
        return std::pair(weather.IsFeatureActive(), static_cast<SmoothingDevice&>(graphics.GetDevice()).samples);
    };
    // At 4 frames a second nothing happens within 9 seconds. After 19 seconds in all the weather
    // is off, and after 34 the smoothing too, so the two are given up one after the other.
    EXPECT_EQ(playAt(4, 9), std::pair(true, 2));
    EXPECT_EQ(playAt(4, 10), std::pair(false, 2));
    EXPECT_EQ(playAt(4, 15), std::pair(false, 0));

    const auto runWell = [&] {
        for (int second = 0; second < 30; ++second) {
            // Gives the monitor 30 good seconds directly instead of playing 900 frames.
            game.Get<Trackers>().GetPerformanceMonitor().CreateFrameRateSample(30, 1);
        }
        // Plays no frame and merely reads the present state.
        return playAt(0, 0);
    };
    EXPECT_EQ(runWell(), std::pair(false, 0));
    // Good frames alone did not bring the smoothing back. Once its pause is set to 0 seconds, the
    // same good run does, whereas the weather stays off.
    game.Get<PerformanceListener>().DisableFeature(0);
    EXPECT_EQ(runWell(), std::pair(false, 2));
}

TEST(Performance, SmoothingThatWasSwitchedOffStaysOffAfterARestart) {
    tests::ScriptedGame game;
    game.Play("begin");
    game.Get<PerformanceListener>().DisableFeature(3600);
    game.Play("restart");
    auto& graphics = engine::Application::Get().GetService<engine::Graphics>();
    // A new device begins with 2 samples, so a 0 at the end can only come from the game applying
    // what it remembered across the restart.
    graphics.SetDevice(std::make_unique<SmoothingDevice>());
    game.Play("begin");
    EXPECT_EQ(static_cast<SmoothingDevice&>(graphics.GetDevice()).samples, 0);
}

TEST(UpdateCheck, ANewVersionIsOfferedOnceAndInstalledAtAQuietMoment) {
    const tests::TemporaryFolder folder;
    // The stream is a temporary and closes at the end of the statement, so the file is complete
    // before the game looks at it.
    const auto publish = [&](int version) { std::ofstream(folder.GetPath() + "/app-update.txt") << version; };
    tests::ScriptedGame game({.dataFolder = folder.GetPath()});
    game.Play("begin");
    publish(116500);
    // A version that was turned down is not offered at the next start, but a higher one is.
    game.Play("restart \n tap \"No thanks\" \n restart \n expect playButton \n expect no updateButton");
    publish(116501);
    game.Play("restart \n expect updateButton");
    // The address of the game merely serves as the key of the process. While it is registered, the
    // update may load but must not ask to be installed.
    game.Get<CriticalProcesses>().RegisterCriticalProcess(&game);
    game.Play("tap updateButton \n wait 2s \n expect no installButton");
    game.Get<CriticalProcesses>().UnregisterCriticalProcess(&game);
    game.Play("expect installButton");
}

} // namespace
} // namespace vtl
