#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Interface/InterfaceElement.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/Screens/Tutorials/TutorialTarget.h"

namespace vtl {

// Both fill the screen and move their `hand` about on it. If a target goes, the hand stays where it was.

// Where the hand stands. Where there is no room above, it stands below.
enum class PointerSide { Above, Below, Beside };

// Shows where to tap, and leaves what is there in sight.
class TutorialPointer : public engine::InterfaceElement {
public:
    FIELDS(engine::InterfaceElement, _hand, _depth, _length)

    void Show(TutorialTarget target, PointerSide side = PointerSide::Above);
    void Hide() { GetObject().SetActive(false); }
    const TutorialTarget& GetTarget() const { return _target; }

protected:
    void OnLateUpdate() override;

private:
    void PlaceHand(engine::Vector2 tip, float degrees);

    engine::Ref<engine::RectTransform> _hand; // its tip is its pivot
    float _depth = 12;                        // how far it reaches over the target's edge
    float _length = 120;

    TutorialTarget _target;
    PointerSide _side = PointerSide::Above;
};

// Shows a stroke from one target to another, again and again.
class TutorialSwipingPointer : public engine::InterfaceElement {
public:
    FIELDS(engine::InterfaceElement, _hand, _moveSpeed, _loopDelay, _moveCurve)

    void Show(TutorialTarget from, TutorialTarget to);
    void Hide() { GetObject().SetActive(false); }
    float GetShare() const; // of the way, at this moment
    const TutorialTarget& GetFrom() const { return _from; }
    const TutorialTarget& GetTo() const { return _to; }

protected:
    void OnLateUpdate() override;

private:
    engine::Ref<engine::RectTransform> _hand;
    float _moveSpeed = 1;     // seconds for a stroke
    float _loopDelay = 0.66f; // half of it at each end
    engine::AnimationCurve _moveCurve = engine::AnimationCurve::EaseInOut(0, 0, 1, 1);

    TutorialTarget _from, _to;
    float _time = 0;
};

} // namespace vtl
