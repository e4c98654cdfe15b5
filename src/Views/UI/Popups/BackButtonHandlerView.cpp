/*
 * Looks for the escape key on each update and decides who gets it. The base class holds the order
 * of choices and the link to the GameQuitter; the game's class supplies the top popup, the quit
 * question and further reasons to ignore the key. A closed question is reported back as a denied
 * request.
 */
#include "Views/UI/Popups/BackButtonHandlerView.h"

#include "Engine/Input/Input.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Device/GameQuitter.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Popups/PopupManagerView.h"

#include <utility>

namespace vtl {

void BackButtonHandlerViewBase::Initialize(GameQuitter& gameQuitter) {
    _gameQuitter = &gameQuitter;
    gameQuitter.RequestQuitGameEvent.Subscribe(this, &BackButtonHandlerViewBase::OpenQuitGamePopup);
    // The event tells of later requests only, so one that is already pending is asked here.
    if (gameQuitter.HasQuitGameRequest()) {
        OpenQuitGamePopup();
    }
}

bool BackButtonHandlerViewBase::IsAskingToQuit() const {
    return _gameQuitter && _gameQuitter->HasQuitGameRequest();
}

bool BackButtonHandlerViewBase::HasKeys() const {
    const auto* system = GetObject().GetComponentInParents<engine::EventSystem>();
    // An object without an event system above it does not get the key, nor does one whose system
    // is not the current one.
    return system && system == engine::EventSystem::GetCurrent();
}

void BackButtonHandlerViewBase::OnUpdate() {
    const auto& input = engine::Application::Get().GetService<engine::Input>();
    if (!_gameQuitter || !input.WentDown(engine::Key::Escape) || !HasKeys()) {
        return;
    }
    // The popup on top comes first, and the quit question is itself requested as a popup. A
    // pending request has its question opened again; otherwise a new request is made, and
    // OpenQuitGamePopup is subscribed to RequestQuitGameEvent.
    if (IBackButtonReceiver* receiver = GetTopReceiver()) {
        receiver->OnBackButtonPressed();
    } else if (_gameQuitter->HasQuitGameRequest()) {
        OpenQuitGamePopup();
    } else {
        _gameQuitter->RequestQuitGame();
    }
}

void BackButtonHandlerViewGame::Initialize(GameQuitter& gameQuitter, PopupManagerView& popupManagerView,
                                           std::function<bool()> isTravelling) {
    _popupManagerView = &popupManagerView;
    _isTravelling = std::move(isTravelling);
    popupManagerView.GetPopupManager().PopupClosedEvent.Subscribe(this, &BackButtonHandlerViewGame::OnPopupClosed);
    // Comes last because it may call OpenQuitGamePopup at once, which needs `_popupManagerView`.
    // It also sets the quitter, from when on OnUpdate may reach HasKeys and call `_isTravelling`,
    // which must therefore not be empty.
    BackButtonHandlerViewBase::Initialize(gameQuitter);
}

bool BackButtonHandlerViewGame::HasKeys() const {
    return BackButtonHandlerViewBase::HasKeys() && _popupManagerView->TakesInput() && !_isTravelling();
}

IBackButtonReceiver* BackButtonHandlerViewGame::GetTopReceiver() const {
    return _popupManagerView->GetTopPopup();
}

void BackButtonHandlerViewGame::OpenQuitGamePopup() {
    _question = GetGameQuitter().GetPopupRequest();
    _popupManagerView->GetPopupManager().RequestInActiveSequence(_question);
}

// Others may close the question without an answer.
void BackButtonHandlerViewGame::OnPopupClosed(const std::shared_ptr<PopupRequest>& request, bool) {
    // Kept from OpenQuitGamePopup, so that the closing of another popup does not deny the request.
    if (request == _question) {
        GetGameQuitter().DenyRequest();
    }
}

} // namespace vtl
