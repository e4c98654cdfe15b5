#include "Views/UI/Popups/BackButtonHandlerView.h"

#include "Engine/Input/Input.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Device/GameQuitter.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Popups/PopupManagerView.h"

namespace vtl {

void BackButtonHandlerViewBase::Initialize(GameQuitter& gameQuitter) {
    _gameQuitter = &gameQuitter;
    gameQuitter.RequestQuitGameEvent.Subscribe(this, &BackButtonHandlerViewBase::OpenQuitGamePopup);
    if (gameQuitter.HasQuitGameRequest()) {
        OpenQuitGamePopup();
    }
}

void BackButtonHandlerViewBase::OnUpdate() {
    if (!_gameQuitter || !engine::Application::Get().GetService<engine::Input>().WentDown(engine::Key::Escape)) {
        return;
    }
    if (IBackButtonReceiver* receiver = GetTopReceiver()) {
        receiver->OnBackButtonPressed();
    } else if (_gameQuitter->HasQuitGameRequest()) {
        OpenQuitGamePopup();
    } else {
        _gameQuitter->RequestQuitGame();
    }
}

void BackButtonHandlerViewGame::Initialize(GameQuitter& gameQuitter, PopupManagerView& popupManagerView) {
    _popupManagerView = &popupManagerView;
    BackButtonHandlerViewBase::Initialize(gameQuitter);
}

IBackButtonReceiver* BackButtonHandlerViewGame::GetTopReceiver() const {
    return _popupManagerView->GetTopPopup();
}

void BackButtonHandlerViewGame::OpenQuitGamePopup() {
    _popupManagerView->GetPopupManager().RequestInActiveSequence(GetGameQuitter().GetPopupRequest());
}

} // namespace vtl
