/*
 * Lets a simulated player run the real game and compares what the collector stored with what the
 * game reported. A diary listens beside the real analytics and notes the names in order, which
 * gives the list to expect. Four sessions of 15 minutes go through a working, a dead, a refusing
 * and again a working collector, so events must survive in the queue over restarts. A second test
 * looks into the save file for what is kept when a game is saved or paused.
 */
#include "Engine/Platform/Files.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/DrelleAnalytics/DrelleAnalytics.h"
#include "Support/DecodedEvents.h"
#include "Support/OnlineGame.h"
#include "Support/SimplePlayer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace vtl {
namespace {

using testing::HasSubstr;

class EventDiary : public IAnalyticsSink {
public:
    void LogEvent(const std::string& name, const AnalyticsParameters&) override { names.push_back(name); }
    void SetUserProperty(const std::string&, const AnalyticsValue&) override {}

    std::vector<std::string> names;
};

// Moves the clock by two seconds a frame and acts every twenty, so 15 minutes are 450 frames with
// 45 rounds of collecting and investing.
void PlayMinutes(const tests::OnlineGame& game, int minutes) {
    const tests::Mayor mayor(*game.model->GetGame());
    auto& levels = game.Get<XPLevel>();
    mayor.DrawStreets();
    for (int seconds = 0; seconds < minutes * 60; seconds += 2) {
        if (seconds % 20 == 0) {
            mayor.CollectAll();
            // Rewards are earned one level at a time, so that several levels gained at once still
            // report one "level_up" each.
            while (levels.GetLastRewardedLevel() < levels.GetLevel()) {
                levels.EarnLevelUpReward(levels.GetLastRewardedLevel() + 1);
            }
            tests::SimplePlayer(*game.model->GetGame()).InvestInSomething();
        }
        game.app->clock.Advance(2);
        game.app->application.RunFrame();
    }
    game.Wait(0);
}

TEST(PlayedHourTest, TheCollectorGetsEveryEventOnceAndInOrderThoughItWasDeadOverARestart) {
    // The game's services hold on to the diary, so it is declared first and destroyed last.
    EventDiary diary;
    tests::OnlineGame game;
    game.addServices = [&](engine::Application& application) {
        application.GetOrAddService<Analytics::Service>().AddSink(diary);
        DrelleAnalytics::Initialize();
        DrelleAnalytics::StartSending();
    };
    for (const auto fault : {server::Fault::None, server::Fault::Dead, server::Fault::Refusing, server::Fault::None}) {
        game.server.SetFault("/analytics", fault);
        game.Start(600);
        PlayMinutes(game, 15);
    }
    game.Wait(25);

    auto events = tests::DecodeEvents(engine::ReadFile(game.server.GetDataFolder() + "/events.bin"));
    // The diary has no engagement events, so they are taken out before both lists are compared one
    // by one.
    std::erase_if(events, [](const std::string& event) { return event.find(R"("engagement")") != event.npos; });
    ASSERT_EQ(events.size(), diary.names.size());
    for (std::size_t i = 0; i < events.size(); ++i) {
        EXPECT_THAT(events[i], HasSubstr("event_name: \"" + diary.names[i] + '"'));
    }
    const int level = game.Get<XPLevel>().GetLevel();
    EXPECT_GT(level, 4);
    // The player begins on level 1, so reaching level 5, for example, means four events.
    EXPECT_THAT(tests::EventsNamed(events, "level_up"), testing::SizeIs(level - 1));
    EXPECT_THAT(tests::EventsNamed(events, "session"), testing::SizeIs(4));
    EXPECT_THAT(events.back(), testing::AllOf(HasSubstr("install_id"), HasSubstr("time_online"),
                                              HasSubstr("key: \"level\" int_value: " + std::to_string(level))));
}

// A phone may end it in the background, and a crash at any time.
TEST(PlayedHourTest, WhatWasReportedUntilASaveIsKeptHoweverTheGameEnds) {
    tests::OnlineGame game;
    game.addServices = [](engine::Application&) {
        DrelleAnalytics::Initialize();
        DrelleAnalytics::StartSending();
    };
    game.Start();
    game.Wait(20);
    const auto readKept = [] { return engine::ReadFile(DrelleAnalytics::GetSaveFilePath()); };
    Analytics::LogEvent("in_app_purchase");
    game.model->GetStorageController().Save(SaveContext::ForceSave);
    // Nothing has quit or paused yet: saving the game alone must write the waiting events too.
    EXPECT_THAT(readKept(), HasSubstr("in_app_purchase"));
    game.app->application.SetPaused(true);
    EXPECT_THAT(readKept(), HasSubstr("qv_engagement"));
}

} // namespace
} // namespace vtl
