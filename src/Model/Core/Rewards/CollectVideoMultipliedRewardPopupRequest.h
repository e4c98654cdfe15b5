#pragma once

#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Core/Rewards/VideoMultipliedReward.h"

#include <memory>
#include <string>
#include <utility>

namespace vtl {

// Offers a reward, and a video that multiplies it. The popup pays nothing: `onCollect` does. If the popup is closed
// without that call, the reward stays with its owner.
struct CollectVideoMultipliedRewardPopupRequest : PopupRequest {
    CollectVideoMultipliedRewardPopupRequest(std::shared_ptr<IVideoMultipliedReward> reward, std::string screenName,
                                             engine::Callback<> collect, PopupDismissableType dismissable)
        : PopupRequest({.dismissable = dismissable}),
          videoMultipliedReward(std::move(reward)),
          analyticsScreenName(std::move(screenName)),
          onCollect(std::move(collect)) {}

    bool OffersVideo() const override { return true; }

    std::shared_ptr<IVideoMultipliedReward> videoMultipliedReward;
    std::string analyticsScreenName;
    engine::Callback<> onCollect;
};

} // namespace vtl
