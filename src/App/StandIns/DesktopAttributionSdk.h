/*
 * Stands in for an attribution SDK: what the game reports is added to a log, and what the game
 * asks is answered at once with fixed values, within the call itself.
 */
#pragma once

#include "App/StandIns/StandInLog.h"
#include "Model/Services/Attribution/AttributionSdk.h"

namespace vtl {

// No advertisement led here. What it is told stands in attribution.log.
class DesktopAttributionSdk : public IAttributionSdk {
public:
    void SetConsent(bool hasConsent) override { _log.Add(hasConsent ? "consent granted" : "consent denied"); }
    // The callback for conversion values is dropped, so the game never hears of any from here.
    void Start(const std::string& appToken, engine::Callback<const ConversionValues&>) override;
    void TrackEvent(const std::string& token, const Parameters& parameters) override;
    void TrackAdRevenue(const std::string& source, double amount, const std::string& currencyCode) override;
    void UpdateConversionValue(int value, const std::string& coarseValue) override;

    void GetAdjustId(engine::Callback<std::string> onAnswer) override { onAnswer("desktop"); }
    void GetSDKVersion(engine::Callback<std::string> onAnswer) override { onAnswer("stand-in"); }
    // Only the network is named; the other fields keep their defaults.
    void GetAttribution(engine::Callback<DrelleAdjustData> onAnswer) override { onAnswer({.network = "Organic"}); }

private:
    StandInLog _log{"attribution.log"};
};

} // namespace vtl
