#pragma once

#include "Engine/Base/Callback.h"
#include "Model/Core/Ads/AdEnums.h"

#include <memory>

namespace vtl {

class IIconSettings;

// Shows ads for which the player gets something. This one never has any: it stands in where there is no advertising.
class RewardedAdsManager {
public:
    virtual ~RewardedAdsManager() = default;

    virtual bool IsReady() const { return false; }
    // Whether the ad, or first the question if the player wants it, was accepted to be shown. The callback comes once,
    // and only if the reward is due. The icon shows what the player gets.
    virtual bool ShowAd(engine::Callback<> onWatched, VideoSource source, std::shared_ptr<IIconSettings> icon,
                        bool canAskConfirmation) {
        return false;
    }
};

} // namespace vtl
