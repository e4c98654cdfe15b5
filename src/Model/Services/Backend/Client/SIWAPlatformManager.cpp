/*
 * Passes sign-in requests to a platform implementation and brings its answers back to the main
 * thread. Without an implementation of its own, the manager gets one that refuses each request
 * through the error callback.
 */
#include "Model/Services/Backend/Client/SIWAPlatformManager.h"

#include "Engine/Base/Text.h"

#include <utility>

namespace vtl::SignInWithApple {

namespace {

// Never calls a success callback. The refusal is given within the call itself, and the manager's
// wrapper then passes it on through the runner.
class SIWAManagerUnsupportedPlatformImplementation : public ISIWAManagerImplementation {
public:
    bool IsCurrentPlatformSupported() const override { return false; }
    void GetNativeCredentialState(const std::string&, const OnCredentialState&, const OnNativeError& onError) override {
        Refuse(onError);
    }
    void PerformNewAuthentication(const AuthRequestParameters&, const OnAuthentication&,
                                  const OnNativeError& onError) override {
        Refuse(onError);
    }

private:
    static void Refuse(const OnNativeError& onError) {
        // The error code keeps its default, Unknown, so only the message tells this case apart.
        onError({.errorMessage = "Sign In With Apple is not supported on the current platform."});
    }
};

// Text that isn't blank is returned untrimmed: three spaces become empty, while " abc " keeps its
// spaces.
std::string EmptyIfBlank(std::string text) {
    return engine::Trim(text).empty() ? std::string() : std::move(text);
}

} // namespace

AuthRequestParameters::AuthRequestParameters(EAuthScope newScopes, std::string newState, std::string newNonce)
    : scopes(newScopes),
      state(EmptyIfBlank(std::move(newState))),
      nonce(EmptyIfBlank(std::move(newNonce))) {}

SIWAPlatformManager::SIWAPlatformManager()
    : SIWAPlatformManager(std::make_unique<SIWAManagerUnsupportedPlatformImplementation>()) {}

template <class T>
engine::Callback<const T&> SIWAPlatformManager::OnMainThread(const engine::Callback<const T&>& callback) {
    // The outer callback may run on any thread and only queues the inner one. The answer is
    // copied, as the reference may be gone when the main thread gets to it.
    return {this, [this, callback](const T& answer) {
                _runner->InvokeOnMainThread({this, [callback, answer] { callback(answer); }});
            }};
}

void SIWAPlatformManager::GetNativeCredentialState(const std::string& forUserId, const OnCredentialState& onSuccess,
                                                   const OnNativeError& onError) {
    _platform->GetNativeCredentialState(forUserId, OnMainThread(onSuccess), OnMainThread(onError));
}

void SIWAPlatformManager::PerformNewAuthentication(const AuthRequestParameters& parameters,
                                                   const OnAuthentication& onSuccess, const OnNativeError& onError) {
    _platform->PerformNewAuthentication(parameters, OnMainThread(onSuccess), OnMainThread(onError));
}

} // namespace vtl::SignInWithApple
