#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Component.h"

namespace vtl {

class Tweener;

// None: neither shown nor hidden so far.
ENUM(VisibilityStatus, None, Hidden, AnimatingToShow, Showing, AnimatingToHide)

// Shows its object by playing a tweener, and hides it by playing that backwards; without one it switches at once. A
// change of mind in the middle jumps to the end.
class VisibilityStateMachine : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, Show, Hide)

    VisibilityStatus GetVisibilityState() const { return _visibilityState; }
    bool IsVisible() const;

    void Show();
    void Hide();
    void ShowInstant();
    void HideInstant();
    void Toggle(bool visible, bool instant = false);

    engine::Event<VisibilityStatus> VisibilityStateChangedEvent;

protected:
    // Derived classes that override these call them too.
    void OnCreated() override;
    void OnDisabled() override;

    virtual void OnStateChanged(VisibilityStatus status) {}
    virtual void OnShown() {}
    virtual void OnHidden() {}

private:
    void Animate(VisibilityStatus status);
    void SetState(VisibilityStatus status);
    void OnFinishedPlaying(Tweener& tweener);

    engine::OptionalRef<Tweener> _tweener;
    VisibilityStatus _visibilityState = VisibilityStatus::None;
};

} // namespace vtl
