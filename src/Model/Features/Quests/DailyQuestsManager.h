#pragma once

#include "Engine/Base/DateTime.h"
#include "Model/Features/Quests/QuestList.h"

#include <optional>
#include <string_view>

namespace vtl {

class DailyManager;

// A day's three quests, and a fourth one for collecting them all. What isn't collected by the end of the day is lost.
class DailyQuestsManager : public QuestList {
public:
    static constexpr int MaxDailyQuests = 3;

    DailyQuestsManager(StorageDictionary storage, const DailyQuestsManagerProperties& properties,
                       const DailyManager& day, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<> DailyQuestsChangedEvent;
    engine::Event<> RequiresAttentionChangedEvent;

    const Quests& GetDailyQuests() const { return _quests; }
    const std::shared_ptr<Quest>& GetAllDailyQuestsQuest() const {
        return _allDailyQuestsQuest;
    } // null with a broken balance
    int GetDailyQuestsCompleted() const { return Count(_quests, QuestState::Completed); }
    bool AreAllQuestsCompleted() const;
    const std::optional<engine::DateTime>& GetEndTimestampUTC() const;

    bool RequiresAttention() const; // a reward waits, or the player hasn't looked today
    void SetHasShownHUDBadge();
    void RequestPopup(bool inActiveSequence) const override; // if they are unlocked

    void OnDayLapsed();
    void GenerateFirstQuests(); // if they are unlocked and there never were any

private:
    void GenerateDailyQuests();
    const std::vector<std::string>& TakeNextGroup();
    bool TryAdd(std::string_view identifier, const StorageDictionary& storage);
    void CreateAllDailyQuestsQuest(const StorageDictionary& storage);
    std::shared_ptr<Quest> Follow(std::shared_ptr<Quest> quest);
    Quests GetEveryQuest() const;
    void UpdateEarnableCurrencies();
    void OnStateChanged(QuestState before, QuestState now);

    const DailyQuestsManagerProperties& _properties;
    const DailyManager& _day;
    std::optional<std::int32_t> _groupIndex;
    bool _hasShownHUDBadgeToday;
    Quests _quests;
    std::shared_ptr<Quest> _allDailyQuestsQuest;
};

} // namespace vtl
