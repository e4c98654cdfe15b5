#pragma once

#include "Model/Core/Time/DailyManager.h"
#include "Model/Features/Quests/DailyQuestsManager.h"
#include "Model/Features/Quests/GPGSAchievement.h"
#include "Model/Features/Quests/OngoingQuestsManager.h"

#include <list>

namespace vtl {

// Holds the quests of all kinds, and begins their day anew at midnight UTC.
class QuestsManager : public DailyManager {
public:
    // Without a games service there are no achievements.
    QuestsManager(StorageDictionary storage, const QuestsManagerProperties& properties,
                  const QuestList::Dependencies& dependencies, RoutineRunner& runner, GPGSAchievements& gamesService);

    OngoingQuestsManager& GetOngoingQuestsManager() { return _ongoing; }
    DailyQuestsManager& GetDailyQuestsManager() { return _daily; }

private:
    void OnDayLapsed(engine::TimeSpan) override { _daily.OnDayLapsed(); }
    void SerializeTo(StorageDictionary& storage) override;

    OngoingQuestsManager _ongoing;
    DailyQuestsManager _daily;
    std::list<GPGSAchievement> _achievements;
};

} // namespace vtl
