#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <cstdint>
#include <optional>
#include <string>

namespace vtl::promo {

class ReportGenerator;
struct Ad;
struct AdCampaign;

// How often ads were seen and tapped: since the last report, and on this local day, for the caps.
class CrossPromoStatistics : public engine::Subscriber {
public:
    explicit CrossPromoStatistics(StorageDictionary storage = {});
    StorageDictionary Serialize() const;

    void AddAdView(const Ad& ad, std::optional<std::uint32_t> campaignId);
    void AddAdClick(const Ad& ad, std::optional<std::uint32_t> campaignId);
    bool IsMaxedOut(const Ad& ad);
    bool IsActive(const AdCampaign& campaign);

    bool AnythingToReport() const;
    void GenerateReport(ReportGenerator& report) const;
    void ServerAcceptedReport();

private:
    using Counts = engine::OrderedMap<std::string, std::uint32_t>; // by id

    void CheckDay();

    Counts _adViews, _adClicks, _campaignViews, _campaignClicks;
    engine::DateTime _viewsTodayDate;
    Counts _adViewsToday, _campaignViewsToday, _gameViewsToday;
};

} // namespace vtl::promo
