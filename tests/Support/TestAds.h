/*
 * Lets a test decide whether an ad is ready and when it has been watched: ShowAd only stores the
 * callback, and the test calls onWatched to finish the ad.
 */
#pragma once

#include "Model/Core/Ads/RewardedAdsManager.h"

namespace tests {

// Ads that the test lets the player watch.
class TestAds : public vtl::RewardedAdsManager {
public:
    bool IsReady() const override { return isReady; }
    bool HasNoAdsPass() const override { return hasPass; }
    bool ShowAd(engine::Callback<> watched, vtl::VideoSource source, std::shared_ptr<vtl::IIconSettings>,
                const vtl::AdQuestion&) override {
        onWatched = std::move(watched);
        return isReady;
    }

    bool isReady = true;
    bool hasPass = false;
    engine::Callback<> onWatched;
};

} // namespace tests
