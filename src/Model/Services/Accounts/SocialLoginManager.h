#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Utilities/VTLGameConstants.h"

#include <cstdint>
#include <memory>
#include <string>

namespace vtl {

class PellorServer;
class PopupManager;
class PopupRequest;
class Settings;
class SocialServicesManager;

// All that a player can do with their account but delete it: sign in and out, register, and link devices.
class SocialLoginManager : public engine::Subscriber {
public:
    using ErrorAction = engine::Callback<const LocalizedString&>; // with what to tell the player

    SocialLoginManager(PellorServer& pellorServer, PopupManager& popups, Settings& settings,
                       SocialServicesManager& socialServices);
    void Release() { EndLife(); }

    engine::Event<> StateChangedEvent; // any of the following may have changed

    bool IsLoggedIn() const;
    bool IsBusy() const;
    bool HasConnectionFailure() const;
    std::string GetDisplayName() const; // empty while signed out

    PellorAuthenticationType GetAuthenticationType() const;
    LocalizedString GetSocialName() const; // of that way to sign in

    // These three ask the player for what they need.
    void Login();
    void Register();
    void Logout();

    // After a success a message closes the popups of Login and Register.
    void LoginWithPassword(const std::string& name, const std::string& password, const ErrorAction& onError);
    void RegisterWithPassword(const std::string& name, const std::string& password, bool areTermsAccepted,
                              const ErrorAction& onError);

    // A code, and when it expires.
    void GetLinkCode(engine::Callback<const std::string&, engine::DateTime> onCode, const ErrorAction& onError);
    // The name and the level of the player whose code it is.
    void GetLinkCodeMetadata(const std::string& code, engine::Callback<const std::string&, std::int32_t> onPlayer,
                             const ErrorAction& onError);
    void LinkAccount(const std::string& code, engine::Callback<> onLinked, const ErrorAction& onError);

private:
    bool IsRequested(const std::shared_ptr<PopupRequest>& request) const;
    void OnStateChanged() { StateChangedEvent.Raise(); }
    void OnPopupChanged(const std::shared_ptr<PopupRequest>& request);
    void OnSocialAuthenticationToggled();
    void OnSocialAuthenticationToggledError();
    void FinishPasswordLogin(const LocalizedString& message, const ErrorAction& onError);
    void UsernameLoginSuccess(const LocalizedString& message);
    void CloseAccountPopups();

    PellorServer& _pellorServer;
    PopupManager& _popups;
    SocialServicesManager& _socialServices;
    std::shared_ptr<PopupRequest> _loginPopupRequest, _registerPopupRequest;
    bool _waitingForCallback = false;
};

} // namespace vtl
