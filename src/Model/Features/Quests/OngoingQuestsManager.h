#pragma once

#include "Model/Features/Quests/QuestList.h"

namespace vtl {

// The long goals. They count from the first start on, also before the player gets to see them.
class OngoingQuestsManager : public QuestList {
public:
    OngoingQuestsManager(StorageDictionary storage, const OngoingQuestsManagerProperties& properties,
                         const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<int> AchievedQuestCountChangedEvent;
    engine::Event<> QuestCollectedEvent;

    const Quests& GetOngoingQuests() const { return _quests; }
    int GetOngoingQuestsAchievedCount() const { return Count(_quests, QuestState::Achieved); }
    bool HasUncollectedQuest() const { return GetOngoingQuestsAchievedCount() > 0; }
    bool HadUncollectedQuestAtStart() const { return _hadUncollectedQuestAtStart; }

    void SortQuests(); // the nearest to its reward first, those without an end to reach last
    void RequestPopup(bool inActiveSequence) const override;

private:
    void OnStateChanged(QuestState, QuestState) {
        AchievedQuestCountChangedEvent.Raise(GetOngoingQuestsAchievedCount());
    }
    void OnRewardCollected() { QuestCollectedEvent.Raise(); }

    StorageDictionary _stored; // also holds what only another version of the game knows
    Quests _quests;
    bool _hadUncollectedQuestAtStart = false;
};

} // namespace vtl
