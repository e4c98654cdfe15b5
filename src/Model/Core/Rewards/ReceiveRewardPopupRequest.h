#pragma once

#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Core/Rewards/RewardDistributor.h"

#include <utility>

namespace vtl {

// Shows a reward. The popup hands it out when it closes, and then calls back.
class ReceiveRewardPopupRequest : public PopupRequest {
public:
    ReceiveRewardPopupRequest(Reward reward, RewardEarnParameters parameters, engine::Callback<const Reward&> onCollect,
                              GameContext context)
        : PopupRequest({.context = context, .dismissable = PopupDismissableType::BackButton}),
          _reward(std::move(reward)),
          _parameters(std::move(parameters)),
          _onCollect(std::move(onCollect)) {}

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
    const engine::Callback<const Reward&>& GetOnCollect() const { return _onCollect; }
    BuildingGroupingType GetBuildingGroupingType() const { return _groupingType; }
    const LocalizedString& GetBodyText() const { return _bodyText; } // may be none

    bool IsValid() const override { return !_reward.IsEmpty(); }

private:
    Reward _reward;
    RewardEarnParameters _parameters;
    engine::Callback<const Reward&> _onCollect;
    BuildingGroupingType _groupingType = BuildingGroupingType::BaseKey;
    LocalizedString _bodyText;
};

} // namespace vtl
