#pragma once

#include "Definitions/Ads/AdKinds.h"
#include "Engine/Base/Callback.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace vtl {

// What the game needs of whoever serves its ads. It calls from the main thread; the answers may come on any thread,
// several times, or never.

struct AdValue {
    std::int64_t micros = 0; // millionths of the currency
    std::string currencyCode;
    std::string precision;
};

// An ad that has been loaded. It is freed with its object.
class ISdkAd {
public:
    struct Listener {
        engine::Callback<> opened, failedToShow, closed, impressionRecorded, rewardEarned;
        engine::Callback<std::optional<AdValue>> paid;
    };

    virtual ~ISdkAd() = default;

    virtual bool CanShow() const = 0;
    virtual void Show(Listener listener) = 0;
    // Who delivered it. Both may be empty, or fail.
    virtual std::string GetAdapterName() const = 0;
    virtual std::string GetAdSourceName() const = 0;
};

// The player's decision, as each of the networks behind the service wants to hear it.
struct AdPartnerConsent {
    struct {
        bool hasUserConsent, doNotSell;
    } appLovin;
    struct {
        bool gdprStatus;
        std::string consentMessageVersion;
        bool ccpaStatus;
    } liftoff;
    struct {
        bool gdprConsent, privacyConsent;
    } engineAds;
};

struct AdConsentError {
    int code = 0;
    std::string message;
};

// A service of the application. Where there is none, there are no ads.
class IAdSdk {
public:
    using OnLoaded = engine::Callback<std::shared_ptr<ISdkAd>, std::string>; // the ad, or why there is none
    using OnConsentAnswer = engine::Callback<std::optional<AdConsentError>>;

    virtual ~IAdSdk() = default;

    virtual void Initialize(engine::Callback<> onInitialized) = 0;
    virtual void LoadAd(AdType type, const std::string& adUnitId, OnLoaded onLoaded) = 0;
    virtual void SetPartnerConsent(const AdPartnerConsent& consent) = 0;

    virtual void UpdateConsentInformation(bool isUnderAgeOfConsent, OnConsentAnswer onUpdated) = 0;
    virtual bool CanRequestAds() const = 0;
    virtual bool IsConsentFormAvailable() const = 0;
    virtual void LoadAndShowConsentFormIfRequired(OnConsentAnswer onDismissed) = 0;
    virtual void ShowPrivacyOptionsForm(OnConsentAnswer onDismissed) = 0;
};

} // namespace vtl
