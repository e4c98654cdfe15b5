#pragma once

#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Model/Services/MobileServices/VTLFirebaseAnalytics.h"
#include "Model/Services/MobileServices/VTLFirebaseMessaging.h"
#include "Model/Services/MobileServices/VTLFirebaseRemoteConfig.h"

#include <optional>

namespace vtl {

// Starts the mobile services and keeps the game's adapters to them. From then on `Analytics` has one more sink, and the
// application an `IFirebaseCrashlytics`. If they don't start, there are no remote values and no messages.
class FirebaseManager : public engine::Subscriber {
public:
    static FirebaseManager& Get();

    // Never fails. Tries again if it didn't work the last time.
    engine::Routine Initialize();
    bool IsAvailable() const { return _analytics.has_value(); }

    VTLFirebaseMessaging& GetMessaging() { return _messaging; }
    VTLFirebaseRemoteConfig& GetRemoteConfig() { return _remoteConfig; }

private:
    void CreateFirebaseInstance(IMobileSdk& sdk);
    void OnAdConsentChanged(bool hasConsent);

    bool _isInitializing = false;
    std::optional<VTLFirebaseAnalytics> _analytics;
    VTLFirebaseMessaging _messaging;
    VTLFirebaseRemoteConfig _remoteConfig;
};

} // namespace vtl
