/*
 * Brings in a character first and lets it speak only once it is there. Opening just mirrors the
 * character if asked and starts its entrance; the balloon is filled later, when the character's
 * event reports Showing. Closing hides both, and the closed hook then puts both away at once,
 * which is also the state set up at initialization.
 */
#include "Views/Screens/Common/Popups/CharacterWithMessagePopup.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"

namespace vtl {

void CharacterWithMessagePopup::OnInitialized() {
    OnPopupClosed();
    _character->VisibilityStateChangedEvent.Subscribe(this, &CharacterWithMessagePopup::OnCharacterVisibilityChanged);
}

void CharacterWithMessagePopup::OnPopupOpen(CharacterWithMessagePopupRequest& request) {
    SetFlipped(_character->GetTransform(), request.IsCharacterMirrored());
    _character->ShowCharacter(request.GetCharacterType());
}

void CharacterWithMessagePopup::OnCharacterVisibilityChanged(VisibilityStatus status) {
    if (status == VisibilityStatus::Showing) {
        const auto& request = GetRequest();
        // Without a button text the balloon falls back to the "ok" key. Its button leads to
        // OnCloseClicked.
        _speechBalloon->ShowSpeechBalloon({request.GetTitleText(),
                                           request.GetBodyText(),
                                           request.GetButtonText() ? request.GetButtonText() : Localization::Key("ok"),
                                           {this, &CharacterWithMessagePopup::OnCloseClicked}});
    }
}

void CharacterWithMessagePopup::OnPopupClose(bool) {
    _character->Hide();
    _speechBalloon->HideSpeechBalloon();
}

void CharacterWithMessagePopup::OnPopupClosed() {
    _character->HideInstant();
    _speechBalloon->HideInstant();
}

} // namespace vtl
