/*
 * A popup request that carries a reward together with what is needed to show it: a text and a
 * grouping of buildings, both optional. The owner sets these through the chained With methods, and
 * the base class pays the reward and then comes back through OnCollected.
 */
#pragma once

#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Core/Rewards/RewardPopupRequest.h"

#include <utility>

namespace vtl {

// A reward as a row of cards.
class ReceiveRewardPopupRequest : public RewardPopupRequest {
public:
    // Closing it with the back button does not forfeit the reward, as the base pays it either way.
    ReceiveRewardPopupRequest(Reward reward, RewardEarnParameters parameters, engine::Callback<const Reward&> onCollect,
                              GameContext context)
        : RewardPopupRequest(std::move(reward), std::move(parameters),
                             {.context = context, .dismissable = PopupDismissableType::BackButton}),
          _onCollect(std::move(onCollect)) {}

    // Returns the request itself, so that the calls can be chained.
    ReceiveRewardPopupRequest& WithBodyText(LocalizedString text) {
        _bodyText = std::move(text);
        return *this;
    }
    ReceiveRewardPopupRequest& WithGroupingType(BuildingGroupingType type) {
        _groupingType = type;
        return *this;
    }

    const engine::Callback<const Reward&>& GetOnCollect() const { return _onCollect; }
    BuildingGroupingType GetBuildingGroupingType() const { return _groupingType; }
    const LocalizedString& GetBodyText() const { return _bodyText; } // may be none

    // A reward with nothing in it has no cards to show.
    bool IsValid() const override { return !GetReward().IsEmpty(); }

private:
    // Runs at most once, after the reward has gone to the distributor.
    void OnCollected() override { _onCollect(GetReward()); }

    engine::Callback<const Reward&> _onCollect;
    BuildingGroupingType _groupingType = BuildingGroupingType::BaseKey;
    LocalizedString _bodyText;
};

} // namespace vtl
