/*
 * Keeps one flag for the question whether to quit. RequestQuitGame sets it and raises the event,
 * whose follower gets the popup from GetPopupRequest; the popup's buttons lead back to
 * AcceptRequest or DenyRequest, which both clear it.
 */
#include "Model/Core/Device/GameQuitter.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Routines/ApplicationLifecycleEvents.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Model/Core/Popups/GenericPopupRequest.h"

#include <utility>

namespace vtl {

GameQuitter::GameQuitter() {
    ApplicationLifecycleEvents::ApplicationPausedEvent().Subscribe(this, &GameQuitter::OnApplicationPaused);
}

// Who leaves by the phone's own key needn't be asked on coming back.
void GameQuitter::OnApplicationPaused(bool paused) {
    _hasQuitGameRequest = _hasQuitGameRequest && !paused;
}

void GameQuitter::RequestQuitGame() {
    // The old value decides: a second request while the first is open raises nothing.
    if (!std::exchange(_hasQuitGameRequest, true)) {
        RequestQuitGameEvent.Raise();
    }
}

std::shared_ptr<GenericPopupRequest> GameQuitter::GetPopupRequest() {
    auto request = std::make_shared<GenericPopupRequest>("quit_game_confirm");
    request->SetTexts(Localization::Key("confirm_exit.title"), Localization::Key("confirm_exit.body"))
        .SetDismissable(PopupDismissableType::All, {this, &GameQuitter::DenyRequest})
        .SetLeftOkButton({this, &GameQuitter::AcceptRequest})
        .SetRightCancelButton({this, &GameQuitter::DenyRequest});
    return request;
}

void GameQuitter::AcceptRequest() {
    // Quit only sends the game to the background, so a flag left set could silence the next
    // request.
    _hasQuitGameRequest = false;
    VTLApp::Quit();
}

} // namespace vtl
