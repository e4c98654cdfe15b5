/*
 * Answers the app's ad and consent requests from public fields that a test sets. Install puts it
 * into the running application; after that, loads and consent questions are answered inside the
 * call itself, unless the test holds the loads back, and are counted or recorded on the way. An ad
 * refers back to the service that made it, so showing it leaves its type in shown and its listener
 * in listener. All ads share one counter with the service, which tells how many still exist.
 */
#pragma once

#include "Engine/Scene/Application.h"
#include "Model/Services/AdProviders/AdSdk.h"

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace tests {

// An ad service that answers at once, as the test has set it. The test speaks for an ad that is shown, through
// `listener`.
class TestAdSdk : public vtl::IAdSdk {
public:
    static TestAdSdk& Install() {
        return static_cast<TestAdSdk&>(
            engine::Application::Get().AddService<vtl::IAdSdk>(std::make_unique<TestAdSdk>()));
    }

    void Initialize(engine::Callback<> callback) override {
        ++starts;
        // Kept after the call too, so a test that turned startsAtOnce off can finish the start
        // later.
        onInitialized = std::move(callback);
        if (startsAtOnce) {
            onInitialized();
        }
    }
    void LoadAd(vtl::AdType type, const std::string& adUnitId, OnLoaded onLoaded) override {
        ++loads[adUnitId];
        if (holdsLoads) {
            // The ad is made now and kept by the held callback, so it counts as living before the
            // load is answered. A held load succeeds whatever hasFill says.
            heldLoads.emplace_back([onLoaded, ad = std::make_shared<Ad>(*this, type)] { onLoaded(ad, {}); });
        } else {
            hasFill ? onLoaded(std::make_shared<Ad>(*this, type), {}) : onLoaded(nullptr, "No fill.");
        }
    }
    void SetPartnerConsent(const vtl::AdPartnerConsent& consent) override { partnerConsent = consent; }
    void UpdateConsentInformation(bool, OnConsentAnswer onUpdated) override {
        ++updates;
        onUpdated(updateError);
    }
    bool CanRequestAds() const override { return consents; }
    bool IsConsentFormAvailable() const override { return true; }
    void LoadAndShowConsentFormIfRequired(OnConsentAnswer onDismissed) override { onDismissed(formError); }
    void ShowPrivacyOptionsForm(OnConsentAnswer onDismissed) override { onDismissed(formError); }

    // Each ad holds a copy of _life and the service holds one itself, which is taken off: with two
    // ads alive the use count is 3 and the result 2.
    long GetLivingAds() const { return _life.use_count() - 1; }

    bool startsAtOnce = true, hasFill = true, holdsLoads = false, consents = true;
    std::optional<vtl::AdConsentError> updateError, formError;

    int starts = 0, updates = 0;
    engine::Callback<> onInitialized;
    std::map<std::string, int> loads; // by unit
    std::vector<engine::Callback<>> heldLoads;
    std::vector<vtl::AdType> shown;
    vtl::ISdkAd::Listener listener;
    vtl::AdPartnerConsent partnerConsent{};

private:
    struct Ad : vtl::ISdkAd {
        Ad(TestAdSdk& sdk, vtl::AdType type) : sdk(sdk), type(type), life(sdk._life) {}

        bool CanShow() const override { return true; }
        void Show(Listener listener) override {
            sdk.shown.push_back(type);
            sdk.listener = std::move(listener);
        }
        std::string GetAdapterName() const override { return "test"; }
        std::string GetAdSourceName() const override { return {}; }

        // A plain reference, so an ad must not be shown once the service is gone.
        TestAdSdk& sdk;
        vtl::AdType type;
        std::shared_ptr<int> life;
    };

    std::shared_ptr<int> _life = std::make_shared<int>();
};

} // namespace tests
