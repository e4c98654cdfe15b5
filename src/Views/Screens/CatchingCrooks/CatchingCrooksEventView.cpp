/*
 * Derives the bars, hunt overlay, music, HUD and input from the state of the city situation and
 * from the active dialog. Initialize subscribes to both and runs each update once, so that a hunt
 * already under way is taken up. A change of state then runs the updates again, while a change of
 * dialog touches only the bars. Bars and music remember what was last requested, which makes
 * repeated updates harmless.
 */
#include "Views/Screens/CatchingCrooks/CatchingCrooksEventView.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Routines/ActionInvoker.h"
#include "Model/Core/Dialogs/DialogManager.h"
#include "Model/Features/CitySituations/CitySituationsManager.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Input/IslandInput.h"

#include <utility>

namespace vtl {

namespace {

// Kept apart from the request below because the two are toggled by different conditions: this one
// is lifted only while the state is Playing, the other one lasts as long as the situation has
// started.
constexpr InputDisableRequest NoTapsOnRobbers{InputDisableRequestSource::CatchingCrooksEvent,
                                              InputHandlerFlags::CatchingCrooksIslandInput};
// Leaves out CatchingCrooksIslandInput, so that robbers can still be tapped while the rest of the
// island is blocked.
constexpr InputDisableRequest NothingButTheCamera{InputDisableRequestSource::CatchingCrooksIsland,
                                                  InputHandlerFlags::IslandInput | InputHandlerFlags::IslandOverlay};

LocalizedString GetHuntInstructions() {
    using namespace Localization;
    const LocalizedString crooks = Key("crook$n");
    return Concat(
        {Format(Key("x_hiding_in_your_city"), {crooks}), LiteralSpace(), Format(Key("tap_x_to_catch"), {crooks})});
}

} // namespace

void CatchingCrooksEventView::Initialize(const Dependencies& dependencies) {
    _situations = &dependencies.situations;
    _dialogs = &dependencies.dialogs;
    _cinematicHUD = &dependencies.cinematicHUD;
    _hudRegions = &dependencies.hudRegions;
    _input = &dependencies.input;
    _layerMask = &dependencies.layerMask;

    // Both requests start from the same banner. Only the dialog bars then get the modal
    // background, and only the playing bars the instructions. They must be complete before the
    // first UpdateBars.
    _dialogBars = _playingBars = {.bannerGradientType = BannerGradientType::CatchingCrooks_DarkBlue,
                                  .titleText = Localization::Key("catch_the_crooks")};
    _dialogBars.showModalBackground = true;
    _playingBars.bottomText = GetHuntInstructions();

    _input->RegisterInputHandler(*this);
    _situations->CitySituationStateChangedEvent.Subscribe(this, &CatchingCrooksEventView::OnStateChanged);
    _dialogs->DialogChangedEvent.Subscribe(this, &CatchingCrooksEventView::UpdateBars);
    UpdateOverlay();
    UpdateBars();
    UpdateControls();
}

void CatchingCrooksEventView::OnDestroyed() {
    SetMusic(false);
    // The HUD is unset if Initialize has not run, and may be inactive by now. Both bars are
    // withdrawn whatever the flags say.
    if (_cinematicHUD && _cinematicHUD->IsActiveAndEnabled()) {
        _cinematicHUD->Hide(_dialogBars);
        _cinematicHUD->Hide(_playingBars);
    }
}

void CatchingCrooksEventView::EnableInput() {
    _layerMask->EnableLayer(engine::ObjectLayer::CatchingCrooks);
}

void CatchingCrooksEventView::DisableInput() {
    _layerMask->DisableLayer(engine::ObjectLayer::CatchingCrooks);
}

void CatchingCrooksEventView::OnStateChanged(BaseCitySituationEvent& situation, CitySituationState state) {
    // Null for another kind of situation, which then skips the sound and the delay for success.
    const auto* hunt = dynamic_cast<const CatchingCrooksEvent*>(&situation);
    if (state == CitySituationState::Ended) {
        UpdateOverlayAfter(_rewardPopupDelay);
    } else if (state == CitySituationState::SuccessOutroDialog && hunt && hunt->AreAllCaught()) {
        AudioManager::PlayClip(Clip::SuccesPling);
        UpdateOverlayAfter(_successDialogDelay);
    } else {
        UpdateOverlay();
    }
    // Not delayed with the overlay: bars, HUD, input and music change at once even while the score
    // stays.
    UpdateBars();
    UpdateControls();

    if (state == CitySituationState::IntroDialog) {
        IsometricGridView::SetTilesHidden(false);
        AudioManager::StopLoopingClip(Clip::CatchingCrooksSiren);
    }
}

void CatchingCrooksEventView::OnQuitClicked() {
    // A click that arrives after the hunt has left Playing, for instance during the outro, has no
    // effect.
    if (_situations->GetCurrentState() == CitySituationState::Playing) {
        _situations->GetActiveEvent()->QuitDuringGameplay();
    }
}

void CatchingCrooksEventView::UpdateOverlay() {
    // The state is read when this runs, so a delayed call shows what holds by then. Without an
    // active event the cast gives null and the hunt is hidden.
    const auto* hunt = dynamic_cast<const CatchingCrooksEvent*>(_situations->GetActiveEvent());
    const bool isPlaying = hunt && hunt->GetCurrentState() == CitySituationState::Playing;
    isPlaying ? _catchingCrooksUI->ShowHunt(*hunt) : _catchingCrooksUI->HideHunt();
}

void CatchingCrooksEventView::UpdateOverlayAfter(float seconds) {
    const engine::Callback<> update(this, &CatchingCrooksEventView::UpdateOverlay);
    // Keeps one delayed update pending at most. If the situation ends during the delay for
    // success, the wait starts again with the delay for the reward.
    ActionInvoker::CancelInvoke(*this, update);
    ActionInvoker::Invoke(*this, update, seconds);
}

// Bars that are asked for again would slide in again.
void CatchingCrooksEventView::UpdateBars() {
    const auto toggle = [this](const CinematicHUDRequest& bars, bool& isShown, bool isWanted) {
        // Stores the wanted state and compares it with the previous one, so the HUD is toggled
        // only on a real change.
        if (std::exchange(isShown, isWanted) != isWanted) {
            _cinematicHUD->Toggle(bars, isWanted);
        }
    };
    const CitySituationState state = _situations->GetCurrentState();
    const auto& dialog = _dialogs->GetActiveDialog();
    // After a success the playing bars stay until a dialog opens, and come back if it closes in
    // the same state.
    toggle(_playingBars, _showsPlayingBars,
           state == CitySituationState::Playing || (state == CitySituationState::SuccessOutroDialog && !dialog));
    // Relies on the order of DialogType: every value up to CatchingCrooks_Fail gets these bars, so
    // a new one placed before it would get them too.
    toggle(_dialogBars, _showsDialogBars, dialog && dialog->GetDialogType() <= DialogType::CatchingCrooks_Fail);
}

void CatchingCrooksEventView::UpdateControls() {
    const bool hasStarted = _situations->HasStarted();
    hasStarted ? _hudRegions->RequestHide(_hudRegionHideRequest, false)
               : _hudRegions->RequestShow(_hudRegionHideRequest, false);
    _input->ToggleInput(NothingButTheCamera, hasStarted);
    _input->ToggleInput(NoTapsOnRobbers, _situations->GetCurrentState() != CitySituationState::Playing);
    SetMusic(hasStarted);
}

void CatchingCrooksEventView::SetMusic(bool plays) {
    // Each request for music is matched by one removal, and OnDestroyed can call this even if no
    // music was requested.
    if (std::exchange(_playsMusic, plays) != plays) {
        plays ? AudioManager::RequestPlayMusic(MusicScene::CatchingCrooks)
              : AudioManager::RemoveRequestMusic(MusicScene::CatchingCrooks);
    }
}

} // namespace vtl
