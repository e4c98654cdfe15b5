/*
 * Passes the game's events to the attribution SDK and brings back what the SDK has found out. The
 * constructor passes on consent and starts the SDK; after that, events go through TrackEventSafe,
 * which leaves a breadcrumb and logs exceptions. Answers travel the other way: SetUserProperties
 * waits for them as a routine and hands them to the analytics, while conversion values come
 * through the callback given at the start and return to the SDK.
 */
#include "Model/Services/Attribution/AdjustManager.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Services/AdProviders/AdConsentManager.h"
#include "Model/Services/DrelleAnalytics/DrelleAnalytics.h"

#include <memory>
#include <optional>

namespace vtl {
namespace {

// By what the service knows the game and its events. They are names, not secrets.
struct PlatformTokens {
    const char *appToken, *installIdEventToken, *levelUpEventToken, *unverifiedIAPEventToken;
};

constexpr PlatformTokens TokensByPlatform[] = {
    {"k2tvq7zhxb3u", "b6rty2", "h7m2ka", "zq4w8e"},
    {"p5gnye4rsct1", "u1nd5x", "f8jpq3", "e9kcm4"},
    {"APP_TOKEN_STUB", "INSTALL_EVENT_STUB", "LEVEL_UP_EVENT_STUB", "IAP_EVENT_STUB"},
};
// The platform's number is the index, so the rows above must stay in the enum's order. As this is
// constexpr, a platform without a row fails to compile.
constexpr PlatformTokens AdjustIds = TokensByPlatform[std::size_t(VTLGameConstants::CurrentPlatformType)];

template <class Function>
void TrackEventSafe(const std::string& name, Function track) {
    const auto call = PluginBreadcrumbs::AddBreadcrumb("adjust_send_event_" + name);
    try {
        track();
    } catch (const std::exception& error) {
        engine::Log::Error("[AdjustAnalytics] Failed to send {} event:\n{}", name, engine::Describe(error));
    }
}

// Filled when the answer comes, which may be after whoever asked has gone.
template <class T>
std::shared_ptr<std::optional<T>> Ask(IAttributionSdk& sdk, void (IAttributionSdk::*question)(engine::Callback<T>)) {
    auto answer = std::make_shared<std::optional<T>>();
    (sdk.*question)([answer](T value) { *answer = std::move(value); });
    return answer;
}

} // namespace

void AdjustManager::Initialize() {
    auto& application = engine::Application::Get();
    // The SDK has to be registered before this is called; otherwise nothing is created and the
    // call must be repeated.
    auto* sdk = application.FindService<IAttributionSdk>();
    if (sdk && !application.FindService<IAttributionService>()) {
        application.AddService<IAttributionService>(std::make_unique<AdjustManager>(*sdk));
    }
}

AdjustManager::AdjustManager(IAttributionSdk& sdk) : _sdk(sdk) {
    try {
        const auto call = PluginBreadcrumbs::AddBreadcrumb("adjust_start");
        // Consent is passed on before Start, so the SDK doesn't begin without knowing it; the
        // subscription keeps it up to date. An exception is caught here, so the constructor still
        // completes and Initialize registers the object even if the start fails.
        _sdk.SetConsent(Privacy::Get().MayTellDevice());
        AdConsentManager::ConsentChangedEvent().Subscribe(this,
                                                          [this](bool hasConsent) { _sdk.SetConsent(hasConsent); });
        _sdk.Start(AdjustIds.appToken, engine::Callback(this, &AdjustManager::OnConversionValueUpdated));
    } catch (const std::exception& error) {
        engine::Log::Error("[AdjustAnalytics] Failed to initialize:\n{}", engine::Describe(error));
    }
}

void AdjustManager::SetInstallId(const std::string& installId) {
    SendEvent(AdjustIds.installIdEventToken, {{"install_id", installId}});
}

void AdjustManager::SendLevelUpEvent(std::int32_t level) {
    SendEvent(AdjustIds.levelUpEventToken, {{"level", std::to_string(level)}});
}

void AdjustManager::SendUnverifiedIAPEvent(const engine::Decimal& dollarPrice) {
    SendEvent(AdjustIds.unverifiedIAPEventToken, {{"currency", "USD"}, {"value", ToText(dollarPrice)}});
}

void AdjustManager::SendAdMobAdRevenueEvent(std::int64_t micros, const std::string& currencyCode) {
    // The amount comes in millionths: 2500000 becomes 2.5. Converting to double before dividing
    // keeps the fraction.
    TrackEventSafe("admob_sdk", [&] { _sdk.TrackAdRevenue("admob_sdk", double(micros) / 1e6, currencyCode); });
}

void AdjustManager::SendEvent(const std::string& token, const IAttributionSdk::Parameters& parameters) {
    // The token doubles as the name, so breadcrumbs and logs show the token and not a readable
    // event name.
    TrackEventSafe(token, [&] { _sdk.TrackEvent(token, parameters); });
}

// The id is fetched and reported by itself first, so a slow attribution doesn't hold it back.
// There is no time limit: if an answer never comes, the routine stays at that wait and nothing
// after it is sent.
engine::Routine AdjustManager::SetUserProperties() {
    auto idCall = PluginBreadcrumbs::AddBreadcrumb("adjust_get_adjust_id");
    const auto id = Ask(_sdk, &IAttributionSdk::GetAdjustId);
    co_yield engine::WaitUntil([&] { return id->has_value(); });
    Analytics::SetUserProperty("adjust_id", **id);
    // Completed by hand, because the variable itself lives until the routine ends.
    idCall.Complete();

    const auto attributionCall = PluginBreadcrumbs::AddBreadcrumb("adjust_get_attribution");
    const auto version = Ask(_sdk, &IAttributionSdk::GetSDKVersion);
    const auto attribution = Ask(_sdk, &IAttributionSdk::GetAttribution);
    co_yield engine::WaitUntil([&] { return version->has_value() && attribution->has_value(); });
    // The attribution answer lacks the SDK version and the id, so a copy is completed with the two
    // answers fetched separately.
    DrelleAdjustData data = **attribution;
    data.sdkVersion = **version;
    data.adid = **id;
    DrelleAnalytics::SetAdjustCampaignUserProperties(data);
}

// Both values are needed, and the first must be a whole number: "12" with "low" is passed on as 12
// and "low", while a missing or unreadable one leaves the SDK's value as it is.
void AdjustManager::OnConversionValueUpdated(const IAttributionSdk::ConversionValues& values) {
    if (values.contains("coarse_value") && values.contains("conversion_value")) {
        if (const auto value = engine::ParseWholeNumber32(values.at("conversion_value"))) {
            _sdk.UpdateConversionValue(*value, values.at("coarse_value"));
        }
    }
}

} // namespace vtl
