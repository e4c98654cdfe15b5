#include "Engine/Interface/Slider.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

void Stretch(RectTransform& element, Axis axis, float from, float to) {
    Anchors anchors = element.GetAnchors();
    At(anchors.min, axis) = from;
    At(anchors.max, axis) = to;
    element.SetAnchors(anchors);
}

} // namespace

void Slider::VisitFields(FieldBinder& binder) {
    Selectable::VisitFields(binder);
    binder.Bind("minValue, maxValue, value, usesWholeNumbers, axis, fill, handle, changed", _minValue, _maxValue,
                _value, _usesWholeNumbers, _axis, _fill, _handle, ValueChangedEvent);
}

void Slider::OnEnabled() {
    Selectable::OnEnabled();
    ShowValue();
}

void Slider::SetValue(float value) {
    const float old = _value;
    SetValueWithoutNotify(value);
    if (_value != old) {
        RaiseGuarded("Slider", ValueChangedEvent, _value);
    }
}

void Slider::SetValueWithoutNotify(float value) {
    _value = std::clamp(_usesWholeNumbers ? std::round(value) : value, _minValue, std::max(_minValue, _maxValue));
    ShowValue();
}

float Slider::GetNormalizedValue() const {
    return _maxValue > _minValue ? (_value - _minValue) / (_maxValue - _minValue) : 0;
}

void Slider::ShowValue() {
    const float share = GetNormalizedValue();
    if (_fill) {
        Stretch(*_fill, _axis, 0, share);
    }
    if (_handle) {
        Stretch(*_handle, _axis, share, share);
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
    const RectTransform* way = _handle && _handle->GetParent() ? _handle->GetParent() : &GetRectTransform();
    const Rect& rect = way->GetRect();
    const float length = At(rect.GetSize(), _axis);
    if (length > 0) {
        SetNormalizedValue((At(GetLocalPosition(event, *way), _axis) - At(Vector2{rect.x, rect.y}, _axis)) / length);
    }
}

void Scrollbar::VisitFields(FieldBinder& binder) {
    Selectable::VisitFields(binder);
    binder.Bind("axis, handle, changed", _axis, _handle, ValueChangedEvent);
}

void Scrollbar::OnEnabled() {
    Selectable::OnEnabled();
    ShowValue();
}

void Scrollbar::SetValue(float value) {
    const float old = _value;
    SetValueWithoutNotify(value);
    if (_value != old) {
        RaiseGuarded("Scrollbar", ValueChangedEvent, _value);
    }
}

void Scrollbar::SetValueWithoutNotify(float value) {
    _value = std::clamp(value, 0.0f, 1.0f);
    ShowValue();
}

void Scrollbar::SetSize(float share) {
    _size = std::clamp(share, 0.0f, 1.0f);
    ShowValue();
}

void Scrollbar::ShowValue() {
    if (_handle) {
        const float start = _value * (1 - _size);
        Stretch(*_handle, _axis, start, start + _size);
    }
}

void Scrollbar::OnDrag(PointerEvent& event) {
    const float way = At(GetRectTransform().GetSize(), _axis) * (1 - _size);
    if (IsInteractable() && way > 0) {
        PointerEvent before = event;
        before.position -= event.delta;
        const Vector2 moved =
            GetLocalPosition(event, GetRectTransform()) - GetLocalPosition(before, GetRectTransform());
        SetValue(_value + At(moved, _axis) / way);
    }
}

} // namespace engine
