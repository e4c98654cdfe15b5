#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Component.h"
#include "Views/UI/Scenes/AbsenceTimer.h"

namespace vtl {

class CriticalProcesses;
class Game;

// Goes through the whole start again after a long absence, or when somebody asks for it. Never in the middle of a
// critical process: a request waits for its end, a return from the background does without.
class SessionRestarter : public engine::Component {
public:
    void Initialize(const Game& game, engine::Callback<> restart);

    void RequestSessionRestart();
    bool CanRestartSession() const;

private:
    void ApplicationPause(bool paused);
    void TryRestartSession();

    const Game* _game = nullptr;
    engine::Callback<> _restart; // empty once it was called
    AbsenceTimer _absence;
};

} // namespace vtl
