/*
 * Moves a perspective camera by drag, fling, pinch and wheel, measured at the places where rays
 * through the screen meet the map. HandleInput turns touches, or else the mouse, into Press, Drag,
 * PinchZoom and Release, which move the camera at once and gather velocity samples for the fling.
 * FinishFrame glides or springs the zoom, decides whether the player is interacting, and applies a
 * running animation. SetCameraPosition doesn't heed the bounds by itself, so RestrictCameraBounds
 * has to follow it.
 */
#include "Views/World/Cameras/WorldMapCameraOperatorView.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Input/Input.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/VTLUtilities.h"
#include "Views/World/Input/PinchEventData.h"

#include <algorithm>
#include <numeric>

namespace vtl {
namespace {

using engine::Vector2;

constexpr float DragInteractingThreshold = 20; // pixels
constexpr std::size_t VelocitySampleMaxCount = 4;

const engine::Input& GetMapInput() {
    return engine::Application::Get().GetService<engine::Input>();
}

// A hit counts only if it has a Graphic and no DraggableWorldMap on or above it, so bare colliders
// don't block the drag.
bool IsOnInterface(Vector2 position) {
    return std::ranges::any_of(engine::EventSystem::Raycast(position), [](const engine::RaycastHit& hit) {
        return hit.object->GetComponent<engine::Graphic>() && !hit.object->GetComponentInParents<DraggableWorldMap>();
    });
}

} // namespace

void WorldMapCameraOperatorView::Initialize(const Timing& timing,
                                            InputDisableRequestHandler& inputDisableRequestHandler) {
    InitializeCameraOperator(timing, inputDisableRequestHandler,
                             {.flags = InputHandlerFlags::WorldMapCamera,
                              .panDirection = {-1, -1},
                              .zoomSmoothTime = 0.25f,
                              .closestZoom = MaxZoom,
                              .widestZoom = MinZoom});
    ResetZoomTarget();
    RestrictCameraBounds();
}

void WorldMapCameraOperatorView::OnEnabled() {
    ForgetGesture();
    StopAnimation();
}

void WorldMapCameraOperatorView::OnDisabled() {
    RequestSmoothFrames(false);
}

void WorldMapCameraOperatorView::ForgetGesture() {
    _isInteracting = _startedClickingOnUI = false;
    _totalFingerDragDistance = 0;
    _previousTouches.clear();
    _previousDragPosition.reset();
    _velocitySamples.clear();
}

void WorldMapCameraOperatorView::ScrollToObject(const engine::SceneObject& object, float duration) {
    if (duration > 0) {
        ScrollAndZoomTo(object, std::nullopt, SoftCenterZoom, 0, duration);
    } else {
        SetCameraPosition(GetBoundsCenter(object));
        RestrictCameraBounds();
    }
}

Vector2 WorldMapCameraOperatorView::GetCameraPosition() const {
    return _cameraPan->GetTransform().GetPosition().GetXY();
}

void WorldMapCameraOperatorView::SetCameraPosition(Vector2 position) {
    auto& transform = _cameraPan->GetTransform();
    transform.SetPosition({position, transform.GetPosition().z});
}

float WorldMapCameraOperatorView::GetZoom() const {
    return -_cameraZ->GetTransform().GetLocalPosition().z;
}

void WorldMapCameraOperatorView::SetZoom(float zoom) {
    auto& transform = _cameraZ->GetTransform();
    // Zoom 1400 puts the camera at local z -1400. From farther away more is seen, so a position
    // that was within the bounds may no longer be.
    transform.SetLocalPosition({transform.GetLocalPosition().GetXY(), -zoom});
    RestrictCameraBounds();
}

void WorldMapCameraOperatorView::HandleInput() {
    CameraOperatorView::HandleInput();
    const auto touches = GetMapInput().GetTouches();
    // When the last finger has gone, the touches are empty but the previous ones aren't:
    // HandleTouches is called once more, to release, before the mouse gets its turn.
    touches.empty() && _previousTouches.empty() ? HandleMouse() : HandleTouches(touches);
    _previousTouches.clear();
    std::ranges::transform(touches, std::back_inserter(_previousTouches), &engine::Touch::position);
}

void WorldMapCameraOperatorView::HandleTouches(std::span<const engine::Touch> touches) {
    if (touches.empty()) {
        Release();
        return;
    }
    if (touches.size() < _previousTouches.size()) {
        _lastLift = engine::Application::Get().GetTime().unscaled;
    }
    // When the number of fingers changes, the dragged point jumps: with fingers at x 100 and 300
    // it is 200, and with the right one gone it is 100. Such a frame only sets a new starting
    // point, or the map would leap by those 100 pixels.
    bool isNew = touches.size() != _previousTouches.size();
    for (const engine::Touch& touch : touches) {
        if (touch.phase == engine::TouchPhase::Began) {
            Press(touch.position);
            isNew = true;
        }
    }
    // In the frame in which it leaves, a finger stands still; that would slow the fling down.
    const bool hasLeft = touches.size() == 1 && touches[0].phase >= engine::TouchPhase::Ended;
    if (_startedClickingOnUI || (hasLeft && touches[0].position == _previousDragPosition)) {
        return;
    }
    const Vector2 first = touches[0].position, second = touches.size() > 1 ? touches[1].position : first;
    Drag((first + second) / 2, isNew);
    // As long as the number hasn't changed, two previous positions exist, which PinchZoom reads
    // unchecked. The drag comes first, so the zoom is centred on where the fingers are now.
    if (touches.size() > 1 && !isNew) {
        PinchZoom(first, second);
    }
}

void WorldMapCameraOperatorView::HandleMouse() {
    constexpr auto Button = engine::MouseButton::Left;
    const auto& input = GetMapInput();
    // Up goes before down, so that a click which ends and another which begins in the same frame
    // aren't mixed.
    if (input.WentUp(Button)) {
        Release();
    }
    if (input.WentDown(Button)) {
        Press(input.GetMousePosition());
    }
    if (input.IsHeld(Button) && !_startedClickingOnUI) {
        StopAnimation();
        Drag(input.GetMousePosition(), input.WentDown(Button));
    }
    if (const float wheel = input.GetWheel().y; wheel != 0) {
        // Turns add up on the target while the zoom still glides: from 1000, two steps of 1 lead
        // to 900 and then 810, however far the camera has come.
        const float from = IsSmoothing() ? _zoomTarget : GetZoom();
        _zoomTarget = std::clamp(from * (1 - 0.1f * wheel), MaxZoom, MinZoom);
        _wheelPosition = input.GetMousePosition();
        if (!IsSmoothing()) {
            KeepInPlace(*_wheelPosition, [this] { SetZoom(_zoomTarget); });
        }
    }
}

void WorldMapCameraOperatorView::Press(Vector2 position) {
    _startedClickingOnUI = _startedClickingOnUI || IsOnInterface(position);
    if (!_startedClickingOnUI) {
        StopAnimation();
    }
}

void WorldMapCameraOperatorView::Drag(Vector2 position, bool isPress) {
    const auto previous = std::exchange(_previousDragPosition, position);
    if (isPress || !previous) {
        _velocitySamples.clear();
        return;
    }
    _totalFingerDragDistance += (position - *previous).GetLength();
    // Both rays must be cast before the camera moves. If the finger goes from x 10 to x 15 on the
    // map, the camera moves by -5, and x 10 is under the finger again.
    const auto from = Raycast(*previous), to = Raycast(position);
    if (!from || !to) {
        return;
    }
    SetCameraPosition(GetCameraPosition() + *from - *to);
    RestrictCameraBounds();
    // Shortly after one of several fingers has lifted, motion still drags the map but doesn't
    // count towards the fling.
    const bool isLeaving = engine::Application::Get().GetTime().unscaled - _lastLift < PinchEventData::SecondsOfLeaving;
    if (const float deltaTime = GetAnimationDeltaTime(); deltaTime > 0 && !isLeaving) {
        if (_velocitySamples.size() == VelocitySampleMaxCount) {
            _velocitySamples.erase(_velocitySamples.begin());
        }
        _velocitySamples.push_back((*from - *to) / deltaTime);
    }
}

void WorldMapCameraOperatorView::PinchZoom(Vector2 first, Vector2 second) {
    const Vector2 previousFirst = _previousTouches[0], previousSecond = _previousTouches[1];
    _totalFingerDragDistance += (first - previousFirst).GetLength() + (second - previousSecond).GetLength();
    const float before = (previousFirst - previousSecond).GetLength(), now = (first - second).GetLength();
    if (before > 0 && now > 0) {
        // Fingers spreading from 200 to 400 pixels apart halve the distance, say from 1600 to 800.
        KeepInPlace((first + second) / 2, [&] { SetZoom(std::clamp(GetZoom() * before / now, MaxZoom, MinZoom)); });
        ResetZoomTarget();
    }
}

// What lies there on the screen stays there.
void WorldMapCameraOperatorView::KeepInPlace(Vector2 position, const std::function<void()>& zoom) {
    const auto place = Raycast(position);
    zoom();
    if (const auto moved = Raycast(position); place && moved) {
        // Zooming shifted the place under the pointer, and the camera makes up for the difference.
        // At the map's edge the bounds win, and the place does slip.
        SetCameraPosition(GetCameraPosition() + *place - *moved);
        RestrictCameraBounds();
    }
}

void WorldMapCameraOperatorView::Release() {
    // The fling takes the mean of the last samples, at most four, so one uneven frame matters
    // less. None starts for a gesture from the interface or while an animation runs.
    if (!_startedClickingOnUI && !IsAnimating() && !_velocitySamples.empty()) {
        const Vector2 sum = std::accumulate(_velocitySamples.begin(), _velocitySamples.end(), Vector2());
        const Vector2 velocity = sum / float(_velocitySamples.size());
        if (velocity.GetLength() >= VelocityStartMagnitudeThreshold) {
            SetVelocityAnimation(velocity);
        }
    }
    _startedClickingOnUI = false;
    _velocitySamples.clear();
}

std::optional<Vector2> WorldMapCameraOperatorView::Raycast(Vector2 screenPosition) const {
    const engine::Ray ray = _cameraToOperate->GetRay(screenPosition);
    // The ray reaches z = 0 after -origin.z / direction.z: from z -1000 with a direction z of 0.5
    // that is 2000. A ray parallel to the map or pointing away from it yields nothing.
    const float distance = ray.direction.z == 0 ? 0 : -ray.origin.z / ray.direction.z;
    return distance > 0 ? std::optional((ray.origin + ray.direction * distance).GetXY()) : std::nullopt;
}

void WorldMapCameraOperatorView::RestrictCameraBounds() {
    const engine::Rect screen = _cameraToOperate->GetPixelRect(), bounds = _cameraBounds->GetBounds();
    const auto lowerLeft = Raycast({screen.x, screen.y}), lowerRight = Raycast({screen.GetRight(), screen.y});
    const auto upperLeft = Raycast({screen.x, screen.GetTop()});
    const auto upperRight = Raycast({screen.GetRight(), screen.GetTop()});
    // If a corner looks past the map, there is no telling how much is seen, so the camera stays
    // where it is.
    if (!lowerLeft || !lowerRight || !upperLeft || !upperRight) {
        return;
    }
    // In perspective one edge of the view can be wider than the opposite one, so the outermost
    // corner counts. With the right bound at 500 and a corner at 520, x gets -20; within the bound
    // it gets 0.
    const Vector2 beyondMax{std::min(bounds.GetRight() - std::max(lowerRight->x, upperRight->x), 0.0f),
                            std::min(bounds.GetTop() - std::max(upperLeft->y, upperRight->y), 0.0f)};
    const Vector2 beyondMin{std::max(bounds.x - std::min(lowerLeft->x, upperLeft->x), 0.0f),
                            std::max(bounds.y - std::min(lowerLeft->y, lowerRight->y), 0.0f)};
    SetCameraPosition(GetCameraPosition() + beyondMax + beyondMin);
}

void WorldMapCameraOperatorView::RestrictCameraZoom() {
    const auto sprung = _isInteracting ? std::nullopt : SpringZoomInto(SoftMaxZoom, SoftMinZoom);
    const float zoom = std::clamp(sprung.value_or(GetZoom()), MaxZoom, MinZoom);
    if (!VTLUtilities::Approximately(zoom, GetZoom())) {
        SetZoom(zoom);
        ResetZoomTarget();
    }
}

void WorldMapCameraOperatorView::FinishFrame() {
    if (_isInteracting || GetZoom() == _zoomTarget) {
        _wheelPosition.reset();
    }
    if (IsSmoothing()) {
        if (_isInteracting) {
            ResetZoomTarget();
        } else if (_wheelPosition) {
            KeepInPlace(*_wheelPosition, [this] { GlideToZoomTarget(); });
        } else {
            GlideToZoomTarget();
        }
    }
    RestrictCameraZoom();

    const auto& input = GetMapInput();
    const bool isHeld = !input.GetTouches().empty() || input.IsHeld(engine::MouseButton::Left);
    if (!isHeld) {
        _totalFingerDragDistance = 0;
    }
    // The length of the path counts, not the distance from the start: 12 pixels out and 9 back
    // make 21, and that is a drag.
    _isInteracting = _totalFingerDragDistance > DragInteractingThreshold;
    RequestSmoothFrames(isHeld || IsAnimating());

    if (ApplyCameraAnimation()) {
        ResetZoomTarget();
        RestrictCameraBounds();
    }
}

} // namespace vtl
