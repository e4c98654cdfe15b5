/*
 * Keeps the totals over all islands, the time played and the time spent in each network state, and
 * loads and saves them through one StorageDictionary. Changes come in through the AddGlobal
 * methods, which raise StatsChangedEvent, while CorrectGlobalIslandStatsIfNeeded replaces totals
 * that no longer match the islands. A routine that the constructor starts adds up frame times and
 * hands each counted minute to GameStats. The constructor and Serialize have to use the same keys,
 * or a figure starts anew with the next load.
 */
#include "Model/Core/GameState/GameState.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <algorithm>
#include <cmath>

namespace vtl {
namespace {

// GetSecondsPlayedInThisSession moves in steps of this size, so it may lag behind the real time by
// about as much.
constexpr double MagicElevenSeconds = 11;
constexpr double SecondsPerMinute = 60;
constexpr int AnalyticsPopulationEmployeesThreshold = 25;
constexpr double SecondsBetweenUpdatePopups = 48 * 3600;

// By state; the order in which they are saved is another.
constexpr std::string_view NetworkTimeKeys[] = {"UndeterminedTime", "OnlineTime", "OfflineTime", "BackgroundTime"};

} // namespace

// The public figures are declared before _storage and so are built first: they read the parameter,
// which is moved into _storage only after them. The private members follow and read _storage.
// Declaring _storage earlier would leave the figures reading a dictionary that has been moved
// from.
GameState::GameState(StorageDictionary storage, PopupManager& popups, RoutineRunner& runner, GameStats& stats)
    : TotalMinutesPlayed(storage.Get("TotalMinutesPlayed", std::int64_t(0))),
      TotalFiveMinuteSessions(storage.Get("TotalFiveMinuteSessions", std::int64_t(0))),
      GlobalHappiness(storage.Get("GlobalHappiness", 0)),
      GlobalPopulation(storage.Get("GlobalPopulation", 0)),
      GlobalHousing(storage.Get("GlobalHousing", 0)),
      GlobalEmployees(storage.Get("GlobalEmployees", 0)),
      GlobalJobs(storage.Get("GlobalJobs", 0)),
      _storage(std::move(storage)),
      _popups(popups),
      _stats(stats),
      _populationChanges(_storage.Get("PopulationAbsDelta", 0)),
      _employeesChanges(_storage.Get("EmployeesAbsDelta", 0)),
      _shownUpdateVersion(_storage.Get("shownUpdatePopupVersion", "")),
      _shownUpdateTime(Moment::FromSeconds(_storage.Get("shownUpdatePopupTimestamp", 0.0))),
      _firstPlayTime(_storage, "FirstPlayTimeDateTime", AntiCheatDateTime::GetUtcNow()),
      _lastNetworkReport(AntiCheatDateTime::GetUtcNow()) {
    for (std::size_t state = 0; state < std::size(NetworkTimeKeys); ++state) {
        _secondsByNetworkState[state] = _storage.Get(NetworkTimeKeys[state], std::int64_t(0));
    }
    runner.StartRoutine(CountPlayTime());
}

StorageDictionary GameState::Serialize() {
    _storage.Set("TotalMinutesPlayed", TotalMinutesPlayed.GetValue());
    _storage.Set("TotalFiveMinuteSessions", TotalFiveMinuteSessions.GetValue());
    _storage.Set("GlobalHappiness", GlobalHappiness.GetValue());
    _storage.Set("GlobalPopulation", GlobalPopulation.GetValue());
    _storage.Set("GlobalHousing", GlobalHousing.GetValue());
    _storage.Set("GlobalEmployees", GlobalEmployees.GetValue());
    _storage.Set("GlobalJobs", GlobalJobs.GetValue());
    _storage.Set("PopulationAbsDelta", _populationChanges);
    _storage.Set("EmployeesAbsDelta", _employeesChanges);
    _storage.Set("shownUpdatePopupVersion", _shownUpdateVersion);
    _storage.Set("shownUpdatePopupTimestamp", _shownUpdateTime.ToSeconds());
    _firstPlayTime.Write(_storage, "FirstPlayTimeDateTime");
    // Key and seconds are both looked up by the state's number, so the order of this list can't
    // mix them up.
    for (const auto state : {NetworkConnectionState::Online, NetworkConnectionState::Offline,
                             NetworkConnectionState::Background, NetworkConnectionState::Undetermined}) {
        _storage.Set(NetworkTimeKeys[std::size_t(state)], _secondsByNetworkState[std::size_t(state)]);
    }
    return _storage;
}

// At most one step of each kind a frame, however long the frame was.
engine::Routine GameState::CountPlayTime() {
    double seconds = 0;
    double minute = 0;
    for (;;) {
        const double delta = engine::Application::Get().GetTime().unscaledDelta;
        seconds += delta;
        minute += delta;
        if (seconds > MagicElevenSeconds) {
            _secondsPlayedInThisSession += int(MagicElevenSeconds);
            // Keeps what is left over for the next step: 11.5 seconds add 11 and leave 0.5. After
            // a single frame of 130 seconds, 11 are added and 9 are left, and of the minutes one
            // is counted and 10 seconds are left.
            seconds = std::fmod(seconds, MagicElevenSeconds);
        }
        if (minute > SecondsPerMinute) {
            MinutePlayed();
            minute = std::fmod(minute, SecondsPerMinute);
        }
        co_yield engine::NextFrame();
    }
}

void GameState::MinutePlayed() {
    TotalMinutesPlayed.Increment(1);
    // Equality lets a session count once, at its fifth minute; the sixth and later ones pass by.
    if (++_minutesPlayedInThisSession == 5) {
        TotalFiveMinuteSessions.Increment(1);
    }
    _stats.MinutePlayed(_minutesPlayedInThisSession - 1, _minutesPlayedInThisSession);
}

void GameState::Add(Figure& figure, int change) {
    // The figure changes before the event, so that listeners read the new value.
    figure.Increment(change);
    StatsChangedEvent.Raise();
}

void GameState::AddGlobalPopulation(int change) {
    Add(GlobalPopulation, change);
    Accumulate(_populationChanges, change);
}

void GameState::AddGlobalEmployees(int change) {
    Add(GlobalEmployees, change);
    Accumulate(_employeesChanges, change);
}

// Adds up changes regardless of their sign, so 10 people in and 10 out make 20. Past the threshold
// the sum starts again at 0 and the excess is dropped: 20 and a change of -6 make 26, which
// becomes 0, while exactly 25 stays.
void GameState::Accumulate(int& changes, int change) {
    changes += std::abs(change);
    if (changes > AnalyticsPopulationEmployeesThreshold) {
        changes = 0;
    }
}

void GameState::CorrectGlobalIslandStatsIfNeeded(const Totals& totals) {
    const auto correct = [](Figure& figure, int total, std::string_view name) {
        if (figure.GetValue() != total) {
            engine::Log::Error("Global {} value is incorrect. Correcting...", name);
            figure.UpdateValue(total);
        }
    };
    correct(GlobalPopulation, totals.population, "population");
    correct(GlobalHousing, totals.housing, "housing");
    correct(GlobalHappiness, totals.happiness, "happiness");
    correct(GlobalEmployees, totals.employees, "employees");
    correct(GlobalJobs, totals.jobs, "jobs");
    // Raised once, after all five figures are right, so that no listener sees a half-corrected
    // city. It comes even if nothing was corrected.
    StatsChangedEvent.Raise();
}

// Happiness goes first: 80 happiness for 100 housing asks for Community, whatever the jobs. With
// enough happiness, 80 housing for 90 jobs asks for Residential, and equal numbers give
// Commercial.
BuildingType ICityStats::GetBuildingTypeForMissingStats() const {
    if (GetHappiness() < GetHousing()) {
        return BuildingType::Community;
    }
    return GetHousing() < GetJobs() ? BuildingType::Residential : BuildingType::Commercial;
}

void GameState::TrackNetworkConnectionState(NetworkConnectionState state) {
    const auto now = AntiCheatDateTime::GetUtcNow();
    // The trusted clock may have been put back meanwhile.
    const auto seconds = std::max(std::int64_t((now - _lastNetworkReport).GetTotalSeconds()), std::int64_t(0));
    // Moved on for an unknown state too, or its time would be added to the state reported next.
    _lastNetworkReport = now;
    // The state's number is an index into an array of four, so a value outside the enum must not
    // get through.
    if (engine::IsDefined(state)) {
        _secondsByNetworkState[std::size_t(state)] += seconds;
    } else {
        engine::Log::Warning("NetworkConnectionState '{}' is not being tracked", engine::ToText(state));
    }
    Analytics::SetUserProperty("time_online", _secondsByNetworkState[std::size_t(NetworkConnectionState::Online)]);
    Analytics::SetUserProperty("time_offline", _secondsByNetworkState[std::size_t(NetworkConnectionState::Offline)]);
}

void GameState::ShowUpdate(bool forceShow) {
    const auto version = ToText(VTLGameVersion::Current);
    // The same version stays quiet until 48 hours have passed since it was last shown; another
    // version is shown at once.
    if (!forceShow && _shownUpdateVersion == version &&
        _shownUpdateTime.GetSecondsSince() < SecondsBetweenUpdatePopups) {
        return;
    }
    // Noted for a forced popup as well, which therefore starts the 48 hours anew. Serialize saves
    // both values, so the pause holds across restarts.
    _shownUpdateVersion = version;
    _shownUpdateTime = AntiCheatDateTime::GetUtcNow();

    auto request = std::make_shared<GenericPopupRequest>("update_available");
    request->SetTexts(Localization::Key("update_available"), Localization::Key("update_older_version"));
    request->SetLeftButton(
        {ButtonStyleType::RectangleLarge_Green, Localization::Key("update_go"),
         engine::Callback<>([] { engine::Application::Get().GetDevice().OpenAddress(VTLGameConstants::UpdateUrl); })});
    _popups.RequestSinglePopup(std::move(request));
}

} // namespace vtl
