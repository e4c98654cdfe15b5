#pragma once

#include "Model/Tutorials/Tutorial.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

namespace vtl {

class TutorialIntermediary;

// A row of the table of tutorials.
struct TutorialKind {
    TutorialType type;
    std::unique_ptr<Tutorial> (*make)(const TutorialSetup& setup);
};

// Owns all tutorials, and lets at most one run: the first of the table that can. It looks for one whenever a trigger
// reports a change, and whenever one has ended. In the city the player builds something alone between two lessons.
class TutorialManager : public engine::Subscriber, public IStorable {
public:
    static constexpr std::string_view IsSwitchedOffKey = "IsSwitchedOff";

    TutorialManager(StorageDictionary storage, const TutorialDependencies& dependencies,
                    TutorialIntermediary& intermediary, std::span<const TutorialKind> kinds);
    StorageDictionary Serialize() override;
    void Release();

    engine::Event<Tutorial&> TutorialStartedEvent;
    engine::Event<Tutorial&> TutorialFinishedEvent; // also for each one that is quit
    engine::Event<Tutorial&> TutorialStoppedEvent;  // finished or not, but not after a quit

    Tutorial* GetActiveTutorial() const { return _activeTutorial; } // may be null
    bool HasActiveTutorial() const { return _activeTutorial != nullptr; }
    Tutorial* FindTutorial(TutorialType type) const;  // null if the game has no such one
    bool IsTutorialFinished(TutorialType type) const; // completed, or not enabled
    bool IsInitialTutorialFinished() const;
    bool WasTutorialLastShownForEvent(TutorialType type, std::string_view eventIdentifier) const;

    void TryStartTutorial();
    // The player skips the rest of the running sequence.
    void QuitTutorial();
    // For scripts and tests: no tutorial ever runs in this city, and the intermediary is left to them.
    void SwitchOff();

    // For the running tutorial, once it has ended.
    void FinishTutorial(Tutorial& tutorial);
    void StopTutorial();

private:
    bool IsTimeForLessons() const;
    void StartTutorial(Tutorial& tutorial);
    void RaiseFinished(Tutorial& tutorial);
    void UpdateIntermediary() const;
    void OnSpeedupExecuted() const;

    StorageDictionary _storage;
    const TutorialDependencies& _dependencies;
    TutorialIntermediary& _intermediary;
    std::vector<std::unique_ptr<Tutorial>> _tutorials;
    Subscriptions _triggers;
    Tutorial* _activeTutorial = nullptr;
    bool _isSwitchedOff;
    bool _isBusy = false;                     // with ending tutorials; none starts meanwhile
    std::int32_t _buildingsAtLastLesson = -1; // there was none since the start
};

} // namespace vtl
