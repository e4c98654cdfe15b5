/*
 * Shows locks in two ways: one view switches a lock and a timer icon and runs their tweeners, the
 * other chooses from a LockState which of its objects are active.
 */
#include "Views/UI/Widgets/LockIconViews.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Tweens/Tweener.h"

namespace vtl {

void LockIconView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _lockIcon, _timerIcon, _lockTweener, _timerTweener);
}

void LockIconView::Show(bool showTimer, bool animated) {
    Set(true, showTimer, animated);
}

void LockIconView::Set(bool showLock, bool showTimer, bool animated) {
    _lockIcon->SetActive(showLock);
    _timerIcon->SetActive(showTimer);
    // Without animation both tweeners are stopped and put back to their start, whether their icon
    // shows or not.
    _lockTweener->PlayOrStop(animated);
    _timerTweener->PlayOrStop(animated);
}

void AnimatedLockIconView::Show(LockState state) {
    _root->SetActive(state != LockState::Unlocked);
    // Unlocking still shows the locked object; only UnlockedAnimation replaces it with the other
    // one.
    _lockedRoot->SetActive(state == LockState::Locked || state == LockState::Unlocking);
    _unlockAnimationRoot->SetActive(state == LockState::UnlockedAnimation);
}

void AnimatedLockIconView::Hide() {
    _root->SetActive(false);
}

} // namespace vtl
