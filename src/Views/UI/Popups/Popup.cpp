#include "Views/UI/Popups/Popup.h"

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
    OpenInternal();
}

void Popup::ClosePopup(bool instant) {
    if (IsOpen() && !IsClosing()) {
        GetPopupManager().ClosePopup(_request, instant);
    }
}

void Popup::OnHandleCloseClicked() {
    AudioManager::PlayClip(Clip::PopupClose);
    ClosePopup();
}

} // namespace vtl
