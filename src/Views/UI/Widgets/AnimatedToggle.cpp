/*
 * Shows a state with two texts, of which one is active, and a tweener that stands at its end for
 * on.
 */
#include "Views/UI/Widgets/AnimatedToggle.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Tweens/Tweener.h"

namespace vtl {

void AnimatedToggle::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _tweener, _onText, _offText);
}

void AnimatedToggle::Toggle(bool active, bool animated) {
    // Without animation it goes on even if nothing changed: _isActive begins as false, and a first
    // call with false still has to set the texts and the tweener.
    if (animated && active == _isActive) {
        return;
    }
    _isActive = active;
    _onText->SetActive(active);
    _offText->SetActive(!active);
    if (!animated) {
        _tweener->StopAndReset(active);
    } else if (active) {
        _tweener->PlayFromStart();
    } else {
        _tweener->PlayReverseFromEnd();
    }
}

} // namespace vtl
