#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"

namespace vtl {

class RoutineRunner;

// Reports the time that the game is on the screen: once a minute, and the rest when it leaves or ends.
class EngagementTracker : public engine::Subscriber {
public:
    static constexpr double EventWaitTimeSeconds = 60; // of real time

    explicit EngagementTracker(RoutineRunner& runner);

    void ApplicationPaused(bool paused);
    void Release();

private:
    engine::Routine EngagementEventRoutine();
    void SendEngagementEvent();

    engine::DateTime _lastEventSentTime;
};

} // namespace vtl
