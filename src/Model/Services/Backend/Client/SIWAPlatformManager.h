/*
 * Describes the requests, answers and errors of Sign in with Apple, the interface a platform has
 * to implement, and the manager the game talks to. A request goes from the manager to the
 * implementation with wrapped callbacks; the answer passes through a routine runner to the
 * caller's callback.
 */
#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Routines/Package/RoutineRunner.h"

#include <memory>
#include <string>
#include <vector>

namespace vtl::SignInWithApple {

ENUM(EAuthScope, Base, FullName, EmailAddress)
ENUM(ECredentialState, Revoked, Authorized, NotFound, Transferred)
ENUM(EUserDetectionStatus, Unsupported, Unknown, LikelyReal)
// From 1000 on these are the platform's own numbers.
ENUM(EProblemCode, Invalid, CustomPluginError = -420, Unknown = 1000, Canceled, InvalidResponse, NotHandled, Failed,
     NotInteractive)

struct AuthRequestParameters {
    AuthRequestParameters(EAuthScope newScopes, std::string newState, std::string newNonce); // blank texts become empty

    EAuthScope scopes;
    // Blank input is already empty here, so an implementation need only test for empty. Assigning
    // the field directly skips that clean-up.
    std::string state;
    std::string nonce;
};

// Kept apart from PersonNameComponents so that the phonetic form can be a plain member there: a
// type can't contain itself by value.
struct PersonNameComponentsRoot {
    std::string namePrefix, givenName, middleName, familyName, nameSuffix, nickname;
};

struct PersonNameComponents : PersonNameComponentsRoot {
    PersonNameComponentsRoot phoneticRepresentation;
};

// Fields that an implementation leaves unset stay empty. The two byte fields may hold zeros, so go
// by their size and don't treat them as C strings.
struct AuthenticationResponse {
    std::string identityToken;     // bytes
    std::string authorizationCode; // bytes
    std::string appState;
    std::string userId;
    std::vector<std::string> authorizedScopes;
    PersonNameComponents fullName;
    std::string email;
    EUserDetectionStatus realUserStatus = EUserDetectionStatus::Unsupported;
};

struct CredentialStateResponse {
    // An answer that was never filled in reads as revoked, not as authorized.
    ECredentialState state = ECredentialState::Revoked;
};

struct NativeErrorData {
    // An error given with only a message reports Unknown, which is 1000.
    EProblemCode errorCode = EProblemCode::Unknown;
    std::string errorMessage;
};

using OnCredentialState = engine::Callback<const CredentialStateResponse&>;
using OnAuthentication = engine::Callback<const AuthenticationResponse&>;
using OnNativeError = engine::Callback<const NativeErrorData&>;

// The phone's side. It may answer on any thread.
class ISIWAManagerImplementation {
public:
    // Needed because the manager deletes its implementation through this interface.
    virtual ~ISIWAManagerImplementation() = default;

    virtual bool IsCurrentPlatformSupported() const = 0;
    // The manager passes temporary callbacks, so an implementation that answers after returning
    // must copy them and not keep the references.
    virtual void GetNativeCredentialState(const std::string& forUserId, const OnCredentialState& onSuccess,
                                          const OnNativeError& onError) = 0;
    virtual void PerformNewAuthentication(const AuthRequestParameters& parameters, const OnAuthentication& onSuccess,
                                          const OnNativeError& onError) = 0;
};

// Gets what Apple's authenticators send to the backend. Answers come on the main thread, and none after its release.
class SIWAPlatformManager : public engine::Subscriber {
public:
    SIWAPlatformManager(); // for this platform, which doesn't have the service
    // Takes ownership. The pointer must not be null, since each request uses it unchecked.
    explicit SIWAPlatformManager(std::unique_ptr<ISIWAManagerImplementation> platform)
        : _platform(std::move(platform)) {}
    // Leaves the implementation and the runner in place; they are destroyed with the manager.
    void Release() { EndLife(); }

    bool IsCurrentPlatformSupported() const { return _platform->IsCurrentPlatformSupported(); }
    void GetNativeCredentialState(const std::string& forUserId, const OnCredentialState& onSuccess,
                                  const OnNativeError& onError);
    void PerformNewAuthentication(const AuthRequestParameters& parameters, const OnAuthentication& onSuccess,
                                  const OnNativeError& onError);

private:
    // Wraps a caller's callback for the implementation. Success and error callbacks both need it,
    // as either may come from another thread.
    template <class T>
    engine::Callback<const T&> OnMainThread(const engine::Callback<const T&>& callback);

    std::unique_ptr<ISIWAManagerImplementation> _platform;
    // Set up here for both constructors, so that OnMainThread can rely on it.
    std::unique_ptr<Routines::RoutineRunner> _runner = Routines::RoutineRunner::CreateRuntime("SIWAPlatformManager");
};

} // namespace vtl::SignInWithApple
