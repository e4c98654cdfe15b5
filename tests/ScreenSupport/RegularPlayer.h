#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Engine/Base/LogListener.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/Diary.h"
#include "server/StandInServer.h"

#include <cstdint>
#include <map>
#include <mutex>
#include <string>
#include <vector>

namespace vtl {
class BaseIsland;
class EventIslandEventBase;
class Island;
class Tutorial;
} // namespace vtl

namespace tests {

enum class Habit { ThreeTimesADay, EverySecondEvening };

// Plays the real program from a new game on, day after day, with the server's calendar, tutorials, offers and ads: an
// hour at first, then visits of ten minutes. They pay no money, but watch videos, and on every other day
// double rewards by them. Popups and tutorials are answered by touch; all else is done in the model, by the ways that
// the views take.
class RegularPlayer {
public:
    // The first day is so many days into the calendar's round.
    explicit RegularPlayer(std::uint64_t seed = 1, int calendarDay = 0, Habit habit = Habit::ThreeTimesADay);

    DiaryDay PlayFirstHour();
    DiaryDay PlayDay(); // the next one with a visit, or the rest of the first one; an Error if the game is stuck or
                        // logs an exception
    const CalendarDiary& GetCalendar() const { return _calendar; }
    ScriptedGame& GetGame() { return _game; }

private:
    void Follow(const vtl::Game& game);
    void Arrive(int hour);
    void Visit(int minutes, int secondsPerRound);
    void Wait(double seconds);
    void WaitUntil(engine::DateTime time);
    DiaryDay CloseDiary();

    // Answers popups and follows tutorials until an island takes input.
    void Settle();
    void FollowTutorial(vtl::Tutorial& tutorial);
    void GoTo(vtl::BaseIsland& island);

    void TendIsland();
    void CountWork(vtl::Island& island);
    void OpenLandChests(const vtl::BaseIsland& island);
    void CollectGoals();
    void OpenChests();
    void SpinWheel();
    void Trade();
    void HurryWorks();
    void WatchVideoGift();

    // In RegularPlayerEvents.cpp.
    void FollowRewardsOfEvents(const vtl::Game& game);
    void LookAtOffers();
    void NoteSoldOut(vtl::LiveOpsEventType sale);
    void FollowLink();
    void PlayEventsOfTheCity();
    void OpenAdventCalendar();
    void PlayPresents();
    void PlayChallenges();
    void PlayEventIslands();
    void PlayEventIsland(vtl::EventIslandEventBase& event);
    void OpenRewardTrack();
    void NoteProgress(vtl::EventIslandEventBase& event);
    void ConvertInto(vtl::CurrencyType currency);

    Habit _habit;
    std::mutex _errorMutex;
    std::vector<std::string> _errors;
    engine::LogListener _log;
    TemporaryFolder _serverFolder;
    vtl::server::StandInServer _server;
    engine::DateTime _firstMidnight;
    CalendarDiary _calendar;
    ScriptedGame _game;
    vtl::Subscriptions _ofTheGame;
    std::vector<std::string> _popupsOfTheGame; // but not those on top of others
    DiaryDay _today{.number = 1};
    std::vector<vtl::Currencies> _earnings; // of the days before
    engine::DateTime _lastArrival;
    int _dayOfLastChallenges = 0;
    std::int64_t _followedLinkId = 0;
    std::map<vtl::IslandId, int> _landWithStreets; // in blocks
    const vtl::Tutorial* _followed = nullptr;
    int _stepsInARow = 0, _builtBefore = 0;
    bool _hasPlayedFirstHour = false;
};

} // namespace tests
