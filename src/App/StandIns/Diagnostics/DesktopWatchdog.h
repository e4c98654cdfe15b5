#pragma once

#include "Engine/Base/Subscriber.h"
#include "Model/Services/Diagnostics/CrashWatchers.h"

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <thread>

namespace vtl {

// A freeze is a frame that doesn't end. Its report has the main thread's stack of that moment.
class DesktopWatchdog : public IANRWatchdog, public engine::Subscriber {
public:
    DesktopWatchdog() = default;
    ~DesktopWatchdog() override;
    DesktopWatchdog(const DesktopWatchdog&) = delete;
    DesktopWatchdog& operator=(const DesktopWatchdog&) = delete;

    void Start(std::function<void(const ANRData&)> onANR, std::chrono::milliseconds timeoutInterval,
               std::chrono::milliseconds dataPollingInterval) override;

private:
    static constexpr int NoFrame = 0;

    void OnFrameBegun();
    void OnFrameEnded() { _runningFrame = NoFrame; }
    bool Rest(std::chrono::milliseconds time); // false once it shall end

    std::atomic<int> _runningFrame = NoFrame;
    std::mutex _mutex;
    std::condition_variable _ending;
    bool _isEnding = false;
    std::thread _thread;
};

} // namespace vtl
