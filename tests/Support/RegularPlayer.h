#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Engine/Base/LogListener.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "Support/Diary.h"
#include "Support/ScriptedGame.h"
#include "server/StandInServer.h"

#include <cstdint>
#include <map>
#include <mutex>
#include <string>
#include <vector>

namespace vtl {
class BaseIsland;
class EventIslandEventBase;
class Tutorial;
} // namespace vtl

namespace tests {

// Plays the real program from a new game on, day after day, with the server's calendar, tutorials, offers and ads: an
// hour at first, then three visits of ten minutes a day. They pay no money, and watch videos only for chests and spins.
// Popups and tutorials are answered by touch; all else is done in the model, by the ways that the views take.
class RegularPlayer {
public:
    // The first day is so many days into the calendar's round.
    explicit RegularPlayer(std::uint64_t seed = 1, int calendarDay = 0);

    DiaryDay PlayFirstHour();
    DiaryDay PlayDay(); // or the rest of the first one; an Error if the game is stuck or logs an exception
    ScriptedGame& GetGame() { return _game; }

private:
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
    void OpenLandChests(const vtl::BaseIsland& island);
    void CollectGoals();
    void OpenChests();
    void SpinWheel();

    // In RegularPlayerEvents.cpp.
    void PlayEventsOfTheCity();
    void OpenAdventCalendar();
    void PlayPresents();
    void PlayChallenges();
    void PlayEventIslands();
    void PlayEventIsland(vtl::EventIslandEventBase& event);
    void ConvertInto(vtl::CurrencyType currency);

    std::mutex _errorMutex;
    std::vector<std::string> _errors;
    engine::LogListener _log;
    TemporaryFolder _serverFolder;
    vtl::server::StandInServer _server;
    engine::DateTime _firstMidnight;
    ScriptedGame _game;
    vtl::Subscriptions _ofTheGame;
    std::vector<std::string> _popupsOfTheGame; // but not those on top of others
    DiaryDay _today{.number = 1};
    std::map<vtl::IslandId, int> _landWithStreets; // in blocks
    const vtl::Tutorial* _followed = nullptr;
    bool _hasPlayedFirstHour = false;
};

} // namespace tests
