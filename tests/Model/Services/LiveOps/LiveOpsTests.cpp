#include "Model/Services/LiveOps/LiveOps.h"

#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/LiveOps/LiveOpsAnalyticsEvents.h"
#include "Support/Damage.h"
#include "Support/OnlineGame.h"
#include "Support/TestAnalytics.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

using namespace vtl;
using engine::LogType;

namespace {

constexpr double Hour = 3600;

std::string ExtraXP(int id, double start, double end, int multiplier = 2, std::string_view more = "") {
    return fmt::format(R"({{"id": {}, "event_type": "MultipliedXPEvent", "start": {}, "end": {}, "multiplier": {}{}}})",
                       id, start, end, multiplier, more);
}

class LiveOpsTest : public testing::Test {
protected:
    void StartWith(const std::string& events, double hoursAway = 0) {
        game.SetEvents(events);
        game.Start(hoursAway * Hour);
    }
    LiveOpsEventQueryManager& GetQueries() const { return game.Get<LiveOps>().GetLiveOpsEventQueryManager(); }
    LiveOpsEventsTimeline& GetTimeline() const { return game.Get<LiveOps>().GetLiveOpsEventsManager().GetTimeline(); }
    std::shared_ptr<LiveOpsEvent> Find(int id) const { return GetTimeline().TryGetLiveOpsEventOfID(id); }
    engine::Decimal GetMultiplier() const { return GetQueries().GetXPMultiplier(); }

    tests::OnlineGame game;
};

TEST_F(LiveOpsTest, AnEventIsAnnouncedRunsAndEnds) {
    StartWith(ExtraXP(1, 48, 50, 2, R"(, "pre_start_days": 1.5)"));
    std::string heard;
    Find(1)->StateChangedEvent.Subscribe([&](auto&, auto state) { heard += engine::ToText(state) + " "; });
    game.Wait(11.9 * Hour);
    EXPECT_EQ(heard, "");
    game.Wait(36 * Hour);
    EXPECT_EQ(GetMultiplier(), 1);
    game.Wait(Hour);
    EXPECT_EQ(GetMultiplier(), 2);
    game.Wait(2 * Hour);
    EXPECT_EQ(heard, "PreStart Active Ended ");
    EXPECT_EQ(GetMultiplier(), 1);
    EXPECT_FALSE(Find(1));
}

TEST_F(LiveOpsTest, EventsSurviveTheNightWithoutAServerAndNeverReturnOnceOver) {
    StartWith(ExtraXP(1, 0, 2) + "," + ExtraXP(2, 5, 20, 3));
    game.server.SetFault("/", server::Fault::Dead);
    game.Start(10 * Hour);
    EXPECT_FALSE(Find(1));
    EXPECT_EQ(GetMultiplier(), 3);

    game.server.SetFault("/", server::Fault::None);
    StartWith(ExtraXP(1, 0, 99));
    EXPECT_FALSE(Find(1));
    EXPECT_TRUE(Find(2)) << "leaving an event out doesn't end it";
}

TEST_F(LiveOpsTest, OnceAnnouncedOnlyTheEndCanMove) {
    StartWith(ExtraXP(1, 0, 2) + "," + ExtraXP(2, 10, 12));
    StartWith(ExtraXP(1, -5, 4, 5) + "," + ExtraXP(2, 6, 8, 5));
    EXPECT_EQ(Find(1)->GetStartDateTime(), game.beginning);
    EXPECT_EQ(Find(1)->GetEndDateTime(), game.beginning.AddHours(4));
    EXPECT_EQ(GetMultiplier(), 2);
    EXPECT_EQ(GetTimeline().GetLiveOpsEvents().size(), 2u);
    game.Wait(7 * Hour);
    EXPECT_EQ(GetMultiplier(), 5);

    StartWith(R"({"id": 2, "event_type": "MultipliedXPEvent", "cancelled": true})");
    EXPECT_TRUE(GetTimeline().GetLiveOpsEvents().empty());
}

TEST_F(LiveOpsTest, OfTwoActiveEventsTheEarlierCounts) {
    StartWith(ExtraXP(1, -1, 5, 3) + "," + ExtraXP(2, -2, 1));
    std::vector<std::shared_ptr<LiveOpsEvent>> changes;
    GetQueries().GetQuery(LiveOpsEventType::ExtraXP).ActiveEventChangedEvent.Subscribe([&](auto& event) {
        changes.push_back(event);
    });
    EXPECT_EQ(GetMultiplier(), 2);
    EXPECT_EQ(GetEventWithFirstEndTime({nullptr, Find(1), Find(2)}), Find(2));
    game.Wait(2 * Hour);
    EXPECT_EQ(changes, std::vector{Find(1)});
}

TEST_F(LiveOpsTest, AnEventThatIsStillNeededWaitsExpiredAlsoOverARestart) {
    StartWith(ExtraXP(1, 0, 5));
    Find(1)->BlockEnding();
    Find(1)->ForceExpireEvent();
    EXPECT_EQ(GetMultiplier(), 1);
    game.Start();
    ASSERT_TRUE(Find(1));
    EXPECT_TRUE(Find(1)->HasExpired());
    Find(1)->UnblockEnding();
    game.app->RunFrames(1);
    EXPECT_FALSE(Find(1));
}

TEST_F(LiveOpsTest, NothingRunsDuringTheFirstTutorial) {
    StartWith(ExtraXP(1, 0, 5));
    game.Get<TutorialIntermediary>().SetInitialTutorialFinished(false);
    game.Wait(1);
    EXPECT_EQ(GetMultiplier(), 1);
    game.Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
    game.Wait(1);
    EXPECT_EQ(GetMultiplier(), 2);
}

TEST_F(LiveOpsTest, ABadDefinitionCostsOnlyItself) {
    StartWith(R"(7, {"event_type": "Announcement"}, {"id": 2, "event_type": "ExtraXP", "start": 0, "end": 1},
                 {"id": 3, "event_type": "Announcement", "start_timestamp": 1.0, "end": 1},
                 {"id": 4, "event_type": "Announcement", "start": 0, "end_timestamp": 9223372036854775807},
                 {"id": 5, "event_type": "MultipliedXPEvent", "start": 0, "end": 1},)" +
              ExtraXP(6, 0, 1));
    for (const auto* error : {"Unknown #-1: Missing JSON key or invalid data type for 'id'",
                              "Unknown #2: Unknown LiveOpsEventType string: 'ExtraXP'",
                              "Announcement #3: Missing JSON key or invalid data type for 'start_timestamp'",
                              "Announcement #4: ", "MultipliedXPEvent #5: Missing JSON key"}) {
        EXPECT_TRUE(game.Logged(LogType::Error, error)) << error;
    }
    EXPECT_EQ(GetTimeline().GetLiveOpsEvents(), std::vector{Find(6)});
}

