/*
 * Holds one reward on the day ladder and moves it from locked to pending to collected. UpdateState
 * compares the day count with the target, and only a pending reward can then be paid, either
 * through the popup or by TryAutoCollect. Both ways end in CollectInternal, which pays, marks the
 * reward and tells the subscribers.
 */
#include "Model/Economy/DailyProgress/DailyProgressReward.h"

#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/CollectVideoMultipliedRewardPopupRequest.h"

#include <limits>

namespace vtl {

DailyProgressReward::DailyProgressReward(const Currency& amount, int start, int target,
                                         const VideoMultipliedRewardSettings& video, PopupManager& popups)
    : _popups(popups),
      _reward(std::make_shared<PersistentVideoMultipliedCurrency>(amount, video)),
      _start(start),
      _target(target) {}

// A missing start or target becomes the largest int, so an incomplete entry stays out of reach
// instead of falling due at once.
DailyProgressReward::DailyProgressReward(StorageDictionary storage, const VideoMultipliedRewardSettings& video,
                                         PopupManager& popups)
    : _popups(popups),
      _reward(std::make_shared<PersistentVideoMultipliedCurrency>(storage.GetStorageDict("Reward"), video)),
      _state(storage.GetEnum("State", DailyRewardState::Locked)),
      _start(storage.Get("Start", std::numeric_limits<int>::max())),
      _target(storage.Get("Target", std::numeric_limits<int>::max())) {}

StorageDictionary DailyProgressReward::Serialize() {
    StorageDictionary storage;
    storage.Set("Reward", _reward);
    storage.SetEnum("State", _state);
    storage.Set("Target", _target);
    storage.Set("Start", _start);
    return storage;
}

void DailyProgressReward::Collect() {
    if (!IsPending() || IsBeingCollected()) {
        return;
    }
    const auto request = std::make_shared<CollectVideoMultipliedRewardPopupRequest>(
        _reward, "dailyprogress", engine::Callback<>(this, &DailyProgressReward::CollectInternal),
        PopupDismissableType::None);
    // The weak pointer leaves the popup's lifetime to others. Once the request is gone,
    // IsBeingCollected is false and the reward can be collected again.
    _request = request;
    _popups.RequestInActiveSequence(request);
}

void DailyProgressReward::UpdateState(int currentDay) {
    // Collected is final; the other two states follow the day.
    if (!IsCollected()) {
        _state = currentDay >= _target ? DailyRewardState::Pending : DailyRewardState::Locked;
    }
}

void DailyProgressReward::TryAutoCollect(int currentDay) {
    // Strictly before today: a reward for day 3 stays pending on day 3 and is paid on day 4.
    // UpdateState has to run first, as a locked reward is passed over.
    if (IsPending() && _target < currentDay && !IsBeingCollected()) {
        CollectInternal();
    }
}

bool DailyProgressReward::IsBeingCollected() const {
    const auto request = _request.lock();
    return request && !IsCollected() && _popups.IsPopupRequested(request);
}

void DailyProgressReward::CollectInternal() {
    _reward->Collect(this, CurrenciesEarnedReason::DailyReward, GameContext::Default, 1);
    _state = DailyRewardState::Collected;
    CollectedEvent.Raise();
}

} // namespace vtl
