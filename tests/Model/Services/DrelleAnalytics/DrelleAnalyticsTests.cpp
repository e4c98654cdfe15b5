/*
 * Plays the collector's part for the game's analytics and checks which events reach it, in what
 * batches and with which values. Events logged through the common interface wait in a queue, are
 * sent in batches and leave the queue once accepted. The fixture builds an application on a
 * temporary folder that outlasts it, so queue, settings and installation can be followed over
 * restarts. Batches are read from the recorded network exchanges, which begin anew with each
 * application.
 */
#include "Model/Services/DrelleAnalytics/DrelleAnalytics.h"

#include "Foundation/Servers/ServerAddresses.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Services/DrelleAnalytics/DrelleAdjustData.h"
#include "Model/Services/DrelleAnalytics/EventQueue.h"
#include "Storage/SaveGame/SaveFile.h"
#include "Support/DecodedEvents.h"
#include "Support/TestApplication.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <memory>
#include <thread>

namespace vtl {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using testing::SizeIs;
using tests::EventsNamed;

class DrelleAnalyticsTest : public testing::Test {
protected:
    DrelleAnalyticsTest() { Start(); }

    // Called alone it stands for a crash, because the application before it is dropped without
    // quitting. Only what was already written to the folder is found again.
    void Start() {
        // The old application must be gone first; a plain assignment would build the new one while
        // the old still exists.
        app = nullptr;
        app = std::make_unique<tests::TestApplication>(
            tests::TestApplication::Places{.data = folder.GetPath(), .content = VTL_CONTENT});
        SetAddressOfAllServers("https://servers.example");
        DrelleAnalytics::Initialize();
        DrelleAnalytics::StartSending();
    }
    void Restart() {
        app->application.Quit();
        Start();
    }
    void Wait(double seconds) const { app->RunSecondsCoarsely(seconds); }
    // The numbers count from 0, so a test can tell which events of a run were dropped.
    static void LogMany(std::size_t count) {
        for (std::size_t i = 0; i < count; ++i) {
            Analytics::LogEvent("counted", {{"number", std::int64_t(i)}});
        }
    }
    // Answers every settings question asked so far, then runs two frames so that the game can take
    // the answer in.
    void AnswerSettings(const std::string& text) const {
        for (const auto& exchange : app->network.exchanges) {
            if (exchange->GetQuestion().url.ends_with("/analytics/get_properties")) {
                exchange->Answer(200, {}, text);
            }
        }
        app->RunFrames(2);
    }

    // Exchanges are not removed, so each call returns all batches since the application started,
    // including refused ones. Sizes in the tests are therefore running totals.
    std::vector<std::string> GetBatches() const {
        std::vector<std::string> batches;
        for (const auto& exchange : app->network.exchanges) {
            if (exchange->GetQuestion().url.ends_with("/analytics/events")) {
                batches.push_back(exchange->GetQuestion().body);
            }
        }
        return batches;
    }
    // What goes to a collector that accepts all in that time.
    std::vector<std::string> Collect(double seconds = 25) const {
        app->network.AnswerAll("/analytics/events", 200);
        Wait(seconds);
        std::string all;
        for (const std::string& batch : GetBatches()) {
            all += batch;
        }
        return tests::DecodeEvents(all);
    }

