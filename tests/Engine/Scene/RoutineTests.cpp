/*
 * Follows routines from their start to their end, whether they finish, fail, are stopped or lose
 * their object. The Worker's coroutines append a mark to one string at each step, which shows how
 * far they came after a given number of frames. Others hold a shared pointer, whose use count
 * tells whether the frame of the coroutine has been freed. The fixture gives each test its own
 * application and worker.
 */
#include "Engine/Base/Error.h"
#include "Engine/Scene/Waits.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

#include <memory>
#include <string>

using engine::Component;
using engine::LogType;
using engine::NextFrame;
using engine::Routine;
using engine::Seconds;

namespace {

class Worker : public Component {
public:
    std::string done;

    // StartRoutine runs it up to the first wait, which gives "a". The next frame gives "bc", since
    // the second wait is already over, and "d" follows a second later.
    Routine Count() {
        done += "a";
        co_yield NextFrame();
        done += "b";
        co_yield engine::WaitUntil([] { return true; }); // over already: no frame passes
        done += "c";
        co_yield Seconds(1);
        done += "d";
    }
    // An exception of an inner routine comes out of the co_yield that waits for it. The first is
    // caught here and adds "!"; the second is not, so it ends this routine before "never".
    Routine Outer() {
        done += "(";
        co_yield Inner(false);
        done += ")";
        try {
            co_yield Inner(true);
        } catch (const std::runtime_error& error) {
            done += error.what();
        }
        co_yield Inner(true);
        done += "never";
    }
    Routine Inner(bool fails) {
        co_yield NextFrame();
        if (fails) {
            throw std::runtime_error("!");
        }
        done += "x";
    }
    // The parameter is kept in the coroutine's frame, so its use count shows when that is freed.
    // The step in progress runs on to its next wait after Destroy.
    Routine DestroySelf(std::shared_ptr<int> held) {
        GetObject().Destroy();
        done += "still here";
        co_yield NextFrame();
        done += "never";
    }
    Routine Hold(std::shared_ptr<int> held) { co_yield Seconds(100); }
    Routine WaitForDrawing() {
        co_yield engine::EndOfFrame();
        done += "1";
        co_yield engine::EndOfFrame();
        done += "2";
    }
};

class RoutineTest : public testing::Test {
protected:
    tests::TestApplication app;
    // Has to follow app, which is needed to create it.
    Worker& worker = app.application.GetScenes().CreateObject("Worker").AddComponent<Worker>();
};

TEST_F(RoutineTest, RunsAtOnceToItsFirstWaitAndOnOverTheFrames) {
    worker.StartRoutine(worker.Count());
    EXPECT_EQ(worker.done, "a");
    app.RunFrames();
    EXPECT_EQ(worker.done, "abc");
    // The two runs add up to 1.1 seconds, so the wait of one second ends within the second run.
    app.RunSeconds(0.9);
    EXPECT_EQ(worker.done, "abc");
    app.RunSeconds(0.2);
    EXPECT_EQ(worker.done, "abcd");
    EXPECT_EQ(app.application.GetRoutines().GetCount(), 0u);
}

TEST_F(RoutineTest, AFailureReachesWhoeverWaitsAndIsLoggedAtTheTop) {
    worker.StartRoutine(worker.Outer());
    // The three inner routines wait one frame each; the fourth frame is to spare.
    app.RunFrames(4);
    EXPECT_EQ(worker.done, "(x)!");
    EXPECT_TRUE(app.log.Expect(LogType::Exception, "!"));
}

TEST_F(RoutineTest, FreesWhatItHoldsWhenItIsStopped) {
    const auto held = std::make_shared<int>();
    const auto routine = worker.Hold(held);
    worker.StartRoutine(routine);
    worker.StartRoutine(worker.Hold(held));
    // One for the test and one for each of the two waiting routines.
    EXPECT_EQ(held.use_count(), 3);
    // Frees the frame and what it holds, even though the test still has its own Routine object for
    // it.
    worker.StopRoutine(routine);
    EXPECT_EQ(held.use_count(), 2);
    // Switching the object off stops the routine that is left.
    worker.GetObject().SetActive(false);
    EXPECT_EQ(held.use_count(), 1);
}

TEST_F(RoutineTest, MayDestroyItsOwnObject) {
    const auto held = std::make_shared<int>();
    auto& object = worker.GetObject();
    worker.StartRoutine(worker.DestroySelf(held));
    EXPECT_EQ(worker.done, "still here");
    // No frame has run yet: the routine was freed as soon as it reached its first wait after the
    // destruction.
    EXPECT_EQ(held.use_count(), 1);
    EXPECT_TRUE(object.IsDestroyed());
    app.RunFrames(2);
}

TEST_F(RoutineTest, GoesOnOnceAFrameIsDrawn) {
    worker.StartRoutine(worker.WaitForDrawing());
    EXPECT_EQ(worker.done, "");
    app.RunFrames();
    EXPECT_EQ(worker.done, "1");
    // A second wait for the end of a frame is not met by the frame that has just been drawn, so
    // each frame adds one digit.
    app.RunFrames();
    EXPECT_EQ(worker.done, "12");
}

// The worker hosts the routine, but its code uses the members of the shop. When the shop goes, the
// routine has to go too, or it would count through a pointer to nothing.
TEST_F(RoutineTest, EndsWithTheSubscriberWhoseMethodItIs) {
    struct Shop : engine::Subscriber {
        explicit Shop(int& count) : opened(count) {}
        Routine Open() {
            co_yield NextFrame();
            ++opened;
        }
        int& opened;
    };
    int opened = 0;
    auto shop = std::make_unique<Shop>(opened);
    worker.StartRoutine(shop->Open());
    shop.reset();
    app.RunFrames(2);
    EXPECT_EQ(opened, 0);
    EXPECT_EQ(app.application.GetRoutines().GetCount(), 0u);
}

TEST_F(RoutineTest, AWaitThatFailsEndsItsRoutineOnly) {
    // Takes what it needs as parameters, since these are copied into the coroutine's frame, while
    // captures would stay in the lambda.
    const auto wait = [](std::shared_ptr<int> held, bool fails) -> Routine {
        co_yield engine::WaitUntil([fails] { return fails ? throw engine::Error("broken wait") : false; });
        *held = 1;
    };
    const auto held = std::make_shared<int>();
    worker.StartRoutine(wait(held, true));
    // The condition is asked at once, so the routine has failed and been freed before any frame
    // runs.
    EXPECT_EQ(held.use_count(), 1);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Exception, "broken wait"));
    worker.StartRoutine(wait(held, false));
    app.RunFrames();
    // The test and the second routine, whose condition stays false and which the earlier failure
    // has not disturbed.
    EXPECT_EQ(held.use_count(), 2);
}

// Some compilers free what such a condition captured twice.
TEST_F(RoutineTest, AConditionThatCapturesIsFreedOnce) {
    // Each condition holds a copy of its own besides that of the routine. True lets the first wait
    // end and the second begin, false ends that one too; a count of 1 then means that each copy
    // was given back exactly once.
    const auto held = std::make_shared<bool>(false);
    const auto wait = [](std::shared_ptr<bool> flag) -> Routine {
        co_yield engine::WaitUntil([flag] { return *flag; });
        co_yield engine::WaitWhile([flag] { return *flag; });
    };
    worker.StartRoutine(wait(held));
    *held = true;
    app.RunFrames();
    *held = false;
    app.RunFrames();
    EXPECT_EQ(held.use_count(), 1);
}

} // namespace
