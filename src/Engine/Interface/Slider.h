#pragma once

#include "Engine/Interface/Selectable.h"

namespace engine {

// A value that is set by dragging a handle. The fill and the handle are moved by their anchors within their parents.
class Slider : public Selectable, public IPotentialDragHandler, public IDragHandler {
public:
    void VisitFields(FieldBinder& binder) override;

    float GetValue() const { return _value; }
    void SetValue(float value);
    void SetValueWithoutNotify(float value);
    float GetNormalizedValue() const; // from 0 to 1
    void SetNormalizedValue(float share) { SetValue(_minValue + (_maxValue - _minValue) * share); }
    Event<float> ValueChangedEvent;

    void OnPointerDown(PointerEvent& event) override;
    void OnPotentialDrag(PointerEvent& event) override { event.usesDragThreshold = false; }
    void OnDrag(PointerEvent& event) override { Follow(event); }

protected:
    void OnEnabled() override;

private:
    void Follow(const PointerEvent& event);
    void ShowValue();

    float _minValue = 0, _maxValue = 1, _value = 0;
    bool _usesWholeNumbers = false;
    Axis _axis = Axis::Horizontal;
    OptionalRef<RectTransform> _fill, _handle;
};

// Shows which part of something longer is seen. Its handle takes that share of its parent.
class Scrollbar : public Selectable, public IPotentialDragHandler, public IDragHandler {
public:
    void VisitFields(FieldBinder& binder) override;

    float GetValue() const { return _value; } // 0 is left or at the bottom
    void SetValue(float value);
    void SetValueWithoutNotify(float value);
    float GetSize() const { return _size; }
    void SetSize(float share);
    Event<float> ValueChangedEvent;

    void OnPotentialDrag(PointerEvent& event) override { event.usesDragThreshold = false; }
    void OnDrag(PointerEvent& event) override;

protected:
    void OnEnabled() override;

private:
    void ShowValue();

    float _value = 0;
    float _size = 0.2f;
    Axis _axis = Axis::Vertical;
    OptionalRef<RectTransform> _handle;
};

} // namespace engine
