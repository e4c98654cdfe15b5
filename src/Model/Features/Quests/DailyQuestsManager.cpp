/*
 * Deals the quests of a day together with the extra one for completing them, and restores both
 * from the storage. New ones are dealt when a day lapses, or at the unlocking if none were dealt
 * before. Both ways put their quests through Follow, so a change of state updates the statistics
 * and a changed reward updates the earnable currencies. The ordinary quests have to stand before
 * the extra one is created, because that step first writes how many of them are completed.
 */
#include "Model/Features/Quests/DailyQuestsManager.h"

#include "Engine/Base/Log.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/Time/DailyManager.h"
#include "Model/Features/Quests/QuestFactory.h"

#include <algorithm>
#include <utility>

namespace vtl {

DailyQuestsManager::DailyQuestsManager(StorageDictionary storage, const DailyQuestsManagerProperties& properties,
                                       const DailyManager& day, const Dependencies& dependencies)
    : QuestList(GameplayFeatureType::DailyQuests, properties.unlockLevel, dependencies),
      _properties(properties),
      _day(day),
      _groupIndex(storage.Get<std::int32_t>("DailyQuestGroupIndex")),
      _hasShownHUDBadgeToday(storage.Get("ShownHUDBadge", false)) {
    for (const auto& [identifier, stored] :
         storage.GetDictionaryModels("DailyQuests", [](StorageDictionary quest) { return quest; })) {
        // An identifier that the balance doesn't know is skipped, and so it is gone from the next
        // save.
        TryAdd(identifier, stored);
    }
    CreateAllDailyQuestsQuest(storage.GetStorageDict("AllDailyQuestsQuest"));
    GetUnlockableFeatureLevelRequirement().UnlockedEvent.Subscribe(this, &DailyQuestsManager::GenerateFirstQuests);
}

StorageDictionary DailyQuestsManager::Serialize() {
    StorageDictionary storage;
    storage.Set("DailyQuests", SerializeByIdentifier(_quests));
    storage.SetOrRemove("AllDailyQuestsQuest", _allDailyQuestsQuest);
    storage.SetOrRemove("DailyQuestGroupIndex", _groupIndex);
    storage.Set("ShownHUDBadge", _hasShownHUDBadgeToday);
    return storage;
}

bool DailyQuestsManager::AreAllQuestsCompleted() const {
    const Quests quests = GetEveryQuest();
    return Count(quests, QuestState::Completed) == std::ssize(quests);
}

const std::optional<engine::DateTime>& DailyQuestsManager::GetEndTimestampUTC() const {
    return _day.GetEndTimestampUTC();
}

bool DailyQuestsManager::RequiresAttention() const {
    return GetLevelRequirement().IsUnlocked() &&
           (!_hasShownHUDBadgeToday || Count(GetEveryQuest(), QuestState::Achieved) > 0);
}

void DailyQuestsManager::SetHasShownHUDBadge() {
    _hasShownHUDBadgeToday = true;
    RequiresAttentionChangedEvent.Raise();
}

void DailyQuestsManager::RequestPopup(bool inActiveSequence) const {
    if (GetLevelRequirement().IsUnlocked()) {
        GetDependencies().popups.RequestPopup(std::make_shared<DailyQuestsPopupRequest>(), inActiveSequence);
    }
}

void DailyQuestsManager::OnDayLapsed() {
    if (GetLevelRequirement().IsUnlocked()) {
        // Lowered before the quests are dealt: that ends with RequiresAttentionChangedEvent, and
        // its listeners must already find the badge due again.
        _hasShownHUDBadgeToday = false;
        GenerateDailyQuests();
    }
}

void DailyQuestsManager::GenerateFirstQuests() {
    // The index stays empty until the first group is taken, so it tells whether there ever were
    // quests, even if none of that group could be created.
    if (GetLevelRequirement().IsUnlocked() && !_groupIndex) {
        GenerateDailyQuests();
    }
}

void DailyQuestsManager::GenerateDailyQuests() {
    // Leaves the old quests in place. TakeNextGroup also relies on this check, since its clamp
    // needs at least one group for valid bounds.
    if (_properties.allQuestGroupProperties.empty()) {
        engine::Log::Error("There are no daily quests: the balance has no quest group.");
        return;
    }
    for (const auto& quest : GetEveryQuest()) {
        // Others may still hold an old quest and collect it. Its state changes then no longer
        // reach this manager.
        quest->StateChangedEvent.Unsubscribe(this, &DailyQuestsManager::OnStateChanged);
        quest->Release();
    }
    _quests.clear();

    GameStats& stats = GetDependencies().stats;
    // A group may name more quests than a day has, and the shuffle decides which get in. A failed
    // one takes no place: of five with the first unknown, the next three are still added.
    for (const std::string& identifier : QuorLinq::Shuffle(TakeNextGroup())) {
        if (std::ssize(_quests) < MaxDailyQuests && TryAdd(identifier, {})) {
            stats.QuestAccepted();
        }
    }
    CreateAllDailyQuestsQuest({});
    stats.QuestAccepted();
    DailyQuestsChangedEvent.Raise();
    RequiresAttentionChangedEvent.Raise();
}

const std::vector<std::string>& DailyQuestsManager::TakeNextGroup() {
    const auto& groups = _properties.allQuestGroupProperties;
    // Goes up by one group a day and then stays at the last. With three groups, no index gives 0,
    // then come 1 and 2, and 2 is clamped to 1 and gives 2 again. A stored index beyond a
    // shortened list also lands on the last group.
    _groupIndex = std::clamp(_groupIndex.value_or(-1), -1, int(groups.size()) - 2) + 1;
    return groups[std::size_t(*_groupIndex)].identifiers;
}

bool DailyQuestsManager::TryAdd(std::string_view identifier, const StorageDictionary& storage) {
    const auto& definitions = _properties.allDailyQuestProperties;
    const auto found = std::ranges::find(definitions, identifier, &QuestProperties::identifier);
    if (found == definitions.end()) {
        return false;
    }
    const auto quest =
        Follow(GetDependencies().factory.CreateDailyQuest(storage, *found, QuestProgressOriginType::Current));
    if (quest) {
        _quests.push_back(quest);
    }
    return quest != nullptr;
}

void DailyQuestsManager::CreateAllDailyQuestsQuest(const StorageDictionary& storage) {
    // Written before the quest is created, so that whatever reads the statistic from then on finds
    // the count of the present quests, not of those before.
    GetDependencies().stats.SetDailyQuestsCompletedToday(GetDailyQuestsCompleted());
    _allDailyQuestsQuest = Follow(GetDependencies().factory.CreateDailyQuest(
        storage, _properties.allDailyQuestsQuestTargetProperties, QuestProgressOriginType::Zero));
    UpdateEarnableCurrencies();
}

std::shared_ptr<Quest> DailyQuestsManager::Follow(std::shared_ptr<Quest> quest) {
    if (quest) {
        quest->StateChangedEvent.Subscribe(this, &DailyQuestsManager::OnStateChanged);
        quest->RewardChangedEvent.Subscribe(this, &DailyQuestsManager::UpdateEarnableCurrencies);
    }
    return quest;
}

Quests DailyQuestsManager::GetEveryQuest() const {
    // A copy, because the extra quest must not get into _quests, which is saved and counted on its
    // own.
    Quests quests = _quests;
    if (_allDailyQuestsQuest) {
        quests.push_back(_allDailyQuestsQuest);
    }
    return quests;
}

void DailyQuestsManager::UpdateEarnableCurrencies() {
    std::vector<Currency> rewards;
    for (const auto& quest : GetEveryQuest()) {
        rewards.push_back(quest->GetReward()->GetReward());
    }
    SetEarnableCurrencies(rewards);
}

void DailyQuestsManager::OnStateChanged(QuestState, QuestState now) {
    GetDependencies().stats.SetDailyQuestsCompletedToday(GetDailyQuestsCompleted());
    // A quest that is collected for good comes by twice, first as InProgress and then as
    // Completed. The attention is raised for the second, when its state is settled.
    if (now != QuestState::InProgress) {
        RequiresAttentionChangedEvent.Raise();
    }
}

} // namespace vtl
