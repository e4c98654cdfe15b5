#include "Engine/Interface/Button.h"

namespace engine {

void Button::VisitFields(FieldBinder& binder) {
    Selectable::VisitFields(binder);
    binder.Bind("clicked", ClickedEvent);
}

void Button::OnPointerClick(PointerEvent& event) {
    if (event.button == MouseButton::Left) {
        Click();
    }
}

void Button::OnSubmit() {
    Click();
}

void Button::Click() {
    if (IsActiveAndEnabled() && IsInteractable()) {
        RaiseGuarded("Button", ClickedEvent);
    }
}

void Toggle::VisitFields(FieldBinder& binder) {
    Selectable::VisitFields(binder);
    binder.Bind("isOn, onRoot, offRoot, changed", _isOn, _onRoot, _offRoot, ValueChangedEvent);
}

void Toggle::OnEnabled() {
    Selectable::OnEnabled();
    SetOnWithoutNotify(_isOn);
}

void Toggle::SetOn(bool on) {
    if (_isOn != on) {
        SetOnWithoutNotify(on);
        RaiseGuarded("Toggle", ValueChangedEvent, on);
    }
}

void Toggle::SetOnWithoutNotify(bool on) {
    _isOn = on;
    if (_onRoot) {
        _onRoot->SetActive(on);
    }
    if (_offRoot) {
        _offRoot->SetActive(!on);
    }
}

void Toggle::OnPointerClick(PointerEvent& event) {
    if (event.button == MouseButton::Left) {
        OnSubmit();
    }
}

void Toggle::OnSubmit() {
    if (IsActiveAndEnabled() && IsInteractable()) {
        SetOn(!_isOn);
    }
}

} // namespace engine
