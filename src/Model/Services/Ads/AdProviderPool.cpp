/*
 * Decides when ads are loaded and lets one ad be watched at a time. Expired ads, consent changes,
 * ended ads and timed retries all lead to StartCaching, which starts a round only if none is
 * running and its conditions hold. Cache runs the round and plans the next try if a format is left
 * without an ad.
 */
#include "Model/Services/Ads/AdProviderPool.h"

#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Model/Services/AdProviders/AdConsentManager.h"
#include "Model/Services/NoAds/NoAdsManager.h"

#include <algorithm>
#include <utility>

namespace vtl {

AdProviderPool::AdProviderPool(const AdsProperties& properties, const User& user, RoutineRunner& runner,
                               CriticalProcesses& criticalProcesses, NoAdsManager& noAds)
    : _runner(runner),
      _criticalProcesses(criticalProcesses),
      _noAds(noAds),
      _group(properties, user, runner) {
    noAds.NoAdsEnabledChangedEvent.Subscribe(this, &AdProviderPool::OnNoAdsEnabled);
    _group.AdExpiredEvent.Subscribe(this, &AdProviderPool::StartCaching);
    if (!noAds.HasNoAdsPass()) {
        runner.StartRoutine(InitializeProviders());
    }
}

void AdProviderPool::Release() {
    EndLife();
    _group.Release();
    // The group's Release ends a shown ad without its callback, so the critical process has to be
    // unregistered here.
    if (_isWatchingAd) {
        SetWatchingAd(false);
    }
}

engine::Routine AdProviderPool::InitializeProviders() {
    co_yield AdMobManager::Initialize();
    _isInitialized = true;
    // Subscribed only now, because UpdateConsent does nothing before the service is initialized.
    // The call below makes up for changes raised until then.
    AdConsentManager::ConsentChangedEvent().Subscribe(this, &AdProviderPool::OnConsentChanged);
    OnConsentChanged(Privacy::Get().MayTellDevice());
}

void AdProviderPool::OnConsentChanged(bool hasConsent) {
    AdMobManager::UpdateConsent(hasConsent);
    StartCaching();
}

void AdProviderPool::OnNoAdsEnabled() {
    // Cancelled before the clearing, so that a running round doesn't fill the cache again.
    if (_cachingToken) {
        _cachingToken->Cancel();
    }
    ClearCache();
}

void AdProviderPool::AllowAdCaching() {
    _isAdCachingAllowed = true;
    StartCaching();
}

void AdProviderPool::StartCaching() {
    // A planned retry is replaced by this call, so that they don't pile up.
    _runner.CancelInvoke({this, &AdProviderPool::StartCaching});
    if (IsCachingAds()) {
        _isAnotherRoundDue = true; // this one may be past the format that has just lost an ad
    } else if (_isInitialized && _isAdCachingAllowed && AdConsentManager::HasConsent() && !_noAds.HasNoAdsPass()) {
        _cachingToken = std::make_shared<RoutineCancellationToken>();
        _runner.StartRoutine(Cache());
    }
}

engine::Routine AdProviderPool::Cache() {
    constexpr float FirstDelay = 120, DelayIncrement = 10;
    do {
        // The flag is read and reset after each round, so requests made during one lead to a
        // single further round, however many there were.
        co_yield _group.StartCaching(_cachingToken);
    } while (std::exchange(_isAnotherRoundDue, false) && AdConsentManager::HasConsent());
    _cachingToken = nullptr;
    CachingStateChangedEvent.Raise();
    if (_group.HasCachedSuccessfully()) {
        _retryDelaySeconds = 0;
    } else {
        // Failures in a row wait 120, 130, 140 seconds and so on; a success sets the delay back to
        // 0, and the next failure waits 120 again.
        _retryDelaySeconds = std::max(_retryDelaySeconds + DelayIncrement, FirstDelay);
        _runner.Invoke({this, &AdProviderPool::StartCaching}, _retryDelaySeconds, true);
    }
}

bool AdProviderPool::IsReady(AdType type) {
    const AdMobAdsProvider* provider = _group.FindAdProvider(type);
    return provider && provider->IsReady();
}

bool AdProviderPool::ShowAd(AdType type, VideoSource source, const AdWatchedDelegate& callback) {
    const auto fail = [&](std::string_view reason) {
        engine::Log::Error("[AdProviderPool] Failed to show ad for VideoSource '{}' and IAdProvider '{}': {}",
                           engine::ToText(source), AdFormat::Of(type).providerName, reason);
        return false;
    };
    if (_isWatchingAd || !IsReady(type)) {
        return fail(_isWatchingAd ? "Another ad is being watched" : "Ad provider is not ready");
    }
    const auto onEnded = [this, callback](bool success) {
        // Reset before the callback, so that the callback may show another ad. The round started
        // here replaces the ad just used.
        SetWatchingAd(false);
        StartCaching();
        callback(success);
    };
    if (!_group.FindAdProvider(type)->ShowAd(source, {this, onEnded})) {
        // The provider has discarded the ads it couldn't show, so the cache needs filling.
        StartCaching();
        return fail("ShowAd returned false");
    }
    SetWatchingAd(true);
    return true;
}

void AdProviderPool::SetWatchingAd(bool isWatching) {
    _isWatchingAd = isWatching;
    if (isWatching) {
        _criticalProcesses.RegisterCriticalProcess(this);
    } else {
        _criticalProcesses.UnregisterCriticalProcess(this);
    }
    // Raised last, so that listeners find the flag and the critical process already up to date.
    WatchingAdChangedEvent.Raise(isWatching);
}

} // namespace vtl
