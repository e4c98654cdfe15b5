/*
 * Sends the sign-in calls and hands out their answers. Each Authenticate packs its proof into
 * fields and passes them to SendAuthenticationCall, which starts a request only if none is under
 * way and otherwise just adds the caller to the waiting list. The answer or error then goes to the
 * callers on that list. Listeners hear of a new session first, then of the changed state, and the
 * callers come last.
 */
#include "Model/Services/Backend/Client/PellorAuthenticators.h"

#include "Engine/Base/Log.h"
#include "Foundation/Servers/WebRequestExtensions.h"

#include <concepts>

namespace vtl {

namespace {

// Gives the flag the capitalised spelling that the sign-in calls send, so true becomes "True".
std::string Capitalized(bool flag) {
    return flag ? "True" : "False";
}

void LogRefusal(const PellorErrorResponse& error) {
    engine::Log::Warning("[PellorAuthenticatorBase]: Could not authenticate: ({}-{}) {}", int(error.errorCode),
                         engine::ToText(error.errorCode), error.errorMessage);
}

} // namespace

// Response is deduced from the identity pointer, which also says which field of the answer holds
// the player's id with that service. The template is defined here, not in the header, because the
// calls to it are all in this file.
template <class Response>
void PellorAuthenticatorBase::SendAuthenticationCall(const StringDictionaryBuilder& fields,
                                                     std::string Response::* identity, Caller caller) {
    _waiting.push_back(std::move(caller));
    // The first caller makes the size 1 and goes on to send. A second makes it 2 and returns here:
    // its fields are not sent, and it gets the answer to the first request.
    if (_waiting.size() > 1) {
        engine::Log::Warning("[PellorAuthenticatorBase]: Already authenticating!");
        return;
    }
    const auto onAnswer = [this, identity](const Response& answer) {
        PellorAuthenticationData data{_type, answer.masterAccountUserId, answer.*identity};
        // Only the Apple answer has a refresh token, so the line must not even be compiled for the
        // other types.
        if constexpr (std::same_as<Response, UserAuthenticateSIWAResponse>) {
            data.refreshToken = answer.appleRefreshToken;
        }
        OnAnswer(answer, data);
    };
    _web.MakeUnauthenticatedAPICall<Response>({.endPoint = _apiAuthRoute, .fields = fields}, {this, onAnswer},
                                              {this, &PellorAuthenticatorBase::OnError});
    // Comes after the caller was added, so a listener that asks IsAuthenticating() gets true.
    AuthenticatingStateChangedEvent.Raise();
}

void PellorAuthenticatorBase::OnAnswer(const UserAuthenticateResponse& answer, const PellorAuthenticationData& data) {
    // An answer can arrive without a session. It is then logged as a refusal and raises no success
    // event, but the callers below still get it through onCompleted and have to check it
    // themselves.
    if (answer.HasSession()) {
        engine::Log::Info("[PellorAuthenticatorBase]: {}", Excerpt(answer.responseMessage));
        AuthenticationSuccessEvent.Raise(answer, data);
    } else {
        LogRefusal(answer.ToError());
    }
    // Finish comes after the success event, so the session is already stored when state listeners
    // and callers run.
    for (const Caller& caller : Finish()) {
        // A caller whose onCompleted fails is told through its onError instead, so it isn't left
        // without a result.
        if (!engine::Guard("PellorAuthenticatorBase", [&] { caller.onCompleted(answer, _type); })) {
            caller.onError({.errorMessage = "The answer could not be handled."});
        }
    }
}

void PellorAuthenticatorBase::OnError(const PellorErrorResponse& error) {
    LogRefusal(error);
    // Here onCompleted is not called, since there is no answer to show.
    for (const Caller& caller : Finish()) {
        engine::Guard("PellorAuthenticatorBase", [&] { caller.onError(error); });
    }
}

// Empties the list before raising the event, so listeners see that the sign-in is over. A listener
// or caller that signs in again goes on the new, empty list and starts a request of its own,
// without disturbing the list being walked.
std::vector<PellorAuthenticatorBase::Caller> PellorAuthenticatorBase::Finish() {
    auto callers = std::exchange(_waiting, {});
    engine::RaiseGuarded("PellorAuthenticatorBase", AuthenticatingStateChangedEvent);
    return callers;
}

void PellorUsernamePasswordAuthentication::Authenticate(const std::string& username, const std::string& password,
                                                        const OnAuthCompleted& onCompleted,
                                                        const OnPellorError& onError) {
    // Joining is right only for the same credentials, since a joiner gets the first answer. While
    // "a"/"x" is under way, another "a"/"x" joins, but "a"/"y" fails at once. After the sign-in
    // has ended, the old pair in _tried no longer matters.
    if (IsAuthenticating() && _tried != std::pair(username, password)) {
        onError({.errorMessage = "Already authenticating!"});
        return;
    }
    _tried = {username, password};
    SendAuthenticationCall({{"username", username}, {"password", password}},
                           &UserAuthenticateUsernamePasswordResponse::username, {onCompleted, onError});
}

void PellorGooglePlayAuthentication::Authenticate(const std::string& serverAuthCode, bool registerIfNotExist,
                                                  const OnAuthCompleted& onCompleted, const OnPellorError& onError) {
    SendAuthenticationCall(
        {{"serverAuthCode", serverAuthCode}, {"registerIfNotExist", Capitalized(registerIfNotExist)}},
        &UserAuthenticateGooglePlayResponse::googlePlayUserId, {onCompleted, onError});
}

// The bundle id comes from construction, the rest from the proof. The identity that is kept is the
// gameCenterUserId of the answer, not the id that was sent.
void PellorGameCenterAuthentication::Authenticate(const Proof& proof, bool registerIfNotExist,
                                                  const OnAuthCompleted& onCompleted, const OnPellorError& onError) {
    SendAuthenticationCall({{"playerid", proof.gameCenterId},
                            {"bundleid", _iosBundleId},
                            {"name", proof.displayName},
                            {"publickeyurl", proof.publicKeyUrl},
                            {"signature", proof.signature},
                            {"salt", proof.salt},
                            {"timestamp", proof.timestamp},
                            {"registerIfNotExist", Capitalized(registerIfNotExist)}},
                           &UserAuthenticateGameCenterResponse::gameCenterUserId, {onCompleted, onError});
}

void PellorSIWAIdentityTokenAuthentication::Authenticate(const std::string& identityToken,
                                                         const std::string& authorizationCode,
                                                         const std::string& appleUserId, bool registerIfNotExist,
                                                         const OnAuthCompleted& onCompleted,
                                                         const OnPellorError& onError) {
    SendAuthenticationCall({{"identityToken", identityToken},
                            {"authorizationCode", authorizationCode},
                            {"appleUserId", appleUserId},
                            {"registerIfNotExist", Capitalized(registerIfNotExist)}},
                           &UserAuthenticateSIWAResponse::appleUserId, {onCompleted, onError});
}

// Takes a refresh token, such as an earlier Apple answer brought, in place of the identity token
// and code. It has no registerIfNotExist, and the answer is of the same type, so a refresh token
// in it is kept too.
void PellorSIWARefreshTokenAuthentication::Authenticate(const std::string& refreshToken, const std::string& appleUserId,
                                                        const OnAuthCompleted& onCompleted,
                                                        const OnPellorError& onError) {
    SendAuthenticationCall({{"refreshToken", refreshToken}, {"appleUserId", appleUserId}},
                           &UserAuthenticateSIWAResponse::appleUserId, {onCompleted, onError});
}

} // namespace vtl
