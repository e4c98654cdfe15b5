/*
 * Gathers what differs between the ad formats in one constant table, so that the same ad and
 * provider code can serve them all.
 */
#pragma once

#include "Definitions/Ads/AdKinds.h"

#include <algorithm>
#include <string_view>

namespace vtl {

ENUM(AdProviderType, AdMobInterstitial = 0, AdMobVideo = 1, AdMobRewardedInterstitial = 3, AdMobAppOpenAds = 4)

// All in which the formats of ads differ.
struct AdFormat {
    static const AdFormat& Of(AdType type);

    AdType adType;
    AdProviderType providerType;
    std::string_view providerName; // in the log
    std::string_view screenName;   // the adapter's name follows
    // Counted from the making of the AdMobAd, before it is loaded: with 1, an ad made at 10:00
    // expires at 11:00.
    double lifetimeHours;
    bool isRewarded;
};

inline const AdFormat& AdFormat::Of(AdType type) {
    using enum AdProviderType;
    static constexpr AdFormat Formats[] = {
        {AdType::Video, AdMobVideo, "AdMobVideoAdsProvider", "video_admob_", 1, true},
        {AdType::RewardedInterstitial, AdMobRewardedInterstitial, "AdMobRewardedInterstitialAdsProvider",
         "rewarded_interstitial_admob_", 1, true},
        {AdType::Interstitial, AdMobInterstitial, "AdMobInterstitialAdsProvider", "interstitial_admob_", 1, false},
        {AdType::AppOpen, AdMobAppOpenAds, "AdMobAppOpenAdsProvider", "app_open_admob_", 4, false},
    };
    // The search result is used unchecked, so an AdType passed in needs a row above. The table is
    // static, so callers may keep the reference.
    return *std::ranges::find(Formats, type, &AdFormat::adType);
}

} // namespace vtl
