/*
 * Steps routines frame by frame and reads their progress from a string that they append to.
 * Starting a routine runs it at once up to its first real wait; after that it moves only when
 * RunFrames is called. The first tests cover restarting through a factory, the last one the waits
 * for frames, tasks and callbacks.
 */
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RestartableRoutine.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Routines/RoutineWaits.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using engine::Routine;

namespace {

class RoutineHelperTest : public testing::Test, public engine::Subscriber {
protected:
    // Writes a letter, then waits a frame, so the first letter appears during the start itself.
    // The string is taken by value because the coroutine outlives the call.
    Routine Write(std::string letters) {
        for (const char letter : letters) {
            written += letter;
            co_yield vtl::WaitForFrames(1);
        }
    }

    tests::TestApplication app;
    vtl::RoutineRunner runner{"Runner"};
    std::string written;
};

TEST_F(RoutineHelperTest, ARestartableRoutineIsMadeAfreshForEveryStart) {
    vtl::RestartableRoutine routine(runner, [this] { return Write("abc"); });
    EXPECT_FALSE(routine.IsPlaying());
    routine.StartRoutine(false);
    app.RunFrames();
    // Without the restart flag a playing routine just goes on: the result is "ab", not "aba".
    routine.StartRoutine(false);
    EXPECT_EQ(written, "ab");
    // The flag drops the running routine and asks the factory for a new one, which starts again at
    // "a".
    routine.StartRoutine(true);
    EXPECT_EQ(written, "aba");
    EXPECT_TRUE(routine.IsPlaying());
    app.RunFrames(5);
    EXPECT_EQ(written, "ababc");
    EXPECT_FALSE(routine.IsPlaying());
    routine.StartRoutine(false);
    // The start has already written its "a", so stopping only prevents "b" and "c".
    routine.StopRoutine();
    app.RunFrames(5);
    EXPECT_EQ(written, "ababca");
    EXPECT_TRUE(app.log.messages.empty());
}

TEST_F(RoutineHelperTest, ARestartableRoutineOfAnInactiveObjectDoesNotStart) {
    class Host : public engine::Component {};
    auto& host = app.application.GetScenes().CreateObject("Host").AddComponent<Host>();
    vtl::RestartableRoutine routine(host, [this] { return Write("abc"); });
    host.GetObject().SetActive(false);
    routine.StartRoutine(false);
    EXPECT_EQ(written, "");
    // The start has run nothing, yet the routine counts as playing; the later start therefore
    // passes true.
    EXPECT_TRUE(routine.IsPlaying());
    host.GetObject().SetActive(true);
    routine.StartRoutine(true);
    EXPECT_EQ(written, "a");
}

TEST_F(RoutineHelperTest, WaitsForFramesTasksAndCallbacks) {
    std::promise<int> promise;
    engine::Callback<int> answer;
    // The lambda captures nothing and takes pointers, because parameters live in the coroutine's
    // frame while captures would belong to the lambda object.
    const auto routine = [](auto* text, std::shared_future<int> task, auto* callback) -> Routine {
        // Waiting for zero frames does not cost one: "a" is there right after the start.
        co_yield vtl::WaitForFrames(0);
        *text += "a";
        co_yield vtl::WaitForFrames(2);
        *text += "b";
        // The wait ends once the future is ready, so the get() after it does not block.
        co_yield vtl::WaitForAsyncTask(task);
        *text += std::to_string(task.get());
        // The callback is answered at once, so no frame is lost and "1" and "2" appear in the same
        // one.
        vtl::WaitUntilCallbackValue<int> atOnce([](auto callback) { callback(2); });
        co_yield atOnce;
        *text += std::to_string(atOnce.Value);
        vtl::WaitUntilCallbackValue<int> later([&](auto given) { *callback = given; });
        co_yield later;
        *text += std::to_string(later.Value);
    };
    runner.StartRoutine(routine(&written, promise.get_future(), &answer));
    EXPECT_EQ(written, "a");
    app.RunFrames();
    EXPECT_EQ(written, "a");
    app.RunFrames();
    EXPECT_EQ(written, "ab");
    promise.set_value(1);
    app.RunFrames();
    EXPECT_EQ(written, "ab12");
    // The answer only stores the value; the routine picks it up in the next frame.
    answer(3);
    app.RunFrames();
    EXPECT_EQ(written, "ab123");
    answer(4); // the routine is gone
}

} // namespace
