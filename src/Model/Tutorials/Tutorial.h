#pragma once

#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "Model/Tutorials/TutorialDependencies.h"
#include "Model/Tutorials/TutorialSequence.h"
#include "Model/World/Grid/IBuildingInputFilter.h"
#include "Model/World/Roads/IRoadBuilderInputFilter.h"

#include <cstdint>

namespace vtl {

class BaseIsland;
class BuildableIsland;
class Currency;
class PopupRequest;
class TutorialManager;
struct TutorialProperties;

// What every tutorial is made of.
struct TutorialSetup {
    TutorialType type;
    StorageDictionary storage;
    TutorialManager& manager;
    const TutorialDependencies& dependencies;
};

// A lesson that leads the player from state to state; its view shows each. The manager begins it, and it ends itself.
// Only that it was completed is saved: one that was interrupted begins anew. While it runs it is an input filter, which
// refuses every touch of the island unless the derived class allows it.
class Tutorial : public engine::Subscriber,
                 public IStorable,
                 public IBuildingInputFilter,
                 public IRoadBuilderInputFilter {
public:
    explicit Tutorial(const TutorialSetup& setup);
    StorageDictionary Serialize() override; // derived classes add their keys to what this returns

    engine::Event<> StateChangedEvent; // also if the same state is to be shown anew; not at the end

    TutorialType GetTutorialType() const { return _type; }
    const TutorialSequence& GetSequence() const { return _sequence; }
    TutorialSequenceType GetSequenceType() const { return _sequence.sequenceType; }
    int GetTutorialNumber() const { return _sequence.GetTutorialNumberInSequence(_type); }
    bool IsEnabled() const;
    bool IsCompleted() const { return _isCompleted && !IsRepeatable(); }
    bool IsRunning() const { return _isRunning; }
    int GetStep() const { return _step; } // the number of the state; 0 unless it runs
    virtual bool CanQuit() const { return true; }

    // The player has pressed the button of the dialog.
    virtual void TextDismissed() {}

    // For the manager. It asks at every change of the wallet, so the island is searched last.
    bool CanBegin() { return HasMetSoftStartRequirements() && HasMetHardStartRequirements(); }
    void Begin();
    void Quit(); // one that can't be quit just ends, and begins again
    void Release() { Deinitialize(); }

    bool CanInteractWithGrid() const override { return false; }
    bool CanInteractWithBuilding(IGridObject&) const override { return false; }
    bool CanInteractWithIndex(GridIndex, RoadType) const override { return false; }
    bool CanCancelChanges() const override { return true; }
    bool CanApplyChanges() const override { return true; }

protected:
    // Whether the player is ready for it. Must be cheap.
    virtual bool HasMetSoftStartRequirements() const;
    // Whether the island has what it needs, which it may remember.
    virtual bool HasMetHardStartRequirements();
    virtual bool HasReachedLevel() const;                             // that of its properties, with the reward taken
    virtual bool CanBeActiveOnIsland(const BaseIsland* island) const; // null is the map; by default the city's islands
    virtual bool IsTracked() const { return true; }
    virtual bool IsRepeatable() const { return false; }
    bool HasBegunBefore() const { return _hasSentBeginEvent; }

    // In this order, each only while it still runs. Another island closes the old one and opens the new one.
    virtual void OnIslandOpened(BuildableIsland& island) {}
    virtual void OnBegin() { SetStep(1); }
    virtual void OnPopupOpened(const PopupRequest& request) {}
    virtual void OnPopupClosed(const PopupRequest& request) {}
    virtual void OnIslandClosed() {}
    virtual void OnDeinitialized() {} // however it ends
    virtual void OnFinished() {}      // also by a quit

    // All four do nothing unless it runs.
    void SetStep(int step);
    void Finish();
    void SilentFinish(); // without a report
    void Stop();         // it may begin again

    const TutorialProperties& GetProperties() const { return _properties; }
    const TutorialDependencies& GetDependencies() const { return _dependencies; }
    const TutorialManager& GetManager() const { return _manager; }
    BuildableIsland* GetCurrentIsland() const; // null on the map and on visits
    void GiveWhatIsMissing(const Currency& price) const;

    // What it follows goes into one of these, and ends by itself.
    Subscriptions _whileRunning, _whileOnIsland;

private:
    void FollowIsland(BaseIsland* island);
    void ReportBegin();
    void Deinitialize();
    void MarkFinished();

    StorageDictionary _storage;
    TutorialType _type;
    TutorialManager& _manager;
    const TutorialDependencies& _dependencies;
    const TutorialProperties& _properties;
    const TutorialSequence& _sequence;
    bool _isCompleted;
    bool _hasSentBeginEvent;
    std::int32_t _highestStepReached;
    int _step = 0;
    bool _isRunning = false;
    bool _isOnIsland = false;
};

// A tutorial with its states by name. Their numbers are reported and saved; 0 is None, and it begins with 1.
template <class TState, class Base = Tutorial>
class StateTutorial : public Base {
public:
    using TutorialState = TState;
    using Base::Base;

    TState GetCurrentState() const { return TState(this->GetStep()); }

protected:
    bool IsIn(TState state) const { return GetCurrentState() == state; }
    bool IsBetween(TState first, TState last) const { return GetCurrentState() >= first && GetCurrentState() <= last; }
    void SetCurrentState(TState state) { this->SetStep(int(state)); }
    void Advance() { this->SetStep(this->GetStep() + 1); }
    void AdvanceOrFinishAfter(TState last) { IsIn(last) ? this->Finish() : Advance(); }
};

template <class Request>
bool IsRequest(const PopupRequest& request) {
    return dynamic_cast<const Request*>(&request) != nullptr;
}

} // namespace vtl
