/*
 * Operates the orthographic camera over an island and keeps its view inside the island's bounds.
 * Pinches, drags, flings and scroll events of the model all end in SetZoom and SetCameraPosition,
 * which apply the limits. With smoothing, input mostly sets targets that FinishFrame glides to;
 * whatever moves the camera directly must reset them, or the glide pulls it back. FinishFrame also
 * writes place and zoom to the model, from where ShowEnterAnimation takes them again. MaxZoom is
 * the closest view and so the smaller number.
 */
#include "Views/World/Cameras/IslandCameraOperatorView.h"

#include "Definitions/Islands/IslandSetup.h"
#include "Engine/Base/SmoothDamp.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Input/Input.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/Extensions.h"
#include "Foundation/Utilities/VTLUtilities.h"
#include "Model/World/Expansions/ExpansionBlock.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Grid/IsometricProjection.h"
#include "Views/World/Input/IslandInput.h"
#include "Views/World/Overlays/OverlayLink.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace vtl {
namespace {

using engine::Vector2;

constexpr float ZoomStiffness = 1.5f;
constexpr float PinchSmoothTime = 0.1f;
constexpr float LoadingAnimationSeconds = 1.2f;

// What bars and buttons take of the view at most, in halves of its height.
constexpr float TopBars = 0.2f, BottomBar = 0.45f, SideButtons = 0.6f;

// Of a building: the balloon over it, and the road before it.
engine::Rect AddSurroundings(const engine::Rect& building) {
    // The y of a rect is its lower edge, so the road moves it down, and the height grows by road
    // and balloon together.
    constexpr float Balloon = 70, Road = IsometricProjection::ElementSize.y;
    return {building.x, building.y - Road, building.width, building.height + Road + Balloon};
}

// The further beyond a limit, the less the zoom gives way.
float StretchZoom(float wanted) {
    using View = IslandCameraOperatorView;
    // With limits of 100 and 300, a wanted 450 is 150 beyond and the range is half the span, 100.
    // That gives (1 - 1 / (150 / 150 + 1)) * 100 = 50, so the zoom becomes 350. It comes near 400
    // but doesn't reach it. Between the limits the value stays as it is.
    const float limit = std::clamp(wanted, View::MaxZoom, View::MinZoom), beyond = wanted - limit;
    const float range = (View::MinZoom - View::MaxZoom) / (beyond > 0 ? 2.0f : 1.0f);
    return limit + std::copysign((1 - 1 / (std::abs(beyond) / (range * ZoomStiffness) + 1)) * range, beyond);
}

} // namespace

void IslandCameraOperatorView::Initialize(const Dependencies& dependencies) {
    InitializeCameraOperator(dependencies.timing, dependencies.inputDisableRequestHandler,
                             {.flags = InputHandlerFlags::IslandCamera,
                              .panDirection = {1, 1},
                              .zoomSmoothTime = 0.1f,
                              .closestZoom = MaxZoom,
                              .widestZoom = MinZoom});
    _model = &dependencies.model;
    _expansions = dependencies.expansions;
    _grid = &dependencies.grid;
    _gridMiddle = dependencies.setup.size.GetHalf();
    _cameraBounds->SetCenter(dependencies.setup.islandBounds.GetCenter());
    _cameraBounds->SetSize(dependencies.setup.islandBounds.GetSize());
    // Read only after centre and size are set. The zoom below is capped by these bounds, and the
    // position by bounds and zoom, so the order here matters.
    _bounds = _cameraBounds->GetBounds();

    SetZoom(MinZoom);
    SetCameraPosition(GetCenterPosition());
    ResetZoomTarget();
    ResetPositionTarget();

    using Self = IslandCameraOperatorView;
    _model->ScrollToEvent.Subscribe(this, &Self::OnScrollTo);
    _model->ScrollToExpansionEvent.Subscribe(this, &Self::OnScrollToExpansion);
    _model->ScrollToClosestExpansionEvent.Subscribe(this, &Self::OnScrollToClosestExpansion);
    dependencies.islandInput.PointerDownEvent.Subscribe(this, &Self::OnPointerDown);
    dependencies.islandInput.BeginPinchEvent.Subscribe(this, &Self::OnBeginPinch);
    dependencies.islandInput.PinchEvent.Subscribe(this, &Self::OnPinch);
    dependencies.islandInput.EndPinchEvent.Subscribe(this, &Self::OnEndPinch);
}

Vector2 IslandCameraOperatorView::GetCenterPosition() const {
    return _bounds.GetCenter();
}

