#pragma once

#include "Model/Services/AdProviders/AdSdk.h"

namespace vtl {

// Which ads are to be had. Rewarded: only those that the player asks for. Failing: all, but none can be shown.
ENUM(TestAdFill, All, Rewarded, None, Failing)

// Serves test ads that fill the screen and count down. It asks for consent on a sheet, and keeps the answer in the
// preferences.
class DesktopAdSdk : public IAdSdk {
public:
    void SetFill(TestAdFill fill) { _fill = fill; }

    void Initialize(engine::Callback<> onInitialized) override { onInitialized(); }
    void LoadAd(AdType type, const std::string& adUnitId, OnLoaded onLoaded) override;
    void SetPartnerConsent(const AdPartnerConsent&) override {} // it has no partners

    void UpdateConsentInformation(bool, OnConsentAnswer onUpdated) override { onUpdated(std::nullopt); }
    bool CanRequestAds() const override;
    bool IsConsentFormAvailable() const override { return true; }
    void LoadAndShowConsentFormIfRequired(OnConsentAnswer onDismissed) override;
    void ShowPrivacyOptionsForm(OnConsentAnswer onDismissed) override;

private:
    TestAdFill _fill = TestAdFill::All;
};

} // namespace vtl