    tests::TemporaryFolder folder;
    std::unique_ptr<tests::TestApplication> app;
};

TEST_F(DrelleAnalyticsTest, AnEventCarriesItsValuesAndThePropertiesOfItsMoment) {
    Analytics::SetUserProperty("level", 5);
    // An empty text doesn't replace the property: "before" must still carry level 5. In the same
    // way the empty parameter "nothing" is left out, while zero and false are sent.
    Analytics::SetUserProperty("level", std::string());
    Analytics::LogEvent("before", {{"zero", 0}, {"no", false}, {"half", 0.5f}, {"nothing", std::string()}});
    Analytics::SetUserProperty("level", std::string("six"));
    // Logging from another thread must work too, and the thread is joined so that the event is
    // queued before collecting.
    std::thread([] { Analytics::LogEvent("after"); }).join();

    EXPECT_THAT(Collect(),
                ElementsAre(AllOf(HasSubstr(R"(event_timestamp: 1714564800000000 event_name: "before")"),
                                  HasSubstr(R"("zero" int_value: 0)"), HasSubstr(R"("no" bool_value: false)"),
                                  HasSubstr(R"("half" double_value: 0.5)"), Not(HasSubstr("nothing")),
                                  HasSubstr(R"(user_properties { key: "level" int_value: 5)")),
                            AllOf(HasSubstr(R"("level" string_value: "six")"), HasSubstr("drelle_id"),
                                  HasSubstr(R"(device_properties { key: "platform")"), HasSubstr("app_version"))));
}

TEST_F(DrelleAnalyticsTest, BatchesGoEveryTenSecondsAndHoldOneEventMoreThanAChunk) {
    LogMany(250);
    EXPECT_THAT(Collect(9), SizeIs(0));
    // Batches of 101 go at 10 and 20 seconds, and the last 48 at 30: 101, 202, then 250 in all.
    EXPECT_THAT(Collect(3), SizeIs(101));
    EXPECT_THAT(Collect(10), SizeIs(202));
    EXPECT_THAT(Collect(20), SizeIs(250));
}

TEST_F(DrelleAnalyticsTest, ALongQueueDoesNotWaitButIsNotSentInTheFrameThatLogs) {
    LogMany(1200);
    EXPECT_THAT(GetBatches(), SizeIs(0));
    // Two batches of 101 go well before the usual ten seconds. The 998 events left are then few
    // enough to wait.
    EXPECT_THAT(Collect(5), SizeIs(202));
}

TEST_F(DrelleAnalyticsTest, ARefusingCollectorIsAskedEverMoreSeldomAndGetsAllAfterARestart) {
    app->network.AnswerAll("/analytics/events", 503);
    LogMany(3);
    Wait(130);
    // The pauses are 10, 10, 10, 16 and 32 seconds, so with another doubling the next try would
    // fall after the 130 seconds.
    EXPECT_THAT(GetBatches(), SizeIs(6)); // after 10, 20, 30, 40, 56 and 88 seconds
    const auto refused = tests::DecodeEvents(GetBatches().front());
    app->application.Quit();
    // Logged between the end of one application and the start of the next, this event must still
    // arrive, once.
    Analytics::LogEvent("farewell");
    Start();

    const auto events = Collect();
    EXPECT_EQ(EventsNamed(events, "counted"), refused) << "with the same ids, since it may know them all the same";
    EXPECT_THAT(EventsNamed(events, "farewell"), SizeIs(1));
    // The 130 seconds are told in milliseconds as two full minutes and the rest at quitting.
    EXPECT_THAT(
        EventsNamed(events, "engagement"),
        ElementsAre(HasSubstr("int_value: 60000"), HasSubstr("int_value: 60000"), HasSubstr("int_value: 10000")));
    Restart();
    EXPECT_THAT(EventsNamed(Collect(), "counted"), SizeIs(0));
}

TEST_F(DrelleAnalyticsTest, ACrashNeitherDoublesABatchNorMakesAnotherInstallation) {
    const auto getInstallation = [](const std::string& event) { return event.substr(event.find("drelle_id"), 70); };
    Analytics::LogEvent("before");
    const auto before = Collect(12);
    // No quitting comes before this start, so the accepted batch must have left the saved queue by
    // itself; otherwise "before" would be sent again.
    Start();
    Analytics::LogEvent("after");
    const auto after = Collect(12);
    ASSERT_THAT(before, ElementsAre(HasSubstr("before")));
    ASSERT_THAT(after, ElementsAre(HasSubstr("after")));
    EXPECT_EQ(getInstallation(after[0]), getInstallation(before[0]));
}

TEST_F(DrelleAnalyticsTest, WhatWaitsIsSentAsThePlayerAllowsItThen) {
    // Each call comes before the change of permission, so the checks show that consent and sign-in
    // are judged at sending and not at logging.
    const auto log = [] {
        Analytics::SetUserProperty("advertising_id", std::string("ad"));
        Analytics::LogEvent("login_pellor",
                            {{"method", std::string("name")}, {"master_account_id", std::string("me")}});
    };
    Privacy::Get().SetConsent(true);
    Privacy::Get().SetSignedIn(true);
    log();
    EXPECT_THAT(Collect(12), ElementsAre(AllOf(HasSubstr(R"("ad")"), HasSubstr(R"("me")"))));
    log();
    Privacy::Get().SetSignedIn(false);
    // The collected list holds the earlier events too, hence only its last one is looked at.
    EXPECT_THAT(Collect(12).back(), AllOf(HasSubstr(R"("ad")"), HasSubstr(R"("name")"), Not(HasSubstr(R"("me")"))));
    log();
    Privacy::Get().SetConsent(false);
    EXPECT_THAT(Collect(12).back(), AllOf(HasSubstr(R"("name")"), Not(HasSubstr(R"("ad")"))));
}

TEST_F(DrelleAnalyticsTest, AFullQueueDropsTheOldestOfTheCommonestEventsButNoneThatAreOnTheirWay) {
    LogMany(2);
    Wait(11);
    Analytics::LogEvent("once");
    // Two events on their way, "once" and these make eight more than the queue may hold. The eight
    // oldest waiting "counted" events go, numbers 0 to 7, so 8 follows "once". The two on their
    // way count but are spared.
    LogMany(DrelleAnalyticsPackage::EventQueue::MaxPendingEvents + 5);
    app->network.exchanges.back()->Answer(200, {}, "");
    Wait(1);

    ASSERT_THAT(GetBatches(), SizeIs(2));
    const auto events = tests::DecodeEvents(GetBatches()[1]);
    EXPECT_THAT(events.at(0), HasSubstr(R"(event_name: "once")"));
    EXPECT_THAT(events.at(1), HasSubstr(R"("number" int_value: 8 )"));
}

TEST_F(DrelleAnalyticsTest, TheCollectorsSettingsHoldUntilItGivesBetterOnes) {
    // Names of settings are matched without regard to case. With a chunk size of 1 a batch holds
    // two events, and at 2.5 second intervals two batches fit into the 7 seconds below, four
    // events in all.
    AnswerSettings(R"({"SENDINTERVALSECONDS": 2.5, "chunkSize": 1})");
    // Pausing saves the settings; the start after it doesn't quit the old application.
    app->application.SetPaused(true);
    Start();
    AnswerSettings(R"({"error": "maintenance"})");
    app->application.SetPaused(true);
    Start();
    AnswerSettings(R"({"chunkSize": "many"})");
    EXPECT_TRUE(app->log.Expect(engine::LogType::Error, "Failed to parse overrides"));
    LogMany(9);
    EXPECT_THAT(Collect(7), SizeIs(4));
}

TEST_F(DrelleAnalyticsTest, TheFirstOpeningConsentAndCampaignAreToldOnlyWhenTheyAreNew) {
    const engine::DateTime answered(2024, 4, 30, 8, 5, 0);
    const auto tell = [&] {
        DrelleAnalytics::TrySendFirstOpen();
        DrelleAnalytics::TrySendConsent(false, answered);
        DrelleAnalytics::SetAdjustCampaignUserProperties({.network = "Posters", .costAmount = 1.5});
    };
    tell();
    Restart();
    // The second telling, after a restart, must add nothing. Only the changed consent makes a
    // fourth event, which also carries the campaign as a property.
    tell();
    DrelleAnalytics::TrySendConsent(true, answered);

    EXPECT_THAT(Collect(), ElementsAre(HasSubstr("first_open"), HasSubstr("04/30/2024 08:05:00"),
                                       HasSubstr(R"("cost_amount" double_value: 1.5)"),
                                       AllOf(HasSubstr(R"("has_consent" bool_value: true)"),
                                             HasSubstr(R"("adjust_network" string_value: "Posters")"))));
}

TEST_F(DrelleAnalyticsTest, ADamagedFileIsUsedAsFarAsItGoes) {
    auto file = SaveGame::SaveFile::New(DrelleAnalytics::GetSaveFilePath());
    StorageDictionary queue;
    // The number is no event and is skipped, while the empty dictionary becomes an event with
    // placeholder values.
    queue.Set("PendingEvents", std::vector<engine::Value>{7, StorageDictionary().GetInternalDictionary()});
    file.GetRoot().Set("EventQueue", queue);
    file.Save();
    Start();
    EXPECT_THAT(Collect(), ElementsAre(HasSubstr(R"(event_timestamp: -1 event_name: "unknown")")));

    // A number in place of the user properties must not keep new events from being logged and
    // sent.
    file.GetRoot().Set("UserProperties", 7);
    file.Save();
    Start();
    LogMany(1);
    EXPECT_THAT(Collect(), ElementsAre(HasSubstr("counted")));
}

} // namespace
} // namespace vtl
