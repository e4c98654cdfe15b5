#pragma once

#include "Engine/Base/Enum.h"
#include "Model/Core/Rewards/VideoMultipliedReward.h"

#include <memory>

namespace vtl {

class PopupManager;
class PopupRequest;

// The numbers stand in save files.
ENUM(DailyRewardState, Locked, Pending, Collected)

// What the player gets for having come on so many days.
class DailyProgressReward : public engine::Subscriber, public IStorable {
public:
    // The amount is the one with the video.
    DailyProgressReward(const Currency& amount, int start, int target, const VideoMultipliedRewardSettings& video,
                        PopupManager& popups);
    DailyProgressReward(StorageDictionary storage, const VideoMultipliedRewardSettings& video, PopupManager& popups);
    StorageDictionary Serialize() override;

    engine::Event<> CollectedEvent;

    const Currency& GetReward() const { return _reward->GetReward(); } // as it would be paid now
    DailyRewardState GetState() const { return _state; }
    bool IsPending() const { return _state == DailyRewardState::Pending; }
    bool IsCollected() const { return _state == DailyRewardState::Collected; }
    int GetStart() const { return _start; } // the day of the reward before it
    int GetTarget() const { return _target; }

    void Collect(); // through the popup that offers to double it
    void UpdateState(int currentDay);
    // Pays it once its day is over, unless the player is collecting it just then.
    void TryAutoCollect(int currentDay);
    bool IsBeingCollected() const;

private:
    void CollectInternal();

    PopupManager& _popups;
    std::shared_ptr<PersistentVideoMultipliedCurrency> _reward;
    DailyRewardState _state = DailyRewardState::Locked;
    int _start, _target;
    std::weak_ptr<PopupRequest> _request;
};

} // namespace vtl
