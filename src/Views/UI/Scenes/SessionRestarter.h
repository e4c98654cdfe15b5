#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"
#include "Model/Core/Time/AbsenceTimer.h"

namespace vtl {

class CriticalProcesses;
class Game;

// Goes through the whole start again after a long absence, or when somebody asks for it. Never in the middle of a
// critical process: a request waits for its end, a return from the background does without. Only the ad for a player
// who comes back goes first.
class SessionRestarter : public engine::Component {
public:
    void Initialize(const Game& game, engine::Callback<> restart);

    void RequestSessionRestart();
    bool CanRestartSession() const;

private:
    void ApplicationPause(bool paused);
    engine::Routine RestartAfterAd();
    void TryRestartSession();

    const Game* _game = nullptr;
    engine::Callback<> _restart; // empty once it was called
    AbsenceTimer _absence;
};

} // namespace vtl
