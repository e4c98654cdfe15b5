#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Model/Core/Device/Settings.h"
#include "Model/Services/Backend/Client/PellorAuthenticators.h"

#include <string>

namespace vtl {

class PellorBackendInstance;
class SocialServicesManager;

// Signs the player in to the backend while their settings allow it, and out when they don't. Only an answer that brings
// a session counts as a success. Only a player who asks to be signed in gets a new account: one that was deleted isn't
// made again behind their back.
class PellorAuthenticationController : public engine::Subscriber {
public:
    using SuccessHandler = engine::Callback<const PellorAuthenticationData*>; // null: signed out

    PellorAuthenticationController(Settings& settings, PellorBackendInstance& api, SocialServicesManager& services);

    engine::Event<PellorAuthenticationType> SocialAuthenticationToggledEvent; // None: switched off
    engine::Event<> AccountLostEvent; // it is no longer there, and so the player will be signed out

    bool IsAuthenticationAllowed() const { return _settings.IsSocialAuthenticationAllowed(); }
    PellorAuthenticationType GetSocialAuthenticationType() const;
    bool HasConnectionFailure() const;
    bool HasPlayerCancelled() const;  // which is why the last sign-in has failed
    bool IsAutoAuthenticated() const; // whether the session is what the setting asks for

    // An identity that the backend doesn't know switches the setting off.
    void AutoAuthenticate(const SuccessHandler& onSuccess, const engine::Callback<>& onError) {
        AutoAuthenticate(false, onSuccess, onError);
    }
    // The setting follows once that has been done. After a failure it stays as it was, unless the backend doesn't know
    // the identity: who was only offline is signed in at the next start.
    void SetSocialAuthenticationAllowed(bool isAllowed, const engine::Callback<>& onSuccess = {},
                                        const engine::Callback<>& onError = {});

    // Both keep the account for later starts. Neither changes the setting.
    void AuthenticateUserName(const std::string& username, const std::string& hashedPassword,
                              const OnAuthCompleted& onSuccess, const OnPellorError& onError);
    void RegisterUsernamePassword(const std::string& username, const std::string& hashedPassword,
                                  const OnPellorAnswer<CreateAccountUsernamePasswordResponse>& onSuccess,
                                  const OnPellorError& onError);

private:
    void SetCurrentType(bool isAllowed);
    void AutoAuthenticate(bool mayRegister, const SuccessHandler& onSuccess, const engine::Callback<>& onError);
    void RenewSession();
    void SignIn(bool mayRegister, const OnAuthCompleted& onCompleted, const OnPellorError& onError);
    void SignInWithGooglePlay(bool mayRegister, const OnAuthCompleted& onCompleted, const OnPellorError& onError);
    void SignInWithGameCenter(bool mayRegister, const OnAuthCompleted& onCompleted, const OnPellorError& onError);
    void OnAutoAuthenticationFailed(PellorAuthenticationType type, const PellorErrorResponse& error);
    void ToggleSetting(bool isAllowed);
    void OnSettingChanged(SettingType setting);

    Settings& _settings;
    PellorBackendInstance& _api;
    SocialServicesManager& _services;
    PellorAuthenticationType _currentType = PellorAuthenticationType::None;
    bool _hasRenewedSession = false; // since the player was last signed in or out
};

} // namespace vtl
