/*
 * Runs the popup in which the player collects parts and launches the rocket. Opening it brings up
 * the launch scene behind it, and each change of progress switches between collecting and being
 * ready. After a launch the popup hides its own view and waits for the player to reach the event's
 * island, which closes it. OnPopupClosed then undoes what opening and launching set up.
 */
#include "Views/Screens/Mission/M2MLaunchPopup.h"

#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/Screens/Mission/M2MEventView.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/Islands/IslandsManagerView.h"

namespace vtl {

// Show and Hide are given this same request, so that closing takes back what the launch asked for.
const CinematicHUDRequest M2MLaunchPopup::CinematicRequest{.animationType = CinematicAnimationType::Long};

void M2MLaunchPopup::VisitFields(engine::FieldBinder& binder) {
    M2MEventPopup::VisitFields(binder);
    BIND_FIELDS(binder, _view, _fuelLevel, _fuelBalloon, _fuelBalloonText, _fuelBalloonIcon, _progressContent,
                _progressText);
    BIND_FIELDS(binder, _targetFinder, _sources, _getMoreButton, _buyPartsButton, _skipButton, _launchButton,
                _readyForLaunchTweeners);
}

M2MEventView& M2MLaunchPopup::GetEventView() const {
    return dynamic_cast<M2MEventView&>(EventIslandEventView::Of(GetViews(), GameContext::MissionToMarsEvent));
}

void M2MLaunchPopup::OnPopupOpen(M2MLaunchPopupRequest&) {
    M2MLaunchProgressor& rocket = GetEvent().GetLaunchProgressor();
    // Makes the scene if there is none yet; ToggleLaunchScene on the next line would do nothing
    // without it.
    _launchSceneView = &GetEventView().GetLaunchScene();
    GetEventView().ToggleLaunchScene(true);
    ShowHeader();
    _targetFinder->Initialize();
    _skipButton->Initialize(rocket.GetSkipPrice());
    _fuelBalloonIcon->Initialize(M2MLaunchProgressor::TrackedCurrency);
    // A launch hides the view, so it has to be shown again in case the popup is reused.
    _view->SetActive(true);

    _whileOpen.AddPlain(rocket.ProgressChangedEvent, [this] { UpdateProgress(); });
    _whileOpen.Add(GetViews().Get<IslandsManagerView>().IslandChangedEvent, [this](BaseIslandView* view) {
        // The view can be null. Only arrival at this event's own island closes the popup, whether
        // the animation or the timer took the player there.
        if (view && view->GetIsland() == &GetEvent().GetEventIsland()) {
            ClosePopup(true);
        }
    });
    // The event only tells of changes, so the present state is shown once by hand.
    UpdateProgress();
}

void M2MLaunchPopup::UpdateProgress() {
    using namespace Localization;
    const M2MLaunchProgressor& rocket = GetEvent().GetLaunchProgressor();
    const bool isReady = rocket.IsReadyForLaunch();
    const Currency target(M2MLaunchProgressor::TrackedCurrency, rocket.GetTargetProgress());
    const LocalizedString parts = Format(
        Key("amount_0_of_1"), {Integer(target.GetValue()), CurrencySpriteAssetCollection::GetLocalization(target)});

    // The ready text and the collecting text share one place, while the balloon and the sources of
    // parts are shown only until the rocket is ready.
    _progressText->SetLocalizedString(isReady ? Key("m2m_ready_for_liftoff")
                                              : Format(Key("m2m_collect_x_for_launch"), {parts}));
    _fuelBalloonText->SetLocalizedString(LocalizationUtils::FormatXY(rocket.GetCurrentProgress(), target.GetValue()));
    _fuelBalloon->SetActive(!isReady);
    _sources->SetActive(!isReady);
    _launchButton->SetInteractable(isReady);
    for (const auto& tweener : _readyForLaunchTweeners) {
        isReady ? tweener->PlayIfStopped() : tweener->StopAndReset();
    }
}

void M2MLaunchPopup::OnUpdate() {
    // The pointer is null once the popup has closed, and the scene may then be gone.
    if (_launchSceneView) {
        // The level belongs to the scene and not to this popup, so its marker is moved to the same
        // world position in every update.
        _fuelLevel->GetTransform().SetPosition(_launchSceneView->GetFuelProgressPos());
        // Nobody tells when the last hour begins.
        _skipButton->GetObject().SetActive(GetEvent().GetLaunchProgressor().IsWorthLaunching());
    }
}

void M2MLaunchPopup::OnEarnMoreClicked() {
    GetPopupManager().RequestInActiveSequence(
        std::make_shared<NotEnoughCurrencyPopupRequest>(Currency(M2MLaunchProgressor::TrackedCurrency, 0)));
}

void M2MLaunchPopup::OnLaunchClicked() {
    _isLaunching = true;
    GetViews().Get<CinematicHUD>().Show(CinematicRequest);
    // Hides the popup's contents but leaves it open, since the timer and the wait for the island
    // depend on it.
    _view->SetActive(false);
    GetEvent().Launch();
    // Kept in a member so that OnPopupClosed can stop it.
    _arrival = ArriveAtTheLatest();
    StartRoutine(_arrival);
}

engine::Routine M2MLaunchPopup::ArriveAtTheLatest() {
    // Usually the animation ends sooner and opens the island; the popup then closes and stops this
    // routine. The lines below run only if that hasn't happened in time.
    co_yield engine::Seconds(LongestLaunchSeconds);
    // Taken before the island opens, because the change of island can itself close the popup.
    const engine::Callback<> close = GetCloser();
    GetEvent().OpenEventIsland(false);
    close();
}

void M2MLaunchPopup::OnPopupClosed() {
    // Without this, a popup closed early would still send the player to the island when the time
    // is up.
    StopRoutine(_arrival);
    _whileOpen.Clear();
    _targetFinder->Deinitialize();
    _isLaunching = false;
    _launchSceneView = nullptr;
    // Also runs when the popup closes without a launch, when Show was never called.
    GetViews().Get<CinematicHUD>().Hide(CinematicRequest);
    GetEventView().ToggleLaunchScene(false);
}

} // namespace vtl
