#pragma once

#include "Model/Services/AdProviders/AdMobManager.h"

#include <memory>

namespace vtl {

class CriticalProcesses;
class NoAdsManager;

// Keeps ads ready while they may be downloaded, the player consents and has no pass. Every ad is shown through it, one
// at a time.
class AdProviderPool : public engine::Subscriber {
public:
    AdProviderPool(const AdsProperties& properties, const User& user, RoutineRunner& runner,
                   CriticalProcesses& criticalProcesses, NoAdsManager& noAds);
    void Release();

    engine::Event<> CachingStateChangedEvent; // a round of loading has ended
    engine::Event<bool> WatchingAdChangedEvent;

    void AllowAdCaching();
    bool IsCachingAds() const { return _cachingToken != nullptr; }
    void StartCaching();
    void ClearCache() { _group.ClearCache(); }

    bool IsReady(AdType type);
    bool IsWatchingAd() const { return _isWatchingAd; }
    // Whether it began; then the callback comes once.
    bool ShowAd(AdType type, VideoSource source, const AdWatchedDelegate& callback);

private:
    engine::Routine InitializeProviders();
    void OnConsentChanged(bool hasConsent);
    void OnNoAdsEnabled();
    engine::Routine Cache();
    void SetWatchingAd(bool isWatching);

    RoutineRunner& _runner;
    CriticalProcesses& _criticalProcesses;
    const NoAdsManager& _noAds;
    AdMobManager _group;
    std::shared_ptr<RoutineCancellationToken> _cachingToken;
    float _retryDelaySeconds = 0;
    bool _isInitialized = false;
    bool _isAdCachingAllowed = false;
    bool _isWatchingAd = false;
    bool _isAnotherRoundDue = false;
};

} // namespace vtl
