#pragma once

#include "Engine/Base/Event.h"
#include "Model/Core/Ads/AdEnums.h"

#include <functional>
#include <memory>
#include <utility>

namespace vtl {

class IIconSettings;

// The question that may come before an ad. It closes by itself once the player has no more use for what the ad brings.
struct AdQuestion {
    AdQuestion(
        bool mayAsk, std::function<bool()> isStillWanted = [] { return true; })
        : mayAsk(mayAsk),
          isStillWanted(std::move(isStillWanted)) {}

    bool mayAsk;
    std::function<bool()> isStillWanted; // isn't called once the owner of the ad's callback is gone
};

// Shows ads for which the player gets something. This one never has any: it stands in where there is no advertising.
// The real ones are made by Ads.
class RewardedAdsManager {
public:
    virtual ~RewardedAdsManager() = default;

    engine::Event<> AvailabilityChangedEvent; // IsReady or HasNoAdsPass has changed
    engine::Event<> AdCancelledEvent;         // an ad that had begun ended without its reward

    virtual bool IsReady() const { return false; }
    virtual bool IsOnCooldown() const { return false; } // the player has had enough of them for now
    virtual bool HasNoAdsPass() const { return false; } // then rewards come without ads
    virtual bool IsDeclined() const { return false; }   // none comes before the player allows ads

    // Tell the player why no ad comes.
    virtual void RequestAdUnavailablePopup() {}
    virtual void RequestAdFailedToShowPopup() {}
    // Whether the ad, or first the question if the player wants it, was accepted to be shown. The callback comes once,
    // and only if the reward is due. The icon shows what the player gets.
    virtual bool ShowAd(engine::Callback<> onWatched, VideoSource source, std::shared_ptr<IIconSettings> icon,
                        const AdQuestion& question) {
        return false;
    }
};

} // namespace vtl
