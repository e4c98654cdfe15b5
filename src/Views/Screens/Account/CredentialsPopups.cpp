/*
 * Hands what the player typed to SocialLoginManager, which does the signing in and the
 * registering. Both confirm handlers pass along WaitForBackend, made for the popup itself, to
 * cover the time until the answer.
 */
#include "Views/Screens/Account/CredentialsPopups.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Views/Screens/Account/WaitForBackend.h"

namespace vtl {

void PellorUserPassLoginPopup::OnPopupOpen(PellorUserPassLoginPopupRequest&) {
    _bodyText->SetLocalizedString(
        Localization::Format(Localization::Key("login_text"), {GetGame().Get<SocialLoginManager>().GetSocialName()}));
}

void PellorUserPassLoginPopup::OnConfirmButtonClicked() {
    GetGame().Get<SocialLoginManager>().LoginWithPassword(_usernameField->GetText(), _passwordField->GetText(),
                                                          WaitForBackend(*this, GetPopupManager()));
}

void PellorUserPassLoginPopup::OnRegisterClicked() {
    GetGame().Get<SocialLoginManager>().Register();
}

void PellorRegisterPopup::OnConfirmButtonClicked() {
    // The toggle's state goes along as an argument. An unticked one does not stop the call here,
    // so the answer to it has to come from the manager.
    GetGame().Get<SocialLoginManager>().RegisterWithPassword(_usernameField->GetText(), _passwordField->GetText(),
                                                             _touToggle->IsActive(),
                                                             WaitForBackend(*this, GetPopupManager()));
}

} // namespace vtl
