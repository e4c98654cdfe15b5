/*
 * Builds the ongoing quests, the daily quests and the achievements, then catches up on a day that
 * has passed and starts the routine that waits for the next. Saving writes the base's state and
 * then both managers, under the same keys the constructor reads.
 */
#include "Model/Features/Quests/QuestsManager.h"

#include "Model/Features/Quests/QuestFactory.h"
#include "Model/Services/GamesService/GooglePlayGamesService.h"

namespace vtl {

QuestsManager::QuestsManager(StorageDictionary storage, const QuestsManagerProperties& properties,
                             const QuestList::Dependencies& dependencies, RoutineRunner& runner,
                             GPGSAchievements& gamesService)
    : DailyManager(storage, runner, 0),
      _ongoing(storage.GetStorageDict("OngoingQuestsManager"), properties.ongoing, dependencies),
      _daily(storage.GetStorageDict("DailyQuestsManager"), properties.daily, *this, dependencies) {
    if (gamesService.IsEnabled()) {
        for (const GPGSAchievementProperties& achievement : properties.achievements) {
            _achievements.emplace_back(
                achievement, dependencies.factory.GetQuestProgressor({}, achievement, QuestProgressOriginType::Zero),
                gamesService);
        }
    }
    // Must come after the members are built: a lapsed day is handed to _daily through OnDayLapsed,
    // and inside the base's constructor that override would not be reached yet.
    TryLapseDay();
    _daily.GenerateFirstQuests(); // for a player who quit between reaching their level and taking its gift
    StartLapseDayRoutine();
}

// The achievements get no entry, as the constructor makes them from the properties each time.
void QuestsManager::SerializeTo(StorageDictionary& storage) {
    DailyManager::SerializeTo(storage);
    storage.Set("OngoingQuestsManager", _ongoing);
    storage.Set("DailyQuestsManager", _daily);
}

} // namespace vtl
