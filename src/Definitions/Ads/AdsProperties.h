#pragma once

#include "Definitions/Ads/AdKinds.h"
#include "Storage/Properties/PersistentProperty.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace vtl {

class PropertyDictionary;

// How often one feature may show ads. Times are seconds.
struct RewardedAdsProperties {
    explicit RewardedAdsProperties(const PropertyDictionary& section);

    double minDurationBeforeFirstAdSeconds;
    std::int32_t maxAdsPerTimespan; // negative: no limit
    double timespanDurationSeconds; // older ads are forgotten, also for the pause between two
    double minDurationBetweenAdsSeconds;
    AdType adType;
};

struct NoAdsManagerProperties {
    explicit NoAdsManagerProperties(const PropertyDictionary& section);

    PersistentProperty<bool> iapEnabled; // whether the pass is offered before a video
    double showConfirmAdPopupCooldownSeconds;
    std::string defaultIapGameProductName;
};

// One format of ads.
struct AdMobAdsProperties {
    // Where its ads are ordered. Only interstitials have another unit for those who have bought something.
    struct AdUnit {
        std::string nonPayerAdId, payerAdId;
    };

    AdMobAdsProperties(AdType type, const PropertyDictionary& section);

    AdType adType;
    PersistentProperty<bool> enabled;
    std::int32_t cacheSize; // so many are kept ready
    AdUnit playStore, iOS;
};

struct AdsProperties {
    explicit AdsProperties(const PropertyDictionary& root);

    NoAdsManagerProperties noAds;
    std::vector<AdMobAdsProperties> formats; // in the order in which they are loaded
    std::map<RewardedAdSource, RewardedAdsProperties> rewardedAds;
};

} // namespace vtl
