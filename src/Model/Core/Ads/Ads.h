#pragma once

#include "Model/Core/Ads/AdEnums.h"
#include "Model/Core/Ads/RewardedAdsManager.h"

namespace vtl {

// The game's advertising. There is none so far.
class Ads {
public:
    // Every feature that offers ads has a manager of its own, with its own limits.
    RewardedAdsManager& GetRewardedAdsManager(RewardedAdSource) { return _none; }

private:
    RewardedAdsManager _none;
};

} // namespace vtl