float IslandCameraOperatorView::GetZoomLevel(ZoomLevel level) const {
    switch (level) {
    case ZoomLevel::Current:
        return GetZoom();
    case ZoomLevel::Min:
        return MinZoom;
    case ZoomLevel::CenterMin:
        return (CenterZoom + MinZoom) / 2;
    case ZoomLevel::Center:
        return CenterZoom;
    case ZoomLevel::CenterMax:
        return (CenterZoom + MaxZoom) / 2;
    case ZoomLevel::Max:
        return MaxZoom;
    }
    return GetFallbackValue(level, GetZoom());
}

Vector2 IslandCameraOperatorView::GetCameraPosition() const {
    return _cameraToOperate->GetTransform().GetPosition().GetXY();
}

void IslandCameraOperatorView::SetCameraPosition(Vector2 position) {
    auto& transform = _cameraToOperate->GetTransform();
    transform.SetPosition({Restrict(position), transform.GetPosition().z});
}

float IslandCameraOperatorView::GetZoom() const {
    return _cameraToOperate->GetOrthographicSize();
}

float IslandCameraOperatorView::GetWidestZoom() const {
    // The zoom is half the height of the view, and times the aspect half its width. Bounds of 2000
    // by 1200 with an aspect of 2 allow 500, a view of 2000 by 1000.
    return std::min(_bounds.width / _cameraToOperate->GetAspect(), _bounds.height) / 2;
}

void IslandCameraOperatorView::SetZoom(float zoom) {
    _cameraToOperate->SetOrthographicSize(std::min(zoom, GetWidestZoom()));
    // Sets the same position again, because a wider view may now reach over the edge.
    SetCameraPosition(GetCameraPosition());
}

Vector2 IslandCameraOperatorView::Restrict(Vector2 position) const {
    // Uses the current zoom, so a new zoom has to be set before the position. With bounds from 0
    // to 2000, a zoom of 300 and an aspect of 2, x stays between 600 and 1400.
    const Vector2 half{GetZoom() * _cameraToOperate->GetAspect(), GetZoom()};
    return {std::min(std::max(position.x, _bounds.x + half.x), _bounds.GetRight() - half.x),
            std::min(std::max(position.y, _bounds.y + half.y), _bounds.GetTop() - half.y)};
}

void IslandCameraOperatorView::Move(Vector2 delta) {
    SetCameraPosition(GetCameraPosition() + delta);
    ResetPositionTarget();
}

float IslandCameraOperatorView::GetUnitsPerPixel() const {
    // A zoom of 300 on 1200 pixels gives half a unit for each. The lower limit of 1 avoids a
    // division by zero when the view has no height.
    return 2 * GetZoom() / std::max(_cameraToOperate->GetPixelRect().height, 1.0f);
}

Vector2 IslandCameraOperatorView::ScaleVelocity(Vector2 velocity) const {
    // Negative, because the ground follows the finger: a swipe to the right takes the camera to
    // the left.
    return velocity * -GetUnitsPerPixel();
}

Vector2 IslandCameraOperatorView::ToWorld(GridPoint point) const {
    return _grid->GetTransform().GetPosition().GetXY() + IsometricProjection::GridPointToLocalPosition(point);
}

// The way back of ToWorld.
GridPoint IslandCameraOperatorView::GetPointUnderCamera() const {
    return IsometricProjection::LocalPositionToGridPoint(GetCameraPosition() - ToWorld({}));
}

GridPoint IslandCameraOperatorView::GetInitialCameraPosition() const {
    // The middle of the grid serves if there are no expansions or no group has a centre to offer.
    return _expansions ? _expansions->TryGetLargestUnlockedExpansionGroupCenter().value_or(_gridMiddle) : _gridMiddle;
}

Vector2 IslandCameraOperatorView::GetPlayerPosition() const {
    return ToWorld(_model->GetPosition() ? *_model->GetPosition() : GetInitialCameraPosition());
}

void IslandCameraOperatorView::ShowEnterAnimation() {
    const Vector2 target = GetPlayerPosition();
    ShowEnterAnimation(CameraAnimationBuilder(LoadingAnimationSeconds)
                           .SetPosition(target, target)
                           .SetZoom(MinZoom, _model->GetZoom().value_or(CenterZoom)));
}

void IslandCameraOperatorView::ShowEnterAnimation(CameraAnimationBuilder animation) {
    StartAnimation(animation.SetFinishedCallback({this, &IslandCameraOperatorView::OnEntered}), true);
    // Set after StartAnimation, which first ends running animations and calls their callbacks.
    // While it is set, FinishFrame leaves the model's place and zoom alone.
    _isPlayingLoadingAnimation = true;
}

