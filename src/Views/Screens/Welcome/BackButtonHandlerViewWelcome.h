/*
 * Connects the back button to the popups of the welcome scene. The base class asks for the top
 * receiver, and this class answers with whatever popup the manager has open, or null.
 */
#pragma once

#include "Model/Core/Device/GameQuitter.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Views/Screens/Welcome/WelcomeScenePopupManagerView.h"
#include "Views/UI/Popups/BackButtonHandlerView.h"
#include "Views/UI/Popups/BasePopup.h"

namespace vtl {

class BackButtonHandlerViewWelcome : public BackButtonHandlerViewBase {
public:
    // The manager is stored before the base class starts, since both overrides below dereference
    // it.
    void Initialize(GameQuitter& gameQuitter, WelcomeScenePopupManagerView& popupManagerView) {
        _popupManagerView = &popupManagerView;
        BackButtonHandlerViewBase::Initialize(gameQuitter);
    }

protected:
    IBackButtonReceiver* GetTopReceiver() const override { return _popupManagerView->GetTopPopup(); }
    // Shown through the shared generic popup, so nothing happens while that one is already open.
    void OpenQuitGamePopup() override { _popupManagerView->ShowGenericPopup(*GetGameQuitter().GetPopupRequest()); }

private:
    engine::Ref<WelcomeScenePopupManagerView> _popupManagerView;
};

} // namespace vtl
