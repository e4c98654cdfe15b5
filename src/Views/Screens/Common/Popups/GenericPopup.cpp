/*
 * Hosts the same GenericPopupBody in two kinds of popup, one opened by a request to the
 * PopupManager and one opened directly. Each host gives the body a callback that closes just the
 * message it was made for, since a button's action may already have brought up another. When the
 * popup handles its own closing, it takes the closed action out of the body, closes, and then runs
 * it.
 */
#include "Views/Screens/Common/Popups/GenericPopup.h"

#include "Model/Core/Popups/PopupManager.h"
#include "Views/Screens/Common/Popups/GenericPopupBody.h"
#include "Views/UI/Audio/AudioManager.h"

namespace vtl {

void GenericPopup::VisitFields(engine::FieldBinder& binder) {
    PopupFor::VisitFields(binder);
    BIND_FIELDS(binder, _genericPopupBody);
}

void GenericPopup::OnPopupOpen(GenericPopupRequest& request) {
    // The request identifies the message. If the action has already closed it, it is no longer
    // requested, and neither the sound nor a second closing follows.
    const auto close = [manager = engine::Ref<PopupManager>(&GetPopupManager()), shown = GetPopupRequest()] {
        if (manager && manager->IsPopupRequested(shown)) {
            AudioManager::PlayClip(Clip::PopupClose);
            manager->ClosePopup(shown, false);
        }
    };
    _genericPopupBody->Show(request, close);
}

void GenericPopup::OnCloseClicked() {
    _genericPopupBody->OnCloseClicked();
}

// The action is taken first: closing may bring the next message into the same body.
void GenericPopup::OnHandleCloseClicked() {
    const auto closedAction = _genericPopupBody->TakeClosedAction();
    PopupFor::OnHandleCloseClicked();
    closedAction();
}

std::string GenericPopup::GetAnalyticsScreenName() const {
    return _genericPopupBody->GetAnalyticsScreenName();
}

void GenericPopupWelcome::VisitFields(engine::FieldBinder& binder) {
    WelcomePopup::VisitFields(binder);
    BIND_FIELDS(binder, _genericPopupBody);
}

void GenericPopupWelcome::Open(const GenericPopupRequest& request) {
    // The first message gets number 1. If its action opens another, the count is 2 by the time
    // this callback runs, so the newer message stays open.
    const auto close = [this, message = ++_messageCount] {
        if (message == _messageCount) {
            Close(false);
        }
    };
    _genericPopupBody->Show(request, {this, close});
    WelcomePopup::Open();
}

void GenericPopupWelcome::OnCloseClicked() {
    _genericPopupBody->OnCloseClicked();
}

void GenericPopupWelcome::OnHandleCloseClicked() {
    // Taken before closing, as in GenericPopup, because another Open would overwrite the body's
    // actions.
    const auto closedAction = _genericPopupBody->TakeClosedAction();
    WelcomePopup::OnHandleCloseClicked();
    closedAction();
}

std::string GenericPopupWelcome::GetAnalyticsScreenName() const {
    return _genericPopupBody->GetAnalyticsScreenName();
}

} // namespace vtl
