#pragma once

#include "Engine/Interface/UIImage.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/Screens/Account/SocialLoginButton.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

#include <string>

namespace vtl {

// Tells why the player has to sign in, and goes on with what they wanted once they have.
class LoginPopup : public PopupFor<LoginPopupRequest> {
public:
    FIELDS(PopupFor, _icon, _descriptionText, _errorText, _socialLoginButton)

    std::string GetAnalyticsScreenName() const override { return "pellor_login"; }

protected:
    void OnInitialized() override;
    void OnPopupOpen(LoginPopupRequest& request) override;
    void OnPopupClose(bool) override { _subscriptions.Clear(); }

private:
    void UpdateContent();
    void OnStateChanged();

    engine::Ref<engine::UIImage> _icon;
    engine::Ref<VTLText> _descriptionText;
    engine::Ref<engine::SceneObject> _errorText;
    engine::Ref<SocialLoginButton> _socialLoginButton;
    Subscriptions _subscriptions;
};

} // namespace vtl
