#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Routines/RestartableRoutine.h"
#include "Foundation/Routines/RoutineCancellationToken.h"
#include "Model/Services/AdProviders/AdMobAd.h"

#include <deque>
#include <memory>
#include <vector>

namespace vtl {

class User;
struct AdMobAdsProperties;

// Keeps some ads of one format ready, and shows the oldest first.
class AdMobAdsProvider : public engine::Subscriber {
public:
    AdMobAdsProvider(const AdMobAdsProperties& properties, const User& user, RoutineRunner& runner);

    engine::Event<> AdExpiredEvent;

    const AdFormat& GetFormat() const { return _format; }
    bool IsReady() const;
    // Until it has enough, or one fails to load.
    engine::Routine StartCaching(IAdSdk* sdk, std::shared_ptr<const RoutineCancellationToken> token);
    void ClearCache() { _loadedAds.clear(); }
    void Release(); // also ends an ad that is being shown, without its callback

    // Whether one began; then the callback comes once.
    bool ShowAd(VideoSource source, const AdWatchedDelegate& callback);

private:
    engine::Routine DiscardExpiredAds();
    engine::Routine ReleaseWhenPaid(AdMobAd* ad);

    const AdMobAdsProperties& _properties;
    const AdFormat& _format;
    const User& _user;
    RoutineRunner& _runner;
    std::deque<std::unique_ptr<AdMobAd>> _loadedAds;
    std::vector<std::unique_ptr<AdMobAd>> _shownAds;
    RestartableRoutine _expiration;
};

} // namespace vtl