void IslandCameraOperatorView::ShowExitAnimation() {
    ZoomTo(std::nullopt, MinZoom, LoadingAnimationSeconds, true);
    // Keeps the view that zooms out from being stored, so the model still has the player's own
    // zoom for the next entry.
    _isPlayingLoadingAnimation = true;
}

void IslandCameraOperatorView::OnPointerDown(engine::PointerEvent& event) {
    if (!IsInputDisabled() && IsAnimating()) {
        // A fast fling swallows the click. During a scroll or a slow fling the touch stops the
        // camera and still counts as a click.
        if (IsFlying()) {
            event.isEligibleForClick = false; // it only stops the ground
        }
        StopAnimation();
    }
}

// A balloon takes its touch, but the ground stops under it all the same.
void IslandCameraOperatorView::HandleInput() {
    CameraOperatorView::HandleInput();
    if (IsFlying() && engine::Application::Get().GetService<engine::Input>().HasNewTouch()) {
        StopAnimation();
    }
}

void IslandCameraOperatorView::OnBeginPinch(const PinchEventData&) {
    RequestSmoothFrames(true); // also for a road that is drawn
    if (IsInputDisabled()) {
        return;
    }
    _isPinching = true;
    // With smoothing the camera may still be on its way, so counting starts from the target. The
    // cap leaves out what the camera can't show and would have to be undone first.
    _pinchingOrthoSize = IsSmoothing() ? std::min(_zoomTarget, GetWidestZoom()) : GetZoom(); // notches add up
    StopAnimation();
    // Asked for again, because StopAnimation has just taken the request back.
    RequestSmoothFrames(true);
}

void IslandCameraOperatorView::OnPinch(const PinchEventData& event) {
    if (IsInputDisabled()) {
        _isPinching = false; // the fingers are doing something else
        return;
    }
    if (!_isPinching) { // it began while the input was disabled
        OnBeginPinch(event);
    }
    // The size is kept unstretched and stretched anew for both values, so spreading and closing
    // the fingers beyond a limit follows the same curve both ways.
    const float before = StretchZoom(_pinchingOrthoSize);
    _pinchingOrthoSize /= event.scaleDelta;
    const float zoom = StretchZoom(_pinchingOrthoSize);

    // What lies under the fingers stays there.
    const Vector2 fromMiddle = event.center - event.delta - _cameraToOperate->GetPixelRect().GetCenter();
    const float shrinking = zoom / before;
    // The point that was under the fingers must be under them again after zoom and shift. With
    // fingers resting 100 pixels right of the middle and a zoom that halves, the camera moves 50
    // of the old pixels to the right.
    const Vector2 step = (fromMiddle * (1 - shrinking) - event.delta * shrinking) * GetUnitsPerPixel();
    if (!IsSmoothing()) {
        // Worked out before SetZoom, which may shift the camera at an edge, and set afterwards, so
        // that the limits of the new zoom hold.
        const Vector2 position = GetCameraPosition() + step;
        SetZoom(zoom);
        SetCameraPosition(position);
    } else if (VTLUtilities::Approximately(event.scaleDelta, 1)) {
        Move(step);
        _zoomVelocity = 0;
    } else {
        // Measured from the zoom the camera has now, not from the last target, because the glide
        // starts there. From 400 to 300, a point 100 pixels from the middle draws the camera 25
        // pixels towards it.
        _pinchTarget = GetCameraPosition() + fromMiddle * (GetUnitsPerPixel() * (1 - zoom / GetZoom()));
    }
    _zoomTarget = zoom;
}

void IslandCameraOperatorView::OnEndPinch(const PinchEventData& event) {
    // Cleared in every case, since FinishFrame doesn't spring the zoom back while it is set.
    const bool hasPinched = std::exchange(_isPinching, false);
    // A running animation has its own request for smooth frames and gives it back when it stops.
    if (IsAnimating()) {
        return;
    }
    if (hasPinched && !IsInputDisabled() && event.velocity.GetLength() >= VelocityStartMagnitudeThreshold) {
        SetVelocityAnimation(event.velocity);
    } else {
        RequestSmoothFrames(false);
    }
}

engine::Rect IslandCameraOperatorView::GetFreeView(float zoom) const {
    // Relative to the camera. A zoom of 100 and an aspect of 2 give x from -140 to 140 and y from
    // -55 to 80; the middle lies above the camera's because the lower bar is larger.
    const float side = (_cameraToOperate->GetAspect() - SideButtons) * zoom;
    return {-side, (BottomBar - 1) * zoom, 2 * side, (2 - BottomBar - TopBars) * zoom};
}

