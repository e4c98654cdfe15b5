/*
 * Builds the advertising in layers: the pass first, then the pool that consults it, then a limited
 * manager for each source in the properties, and last the two triggers, which borrow their
 * managers from that map. It also ties the pool, popups, the store and the system's questions to
 * QuietAfterAds, which the triggers ask before they show anything. Saving goes back through the
 * storage sections that the parts were built from.
 */
#include "Model/Services/Ads/Ads.h"

#include "Model/Core/Ads/QuietAfterAds.h"
#include "Model/Core/Device/SystemQuestions.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/Store/IAPStore.h"

#include <string>
#include <utility>

namespace vtl {

// The properties must list both Interstitial and AppOpen: the triggers fetch their managers with
// at(), which throws for a source that CreateManagers was not given.
Ads::Ads(StorageDictionary storage, const Dependencies& d)
    : _storage(std::move(storage)),
      _noAdsManager(_storage.GetStorageDict("NoAdsManager"), d.properties.noAds, d.popups, d.store, d.queries),
      _adProviderPool(d.properties, d.user, d.runner, d.criticalProcesses, _noAdsManager),
      _forManagers{_noAdsManager, _adProviderPool, d.criticalProcesses, d.runner, d.popups, d.stats},
      _managers(CreateManagers(d.properties)),
      _interstitialAdsTrigger(GetRewardedAdsManager(RewardedAdSource::Interstitial), d.tutorials, d.popups),
      _appOpenAdsTrigger(GetRewardedAdsManager(RewardedAdSource::AppOpen), d.tutorials, d.popups) {
    FollowWhatWantsQuiet(d.popups, d.store);
}

// All that begins the minute without unasked ads.
void Ads::FollowWhatWantsQuiet(PopupManager& popups, IAPStore& store) {
    // A hold is given an end of its own, an hour, in case the event that should follow it never
    // comes.
    constexpr double MostSecondsHeld = 3600;
    auto& quiet = QuietAfterAds::Get();
    const auto begin = [&quiet](const auto&...) { quiet.Begin(); };
    const auto hold = [&quiet](const auto&...) { quiet.Begin(MostSecondsHeld); }; // until it begins

    // The lambda ignores its arguments, so Begin is called for either value of the bool, when an
    // ad ends as well as when it starts.
    _adProviderPool.WatchingAdChangedEvent.Subscribe(this, begin);
    popups.PopupClosedEvent.Subscribe(this, [&quiet](const auto& request, bool) {
        if (request->OffersVideo()) {
            quiet.Begin(); // the player has chosen to do without
        }
    });

    // A success still has the consuming ahead of it, so it holds; consumed, failed and deferred
    // purchases go straight to the ordinary quiet.
    store.PurchaseSuccessEvent.Subscribe(this, hold); // its box is still closed
    store.PurchaseConsumedEvent.Subscribe(this, begin);
    store.PurchaseFailedEvent.Subscribe(this, begin);
    store.PurchaseDeferredEvent.Subscribe(this, begin);

    auto& questions = SystemQuestions::Get();
    questions.AskedEvent.Subscribe(this, hold);
    questions.AnsweredEvent.Subscribe(this, begin);
}

Ads::Managers Ads::CreateManagers(const AdsProperties& properties) {
    auto stored = _storage.GetStorageDict("RewardedAdsManagers");
    Managers managers;
    for (const auto& [source, limits] : properties.rewardedAds) {
        // The source's number is its key in the save: a source numbered 3 is kept under "3".
        // Renumbering the enum would hand one feature's timestamps to another.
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
    // What the managers return is dropped, so their data reaches the returned _storage only
    // through the sections they were given from it.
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
    EndLife();
}

} // namespace vtl
