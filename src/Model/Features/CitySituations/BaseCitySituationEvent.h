#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"
#include "Foundation/Routines/RestartableRoutine.h"
#include "Model/Core/Dialogs/Dialog.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Features/CitySituations/CitySituationDependencies.h"

#include <memory>

namespace vtl {

class BaseIsland;
class PopupRequest;
class PopupSequence;
class Reward;
struct BaseCitySituationProperties;

ENUM(CitySituationState, None, PreStart, IntroDialog, Playing, SuccessOutroDialog, FailedOutroDialog, Ended)

// A short game on the island that is open: it is announced, accepted, played against the clock between two dialogs, and
// ends. From its acceptance on, the popups of others wait. It is over when the player leaves the island, and not saved.
class BaseCitySituationEvent : public engine::Subscriber, public std::enable_shared_from_this<BaseCitySituationEvent> {
public:
    BaseCitySituationEvent(const BaseCitySituationProperties& properties,
                           const CitySituationDependencies& dependencies);
    virtual ~BaseCitySituationEvent() = default;

    engine::Event<CitySituationState> StateChangedEvent;
    engine::Event<const Reward&> RewardEarnedEvent;

    CitySituationState GetCurrentState() const { return _state; }
    bool HasStarted() const; // accepted, and not yet over
    const Moment& GetPreStartEndTime() const { return _preStartEndTime; }
    const Moment& GetEventEndTime() const { return _eventEndTime; }

    void StartIntroDialog();   // accepts it, if it still waits for that
    void QuitDuringGameplay(); // once the player confirms
    void StopEvent(bool showOutroDialog);

protected:
    virtual void ShowIntroDialog() = 0;
    virtual void ShowOutroDialog() = 0; // and sets its state
    virtual void OnPlayingStarted() = 0;
    virtual void OnStopped() = 0;

    void SetState(CitySituationState state);
    // One that can't begin right now counts as finished: no clock runs while somebody talks.
    void ShowDialog(DialogType type, engine::Callback<> onFinished, bool canSkipAndQuit);
    void StartPlaying();
    void EndEvent();

private:
    engine::Routine WaitForEndOfPhase();
    void Quit() { StopEvent(false); }
    void OnQuitConfirmed();
    void OnIslandChanged(BaseIsland*, BaseIsland*) { Quit(); }

    const BaseCitySituationProperties& _properties;
    const CitySituationDependencies& _dependencies;
    CitySituationState _state = CitySituationState::PreStart;
    Moment _preStartEndTime, _eventEndTime;
    RestartableRoutine _timer;

    std::shared_ptr<PopupSequence> _popupSequence;
    std::shared_ptr<PopupRequest> _quitQuestion;
    std::weak_ptr<Dialog> _dialog;
};

} // namespace vtl
