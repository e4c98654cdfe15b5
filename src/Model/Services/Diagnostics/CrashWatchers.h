#pragma once

#include "Engine/Base/Event.h"

#include <chrono>
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

// What notices that the game hangs or falls. Services of the application; where one isn't there, nothing is noticed.
namespace vtl {

struct ANRProcessData {
    std::string condition, shortMessage, longMessage, stackTrace;
    std::int32_t pid = 0;
    std::string tag;
    std::int32_t uid = 0;
};

struct ThreadData {
    std::string name;
    std::int64_t id = 0;
    bool isAlive = true, isInterrupted = false;
    std::string state, stackTrace;
};

// A freeze of the main thread.
struct ANRData {
    std::vector<ANRProcessData> anrProcessData;
    std::vector<ThreadData> threadData;
};

class IANRWatchdog {
public:
    virtual ~IANRWatchdog() = default;
    // Calls back on a thread of its own, once for each freeze.
    virtual void Start(std::function<void(const ANRData&)> onANR, std::chrono::milliseconds timeoutInterval,
                       std::chrono::milliseconds dataPollingInterval) = 0;
};

// For systems on which the game outlives a crash in native code for long enough to tell of it.
class INativeCrashHandler {
public:
    virtual ~INativeCrashHandler() = default;
    engine::ConcurrentEvent<> NativeExceptionCaughtEvent;
};

} // namespace vtl
