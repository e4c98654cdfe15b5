/*
 * Adds up the engagement reports of a session with pauses, a second StartGame and a sleeping
 * device, and expects just the time spent in running frames.
 */
#include "Support/PlayedGame.h"
#include "Support/TestAnalytics.h"

#include <gtest/gtest.h>

TEST(EngagementTracker, ReportsTheTimeOnTheScreenAndNoneInTheBackgroundOrAsleep) {
    tests::PlayedGame game;
    auto& reports = tests::TestAnalytics::Install().events["qv_engagement"];
    game.app.RunSeconds(65);
    game.app.application.SetPaused(true);
    game.app.clock.Advance(3600);
    game.app.application.SetPaused(false);
    game.app.RunSeconds(2);
    game.model->StartGame(); // another city, say
    game.app.RunSeconds(3);
    // An hour without a frame and without a pause is a sleeping device and must not count.
    game.app.clock.Advance(3600);
    game.app.RunSeconds(1);
    game.app.application.SetPaused(true);
    game.app.clock.Advance(3600);
    game.app.application.Quit();

    std::int64_t total = 0;
    for (const auto& report : reports) {
        total += std::get<std::int64_t>(*report.Find("value"));
    }
    EXPECT_GE(reports.size(), 3U);
    // 65 + 2 + 3 + 1 seconds, in milliseconds.
    EXPECT_NEAR(double(total), 71'000, 500);
}
