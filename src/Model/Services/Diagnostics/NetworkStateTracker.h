#pragma once

#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Model/Core/GameState/GameState.h"

namespace vtl {

class RoutineRunner;

// Splits the time of play into online, offline and background, by knocking at the game's server now and then.
class NetworkStateTracker : public engine::Subscriber {
public:
    static constexpr double WaitTime = 300; // seconds

    NetworkStateTracker(RoutineRunner& runner, GameState& gameState);

    void ApplicationPause(bool paused);
    void ApplicationQuit();

private:
    engine::Routine ProbeForEver();
    engine::Routine Probe();

    RoutineRunner& _routineRunner;
    GameState& _gameState;
    NetworkConnectionState _lastState = NetworkConnectionState::Undetermined;
    engine::Routine _routine;
};

} // namespace vtl
