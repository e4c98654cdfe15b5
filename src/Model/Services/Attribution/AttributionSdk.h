#pragma once

#include "Engine/Base/Callback.h"
#include "Model/Services/DrelleAnalytics/DrelleAdjustData.h"

#include <map>
#include <string>
#include <utility>
#include <vector>

namespace vtl {

// Another maker's service that finds out which advertisement brought a player. A service of the application. Every call
// may fail; answers come on the main thread, at once, later or never.
class IAttributionSdk {
public:
    using Parameters = std::vector<std::pair<std::string, std::string>>;
    using ConversionValues = std::map<std::string, std::string>;

    virtual ~IAttributionSdk() = default;

    virtual void SetConsent(bool hasConsent) = 0; // without it the SDK leaves the device's ids alone
    virtual void Start(const std::string& appToken, engine::Callback<const ConversionValues&> onConversionValue) = 0;
    virtual void TrackEvent(const std::string& token, const Parameters& parameters) = 0;
    virtual void TrackAdRevenue(const std::string& source, double amount, const std::string& currencyCode) = 0;
    virtual void UpdateConversionValue(int value, const std::string& coarseValue) = 0;

    virtual void GetAdjustId(engine::Callback<std::string> onAnswer) = 0;
    virtual void GetSDKVersion(engine::Callback<std::string> onAnswer) = 0;
    virtual void GetAttribution(engine::Callback<DrelleAdjustData> onAnswer) = 0; // without those two
};

} // namespace vtl
