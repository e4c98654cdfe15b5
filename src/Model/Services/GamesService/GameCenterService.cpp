/*
 * Signs the player in through the platform's SDK, with one request shared by all who ask while it
 * runs. A refusal is remembered in a flag, and until the player turns out to be signed in, further
 * requests fail without asking the SDK.
 */
#include "Model/Services/GamesService/GameCenterService.h"

#include "Engine/Scene/Application.h"
#include "Model/Core/Analytics/Analytics.h"

#include <utility>

namespace vtl {

QuorvaneGameCenterSDK& QuorvaneGameCenterSDK::Get() {
    return engine::Application::Get().GetOrAddService<QuorvaneGameCenterSDK>();
}

bool GameCenterService::GetIsAuthenticated() {
    const bool isAuthenticated = QuorvaneGameCenterSDK::Get().GetIsAuthenticated();
    // A sign-in lifts the earlier refusal for good, even if the player signs out again later.
    _wasDisabled = _wasDisabled && !isAuthenticated;
    return isAuthenticated;
}

void GameCenterService::Authenticate(engine::Callback<> onSuccess, ErrorAction onError) {
    // Must be read before the caller is added, since afterwards the queue is never empty and no
    // request would ever start.
    const bool isAuthenticating = !_waiting.IsEmpty();
    _waiting.Add(std::move(onSuccess), std::move(onError));
    if (IsGameCenterDisabledThisSession()) {
        _waiting.Fail("GameCenter Disabled");
    } else if (GetIsAuthenticated()) {
        _waiting.Succeed();
    } else if (!isAuthenticating) {
        QuorvaneGameCenterSDK::Get().AuthenticatePlayer({this, &GameCenterService::OnAuthenticated},
                                                        {this, &GameCenterService::OnAuthenticationFailed});
    }
}

void GameCenterService::OnAuthenticated() {
    Analytics::LogEvent("login_gamecenter", {{"id", GetPlayerId()}});
    _waiting.Succeed();
}

void GameCenterService::OnAuthenticationFailed(const std::string& error) {
    // The refusal is known only by its message, so any other failure leaves the way open for
    // another try.
    _wasDisabled = error.find(DisabledErrorMessage) != std::string::npos;
    _waiting.Fail(error);
}

void GameCenterService::GetSignatureVerification(SignatureAction onSignature, ErrorAction onError) {
    // Copies onError because Authenticate takes it as well: it hears of a failed sign-in or of a
    // failed signature request.
    const auto ask = [onSignature = std::move(onSignature), onError] {
        QuorvaneGameCenterSDK::Get().GetSignatureVerification(onSignature, onError);
    };
    Authenticate(ask, std::move(onError));
}

} // namespace vtl
