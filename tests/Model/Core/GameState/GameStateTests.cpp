/*
 * Runs a game and checks its playing time, its island statistics and its notice of an update. Time
 * is counted in steps, and the statistics are weighed against each other to name the type of
 * building that is needed.
 */
#include "Model/Core/GameState/GameState.h"

#include "Support/PlayedGame.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class GameStateTest : public testing::Test {
protected:
    tests::PlayedGame game;
    GameState& state = game.Get<GameState>();
};

TEST_F(GameStateTest, MinutesAreCountedWhileTheGameIsPlayed) {
    game.app.RunSeconds(5 * 60 + 1);
    EXPECT_EQ(state.GetMinutesPlayedInThisSession(), 5);
    EXPECT_EQ(state.TotalFiveMinuteSessions.GetValue(), 1);
    // Seconds are added 11 at a time: 301 seconds hold 27 full steps, which makes 297.
    EXPECT_EQ(state.GetSecondsPlayedInThisSession(), 27 * 11);
}

TEST_F(GameStateTest, KnowsWhatTheCityLacks) {
    state.AddGlobalHappiness(-state.GetHappiness()); // that of the first island
    state.AddGlobalHousing(20);
    EXPECT_EQ(state.GetBuildingTypeForMissingStats(), BuildingType::Community);
    state.AddGlobalHappiness(30);
    EXPECT_EQ(state.GetBuildingTypeForMissingStats(), BuildingType::Commercial);
    state.AddGlobalJobs(25);
    // Housing, at 20, is now the lowest, next to jobs at 25 and happiness at 30.
    EXPECT_EQ(state.GetBuildingTypeForMissingStats(), BuildingType::Residential);

    // Only happiness differs from the values passed in, so 30 becomes 10 and an error tells of it.
    state.CorrectGlobalIslandStatsIfNeeded({.housing = 20, .happiness = 10, .jobs = 25});
    EXPECT_EQ(state.GetHappiness(), 10);
    EXPECT_TRUE(game.app.log.Expect(engine::LogType::Error, "Global happiness value is incorrect."));
}

TEST_F(GameStateTest, TellsOfAnUpdateEveryOtherDay) {
    tests::PopupAnswer player(game.Get<PopupManager>(), tests::PopupAnswer::Way::LeftButton);
    state.ShowUpdate();
    state.ShowUpdate();
    EXPECT_EQ(player.answered.size(), 1u);
    EXPECT_EQ(game.app.device.openedAddresses.size(), 1u);
    // True overrides the wait that made the second call above do nothing.
    state.ShowUpdate(true);
    EXPECT_EQ(player.answered.size(), 2u);
    game.app.clock.Advance(48 * 3600);
    game.app.RunFrames();
    state.ShowUpdate();
    EXPECT_EQ(player.answered.size(), 3u);
}

} // namespace
