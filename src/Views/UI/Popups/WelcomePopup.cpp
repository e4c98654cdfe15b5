/*
 * Works without a PopupManager, so it tells the modal background itself when it comes and goes.
 * Initialize must run before Open and Close, which both use that background.
 */
#include "Views/UI/Popups/WelcomePopup.h"

#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Popups/PopupModalBackground.h"

namespace vtl {

void WelcomePopup::Initialize(PopupModalBackground& modalBackground) {
    _modalBackground = &modalBackground;
    BasePopup::Initialize();
}

void WelcomePopup::Open() {
    // Close removes one entry from the background, so an open popup mustn't enter twice. One that
    // is closing has had its entry removed by Close and needs a new one.
    if (!IsOpen() || IsClosing()) {
        _modalBackground->Show(*this);
    }
    OpenInternal();
}

void WelcomePopup::Close(bool instant) {
    _modalBackground->Hide(*this);
    CloseInternal(instant);
}

void WelcomePopup::OnHandleCloseClicked() {
    AudioManager::PlayClip(Clip::PopupClose);
    Close(false);
}

} // namespace vtl
