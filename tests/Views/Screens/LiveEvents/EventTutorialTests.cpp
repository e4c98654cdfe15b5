/*
 * Follows the lessons of weekly challenges, presents and event islands while their events begin,
 * end and overlap. The tests start events through a scripted game, let the player follow or leave
 * a lesson, and ask TutorialManager what is running or was shown. A lesson belongs to one event:
 * it has to stop when that event is cancelled and may come again with the next one.
 */
#include "Model/Core/Input/InputFilters.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Economy/Presents/PresentsEventManager.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEventManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Tutorials/TutorialManager.h"
#include "ScreenSupport/EventIslandGame.h"
#include "Support/Mayor.h"

#include <fstream>
#include <gtest/gtest.h>

namespace vtl {
namespace {

// Call this before the event begins, as both users do. The road runs from 19, 24 to 24, 24.
void GiveShopItsRoad(tests::EventIslandGame& game) {
    tests::Mayor(game.GetStage().GetGame()).DrawRoad({{19, 24}, {24, 24}});
}

// As the player does between two lessons.
void BuildSomething(tests::EventIslandGame& game) {
    tests::Mayor(game.GetStage().GetGame()).Build("cottage", GridIndex{28, 28});
}

// Compares the identifier of the event, so a lesson seen during an earlier event doesn't count.
// The event must not be null.
bool WasShown(tests::EventIslandGame& game, TutorialType type, const GameplayEvent* event) {
    return game.Get<TutorialManager>().WasTutorialLastShownForEvent(type, event->GetUniqueIdentifier());
}

TEST(EventTutorials, TheCoachExplainsEveryWeekOnce) {
    tests::EventIslandGame game("mayors-cup", tests::Tutorials::On);
    const auto& manager = game.Get<WeeklyChallengesEventManager>();
    const auto first = game.BeginEvent();
    game.Play("tap playButton \n follow");
    EXPECT_TRUE(WasShown(game, TutorialType::WeeklyChallengesPopup, manager.GetCurrentEvent()));

    game.Cancel(first);
    BuildSomething(game);
    // A new week has its own identifier, so the coach has to explain again although the first
    // lesson was finished.
    const auto second = game.BeginEvent();
    game.Play("tap playButton \n wait 1s");
    EXPECT_TRUE(game.Get<TutorialManager>().HasActiveTutorial());
    // This time the lesson is still running when its event goes away, and must stop with it.
    game.Cancel(second);
    EXPECT_FALSE(game.Get<TutorialManager>().HasActiveTutorial());
}

// Its answer would skip a lesson that the player hasn't seen yet.
TEST(EventTutorials, TheQuestionWhetherToSkipGoesWithItsLesson) {
    tests::EventIslandGame game("mayors-cup", tests::Tutorials::On);
    const auto event = game.BeginEvent();
    game.Play("tap playButton \n wait 1s \n tap quitButtons/label \n expect \"OK\"");
    // The question is still open at this moment. If it stayed, "OK" would answer for a lesson that
    // is gone.
    game.Cancel(event);
    game.Play("expect no \"OK\"");
}

TEST(EventTutorials, PresentsAreExplainedInTheShopAndOnTheLadder) {
    tests::EventIslandGame game("gingerbread-party", tests::Tutorials::On);
    GiveShopItsRoad(game);
    game.BeginEvent();
    // Presents start the lesson about converting them in the shop; the Ticket further down starts
    // the one about the ladder.
    game.Play("tap playButton \n begin \n wait 30s \n give Present 10 \n follow \n begin");
    BuildSomething(game);
    game.Play("wait 30s \n give Ticket 1 \n follow");
    const auto* event = game.Get<PresentsEventManager>().GetCurrentEvent();
    EXPECT_TRUE(WasShown(game, TutorialType::PresentsEventConversion, event));
    EXPECT_TRUE(WasShown(game, TutorialType::PresentsEventPopup, event));
}

// Leaving the island stops the lesson about presents twice: once for its shop, once for being on no island of the city.
TEST(EventTutorials, GoingStraightToAnEventIslandLeavesItsLessonRunningAndItsBuildingsFreeAfterwards) {
    tests::EventIslandGame game("pumpkin-hollow", tests::Tutorials::On);
    GiveShopItsRoad(game);
    game.BeginEvent();
    // The game itself runs another event, so the lines of this one are read from its file and
    // added by hand to run beside it.
    EventPropertyLines lines;
    std::ifstream file(std::string(VTL_CONTENT) + "/server/events/gingerbread-party.txt");
    for (std::string line; std::getline(file, line);) {
        lines.push_back(line);
    }
    const auto now = AntiCheatDateTime::GetUtcNow();
    game.Get<LiveOps>().GetLiveOpsEventsManager().AddLiveOpsEvent(
        std::make_shared<PresentsEventLiveOpsEvent>(LiveOpsEventSchedule{.id = 99, .start = now, .end = now.AddDays(2)},
                                                    game.Get<LiveOpsEventDependencies>(), "gingerbread-party", lines));
    game.Play("wait 3s \n begin \n wait 30s \n give Present 10");
    auto& tutorials = game.Get<TutorialManager>();
    // The rest means something only if a lesson is there to be interrupted, so the test stops here
    // otherwise.
    ASSERT_TRUE(tutorials.FindTutorial(TutorialType::PresentsEventConversion)->IsRunning());

    game.GetEvent().OnPlayNowClicked();
    Tutorial* lesson = tutorials.FindTutorial(TutorialType::EventIslandClassicProfit);
    // The lesson about presents is stopped twice on the way. Neither stop may hit the island's
    // lesson, which has started by then.
    EXPECT_EQ(tutorials.GetActiveTutorial(), lesson);
    tutorials.QuitTutorial();
    // A building filter left behind would keep restricting taps on buildings after the lesson has
    // ended.
    EXPECT_FALSE(game.Get<InputFilters>().HasFilter<IBuildingInputFilter>());
}

} // namespace

} // namespace vtl
