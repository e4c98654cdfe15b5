#pragma once

#include "Model/Core/Rewards/RewardPopupRequest.h"

#include <utility>

namespace vtl {

// A surprise of a few things, in a box that the player has to open.
class GiftBoxPopupRequest : public RewardPopupRequest {
public:
    GiftBoxPopupRequest(Reward reward, RewardEarnParameters parameters, engine::Callback<> closeCallback,
                        GameContext context)
        : RewardPopupRequest(std::move(reward), std::move(parameters),
                             {.context = context, .dismissable = PopupDismissableType::None}),
          _closeCallback(std::move(closeCallback)) {}

private:
    void OnCollected() override { _closeCallback(); }

    engine::Callback<> _closeCallback;
};

} // namespace vtl
