/*
 * Turns the ads part of the property tree into typed values. AdsProperties is the entry: it hands
 * each nested dictionary to the struct that reads it, one for noAds, one for each of the four ad
 * formats and one for each rewarded source. The reading happens in the constructors, so a finished
 * object needs no further loading.
 */
#include "Definitions/Ads/AdsProperties.h"

#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {
namespace {

// The store's name goes in front of the key: for "ios" an interstitial reads iosNonPayerAdId and
// iosPayerAdId, and a video reads iosAdId.
AdMobAdsProperties::AdUnit ReadAdUnit(AdType type, const PropertyDictionary& section, const std::string& store) {
    const auto read = [&](const char* key) { return section.GetProperty<std::string>(store + key); };
    if (type == AdType::Interstitial) {
        return {read("NonPayerAdId"), read("PayerAdId")};
    }
    const auto id = read("AdId");
    // The other formats have one id, which serves payers and non-payers alike.
    return {id, id};
}

} // namespace

RewardedAdsProperties::RewardedAdsProperties(const PropertyDictionary& section)
    : minDurationBeforeFirstAdSeconds(section.GetProperty<double>("minDurationBeforeFirstAdSeconds")),
      maxAdsPerTimespan(section.GetProperty<std::int32_t>("maxAdsPerTimespan")),
      timespanDurationSeconds(section.GetProperty<double>("timespanDurationSeconds")),
      minDurationBetweenAdsSeconds(section.GetProperty<double>("minDurationBetweenAdsSeconds")),
      adType(section.GetProperty<AdType>("adType")) {}

NoAdsManagerProperties::NoAdsManagerProperties(const PropertyDictionary& section)
    : iapEnabled(section, "iapEnabled"),
      showConfirmAdPopupCooldownSeconds(section.GetProperty<double>("showConfirmAdPopupCooldownSeconds")),
      defaultIapGameProductName(
          section.GetProperty<std::string>("defaultIapGameProductName", {BalanceValidation::ProductReference})) {}

// The type is passed in by the caller and also decides which id keys are read. The ids of both
// stores are read, whatever the platform.
AdMobAdsProperties::AdMobAdsProperties(AdType type, const PropertyDictionary& section)
    : adType(type),
      enabled(section, "enabled"),
      cacheSize(section.GetProperty<std::int32_t>("cacheSize")),
      playStore(ReadAdUnit(type, section, "playstore")),
      iOS(ReadAdUnit(type, section, "ios")) {}

AdsProperties::AdsProperties(const PropertyDictionary& root)
    : noAds(root.GetNested("noAds")),
      formats{{AdType::Video, root.GetNested("admobVideos")},
              {AdType::RewardedInterstitial, root.GetNested("admobRewardedInterstitial")},
              {AdType::AppOpen, root.GetNested("admobAppOpenAds")},
              {AdType::Interstitial, root.GetNested("admobInterstitials")}} {
    for (const RewardedAdSource source : engine::EnumValues<RewardedAdSource>()) {
        // Unknown gets no entry. Each other value is looked up by its text, so a new one in the
        // enum also reads a section of that name under rewardedAds.
        if (source != RewardedAdSource::Unknown) {
            rewardedAds.try_emplace(source, root.GetNested("rewardedAds").GetNested(engine::ToText(source)));
        }
    }
}

} // namespace vtl
