/*
 * Words the ad events and hands them to Analytics, which passes them to the sinks. Counted events
 * carry a delta of 1 and the new total, and some also log milestones. Callers must raise their
 * count first and report every single step, because the milestone check looks only at the step
 * from count - 1 to count. Feature flags can silence watched videos and impressions; the other
 * events don't ask them.
 */
#include "Model/Core/Ads/AdAnalyticsEvents.h"

#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Analytics/OutsideEvents.h"

namespace vtl::AdAnalyticsEvents {
namespace {

// Milestones are logged in the order of this table. At count 25 the step from 24 to 25 logs
// "video_watched_25"; a count that jumps from 24 to 26 would miss it.
constexpr AnalyticsMilestone VideosWatched[] = {{1, "video_watched_1"},
                                                {25, "video_watched_25"},
                                                {50, "video_watched_50"},
                                                {100, "video_watched_100"},
                                                {200, "video_watched_200"}};
constexpr AnalyticsMilestone InterstitialsWatched[] = {{1, "interstitial_watched_1"}};
constexpr AnalyticsMilestone RewardedInterstitialsWatched[] = {{1, "rewarded_interstitial_watched_1"}};

} // namespace

void LogWithSource(const std::string& event, std::int32_t count, VideoSource source, GameContext context) {
    auto parameters = Analytics::DeltaAndValue(1, count);
    // The source gets the context's prefix, so the same action in different parts of the game can
    // be told apart.
    parameters.Set("video_source", Analytics::PrefixWithContext(engine::ToText(source), context));
    Analytics::LogEvent(event, parameters);
}

void VideoWatched(std::int32_t count, VideoSource source, GameContext context) {
    // The flag covers the milestones too: one that is reached while it is off isn't made up for
    // later.
    if (Analytics::GetFeatureFlags().videoWatched) {
        LogWithSource("video_watched", count, source, context);
        Analytics::LogEventsWhenPassingThreshold(VideosWatched, count - 1, count);
    }
}

void InterstitialOpened(std::int32_t count) {
    Analytics::LogEvent("interstitial_Opened", Analytics::DeltaAndValue(1, count));
}

void InterstitialWatched(std::int32_t count) {
    Analytics::LogEvent("interstitial_watched", Analytics::DeltaAndValue(1, count));
    Analytics::LogEventsWhenPassingThreshold(InterstitialsWatched, count - 1, count);
}

void RewardedInterstitialWatched(std::int32_t count, VideoSource source, GameContext context) {
    LogWithSource("rewarded_interstitial_watched", count, source, context);
    // Unlike VideoWatched, this asks no feature flag.
    Analytics::LogEventsWhenPassingThreshold(RewardedInterstitialsWatched, count - 1, count);
}

void AdmobAdRevenue(std::int64_t micros, const std::string& currencyCode, const std::string& precision,
                    VideoSource source, AdType type) {
    // Revenue goes out in millionths, as a whole number, to both the sinks and the attribution
    // service. The source has no context prefix here, unlike in LogWithSource.
    Analytics::LogEvent("ad_revenue", {{"revenue", micros},
                                       {"currency", currencyCode},
                                       {"precision", precision},
                                       {"video_source", std::string(engine::ToText(source))},
                                       {"ad_type", std::string(engine::ToText(type))}});
    TellIfThere<IAttributionService>([&](auto& service) { service.SendAdMobAdRevenueEvent(micros, currencyCode); });
}

void AdmobAdImpression(std::int64_t micros, const std::string& currencyCode, const std::string& adUnitId,
                       const std::string& adapterName, const std::string& adSource, AdType type) {
    if (Analytics::GetFeatureFlags().adImpression) {
        // Here the value is in whole units of the currency, unlike in AdmobAdRevenue: 2,500,000
        // micros are sent as 2.5.
        Analytics::LogEvent("qv_ad_impression", {{"value", double(micros) / 1e6},
                                                 {"currency", currencyCode},
                                                 {"ad_source", adSource},
                                                 {"ad_unit_name", adUnitId},
                                                 {"ad_platform", adapterName},
                                                 {"ad_format", std::string(engine::ToText(type))}});
    }
}

} // namespace vtl::AdAnalyticsEvents
