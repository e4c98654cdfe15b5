/*
 * Follows the manager's events to keep the screen in step with its open requests. Opening takes
 * the focus from the popup on top, a change of the current request puts that request into its
 * view, and closing undoes what showing it had set up. The manager's list says what should be open
 * and _openedPopupRequests what has been given room here; the two can differ in the middle of a
 * change, so the handlers check them before they act. Much of what they call can open or close
 * further popups, which is why requests are copied and conditions checked again.
 */
#include "Views/UI/Popups/PopupManagerView.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Popups/PopupModalBackground.h"

#include <algorithm>
#include <cstdint>

namespace vtl {
namespace {

void BringToFront(const engine::Component& component) {
    component.GetObject().SetSiblingIndex(SIZE_MAX);
}

bool LiesAbove(const engine::Component& a, const engine::Component& b) {
    return a.GetObject().GetSiblingIndex() > b.GetObject().GetSiblingIndex();
}

bool IsAmong(const std::vector<std::shared_ptr<PopupRequest>>& requests, const std::shared_ptr<PopupRequest>& request) {
    return std::ranges::find(requests, request) != requests.end();
}

} // namespace

void PopupManagerView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _modalBackground);
    ReadField(engine::FieldSource(binder, "."), _canvasGroup);
}

void PopupManagerView::Initialize(Game& game, const PopupViewModel& popupViewModel) {
    _popupManager = &game.Get<PopupManager>();
    _hudRegionUpdater = &popupViewModel.Get<HUDRegionUpdater>();
    _inputDisableRequestHandler = &popupViewModel.Get<InputDisableRequestHandler>();
    _inputDisableRequestHandler->RegisterInputHandler(*this);
    // The cache has to exist before the subscriptions below, since the handlers look views up in
    // it.
    _cache.emplace(game, popupViewModel, GetObject());
    _popupManager->CurrentPopupChangedEvent.Subscribe(this, &PopupManagerView::OnCurrentPopupChanged);
    _popupManager->PopupOpenedEvent.Subscribe(this, &PopupManagerView::OnPopupOpened);
    _popupManager->PopupClosedEvent.Subscribe(this, &PopupManagerView::OnPopupClosed);
    // Catches up with requests opened before this view listened. It walks a copy, as showing one
    // may change the manager's list, and skips those that a handler has shown meanwhile.
    for (const Request& request : std::vector(_popupManager->GetOpenedPopupRequests())) {
        if (!IsAmong(_openedPopupRequests, request)) {
            OnPopupOpened(request);
            OnCurrentPopupChanged(request);
        }
    }
}

void PopupManagerView::OnUpdate() {
    if (_popupManager) {
        _popupManager->CloseInvalidPopups();
    }
}

void PopupManagerView::OnDestroyed() {
    if (_popupManager) {
        _popupManager->OnViewDestroyed();
    }
}

Popup* PopupManagerView::GetTopPopup() const {
    return IsShowingPopup() ? _cache->FindPopup(*_openedPopupRequests.back()) : nullptr;
}

Popup* PopupManagerView::GetPreviousPopup() const {
    const Request& previous = _popupManager->GetPreviousPopupRequest();
    return previous ? _cache->FindPopup(*previous) : nullptr;
}

void PopupManagerView::EnableInput() {
    _canvasGroup->SetInteractable(true);
}

void PopupManagerView::DisableInput() {
    _canvasGroup->SetInteractable(false);
}

bool PopupManagerView::TakesInput() const {
    return _canvasGroup->IsInteractable();
}

void PopupManagerView::OnPopupOpened(const Request& request) {
    // A request joins _openedPopupRequests only in MakeRoom, so until then the top popup is the
    // one that the new request will cover.
    if (Popup* top = GetTopPopup(); top && IsAmong(_popupManager->GetOpenedPopupRequests(), request)) {
        top->SetFocus(false);
    }
}

void PopupManagerView::OnCurrentPopupChanged(const Request& changed) {
    const Request request = changed; // the manager's own may go meanwhile
    if (IsSceneClosing() || !IsAmong(_popupManager->GetOpenedPopupRequests(), request)) {
        return;
    }
    Popup* popup = _cache->GetPopup(*request);
    const bool isShown = popup && engine::Guard(popup->GetObject().GetName(), [&] {
                             MakeRoom(*popup, request);
                             Open(*popup, request);
                         });
    // Reached both when there is no view and when making room or opening failed.
    if (!isShown) {
        _popupManager->GiveUp(request);
    }
}

