#include "Model/Core/Trackers/EngagementTracker.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <utility>

namespace vtl {

EngagementTracker::EngagementTracker(RoutineRunner& runner) : _lastEventSentTime(AntiCheatDateTime::GetUtcNow()) {
    runner.StartRoutine(EngagementEventRoutine());
}

void EngagementTracker::ApplicationPaused(bool paused) {
    if (paused) {
        SendEngagementEvent();
    } else {
        _lastEventSentTime = AntiCheatDateTime::GetUtcNow();
    }
}

void EngagementTracker::Release() {
    if (!engine::Application::Get().IsPaused()) {
        SendEngagementEvent();
    }
}

engine::Routine EngagementTracker::EngagementEventRoutine() {
    while (true) {
        SendEngagementEvent();
        co_yield engine::RealSeconds(EventWaitTimeSeconds);
    }
}

void EngagementTracker::SendEngagementEvent() {
    const auto now = AntiCheatDateTime::GetUtcNow();
    const double milliseconds = (now - std::exchange(_lastEventSentTime, now)).GetTotalMilliseconds();
    if (milliseconds > 0) {
        Analytics::LogEvent("qv_engagement", {{"value", std::int64_t(milliseconds)}});
    }
}

} // namespace vtl
