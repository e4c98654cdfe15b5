/*
 * Turns a click of the left mouse button or a submit into ClickedEvent; both go through Click,
 * which drops them while the button is disabled or not interactable.
 */
#include "Engine/Interface/Button.h"

namespace engine {

void Button::VisitFields(FieldBinder& binder) {
    Selectable::VisitFields(binder);
    binder.Bind("clicked, leadsOn", ClickedEvent, _leadsOn);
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

} // namespace engine
