/*
 * Calls a stored restart callback at a moment when no critical process runs. A direct request
 * subscribes to changes of the critical processes and tries again at each one, while a return from
 * a long absence is dropped if a process is running at that moment. Initialize has to come first,
 * since the other methods read the game it stores.
 */
#include "Views/UI/Scenes/SessionRestarter.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Start/StartProperties.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/ApplicationLifecycleEvents.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Model/Features/Offers/OfferAnnouncer.h"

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
    // The timer is asked first so that it hears of each pause and return, even while the flag is
    // off.
    if (_absence.IsBackAfter(paused, seconds) && GetSection<FeatureFlagProperties>(*_game).sessionRestarterEnabled &&
        CanRestartSession()) {
        _game->Get<OfferAnnouncer>().OnScreenClosing();
        StartRoutine(RestartAfterAd());
    }
}

// If one greets the player, it begins with the next frame.
engine::Routine SessionRestarter::RestartAfterAd() {
    co_yield engine::NextFrame();
    RequestSessionRestart();
}

void SessionRestarter::TryRestartSession() {
    if (CanRestartSession()) {
        // The member is emptied before the callback runs.
        std::exchange(_restart, nullptr)();
    }
}

} // namespace vtl
