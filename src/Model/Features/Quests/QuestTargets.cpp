/*
 * Holds the amounts and rewards that quests aim for, and saves them. Single targets keep one
 * amount for good and note when they are collected; daily ones also choose between two rewards as
 * the worth of rewards changes, and weekly ones add a prize for the event. An ongoing target
 * instead climbs through steps: Collect hands out the present reward and moves on to the next
 * amount, first those of the definition, then generated ones up to a maximum.
 */
#include "Model/Features/Quests/QuestTargets.h"

#include "Definitions/Quests/QuestProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <algorithm>
#include <utility>

namespace vtl {
SingleQuestTarget::SingleQuestTarget(const VideoMultipliedRewardSettings& settings, std::int64_t targetAmount,
                                     const Currency& reward)
    : _targetAmount(targetAmount),
      _reward(std::make_shared<PersistentVideoMultipliedCurrency>(reward, settings)) {}

SingleQuestTarget::SingleQuestTarget(StorageDictionary storage, const VideoMultipliedRewardSettings& settings)
    : _storage(std::move(storage)),
      _targetAmount(_storage.Get<std::int64_t>("TargetAmount", 0)),
      _reward(std::make_shared<PersistentVideoMultipliedCurrency>(_storage.GetStorageDict("Reward"), settings)),
      _isCollected(_storage.Get("CollectedKey", false)) {}

StorageDictionary SingleQuestTarget::Serialize() {
    _storage.Set("TargetAmount", _targetAmount);
    _storage.Set("Reward", _reward);
    _storage.Set("CollectedKey", _isCollected);
    return _storage;
}

QuestTarget::Reward SingleQuestTarget::Collect() {
    _isCollected = true;
    return GetReward();
}

DailyQuestTarget::DailyQuestTarget(const VideoMultipliedRewardSettings& settings, std::int64_t targetAmount,
                                   const Currency& reward, const Currency& shovelReward)
    : SingleQuestTarget(settings, targetAmount, reward),
      _worth(settings.balance.GetRewardWorth()),
      _shovelReward(std::make_shared<PersistentVideoMultipliedCurrency>(shovelReward, settings)) {
    // Chosen once at the start, then again at each change of worth until Release ends the
    // subscription.
    ChooseReward();
    _worth.ChangedEvent.Subscribe(this, &DailyQuestTarget::ChooseReward);
}

// storage is not moved into the base, as the shovel entries are read from it afterwards.
DailyQuestTarget::DailyQuestTarget(StorageDictionary storage, const VideoMultipliedRewardSettings& settings)
    : SingleQuestTarget(storage, settings),
      _worth(settings.balance.GetRewardWorth()),
      _shovelReward(
          std::make_shared<PersistentVideoMultipliedCurrency>(storage.GetStorageDict("ShovelReward"), settings)),
      _showsShovelReward(storage.Get("ShowShovelReward", false)) {
    // For a quest not yet completed this replaces the flag just loaded, as the worth may have
    // changed since the save.
    ChooseReward();
    _worth.ChangedEvent.Subscribe(this, &DailyQuestTarget::ChooseReward);
}

StorageDictionary DailyQuestTarget::Serialize() {
    StorageDictionary storage = SingleQuestTarget::Serialize();
    storage.Set("ShovelReward", _shovelReward);
    storage.Set("ShowShovelReward", _showsShovelReward);
    return storage;
}

void DailyQuestTarget::Release() {
    _worth.ChangedEvent.Unsubscribe(this, &DailyQuestTarget::ChooseReward);
}

// Shovels that nobody needs have become gold, like any other reward.
void DailyQuestTarget::ChooseReward() {
    // A completed quest keeps the choice it had, so a later change of worth does not switch it to
    // the other reward.
    if (!SingleQuestTarget::IsCompleted()) {
        const Currency& shovels = _shovelReward->GetReward();
        _showsShovelReward = shovels.IsMatchingName(CurrencyType::Shovel) && shovels.GetValue() > 0;
        RewardChangedEvent.Raise();
    }
}

WeeklyChallengeQuestTarget::WeeklyChallengeQuestTarget(const VideoMultipliedRewardSettings& settings,
                                                       std::int64_t targetAmount, const Currency& reward,
                                                       Currency eventReward)
    : SingleQuestTarget(settings, targetAmount, reward),
      _eventReward(std::move(eventReward)) {
    // Only a new challenge is multiplied here; a loaded one takes its reward as stored.
    SingleQuestTarget::GetReward()->MultiplyWithoutVideo();
}

WeeklyChallengeQuestTarget::WeeklyChallengeQuestTarget(StorageDictionary storage,
                                                       const VideoMultipliedRewardSettings& settings)
    : SingleQuestTarget(storage, settings),
      _eventReward(GetPrize(storage, "EventReward")) {}

StorageDictionary WeeklyChallengeQuestTarget::Serialize() {
    StorageDictionary storage = SingleQuestTarget::Serialize();
    storage.Set("EventReward", vtl::Serialize(_eventReward));
    return storage;
}

// A negative saved index would become a huge position once cast to size_t, so it is raised to 0.
OngoingQuestTarget::OngoingQuestTarget(StorageDictionary storage, const OngoingQuestProperties& properties,
                                       const VideoMultipliedRewardSettings& settings,
                                       std::optional<std::int64_t> maxTargetAmount)
    : _storage(std::move(storage)),
      _properties(properties),
      _settings(settings),
      _maxTargetAmount(maxTargetAmount),
      _targetIndex(std::max(0, _storage.Get("TargetIndex", 0))) {
    // The amount is not saved but worked out from the index, so changed definitions apply on
    // loading. The reward is saved and is made anew only if the storage has none.
    UpdateTargetAmount();
    const auto storedReward = _storage.TryGetStorageDict("Reward");
    _reward = storedReward ? std::make_shared<PersistentVideoMultipliedCurrency>(*storedReward, settings)
                           : CreateNextReward();
    _reward->MultiplyWithoutVideo();
}

StorageDictionary OngoingQuestTarget::Serialize() {
    _storage.Set("Reward", _reward);
    _storage.Set("TargetIndex", _targetIndex);
    return _storage;
}

QuestTarget::Reward OngoingQuestTarget::Collect() {
    // The index moves first, as both the amount and the next reward depend on it. What is returned
    // is the reward of the step just finished.
    ++_targetIndex;
    UpdateTargetAmount();
    Reward next = CreateNextReward();
    next->MultiplyWithoutVideo();
    return std::exchange(_reward, std::move(next));
}

// Beyond the last step the amount stays that of the last one.
void OngoingQuestTarget::UpdateTargetAmount() {
    const auto& targets = _properties.predefinedTargets;
    if (_targetIndex < std::ssize(targets)) {
        _targetAmount = targets[std::size_t(_targetIndex)];
        _hasTarget = true;
        return;
    }
    const std::int64_t last = targets.empty() ? 0 : targets.back();
    const std::int64_t step = std::max(0, _properties.autoGeneratedTargetStep);
    // With targets 10 and 25 and a step of 20, index 2 gives 25 + 20 * 1 = 45 and index 3 gives
    // 65.
    _targetAmount = last + step * (_targetIndex - std::ssize(targets) + 1);
    _hasTarget = step > 0;
    // _hasTarget comes first because it also means that step is above 0, which the remainder below
    // needs.
    if (_hasTarget && _maxTargetAmount && *_maxTargetAmount < _targetAmount) {
        // With a maximum of 60, the 65 from above becomes 60 - 35 % 20 = 45, the last step that
        // can be reached.
        _targetAmount = *_maxTargetAmount - (*_maxTargetAmount - last) % step;
        _hasTarget = false;
    }
}

bool OngoingQuestTarget::HasReward() const {
    return _targetIndex < std::ssize(_properties.predefinedRewards) || _properties.autoGeneratedReward.IsValid();
}

QuestTarget::Reward OngoingQuestTarget::CreateNextReward() const {
    const auto& rewards = _properties.predefinedRewards;
    Currency amount = _properties.autoGeneratedReward;
    if (_targetIndex < std::ssize(rewards)) {
        amount = rewards[std::size_t(_targetIndex)];
    } else if (!amount.IsValid() && !rewards.empty()) {
        // Past the end and without a generated reward, the last one stands in, although HasReward
        // is false by then.
        amount = rewards.back();
    }
    return std::make_shared<PersistentVideoMultipliedCurrency>(amount, _settings);
}

} // namespace vtl
