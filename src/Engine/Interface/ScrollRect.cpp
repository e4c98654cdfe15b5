/*
 * Moves a content behind a viewport by finger, wheel, scrollbar or its own swing. Drags and the
 * wheel place the content as their events come in, while OnLateUpdate carries on the swing, pulls
 * the content back from beyond its edges and measures the speed of a drag. There it also compares
 * the bounds with those of the last frame, and on a change updates the scrollbars and raises
 * ValueChangedEvent. Sizes have to be known first, so a layout pass is forced if none has come
 * since the object was enabled.
 */
#include "Engine/Interface/ScrollRect.h"

#include "Engine/Base/SmoothDamp.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

// How far the content lags behind a finger that pulls it past an edge.
float GetRubber(float overshoot, float size) {
    constexpr float Stiffness = 0.55f;
    return (1 - 1 / (std::abs(overshoot) * Stiffness / size + 1)) * size * (overshoot < 0 ? -1.0f : 1.0f);
}

} // namespace

void ScrollRect::VisitFields(FieldBinder& binder) {
    InterfaceElement::VisitFields(binder);
    // The names stand in the same order as the members after them, so both have to be changed
    // together. The movement type isn't among them and is set by SetMovementType.
    binder.Bind("content, viewport, horizontalScrollbar, verticalScrollbar, horizontal, vertical, changed", _content,
                _viewport, _horizontalScrollbar, _verticalScrollbar, _horizontal, _vertical, ValueChangedEvent);
}

void ScrollRect::OnEnabled() {
    if (_horizontalScrollbar) {
        _horizontalScrollbar->ValueChangedEvent.Subscribe(this, &ScrollRect::OnHorizontalScrollbarChanged);
    }
    if (_verticalScrollbar) {
        _verticalScrollbar->ValueChangedEvent.Subscribe(this, &ScrollRect::OnVerticalScrollbarChanged);
    }
    RebuildRegistry::Get().Register(this);
}

void ScrollRect::OnDisabled() {
    if (_horizontalScrollbar) {
        _horizontalScrollbar->ValueChangedEvent.Unsubscribe(this, &ScrollRect::OnHorizontalScrollbarChanged);
    }
    if (_verticalScrollbar) {
        _verticalScrollbar->ValueChangedEvent.Unsubscribe(this, &ScrollRect::OnVerticalScrollbarChanged);
    }
    RebuildRegistry::Get().Unregister(this);
    // The next time it is enabled, sizes may have changed, so it waits for a new layout pass.
    // Without the other two resets it would come back held by a finger or still swinging.
    _hasRebuiltLayout = false;
    _isDragging = false;
    _velocity = {};
}

void ScrollRect::Rebuild(RebuildStage stage) {
    if (stage == RebuildStage::PostLayout) {
        _hasRebuiltLayout = true;
        UpdateScrollbars();
    }
}

void ScrollRect::OnRectResized() {
    if (IsActiveAndEnabled()) {
        RebuildRegistry::Get().Register(this);
    }
}

void ScrollRect::EnsureLayoutHasRebuilt() {
    RebuildRegistry& registry = RebuildRegistry::Get();
    // While the registry is in the middle of a layout, no second one is started from within; the
    // sizes are then taken as they are.
    if (!_hasRebuiltLayout && !registry.IsRebuildingLayout()) {
        registry.RebuildLayout();
    }
}

// In the viewport's space, in which the content lies: so it also holds while the list is scaled to nothing. A content
// smaller than the viewport counts as one of its size, held where its pivot is.
Rect ScrollRect::GetContentBounds() const {
    const RectTransform& content = GetContent();
    const Vector2 scale = content.GetTransform().GetLocalScale().GetXY();
    const Vector2 place = content.GetTransform().GetLocalPosition().GetXY();
    const Vector2 corner = place + Vector2{content.GetRect().x, content.GetRect().y} * scale;
    const Vector2 size = content.GetSize() * scale;
    const Vector2 view = GetViewport().GetSize();
    // What the content lacks is added on both sides in the shares of its pivot. A content 200 high
    // in a viewport of 300 lacks 100: with the pivot at its top, all of it goes below, and the top
    // edge stays where it is.
    const Vector2 missing{std::max(0.0f, view.x - size.x), std::max(0.0f, view.y - size.y)};
    const Vector2 start = corner - missing * content.GetPivot();
    return {start.x, start.y, size.x + missing.x, size.y + missing.y};
}

