/*
 * Runs two kinds of routine runner, the action invoker and the main-thread dispatcher inside a
 * test application whose frames and seconds the tests advance themselves. The fixture's routine
 * and callback leave their traces in two counters, so a test hands over work, advances the
 * application and compares the counters. Calls from other threads go through a helper that waits
 * for its thread, which leaves the assertions on the main thread. Expect takes a matching message
 * out of the log, so a later check for an empty log means that nothing else was reported.
 */
#include "Foundation/Routines/RoutineRunner.h"

#include "Engine/Network/WebRequest.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/ActionInvoker.h"
#include "Foundation/Routines/MainThreadDispatcher.h"
#include "Foundation/Routines/Package/RoutineRunner.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

#include <thread>

using engine::Callback;
using engine::LogType;
using engine::Routine;

namespace {

template <class Function>
void OnOtherThread(Function function) {
    // Joining at once means the calls have been made before the test goes on, so lambdas may
    // capture locals by reference and the assertions need no locks.
    std::thread(function).join();
}

class RoutineRunnerTest : public testing::Test, public engine::Subscriber {
protected:
    // Counts before it yields, so the first step is taken as soon as the routine is started and
    // each further one on a later resume. Count(3) yields three times and ends on the resume after
    // that.
    Routine Count(int steps) {
        for (; steps > 0; --steps) {
            ++count;
            co_yield engine::NextFrame();
        }
    }
    // Takes the address of the owning pointer, so that the routine can destroy the very runner
    // that is executing it and the test can then see the pointer empty.
    Routine Destroy(std::unique_ptr<vtl::RoutineRunner>* runner) {
        runner->reset();
        co_return;
    }
    void Ring() { ++rings; }
    // Kept as a field so that starting, asking and cancelling can all refer to the same action.
    Callback<> ring{this, &RoutineRunnerTest::Ring};

    tests::TestApplication app;
    int count = 0;
    int rings = 0;
};

TEST_F(RoutineRunnerTest, ARoutineRunsOnceAndAcrossScenes) {
    vtl::RoutineRunner runner("Runner");
    const Routine routine = Count(3);
    runner.StartRoutine(routine);
    EXPECT_EQ(count, 1);
    runner.StartRoutine(routine);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "' already started. Cannot start again."));
    // The routine belongs to no scene: with the scenes destroyed it still takes its two remaining
    // steps, 1 + 2 = 3.
    for (auto* scene : app.application.GetScenes().GetScenes()) {
        scene->Destroy();
    }
    app.RunFrames(5);
    EXPECT_EQ(count, 3);
    runner.StartRoutine(routine); // has ended: accepted, but nothing is left to do
    // A routine that has ended no longer counts as started, so stopping it warns, while the start
    // just above left no message.
    runner.StopRoutine(routine);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "' didn't start. Cannot stop it."));
    EXPECT_TRUE(app.log.messages.empty());
}

TEST_F(RoutineRunnerTest, OtherThreadsAreHeardAtTheNextFrameStartsBeforeStops) {
    vtl::RoutineRunner runner("Runner");
    // The stop is asked for before the start, yet starts are handled first. The routine therefore
    // takes one step and is then stopped, which gives 1. The repeated action adds 1000 once,
    // because its next turn is a second away and ten frames do not last that long: 1001 together.
    OnOtherThread([&] {
        const Routine routine = Count(100);
        runner.StopRoutine(routine);
        runner.StartRoutine(routine);
        runner.Invoke(ring, 0);
        runner.InvokeRepeating([this] { count += 1000; }, 0, 1);
    });
    // Nothing may have run on the other thread; the requests wait for the next frame.
    EXPECT_EQ(count, 0);
    app.RunFrames(10);
    EXPECT_EQ(count, 1001);
    EXPECT_EQ(rings, 1);
}

TEST_F(RoutineRunnerTest, ARunnerMayGoWhileItDoesWhatOtherThreadsAsked) {
    auto runner = std::make_unique<vtl::RoutineRunner>("Runner");
    OnOtherThread([&] {
        // The start is handled first and destroys the runner while it is still working through its
        // requests. The invocation behind it must be dropped with the runner, hence no ring.
        runner->StartRoutine(Destroy(&runner));
        runner->Invoke(ring, 0);
    });
    app.RunFrames(3);
    EXPECT_EQ(runner, nullptr);
    EXPECT_EQ(rings, 0);
}

