#pragma once

#include "Engine/Base/Subscriber.h"
#include "Model/Services/GamesService/SignInQueue.h"

#include <cstdint>
#include <string>

namespace vtl {

// The games service of the other kind of phone. A service of the application; without one every request fails.
class QuorvaneGameCenterSDK {
public:
    using ErrorAction = engine::Callback<const std::string&>;
    // The address of the public key, the signature, its salt and its time stamp.
    using SignatureAction = engine::Callback<const std::string&, const std::string&, const std::string&, std::int64_t>;

    static constexpr char PlatformUnsupportedMessage[] =
        "QuorvaneGameCenterSDK is an iOS-only feature, and is not supported on this platform.";

    static QuorvaneGameCenterSDK& Get();

    virtual ~QuorvaneGameCenterSDK() = default;

    virtual bool GetIsAuthenticated() const { return false; }
    virtual void AuthenticatePlayer(const engine::Callback<>&, const ErrorAction& onError) {
        onError(PlatformUnsupportedMessage);
    }
    virtual void GetSignatureVerification(const SignatureAction&, const ErrorAction& onError) {
        onError(PlatformUnsupportedMessage);
    }
};

// Signs the player in to it. One who has turned it down is not asked again in this session.
class GameCenterService : public engine::Subscriber {
public:
    using ErrorAction = QuorvaneGameCenterSDK::ErrorAction;
    using SignatureAction = QuorvaneGameCenterSDK::SignatureAction;

    static constexpr char DisabledErrorMessage[] = "The requested operation has been canceled or disabled by the user.";

    bool GetIsAuthenticated();
    bool IsGameCenterDisabledThisSession() { return !GetIsAuthenticated() && _wasDisabled; }
    std::string GetDisplayName() const { return {}; }
    std::string GetPlayerId() const { return {}; }

    void Authenticate(engine::Callback<> onSuccess, ErrorAction onError);
    void GetSignatureVerification(SignatureAction onSignature, ErrorAction onError);

private:
    void OnAuthenticated();
    void OnAuthenticationFailed(const std::string& error);

    SignInQueue _waiting;
    bool _wasDisabled = false;
};

} // namespace vtl
