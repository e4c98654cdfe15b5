#pragma once

#include "Engine/Scene/Component.h"

namespace vtl {

class Tweener;

// A padlock, with a small clock while time is what opens it.
class LockIconView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Show(bool showTimer, bool animated);
    void Hide() { Set(false, false, false); }

private:
    void Set(bool showLock, bool showTimer, bool animated);

    engine::Ref<engine::SceneObject> _lockIcon, _timerIcon;
    engine::Ref<Tweener> _lockTweener, _timerTweener;
};

ENUM(LockState, Locked, Unlocking, UnlockedAnimation, Unlocked)

// A padlock that springs open.
class AnimatedLockIconView : public engine::Component {
public:
    FIELDS(engine::Component, _root, _lockedRoot, _unlockAnimationRoot)

    void Show(LockState state);
    void Hide();

private:
    engine::Ref<engine::SceneObject> _root, _lockedRoot, _unlockAnimationRoot;
};

} // namespace vtl
