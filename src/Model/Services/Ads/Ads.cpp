#include "Model/Services/Ads/Ads.h"

#include "Model/Core/Ads/QuietAfterAds.h"
#include "Model/Core/Popups/PopupManager.h"

#include <string>
#include <utility>

namespace vtl {

Ads::Ads(StorageDictionary storage, const Dependencies& d)
    : _storage(std::move(storage)),
      _noAdsManager(_storage.GetStorageDict("NoAdsManager"), d.properties.noAds, d.popups, d.store, d.queries),
      _adProviderPool(d.properties, d.user, d.runner, d.criticalProcesses, _noAdsManager),
      _forManagers{_noAdsManager, _adProviderPool, d.criticalProcesses, d.runner, d.popups, d.stats},
      _managers(CreateManagers(d.properties)),
      _interstitialAdsTrigger(GetRewardedAdsManager(RewardedAdSource::Interstitial), d.tutorials, d.popups),
      _appOpenAdsTrigger(GetRewardedAdsManager(RewardedAdSource::AppOpen), d.tutorials) {
    auto& quiet = QuietAfterAds::Get();
    _adProviderPool.WatchingAdChangedEvent.Subscribe(&quiet, [&quiet](bool) { quiet.Begin(); });
    d.popups.PopupClosedEvent.Subscribe(&quiet, [&quiet](const auto& request, bool) {
        if (request->OffersVideo()) {
            quiet.Begin();
        }
    });
}

Ads::Managers Ads::CreateManagers(const AdsProperties& properties) {
    auto stored = _storage.GetStorageDict("RewardedAdsManagers");
    Managers managers;
    for (const auto& [source, limits] : properties.rewardedAds) {
        managers[source] =
            CreateRewardedAdsManager(stored.GetStorageDict(std::to_string(int(source))), limits, GameContext::Default);
    }
    return managers;
}

std::unique_ptr<LimitedAdsManager> Ads::CreateRewardedAdsManager(StorageDictionary storage,
                                                                 const RewardedAdsProperties& limits,
                                                                 GameContext context) const {
    return std::make_unique<LimitedAdsManager>(std::move(storage), limits, _forManagers, context);
}

StorageDictionary Ads::Serialize() {
    _noAdsManager.Serialize();
    for (const auto& [source, manager] : _managers) {
        manager->Serialize();
    }
    return _storage;
}

std::optional<ISpecialRewards::Spending> Ads::FindSpending(const Currency& held) const {
    return held.IsMatchingName(CurrencyType::BigVideoBenefits) ? std::optional(Spending{held}) : std::nullopt;
}

void Ads::Release() {
    _noAdsManager.Release();
    _adProviderPool.Release();
    _interstitialAdsTrigger.Release();
    _appOpenAdsTrigger.Release();
}

} // namespace vtl
