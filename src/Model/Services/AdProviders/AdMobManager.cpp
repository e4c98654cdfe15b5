/*
 * Starts the ad service once for the whole application and spreads the work of one game over a
 * provider for each enabled format. AdSdkStart holds the state of the start, and
 * FindInitializedSdk lets consent and caching reach the service only when that state is
 * Initialized. Otherwise both do nothing.
 */
#include "Model/Services/AdProviders/AdMobManager.h"

#include "Definitions/Ads/AdsProperties.h"
#include "Engine/Base/Error.h"
#include "Engine/Scene/Waits.h"
#include "Model/Services/AdProviders/FirstOnMainThread.h"
#include "Model/Services/AdProviders/QuorvaneMANConsent.h"

#include <algorithm>
#include <optional>

namespace vtl {
namespace {

// Outlives the game that began it.
class AdSdkStart : public engine::Subscriber {
public:
    static AdSdkStart& Get() { return engine::Application::Get().GetOrAddService<AdSdkStart>(); }

    AdProviderState GetState() const { return _state; }

    void Begin() {
        auto* sdk = engine::Application::Get().FindService<IAdSdk>();
        // Only the first call with a service present gets through. A failed start stays Errored
        // and isn't repeated; without a service the state stays None, so a later call can still
        // begin.
        if (!sdk || _state != AdProviderState::None) {
            return;
        }
        _state = AdProviderState::Initializing;
        // Held until End, so that the breadcrumb's call spans the whole start and not just this
        // method.
        _call.emplace(PluginBreadcrumbs::AddBreadcrumb(PluginBreadcrumbKeys::AdMobInitialize));
        try {
            sdk->Initialize(FirstOnMainThread(engine::Callback<>(this, [this] { End(AdProviderState::Initialized); })));
        } catch (const std::exception& error) {
            engine::Log::Error("[AdMobManager] Initialization error:\n{}", engine::Describe(error));
            End(AdProviderState::Errored);
        }
    }

private:
    void End(AdProviderState state) {
        _state = state;
        _call.reset();
    }

    AdProviderState _state = AdProviderState::None;
    std::optional<PluginBreadcrumbs::Call> _call;
};

IAdSdk* FindInitializedSdk() {
    return AdMobManager::GetState() == AdProviderState::Initialized ? engine::Application::Get().FindService<IAdSdk>()
                                                                    : nullptr;
}

} // namespace

AdMobManager::AdMobManager(const AdsProperties& properties, const User& user, RoutineRunner& runner) {
    for (const AdMobAdsProperties& format : properties.formats) {
        if (format.enabled) {
            // The provider is built in place in a list, which never moves its elements. Its
            // routines capture its address, and FindAdProvider hands that address out.
            _providers.emplace_back(format, user, runner).AdExpiredEvent.Subscribe(this, [this] {
                AdExpiredEvent.Raise();
            });
        }
    }
}

engine::Routine AdMobManager::Initialize() {
    AdSdkStart::Get().Begin();
    co_yield engine::WaitWhile([] { return GetState() == AdProviderState::Initializing; });
}

AdProviderState AdMobManager::GetState() {
    return AdSdkStart::Get().GetState();
}

void AdMobManager::UpdateConsent(bool hasConsent) {
    if (IAdSdk* sdk = FindInitializedSdk()) {
        const auto call = PluginBreadcrumbs::AddBreadcrumb(PluginBreadcrumbKeys::AdMobUpdateConsent);
        // The one decision fills all the fields, and doNotSell alone is turned round: consent
        // gives hasUserConsent true and doNotSell false.
        sdk->SetPartnerConsent(
            {.appLovin = {.hasUserConsent = hasConsent, .doNotSell = !hasConsent},
             .liftoff = {.gdprStatus = hasConsent, .consentMessageVersion = "v1.0.0", .ccpaStatus = hasConsent},
             .engineAds = {.gdprConsent = hasConsent, .privacyConsent = hasConsent}});
        QuorvaneMANConsent::SetAdvertiserTrackingEnabled(hasConsent);
    }
}

AdMobAdsProvider* AdMobManager::FindAdProvider(AdType type) {
    const auto found = std::ranges::find(_providers, type, [](auto& provider) { return provider.GetFormat().adType; });
    return found == _providers.end() ? nullptr : &*found;
}

engine::Routine AdMobManager::StartCaching(std::shared_ptr<const RoutineCancellationToken> token) {
    if (IAdSdk* sdk = FindInitializedSdk()) {
        for (AdMobAdsProvider& provider : _providers) {
            // The formats load one after another, in the order of the properties. Once the token
            // is cancelled, the remaining providers drop unusable ads but load none.
            co_yield provider.StartCaching(sdk, token);
        }
    }
}

bool AdMobManager::HasCachedSuccessfully() const {
    // One usable ad for each provider is enough, even if its cacheSize is larger. With no enabled
    // formats this is true.
    return std::ranges::all_of(_providers, &AdMobAdsProvider::IsReady);
}

void AdMobManager::ClearCache() {
    std::ranges::for_each(_providers, &AdMobAdsProvider::ClearCache);
}

void AdMobManager::Release() {
    EndLife();
    std::ranges::for_each(_providers, &AdMobAdsProvider::Release);
}

} // namespace vtl