Vector2 IslandCameraOperatorView::GetNearestPositionFor(const engine::Rect& building) const {
    const engine::Rect wanted = AddSurroundings(building), view = GetFreeView(GetZoom());
    const Vector2 position = GetCameraPosition();
    // The camera moves no further than needed, and not at all if everything is in view. If the
    // building is too large, the left and lower edges win.
    return {std::min(std::max(position.x, wanted.GetRight() - view.GetRight()), wanted.x - view.x),
            std::min(std::max(position.y, wanted.GetTop() - view.GetTop()), wanted.y - view.y)};
}

// All of what stands there comes between the bars, from further away if it is too large.
void IslandCameraOperatorView::OnScrollTo(GridPoint target, ZoomLevel level, float duration) {
    const Vector2 place = ToWorld(target);
    const auto* grid = _grid->GetComponent<IsometricGridView>();
    const auto* view = grid ? grid->FindGridObjectViewFromWorldSpace(place) : nullptr;
    const auto* link = view ? view->GetObject().GetComponent<OverlayLink>() : nullptr;
    const engine::Rect wanted = AddSurroundings(link ? link->GetBounds() : engine::Rect{place.x, place.y});
    // The free view is 1.35 times the zoom high, so something 270 high needs at least 200. Only
    // the height counts here, not the width.
    const float zoom = std::max(GetZoomLevel(level), wanted.height / GetFreeView(1).height);
    // The free view's middle isn't the camera's: at a zoom of 100 it is 12.5 higher, so the camera
    // goes that much lower.
    ScrollAndZoom(std::nullopt, wanted.GetCenter() - GetFreeView(zoom).GetCenter(), std::nullopt, zoom, duration);
}

void IslandCameraOperatorView::OnScrollToExpansion(ExpansionBlock& block, ZoomLevel level, float duration) {
    const auto offer = [offered = engine::Ref<ExpansionBlock>(&block)](bool completed) {
        // The popup comes only if the camera arrived; a touch that stops the scroll on the way
        // reports false.
        if (completed && offered) {
            offered->TryShowPopup(false);
        }
    };
    StartAnimation(CameraAnimationBuilder(duration)
                       .SetPosition(std::nullopt, ToWorld(block.GetGridArea().GetCenter()))
                       .SetZoom(std::nullopt, GetZoomLevel(level))
                       .SetFinishedCallback({this, offer}),
                   true);
}

void IslandCameraOperatorView::OnScrollToClosestExpansion(ZoomLevel level, float duration) {
    if (auto* block = _expansions ? _expansions->FindClosestUnlockableExpansionBlock(GetPointUnderCamera()) : nullptr) {
        OnScrollToExpansion(*block, level, duration);
    }
}

void IslandCameraOperatorView::FinishFrame() {
    if (IsSmoothing()) {
        GlideToTargets();
    }
    // Fingers may hold the zoom beyond its limits, so the spring waits until the pinch has ended.
    const auto sprung = _isPinching ? std::nullopt : SpringZoomInto(MaxZoom, MinZoom);
    if (sprung && IsSmoothing()) {
        // When smoothing, the spring moves only the target, and the glide of the next frame
        // follows it.
        _zoomTarget = *sprung;
    } else {
        SetZoom(sprung.value_or(GetZoom())); // the window may have another shape by now
    }
    // Applied last, so an animation overrides glide and spring. The targets then take over its
    // result, and the glide goes on from there.
    if (ApplyCameraAnimation()) {
        ResetZoomTarget();
        ResetPositionTarget();
    }
    if (!_isPlayingLoadingAnimation && _model) {
        _model->SetPositionAndZoom(GetPointUnderCamera(), GetZoom());
    }
}

void IslandCameraOperatorView::GlideToTargets() {
    // The zoom goes first because it decides how far Restrict lets the target go. A target outside
    // the bounds would keep the glide pushing against the edge.
    GlideToZoomTarget();
    _pinchTarget = Restrict(_pinchTarget.GetXY());
    const float deltaTime = engine::Application::Get().GetTime().scaledDelta;
    SetCameraPosition(
        engine::SmoothDamp(GetCameraPosition(), _pinchTarget, _pinchVelocity, PinchSmoothTime, deltaTime).GetXY());
}

void IslandCameraOperatorView::ResetPositionTarget() {
    _pinchTarget = GetCameraPosition();
    // Speed left from an earlier glide would otherwise carry the camera past its new place.
    _pinchVelocity = {};
}

} // namespace vtl
