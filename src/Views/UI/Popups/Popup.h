#pragma once

#include "Foundation/Utilities/Subscriptions.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Views/UI/Popups/BasePopup.h"
#include "Views/UI/Popups/PopupViewModel.h"

#include <concepts>
#include <memory>

namespace vtl {

class PopupManager;

// The view of a popup request. One is made for each class when it is first needed, and shows all requests of that
// class one after the other.
class Popup : public BasePopup {
public:
    // Through the popup manager. Nothing happens while it shows no request.
    void ClosePopup() { ClosePopup(!CanPlayCloseAnimation()); }
    void ClosePopup(bool instant);
    void Refill(); // anew, as when a price has changed; a finger on its way buys nothing

    // Null while it is closed; still there in OnPopupClosed.
    const std::shared_ptr<PopupRequest>& GetPopupRequest() const { return _request; }

    // Whether the player still looks around the island behind it.
    virtual bool LetsCameraMove() const { return false; }

protected:
    // Any manager of the game, and any view of the scene. From OnInitialized on.
    Game& GetGame() const { return *_game; }
    const PopupViewModel& GetViews() const { return *_popupViewModel; }
    PopupManager& GetPopupManager() const;

    // Closes the request that is shown now, whatever the view shows by the time of the call.
    engine::Callback<> GetCloser();
    void CloseAfter(const engine::Callback<>& action); // which may ask for another popup of this class

    virtual void OnInitialized() {} // once, before it opens for the first time

    // For OnPopupOpen, where prices depend on a sale: the popup is filled in anew whenever the event is raised.
    template <class... A>
    void RefillAfter(engine::Event<A...>& event) {
        _whileFilled.AddPlain(event, [this] { Refill(); });
    }

    bool CanPressModalBackground() const override { return IsDismissable(PopupDismissableType::ModalBackground); }
    bool CanPressBackButton() const override { return IsDismissable(PopupDismissableType::BackButton); }
    void OnHandleCloseClicked() override;

private:
    friend class PopupCache;
    friend class PopupManagerView;

    void Initialize(Game& game, const PopupViewModel& popupViewModel);
    void OpenPopup(std::shared_ptr<PopupRequest> request);
    void AfterClosed() final { _request = nullptr; }
    bool IsDismissable(PopupDismissableType way) const { return CanCloseManually() && _request->IsDismissable(way); }

    Game* _game = nullptr;
    const PopupViewModel* _popupViewModel = nullptr;
    std::shared_ptr<PopupRequest> _request;
    Subscriptions _whileFilled;
};

// What the popups of features derive from. They are registered with AddPopup.
template <std::derived_from<PopupRequest> T>
class PopupFor : public Popup {
public:
    using Request = T;

protected:
    // Fills in what it shows. If that fails, it is logged and the popup closes.
    virtual void OnPopupOpen(T& request) = 0;
    T& GetRequest() const { return static_cast<T&>(*GetPopupRequest()); }

    void FillIn() override {
        const auto request = GetPopupRequest(); // it may close itself meanwhile
        OnPopupOpen(static_cast<T&>(*request));
    }
};

// A popup that the player can't close while it is not interactable, as during a purchase.
template <std::derived_from<PopupRequest> T>
class ToggleableInteractionPopup : public PopupFor<T> {
protected:
    bool CanCloseManually() const override { return PopupFor<T>::CanCloseManually() && this->IsInteractable(); }

    void FillIn() override {
        this->SetInteractable(true);
        PopupFor<T>::FillIn();
    }
};

} // namespace vtl
