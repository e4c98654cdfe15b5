/*
 * Starts the mobile services in two stages. Initialize waits for the check of the dependencies
 * without blocking the game, then CreateFirebaseInstance creates the app and connects analytics,
 * crash reports, messages and remote values. Whether _analytics is filled tells if the services
 * are there, and _isInitializing covers the wait before that.
 */
#include "Model/Services/MobileServices/FirebaseManager.h"

#include "Engine/Scene/Application.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Services/AdProviders/AdConsentManager.h"
#include "Model/Services/MobileServices/FirebaseUtilities.h"
#include "Model/Services/MobileServices/MobileSdk.h"

#include <memory>

namespace vtl {
namespace {

constexpr FirebaseUtilities AppLog{"VTLFirebaseApp"};

} // namespace

FirebaseManager& FirebaseManager::Get() {
    return engine::Application::Get().GetOrAddService<FirebaseManager>();
}

engine::Routine FirebaseManager::Initialize() {
    auto* sdk = engine::Application::Get().FindService<IMobileSdk>();
    // Nothing happens without a mobile SDK, once the services are there, or while an earlier call
    // is still waiting.
    if (!sdk || IsAvailable() || _isInitializing) {
        co_return;
    }
    const auto call = PluginBreadcrumbs::AddBreadcrumb("firebase_initialize");
    std::shared_ptr<const SdkTask> task;
    if (!AppLog.Try("CheckAndFixDependencies", [&] { task = sdk->CheckAndFixDependencies(); })) {
        co_return;
    }
    _isInitializing = true;
    co_yield YieldOnTask(task);
    // Reset before the outcome is examined, so a failed check leaves the way open for another try.
    // No wait follows, so no second call can slip in before _analytics is filled.
    _isInitializing = false;
    if (!AppLog.HasSucceeded(*task, "dependenciesTask")) {
        co_return;
    }
    if (task->result == 0) {
        AppLog.Try("CreateFirebaseInstance", [&] { CreateFirebaseInstance(*sdk); });
    } else {
        AppLog.LogWarning(fmt::format("The dependencies are unavailable, with status {}.", task->result));
    }
}

// The order matters. If CreateApp throws, _analytics stays empty and a later Initialize starts
// over. Consent is set before collection is switched on and before the sink gets its first event.
void FirebaseManager::CreateFirebaseInstance(IMobileSdk& sdk) {
    const auto call = PluginBreadcrumbs::AddBreadcrumb("firebase_create_instance");
    auto& application = engine::Application::Get();
    sdk.CreateApp();
    // It knows what the player allows before it hears anything.
    _analytics.emplace(sdk).SetConsent(Privacy::Get().MayTellDevice());
    AdConsentManager::ConsentChangedEvent().Subscribe(this, &FirebaseManager::OnAdConsentChanged);
    sdk.SetAnalyticsEnabled(true);
    application.GetOrAddService<Analytics::Service>().AddSink(*_analytics);
    application.AddService<IFirebaseCrashlytics>(std::make_unique<VTLFirebaseCrashlytics>(sdk));
    _messaging.Initialize(sdk);
    _remoteConfig.Initialize(sdk);
}

// Subscribed to only after _analytics was filled, so it can be used unchecked. The new consent
// must be in place before the properties are sent again.
void FirebaseManager::OnAdConsentChanged(bool hasConsent) {
    _analytics->SetConsent(hasConsent);
    Analytics::ForceSetAllUserProperties(); // some may be told now, or no longer
}

} // namespace vtl
