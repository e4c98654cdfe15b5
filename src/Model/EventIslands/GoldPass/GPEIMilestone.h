#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEventProperties.h"

#include <cstdint>

namespace vtl {

class GPEIMilestone;
class GPEIRewardTrack;

// One of the two rewards of a milestone. It flies from the view that names it as its source.
class GPEIMilestoneReward : public engine::Subscriber, public IStorable {
public:
    GPEIMilestoneReward(StorageDictionary storage, GPEIMilestone& milestone, const Reward& reward, bool needsGoldPass);
    StorageDictionary Serialize() override;

    const Reward& GetReward() const { return _reward; }
    bool NeedsGoldPass() const { return _needsGoldPass; }
    bool IsCollected() const { return _isCollected || _reward.IsEmpty(); }
    bool IsOwed() const; // not collected, and the player has the pass for it
    bool CanCollect() const;
    void TryCollect();
    void ForceCollect(); // if it is owed, even though its milestone isn't reached

private:
    StorageDictionary _storage;
    GPEIMilestone& _milestone;
    Reward _reward;
    bool _needsGoldPass;
    bool _isCollected;
};

class GPEIMilestone : public IStorable {
public:
    GPEIMilestone(StorageDictionary storage, GPEIRewardTrack& track, const GPEIMilestoneProperties& properties,
                  int index);
    GPEIMilestone(const GPEIMilestone&) = delete;
    GPEIMilestone& operator=(const GPEIMilestone&) = delete;
    StorageDictionary Serialize() override;

    GPEIRewardTrack& GetTrack() const { return _track; }
    int GetIndex() const { return _index; }
    std::int64_t GetMilestoneAmount() const { return _properties.milestone; }
    const Currency& GetSkipCost() const { return _properties.skipCost; }
    GPEIMilestoneReward& GetFreePassReward() { return _freePassReward; }
    GPEIMilestoneReward& GetGoldPassReward() { return _goldPassReward; }

    bool IsReached() const;
    bool CanCollect() const { return GetPendingRewardCount() > 0; }
    int GetPendingRewardCount() const { return int(_freePassReward.CanCollect()) + int(_goldPassReward.CanCollect()); }
    // Unless the pass is ignored, a player without it needs only the free reward for this.
    bool IsCollected(bool ignoreGoldPassStatus) const;
    void TryCollect();
    void ForceCollect();

private:
    StorageDictionary _storage;
    GPEIRewardTrack& _track;
    const GPEIMilestoneProperties& _properties;
    int _index;
    GPEIMilestoneReward _freePassReward, _goldPassReward;
};

} // namespace vtl
