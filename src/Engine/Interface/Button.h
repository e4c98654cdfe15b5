#pragma once

#include "Engine/Interface/Selectable.h"

namespace engine {

// In templates: <Button clicked="OnCloseClicked"/>, with a method of the nearest component above that has it.
class Button : public Selectable, public IPointerClickHandler, public ISubmitHandler {
public:
    void VisitFields(FieldBinder& binder) override;

    Event<> ClickedEvent;

    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit() override;

protected:
    // If it can be used at the moment.
    void Click();
};

// On or off.
class Toggle : public Selectable, public IPointerClickHandler, public ISubmitHandler {
public:
    void VisitFields(FieldBinder& binder) override;

    bool IsOn() const { return _isOn; }
    void SetOn(bool on);
    void SetOnWithoutNotify(bool on);
    Event<bool> ValueChangedEvent;

    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit() override;

protected:
    void OnEnabled() override;

private:
    bool _isOn = false;
    OptionalRef<SceneObject> _onRoot;  // shown while it is on
    OptionalRef<SceneObject> _offRoot; // and while it is off
};

} // namespace engine
