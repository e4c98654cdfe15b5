/*
 * Runs the camera flight that introduces an island, and holds back the HUD and the island's input
 * meanwhile. Initialize starts AnimationRoutine at once if the cinematic is showing, and later
 * through the model's event. The routine takes the controls, waits for OnIslandLoaded, and flies
 * along a plan from a building's view or, without one, along its own. GiveControlsBack undoes the
 * taking, both at the end of the flight and when the view is destroyed.
 */
#include "Views/World/Islands/IslandCinematicView.h"

#include "Definitions/Islands/IslandSetup.h"
#include "Engine/Scene/Waits.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Islands/IslandCinematic.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Grid/IsometricGridView.h"

namespace vtl {

namespace {

// Rests, and glides in during the last two seconds.
engine::AnimationCurve MakeFlightCurve(float duration) {
    constexpr float GlideSeconds = 2;
    // Flights of two seconds or less have no room for a rest and move evenly. This also keeps the
    // time of the middle key below above zero.
    if (duration <= GlideSeconds) {
        return engine::AnimationCurve::Linear(0, 0, 1, 1);
    }
    // Key times are fractions of the flight. For 5 seconds the middle key lies at (5 - 2) / 5 =
    // 0.6, so the value stays 0 for three seconds and reaches 1 in the last two.
    return engine::AnimationCurve({{0, 0}, {(duration - GlideSeconds) / duration, 0, 0, 1}, {1, 1, 1, 1}});
}

} // namespace

CameraAnimationBuilder BuildingIslandCinematicView::PlanFlight(const IslandCameraOperatorView& camera) const {
    // The flight lasts as long as the building's own animation, which is started together with it.
    const float duration = _tweener->GetAnimationTime();
    return CameraAnimationBuilder(duration)
        .SetFollowTarget(*_followTarget)
        .SetZoom(camera.GetZoomLevel(_fromZoomLevel), camera.GetZoomLevel(_toZoomLevel), MakeFlightCurve(duration));
}

void IslandCinematicView::Initialize(IslandCinematic& cinematic, const Dependencies& dependencies) {
    _cinematic = &cinematic;
    _gridView = &dependencies.gridView;
    _cinematicHUD = &dependencies.cinematicHUD;
    _hudRegionUpdater = &dependencies.hudRegionUpdater;
    _inputDisableRequestHandler = &dependencies.inputDisableRequestHandler;
    _camera = &dependencies.camera;

    // Subscribing comes only after this call and the check, so a cinematic that begins here starts
    // one flight, not a second one through the event.
    cinematic.TryShowCinematic(false);
    if (cinematic.IsShowingCinematic()) {
        StartFlight();
    }
    cinematic.ShowCinematicEvent.Subscribe(this, &IslandCinematicView::StartFlight);
}

engine::Routine IslandCinematicView::AnimationRoutine() {
    // Has to precede the taking of controls, because GiveControlsBack does nothing while this flag
    // is false.
    SetShowing(true);
    IsometricGridView::SetTilesHidden(false);
    _hudRegionUpdater->RequestHide(_hudRequest, true);
    _inputLock =
        _inputDisableRequestHandler->Lock({InputDisableRequestSource::IslandCinematic, InputHandlerFlags::Island});
    _cinematicHUD->Show(_bars);
    // HUD and input are already held during loading. If the island has loaded before, the
    // condition is true from the start.
    co_yield engine::WaitUntil([this] { return _isIslandLoaded; });

    // Looked up after the wait, and may be null: then the camera flies without a building's
    // animation.
    auto* building = _gridView->FindComponentOnGridObjectView<BuildingIslandCinematicView>();
    _camera->ShowEnterAnimation(building ? building->PlanFlight(*_camera) : PlanFlight());
    if (building) {
        building->PlayAnimation();
    }
    co_yield engine::WaitWhile([this] { return _camera->IsAnimating(); });

    // Comes before SetShowing(false), which would turn it into a no-op and leave the bars up and
    // the input locked.
    GiveControlsBack();
    _cinematic->StopCinematic();
    SetShowing(false);
}

CameraAnimationBuilder IslandCinematicView::PlanFlight() const {
    constexpr float Duration = 3;
    const IslandSetupAnchor* sight = _gridView->GetIsland().GetIslandSetup().TryGetAnchor("firstSight");
    // The anchor is optional. Without it the flight ends at the player's position.
    const engine::Vector2 target =
        sight ? _gridView->GridIndexToWorldPosition(sight->index).GetXY() : _camera->GetPlayerPosition();
    const engine::AnimationCurve curve = MakeFlightCurve(Duration);
    return CameraAnimationBuilder(Duration)
        .SetZoom(IslandCameraOperatorView::MinZoom, IslandCameraOperatorView::CenterZoom, curve)
        .SetPosition(_camera->GetCenterPosition(), target, curve);
}

void IslandCinematicView::SetShowing(bool isShowing) {
    _isShowingCinematic = isShowing;
    IsShowingCinematicChangedEvent.Raise(isShowing);
}

void IslandCinematicView::GiveControlsBack() {
    // After a finished flight the flag is false, so destroying the view later doesn't release
    // anything twice.
    if (!_isShowingCinematic) {
        return;
    }
    if (_cinematicHUD) {
        _cinematicHUD->Hide(_bars);
    }
    if (_hudRegionUpdater) {
        _hudRegionUpdater->RequestShow(_hudRequest, false);
    }
    _inputLock.reset();
}

} // namespace vtl
