/*
 * Decides when a tutorial starts and what happens when it ends. Triggers and endings both lead to
 * TryStartTutorial, which takes the first tutorial that can begin, marks it active and begins it.
 * An end comes back through FinishTutorial or StopTutorial, a quit through QuitTutorial; these
 * clear the active tutorial, tell listeners and the intermediary, and then look for the next one.
 * The active pointer and the busy flag together keep nested calls from starting a second one.
 */
#include "Model/Tutorials/TutorialManager.h"

#include "Engine/Base/Log.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Features/CitySituations/CitySituationsManager.h"
#include "Model/Tutorials/EventTutorial.h"
#include "Model/Tutorials/TutorialAnalytics.h"
#include "Model/Tutorials/TutorialTriggers.h"
#include "Model/World/Islands/IslandsManager.h"

#include <algorithm>
#include <string>
#include <utility>

namespace vtl {

// The switch is read from _storage and not from the parameter, which has been moved from by then.
// This relies on _storage being declared before _isSwitchedOff.
TutorialManager::TutorialManager(StorageDictionary storage, const TutorialDependencies& dependencies,
                                 TutorialIntermediary& intermediary, std::span<const TutorialKind> kinds)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _intermediary(intermediary),
      _isSwitchedOff(_storage.Get(IsSwitchedOffKey, false)) {
    StorageDictionary saved = _storage.GetStorageDict("Tutorials");
    for (const TutorialKind& kind : kinds) {
        // The number of the type is the key of its saved data, so renumbering the types would mix
        // up progress. Each tutorial gets this manager while the list is still being filled, so
        // its constructor can't find those that come after it.
        _tutorials.push_back(
            kind.make({kind.type, saved.GetStorageDict(std::to_string(int(kind.type))), *this, dependencies}));
    }
    UpdateIntermediary();
    // Comes after the loop, because a trigger searches the finished list.
    AddTutorialTriggers(_triggers, dependencies, [this] { TryStartTutorial(); });
    dependencies.stats.SpeedupExecutedEvent.Subscribe(this, &TutorialManager::OnSpeedupExecuted);
    // Triggers report only changes, so what is already due in the loaded game is tried here.
    TryStartTutorial();
}

StorageDictionary TutorialManager::Serialize() {
    // Starts from what was loaded, so that entries of types that aren't in the table are kept.
    StorageDictionary saved = _storage.GetStorageDict("Tutorials");
    for (const auto& tutorial : _tutorials) {
        saved.Set(std::to_string(int(tutorial->GetTutorialType())), tutorial->Serialize());
    }
    _storage.Set("Tutorials", saved);
    return _storage;
}

void TutorialManager::Release() {
    // Triggers go first, so that no change they would report while the tutorials end starts
    // another.
    _triggers.Clear();
    for (const auto& tutorial : _tutorials) {
        tutorial->Release();
    }
}

Tutorial* TutorialManager::FindTutorial(TutorialType type) const {
    const auto found = std::ranges::find(_tutorials, type, &Tutorial::GetTutorialType);
    return found == _tutorials.end() ? nullptr : found->get();
}

bool TutorialManager::IsTutorialFinished(TutorialType type) const {
    const Tutorial* tutorial = FindTutorial(type);
    // A type that isn't in the table counts as unfinished. A table without one of the initial
    // sequence would therefore never let that sequence finish.
    return tutorial && (!tutorial->IsEnabled() || tutorial->IsCompleted());
}

bool TutorialManager::IsInitialTutorialFinished() const {
    return std::ranges::all_of(TutorialSequence::Of(TutorialType::Start).tutorialTypes,
                               [this](TutorialType type) { return IsTutorialFinished(type); });
}

bool TutorialManager::WasTutorialLastShownForEvent(TutorialType type, std::string_view eventIdentifier) const {
    const auto* tutorial = dynamic_cast<const EventTutorial*>(FindTutorial(type));
    return tutorial && tutorial->GetLastShownIdentifier() == eventIdentifier;
}

void TutorialManager::TryStartTutorial() {
    if (_activeTutorial || _isBusy || _isSwitchedOff || !IsTimeForLessons()) {
        return;
    }
    const auto found = std::ranges::find_if(_tutorials, &Tutorial::CanBegin);
    if (found != _tutorials.end()) {
        StartTutorial(**found);
    }
}

// Not while the player chases crooks. After a long absence, or right after another lesson, only where they go to see
// something new: on the island of an event.
bool TutorialManager::IsTimeForLessons() const {
    const GameStats& stats = _dependencies.stats;
    const BaseIsland* island = _dependencies.islands.GetCurrentIsland();
    // If the last lesson ended at 12 buildings, this stays false until the count changes, say to
    // 13. The initial -1 differs from any real count, so the first lesson needs no building.
    const bool hasBuiltSince = stats.TotalNumberOfBuildingsBuilt.GetValue() != _buildingsAtLastLesson;
    return !_dependencies.situations.HasStarted() &&
           ((hasBuiltSince && !stats.IsReunion()) || !IsInitialTutorialFinished() ||
            (island && island->GetGameContext() != GameContext::Default));
}

void TutorialManager::StartTutorial(Tutorial& tutorial) {
    // Set before anyone is told, so that triggers fired by the listeners or by Begin find a
    // tutorial active and start no other.
    _activeTutorial = &tutorial;
    _intermediary.OnTutorialStarted(tutorial.GetTutorialType());
    TutorialStartedEvent.Raise(tutorial);
    tutorial.Begin();
}

void TutorialManager::FinishTutorial(Tutorial& tutorial) {
    // Finished is raised while the tutorial is still the active one, stopped only after it has
    // been cleared.
    RaiseFinished(tutorial);
    StopTutorial();
}

void TutorialManager::StopTutorial() {
    // Cleared before the listeners run, so they see no active tutorial. The busy flag then keeps a
    // trigger they set off from starting the next one too early.
    if (Tutorial* stopped = std::exchange(_activeTutorial, nullptr)) {
        _isBusy = true;
        UpdateIntermediary();
        engine::Guard("TutorialManager", [&] {
            TutorialStoppedEvent.Raise(*stopped);
            _intermediary.OnTutorialStopped(stopped->GetTutorialType());
        });
        _isBusy = false;
    }
    TryStartTutorial();
}

void TutorialManager::QuitTutorial() {
    // Must come before the exchange, which clears the tutorial to be reported.
    TutorialAnalytics::TutorialQuit(_activeTutorial);
    if (const Tutorial* quit = std::exchange(_activeTutorial, nullptr)) {
        _isBusy = true;
        _intermediary.OnTutorialQuit();
        // Goes through the whole sequence, the running tutorial included, and also ends earlier
        // ones that aren't completed. Quitting at BuildRoad thus also ends Cranes and
        // CityStatsBars.
        for (const TutorialType type : quit->GetSequence().tutorialTypes) {
            if (Tutorial* tutorial = FindTutorial(type); tutorial && !tutorial->IsCompleted()) {
                tutorial->Quit();
                RaiseFinished(*tutorial);
            }
        }
        _isBusy = false;
    }
    TryStartTutorial();
}

void TutorialManager::SwitchOff() {
    // Set before the active tutorial is released, so that the search at the end of StopTutorial
    // finds the switch off and starts nothing.
    _isSwitchedOff = true;
    _storage.Set(IsSwitchedOffKey, true);
    if (_activeTutorial) {
        _activeTutorial->Release();
        StopTutorial();
    }
}

void TutorialManager::RaiseFinished(Tutorial& tutorial) {
    // Remembered before the listeners are told, so that it is the count at the end of the lesson
    // and not one they may have changed.
    _buildingsAtLastLesson = _dependencies.stats.TotalNumberOfBuildingsBuilt.GetValue();
    UpdateIntermediary();
    engine::Guard("TutorialManager", [&] {
        TutorialFinishedEvent.Raise(tutorial);
        _intermediary.OnTutorialFinished(tutorial.GetTutorialType());
    });
}

void TutorialManager::UpdateIntermediary() const {
    if (!_isSwitchedOff) {
        _intermediary.SetInitialTutorialFinished(IsInitialTutorialFinished());
    }
}

void TutorialManager::OnSpeedupExecuted() const {
    if (!_intermediary.IsInitialTutorialFinished()) {
        Analytics::LogEvent("speedup_in_tutorial");
    }
}

} // namespace vtl
