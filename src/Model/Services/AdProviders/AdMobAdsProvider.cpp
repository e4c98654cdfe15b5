/*
 * Keeps a queue of loaded ads of one format and hands them out from the front. StartCaching fills
 * the queue one ad at a time, a routine removes what has expired, and ShowAd moves an ad from the
 * queue to the shown ones. There it stays until its revenue is reported or it expires.
 */
#include "Model/Services/AdProviders/AdMobAdsProvider.h"

#include "Definitions/Ads/AdsProperties.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Device/User.h"

#include <algorithm>
#include <utility>

namespace vtl {

AdMobAdsProvider::AdMobAdsProvider(const AdMobAdsProperties& properties, const User& user, RoutineRunner& runner)
    : _properties(properties),
      _format(AdFormat::Of(properties.adType)),
      _user(user),
      _runner(runner),
      _expiration(runner, [this] { return DiscardExpiredAds(); }) {}

bool AdMobAdsProvider::IsReady() const {
    return std::ranges::any_of(_loadedAds, [](const auto& ad) { return ad->IsLoaded() && !ad->HasExpired(); });
}

engine::Routine AdMobAdsProvider::StartCaching(IAdSdk* sdk, std::shared_ptr<const RoutineCancellationToken> token) {
    const auto& unit = _properties.playStore;
    const std::string adId = _user.IsPayingUser() ? unit.payerAdId : unit.nonPayerAdId;
    std::erase_if(_loadedAds, [](const auto& ad) { return !ad->IsLoaded(); }); // the service has taken them back
    while (std::ssize(_loadedAds) < _properties.cacheSize && !token->IsCancelled) {
        auto ad = std::make_unique<AdMobAd>(_format, adId);
        co_yield ad->LoadAd(sdk);
        // An ad that arrives after the cancelling is dropped here, so it can't refill a cache that
        // was just cleared.
        if (!ad->IsLoaded() || token->IsCancelled) {
            break;
        }
        _loadedAds.push_back(std::move(ad));
        _expiration.StartRoutine(false);
    }
}

engine::Routine AdMobAdsProvider::DiscardExpiredAds() {
    while (!_loadedAds.empty()) {
        // Watching the front is enough: the ads share one lifetime and are queued in the order
        // they were made. Showing or clearing may also empty the queue, which ends the routine
        // without an event.
        co_yield engine::WaitUntil([this] { return _loadedAds.empty() || _loadedAds.front()->HasExpired(); });
        if (std::erase_if(_loadedAds, [](const auto& ad) { return ad->HasExpired(); }) > 0) {
            AdExpiredEvent.Raise();
        }
    }
}

bool AdMobAdsProvider::ShowAd(VideoSource source, const AdWatchedDelegate& callback) {
    while (!_loadedAds.empty()) {
        auto ad = std::move(_loadedAds.front());
        _loadedAds.pop_front();
        const auto onEnded = [this, shown = ad.get(), callback](bool success) {
            _runner.StartRoutine(ReleaseWhenPaid(shown));
            callback(success);
        };
        // An ad that has expired or won't show is destroyed and the next is tried. Of three with
        // the first expired, the second is shown and the third stays.
        if (!ad->HasExpired() && ad->ShowAd(source, {this, onEnded})) {
            _shownAds.push_back(std::move(ad));
            return true;
        }
    }
    return false;
}

// What an ad has earned may be told after its end.
engine::Routine AdMobAdsProvider::ReleaseWhenPaid(AdMobAd* ad) {
    // This routine is started from the ad's own End, so the ad must outlast that call.
    co_yield engine::NextFrame();
    co_yield engine::WaitWhile([ad] { return ad->AwaitsPayment() && !ad->HasExpired(); });
    std::erase_if(_shownAds, [ad](const auto& shown) { return shown.get() == ad; });
}

void AdMobAdsProvider::Release() {
    EndLife();
    _loadedAds.clear();
    _shownAds.clear();
}

} // namespace vtl
