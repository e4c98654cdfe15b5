#pragma once

#include "Engine/Scene/Component.h"

#include <functional>
#include <memory>

namespace vtl {

class GameQuitter;
class IBackButtonReceiver;
class PopupManagerView;
class PopupRequest;

// Gives the back key to the popup on top. Without one it asks whether the player wants to leave. What can't be touched
// doesn't get the key either.
class BackButtonHandlerViewBase : public engine::Component {
public:
    bool IsAskingToQuit() const;

protected:
    // A question that the scene before left open is asked at once.
    void Initialize(GameQuitter& gameQuitter);
    GameQuitter& GetGameQuitter() const { return *_gameQuitter; }

    virtual IBackButtonReceiver* GetTopReceiver() const = 0; // null if there is none
    virtual void OpenQuitGamePopup() = 0;
    virtual bool HasKeys() const; // not beneath an ad or a sheet of the phone

    void OnUpdate() override;

private:
    engine::Ref<GameQuitter> _gameQuitter;
};

class BackButtonHandlerViewGame : public BackButtonHandlerViewBase {
public:
    void Initialize(GameQuitter& gameQuitter, PopupManagerView& popupManagerView, std::function<bool()> isTravelling);

protected:
    IBackButtonReceiver* GetTopReceiver() const override;
    void OpenQuitGamePopup() override;
    bool HasKeys() const override;

private:
    void OnPopupClosed(const std::shared_ptr<PopupRequest>& request, bool instant);

    engine::Ref<PopupManagerView> _popupManagerView;
    std::function<bool()> _isTravelling;
    std::shared_ptr<PopupRequest> _question;
};

} // namespace vtl