TEST_F(RoutineRunnerTest, AReleasedRunnerRefusesWork) {
    vtl::RoutineRunner runner("Runner");
    // The first step is taken here and now. Release ends the routine, so the three frames add
    // nothing to the count of 1.
    runner.StartRoutine(Count(100));
    runner.Release();
    app.RunFrames(3);
    EXPECT_EQ(count, 1);

    runner.StartRoutine(Count(1));
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "already destroyed"));
    runner.Invoke(ring, 0);
    EXPECT_TRUE(app.log.Expect(LogType::Error, "RoutineRunner is already destroyed. Cannot invoke."));
    runner.InvokeRepeating(ring, 0, 1);
    EXPECT_TRUE(app.log.Expect(LogType::Error, "RoutineRunner is already destroyed. Cannot invoke-repeating."));
    // Stopping and cancelling on a released runner pass without a message, unlike starting and
    // invoking, so they can be called during cleanup after the release.
    runner.StopRoutine(Count(1));
    runner.CancelInvoke(ring);
    EXPECT_TRUE(app.log.messages.empty());
}

TEST_F(RoutineRunnerTest, AnActionInvokedTwiceRunsOnceAtTheEarlierTime) {
    vtl::RoutineRunner runner("Runner");
    runner.Invoke(ring, 5);
    // The second call replaces the waiting one and warns. The ring is now due after 1 second: none
    // at 0.9, one at 1.1.
    runner.Invoke(ring, 1);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "[ActionInvoker] Overriding enumerator for action '"));
    app.RunSeconds(0.9);
    EXPECT_EQ(rings, 0);
    app.RunSeconds(0.2);
    EXPECT_EQ(rings, 1);
    runner.Invoke(ring, 10); // the one of 5 seconds has nothing to do with it
    // Now at 10.1 seconds. The replaced wait would have rung at 5, and the new one is due only at
    // 11.1, so the count stays at 1. Cancelling here keeps it there past 12 seconds.
    app.RunSeconds(9);
    EXPECT_EQ(rings, 1);
    runner.CancelInvoke(ring);
    app.RunSeconds(2);
    EXPECT_EQ(rings, 1);
}

TEST_F(RoutineRunnerTest, ARepeatedActionMayCancelItself) {
    vtl::RoutineRunner runner("Runner");
    // Counts the copies of the callback that are still alive, since each copy of the lambda holds
    // one more reference to it.
    const auto held = std::make_shared<int>();
    Callback<> repeated;
    repeated = Callback<>([&, held] {
        // Rings at about 0, 1 and 2 seconds. The third ring cancels the repetition from inside the
        // call it is running in, so the rest of the 5 seconds adds none.
        if (++rings == 3) {
            runner.CancelInvoke(Callback<>(repeated));
        }
    });
    runner.InvokeRepeating(repeated, 0, 1);
    app.RunFrames(2);
    EXPECT_EQ(rings, 1);
    app.RunSeconds(5);
    EXPECT_EQ(rings, 3);
    // The lambda refers to this variable without owning it, so there is no cycle. With this copy
    // gone, a use count of 1 shows that the runner has let go of its own.
    repeated = nullptr;
    EXPECT_EQ(held.use_count(), 1);
}

TEST_F(RoutineRunnerTest, ActionsInScaledTimeStandStillWithIt) {
    vtl::RoutineRunner runner("Runner");
    app.application.SetTimeScale(0);
    runner.Invoke(ring, 1);
    // The third argument makes the action wait in unscaled time, so it runs although the scale is
    // 0, while the ring above keeps waiting.
    runner.Invoke([this] { count = 1; }, 1, true);
    app.RunSeconds(2);
    EXPECT_EQ(rings, 0);
    EXPECT_EQ(count, 1);
}

TEST_F(RoutineRunnerTest, ActionsEndWithTheirHost) {
    class Host : public engine::Component {};
    auto& host = app.application.GetScenes().CreateObject("Host").AddComponent<Host>();
    vtl::ActionInvoker::InvokeNextFrame(host, ring);
    EXPECT_TRUE(vtl::ActionInvoker::IsInvoking(host, ring));
    app.RunFrames();
    EXPECT_EQ(rings, 1);
    EXPECT_FALSE(vtl::ActionInvoker::IsInvoking(host, ring));

    vtl::ActionInvoker::Invoke(host, ring, 1);
    host.Destroy();
    // Destroying the host ends the wait immediately, before another frame has run, and the ring
    // due after 1 second stays out.
    EXPECT_FALSE(vtl::ActionInvoker::IsInvoking(host, ring));
    app.RunSeconds(2);
    EXPECT_EQ(rings, 1);
}

TEST_F(RoutineRunnerTest, TheDispatcherCallsOnTheMainThreadButNeverAtOnce) {
    const auto main = std::this_thread::get_id();
    const auto check = [&, main] {
        EXPECT_EQ(std::this_thread::get_id(), main);
        ++rings;
    };
    OnOtherThread([&] { vtl::MainThreadDispatcher::InvokeOnMainThread(check); });
    app.RunFrames(2);
    EXPECT_EQ(rings, 1);
    // Even on the main thread the call is put off until a later frame, so the counter is still 1
    // directly afterwards.
    vtl::MainThreadDispatcher::InvokeOnMainThread(check);
    EXPECT_EQ(rings, 1);
    app.RunFrames();
    EXPECT_EQ(rings, 2);
}

