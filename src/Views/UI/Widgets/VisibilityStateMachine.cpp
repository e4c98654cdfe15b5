/*
 * Keeps one visibility state and drives the object's active flag, an optional tweener, the virtual
 * hooks and the event from it. Show() and Hide() either start an animation or settle at once, and
 * the end of an animation settles through the same instant methods. Listeners may change the state
 * while they are being told of it, so the callers look at it again after SetState().
 */
#include "Views/UI/Widgets/VisibilityStateMachine.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Tweens/Tweener.h"

#include <utility>

namespace vtl {

void VisibilityStateMachine::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _tweener);
}

void VisibilityStateMachine::OnCreated() {
    if (_tweener) {
        _tweener->FinishedPlayingEvent.Subscribe(this, &VisibilityStateMachine::OnFinishedPlaying);
    }
}

void VisibilityStateMachine::OnDisabled() {
    // An object switched off from outside is settled as hidden. HideInstant() sets Hidden before
    // it deactivates the object, so its own deactivation doesn't come in here again.
    if (!IsDestroyed() && _visibilityState != VisibilityStatus::Hidden) {
        HideInstant();
    }
}

bool VisibilityStateMachine::IsVisible() const {
    return _visibilityState == VisibilityStatus::AnimatingToShow || _visibilityState == VisibilityStatus::Showing;
}

void VisibilityStateMachine::Show() {
    if (IsVisible()) {
        return;
    }
    if (!_tweener || _visibilityState == VisibilityStatus::AnimatingToHide) {
        ShowInstant();
    } else {
        GetObject().SetActive(true);
        Animate(VisibilityStatus::AnimatingToShow);
    }
}

void VisibilityStateMachine::Hide() {
    if (_visibilityState == VisibilityStatus::Hidden || _visibilityState == VisibilityStatus::AnimatingToHide) {
        return;
    }
    // On an inactive object the animation would never end.
    if (!_tweener || _visibilityState == VisibilityStatus::AnimatingToShow || !GetObject().IsActiveInHierarchy()) {
        HideInstant();
    } else {
        Animate(VisibilityStatus::AnimatingToHide);
    }
}

void VisibilityStateMachine::Animate(VisibilityStatus status) {
    SetState(status);
    if (_visibilityState != status) {
        return; // a listener has decided otherwise
    }
    if (status == VisibilityStatus::AnimatingToShow) {
        _tweener->PlayFromStart();
    } else {
        _tweener->PlayReverseFromEnd();
    }
}

void VisibilityStateMachine::ShowInstant() {
    if (_tweener) {
        _tweener->StopAndReset(true);
    }
    GetObject().SetActive(true);
    SetState(VisibilityStatus::Showing);
    // OnShown() is left out if a listener has hidden the object during SetState().
    if (_visibilityState == VisibilityStatus::Showing) {
        OnShown();
    }
}

void VisibilityStateMachine::HideInstant() {
    if (_tweener) {
        _tweener->StopAndReset(false);
    }
    // Told before the object goes inactive, so a listener that calls Show() here keeps it active
    // and OnHidden() is skipped.
    SetState(VisibilityStatus::Hidden);
    if (_visibilityState == VisibilityStatus::Hidden) {
        GetObject().SetActive(false);
        OnHidden();
    }
}

void VisibilityStateMachine::Toggle(bool visible, bool instant) {
    if (instant) {
        visible ? ShowInstant() : HideInstant();
    } else {
        visible ? Show() : Hide();
    }
}

void VisibilityStateMachine::SetState(VisibilityStatus status) {
    // Stored before anyone is told, and an unchanged state tells nobody. The event carries the
    // member, not the argument, since OnStateChanged() may have moved on already.
    if (std::exchange(_visibilityState, status) != status) {
        OnStateChanged(status);
        VisibilityStateChangedEvent.Raise(_visibilityState);
    }
}

void VisibilityStateMachine::OnFinishedPlaying(Tweener& tweener) {
    Toggle(!tweener.IsPlaybackReversed(), true);
}

} // namespace vtl
