#include "App/Script/TutorialSight.h"
#include "App/Script/WayHome.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Tutorials/TutorialManager.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/Mayor.h"

#include <gtest/gtest.h>

#include <string>

namespace {

using namespace vtl;

bool IsFree(tests::ScriptedGame& game) {
    return !TutorialSight::IsShown() && IsIslandTakingInput(game.GetStage());
}

// What has to be tapped until the player has the island for some seconds.
int CountTapsUntilFree(tests::ScriptedGame& game) {
    for (int taps = 0;; ++taps) {
        game.Play("wait 2s");
        if (IsFree(game)) {
            game.Play("wait 8s");
        }
        if (IsFree(game)) {
            return taps;
        }
        TutorialSight::IsShown() ? game.Play("follow 1") : LeadOn(game.GetStage(), 0);
    }
}

// That level brings the daily rewards, the first offer and the lesson about the warehouse, and each level asks whether
// to watch a video.
class SixthLevelTest : public testing::TestWithParam<const char*> {};

TEST_P(SixthLevelTest, LeavesTimeToPlay) {
    Options options;
    options.profile = GetParam();
    tests::ScriptedGame game(options, tests::Tutorials::On);
    game.Play("begin \n follow \n begin \n away 61m \n begin \n follow \n begin \n level 5");
    const tests::Mayor mayor(game.GetStage().GetGame());
    mayor.UnlockAllLand();
    for (int i = 0; i < 10; ++i) {
        mayor.Build("cottage");
        game.Play("begin \n follow \n begin");
    }
    mayor.Build("cottage"); // after each lesson the player builds something alone
    game.Play("offers on \n ads all \n wait 10s");
    const auto& level = game.Get<XPLevel>();
    game.Play("give XP " + std::to_string(level.GetRemainingXpUntilLevelUp()));
    const auto& tutorials = game.Get<TutorialManager>();
    for (int turns = 0; !tutorials.GetActiveTutorial() && turns < 3; ++turns) {
        EXPECT_LE(CountTapsUntilFree(game), 4);
        game.Play("wait 30s \n give Cash 1 \n wait 1s");
    }
    EXPECT_EQ(level.GetLastRewardedLevel(), 6);
    ASSERT_TRUE(tutorials.GetActiveTutorial());
    EXPECT_EQ(tutorials.GetActiveTutorial()->GetTutorialType(), TutorialType::BigWarehouse);
}

INSTANTIATE_TEST_SUITE_P(On, SixthLevelTest, testing::Values("phone", "small-phone"),
                         [](const auto& test) { return std::string(test.param) == "phone" ? "Phone" : "SmallPhone"; });

} // namespace
