/*
 * Carries a reward, the parameters for handing it out and an optional text to the popup that shows
 * it. The class doesn't call Collect by itself; whoever handles the popup has to, and may do so
 * repeatedly.
 */
#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Engine/Base/Callback.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Core/Rewards/RewardDistributor.h"

#include <utility>

namespace vtl {

// Shows what the player gets. Closing the popup is collecting it.
class ReceiveRewardPopupRequest : public PopupRequest {
public:
    // Only the back button is allowed beside the close button: a tap on the background gives 2 & 1
    // = 0 in IsDismissable and is refused.
    ReceiveRewardPopupRequest(Reward reward, RewardEarnParameters parameters,
                              engine::Callback<const Reward&> onCollect = {},
                              GameContext context = GameContext::Default)
        : PopupRequest({.context = context, .dismissable = PopupDismissableType::BackButton}),
          _reward(std::move(reward)),
          _parameters(std::move(parameters)),
          _onCollect(std::move(onCollect)) {}

    // To be called before the request goes to the PopupManager, which may open it at once.
    ReceiveRewardPopupRequest& WithBodyText(LocalizedString text) {
        _bodyText = std::move(text);
        return *this;
    }
    ReceiveRewardPopupRequest& WithGroupingType(BuildingGroupingType type) {
        _groupingType = type;
        return *this;
    }

    const Reward& GetReward() const { return _reward; }
    const RewardEarnParameters& GetParameters() const { return _parameters; }
    const LocalizedString& GetBodyText() const { return _bodyText; } // none: the usual words
    BuildingGroupingType GetBuildingGroupingType() const { return _groupingType; }
    // An empty reward keeps the popup from opening when its turn comes.
    bool IsValid() const override { return !_reward.IsEmpty(); }

    // Hands the reward out and calls back, the first time only.
    void Collect(RewardDistributor& distributor) {
        // The flag is set before anything is called, so a second call from within the distributor
        // or the callback does nothing. It also stays set if one of them throws.
        if (!std::exchange(_isCollected, true)) {
            distributor.AddPendingReward(_reward, _parameters);
            std::exchange(_onCollect, nullptr)(_reward);
        }
    }

private:
    Reward _reward;
    RewardEarnParameters _parameters;
    engine::Callback<const Reward&> _onCollect;
    LocalizedString _bodyText;
    BuildingGroupingType _groupingType = BuildingGroupingType::BaseKey;
    bool _isCollected = false;
};

} // namespace vtl
