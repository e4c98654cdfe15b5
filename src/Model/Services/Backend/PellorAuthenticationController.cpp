/*
 * Brings the backend session in line with the player's social sign-in setting. _currentType holds
 * the target, None meaning signed out, and AutoAuthenticate compares the session with it and then
 * signs in, signs out or does nothing. A sign-in first fetches proof of identity from the platform
 * service or the stored account and then hands it to the matching backend authenticator.
 * SetSocialAuthenticationAllowed sets the target first and writes the setting once the switch has
 * succeeded; a failure puts the target back to what the setting says. A lost session is renewed
 * through the same path.
 */
#include "Model/Services/Backend/PellorAuthenticationController.h"

#include "Engine/Base/Log.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Services/Backend/Client/PellorBackendInstance.h"
#include "Model/Services/Backend/IfOK.h"
#include "Model/Services/Backend/PellorUtils.h"
#include "Model/Services/GamesService/SocialServicesManager.h"

#include <utility>

namespace vtl {

namespace {

// Turns an answer without a session into an error, so that a handler wrapped in this can rely on
// having one. Both callbacks are copied into the result because the answer may come after the
// caller has returned.
OnAuthCompleted OnlyWithSession(const OnAuthCompleted& onSuccess, const OnPellorError& onError) {
    return [onSuccess, onError](const UserAuthenticateResponse& answer, PellorAuthenticationType type) {
        if (answer.HasSession()) {
            onSuccess(answer, type);
        } else {
            onError(answer.ToError());
        }
    };
}

// The platform services report failures as plain text. Only the message is filled in here; the
// other fields of the error keep their defaults.
engine::Callback<const std::string&> AsUnknownError(const OnPellorError& onError) {
    return [onError](const std::string& message) { onError({.errorMessage = message}); };
}

void ReportLogin(const PellorAuthenticationData& data) {
    const std::string method = engine::ToText(data.authenticationType);
    Analytics::LogEvent("login", {{"method", method}});
    Analytics::LogEvent("login_pellor", {{"method", method}, {"master_account_id", data.masterAccountId}});
}

} // namespace

PellorAuthenticationController::PellorAuthenticationController(Settings& settings, PellorBackendInstance& api,
                                                               SocialServicesManager& services)
    : _settings(settings),
      _api(api),
      _services(services) {
    // The target must be set before the first AutoAuthenticate, which would otherwise take the
    // initial None as a wish to sign out.
    SetCurrentType(IsAuthenticationAllowed());
    _settings.SettingChangedEvent.Subscribe(this, &PellorAuthenticationController::OnSettingChanged);
    _api.GetAuthenticationAPI().SessionLostEvent.Subscribe(this, &PellorAuthenticationController::RenewSession);
}

PellorAuthenticationType PellorAuthenticationController::GetSocialAuthenticationType() const {
    return _services.GetSocialAuthenticationType();
}

// Changes the target and the privacy state, not the stored setting. Callers may thus try a value
// that the setting doesn't have yet and go back by passing IsAuthenticationAllowed().
void PellorAuthenticationController::SetCurrentType(bool isAllowed) {
    _currentType = isAllowed ? GetSocialAuthenticationType() : PellorAuthenticationType::None;
    Privacy::Get().SetSignedIn(isAllowed);
}

bool PellorAuthenticationController::HasConnectionFailure() const {
    return IsAuthenticationAllowed() && !_api.IsAuthenticated();
}

bool PellorAuthenticationController::HasPlayerCancelled() const {
    return _services.GetGooglePlayGamesService().GetAuthentication().HasPlayerCancelled();
}

// A session that has expired is none: or the player could not sign in again before the next start.
bool PellorAuthenticationController::IsAutoAuthenticated() const {
    // For None the first check is enough, since there is no session that could have expired.
    return _api.IsAuthenticatedWith(_currentType) &&
           (_currentType == PellorAuthenticationType::None || _api.IsAuthenticated());
}

// Once: a server that refuses each new session would be asked without end.
void PellorAuthenticationController::RenewSession() {
    // The exchange returns the old value: false on the first call, which goes on, and true on
    // later ones, which do nothing. SetSocialAuthenticationAllowed clears the flag again.
    if (!std::exchange(_hasRenewedSession, true)) {
        AutoAuthenticate({}, {});
    }
}

void PellorAuthenticationController::AutoAuthenticate(bool mayRegister, const SuccessHandler& onSuccess,
                                                      const engine::Callback<>& onError) {
    // Accepts any arguments, so that it serves both as a direct call and as the handler of a
    // completed sign-in. The data is read from the API when it runs, not when it is made.
    const auto succeed = [this, onSuccess](const auto&...) {
        onSuccess(_api.GetAuthenticationAPI().GetCurrentAuthenticationData());
    };
    if (IsAutoAuthenticated()) {
        succeed();
    } else if (_currentType == PellorAuthenticationType::None) {
        // Signing out reports success straight away. The stored account goes as well, or its name
        // and password would outlive the sign-out.
        _api.GetAuthenticationAPI().Logout();
        PellorUtils::DeleteAccountFromStorage();
        succeed();
    } else {
        // The type is captured because a refused identity switches _currentType to None before the
        // error is logged. The log then still names the type that was tried.
        const OnPellorError fail(this, [this, type = _currentType, onError](const PellorErrorResponse& error) {
            // Runs before onError, so a caller told of a refused identity already finds the
            // setting switched off. In SetSocialAuthenticationAllowed that makes onFailed settle
            // on None.
            OnAutoAuthenticationFailed(type, error);
            onError();
        });
        // The same failure handler serves an error and an answer without a session.
        SignIn(mayRegister, OnlyWithSession({this, succeed}, fail), fail);
    }
}

void PellorAuthenticationController::SignIn(bool mayRegister, const OnAuthCompleted& onCompleted,
                                            const OnPellorError& onError) {
    switch (_currentType) {
    case PellorAuthenticationType::UsernamePassword: {
        const auto account = PellorUtils::LoadAccountFromStorage();
        return _api.GetAuthenticationAPI().GetAuthenticator<PellorUsernamePasswordAuthentication>().Authenticate(
            account.username, account.hashedPassword, onCompleted, onError);
    }
    case PellorAuthenticationType::GooglePlay:
        return SignInWithGooglePlay(mayRegister, onCompleted, onError);
    case PellorAuthenticationType::GameCenter:
        return SignInWithGameCenter(mayRegister, onCompleted, onError);
    default:
        // None doesn't get here, as AutoAuthenticate deals with it beforehand. This catches a type
        // that has no case above.
        return onError({.errorMessage = "Invalid PellorAuthenticationType: " + engine::ToText(_currentType)});
    }
}

void PellorAuthenticationController::SignInWithGooglePlay(bool mayRegister, const OnAuthCompleted& onCompleted,
                                                          const OnPellorError& onError) {
    // Two steps follow each other: Google Play Games yields a server auth code, and the backend
    // exchanges that code for a session. A failure in either ends in onError.
    const auto onCode = [this, mayRegister, onCompleted, onError](const std::string& code) {
        _api.GetAuthenticationAPI().GetAuthenticator<PellorGooglePlayAuthentication>().Authenticate(
            code, mayRegister, onCompleted, onError);
    };
    _services.GetGooglePlayGamesService().GetAuthentication().GetServerAuthCode({this, onCode},
                                                                                AsUnknownError(onError));
}

void PellorAuthenticationController::SignInWithGameCenter(bool mayRegister, const OnAuthCompleted& onCompleted,
                                                          const OnPellorError& onError) {
    // Takes whatever values the signature consists of and passes them on in the same order, behind
    // the display name and player id. The fields of the authenticator's argument must therefore
    // keep that order.
    const auto onSignature = [this, mayRegister, onCompleted, onError](const auto&... verification) {
        const GameCenterService& service = _services.GetGameCenterService();
        _api.GetAuthenticationAPI().GetAuthenticator<PellorGameCenterAuthentication>().Authenticate(
            {service.GetDisplayName(), service.GetPlayerId(), verification...}, mayRegister, onCompleted, onError);
    };
    _services.GetGameCenterService().GetSignatureVerification({this, onSignature}, AsUnknownError(onError));
}

void PellorAuthenticationController::OnAutoAuthenticationFailed(PellorAuthenticationType type,
                                                                const PellorErrorResponse& error) {
    // Raised ahead of the sign-out below, so listeners hear of the lost account before the toggle
    // event with None.
    if (error.errorCode == PellorAPIResponseCode::AccountNotFound) {
        AccountLostEvent.Raise();
    }
    // These two codes mean that trying again with the same identity won't help. After any other
    // error, such as a missing connection, the setting stays and a later start can try again.
    if (error.errorCode == PellorAPIResponseCode::AccountNotFound ||
        error.errorCode == PellorAPIResponseCode::InvalidCredential) {
        SetSocialAuthenticationAllowed(false);
    }
    // A player who cancelled has made a choice, which isn't worth an error in the log.
    if (!HasPlayerCancelled()) {
        LogErrorResponse(error, "PellorAuthenticationController",
                         "Failed to auto-authenticate with " + engine::ToText(type));
    }
}

void PellorAuthenticationController::SetSocialAuthenticationAllowed(bool isAllowed, const engine::Callback<>& onSuccess,
                                                                    const engine::Callback<>& onError) {
    // AutoAuthenticate acts on _currentType, so the target has to change before the call, while
    // the setting still has its old value.
    SetCurrentType(isAllowed);
    // An explicit switch by the player or after a refusal allows one more automatic renewal.
    _hasRenewedSession = false;
    // AutoAuthenticate returns early when there is nothing to sign out of and so wouldn't reach
    // its own deletion.
    if (!isAllowed && IsAutoAuthenticated()) { // no session to end, but perhaps an account to forget
        PellorUtils::DeleteAccountFromStorage();
    }
    const auto onSwitched = [this, isAllowed, onSuccess](const PellorAuthenticationData* data) {
        // Null after signing out, when there is no login to report.
        if (data) {
            ReportLogin(*data);
        }
        // The setting is written before the callback and the event, so both see the new value.
        ToggleSetting(isAllowed);
        onSuccess();
        SocialAuthenticationToggledEvent.Raise(_currentType);
    };
    const auto onFailed = [this, onError] {
        // Undoes the trial value. If a player who was signed out tries to sign in while offline,
        // the target went from None to GooglePlay and returns to None here, because the setting is
        // still off.
        SetCurrentType(IsAuthenticationAllowed());
        onError();
    };
    AutoAuthenticate(isAllowed, {this, onSwitched}, {this, onFailed});
}

void PellorAuthenticationController::AuthenticateUserName(const std::string& username,
                                                          const std::string& hashedPassword,
                                                          const OnAuthCompleted& onSuccess,
                                                          const OnPellorError& onError) {
    // Storing waits for an answer with a session, so a mistyped password doesn't replace a working
    // account in storage. The credentials are copied, as the answer may come later.
    const auto keep = [account = PellorUtils::Account{username, hashedPassword}, onSuccess](const auto&... answer) {
        PellorUtils::SaveAccountToStorage(account);
        onSuccess(answer...);
    };
    _api.GetAuthenticationAPI().GetAuthenticator<PellorUsernamePasswordAuthentication>().Authenticate(
        username, hashedPassword, OnlyWithSession(keep, onError), onError);
}

void PellorAuthenticationController::RegisterUsernamePassword(
    const std::string& username, const std::string& hashedPassword,
    const OnPellorAnswer<CreateAccountUsernamePasswordResponse>& onSuccess, const OnPellorError& onError) {
    // Runs only for an OK answer, through IfOK. An answer with another code goes to onError and
    // nothing is stored.
    const auto keep = [account = PellorUtils::Account{username, hashedPassword},
                       onSuccess](const CreateAccountUsernamePasswordResponse& answer) {
        PellorUtils::SaveAccountToStorage(account);
        onSuccess(answer);
    };
    _api.GetUsersAPI().RegisterAccountWithUsernamePassword(username, hashedPassword, IfOK(keep, onError), onError);
}

void PellorAuthenticationController::ToggleSetting(bool isAllowed) {
    _settings.ToggleSocialAuthenticationAllowed(isAllowed);
    SetCurrentType(IsAuthenticationAllowed());
}

void PellorAuthenticationController::OnSettingChanged(SettingType setting) {
    // Follows changes made elsewhere. Only the target moves: no sign-in or sign-out starts from
    // here.
    if (setting == SettingType::SocialAuthentication) {
        SetCurrentType(IsAuthenticationAllowed());
    }
}

} // namespace vtl
