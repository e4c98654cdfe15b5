#include "Views/Screens/Tutorials/TutorialPointers.h"

#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace vtl {

void TutorialPointer::Show(TutorialTarget target, bool fromBelow) {
    _fromBelow = fromBelow;
    _target = std::move(target);
    GetObject().SetActive(true);
    OnLateUpdate();
}

void TutorialPointer::OnLateUpdate() {
    const auto target = _target.FindIn(GetRectTransform());
    if (!target) {
        return;
    }
    const engine::Vector2 middle = target->GetCenter();
    const engine::Rect& screen = GetRectTransform().GetRect();
    const float offset = std::min(_offset, target->height * 0.3f);
    const bool isAbove = !_fromBelow && middle.y + offset + _length <= screen.y + screen.height;
    _hand->GetTransform().SetLocalPosition({middle.x, middle.y + (isAbove ? offset : -offset), 0});
    _hand->GetTransform().SetLocalScale({1, isAbove ? 1.0f : -1.0f, 1});
}

void TutorialSwipingPointer::Show(TutorialTarget from, TutorialTarget to) {
    _from = std::move(from);
    _to = std::move(to);
    _time = 0;
    GetObject().SetActive(true);
    OnLateUpdate();
}

void TutorialSwipingPointer::OnLateUpdate() {
    const auto from = _from.FindIn(GetRectTransform()), to = _to.FindIn(GetRectTransform());
    if (!from || !to) {
        return;
    }
    const float share = _moveCurve.Evaluate(std::clamp((_time - _loopDelay / 2) / _moveSpeed, 0.0f, 1.0f));
    const auto place = from->GetCenter() + (to->GetCenter() - from->GetCenter()) * std::clamp(share, 0.0f, 1.0f);
    _hand->GetTransform().SetLocalPosition({place.x, place.y, 0});
    _time = std::fmod(_time + float(engine::Application::Get().GetTime().unscaledDelta), _moveSpeed + _loopDelay);
}

} // namespace vtl
