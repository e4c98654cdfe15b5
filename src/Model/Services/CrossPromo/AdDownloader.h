#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Routines/RestartableRoutine.h"
#include "Model/Services/CrossPromo/CrossPromoRules.h"

#include <set>
#include <vector>

namespace vtl::promo {

// Keeps the cache's pictures in step with the rules: one at a time, and only of the types whose turn has come.
class AdDownloader {
public:
    explicit AdDownloader(RoutineRunner& runner);

    // With the types that the run was allowed to fetch, whatever came of them.
    engine::Event<const std::vector<AdType>&> DownloadRoutineCompletedEvent;

    void SetAds(AdBuckets ads);
    void SetDownloadingAllowed(AdType type);

private:
    engine::Routine DownloadRoutine();
    void CleanCache() const;
    AdBucket GetAdsToDownload(const std::vector<AdType>& types) const;
    engine::Routine Download(std::shared_ptr<const Ad> ad);

    std::optional<AdBuckets> _ads; // none before there are rules
    std::set<AdType> _allowedToDownload;
    std::set<std::string> _failedFiles; // not tried again under these rules
    bool _isRunRequested = false;
    RestartableRoutine _routine;
};

} // namespace vtl::promo
