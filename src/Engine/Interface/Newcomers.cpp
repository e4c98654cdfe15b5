#include "Engine/Interface/Newcomers.h"

#include "Engine/Interface/Button.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <limits>

namespace engine {
namespace {

constexpr double SecondsUntilSeen = 0.6;
constexpr double SecondsOfDoubleTap = 0.25;
constexpr double SecondsUntilNextTap = 2;
constexpr double Never = -std::numeric_limits<double>::infinity();
constexpr double NotYet = std::numeric_limits<double>::infinity();

SceneObject* FindTappedInInterface(const RaycastHit& hit) {
    SceneObject* tapped = FindTapped(hit.object.Get());
    return tapped && Newcomers::IsOfInterface(*tapped) ? tapped : nullptr;
}

bool LeadsOn(const SceneObject* object) {
    const auto* button = object ? object->GetComponent<Button>() : nullptr;
    return button && button->LeadsOn();
}

double GetNow() {
    return Application::Get().GetTime().unscaled;
}

// In pixels. Those of a coarse screen are wide enough for one to slip by some.
float GetFingerWidth() {
    constexpr float LeastPixels = 50, Inches = 0.3f;
    return std::max(LeastPixels, Inches * Application::Get().GetDevice().GetFacts().dotsPerInch);
}

} // namespace

Newcomers& Newcomers::Get() {
    return Application::Get().GetService<Newcomers>();
}

void Newcomers::Add(SceneObject& object) {
    _newcomers.emplace_back(&object, NotYet);
}

bool Newcomers::Has(const SceneObject* object) const {
    return std::ranges::any_of(_newcomers, [object](const auto& entry) {
        const SceneObject* inner = GetNow() - entry.second < SecondsUntilSeen ? object : nullptr;
        while (inner && inner != entry.first.Get()) {
            inner = inner->GetParent();
        }
        return inner != nullptr;
    });
}

bool Newcomers::IsMistaken(Vector2 place, const SceneObject* object) const {
    const double sincePress = GetNow() - _lastPressTime;
    if (object && !IsOfInterface(*object)) {
        return _hasPressedInterface && sincePress < SecondsUntilSeen &&
               (place - _lastPress).GetLength() < GetFingerWidth();
    }
    const bool isExpected =
        _hasLedOn && LeadsOn(object) && sincePress >= SecondsOfDoubleTap && sincePress < SecondsUntilNextTap;
    return Has(object) && !isExpected;
}

bool Newcomers::IsOfInterface(const SceneObject& object) {
    const auto* rect = object.GetComponent<RectTransform>();
    return rect && rect->GetCanvas() && rect->GetCanvas()->IsOnScreen();
}

void Newcomers::Look() {
    std::erase_if(_newcomers, [](const auto& entry) { return GetNow() - entry.second >= SecondsUntilSeen; });
    for (auto& [object, since] : _newcomers) {
        since = std::min(since, GetNow());
    }
    if (GetNow() - _lastPressTime >= SecondsUntilNextTap) {
        return;
    }
    const auto hits = EventSystem::Raycast(_lastPress);
    SceneObject* tapped = hits.empty() ? nullptr : FindTappedInInterface(hits.front());
    if (std::exchange(_nextTapped, tapped) != tapped && tapped && _lastTapped != tapped) {
        Add(*tapped);
    }
}

void Newcomers::OnPressed(const PointerEvent& event) {
    _lastPress = event.position;
    _lastTapped = _nextTapped = FindTappedInInterface(event.hit);
    _lastPressTime = GetNow();
    _hasPressedInterface = bool(_lastTapped);
    _hasLedOn = LeadsOn(_lastTapped.Get());
}

void Newcomers::OnDragged() {
    _lastPressTime = Never;
}

void Newcomers::OnHidden(const SceneObject& object) {
    for (Ref<SceneObject>* tapped : {&_lastTapped, &_nextTapped}) {
        if (*tapped == &object) {
            *tapped = nullptr;
        }
    }
}

} // namespace engine
