#pragma once

#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Ads/AdEnums.h"

#include <cstdint>
#include <string>

// What is reported of ads: each event with the new count.
namespace vtl::AdAnalyticsEvents {

// "video_canceled", "app_open_ad_opened" and the like.
void LogWithSource(const std::string& event, std::int32_t count, VideoSource source, GameContext context);

void VideoWatched(std::int32_t count, VideoSource source, GameContext context);
void InterstitialOpened(std::int32_t count);
void InterstitialWatched(std::int32_t count);
void RewardedInterstitialWatched(std::int32_t count, VideoSource source, GameContext context);

// What an ad has earned, in millionths of the currency.
void AdmobAdRevenue(std::int64_t micros, const std::string& currencyCode, const std::string& precision,
                    VideoSource source, AdType type);
void AdmobAdImpression(std::int64_t micros, const std::string& currencyCode, const std::string& adUnitId,
                       const std::string& adapterName, const std::string& adSource, AdType type);

} // namespace vtl::AdAnalyticsEvents
