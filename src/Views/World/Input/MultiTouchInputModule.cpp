/*
 * Turns mouse drags, the wheel and touches into pinches with a begin, any number of moves and an
 * end, sent to the IPinchHandler under the pointer. The base class updates the pointers first;
 * then either the mouse or the fingers drive the one shared _pinch. For touches, lifted fingers
 * are dropped, new ones join, and only then is the movement since the last frame measured.
 */
#include "Views/World/Input/MultiTouchInputModule.h"

#include "Engine/Interface/EventSystem.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/VTLUtilities.h"

#include <algorithm>

namespace vtl {
namespace {

using engine::Vector2;

constexpr std::size_t MaxVelocityMeasurementCount = 3;
constexpr float ScrollScaleFactor = 0.1f;

// One step of the wheel gives 1.1 or 0.9. The limits, reached at 9 and -9, keep the scale above
// zero.
float WheelToScale(float wheel) {
    return std::clamp(wheel * ScrollScaleFactor + 1, 0.1f, 1.9f);
}

bool IsStill(Vector2 move) {
    return move.GetLength() < 1e-5f;
}

engine::SceneObject* FindPinchTarget(const engine::RaycastHit& hit) {
    return engine::FindHandler<IPinchHandler>(hit.object.Get());
}

// A pointer only begins to drag if there is something to be dragged.
void DragPinchTargetUnlessTaken(engine::PointerEvent& pointer) {
    if (!pointer.draggedObject) {
        pointer.draggedObject = FindPinchTarget(pointer.pressHit);
    }
}

} // namespace

void MultiTouchInputModule::Process() {
    PointerModule::Process();
    const auto& input = engine::Application::Get().GetService<engine::Input>();
    if (input.GetTouches().empty()) {
        ProcessMouse(input);
    } else {
        // Mouse and fingers share _pinch, so a mouse pinch has to end before touches write to it.
        ReleaseMousePinch(input.GetMousePosition());
    }
    DropLiftedFingers();
    for (const engine::Touch& touch : input.GetTouches()) {
        ProcessTouch(touch);
    }
    if (!_fingers.empty()) {
        UpdateTouchPinch();
    }
}

void MultiTouchInputModule::ProcessMouse(const engine::Input& input) {
    const auto pointer = FindPointer(MouseId);
    const Vector2 position = input.GetMousePosition();
    if (pointer && input.WentDown(engine::MouseButton::Left)) {
        NoteInput();
        DragPinchTargetUnlessTaken(*pointer);
    }
    if (!pointer || !pointer->isDragging) {
        ReleaseMousePinch(position);
    } else if (!_isMousePinching) {
        // A press that became a drag must not count as a click when it is released.
        pointer->isEligibleForClick = false;
        BeginMousePinch(pointer->pressPosition);
    }

    const float wheel = input.GetWheel().y;
    if (_isMousePinching) {
        UpdateMousePinch(position, wheel);
    } else if (wheel != 0) {
        PinchByWheel(position, wheel);
    }
}

void MultiTouchInputModule::BeginMousePinch(Vector2 position) {
    const auto hits = engine::EventSystem::Raycast(position);
    _isMousePinching = true;
    _pinch = {.target = hits.empty() ? nullptr : FindPinchTarget(hits.front()), .pointers = 1, .center = position};
    Dispatch(&IPinchHandler::OnBeginPinch);
}

void MultiTouchInputModule::UpdateMousePinch(Vector2 position, float wheel) {
    if (!IsStill(position - _pinch.center)) {
        // The exchange makes this position the base of the next move: from (10, 0) to (14, 3) the
        // delta is (4, 3).
        _pinch.delta = position - std::exchange(_pinch.center, position);
        _pinch.scaleDelta = WheelToScale(wheel);
        Dispatch(&IPinchHandler::OnPinch);
    }
}

// The wheel has no press or release, so each turn is a whole pinch of its own: begin, one change
// of scale, end.
void MultiTouchInputModule::PinchByWheel(Vector2 position, float wheel) {
    BeginMousePinch(position);
    _pinch.scaleDelta = WheelToScale(wheel);
    Dispatch(&IPinchHandler::OnPinch);
    ReleaseMousePinch(position);
}

void MultiTouchInputModule::ReleaseMousePinch(Vector2 position) {
    if (std::exchange(_isMousePinching, false)) {
        // Everything but the target starts afresh, so the end carries no old movement but reaches
        // the object that got the beginning.
        _pinch = {.target = _pinch.target, .center = position};
        Dispatch(&IPinchHandler::OnEndPinch);
    }
}

void MultiTouchInputModule::ProcessTouch(const engine::Touch& touch) {
    NoteInput();
    const auto pointer = FindPointer(touch.id);
    // A finger that is already part of the gesture is followed by UpdateTouchPinch.
    if (!pointer || std::ranges::find(_fingers, pointer, &Finger::pointer) != _fingers.end()) {
        return;
    }
    if (touch.phase == engine::TouchPhase::Began) {
        DragPinchTargetUnlessTaken(*pointer);
    }
    // A finger that rests while another one moves belongs to the gesture too.
    const bool joins = !_fingers.empty() && _pinch.target && _pinch.target == FindPinchTarget(pointer->pressHit);
    if (!pointer->isDragging && !joins) {
        return;
    }
    pointer->isEligibleForClick = false;
    _fingers.push_back({pointer, pointer->pressPosition}); // what it moved before it was a drag counts, too
    _pinch.velocity = {};
    // Measures from the press position, which UpdateTouchPinch then compares with the present one
    // in the same frame: pressed at x = 100 and now at 112, the first delta is 12.
    OnFingersChanged();
    // Only the first finger picks the target and begins the pinch; later ones join the same
    // gesture.
    if (_fingers.size() == 1) {
        _pinch.target = FindPinchTarget(pointer->pressHit);
        Dispatch(&IPinchHandler::OnBeginPinch);
    }
}

void MultiTouchInputModule::DropLiftedFingers() {
    if (std::erase_if(_fingers, [](const auto& finger) { return !finger.pointer->isDown; }) == 0) {
        return;
    }
    OnFingersChanged();
    if (_fingers.empty()) {
        Dispatch(&IPinchHandler::OnEndPinch);
    } else {
        // Remembered for MeasureVelocity, which gives no speed for a short while after a finger
        // has left.
        _lastLift = engine::Application::Get().GetTime().unscaled;
    }
}

// A change of fingers moves the centre without any movement: with fingers at 0 and 100, lifting
// the second takes it from 50 to 0. Measuring anew here keeps that jump out of the next delta. The
// velocity stays, so that OnEndPinch can still report it.
void MultiTouchInputModule::OnFingersChanged() {
    MeasureFingers();
    _pinch.delta = {};
    _pinch.scaleDelta = 1;
    _measurements.clear();
}

void MultiTouchInputModule::UpdateTouchPinch() {
    const Vector2 oldCenter = _pinch.center;
    const float oldDistance = _pinch.distance;
    for (Finger& finger : _fingers) {
        finger.place = finger.pointer->position;
    }
    MeasureFingers();
    MeasureVelocity();
    if (IsStill(_pinch.center - oldCenter) && VTLUtilities::Approximately(oldDistance, _pinch.distance)) {
        return;
    }
    _pinch.delta = _pinch.center - oldCenter;
    // From a distance of 100 to 150 the scale is 1.5. With one finger both distances are 0, and
    // the scale stays 1 instead of dividing by zero.
    _pinch.scaleDelta = std::min(oldDistance, _pinch.distance) > 1e-9f ? _pinch.distance / oldDistance : 1;
    Dispatch(&IPinchHandler::OnPinch);
}

// Only the first two fingers set centre and distance; a third just raises the count. A single
// finger is its own second, so the distance is 0.
void MultiTouchInputModule::MeasureFingers() {
    const Vector2 first = _fingers.empty() ? Vector2() : _fingers[0].place;
    const Vector2 second = _fingers.size() < 2 ? first : _fingers[1].place;
    _pinch.pointers = int(_fingers.size());
    _pinch.center = (first + second) / 2;
    _pinch.distance = (second - first).GetLength();
}

// Also while the fingers rest: who stops before letting go flings nothing.
void MultiTouchInputModule::MeasureVelocity() {
    const double now = engine::Application::Get().GetTime().unscaled;
    // Clearing leaves just the sample added below, which spans no time and so gives no velocity.
    if (now - _lastLift < PinchEventData::SecondsOfLeaving) {
        _measurements.clear();
    } else if (_measurements.size() == MaxVelocityMeasurementCount) {
        _measurements.erase(_measurements.begin());
    }
    _measurements.push_back({_pinch.center, now});
    const auto &oldest = _measurements.front(), &newest = _measurements.back();
    const auto seconds = float(newest.time - oldest.time);
    // Samples at x = 0, 10 and 30, taken at 0, 0.02 and 0.04 seconds, give 30 / 0.04 = 750 per
    // second.
    _pinch.velocity = seconds > 0 ? (newest.position - oldest.position) / seconds : Vector2();
}

void MultiTouchInputModule::Dispatch(void (IPinchHandler::*method)(const PinchEventData&)) {
    NoteInput();
    engine::Send(_pinch.target, method, _pinch);
}

void MultiTouchInputModule::NoteInput() {
    _previousProcessedInputTime = engine::Application::Get().GetTime().unscaled;
}

} // namespace vtl
