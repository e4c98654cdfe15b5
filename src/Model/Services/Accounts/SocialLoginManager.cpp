/*
 * Carries the player's account actions to the PellorServer and turns what comes back into popups,
 * localized error texts and StateChangedEvent. Login goes one of two ways by authentication type:
 * it switches social authentication on through the controller, or it requests a popup for name and
 * password. The password way runs through LoginWithPassword or RegisterWithPassword, then
 * FinishPasswordLogin, then a success message whose OK button closes the account popups. IsBusy
 * reads the two kept popup requests and _waitingForCallback; the link code methods don't touch
 * them.
 */
#include "Model/Services/Accounts/SocialLoginManager.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Device/Settings.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/Backend/PellorUtils.h"
#include "Model/Services/GameServer/SecurityUtils.h"
#include "Model/Services/GamesService/SocialServicesManager.h"

#include <utility>

namespace vtl {

using Localization::Key;

namespace {

// Two link errors have a text of their own; the general one covers whatever other code arrives.
LocalizedString DescribeLinkError(PellorAPIResponseCode code) {
    switch (code) {
    case PellorAPIResponseCode::LinkCodeInvalidOrExpired:
        return Key("link_invalid_or_expired");
    case PellorAPIResponseCode::LinkingSameAccountBlocked:
        return Key("link_same_account");
    default:
        return Key("social_code_error");
    }
}

// Builds the error callback that the link requests share: it logs, then hands the caller a text
// for the player. It captures what as a bare pointer, so pass a string literal or something else
// that outlives the request.
engine::Callback<const PellorErrorResponse&> TellLinkError(const char* what, SocialLoginManager::ErrorAction onError) {
    return [what, onError = std::move(onError)](const PellorErrorResponse& error) {
        LogErrorResponse(error, "SocialLoginManager", what);
        onError(DescribeLinkError(error.errorCode));
    };
}

// For codes the caller has no text for: the details go to the log under the popup's name, the
// player gets the general message.
LocalizedString DescribeUnhandledLoginError(const PellorErrorResponse& error, const char* popup) {
    LogErrorResponse(error, popup, "Unhandled login errorcode");
    return Key("social_code_error");
}

} // namespace

SocialLoginManager::SocialLoginManager(PellorServer& pellorServer, PopupManager& popups, Settings& settings,
                                       SocialServicesManager& socialServices)
    : _pellorServer(pellorServer),
      _popups(popups),
      _socialServices(socialServices) {
    // The event reports other settings too, so filter for the one that matters here.
    settings.SettingChangedEvent.Subscribe(this, [this](SettingType type) {
        if (type == SettingType::SocialAuthentication) {
            OnStateChanged();
        }
    });
    pellorServer.GetAPI().GetAuthenticationAPI().AuthenticatingStateChangedEvent.Subscribe(
        this, &SocialLoginManager::OnStateChanged);
    // GetDisplayName reads the cached account data, so a change there is a change of state.
    pellorServer.CachedMasterAccountDataChangedEvent.Subscribe(this, &SocialLoginManager::OnStateChanged);
    // Both opening and closing are watched, since IsBusy depends on whether the account popups are
    // requested.
    popups.PopupOpenedEvent.Subscribe(this, &SocialLoginManager::OnPopupChanged);
    popups.PopupClosedEvent.Subscribe(this, [this](const auto& request, bool) { OnPopupChanged(request); });
}

bool SocialLoginManager::IsLoggedIn() const {
    return _pellorServer.IsAuthenticated();
}

// Busy while a social sign-in waits for its answer or an account popup is requested, and as long
// as Game Center reports itself disabled for this session.
bool SocialLoginManager::IsBusy() const {
    return _waitingForCallback || IsRequested(_loginPopupRequest) || IsRequested(_registerPopupRequest) ||
           _socialServices.GetGameCenterService().IsGameCenterDisabledThisSession();
}

// A kept pointer alone proves nothing: it remains after the player has closed the popup, until
// CloseAccountPopups clears it or a new request replaces it. So the PopupManager is asked as well.
bool SocialLoginManager::IsRequested(const std::shared_ptr<PopupRequest>& request) const {
    return request && _popups.IsPopupRequested(request);
}

bool SocialLoginManager::HasConnectionFailure() const {
    return _pellorServer.GetAuthenticationController().HasConnectionFailure();
}

std::string SocialLoginManager::GetDisplayName() const {
    const auto& account = _pellorServer.GetCachedMasterAccountUserData();
    return account ? account->displayName : "";
}

PellorAuthenticationType SocialLoginManager::GetAuthenticationType() const {
    return _socialServices.GetSocialAuthenticationType();
}

LocalizedString SocialLoginManager::GetSocialName() const {
    return VTLGameConstants::GetSocialName(GetAuthenticationType());
}

void SocialLoginManager::OnPopupChanged(const std::shared_ptr<PopupRequest>& request) {
    // Compared by identity, so that other popups don't raise the event.
    if (request == _loginPopupRequest || request == _registerPopupRequest) {
        OnStateChanged();
    }
}

void SocialLoginManager::Login() {
    if (GetAuthenticationType() != PellorAuthenticationType::UsernamePassword) {
        // A second call while the first waits starts nothing; OnSocialAuthenticationToggled resets
        // the flag.
        if (!std::exchange(_waitingForCallback, true)) {
            _pellorServer.GetAuthenticationController().SetSocialAuthenticationAllowed(
                true, {this, &SocialLoginManager::OnSocialAuthenticationToggled},
                {this, &SocialLoginManager::OnSocialAuthenticationToggledError});
        }
    } else if (!IsRequested(_loginPopupRequest)) {
        // Kept so that IsBusy can ask about it and CloseAccountPopups can remove it. A request
        // that is no longer pending or open is replaced by a new one.
        _loginPopupRequest = std::make_shared<PellorUserPassLoginPopupRequest>();
        _popups.RequestInActiveSequence(_loginPopupRequest);
    }
    // Lets listeners read IsBusy again, which either way may have made true.
    OnStateChanged();
}

void SocialLoginManager::Register() {
    if (!IsRequested(_registerPopupRequest)) {
        _registerPopupRequest = std::make_shared<PellorRegisterPopupRequest>();
        _popups.RequestInActiveSequence(_registerPopupRequest);
    }
}

void SocialLoginManager::Logout() {
    const auto signOut = [this] {
        const engine::Callback onToggled(this, &SocialLoginManager::OnSocialAuthenticationToggled);
        // Success and failure share one callback: either way listeners read the state again, and a
        // failed sign-out shows no error popup.
        _pellorServer.GetAuthenticationController().SetSocialAuthenticationAllowed(false, onToggled, onToggled);
    };
    auto question = std::make_shared<GenericPopupRequest>("logout_confirm");
    question->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
        .SetTexts(Key("log_out"), Key("logout_confirm"))
        .SetBody2(Key("logout_warning"), TextStyleType::Default_Red)
        .SetLeftButton(
            {.style = ButtonStyleType::RectangleLarge_Red, .text = Key("log_out"), .action = {this, signOut}})
        .SetRightButton(Key("stay_logged_in"), {}, ButtonStyleType::RectangleLarge_Green);
    _popups.RequestInActiveSequence(question);
}

void SocialLoginManager::OnSocialAuthenticationToggled() {
    // Cleared before the event, so that listeners no longer find IsBusy true because of it.
    _waitingForCallback = false;
    OnStateChanged();
}

void SocialLoginManager::OnSocialAuthenticationToggledError() {
    // A sign-in the player cancelled is no error, so the state is reset without a popup.
    if (_pellorServer.GetAuthenticationController().HasPlayerCancelled()) {
        OnSocialAuthenticationToggled();
        return;
    }
    // Both must hold: a disabled Game Center doesn't explain the failure of another way to sign
    // in. Only this case gets its own body text.
    const bool isDisabled = GetAuthenticationType() == PellorAuthenticationType::GameCenter &&
                            _socialServices.GetGameCenterService().IsGameCenterDisabledThisSession();
    _popups.RequestInActiveSequence(
        GenericPopupRequest::PellorErrorPopup(isDisabled ? Key("gamecenter_disabled_body") : LocalizedString()));
    OnSocialAuthenticationToggled();
}

void SocialLoginManager::LoginWithPassword(const std::string& name, const std::string& password,
                                           const ErrorAction& onError) {
    // Signing in asks for no consent to terms, so true is passed where RegisterWithPassword passes
    // areTermsAccepted. A mistake found here is reported without a request to the server.
    if (const auto mistake = PellorUtils::ValidateUsernamePasswordInput(name, password, true)) {
        onError(*mistake);
        return;
    }
    const auto onSuccess = [this, name, onError](const auto&...) {
        FinishPasswordLogin(Localization::Format(Key("login_user_success"), {Localization::Verbatim(name)}), onError);
    };
    const auto onFailure = [onError](const PellorErrorResponse& error) {
        // An unknown name and a wrong password share one message, so the player isn't told which
        // of the two it was. Other codes are logged and get the general text.
        const bool isWrong = error.errorCode == PellorAPIResponseCode::AccountNotFound ||
                             error.errorCode == PellorAPIResponseCode::InvalidCredential;
        onError(isWrong ? Key("QVP_INVALID_USERNAME_OR_PASSWORD")
                        : DescribeUnhandledLoginError(error, "PellorUserPassLoginPopup"));
    };
    _pellorServer.GetAuthenticationController().AuthenticateUserName(name, SecurityUtils::ToHashedString(password),
                                                                     {this, onSuccess}, onFailure);
}

void SocialLoginManager::RegisterWithPassword(const std::string& name, const std::string& password,
                                              bool areTermsAccepted, const ErrorAction& onError) {
    if (const auto mistake = PellorUtils::ValidateUsernamePasswordInput(name, password, areTermsAccepted)) {
        onError(*mistake);
        return;
    }
    const auto onSuccess = [this, onError](const auto&...) {
        FinishPasswordLogin(Key("QVP_ACCOUNT_CREATED"), onError);
    };
    const auto onFailure = [this, name, password, onError](const PellorErrorResponse& error) {
        // Only a name that is taken leads on to a login with the same data. The password is
        // captured as typed, because LoginWithPassword checks and hashes it itself. If that login
        // works, the player gets its success message, otherwise the name is reported as a
        // duplicate.
        if (error.errorCode != PellorAPIResponseCode::AccountExists) {
            onError(DescribeUnhandledLoginError(error, "PellorRegisterPopup"));
            return;
        }
        // By an earlier try whose answer never came, it may be their own.
        LoginWithPassword(name, password, [onError](const LocalizedString&) { onError(Key("QVP_DUPLICATE_USER")); });
    };
    _pellorServer.GetAuthenticationController().RegisterUsernamePassword(name, SecurityUtils::ToHashedString(password),
                                                                         {this, onSuccess}, {this, onFailure});
}

// Sets the switch that Logout turns off, and shows the success message only when that has worked.
// If it fails, onError is called although the server has accepted name and password.
void SocialLoginManager::FinishPasswordLogin(const LocalizedString& message, const ErrorAction& onError) {
    _pellorServer.GetAuthenticationController().SetSocialAuthenticationAllowed(
        true, {this, [this, message] { UsernameLoginSuccess(message); }},
        [onError] { onError(Key("social_code_error")); });
}

void SocialLoginManager::UsernameLoginSuccess(const LocalizedString& message) {
    auto success = std::make_shared<GenericPopupRequest>("pellor_userpass_login_success");
    // Neither the background nor the back button closes this message, which leads the player to
    // the OK button and so to CloseAccountPopups.
    success->SetDismissable(PopupDismissableType::None)
        .SetTexts(Key("social_login"), message)
        .SetLeftOkButton({this, &SocialLoginManager::CloseAccountPopups});
    _popups.RequestInActiveSequence(success);
}

void SocialLoginManager::CloseAccountPopups() {
    for (auto* kept : {&_loginPopupRequest, &_registerPopupRequest}) {
        // The field is emptied before the removal, so that OnPopupChanged no longer matches the
        // request if closing it raises PopupClosedEvent. The change is then announced once, at the
        // end.
        if (const auto request = std::exchange(*kept, nullptr)) {
            _popups.RemovePopupRequest(request, false);
        }
    }
    OnStateChanged();
}

void SocialLoginManager::GetLinkCode(engine::Callback<const std::string&, engine::DateTime> onCode,
                                     const ErrorAction& onError) {
    const auto onAnswer = [onCode = std::move(onCode), onError](const GetAccountLinkCodeResponse& response) {
        const auto& link = response.linkCode;
        // An answer may come without a code; its response code then picks the error text. One
        // answer runs exactly one of the two callbacks.
        link.code.empty() ? onError(DescribeLinkError(response.responseCode))
                          : onCode(link.code, link.GetExpirationDateTime());
    };
    _pellorServer.GetAPI().GetUsersAPI().GetAccountLinkCode(
        onAnswer, TellLinkError("Failed to get account linking code", onError));
}

void SocialLoginManager::GetLinkCodeMetadata(const std::string& code,
                                             engine::Callback<const std::string&, std::int32_t> onPlayer,
                                             const ErrorAction& onError) {
    // An empty code gets the same text as an invalid or expired one, without asking the server.
    if (code.empty()) {
        onError(DescribeLinkError(PellorAPIResponseCode::LinkCodeInvalidOrExpired));
        return;
    }
    const auto onAnswer = [onPlayer = std::move(onPlayer), onError](const GetAccountLinkMetadataResponse& response) {
        const auto& player = response.accountLinkMetadata;
        // An answer that arrives can still carry a failure, so name and level are passed on only
        // if IsOK.
        response.IsOK() ? onPlayer(player.displayName, player.playerLevel)
                        : onError(DescribeLinkError(response.responseCode));
    };
    _pellorServer.GetAPI().GetUsersAPI().GetAccountLinkMetadata(
        code, onAnswer, TellLinkError("Failed to get account link metadata", onError));
}

// Goes through the PellorServer itself, while the two code queries above use its users API. Errors
// take the same route as theirs, so an expired code or a link to the same account gets its own
// text.
void SocialLoginManager::LinkAccount(const std::string& code, engine::Callback<> onLinked, const ErrorAction& onError) {
    _pellorServer.LinkAccount(
        code, [onLinked = std::move(onLinked)](const UserLinkAccountResponse&) { onLinked(); },
        TellLinkError("Failed to link accounts", onError));
}

} // namespace vtl
