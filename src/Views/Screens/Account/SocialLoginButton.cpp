/*
 * Drives one button that logs in while the player is logged out, and logs out otherwise.
 * Initialize() has to run before the other methods, as they read the manager it stores. From then
 * on every state change of the manager leads to UpdateContent(), which redraws the whole button.
 */
#include "Views/Screens/Account/SocialLoginButton.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Views/UI/Buttons/VTLButton.h"

namespace vtl {

void SocialLoginButton::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _button, _loggedInSprite, _loggedOutSprite);
}

void SocialLoginButton::Initialize(SocialLoginManager& socialLoginManager) {
    _socialLoginManager = &socialLoginManager;
    socialLoginManager.StateChangedEvent.Subscribe(this, &SocialLoginButton::UpdateContent);
    // The event only reports later changes, so the first look is drawn here.
    UpdateContent();
}

void SocialLoginButton::UpdateContent() {
    const bool isLoggedIn = _socialLoginManager->IsLoggedIn();
    _button->SetInteractable(!_socialLoginManager->IsBusy());
    _button->SetInteractableStyle(isLoggedIn ? ButtonStyleType::RectangleLarge_Red
                                             : ButtonStyleType::RectangleLarge_Green);
    _button->SetIcon(isLoggedIn ? _loggedInSprite : _loggedOutSprite);
    _button->SetText(
        isLoggedIn ? Localization::Key("log_out")
                   : Localization::Format(Localization::Key("login_with_x"), {_socialLoginManager->GetSocialName()}));
}

void SocialLoginButton::OnClicked() {
    // Asked again at the click, since the button looks as it did at the last state change.
    if (!_socialLoginManager->IsBusy()) {
        _socialLoginManager->IsLoggedIn() ? _socialLoginManager->Logout() : _socialLoginManager->Login();
    }
}

} // namespace vtl
