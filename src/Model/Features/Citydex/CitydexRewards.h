#pragma once

#include "Model/Core/Rewards/VideoMultipliedReward.h"
#include "Model/Features/Citydex/CitydexBuilding.h"

#include <deque>
#include <memory>

namespace vtl {

struct CitydexCategoryProperties;

// What a category pays: first for having built each of its kinds, then for each of their variations. A tier without a
// reward is passed over.
class CitydexRewards : public engine::Subscriber, public IStorable {
public:
    using Reward = std::shared_ptr<VideoMultipliedCurrencies>;

    static constexpr int Multiplier = 2;

    // Of the tier that is being worked on.
    struct Progress {
        bool HasReward() const { return !reward->GetReward().IsEmpty(); }
        bool IsPending() const { return isCompleted && HasReward() && !reward->IsCollected(); }

        int tier;
        Reward reward;
        float progressPercentage; // 0 to 1
        bool isCompleted;
    };

    CitydexRewards(StorageDictionary storage, const CitydexCategoryProperties& properties,
                   const CitydexDependencies& dependencies, std::deque<CitydexBuilding>& buildings);
    StorageDictionary Serialize() override;

    engine::Event<> ProgressChangedEvent;
    engine::Event<> RewardCollectedEvent;
    engine::Event<> RewardMultipliedEvent;

    const VideoMultipliedCurrencies& GetTierOneReward() const { return *_tierOne; }
    const VideoMultipliedCurrencies& GetTierTwoReward() const { return *_tierTwo; }
    Progress GetProgress() const;
    bool HasPendingReward() const { return GetProgress().IsPending(); }
    bool HasRewards() const { return !_tierOne->GetReward().IsEmpty() || !_tierTwo->GetReward().IsEmpty(); }
    bool IsCompleted() const { return _tierOne->IsCollected() && _tierTwo->IsCollected(); }

    void TryCollectNextReward(); // with a popup that offers the video

private:
    void Collect(VideoMultipliedCurrencies& reward);

    StorageDictionary _storage;
    PopupManager& _popups;
    const std::deque<CitydexBuilding>& _buildings;
    Reward _tierOne, _tierTwo;
};

} // namespace vtl