void PopupManagerView::MakeRoom(Popup& popup, const Request& request) {
    // A request that becomes current again, after the one above it closed, is in the list already.
    // Background and HUD are thus asked for once per request, to match the single release in
    // OnPopupClosed.
    if (!IsAmong(_openedPopupRequests, request)) {
        _openedPopupRequests.push_back(request);
        if (request->ShowsModalBackground()) {
            _modalBackground->Show(popup);
            // The background goes to the front first and the popup after it, which leaves the
            // background right below the popup and above the older ones.
            BringToFront(*_modalBackground);
        }
        _hudRegionUpdater->RequestHide(request->GetHiddenHudRegion(), request->DisappearsFast());
        UpdateCameraLock();
    }
    // One that closes stays above the one that it uncovers.
    const Popup* previous = GetPreviousPopup();
    // Say the previous popup is closing at index 3 and this one is at 2, or not open: this one
    // comes to the front, then the previous one goes above it again. If this one is open at 4
    // already, it simply stays above.
    const bool staysAbove = previous && previous->IsClosing() && !(popup.IsOpen() && LiesAbove(popup, *previous));
    BringToFront(popup);
    if (staysAbove) {
        BringToFront(*previous);
    }
}

// Keys and the wheel would move them behind whatever covers them.
void PopupManagerView::UpdateCameraLock() {
    // One popup that holds the camera is enough, even if it isn't on top.
    const bool isCovered = std::ranges::any_of(_openedPopupRequests, [this](const Request& request) {
        const Popup* popup = _cache->FindPopup(*request);
        return popup && !popup->LetsCameraMove();
    });
    // Acts only on a change: with two covering popups open, closing the first keeps the lock, and
    // closing the second drops it.
    if (isCovered != (_cameraLock != nullptr)) {
        _cameraLock = isCovered ? _inputDisableRequestHandler->Lock(
                                      {InputDisableRequestSource::PopupManager,
                                       InputHandlerFlags::IslandCamera | InputHandlerFlags::WorldMapCamera})
                                : nullptr;
    }
}

void PopupManagerView::Open(Popup& popup, const Request& request) {
    // The view already shows this very request, as when a popup above it has closed. It only needs
    // the focus back; opening it anew would fill it in again.
    if (popup.IsOpen() && !popup.IsClosing() && popup.GetPopupRequest() == request) {
        popup.SetFocus(true);
        return;
    }
    // One view serves all requests of its class, so whatever it still shows has to end at once,
    // without an animation, before the next request goes in.
    popup.CloseInternal(true);
    // Its closing may have called somebody who asked for it again, or who closed this request.
    if (!popup.IsOpen() && IsAmong(_openedPopupRequests, request)) {
        popup.OpenPopup(request);
        PopupShownEvent.Raise(popup);
    }
}

void PopupManagerView::OnPopupClosed(const Request& closed, bool instant) {
    // The erasure below may drop the entry that the reference points to; the copy keeps the
    // request alive to the end.
    const Request request = closed;
    Popup* popup = _cache->FindPopup(*request);
    // The erasure is also the test: a request that was never given room here erases nothing, and
    // so releases no background or HUD region that it didn't take.
    if (IsSceneClosing() || !popup || std::erase(_openedPopupRequests, request) == 0) {
        return;
    }
    if (request->ShowsModalBackground()) {
        _modalBackground->Hide(*popup);
    }
    _hudRegionUpdater->RequestShow(request->GetHiddenHudRegion(), false);
    UpdateCameraLock();
    // The view may show another request of its class by now, and then it must stay open.
    if (popup->GetPopupRequest() == request) {
        popup->CloseInternal(instant);
    }
    // The top request can belong to the same view as the closed one, when both are of one class.
    // That view isn't given the focus here, as it may just be closing.
    if (Popup* top = GetTopPopup(); top && top != popup) {
        top->SetFocus(true);
    }
    PopupHiddenEvent.Raise(*popup);
}

} // namespace vtl