// How far the content would have to come back to cover the viewport, if it moved.
Vector2 ScrollRect::GetOvershoot(Vector2 move) const {
    Vector2 overshoot;
    const Rect content = GetContentBounds();
    const Rect& view = GetViewport().GetRect();
    for (const Axis axis : EnumValues<Axis>()) {
        const float low = At(Vector2{content.x, content.y} + move, axis);
        const float high = low + At(content.GetSize(), axis);
        const float viewLow = At(Vector2{view.x, view.y}, axis);
        const float viewHigh = viewLow + At(view.GetSize(), axis);
        constexpr float Tolerance = 0.001f;
        if (!Scrolls(axis)) {
            continue;
        }
        if (low > viewLow + Tolerance) {
            At(overshoot, axis) = viewLow - low;
        } else if (high < viewHigh - Tolerance) {
            At(overshoot, axis) = viewHigh - high;
        }
    }
    return overshoot;
}

void ScrollRect::SetContentPosition(Vector2 position) {
    Vector2 allowed = GetContent().GetAnchoredPosition();
    for (const Axis axis : EnumValues<Axis>()) {
        At(allowed, axis) = At(Scrolls(axis) ? position : allowed, axis);
    }
    GetContent().SetAnchoredPosition(allowed);
}

Vector2 ScrollRect::GetNormalizedPosition() const {
    return {GetNormalizedPosition(Axis::Horizontal), GetNormalizedPosition(Axis::Vertical)};
}

// The share of the hidden length that lies before the viewport's lower or left edge. A content of
// 1000 that begins 150 before a viewport of 400 hides 600 and stands at 0.25. Beyond an edge the
// result leaves the range from 0 to 1. With nothing hidden there is no share to divide, and it is
// 0 or 1.
float ScrollRect::GetNormalizedPosition(Axis axis) const {
    const Rect content = GetContentBounds();
    const Rect& view = GetViewport().GetRect();
    const float hidden = At(content.GetSize() - view.GetSize(), axis);
    const float passed = At(Vector2{view.x - content.x, view.y - content.y}, axis);
    return hidden > 0.001f ? passed / hidden : passed > 0 ? 1 : 0;
}

void ScrollRect::SetNormalizedPosition(Vector2 position) {
    SetNormalizedPosition(Axis::Horizontal, position.x);
    SetNormalizedPosition(Axis::Vertical, position.y);
}

// The reverse of GetNormalizedPosition: finds where the content's low edge has to lie and moves
// the anchored position by the difference. It doesn't go through SetContentPosition, so it also
// moves an axis that the player can't scroll. The position isn't clamped.
void ScrollRect::SetNormalizedPosition(Axis axis, float position) {
    EnsureLayoutHasRebuilt();
    const Rect content = GetContentBounds();
    const Rect& view = GetViewport().GetRect();
    const float hidden = At(content.GetSize() - view.GetSize(), axis);
    const float wanted = At(Vector2{view.x, view.y}, axis) - position * hidden;
    const float move = wanted - At(Vector2{content.x, content.y}, axis);
    if (std::abs(move) > 0.001f) {
        Vector2 place = GetContent().GetAnchoredPosition();
        At(place, axis) += move;
        GetContent().SetAnchoredPosition(place);
        // Otherwise the swing would carry the content away from the place just set.
        At(_velocity, axis) = 0;
    }
}

void ScrollRect::OnPotentialDrag(PointerEvent& event) {
    constexpr float SlowestVisible = 100; // units a second
    if (!_isDragging && _velocity.GetLength() > SlowestVisible) {
        event.isEligibleForClick = false; // it only stops the list
    }
    _velocity = {};
}

void ScrollRect::OnBeginDrag(PointerEvent& event) {
    PointerEvent press = event; // from there, so that the content doesn't lag behind the finger
    press.position = event.pressPosition;
    press.hit = event.pressHit;
    TakeHold(press);
}

// Remembers where finger and content were, so that OnDrag can work from the start of the hold
// instead of adding up steps. A second finger takes the list over: the drags of the first are then
// ignored, and its end doesn't let go.
void ScrollRect::TakeHold(const PointerEvent& event) {
    if (event.button == MouseButton::Left) {
        _isDragging = true;
        _draggingPointer = event.pointerId;
        _dragStart = GetLocalPosition(event, GetViewport());
        _contentStart = GetContent().GetAnchoredPosition();
    }
}

void ScrollRect::OnDrag(PointerEvent& event) {
    if (!_isDragging) {
        TakeHold(event); // the finger that held the list has left
    }
    if (!_isDragging || event.pointerId != _draggingPointer) {
        return;
    }
    Vector2 position = _contentStart + GetLocalPosition(event, GetViewport()) - _dragStart;
    const Vector2 overshoot = GetOvershoot(position - GetContent().GetAnchoredPosition());
    // First right to the edge; an elastic list then gives back a part of the pull. At 100 past the
    // edge of a viewport of 200 the overshoot is -100, so the content ends about 43 beyond the
    // edge.
    position += overshoot;
    if (_movementType == MovementType::Elastic) {
        for (const Axis axis : EnumValues<Axis>()) {
            const float size = At(GetViewport().GetSize(), axis);
            if (At(overshoot, axis) != 0 && size > 0) {
                At(position, axis) -= GetRubber(At(overshoot, axis), size);
            }
        }
    }
    SetContentPosition(position);
}

