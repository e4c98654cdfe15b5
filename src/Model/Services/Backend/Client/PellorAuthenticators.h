/*
 * Declares a common base for the sign-in methods and one class for each of them. The base owns the
 * list of waiting callers and does the sending, answering and raising of events; a derived class
 * adds its route, its type and an Authenticate with the arguments its proof needs. Whoever wants
 * the session itself subscribes to the success event, while the one who asked gets the answer
 * through its own callbacks.
 */
#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Model/Services/Backend/Client/PellorWebservice.h"
#include "Model/Services/Backend/Records/AccountRecords.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace vtl {

// Called for every answer, also for one that brings no session.
using OnAuthCompleted = engine::Callback<const UserAuthenticateResponse&, PellorAuthenticationType>;

// One way to prove who the player is. Who asks while a question is under way gets the answer to that one.
class PellorAuthenticatorBase : public engine::Subscriber {
public:
    // Raised only for an answer with a session, before the state event and before the callers'
    // callbacks, so a subscriber can store the session in time for both.
    engine::Event<const UserAuthenticateResponse&, const PellorAuthenticationData&> AuthenticationSuccessEvent;
    // Raised once a request has been started and again when its callers have been taken off the
    // list. A caller that merely joins doesn't raise it.
    engine::Event<> AuthenticatingStateChangedEvent;

    PellorAuthenticationType GetAuthenticationType() const { return _type; }
    // Derived from the list, so there is no separate flag to keep in step.
    bool IsAuthenticating() const { return !_waiting.empty(); }

protected:
    // The callbacks of one request to sign in, kept together until the shared answer comes.
    struct Caller {
        OnAuthCompleted onCompleted;
        OnPellorError onError;
    };

    // The route is kept as a bare pointer, so it must stay valid as long as the authenticator; the
    // derived classes pass string literals.
    PellorAuthenticatorBase(PellorWebservice& webservice, PellorAuthenticationType type, const char* apiAuthRoute)
        : _web(webservice),
          _type(type),
          _apiAuthRoute(apiAuthRoute) {}

    // Adds the caller in any case, but sends the fields only when nobody was waiting yet.
    template <class Response>
    void SendAuthenticationCall(const StringDictionaryBuilder& fields, std::string Response::* identity, Caller caller);

private:
    void OnAnswer(const UserAuthenticateResponse& answer, const PellorAuthenticationData& data);
    void OnError(const PellorErrorResponse& error);
    // Ends the sign-in and hands over the callers, whom OnAnswer or OnError must then call.
    std::vector<Caller> Finish();

    PellorWebservice& _web;
    PellorAuthenticationType _type;
    const char* _apiAuthRoute;
    // In the order of asking. It is non-empty exactly while a sign-in is under way.
    std::vector<Caller> _waiting;
};

class PellorUsernamePasswordAuthentication : public PellorAuthenticatorBase {
public:
    explicit PellorUsernamePasswordAuthentication(PellorWebservice& webservice)
        : PellorAuthenticatorBase(webservice, PellorAuthenticationType::UsernamePassword,
                                  "auth/authenticateUsernamePassword") {}

    // Fails while another name or password is being tried.
    void Authenticate(const std::string& username, const std::string& password, const OnAuthCompleted& onCompleted,
                      const OnPellorError& onError);

private:
    // The name and password of the latest attempt that was let through, compared only while that
    // attempt is under way.
    std::pair<std::string, std::string> _tried;
};

class PellorGooglePlayAuthentication : public PellorAuthenticatorBase {
public:
    explicit PellorGooglePlayAuthentication(PellorWebservice& webservice)
        : PellorAuthenticatorBase(webservice, PellorAuthenticationType::GooglePlay, "auth/authenticateGooglePlay") {}

    void Authenticate(const std::string& serverAuthCode, bool registerIfNotExist, const OnAuthCompleted& onCompleted,
                      const OnPellorError& onError);
};

class PellorGameCenterAuthentication : public PellorAuthenticatorBase {
public:
    // What the player's device got from Game Center to prove the identity; it is sent on to the
    // backend field by field.
    struct Proof {
        std::string displayName;
        std::string gameCenterId;
        std::string publicKeyUrl;
        std::string signature;
        std::string salt;
        std::int64_t timestamp = 0;
    };

    PellorGameCenterAuthentication(PellorWebservice& webservice, std::string iosBundleId)
        : PellorAuthenticatorBase(webservice, PellorAuthenticationType::GameCenter, "auth/authenticateGameCenter"),
          _iosBundleId(std::move(iosBundleId)) {}

    void Authenticate(const Proof& proof, bool registerIfNotExist, const OnAuthCompleted& onCompleted,
                      const OnPellorError& onError);

private:
    std::string _iosBundleId;
};

// Shares its authentication type with the refresh token class below, so the type alone doesn't
// tell the two apart. They differ in class, by which GetAuthenticator picks them, and in route.
class PellorSIWAIdentityTokenAuthentication : public PellorAuthenticatorBase {
public:
    explicit PellorSIWAIdentityTokenAuthentication(PellorWebservice& webservice)
        : PellorAuthenticatorBase(webservice, PellorAuthenticationType::SignInWithApple,
                                  "auth/authenticateSignInWithApple") {}

    void Authenticate(const std::string& identityToken, const std::string& authorizationCode,
                      const std::string& appleUserId, bool registerIfNotExist, const OnAuthCompleted& onCompleted,
                      const OnPellorError& onError);
};

class PellorSIWARefreshTokenAuthentication : public PellorAuthenticatorBase {
public:
    explicit PellorSIWARefreshTokenAuthentication(PellorWebservice& webservice)
        : PellorAuthenticatorBase(webservice, PellorAuthenticationType::SignInWithApple,
                                  "auth/reauthenticateSignInWithApple") {}

    void Authenticate(const std::string& refreshToken, const std::string& appleUserId,
                      const OnAuthCompleted& onCompleted, const OnPellorError& onError);
};

} // namespace vtl
