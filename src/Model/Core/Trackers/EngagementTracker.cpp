/*
 * Logs play time in spans that follow on from each other. The routine and the pause hook share one
 * timestamp, so no stretch is reported twice.
 */
#include "Model/Core/Trackers/EngagementTracker.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Analytics/Analytics.h"

#include <utility>

namespace vtl {
namespace {

double GetNow() {
    return engine::Application::Get().GetTime().unscaled;
}

} // namespace

EngagementTracker::EngagementTracker(RoutineRunner& runner) : _lastEventSentTime(GetNow()) {
    runner.StartRoutine(EngagementEventRoutine());
}

void EngagementTracker::ApplicationPaused(bool paused) {
    if (paused) {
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
    const double now = GetNow(), seconds = now - std::exchange(_lastEventSentTime, now);
    if (seconds > 0) {
        Analytics::LogEvent("qv_engagement", {{"value", std::int64_t(seconds * 1000)}});
    }
}

} // namespace vtl