TEST_F(RoutineRunnerTest, ThePackagesRunnerRefusesAnActionThatIsWaiting) {
    const auto runner = vtl::Routines::RoutineRunner::CreateRuntime("PackageRunner");
    runner->Invoke(ring, 2);
    // Here the first call wins, the opposite of the other runner: the second is refused with a
    // warning and the wait of 2 seconds stands. Hence no ring at 1.5 seconds and one at 2.5.
    runner->Invoke(ring, 1);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "' cannot be started, as it is already running."));
    app.RunSeconds(1.5);
    EXPECT_EQ(rings, 0);
    app.RunSeconds(1);
    EXPECT_EQ(rings, 1);
    runner->CancelInvoke(ring);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "' cannot be cancelled, as it is not running."));

    const Routine routine = Count(2);
    runner->StartRoutine(routine);
    runner->StartRoutine(routine);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "' cannot be started, as it is already running."));
    runner->StopRoutine(routine);
    runner->StopRoutine(routine);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "' cannot be stopped, as it is not running."));

    runner->Release();
    runner->StartRoutine(Count(1));
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "IRoutineRunner is already destroyed when trying to StartRoutine"));
    // The expected message names InvokeInternal, not the method called here.
    runner->InvokeOnMainThread(ring);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "IRoutineRunner is already destroyed when trying to InvokeInternal"));
    EXPECT_TRUE(app.log.messages.empty());
}

TEST_F(RoutineRunnerTest, AWebRequestIsHandedOverAndDisposedOf) {
    vtl::RoutineRunner runner("Runner");
    app.network.AnswerAll("good", 200, "fine");
    const auto request = std::make_shared<engine::WebRequest>(engine::WebQuestion{.url = "https://good.example.com"});
    std::string answer;
    OnOtherThread([&] {
        runner.SendWebRequest("Test", request, [&](engine::WebRequest& finished) {
            answer = finished.GetText();
            // The exception must end in the log and not in the frame loop, and the request must be
            // disposed of regardless. That is why its text is empty afterwards and the answer had
            // to be copied inside the callback.
            throw std::runtime_error("a careless callback");
        });
    });
    app.RunFrames();
    EXPECT_EQ(answer, "fine");
    EXPECT_EQ(request->GetText(), "");
    EXPECT_TRUE(app.log.Expect(LogType::Exception, "a careless callback"));
}

TEST_F(RoutineRunnerTest, APostReportsWhatWentWrong) {
    const auto runner = vtl::Routines::RoutineRunner::CreateRuntime("PackageRunner");
    engine::WebForm form;
    form.AddField("command", "getrules");
    std::string answers;
    const vtl::Routines::WebRunnerCallbackType callback(
        [&](bool success, const std::string& text) { answers += (success ? "+" : "-") + text + "\n"; });
    for (int i = 0; i < 3; ++i) {
        runner->Post("Test", "https://example.com", form, callback);
    }
    auto& exchanges = app.network.exchanges;
    EXPECT_EQ(exchanges.at(0)->GetQuestion().body, "command=getrules");
    EXPECT_EQ(exchanges.at(0)->GetQuestion().timeout, 60);
    // The three outcomes differ in what the callback receives: the body on success, the status
    // together with the body on an HTTP error, and the bare error text when the connection fails.
    exchanges.at(0)->Answer(200, {}, "rules");
    exchanges.at(1)->Answer(500, {}, "broken");
    exchanges.at(2)->Fail(engine::WebRequestResult::ConnectionError, "Request timeout");
    app.RunFrames();
    EXPECT_EQ(answers, "+rules\n-HTTP error status 500: broken\n-Request timeout\n");
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "HTTP error status 500: broken"));
}

// No application is created here. One runner then ignores its work silently, the other announces a
// stub with a warning, and neither may call the action, which would fail the test.
TEST(RoutineRunnerOutsideAGameTest, DoesNothing) {
    tests::TestLog log;
    vtl::RoutineRunner runner("Runner");
    runner.Invoke([] { FAIL(); }, 0);
    runner.Release();
    EXPECT_TRUE(log.messages.empty());

    const auto stub = vtl::Routines::RoutineRunner::CreateRuntime("PackageRunner");
    EXPECT_TRUE(log.Expect(LogType::Warning, "The RoutineRunner will be Using a stub implementation"));
    stub->Invoke([] { FAIL(); }, 0);
    stub->Release();
    EXPECT_TRUE(log.messages.empty());
}

} // namespace
