/*
 * Owns the pass, the ad pool, the limited managers of the game's features and the two triggers for
 * unasked ads, and hands the first three out to the rest of the game. A return from the background
 * goes to the app-open trigger, which asks its limited manager, which in turn asks the pool. As a
 * special reward, a matching currency switches the pass on.
 */
#pragma once

#include "Model/Core/Rewards/ISpecialRewards.h"
#include "Model/Services/Ads/AdProviderPool.h"
#include "Model/Services/Ads/AdsTriggers.h"
#include "Model/Services/Ads/LimitedAdsManager.h"
#include "Model/Services/NoAds/NoAdsManager.h"

#include <map>
#include <memory>
#include <optional>

namespace vtl {

// The game's advertising, and the pass that ends it.
class Ads : public engine::Subscriber, public IStorable, public ISpecialRewards {
public:
    struct Dependencies {
        const AdsProperties& properties;
        RoutineRunner& runner;
        CriticalProcesses& criticalProcesses;
        PopupManager& popups;
        GameStats& stats;
        const User& user;
        IAPStore& store;
        LiveOpsEventQueryManager& queries;
        const TutorialIntermediary& tutorials;
    };

    Ads(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;
    void ApplicationPaused(bool paused) { _appOpenAdsTrigger.ApplicationPause(paused); }
    void Release();

    // Every feature that offers ads has a manager of its own, with its own limits. An error for Unknown.
    LimitedAdsManager& GetRewardedAdsManager(RewardedAdSource source) { return *_managers.at(source); }
    // For events, which bring their limits and save it themselves.
    std::unique_ptr<LimitedAdsManager>
    CreateRewardedAdsManager(StorageDictionary storage, const RewardedAdsProperties& limits, GameContext context) const;

    NoAdsManager& GetNoAdsManager() { return _noAdsManager; }
    AdProviderPool& GetAdProviderPool() { return _adProviderPool; }

    std::optional<Spending> FindSpending(const Currency& held) const override;
    // The currency is not looked at, so whichever one arrives enables the pass; only FindSpending
    // tells them apart.
    void EarnReward(const Currency&) override { _noAdsManager.EnableNoAdsPass(); }

private:
    using Managers = std::map<RewardedAdSource, std::unique_ptr<LimitedAdsManager>>;

    Managers CreateManagers(const AdsProperties& properties);
    void FollowWhatWantsQuiet(PopupManager& popups, IAPStore& store);

    // The order of these members matters, as they are constructed in it: the pool takes the pass,
    // _forManagers refers to both, CreateManagers reads _storage and _forManagers, and the
    // triggers keep references into _managers.
    StorageDictionary _storage;
    NoAdsManager _noAdsManager;
    AdProviderPool _adProviderPool;
    LimitedAdsManager::Dependencies _forManagers;
    Managers _managers;
    InterstitialAdsTrigger _interstitialAdsTrigger;
    AppOpenAdsTrigger _appOpenAdsTrigger;
};

} // namespace vtl
