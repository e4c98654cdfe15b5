/*
 * Drives a city situation through its states with a single timer that serves two phases. The timer
 * first runs for the announcement, stops when StartIntroDialog accepts the event, and starts again
 * in StartPlaying. Time running out, the player quitting and a change of island all meet in
 * StopEvent. Derived classes supply the dialogs and the game itself through the virtual methods.
 */
#include "Model/Features/CitySituations/BaseCitySituationEvent.h"

#include "Definitions/CitySituations/CitySituationsProperties.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Dialogs/DialogManager.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/PopupSequence.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/World/Islands/IslandsManager.h"

#include <utility>

namespace vtl {

BaseCitySituationEvent::BaseCitySituationEvent(const BaseCitySituationProperties& properties,
                                               const CitySituationDependencies& dependencies)
    : _properties(properties),
      _dependencies(dependencies),
      _preStartEndTime(AntiCheatDateTime::GetUtcNow().AddSeconds(properties.preStartDurationSeconds)),
      _timer(dependencies.runner, [this] { return WaitForEndOfPhase(); }),
      _popupSequence(std::make_shared<PopupSequence>(false)) {
    dependencies.islands.IslandChangedEvent.Subscribe(this, &BaseCitySituationEvent::OnIslandChanged);
    _timer.StartRoutine(true);
}

// The outro states count as started too, so quitting can still be asked for while the last dialog
// runs.
bool BaseCitySituationEvent::HasStarted() const {
    return _state != CitySituationState::PreStart && _state != CitySituationState::Ended;
}

void BaseCitySituationEvent::SetState(CitySituationState state) {
    // The new state is stored before the event is raised, so listeners that ask for it get the new
    // one. Setting the same state again raises nothing.
    if (std::exchange(_state, state) != state) {
        StateChangedEvent.Raise(state);
    }
}

engine::Routine BaseCitySituationEvent::WaitForEndOfPhase() {
    co_yield engine::NextFrame(); // even a phase of no length has begun before it ends
    // StartPlaying starts the timer before it sets the state, so the phase can be read only after
    // that first frame.
    const bool isPlaying = _state == CitySituationState::Playing;
    Moment& end = isPlaying ? _eventEndTime : _preStartEndTime;
    while (end.GetSecondsSince() < 0) { // it stands still while a lesson takes the taps
        // Seconds since the end are negative before it, so -30 means 30 seconds left. The rest is
        // measured before the frame: if a tutorial is active after it, the end moves to now plus
        // 30, and that frame costs nothing.
        const double secondsLeft = -end.GetSecondsSince();
        co_yield engine::NextFrame();
        if (_dependencies.tutorials.HasActiveTutorial()) {
            end = AntiCheatDateTime::GetUtcNow().AddSeconds(secondsLeft);
        }
    }
    // An announcement that ran out was never played, so it ends without an outro.
    StopEvent(isPlaying);
}

void BaseCitySituationEvent::StartIntroDialog() {
    if (_state != CitySituationState::PreStart) {
        return;
    }
    _dependencies.popups.RequestSequence(_popupSequence);
    // Otherwise the announcement's clock could run out during the intro dialog and end the event.
    _timer.StopRoutine();
    SetState(CitySituationState::IntroDialog);
    ShowIntroDialog();
}

void BaseCitySituationEvent::ShowDialog(DialogType type, engine::Callback<> onFinished, bool canSkipAndQuit) {
    DialogManager& dialogs = _dependencies.dialogs;
    // The callback then runs at once, inside this call, so the caller must be ready to go on
    // before ShowDialog returns.
    if (!dialogs.WouldStartAtOnce(type)) {
        onFinished();
        return;
    }
    dialogs.StartDialog(type, {.onFinished = std::move(onFinished),
                               .canSkip = canSkipAndQuit,
                               .onQuit = {this, &BaseCitySituationEvent::Quit},
                               .canQuit = canSkipAndQuit});
    // Held weakly: StopEvent can quit the dialog if it still exists, but the event doesn't keep it
    // alive.
    _dialog = dialogs.GetActiveDialog();
}

void BaseCitySituationEvent::StartPlaying() {
    // A late callback from the intro dialog does nothing if the event has ended in the meantime.
    if (_state != CitySituationState::IntroDialog) {
        return;
    }
    // Runs before the end time is taken, so its work doesn't shorten the playing time.
    OnPlayingStarted();
    _eventEndTime = AntiCheatDateTime::GetUtcNow().AddSeconds(_properties.eventPlayDurationSeconds);
    _timer.StartRoutine(true);
    SetState(CitySituationState::Playing);
}

void BaseCitySituationEvent::QuitDuringGameplay() {
    // Asking again while the question is still requested doesn't add a second one.
    if (!HasStarted() || _dependencies.popups.IsPopupRequested(_quitQuestion)) {
        return;
    }
    using Localization::Key;
    const auto question = std::make_shared<GenericPopupRequest>("city_situation_quit_confirm");
    question->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
        .SetTexts(Key("quit_event?"), Key("leave_popup_confirm"))
        .SetLeftButton({.text = Key("timewarp_confirm"), .action = {this, &BaseCitySituationEvent::OnQuitConfirmed}})
        .SetRightButton(Key("timewarp_cancel"));
    _quitQuestion = question;
    _dependencies.popups.RequestInSequence(_popupSequence, question);
}

void BaseCitySituationEvent::OnQuitConfirmed() {
    _quitQuestion = nullptr; // its button closes it
    Quit();
}

// Only what is its own is closed: the popups of others may hold rewards.
void BaseCitySituationEvent::StopEvent(bool showOutroDialog) {
    // Several ways lead here, such as leaving the island after the end, so only the first one to
    // end the event counts.
    if (_state == CitySituationState::Ended) {
        return;
    }
    const auto kept = shared_from_this(); // its manager lets go of it at the end
    _timer.StopRoutine();
    OnStopped();
    _dependencies.popups.RemovePopupRequest(std::exchange(_quitQuestion, nullptr), true);
    // The event isn't over on this path: ShowOutroDialog sets the outro state, and EndEvent has to
    // follow later.
    if (showOutroDialog) {
        ShowOutroDialog();
        return;
    }

    // Ends the event before quitting the dialog: if the dialog then calls onQuit, StopEvent finds
    // the state Ended and returns.
    EndEvent();
    if (const auto dialog = _dialog.lock()) {
        dialog->QuitDialog();
    }
}

void BaseCitySituationEvent::EndEvent() {
    // A listener may drop the last other reference when it hears of the end, and _popupSequence is
    // still needed after that.
    const auto kept = shared_from_this();
    SetState(CitySituationState::Ended);
    _popupSequence->SetDisposable();
}

} // namespace vtl
