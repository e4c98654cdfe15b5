/*
 * Counts views and clicks of ads and campaigns, filed by id as text. A view goes into two sets:
 * totals that wait for the next report, and counts of the current local day, which IsMaxedOut and
 * IsActive hold against the caps. CheckDay empties the daily set when the date changes, so it runs
 * before a cap is tested or a view is added. GenerateReport only reads the totals;
 * ServerAcceptedReport empties them and leaves the daily counts alone.
 */
#include "Model/Services/CrossPromo/CrossPromoStatistics.h"

#include "Engine/Base/Numbers.h"
#include "Engine/Platform/Clock.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Collections/Dictionaries.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Services/CrossPromo/CrossPromoRules.h"
#include "Model/Services/CrossPromo/ReportGenerator.h"

namespace vtl::promo {

namespace {

using CountsById = engine::OrderedMap<std::string, std::uint32_t>;

engine::DateTime GetLocalNow() {
    return engine::Application::Get().GetClock().GetUtcNow().ToLocalTime();
}

void Increment(CountsById& counts, std::uint32_t id) {
    ++QuorLinq::Get(counts, std::to_string(id));
}

std::int64_t CountOf(const CountsById& counts, const std::string& id) {
    const std::uint32_t* count = counts.Find(id);
    return count ? *count : 0;
}

// With a cap of 3 this turns true once the third view is counted. A cap of 0 is reached from the
// start, which is why IsMaxedOut first asks for a positive one.
bool HasReached(const CountsById& counts, std::uint32_t id, int cap) {
    return CountOf(counts, std::to_string(id)) >= cap;
}

void LogAdEvent(const char* name, const Ad& ad) {
    Analytics::LogOwnEvent(name, {{"ad_id", std::int64_t(ad.id)}, {"ad_type", engine::ToText(ad.type)}});
}

// Returns the sum of all that it has written.
std::int64_t AddItems(ReportGenerator& report, std::string_view key, const CountsById& views,
                      const CountsById& clicks) {
    // The union of both sets of ids: an ad can have a click but no view here, if its view went out
    // with an earlier report.
    CountsById ids = views;
    for (const auto& [id, count] : clicks) {
        QuorLinq::Get(ids, id);
    }
    std::vector<std::string> items;
    std::int64_t sum = 0;
    for (const auto& [id, unused] : ids) {
        const std::int64_t viewCount = CountOf(views, id), clickCount = CountOf(clicks, id);
        // Ids that aren't positive numbers, such as 0, stay out of the list and of the sum.
        if (engine::ParseInt64(id).value_or(0) <= 0 || viewCount + clickCount == 0) {
            continue;
        }
        ReportGenerator item;
        item.Add("id", id);
        if (viewCount > 0) {
            item.Add("views", viewCount);
        }
        if (clickCount > 0) {
            item.Add("clicks", clickCount);
        }
        items.push_back(item.GenerateReport());
        sum += viewCount + clickCount;
    }
    if (!items.empty()) {
        report.Add(key, items);
    }
    return sum;
}

} // namespace

// The date is stored beside the daily counts, so a restart on the same day keeps them, and one on
// a later day is noticed by the next CheckDay. The keys must match those in Serialize.
CrossPromoStatistics::CrossPromoStatistics(StorageDictionary storage)
    : _adViews(storage.GetDictionary<std::uint32_t>("AdViews")),
      _adClicks(storage.GetDictionary<std::uint32_t>("AdClicks")),
      _campaignViews(storage.GetDictionary<std::uint32_t>("CampaignViews")),
      _campaignClicks(storage.GetDictionary<std::uint32_t>("CampaignClicks")),
      _viewsTodayDate(storage.GetDateTime("ViewsTodayDate", GetLocalNow().GetDate())),
      _adViewsToday(storage.GetDictionary<std::uint32_t>("AdViewsToday")),
      _campaignViewsToday(storage.GetDictionary<std::uint32_t>("CampaignViewsToday")),
      _gameViewsToday(storage.GetDictionary<std::uint32_t>("GameViewsToday")) {}

StorageDictionary CrossPromoStatistics::Serialize() const {
    StorageDictionary storage;
    storage.Set("AdViews", _adViews);
    storage.Set("AdClicks", _adClicks);
    storage.Set("CampaignViews", _campaignViews);
    storage.Set("CampaignClicks", _campaignClicks);
    storage.SetDateTime("ViewsTodayDate", _viewsTodayDate);
    storage.Set("AdViewsToday", _adViewsToday);
    storage.Set("CampaignViewsToday", _campaignViewsToday);
    storage.Set("GameViewsToday", _gameViewsToday);
    return storage;
}

void CrossPromoStatistics::CheckDay() {
    if (const engine::DateTime today = GetLocalNow().GetDate(); today != _viewsTodayDate) {
        _viewsTodayDate = today;
        _adViewsToday = _campaignViewsToday = _gameViewsToday = {};
    }
}

void CrossPromoStatistics::AddAdView(const Ad& ad, std::optional<std::uint32_t> campaignId) {
    // Must come before the counting: otherwise the first view of a new day would join the old
    // counts and be wiped with them at the next check.
    CheckDay();
    Increment(_adViews, ad.id);
    Increment(_adViewsToday, ad.id);
    if (ad.type == AdType::Interstitial) {
        Increment(_gameViewsToday, ad.game.id);
    }
    if (campaignId) {
        Increment(_campaignViews, *campaignId);
        Increment(_campaignViewsToday, *campaignId);
    }
    LogAdEvent("ad_impression", ad);
}

void CrossPromoStatistics::AddAdClick(const Ad& ad, std::optional<std::uint32_t> campaignId) {
    Increment(_adClicks, ad.id);
    if (campaignId) {
        Increment(_campaignClicks, *campaignId);
    }
    LogAdEvent("ad_click", ad);
}

bool CrossPromoStatistics::IsMaxedOut(const Ad& ad) {
    CheckDay();
    const bool hasGameCap = ad.type == AdType::Interstitial && ad.game.maxViews > 0;
    // Either cap is enough. With a game cap of 3, two interstitials of one game, seen twice and
    // once today, are both maxed out, even if their own caps are higher.
    return (ad.maxViews > 0 && HasReached(_adViewsToday, ad.id, ad.maxViews)) ||
           (hasGameCap && HasReached(_gameViewsToday, ad.game.id, ad.game.maxViews));
}

bool CrossPromoStatistics::IsActive(const AdCampaign& campaign) {
    CheckDay();
    const engine::DateTime now = GetLocalNow();
    return !HasReached(_campaignViewsToday, campaign.id, campaign.maxViews) && now >= campaign.startDate &&
           now < campaign.endDate;
}

bool CrossPromoStatistics::AnythingToReport() const {
    // Campaign clicks need no test: AddAdClick counts a click for the ad as well, and both totals
    // are emptied together.
    return !_adViews.empty() || !_adClicks.empty() || !_campaignViews.empty();
}

void CrossPromoStatistics::GenerateReport(ReportGenerator& report) const {
    const std::int64_t ofAds = AddItems(report, "ads", _adViews, _adClicks);
    // A view within a campaign counts for the ad and for the campaign, so it adds 2 to the sum.
    // The ads have a statement of their own, which fixes the order: ads, campaigns, sum.
    report.Add("sum", ofAds + AddItems(report, "campaigns", _campaignViews, _campaignClicks));
}

void CrossPromoStatistics::ServerAcceptedReport() {
    _adViews = _adClicks = _campaignViews = _campaignClicks = {};
}

} // namespace vtl::promo
