#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/GameState/TrackedProperty.h"
#include "Model/Core/Time/Moment.h"

#include <algorithm>
#include <cstdint>
#include <string>

namespace vtl {

class GameStats;
class PopupManager;
class RoutineRunner;

ENUM(NetworkConnectionState, Undetermined, Online, Offline, Background)

// The figures of a city as its display shows them.
class ICityStats {
public:
    virtual ~ICityStats() = default;
    virtual int GetHappiness() const = 0;
    virtual int GetPopulation() const = 0;
    virtual int GetHousing() const = 0;
    virtual int GetEmployees() const = 0;
    virtual int GetJobs() const = 0;

    BuildingType GetBuildingTypeForMissingStats() const; // the kind of building that the city lacks most
    // Whether there are homes in which somebody would like to live.
    bool ArePeopleMovingIn() const { return GetPopulation() < std::min(GetHousing(), GetHappiness()); }

    engine::Event<> StatsChangedEvent;
};

// The figures of all islands together, kept up to date by these, and how long the player has played.
class GameState : public engine::Subscriber, public ICityStats, public IStorable {
public:
    GameState(StorageDictionary storage, PopupManager& popups, RoutineRunner& runner, GameStats& stats);
    StorageDictionary Serialize() override;

    int GetHappiness() const override { return GlobalHappiness.GetValue(); }
    int GetPopulation() const override { return GlobalPopulation.GetValue(); }
    int GetHousing() const override { return GlobalHousing.GetValue(); }
    int GetEmployees() const override { return GlobalEmployees.GetValue(); }
    int GetJobs() const override { return GlobalJobs.GetValue(); }

    void AddGlobalPopulation(int change);
    void AddGlobalHousing(int change) { Add(GlobalHousing, change); }
    void AddGlobalHappiness(int change) { Add(GlobalHappiness, change); }
    void AddGlobalEmployees(int change);
    void AddGlobalJobs(int change) { Add(GlobalJobs, change); }

    struct Totals {
        int population = 0, housing = 0, happiness = 0, employees = 0, jobs = 0;
    };
    // Takes the sums over the islands where the figures here went wrong.
    void CorrectGlobalIslandStatsIfNeeded(const Totals& totals);

    // Adds the time since the last call to the state that held meanwhile.
    void TrackNetworkConnectionState(NetworkConnectionState state);

    // Tells of a new version of the game: once for each version, then every other day, or always if forced.
    void ShowUpdate(bool forceShow = false);

    std::int32_t GetMinutesPlayedInThisSession() const { return _minutesPlayedInThisSession; }
    std::int32_t GetSecondsPlayedInThisSession() const { return _secondsPlayedInThisSession; }

    using Figure = TrackedProperty<std::int32_t, GameState>;
    using PlayTime = TrackedProperty<std::int64_t, GameState>;
    PlayTime TotalMinutesPlayed;
    PlayTime TotalFiveMinuteSessions;
    Figure GlobalHappiness;
    Figure GlobalPopulation;
    Figure GlobalHousing;
    Figure GlobalEmployees;
    Figure GlobalJobs;

private:
    engine::Routine CountPlayTime();
    void MinutePlayed();
    void Add(Figure& figure, int change);
    static void Accumulate(int& changes, int change);

    StorageDictionary _storage;
    PopupManager& _popups;
    GameStats& _stats;

    int _populationChanges;
    int _employeesChanges;
    std::string _shownUpdateVersion;
    Moment _shownUpdateTime;
    Moment _firstPlayTime;
    std::int64_t _secondsByNetworkState[4];
    engine::DateTime _lastNetworkReport;

    std::int32_t _minutesPlayedInThisSession = 0;
    std::int32_t _secondsPlayedInThisSession = 0;
};

} // namespace vtl
