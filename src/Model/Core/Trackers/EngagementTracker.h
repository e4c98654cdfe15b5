#pragma once

#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"

namespace vtl {

class RoutineRunner;

// Reports the time that the game is on the screen: once a minute, and the rest when it leaves or ends. While the device
// sleeps nobody plays, whatever is open.
class EngagementTracker : public engine::Subscriber {
public:
    static constexpr double EventWaitTimeSeconds = 60; // of real time

    explicit EngagementTracker(RoutineRunner& runner);

    void ApplicationPaused(bool paused);
    void Release() { SendEngagementEvent(); }

private:
    engine::Routine EngagementEventRoutine();
    void SendEngagementEvent();

    double _lastEventSentTime; // in the time of the frames
};

} // namespace vtl
