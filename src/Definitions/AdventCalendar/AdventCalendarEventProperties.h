#pragma once

#include "Definitions/Ads/AdsProperties.h"
#include "Definitions/Rewards/RewardListProperties.h"

#include <cstdint>
#include <vector>

namespace vtl {

class Properties;

// Presents that come in any order, and all before those of the next bag.
struct AdventCalendarRewardBagProperties {
    AdventCalendarRewardBagProperties(const PropertyDictionary& section, const BuildingPropertiesList& buildings);

    std::vector<Reward> CreateRewards() const; // one thing in each; at least one

    std::vector<Currency> rewards;
    RewardListProperties others;
};

struct AdventCalendarEventProperties {
    AdventCalendarEventProperties(const PropertyDictionary& root, const Properties& main);

    std::vector<const BuildingProperties*> GetBuildingRewards() const; // each once

    RewardedAdsProperties rewardedAds;
    std::int32_t dayRefreshTimeOffsetMinutes = 0; // after midnight UTC
    const BuildingProperties* helpPopupBuilding = nullptr;
    std::vector<AdventCalendarRewardBagProperties> rewardBags; // at least one; the last one repeats
};

} // namespace vtl
