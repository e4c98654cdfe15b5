#include "Model/Features/Quests/QuestTargets.h"

#include "Definitions/Quests/QuestProperties.h"
#include "Foundation/Currencies/CurrencyCategories.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

bool IsWorthNothing(const Currency& reward, const QuestRewardSettings& settings) {
    const CurrencyType type = reward.ToCurrencyType();
    return settings.xpLevel.HasReachedMaxLevel() &&
           (type == CurrencyType::XP || ToCurrencyCategoryType(type) == CurrencyCategoryType::LevelUp);
}

QuestTarget::Reward CreateReward(const Currency& reward, const QuestRewardSettings& settings) {
    return std::make_shared<PersistentVideoMultipliedCurrency>(
        IsWorthNothing(reward, settings) ? settings.rewardAtLastLevel : reward, settings);
}

QuestTarget::Reward RestoreReward(StorageDictionary storage, const QuestRewardSettings& settings) {
    auto saved = std::make_shared<PersistentVideoMultipliedCurrency>(std::move(storage), settings);
    return IsWorthNothing(saved->GetReward(), settings) ? CreateReward(saved->GetReward(), settings) : saved;
}

} // namespace

SingleQuestTarget::SingleQuestTarget(const QuestRewardSettings& settings, std::int64_t targetAmount,
                                     const Currency& reward)
    : _targetAmount(targetAmount),
      _reward(CreateReward(reward, settings)) {}

SingleQuestTarget::SingleQuestTarget(StorageDictionary storage, const QuestRewardSettings& settings)
    : _storage(std::move(storage)),
      _targetAmount(_storage.Get<std::int64_t>("TargetAmount", 0)),
      _reward(RestoreReward(_storage.GetStorageDict("Reward"), settings)),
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

DailyQuestTarget::DailyQuestTarget(const QuestRewardSettings& settings, BuildingsManager& buildings,
                                   std::int64_t targetAmount, const Currency& reward, const Currency& shovelReward)
    : SingleQuestTarget(settings, targetAmount, reward),
      _buildings(buildings),
      _shovelReward(CreateReward(shovelReward, settings)) {
    FollowShovels();
}

DailyQuestTarget::DailyQuestTarget(StorageDictionary storage, const QuestRewardSettings& settings,
                                   BuildingsManager& buildings)
    : SingleQuestTarget(storage, settings),
      _buildings(buildings),
      _shovelReward(RestoreReward(storage.GetStorageDict("ShovelReward"), settings)),
      _showsShovelReward(storage.Get("ShowShovelReward", false)) {
    FollowShovels();
}

StorageDictionary DailyQuestTarget::Serialize() {
    StorageDictionary storage = SingleQuestTarget::Serialize();
    storage.Set("ShovelReward", _shovelReward);
    storage.Set("ShowShovelReward", _showsShovelReward);
    return storage;
}

void DailyQuestTarget::Release() {
    _buildings.CanCollectShovelsChangedEvent.Unsubscribe(this, &DailyQuestTarget::ChooseReward);
}

void DailyQuestTarget::FollowShovels() {
    ChooseReward();
    _buildings.CanCollectShovelsChangedEvent.Subscribe(this, &DailyQuestTarget::ChooseReward);
}

void DailyQuestTarget::ChooseReward() {
    if (SingleQuestTarget::IsCompleted()) {
        return;
    }
    const Currency& shovels = _shovelReward->GetReward();
    const bool showsShovels = shovels.IsValid() && shovels.GetValue() > 0 && _buildings.CanCollectShovels();
    if (std::exchange(_showsShovelReward, showsShovels) != showsShovels) {
        RewardChangedEvent.Raise();
    }
}

WeeklyChallengeQuestTarget::WeeklyChallengeQuestTarget(const QuestRewardSettings& settings, std::int64_t targetAmount,
                                                       const Currency& reward, Currency eventReward)
    : SingleQuestTarget(settings, targetAmount, reward),
      _eventReward(std::move(eventReward)) {
    SingleQuestTarget::GetReward()->MultiplyWithoutVideo();
}

WeeklyChallengeQuestTarget::WeeklyChallengeQuestTarget(StorageDictionary storage, const QuestRewardSettings& settings)
    : SingleQuestTarget(storage, settings),
      _eventReward(GetPrize(storage, "EventReward")) {}

StorageDictionary WeeklyChallengeQuestTarget::Serialize() {
    StorageDictionary storage = SingleQuestTarget::Serialize();
    storage.Set("EventReward", vtl::Serialize(_eventReward));
    return storage;
}

OngoingQuestTarget::OngoingQuestTarget(StorageDictionary storage, const OngoingQuestProperties& properties,
                                       const QuestRewardSettings& settings, std::optional<std::int64_t> maxTargetAmount)
    : _storage(std::move(storage)),
      _properties(properties),
      _settings(settings),
      _maxTargetAmount(maxTargetAmount),
      _targetIndex(std::max(0, _storage.Get("TargetIndex", 0))) {
    UpdateTargetAmount();
    const auto storedReward = _storage.TryGetStorageDict("Reward");
    _reward = storedReward ? RestoreReward(*storedReward, settings) : CreateNextReward();
    _reward->MultiplyWithoutVideo();
}

StorageDictionary OngoingQuestTarget::Serialize() {
    _storage.Set("Reward", _reward);
    _storage.Set("TargetIndex", _targetIndex);
    return _storage;
}

QuestTarget::Reward OngoingQuestTarget::Collect() {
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
    _targetAmount = last + step * (_targetIndex - std::ssize(targets) + 1);
    _hasTarget = step > 0;
    if (_hasTarget && _maxTargetAmount && *_maxTargetAmount < _targetAmount) {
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
        amount = rewards.back();
    }
    return CreateReward(amount, _settings);
}

} // namespace vtl