TEST_F(LiveOpsTest, AStoredEventOfAnUnknownKindIsDroppedAlone) {
    StartWith(ExtraXP(1, 0, 5) + "," + ExtraXP(2, 1, 5));
    game.model->GetStorageController().Save(SaveContext::ForceSave);
    auto stored = Find(1)->Serialize();
    game.model->StopGame();
    stored.Set("LiveOpsEventType", 22);
    game.model->StartGame();
    EXPECT_TRUE(game.Logged(LogType::Error, "Unknown value: '22'"));
    EXPECT_EQ(GetTimeline().GetLiveOpsEvents(), std::vector{Find(2)});
}

TEST_F(LiveOpsTest, TestGroupsAndMilestonesAreReported) {
    tests::TestAnalytics* analytics = nullptr;
    game.addServices = [&](auto&) { analytics = &tests::TestAnalytics::Install(); };
    StartWith(ExtraXP(1, -2, -1, 2, R"(, "ab_data": {"test": 12, "group": "B"})"));
    StartWith(ExtraXP(2, 0, 1, 2, R"(, "ab_data": {"test": 7, "group": "A"})"));
    EXPECT_EQ(analytics->userProperties["abgroup_liveops"], AnalyticsValue("_12B_7A_"));

    LiveOpsAnalyticsEvents::MilestoneReached(Find(2)->GetLiveOpsAnalyticsData(), 0);
    const auto& reported = analytics->events["event_milestone_reached"].at(0);
    EXPECT_EQ(reported.Get("milestone"), AnalyticsValue("milestone01"));
    EXPECT_EQ(reported.Get("event_type"), AnalyticsValue("ExtraXP"));
    EXPECT_NEAR(std::get<double>(reported.Get("time_remaining_seconds")), Hour, 2);
}

TEST_F(LiveOpsTest, TheCalendarOfTheStandInBeginsOnTheSecondDayHasOnlyGoodEventsAndNeverRunsOut) {
    game.server.SetFile("server/calendar.txt", engine::Content(VTL_CONTENT).Read("server/calendar.txt"));
    game.Start(23 * Hour);
    EXPECT_TRUE(GetTimeline().GetLiveOpsEvents().empty());
    for (const double days : {2, 13, 13, 3650}) {
        game.Start(days * 24 * Hour);
        EXPECT_GE(GetTimeline().GetLiveOpsEvents().size(), 4u);
    }
}

TEST_F(LiveOpsTest, DamagedListsNeverThrowAndLeaveAGameThatCanBeSaved) {
    game.Start();
    const std::string list = R"({"sales": [
        {"id": 1, "event_type": "BuildingSaleEvent", "start_timestamp": 1714000000, "end_timestamp": 1715000000,
         "pre_start_days": 1.5, "building_type": "Residential", "building_cost_type": "Cash", "discount_type": "All",
         "discount_multiplier": 0.5, "ab_data": {"test": 1, "group": "A"}},
        {"id": 2, "event_type": "SingleIAPSaleEvent", "start_timestamp": 1714900000, "end_timestamp": 1715000000,
         "iap_suffix": "gold1"}, {"id": 3, "event_type": "MultipliedXPEvent", "cancelled": true}]})";
    tests::ForManyDamaged(list, [&](const std::string& damaged) {
        game.Get<LiveOps>().GetLiveOpsEventsWebManager().ParseAnswer(damaged);
        game.app->RunFrames();
        std::erase_if(game.app->log.messages, [](const auto& message) { return message.type != LogType::Exception; });
    });
    game.Start();
}

} // namespace
