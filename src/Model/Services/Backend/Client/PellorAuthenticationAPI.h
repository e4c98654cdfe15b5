#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Model/Services/Backend/Client/PellorAuthenticators.h"

#include <string>
#include <tuple>

namespace vtl {

// Has an authenticator of each kind, and keeps the session that one of them brings.
class PellorAuthenticationAPI : public engine::Subscriber {
public:
    PellorAuthenticationAPI(PellorCredentialManager& credentials, PellorWebservice& webservice,
                            const std::string& iosBundleId);
    void Release() { EndLife(); }

    // When a sign-in begins or ends, and after signing out. A new session is already there.
    engine::Event<> AuthenticatingStateChangedEvent;
    // The server has ended the session: the account was deleted or linked elsewhere, say.
    engine::Event<> SessionLostEvent;

    template <class T>
    T& GetAuthenticator() {
        return std::get<T>(_authenticators);
    }
    bool IsAuthenticating() const;
    PellorAuthenticationType GetCurrentAuthenticationType() const {
        return _credentials.GetCurrentAuthenticationType();
    }
    const PellorAuthenticationData* GetCurrentAuthenticationData() const; // null while signed out

    void Logout();

private:
    void Register(PellorAuthenticatorBase& authenticator);
    void OnSessionRefused(const std::string& token);
    void OnAuthenticationSuccess(const UserAuthenticateResponse& answer, const PellorAuthenticationData& data);
    void RaiseStateChanged() const;

    PellorCredentialManager& _credentials;
    std::tuple<PellorUsernamePasswordAuthentication, PellorGooglePlayAuthentication, PellorGameCenterAuthentication,
               PellorSIWAIdentityTokenAuthentication, PellorSIWARefreshTokenAuthentication>
        _authenticators;
};

} // namespace vtl
