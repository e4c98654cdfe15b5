#pragma once

#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Core/Rewards/RewardDistributor.h"

#include <utility>

namespace vtl {

// Shows a reward, which is the player's however the popup ends: also if the game closes it, or drops it while it waits.
// It is not saved. Whoever must not lose it to a crash keeps it until the callback, which comes right after the
// payment.
class RewardPopupRequest : public PopupRequest {
public:
    const Reward& GetReward() const { return _reward; }
    const RewardEarnParameters& GetParameters() const { return _parameters; }
    bool OutlastsIsland() const override { return true; }

    // Only the first call counts.
    void Collect(RewardDistributor& distributor) {
        if (!std::exchange(_isCollected, true)) {
            distributor.AddPendingReward(_reward, _parameters);
            OnCollected();
        }
    }

protected:
    RewardPopupRequest(Reward reward, RewardEarnParameters parameters, const PopupOptions& options)
        : PopupRequest(options),
          _reward(std::move(reward)),
          _parameters(std::move(parameters)) {}

    virtual void OnCollected() = 0;

private:
    Reward _reward;
    RewardEarnParameters _parameters;
    bool _isCollected = false;
};

} // namespace vtl
