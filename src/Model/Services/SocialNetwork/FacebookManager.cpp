/*
 * Passes game events on to the social network's SDK under the SDK's event names. Initialize has to
 * run first: it hands over the consent, starts the SDK and waits a limited time. _sdk is set by
 * the SDK's callback alone, and each report checks IsInitialized, so earlier events are dropped
 * and not queued.
 */
#include "Model/Services/SocialNetwork/FacebookManager.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Services/AdProviders/AdConsentManager.h"

#include <cmath>
#include <limits>
#include <memory>

namespace vtl {

namespace {

constexpr double SecondsToWaitForSocialSdk = 10;

} // namespace

FacebookManager& FacebookManager::Get() {
    auto& application = engine::Application::Get();
    if (!application.FindService<ISocialEvents>()) {
        // Created on first use. The cast below throws if another implementation of ISocialEvents
        // has been registered.
        application.AddService<ISocialEvents>(std::make_unique<FacebookManager>());
    }
    return dynamic_cast<FacebookManager&>(application.GetService<ISocialEvents>());
}

engine::Routine FacebookManager::Initialize() {
    auto* sdk = engine::Application::Get().FindService<ISocialSdk>();
    if (!sdk || IsInitialized()) {
        co_return;
    }
    try {
        // Consent goes in before the SDK starts, and later changes are passed on through the
        // subscription.
        sdk->SetConsent(Privacy::Get().MayTellDevice());
        AdConsentManager::ConsentChangedEvent().Subscribe(this,
                                                          [sdk](bool hasConsent) { sdk->SetConsent(hasConsent); });
        sdk->Initialize({this, [this, sdk] { _sdk = sdk; }});
    } catch (const std::exception& failure) {
        engine::Log::Error("Failed to initialized {}: {}", "VTLFacebookApp", failure.what());
        co_return;
    }
    engine::RealSeconds patience(SecondsToWaitForSocialSdk);
    // The time limit only frees the caller. If the callback comes after twelve seconds, it still
    // sets _sdk and events are reported from then on.
    co_yield engine::WaitWhile([&] { return !_sdk && patience.KeepWaiting(); });
}

bool FacebookManager::IsInitialized() const {
    try {
        return _sdk && _sdk->IsInitialized();
    } catch (const std::exception&) {
        // An SDK that throws here counts as not ready, so callers need no handling of their own.
        return false;
    }
}

void FacebookManager::ReturnedToGame() {
    if (IsInitialized()) {
        _sdk->ActivateApp();
    }
}

void FacebookManager::LevelUp(std::int32_t level) {
    LogAppEvent("fb_mobile_level_achieved", {{"fb_level", std::to_string(level)}});
}

void FacebookManager::CompleteTutorial() {
    LogAppEvent("fb_mobile_tutorial_completion", {{"fb_success", 1}});
}

void FacebookManager::SpentCredits(const std::string& currencyName, float amount) {
    // An amount of zero is not reported; a negative one is, with its sign.
    if (std::abs(amount) > std::numeric_limits<float>::epsilon()) {
        LogAppEvent("fb_mobile_spent_credits", {{"fb_content_id", currencyName}}, amount);
    }
}

void FacebookManager::AchievedQuest(const std::string& description) {
    LogAppEvent("fb_mobile_achievement_unlocked", {{"fb_description", description}});
}

void FacebookManager::CompleteRegistration(const std::string& method) {
    LogAppEvent("fb_mobile_complete_registration", {{"fb_registration_method", method}});
}

void FacebookManager::LogAppEvent(const std::string& name, const AnalyticsParameters& parameters,
                                  std::optional<float> valueToSum) {
    if (IsInitialized()) {
        _sdk->LogAppEvent(name, valueToSum, parameters);
    }
}

} // namespace vtl
