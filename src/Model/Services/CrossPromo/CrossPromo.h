#pragma once

#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Services/CrossPromo/AdDownloader.h"
#include "Model/Services/CrossPromo/CrossPromoAd.h"
#include "Model/Services/CrossPromo/CrossPromoStatistics.h"
#include "Storage/SaveGame/SaveFile.h"

#include <memory>
#include <optional>
#include <string>

namespace vtl {

// Tells of the maker's other games. Every five minutes it asks the server "promo" for rules or, while those it has are
// valid, reports once an hour what was seen. It goes by the device's clock, keeps a file of its own, and outlives
// single games.
class CrossPromo : public engine::Subscriber {
public:
    explicit CrossPromo(std::string installId);
    ~CrossPromo();
    CrossPromo(const CrossPromo&) = delete;
    CrossPromo& operator=(const CrossPromo&) = delete;

    promo::AdDownloader& GetDownloader() { return _downloader; }
    // New offers at every call.
    std::shared_ptr<promo::CrossPromoAd> GetInterstitial(); // or null
    promo::CrossPromoAds GetBanners() { return GetList(promo::AdType::Banner); }
    promo::CrossPromoAds GetIcons() { return GetList(promo::AdType::Icon); }

private:
    void Load();
    void Serialize();
    void OnPaused(bool paused);
    void ProcessRules(std::string_view answer, engine::DateTime creationDate);
    promo::CrossPromoAds GetList(promo::AdType type);
    engine::Routine InternalTickRoutine(std::string url);
    engine::Routine Post(std::string url, bool isReport);
    std::string GenerateReport(bool isExtended) const;

    std::string _installId;
    bool _hasServer = false;
    engine::DateTime _lastReportDate;
    std::unique_ptr<promo::CrossPromoStatistics> _statistics;
    std::optional<promo::CrossPromoRules> _rules;
    RoutineRunner _runner{"CrossPromoBehaviour"};
    promo::AdDownloader _downloader{_runner};
};

} // namespace vtl
