#pragma once

#include "Model/Services/AdProviders/AdMobAdsProvider.h"

#include <list>
#include <memory>

namespace vtl {

struct AdsProperties;

ENUM(AdProviderState, None, Initializing, Initialized, Errored)

// The ad service as one game sees it: a provider for each format that is switched on.
class AdMobManager : public engine::Subscriber {
public:
    AdMobManager(const AdsProperties& properties, const User& user, RoutineRunner& runner);

    engine::Event<> AdExpiredEvent;

    // The service is started once, for all games of the application. Ends when that is done or has failed.
    static engine::Routine Initialize();
    static AdProviderState GetState();
    static void UpdateConsent(bool hasConsent);

    AdMobAdsProvider* FindAdProvider(AdType type); // null if the format is switched off
    engine::Routine StartCaching(std::shared_ptr<const RoutineCancellationToken> token);
    bool HasCachedSuccessfully() const;
    void ClearCache();
    void Release();

private:
    std::list<AdMobAdsProvider> _providers;
};

} // namespace vtl
