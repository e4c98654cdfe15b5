#pragma once

#include "Engine/Interface/Selectable.h"

namespace engine {

// In templates: <Button clicked="OnCloseClicked"/>, with a method of the nearest component above that has it.
//
// leadsOn="true" is for those that only go on with what is told, or collect what is there to be collected. A tap that
// pays, throws away or chooses must be meant: such a button is left to what Newcomers does for all.
class Button : public Selectable, public IPointerClickHandler, public ISubmitHandler {
public:
    void VisitFields(FieldBinder& binder) override;

    Event<> ClickedEvent;

    bool LeadsOn() const { return _leadsOn; }
    void SetLeadsOn(bool leadsOn) { _leadsOn = leadsOn; }
    // A tap costs something dear, at once and without a question: Newcomers keeps it from whoever doesn't mean it.
    bool Pays() const { return _pays; }
    void SetPays(bool pays) { _pays = pays; }
    virtual void ShowRefusal() {} // of a press that wasn't meant for it

    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit() override;

protected:
    // If it can be used at the moment.
    void Click();

private:
    bool _leadsOn = false;
    bool _pays = false;
};

} // namespace engine
