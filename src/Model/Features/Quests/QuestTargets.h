#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Rewards/VideoMultipliedReward.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace vtl {

class RewardWorth;
struct OngoingQuestProperties;

// What a quest asks for, what it pays, and whether there is anything left to collect.
class QuestTarget : public engine::Subscriber, public IStorable {
public:
    using Reward = std::shared_ptr<VideoMultipliedCurrency>;

    // The balance names rewards as a video makes them.
    static constexpr int Multiplier = 2;

    virtual void Release() {}

    engine::Event<> RewardChangedEvent;

    virtual std::int64_t GetTargetAmount() const = 0;
    virtual Reward GetReward() const = 0;
    virtual bool IsCompleted() const = 0;
    virtual Reward Collect() = 0; // moves on, and hands over the reward that is to be paid
};

// Is collected once.
class SingleQuestTarget : public QuestTarget {
public:
    SingleQuestTarget(const VideoMultipliedRewardSettings& settings, std::int64_t targetAmount, const Currency& reward);
    SingleQuestTarget(StorageDictionary storage, const VideoMultipliedRewardSettings& settings);
    StorageDictionary Serialize() override;

    std::int64_t GetTargetAmount() const override { return _targetAmount; }
    Reward GetReward() const override { return _reward; }
    bool IsCompleted() const override { return _isCollected; }
    Reward Collect() override;

private:
    StorageDictionary _storage;
    std::int64_t _targetAmount;
    Reward _reward;
    bool _isCollected = false;
};

// Pays shovels instead, if it has some and the player still needs them.
class DailyQuestTarget : public SingleQuestTarget {
public:
    DailyQuestTarget(const VideoMultipliedRewardSettings& settings, std::int64_t targetAmount, const Currency& reward,
                     const Currency& shovelReward);
    DailyQuestTarget(StorageDictionary storage, const VideoMultipliedRewardSettings& settings);
    StorageDictionary Serialize() override;
    void Release() override;

    Reward GetReward() const override { return _showsShovelReward ? _shovelReward : SingleQuestTarget::GetReward(); }

private:
    void ChooseReward();

    RewardWorth& _worth;
    Reward _shovelReward;
    bool _showsShovelReward = false;
};

// Always pays the whole reward, and scores for its event.
class WeeklyChallengeQuestTarget : public SingleQuestTarget {
public:
    WeeklyChallengeQuestTarget(const VideoMultipliedRewardSettings& settings, std::int64_t targetAmount,
                               const Currency& reward, Currency eventReward);
    WeeklyChallengeQuestTarget(StorageDictionary storage, const VideoMultipliedRewardSettings& settings);
    StorageDictionary Serialize() override;

    const Currency& GetEventReward() const { return _eventReward; }

private:
    Currency _eventReward;
};

// Climbs a ladder until its targets or rewards run out. Always pays the whole reward. The reward of the present step is
// saved; its target follows the balance.
class OngoingQuestTarget : public QuestTarget {
public:
    OngoingQuestTarget(StorageDictionary storage, const OngoingQuestProperties& properties,
                       const VideoMultipliedRewardSettings& settings, std::optional<std::int64_t> maxTargetAmount);
    StorageDictionary Serialize() override;

    std::int64_t GetTargetAmount() const override { return _targetAmount; }
    Reward GetReward() const override { return _reward; }
    bool IsCompleted() const override { return !_hasTarget || !HasReward(); }
    Reward Collect() override;

private:
    void UpdateTargetAmount();
    bool HasReward() const;
    Reward CreateNextReward() const;

    StorageDictionary _storage;
    const OngoingQuestProperties& _properties;
    VideoMultipliedRewardSettings _settings;
    std::optional<std::int64_t> _maxTargetAmount;
    std::int32_t _targetIndex;
    std::int64_t _targetAmount = 0;
    bool _hasTarget = false;
    Reward _reward;
};

} // namespace vtl
