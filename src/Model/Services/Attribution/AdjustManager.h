#pragma once

#include "Engine/Base/Subscriber.h"
#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Services/Attribution/AttributionSdk.h"

namespace vtl {

// Tells the attribution service of installations, levels, purchases and what ads earn, and the analytics what it has
// found out. Its failures are logged and go no further.
class AdjustManager : public IAttributionService, public engine::Subscriber {
public:
    // Becomes the application's IAttributionService, if there is an SDK and none yet.
    static void Initialize();
    explicit AdjustManager(IAttributionSdk& sdk);

    void SetInstallId(const std::string& installId) override;
    engine::Routine SetUserProperties() override;
    void SendLevelUpEvent(std::int32_t level) override;
    void SendUnverifiedIAPEvent(const engine::Decimal& dollarPrice) override;
    void SendAdMobAdRevenueEvent(std::int64_t micros, const std::string& currencyCode) override;

private:
    void SendEvent(const std::string& token, const IAttributionSdk::Parameters& parameters);
    void OnConversionValueUpdated(const IAttributionSdk::ConversionValues& values);

    IAttributionSdk& _sdk;
};

} // namespace vtl
