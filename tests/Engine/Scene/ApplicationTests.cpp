/*
 * Runs an application on a clock that the tests move by hand. The tests also run the frames
 * themselves, so they can look at time, queued calls and the paused state between two frames.
 * Listeners and services report through variables that live outside the application.
 */
#include "Engine/Base/Error.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

#include <thread>

namespace {

using engine::FramePhase;

TEST(ApplicationTest, TimeFollowsTheClockButNeverJumps) {
    tests::TestApplication app;
    app.application.SetTimeScale(2);
    app.clock.Advance(0.25);
    app.application.RunFrame();
    EXPECT_FLOAT_EQ(app.application.GetTime().unscaledDelta, 0.25f);
    // The real 0.25 seconds times the scale of 2.
    EXPECT_FLOAT_EQ(app.application.GetTime().scaledDelta, 0.5f);

    app.clock.Advance(3600);
    app.application.RunFrame();
    // An hour went by in one frame, yet the delta is capped.
    EXPECT_LT(app.application.GetTime().unscaledDelta, 0.5f);
}

TEST(ApplicationTest, ASecondOneIsRefusedAndLeavesTheFirstRunning) {
    tests::TestApplication app;
    EXPECT_THROW(tests::TestApplication(), engine::Error);
    EXPECT_EQ(&engine::Application::Get(), &app.application);
}

TEST(ApplicationTest, OtherThreadsHandTheirCallsToTheMainThread) {
    tests::TestApplication app;
    std::thread::id caller;
    std::thread([&] {
        EXPECT_FALSE(app.application.IsMainThread());
        app.application.InvokeOnMainThread([&] { caller = std::this_thread::get_id(); });
    }).join();
    // A default id stands for no thread: the call is still queued, although the thread that made
    // it has ended, and runs in the next frame.
    EXPECT_EQ(caller, std::thread::id());
    app.RunFrames();
    EXPECT_EQ(caller, std::this_thread::get_id());
}

TEST(ApplicationTest, AFailingListenerOfPauseStopsNoOther) {
    tests::TestApplication app;
    bool saved = false;
    // Subscribed before the listener that saves, so its exception must not end the round of calls.
    app.application.PausedEvent.Subscribe([](bool) { throw std::runtime_error("broken"); });
    app.application.PausedEvent.Subscribe([&](bool paused) { saved = paused; });
    app.application.SetPaused(true);
    EXPECT_TRUE(saved);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Exception, "broken"));

    const int frame = app.application.GetTime().frame;
    app.RunFrames(5);
    EXPECT_EQ(app.application.GetTime().frame, frame);
}

TEST(ApplicationTest, ServicesGoInReverseOrder) {
    struct Service {
        Service(std::string& target, char ownName) : story(target), name(ownName) {}
        ~Service() { story += name; }
        std::string& story;
        char name;
    };
    struct Second : Service {
        using Service::Service;
    };
    struct First : Service {
        using Service::Service;
        // First was added first and so goes last, when Second can no longer be found but
        // Application::Get still has to work.
        ~First() { EXPECT_FALSE(engine::Application::Get().FindService<Second>()); }
    };
    // Lies outside the block because the services write to it while the application is being
    // destroyed.
    std::string story;
    {
        tests::TestApplication app;
        app.application.AddService(std::make_unique<First>(story, 'a'));
        app.application.AddService(std::make_unique<Second>(story, 'b'));
        EXPECT_EQ(app.application.GetService<First>().name, 'a');
    }
    EXPECT_EQ(story, "ba");
}

} // namespace
