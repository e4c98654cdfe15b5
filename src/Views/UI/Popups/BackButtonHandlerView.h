#pragma once

#include "Engine/Scene/Component.h"

namespace vtl {

class GameQuitter;
class IBackButtonReceiver;
class PopupManagerView;

// Gives the back key to the popup on top. Without one it asks whether the player wants to leave.
class BackButtonHandlerViewBase : public engine::Component {
protected:
    // A question that the scene before left open is asked at once.
    void Initialize(GameQuitter& gameQuitter);
    GameQuitter& GetGameQuitter() const { return *_gameQuitter; }

    virtual IBackButtonReceiver* GetTopReceiver() const = 0; // null if there is none
    virtual void OpenQuitGamePopup() = 0;

    void OnUpdate() override;

private:
    bool HasKeys() const; // not beneath an ad or a sheet of the phone

    engine::Ref<GameQuitter> _gameQuitter;
};

class BackButtonHandlerViewGame : public BackButtonHandlerViewBase {
public:
    void Initialize(GameQuitter& gameQuitter, PopupManagerView& popupManagerView);

protected:
    IBackButtonReceiver* GetTopReceiver() const override;
    void OpenQuitGamePopup() override;

private:
    engine::Ref<PopupManagerView> _popupManagerView;
};

} // namespace vtl
