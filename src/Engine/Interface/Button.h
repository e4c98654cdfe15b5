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

} // namespace engine