void ScrollRect::OnEndDrag(PointerEvent& event) {
    if (event.pointerId == _draggingPointer) {
        _isDragging = false;
    }
}

void ScrollRect::OnScroll(PointerEvent& event) {
    // A wheel with one direction moves whatever can move.
    constexpr float LengthOfNotch = 60;
    Vector2 wheel = event.wheel * LengthOfNotch;
    if (GetCanvas()->IsMirrored()) {
        wheel.x = -wheel.x; // it counts on the screen
    }
    // If it scrolls vertically, both directions of the wheel count, and SetContentPosition drops
    // the one that can't move. Otherwise both are joined on the horizontal axis: a wheel of (0,
    // -1) moves the content by -60 there. The overshoot added below stops it at the edges, also in
    // an elastic list.
    const Vector2 move = _vertical ? -wheel : Vector2{wheel.y - wheel.x, 0};
    SetContentPosition(GetContent().GetAnchoredPosition() + move + GetOvershoot(move));
}

// The way of a content that nobody holds: back from beyond its edges, or on with the swing it has.
void ScrollRect::MoveOn(Axis axis, float overshoot, float deltaTime, Vector2& position) {
    constexpr float Elasticity = 0.1f, SpeedLeftAfterASecond = 0.135f, Standstill = 1;
    float& velocity = At(_velocity, axis);
    float& place = At(position, axis);
    if (_movementType == MovementType::Elastic && overshoot != 0) {
        place = SmoothDamp(place, place + overshoot, velocity, Elasticity, deltaTime);
    } else {
        // The power makes the loss the same at every frame rate: of 1000 units a second, 135 are
        // left after one second.
        velocity *= std::pow(SpeedLeftAfterASecond, deltaTime);
        place += velocity * deltaTime;
    }
    // Decay and damping only come close to their goal, so a slow content is stopped, and an
    // overshoot of less than a unit is made up at once.
    if (std::abs(velocity) < Standstill) {
        velocity = 0;
        place += std::abs(overshoot) < Standstill ? overshoot : 0;
    }
}

void ScrollRect::OnLateUpdate() {
    if (!_content) {
        return;
    }
    EnsureLayoutHasRebuilt();
    const float deltaTime = Application::Get().GetTime().unscaledDelta;
    const Vector2 start = GetContent().GetAnchoredPosition();
    const Vector2 overshoot = GetOvershoot();
    if (!_isDragging && deltaTime > 0 && (overshoot != Vector2() || _velocity != Vector2())) {
        Vector2 position = start;
        MoveOn(Axis::Horizontal, overshoot.x, deltaTime, position);
        MoveOn(Axis::Vertical, overshoot.y, deltaTime, position);
        if (_movementType == MovementType::Clamped) {
            // Clamped lists have no pull back, so the step itself is cut at the edge.
            position += GetOvershoot(position - start);
        }
        SetContentPosition(position);
    }
    if (_isDragging && deltaTime > 0) {
        // `start` was read before anything moved in here, so the difference is what the finger did
        // since the last frame. It is blended in by 30 times the frame time: half at 60 frames a
        // second, wholly at 30 or fewer. A finger that rests before it leaves thus takes the swing
        // away.
        const Vector2 velocity = (start - _lastPosition) / deltaTime;
        _velocity += (velocity - _velocity) * std::min(1.0f, deltaTime * 30);
    }

    const Rect content = GetContentBounds();
    const Vector2 view = GetViewport().GetSize();
    // Looks at the result and not at its cause, so moves by other code and changes of size are
    // reported too, at most once a frame. The new values are stored first, and the scrollbars are
    // up to date when the event comes.
    if (content != _lastContent || view != _lastViewport) {
        _lastContent = content;
        _lastViewport = view;
        UpdateScrollbars();
        RaiseGuarded("ScrollRect", ValueChangedEvent, GetNormalizedPosition());
    }
    _lastPosition = GetContent().GetAnchoredPosition();
}

void ScrollRect::UpdateScrollbars() {
    if (!_content) {
        return;
    }
    for (const Axis axis : EnumValues<Axis>()) {
        Scrollbar* bar = (axis == Axis::Horizontal ? _horizontalScrollbar : _verticalScrollbar).Get();
        const float size = At(GetContentBounds().GetSize(), axis);
        if (bar && size > 0) {
            bar->SetSize(At(GetViewport().GetSize(), axis) / size);
            // With a notification, the bar would call SetNormalizedPosition, which stops the swing
            // whenever it moves the content.
            bar->SetValueWithoutNotify(GetNormalizedPosition(axis));
        }
    }
}

} // namespace engine
