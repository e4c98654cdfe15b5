/*
 * Runs an endless routine that probes the server, remembers the result and hands it to the game
 * state. The state handed over describes the time that has just passed, not the time to come.
 */
#include "Model/Services/Diagnostics/NetworkStateTracker.h"

#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Model/Services/GameServer/VTLWebRequest.h"

namespace vtl {

NetworkStateTracker::NetworkStateTracker(RoutineRunner& runner, GameState& gameState)
    : _routineRunner(runner),
      _gameState(gameState),
      _routine(ProbeForEver()) {
    _routineRunner.StartRoutine(_routine);
}

void NetworkStateTracker::ApplicationPause(bool paused) {
    // On a pause the time until now belongs to the last probed state; on the return the time away
    // was background.
    _gameState.TrackNetworkConnectionState(paused ? _lastState : NetworkConnectionState::Background);
}

void NetworkStateTracker::ApplicationQuit() {
    _gameState.TrackNetworkConnectionState(_lastState);
    _routineRunner.StopRoutine(_routine);
}

engine::Routine NetworkStateTracker::ProbeForEver() {
    while (true) {
        co_yield Probe();
        _gameState.TrackNetworkConnectionState(_lastState);
        co_yield engine::Seconds(WaitTime);
    }
}

// A server that answers with an error was reached all the same.
engine::Routine NetworkStateTracker::Probe() {
    constexpr int TimeoutSeconds = 5;
    bool isReached = false;
    if (const std::string server = GetServerAddress("game"); !server.empty()) {
        VTLWebRequest request("NetworkStateTracker", server + "/time.html", {}, TimeoutSeconds);
        co_yield request.SendWebRequest();
        // A 503 therefore counts as online, while an error with code 0 counts as offline, as does
        // an empty server address.
        isReached = !request.GetError() || request.GetError()->responseCode > 0;
    }
    _lastState = isReached ? NetworkConnectionState::Online : NetworkConnectionState::Offline;
}

} // namespace vtl
