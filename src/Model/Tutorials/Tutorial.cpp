/*
 * Carries a tutorial through its life: the start requirements, Begin, its steps and one of several
 * endings. While it runs it filters input and listens to popups and island changes, which it hands
 * to the hooks of the derived class. Finish, SilentFinish, Stop and Quit all clean up through
 * Deinitialize and differ in whether the tutorial counts as finished, whether the manager is told
 * and what is reported. Completion, the first begin and the highest step are stored; the current
 * step is not, so an interrupted tutorial starts over.
 */
#include "Model/Tutorials/Tutorial.h"

#include "Definitions/Tutorials/TutorialManagerProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Input/InputFilters.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Tutorials/TutorialAnalytics.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Islands/Island.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/Roads/RoadBuilder.h"

#include <algorithm>
#include <span>
#include <utility>

namespace vtl {

Tutorial::Tutorial(const TutorialSetup& setup)
    : _storage(setup.storage),
      _type(setup.type),
      _manager(setup.manager),
      _dependencies(setup.dependencies),
      _properties(setup.dependencies.properties.Get(setup.type)),
      _sequence(TutorialSequence::Of(setup.type)),
      _isCompleted(_storage.Get("IsCompleted", false)),
      _hasSentBeginEvent(_storage.Get("HasSentBeginEvent", false)),
      _highestStepReached(_storage.Get("HighestStepReached", 0)) {}

StorageDictionary Tutorial::Serialize() {
    _storage.Set("IsCompleted", _isCompleted);
    _storage.Set("HasSentBeginEvent", _hasSentBeginEvent);
    _storage.Set("HighestStepReached", _highestStepReached);
    return _storage;
}

bool Tutorial::IsEnabled() const {
    return _properties.enabled;
}

bool Tutorial::HasMetSoftStartRequirements() const {
    // The number serves as a count of those before it: at 2 the first two must be finished, at 0
    // there are none and the test passes.
    const auto earlier = std::span(_sequence.tutorialTypes).first(std::size_t(GetTutorialNumber()));
    return IsEnabled() && !IsCompleted() && HasReachedLevel() &&
           std::ranges::all_of(earlier, [this](TutorialType type) { return _manager.IsTutorialFinished(type); });
}

// Whoever draws roads would find the ground locked, while the lesson waits for the end of it to say why.
bool Tutorial::HasMetHardStartRequirements() {
    const BuildableIsland* island = GetCurrentIsland();
    const bool isDrawing = island && island->GetRoadBuilder().GetCurrentProcess();
    return !isDrawing && CanBeActiveOnIsland(_dependencies.overworld.GetCurrentIsland());
}

bool Tutorial::CanBeActiveOnIsland(const BaseIsland* island) const {
    // A null island fails the cast too, so callers needn't check for it.
    return dynamic_cast<const Island*>(island) != nullptr;
}

void Tutorial::Begin() {
    // Set first, because Stop and SetStep do nothing unless it is running, and following the
    // island below may already stop it.
    _isRunning = true;
    _dependencies.inputFilters.RegisterInputFilter(*this);
    _whileRunning.Add(_dependencies.popups.PopupOpenedEvent, [this](const auto& request) { OnPopupOpened(*request); });
    _whileRunning.Add(_dependencies.popups.PopupClosedEvent,
                      [this](const auto& request, bool) { OnPopupClosed(*request); });
    _whileRunning.Add(_dependencies.overworld.IslandChangedEvent,
                      [this](BaseIsland*, BaseIsland* island) { FollowIsland(island); });
    // Reported before the island is followed, so that a stop at once still comes after its begin.
    ReportBegin();
    FollowIsland(_dependencies.overworld.GetCurrentIsland());
    if (_isRunning) {
        OnBegin();
    }
}

void Tutorial::ReportBegin() {
    if (!IsTracked()) {
        return;
    }
    // The flag is stored, so a begin after loading the game is reported as a restart as well.
    if (std::exchange(_hasSentBeginEvent, true)) {
        TutorialAnalytics::MilestoneReached("tutorial_restart", *this, _dependencies.stats.TutorialRestarted());
    } else {
        TutorialAnalytics::MilestoneReached("tutorial_begin", *this, _dependencies.stats.TutorialStarted());
    }
}

void Tutorial::FollowIsland(BaseIsland* island) {
    _whileOnIsland.Clear();
    // The flag pairs each OnIslandOpened with one OnIslandClosed, also when the tutorial ends on
    // the island.
    if (std::exchange(_isOnIsland, false)) {
        OnIslandClosed();
    }
    if (!CanBeActiveOnIsland(island)) {
        Stop();
    } else if (auto* buildable = dynamic_cast<BuildableIsland*>(island); buildable && _isRunning) {
        // Set before the hook, which may stop the tutorial; Deinitialize then still calls
        // OnIslandClosed.
        _isOnIsland = true;
        OnIslandOpened(*buildable);
    }
}

void Tutorial::SetStep(int step) {
    if (!_isRunning) {
        return;
    }
    _step = step;
    // A step is reported only when it passes the highest so far: after 3, a new run through 1 to 3
    // reports nothing and 4 is reported.
    if (step > _highestStepReached) {
        _highestStepReached = step;
        if (IsTracked()) {
            TutorialAnalytics::TutorialStepReached(*this, step, _dependencies.stats.TutorialStepReached());
        }
    }
    StateChangedEvent.Raise(); // last: a view may answer with the next step
}

void Tutorial::Finish() {
    if (!_isRunning) {
        return;
    }
    Deinitialize();
    // Comes before the call to the manager, which then finds the completion already recorded.
    MarkFinished();
    if (IsTracked()) {
        TutorialAnalytics::MilestoneReached("tutorial_complete", *this, _dependencies.stats.TutorialFinished());
    }
    _manager.FinishTutorial(*this);
}

// Counts as finished but sends no report, and the manager is told of a stop.
void Tutorial::SilentFinish() {
    if (_isRunning) {
        Deinitialize();
        MarkFinished();
        _manager.StopTutorial();
    }
}

// Leaves the completion as it was, so the tutorial can start again later.
void Tutorial::Stop() {
    if (!_isRunning) {
        return;
    }
    Deinitialize();
    _manager.StopTutorial();
    if (IsTracked()) {
        TutorialAnalytics::MilestoneReached("tutorial_stopped", *this, _dependencies.stats.TutorialStopped());
    }
}

// Doesn't tell the manager, unlike the other endings. If it can't be quit, it ends without
// counting as finished.
void Tutorial::Quit() {
    const bool canQuit = CanQuit(); // which may depend on its state
    Deinitialize();
    if (canQuit) {
        MarkFinished();
    }
}

void Tutorial::Deinitialize() {
    // The flag falls first, so a hook below that calls Stop or Finish has no further effect.
    if (!std::exchange(_isRunning, false)) {
        return;
    }
    // Back to 0 for the next run; RoadTutorial tells its first island by this.
    _step = 0;
    _dependencies.inputFilters.DeregisterInputFilter(*this);
    _whileRunning.Clear();
    _whileOnIsland.Clear();
    if (std::exchange(_isOnIsland, false)) {
        OnIslandClosed();
    }
    OnDeinitialized();
}

void Tutorial::MarkFinished() {
    // A repeatable tutorial stays uncompleted, otherwise its soft requirements could never be met
    // again.
    _isCompleted = !IsRepeatable();
    OnFinished();
}

BuildableIsland* Tutorial::GetCurrentIsland() const {
    return dynamic_cast<BuildableIsland*>(_dependencies.overworld.GetCurrentIsland());
}

bool Tutorial::HasReachedLevel() const {
    return _dependencies.xpLevel.GetLastRewardedLevel() >= _properties.level;
}

void Tutorial::GiveWhatIsMissing(const Currency& price) const {
    Balance& balance = _dependencies.balance;
    // Gives only the shortfall, and nothing to a player who can pay already.
    if (!balance.CanAfford(price)) {
        balance.EarnCurrencies(balance.MissingCurrency(price), CurrenciesEarnedReason::TutorialGift,
                               GameContext::Default, FlyingCurrenciesData::None());
    }
}

} // namespace vtl
