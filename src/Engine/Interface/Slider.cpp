/*
 * Turns pointer input into a value from 0 to 1 and shows that value by moving anchors. Slider and
 * Scrollbar compute a new value from a press or drag and hand it to SetValue, which clamps it,
 * calls the subclass's ShowValue and raises ValueChangedEvent if the value differs. ShowValue also
 * runs on enabling, so the picture matches a value set before.
 */
#include "Engine/Interface/Slider.h"

#include <algorithm>

namespace engine {
namespace {

void Stretch(RectTransform& element, Axis axis, float from, float to) {
    Anchors anchors = element.GetAnchors();
    At(anchors.min, axis) = from;
    At(anchors.max, axis) = to;
    element.SetAnchors(anchors);
}

} // namespace

void DraggedValue::OnEnabled() {
    Selectable::OnEnabled();
    ShowValue();
}

void DraggedValue::SetValue(float value) {
    const float old = _value;
    SetValueWithoutNotify(value);
    // Compared after clamping: dragging on past an end, from 1 to a wanted 1.3, raises nothing.
    if (_value != old) {
        RaiseGuarded("DraggedValue", ValueChangedEvent, _value);
    }
}

void DraggedValue::SetValueWithoutNotify(float value) {
    _value = std::clamp(value, 0.0f, 1.0f);
    ShowValue();
}

void Slider::VisitFields(FieldBinder& binder) {
    Selectable::VisitFields(binder);
    binder.Bind("value, axis, fill, handle, changed", _value, _axis, _fill, _handle, ValueChangedEvent);
}

void Slider::ShowValue() {
    if (_fill) {
        Stretch(*_fill, _axis, 0, _value);
    }
    if (_handle) {
        // Both anchors meet at the value, so the handle keeps its own size along the axis.
        Stretch(*_handle, _axis, _value, _value);
    }
}

void Slider::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    Follow(event);
}

void Slider::Follow(const PointerEvent& event) {
    if (!IsInteractable() || event.button != MouseButton::Left) {
        return;
    }
    // The handle's anchors are shares of its parent, so the pointer is measured in that same
    // rectangle; otherwise the handle would not stand under it.
    const RectTransform* way = _handle && _handle->GetParent() ? _handle->GetParent() : &GetRectTransform();
    const Rect& rect = way->GetRect();
    const float length = At(rect.GetSize(), _axis);
    if (length > 0) {
        SetValue((At(GetLocalPosition(event, *way), _axis) - At(Vector2{rect.x, rect.y}, _axis)) / length);
    }
}

void Scrollbar::VisitFields(FieldBinder& binder) {
    Selectable::VisitFields(binder);
    binder.Bind("axis, handle, changed", _axis, _handle, ValueChangedEvent);
}

void Scrollbar::SetSize(float share) {
    _size = std::clamp(share, 0.0f, 1.0f);
    ShowValue();
}

void Scrollbar::ShowValue() {
    if (_handle) {
        // The start only has the room that the handle leaves: value 0.5 and size 0.2 give 0.4 to
        // 0.6, and value 1 ends exactly at 1.
        const float start = _value * (1 - _size);
        Stretch(*_handle, _axis, start, start + _size);
    }
}

void Scrollbar::OnDrag(PointerEvent& event) {
    // On a bar 200 long with size 0.2 the handle can travel 160, so a drag of 40 adds 0.25. At
    // size 1 there is no way to go, and the check below prevents a division by zero.
    const float way = At(GetRectTransform().GetSize(), _axis) * (1 - _size);
    if (IsInteractable() && way > 0) {
        PointerEvent before = event;
        before.position -= event.delta;
        // Both points are converted and then subtracted, so that the move comes out in the bar's
        // own units, whatever its scale or rotation.
        const Vector2 moved =
            GetLocalPosition(event, GetRectTransform()) - GetLocalPosition(before, GetRectTransform());
        SetValue(_value + At(moved, _axis) / way);
    }
}

} // namespace engine
