#pragma once

#include "Engine/Interface/Selectable.h"

namespace engine {

// A value from 0 to 1 that is dragged along an axis.
class DraggedValue : public Selectable, public IPotentialDragHandler, public IDragHandler {
public:
    float GetValue() const { return _value; }
    void SetValue(float value);
    void SetValueWithoutNotify(float value);
    Event<float> ValueChangedEvent;

    void OnPotentialDrag(PointerEvent& event) override { event.usesDragThreshold = false; }

protected:
    void OnEnabled() override;
    virtual void ShowValue() = 0;

    float _value = 0;
    Axis _axis = Axis::Horizontal;
    OptionalRef<RectTransform> _handle;
};

// Its fill and its handle are moved by their anchors within their parents.
class Slider : public DraggedValue {
public:
    void VisitFields(FieldBinder& binder) override;

    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override { Follow(event); }

private:
    void Follow(const PointerEvent& event);
    void ShowValue() override;

    OptionalRef<RectTransform> _fill;
};

// Shows which part of something longer is seen: 0 is left or at the bottom. Its handle takes that share of its parent.
class Scrollbar : public DraggedValue {
public:
    Scrollbar() { _axis = Axis::Vertical; }
    void VisitFields(FieldBinder& binder) override;

    float GetSize() const { return _size; }
    void SetSize(float share);

    void OnDrag(PointerEvent& event) override;

private:
    void ShowValue() override;

    float _size = 0.2f;
};

} // namespace engine
