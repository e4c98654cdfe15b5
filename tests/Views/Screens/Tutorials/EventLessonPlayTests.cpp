/*
 * Plays the lessons of live events and disturbs them at each step: by skipping, by ending the
 * event, by the back key and by time away. A run begins the event, reaches the lesson by script or
 * by entering the island, and follows some steps. Afterwards the player must be free to act again.
 * Runs within a test share one game, so each must leave the event ended before the next begins.
 */
#include "App/Script/TutorialSight.h"
#include "Model/Core/Input/InputFilters.h"
#include "Model/Tutorials/TutorialManager.h"
#include "ScreenSupport/EventIslandGame.h"
#include "Support/Mayor.h"

#include <gtest/gtest.h>

#include <set>
#include <string>

namespace vtl {
namespace {

// The lesson of a live event, and how a player gets there.
struct EventLesson {
    TutorialType type;
    const char* bundle;
    const char* lines; // in the city until it begins; null: it begins on the event's island
};

class EventLessonPlay : public testing::TestWithParam<EventLesson> {
protected:
    void BeginLesson() {
        _event = game.BeginEvent();
        if (GetParam().lines) {
            game.Play(GetParam().lines);
        } else {
            game.Enter();
        }
    }

    // Another tutorial that happens to be active counts as not running.
    bool IsRunning() {
        const Tutorial* active = game.Get<TutorialManager>().GetActiveTutorial();
        return active && active->GetTutorialType() == GetParam().type;
    }

    // Returns false if the lesson has no such step, and so do those that go on from there.
    bool BeginAndFollow(int steps) {
        BeginLesson();
        // A lesson that doesn't begin would end the callers' loops at once, and they would pass
        // without having tested anything.
        EXPECT_TRUE(IsRunning() || steps > 0);
        for (int step = 0; step < steps && IsRunning(); ++step) {
            game.Play("follow 1");
        }
        game.Play("wait 0.5s");
        return IsRunning();
    }

    bool SkipAfter(int steps) {
        const bool isRunning = BeginAndFollow(steps);
        // Some steps can't be quit. They are left as they are, and the result still sends the
        // caller on to the next step.
        if (isRunning && TutorialSight::IsShown() && game.Get<TutorialManager>().GetActiveTutorial()->CanQuit()) {
            game.Play("tap quitButtons/label \n wait 0.5s \n tap \"OK\" \n wait 1s");
            EXPECT_FALSE(IsRunning());
            ExpectFreePlayer();
        }
        EndEvent();
        return isRunning;
    }

    bool LetEventRunOutAfter(int steps) {
        const bool isRunning = BeginAndFollow(steps);
        // Ends the event while the lesson waits at its step; hence no EndEvent is needed here.
        game.MoveEnd(_event, 0);
        game.Play("wait 1s \n begin \n wait 1s");
        EXPECT_FALSE(IsRunning() || TutorialSight::IsShown());
        ExpectFreePlayer();
        return isRunning;
    }

    // Follows whatever else is due first, then checks that no filter still holds back taps on
    // buildings and that the roads button answers.
    void ExpectFreePlayer() {
        game.Play("begin \n follow \n begin");
        EXPECT_FALSE(game.Get<InputFilters>().HasFilter<IBuildingInputFilter>());
        game.Play("tap roadsButton \n begin");
    }

    void EndEvent() {
        game.Cancel(_event);
        game.Play("begin");
    }

    tests::EventIslandGame game{GetParam().bundle, tests::Tutorials::On};

private:
    std::int64_t _event = 0;
};

TEST_P(EventLessonPlay, CanBeSkippedAtEveryStep) {
    // The first pass only enters the loop. A lesson with steps 0 to 2 is skipped after 0, 1 and 2
    // steps; after 3 it is over, which yields false and ends the loop.
    for (int steps = 0; steps == 0 || SkipAfter(steps - 1); ++steps) {
        SCOPED_TRACE(steps);
    }
}

TEST_P(EventLessonPlay, TheEventMayEndAtEveryStep) {
    for (int steps = 0; steps == 0 || LetEventRunOutAfter(steps - 1); ++steps) {
        SCOPED_TRACE(steps);
    }
}

TEST_P(EventLessonPlay, NoInterruptionLosesThePlayer) {
    for (const char* interruption : {"back", "away 10m", "away 1h"}) {
        SCOPED_TRACE(interruption);
        BeginLesson();
        std::set<int> interrupted;
        for (int turns = 0; IsRunning(); ++turns) {
            // Keeps a lesson that never moves on from hanging the test.
            ASSERT_LT(turns, 200);
            const int step = game.Get<TutorialManager>().GetActiveTutorial()->GetStep();
            // A step is interrupted when it is first met and followed when it is met again, so an
            // interruption that leads back can't repeat forever.
            game.Play(interrupted.insert(step).second ? interruption : "follow 1");
            game.Play("wait 0.5s");
        }
        ExpectFreePlayer();
        EndEvent();
    }
}

constexpr EventLesson Lessons[] = {
    {TutorialType::PresentsEventConversion, "gingerbread-party",
     "tap playButton \n begin \n wait 30s \n give Present 10"},
    {TutorialType::PresentsEventPopup, "gingerbread-party",
     "tap playButton \n follow \n begin \n wait 30s \n give Ticket 1"},
    {TutorialType::WeeklyChallengesPopup, "mayors-cup", "tap playButton"},
    {TutorialType::EventIslandClassicProfit, "pumpkin-hollow", nullptr},
    {TutorialType::LEI_Intro, "sunstone-oasis", nullptr},
    {TutorialType::GPEI_Intro, "blossom-isle", nullptr},
    {TutorialType::M2M_BuildARocket, "red-planet", "tap \"Play now\""},
    {TutorialType::M2M_Intro, "red-planet", nullptr},
};

// gtest needs a different name for each parameter, so a type may stand in Lessons only once.
std::string NameLesson(const testing::TestParamInfo<EventLesson>& test) {
    return engine::ToText(test.param.type);
}

INSTANTIATE_TEST_SUITE_P(Every, EventLessonPlay, testing::ValuesIn(Lessons), NameLesson);

} // namespace
} // namespace vtl
