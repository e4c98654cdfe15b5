#include "Views/UI/Scenes/SessionRestarter.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Start/StartProperties.h"
#include "Foundation/Routines/ApplicationLifecycleEvents.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Time/CriticalProcesses.h"

#include <utility>

namespace vtl {

void SessionRestarter::Initialize(const Game& game, engine::Callback<> restart) {
    _game = &game;
    _restart = std::move(restart);
    ApplicationLifecycleEvents::ApplicationPausedEvent().Subscribe(this, &SessionRestarter::ApplicationPause);
}

void SessionRestarter::RequestSessionRestart() {
    _game->Get<CriticalProcesses>().HasProcessChangedEvent.Subscribe(this, &SessionRestarter::TryRestartSession);
    TryRestartSession();
}

bool SessionRestarter::CanRestartSession() const {
    return !_game->Get<CriticalProcesses>().HasCriticalProcess();
}

void SessionRestarter::ApplicationPause(bool paused) {
    const float seconds = GetSection<SessionRestarterProperties>(*_game).restartAfterReturnFromBackgroundSeconds;
    if (_absence.IsBackAfter(paused, seconds) && GetSection<FeatureFlagProperties>(*_game).sessionRestarterEnabled) {
        TryRestartSession();
    }
}

void SessionRestarter::TryRestartSession() {
    if (CanRestartSession()) {
        std::exchange(_restart, nullptr)();
    }
}

} // namespace vtl
