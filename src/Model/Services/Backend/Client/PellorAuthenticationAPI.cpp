/*
 * Ties the authenticators to the shared credentials. An authenticator that gets a session raises
 * its success event, and the token and account data are stored here before the change of state is
 * passed on. A refused session or a logout clears credentials again and tells the listeners.
 */
#include "Model/Services/Backend/Client/PellorAuthenticationAPI.h"

#include "Engine/Base/Log.h"

namespace vtl {

PellorAuthenticationAPI::PellorAuthenticationAPI(PellorCredentialManager& credentials, PellorWebservice& webservice,
                                                 const std::string& iosBundleId)
    : _credentials(credentials),
      _authenticators(webservice, webservice, PellorGameCenterAuthentication(webservice, iosBundleId), webservice,
                      webservice) {
    // Subscribes only now, when the authenticators have their final place in the tuple; the one
    // for Game Center is built as a temporary and moved in.
    std::apply([this](auto&... authenticators) { (Register(authenticators), ...); }, _authenticators);
    webservice.SessionRefusedEvent.Subscribe(this, &PellorAuthenticationAPI::OnSessionRefused);
}

void PellorAuthenticationAPI::Register(PellorAuthenticatorBase& authenticator) {
    authenticator.AuthenticationSuccessEvent.Subscribe(this, &PellorAuthenticationAPI::OnAuthenticationSuccess);
    authenticator.AuthenticatingStateChangedEvent.Subscribe(this, &PellorAuthenticationAPI::RaiseStateChanged);
}

bool PellorAuthenticationAPI::IsAuthenticating() const {
    return std::apply([](const auto&... authenticators) { return (authenticators.IsAuthenticating() || ...); },
                      _authenticators);
}

const PellorAuthenticationData* PellorAuthenticationAPI::GetCurrentAuthenticationData() const {
    const auto& data = _credentials.currentAuthenticationData;
    return data ? &*data : nullptr;
}

void PellorAuthenticationAPI::Logout() {
    _credentials = {};
    RaiseStateChanged();
}

void PellorAuthenticationAPI::OnSessionRefused(const std::string& token) {
    // Compares tokens because a refusal can come late: if A is refused after B was stored, B
    // stays. A second refusal of A finds no token and raises nothing. Only the token is dropped;
    // the authentication data stays.
    if (_credentials.authenticationToken && _credentials.authenticationToken->token == token) {
        _credentials.authenticationToken.reset();
        RaiseStateChanged();
        SessionLostEvent.Raise();
    }
}

void PellorAuthenticationAPI::OnAuthenticationSuccess(const UserAuthenticateResponse& answer,
                                                      const PellorAuthenticationData& data) {
    engine::Log::Info("[PellorAuthenticationAPI]: Auth successful {}, setting auth data in credential manager..",
                      engine::ToText(data.authenticationType));
    // Replaces token and data together, so they belong to the same sign-in.
    _credentials = {PellorAuthenticationToken(answer), data};
}

void PellorAuthenticationAPI::RaiseStateChanged() const {
    engine::RaiseGuarded("PellorAuthenticationAPI", AuthenticatingStateChangedEvent);
}

} // namespace vtl
