/*
 * Declares a popup that joins a character view and a speech balloon, with a private handler that
 * links the appearance of the one to the text of the other.
 */
#pragma once

#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Characters/CharacterView.h"
#include "Views/UI/Characters/SpeechBalloonView.h"
#include "Views/UI/Popups/Popup.h"

#include <string>

namespace vtl {

// The character steps in first, then speaks.
class CharacterWithMessagePopup : public PopupFor<CharacterWithMessagePopupRequest> {
public:
    FIELDS(PopupFor, _character, _speechBalloon)

    std::string GetAnalyticsScreenName() const override { return "character_with_message"; }

protected:
    void OnInitialized() override;
    void OnPopupOpen(CharacterWithMessagePopupRequest& request) override;
    void OnPopupClose(bool instant) override;
    void OnPopupClosed() override;

private:
    void OnCharacterVisibilityChanged(VisibilityStatus status);

    // Both references are used without a null check, from OnInitialized on, so the popup's
    // template has to supply them.
    engine::Ref<CharacterView> _character;
    engine::Ref<SpeechBalloonView> _speechBalloon;
};

} // namespace vtl
