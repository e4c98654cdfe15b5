/*
 * Reports a frame of the main thread that runs too long, once per frame. Input notes the frame's
 * number in an atomic and EndOfFrame clears it, while a separate thread reads it after each rest.
 * When one number has stood long enough, that thread has the main one record its stack and hands
 * the report to onANR. Start takes the caller's handle, so it belongs on the main thread, and once
 * per object.
 */
#include "App/StandIns/Diagnostics/DesktopWatchdog.h"

#include "Engine/Scene/Application.h"

#include <fmt/format.h>

#include <array>
#include <csignal>
#include <cstdlib>
#include <execinfo.h>
#include <memory>
#include <pthread.h>
#include <unistd.h>

namespace vtl {
namespace {

// Only a thread itself can walk its stack, so it is interrupted to do so.
constexpr int StackSignal = SIGUSR2;
std::array<void*, 64> frozenStack;
std::atomic<int> frozenStackDepth;

// Runs on the interrupted thread and fills a fixed array; the depth is stored last and tells the
// waiting thread that the stack is there.
void WalkOwnStack(int) {
    frozenStackDepth = backtrace(frozenStack.data(), int(frozenStack.size()));
}

std::string GetStackOf(pthread_t thread) {
    // Zero means no answer yet. A thread that stays silent for 100 rests of 5 ms, half a second,
    // gives an empty stack.
    frozenStackDepth = 0;
    pthread_kill(thread, StackSignal);
    for (int tries = 0; tries < 100 && frozenStackDepth == 0; ++tries) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    const int depth = frozenStackDepth;
    const std::unique_ptr<char*[], decltype(&std::free)> lines(backtrace_symbols(frozenStack.data(), depth), std::free);
    std::string stack;
    for (int i = 0; lines && i < depth; ++i) {
        stack += fmt::format("{}\n", lines[i]);
    }
    return stack;
}

ANRData DescribeFrozenThread(pthread_t thread, int frame, std::chrono::milliseconds time) {
    return {{{.condition = "NOT_RESPONDING",
              .shortMessage = "ANR",
              .longMessage = fmt::format("Frame {} has not ended after {} ms.", frame, time.count()),
              .pid = getpid(),
              .uid = std::int32_t(getuid())}},
            {{.name = "main", .id = getpid(), .state = "BLOCKED", .stackTrace = GetStackOf(thread)}}};
}

} // namespace

DesktopWatchdog::~DesktopWatchdog() {
    {
        // Without the mutex the flag could change between the other thread's test and its wait,
        // and the notice would be missed.
        const std::scoped_lock lock(_mutex);
        _isEnding = true;
    }
    _ending.notify_one();
    if (_thread.joinable()) {
        _thread.join();
    }
}

void DesktopWatchdog::Start(std::function<void(const ANRData&)> onANR, std::chrono::milliseconds timeoutInterval,
                            std::chrono::milliseconds dataPollingInterval) {
    auto& application = engine::Application::Get();
    application.GetPhaseEvent(engine::FramePhase::Input).Subscribe(this, &DesktopWatchdog::OnFrameBegun);
    application.GetPhaseEvent(engine::FramePhase::EndOfFrame).Subscribe(this, &DesktopWatchdog::OnFrameEnded);
    WalkOwnStack(0); // the first walk loads a library, which a signal's handler must not
    std::signal(StackSignal, WalkOwnStack);

    // Time is counted in rests, so a machine that slept has not frozen.
    _thread = std::thread([=, this, mainThread = pthread_self()] {
        // With 5000 ms and a poll every 1000 ms this is 5: the first sight of a frame sets rests
        // to 0, and the fifth rest after it reports. The timeout must not be shorter than the
        // poll, as a quotient of 0 is never met.
        const auto restsToFreeze = timeoutInterval / dataPollingInterval;
        for (int watched = NoFrame, rests = 0; Rest(dataPollingInterval);) {
            if (const int frame = _runningFrame; frame != watched || frame == NoFrame) {
                watched = frame;
                rests = 0;
            } else if (++rests == restsToFreeze) {
                onANR(DescribeFrozenThread(mainThread, frame, timeoutInterval));
            }
        }
    });
}

void DesktopWatchdog::OnFrameBegun() {
    _runningFrame = engine::Application::Get().GetTime().frame;
}

bool DesktopWatchdog::Rest(std::chrono::milliseconds time) {
    std::unique_lock lock(_mutex);
    return !_ending.wait_for(lock, time, [this] { return _isEnding; });
}

} // namespace vtl
