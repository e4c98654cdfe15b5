/*
 * Lays a hand on one target, or moves it between two, in the element's own space. Both Show
 * methods store their targets, activate the object and place the hand at once through
 * OnLateUpdate, which from then on follows targets that move.
 */
#include "Views/Screens/Tutorials/TutorialPointers.h"

#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace vtl {

void TutorialPointer::Show(TutorialTarget target, PointerSide side) {
    _side = side;
    _target = std::move(target);
    GetObject().SetActive(true);
    OnLateUpdate();
}

void TutorialPointer::OnLateUpdate() {
    const auto target = _target.FindIn(GetRectTransform());
    if (!target) {
        return;
    }
    const engine::Rect& screen = GetRectTransform().GetRect();
    // At most half the target, so that the tip doesn't pass its middle: one 10 high gets a depth
    // of 5.
    const engine::Vector2 middle = target->GetCenter(),
                          depth = {std::min(_depth, target->width / 2), std::min(_depth, target->height / 2)};
    if (_side == PointerSide::Beside) {
        const bool isOnRight = target->GetRight() + _length <= screen.GetRight();
        PlaceHand({isOnRight ? target->GetRight() - depth.x : target->x + depth.x, middle.y}, isOnRight ? -90 : 90);
    } else if (_side == PointerSide::Above && target->GetTop() + _length <= screen.GetTop()) {
        PlaceHand({middle.x, target->GetTop() - depth.y}, 0);
    } else {
        // Also taken when there is no room above, without a test for room below.
        PlaceHand({middle.x, target->y + depth.y}, 180);
    }
}

void TutorialPointer::PlaceHand(engine::Vector2 tip, float degrees) {
    _hand->GetTransform().SetLocalPosition({tip.x, tip.y, 0});
    _hand->GetTransform().SetLocalDegrees({0, 0, degrees});
}

void TutorialSwipingPointer::Show(TutorialTarget from, TutorialTarget to) {
    _from = std::move(from);
    _to = std::move(to);
    _time = 0;
    GetObject().SetActive(true);
    OnLateUpdate();
}

float TutorialSwipingPointer::GetShare() const {
    // With a stroke of 1 and a delay of 0.66 the hand rests until 0.33, moves until 1.33 and rests
    // until 1.66.
    const float share = _moveCurve.Evaluate(std::clamp((_time - _loopDelay / 2) / _moveSpeed, 0.0f, 1.0f));
    return std::clamp(share, 0.0f, 1.0f);
}

void TutorialSwipingPointer::OnLateUpdate() {
    const auto from = _from.FindIn(GetRectTransform()), to = _to.FindIn(GetRectTransform());
    if (!from || !to) {
        return;
    }
    const auto place = from->GetCenter() + (to->GetCenter() - from->GetCenter()) * GetShare();
    _hand->GetTransform().SetLocalPosition({place.x, place.y, 0});
    // Unscaled, so the hand moves on even if the game's time is slowed or stopped.
    _time = std::fmod(_time + float(engine::Application::Get().GetTime().unscaledDelta), _moveSpeed + _loopDelay);
}

} // namespace vtl
