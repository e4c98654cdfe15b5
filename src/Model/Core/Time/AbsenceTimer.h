#pragma once

#include "Engine/Base/DateTime.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <optional>
#include <utility>

namespace vtl {

// Measures on the trusted clock how long the game was in the background.
class AbsenceTimer {
public:
    // To be told of every pause and return. True for a return after more than so many seconds.
    bool IsBackAfter(bool paused, double seconds) {
        const auto now = AntiCheatDateTime::GetUtcNow();
        const auto pauseTime = std::exchange(_pauseTime, paused ? std::optional(now) : std::nullopt);
        return !paused && pauseTime && (now - *pauseTime).GetTotalSeconds() > seconds;
    }

private:
    std::optional<engine::DateTime> _pauseTime;
};

} // namespace vtl
