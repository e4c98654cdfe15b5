/*
 * Chooses ads from an ordered list of sources: the active campaigns in the order of the rules,
 * then the general ads. An interstitial comes from the first source with a viewable ad, while a
 * list draws on every source and lets an earlier one claim a game. Each pick is wrapped in a new
 * CrossPromoAd that carries the statistics and the campaign's id, if there is one.
 */
#include "Model/Services/CrossPromo/AdSelection.h"

#include "Foundation/Collections/QuorLinq.h"
#include "Model/Services/CrossPromo/CrossPromoStatistics.h"

namespace vtl::promo {

namespace {

struct AdSource {
    AdBucket viewable;
    std::optional<std::uint32_t> campaignId;
};

std::vector<AdSource> GetSources(AdType type, const CrossPromoRules& rules, CrossPromoStatistics& statistics) {
    const auto getViewable = [&](const AdBuckets& buckets) {
        return QuorLinq::FindAll(buckets.at(std::size_t(type)), [&](const auto& ad) {
            return ad->IsDownloaded() && !statistics.IsMaxedOut(*ad) && ad->IsWanted();
        });
    };
    std::vector<AdSource> sources;
    for (const AdCampaign& campaign : rules.campaigns) {
        if (statistics.IsActive(campaign)) {
            sources.push_back({getViewable(campaign.adBuckets), campaign.id});
        }
    }
    // Goes last and has no campaign id, so general ads are used only where the campaigns leave
    // room.
    sources.push_back({getViewable(rules.adBuckets)});
    return sources;
}

float GetWeight(const std::shared_ptr<const Ad>& ad) {
    // A negative weight counts as 0, so that it can't take away from the sum of the others.
    return float(std::max(ad->weight, 0));
}

// The first one if none has a weight.
std::shared_ptr<const Ad> PickByWeight(const AdBucket& ads) {
    // The list must not be empty, as front() needs an element. Weights of -5 and 0 add up to 0 and
    // give the first ad.
    return QuorLinq::Sum(ads, GetWeight) > 0 ? QuorLinq::PickWeightedRandom(ads, GetWeight) : ads.front();
}

} // namespace

std::shared_ptr<CrossPromoAd> PickInterstitial(const CrossPromoRules& rules, CrossPromoStatistics& statistics) {
    for (const AdSource& source : GetSources(AdType::Interstitial, rules, statistics)) {
        if (!source.viewable.empty()) {
            return std::make_shared<CrossPromoAd>(statistics, PickByWeight(source.viewable), source.campaignId);
        }
    }
    return nullptr;
}

CrossPromoAds GetListOfType(AdType type, const CrossPromoRules& rules, CrossPromoStatistics& statistics) {
    CrossPromoAds offers;
    for (const AdSource& source : GetSources(type, rules, statistics)) {
        AdBucket picks;
        for (const auto& [appId, ads] :
             QuorLinq::GroupBy(source.viewable, [](const auto& ad) { return ad->game.appId; })) {
            const auto isOfThisGame = [&id = appId](const auto& offer) { return offer->GetAd().game.appId == id; };
            // Looks only at offers from earlier sources; within this source, the grouping already
            // leaves one pick for each game.
            if (QuorLinq::None(offers, isOfThisGame)) {
                picks.push_back(PickByWeight(ads));
            }
        }
        // The shuffle stays within one source, so a heavy general ad can't move ahead of a
        // campaign's ad.
        for (auto& ad : QuorLinq::WeightedShuffle(picks, GetWeight)) {
            offers.push_back(std::make_shared<CrossPromoAd>(statistics, std::move(ad), source.campaignId));
        }
    }
    return offers;
}

} // namespace vtl::promo
