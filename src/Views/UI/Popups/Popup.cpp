/*
 * Ties a popup to the request it shows. OpenPopup stores the request and opens the window, while
 * closing goes through the PopupManager with that same request.
 */
#include "Views/UI/Popups/Popup.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/Newcomers.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/UI/Audio/AudioManager.h"

namespace vtl {

void Popup::Initialize(Game& game, const PopupViewModel& popupViewModel) {
    _game = &game;
    _popupViewModel = &popupViewModel;
    BasePopup::Initialize();
    OnInitialized();
}

PopupManager& Popup::GetPopupManager() const {
    return _game->Get<PopupManager>();
}

void Popup::OpenPopup(std::shared_ptr<PopupRequest> request) {
    _request = std::move(request);
    _whileFilled.Clear();
    OpenInternal();
}

void Popup::Refill() {
    if (IsOpen() && !IsClosing()) {
        engine::Newcomers::Get().Add(GetObject());
        _whileFilled.Clear();
        // Serves to undo the last filling here, so an override has to cope with running while the
        // popup stays open.
        OnPopupClosed();
        FillIn();
    }
}

void Popup::ClosePopup(bool instant) {
    if (IsOpen() && !IsClosing()) {
        GetPopupManager().ClosePopup(_request, instant);
    }
}

engine::Callback<> Popup::GetCloser() {
    // Remembers the request shown now, not the popup, so a late call does not close a later
    // request shown in the same popup.
    return {this, [this, shown = std::weak_ptr(_request)] {
                if (const auto request = shown.lock(); GetPopupManager().IsPopupRequested(request)) {
                    GetPopupManager().ClosePopup(request, !CanPlayCloseAnimation());
                }
            }};
}

void Popup::CloseAfter(const engine::Callback<>& action) {
    // Taken before the action, which may put another request into `_request`.
    const engine::Callback<> close = GetCloser();
    engine::Guard(GetObject().GetName(), [&] { action(); });
    close();
}

void Popup::OnHandleCloseClicked() {
    AudioManager::PlayClip(Clip::PopupClose);
    ClosePopup();
}

} // namespace vtl
