/*
 * Remembers which rewards of a gold-pass track have been collected, where each step holds a free
 * reward and one that needs the pass. A milestone passes collecting on to its two rewards, and
 * each of them decides whether it is owed, marks itself collected and has the track pay it.
 * Progress and ownership of the pass are asked of the track every time, so only the collected
 * flags are stored here.
 */
#include "Model/EventIslands/GoldPass/GPEIMilestone.h"

#include "Model/Core/Balance/RewardWorth.h"
#include "Model/EventIslands/GoldPass/GPEIRewardTrack.h"

#include <utility>

namespace vtl {

// Asks the track for its exchange while being built, so the milestone must have set its track
// before it builds its rewards.
GPEIMilestoneReward::GPEIMilestoneReward(StorageDictionary storage, GPEIMilestone& milestone, const Reward& reward,
                                         bool needsGoldPass)
    : _storage(std::move(storage)),
      _milestone(milestone),
      _reward(milestone.GetTrack().GetRewardWorth().Exchange(reward)),
      _needsGoldPass(needsGoldPass),
      _isCollected(_storage.Get("IsCollected", reward.IsEmpty())) {}

StorageDictionary GPEIMilestoneReward::Serialize() {
    _storage.Set("IsCollected", _isCollected);
    return _storage;
}

bool GPEIMilestoneReward::IsOwed() const {
    return !IsCollected() && (!_needsGoldPass || _milestone.GetTrack().HasPurchasedGoldPass());
}

bool GPEIMilestoneReward::CanCollect() const {
    return IsOwed() && _milestone.GetTrack().IsEligibleToParticipate() && _milestone.IsReached();
}

void GPEIMilestoneReward::TryCollect() {
    if (CanCollect()) {
        ForceCollect();
    }
}

void GPEIMilestoneReward::ForceCollect() {
    if (IsOwed()) {
        // Set before paying, since Pay raises an event whose handlers look at what is still
        // uncollected.
        _isCollected = true;
        _milestone.GetTrack().Pay(_milestone, *this);
    }
}

GPEIMilestone::GPEIMilestone(StorageDictionary storage, GPEIRewardTrack& track,
                             const GPEIMilestoneProperties& properties, int index)
    : _storage(std::move(storage)),
      _track(track),
      _properties(properties),
      _index(index),
      _freePassReward(_storage.GetStorageDict("FreeReward"), *this, properties.freeReward, false),
      _goldPassReward(_storage.GetStorageDict("GoldPassReward"), *this, properties.goldPassReward, true) {}

StorageDictionary GPEIMilestone::Serialize() {
    _storage.Set("FreeReward", _freePassReward.Serialize());
    _storage.Set("GoldPassReward", _goldPassReward.Serialize());
    return _storage;
}

bool GPEIMilestone::IsReached() const {
    return _track.GetProgressAmount() >= GetMilestoneAmount();
}

bool GPEIMilestone::IsCollected(bool ignoreGoldPassStatus) const {
    // For a player without the pass who has the free reward, passing false gives true, while
    // passing true still waits for the pass reward unless that is empty.
    return _freePassReward.IsCollected() &&
           (ignoreGoldPassStatus ? _goldPassReward.IsCollected() : !_goldPassReward.IsOwed());
}

void GPEIMilestone::TryCollect() {
    _freePassReward.TryCollect();
    _goldPassReward.TryCollect();
}

void GPEIMilestone::ForceCollect() {
    _freePassReward.ForceCollect();
    _goldPassReward.ForceCollect();
}

} // namespace vtl
