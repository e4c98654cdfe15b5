/*
 * Decides whether a press was meant for what is now under the finger. It keeps a list of objects
 * with the time each was first seen, and beside it the place, time and target of the last press.
 * Look starts the clocks of new entries and notices when something else has come to that place, so
 * it must run before presses are judged. IsMistaken judges by these records, OnPressed renews
 * them, and OnMistaken lets a paying button refuse.
 */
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
constexpr double SecondsUntilForgotten = 3; // where the finger was, by who has tapped there
constexpr double SecondsUntilRead = 2;      // what a known button costs next
constexpr double SecondsOfOpening = 0.3;
constexpr double SecondsUntilNoticed = 0.4; // that a press was refused: who is quicker hammers, and doesn't look
// As the time of an event, this makes every span since then infinite, so tests for "less than some
// seconds ago" fail without a special case.
constexpr double Never = -std::numeric_limits<double>::infinity();
constexpr double NotYet = std::numeric_limits<double>::infinity();

SceneObject* FindTappedInInterface(const RaycastHit& hit) {
    SceneObject* tapped = FindTapped(hit.object.Get());
    return tapped && Newcomers::IsOfInterface(*tapped) ? tapped : nullptr;
}

Button* FindButton(const SceneObject* object) {
    return object ? object->GetComponent<Button>() : nullptr;
}

bool LeadsOn(const SceneObject* object) {
    const auto* button = FindButton(object);
    return button && button->LeadsOn();
}

double GetNow() {
    return Application::Get().GetTime().unscaled;
}

// In pixels. Those of a coarse screen are wide enough for one to slip by some.
float GetFingerWidth() {
    // At 400 dots per inch this gives 120 pixels; at 96 it would be about 29, so the 50 count.
    constexpr float LeastPixels = 50, Inches = 0.3f;
    return std::max(LeastPixels, Inches * Application::Get().GetDevice().GetFacts().dotsPerInch);
}

constexpr float ShareOfSameTap = 0.67f; // so far apart two taps are that mean the same thing

} // namespace

Newcomers& Newcomers::Get() {
    return Application::Get().GetService<Newcomers>();
}

void Newcomers::Add(SceneObject& object) {
    // The clock starts only with the next Look. Until then the time since is negative, so the
    // object counts as new.
    _newcomers.emplace_back(&object, NotYet);
}

// When it, or something above it, came last.
double Newcomers::GetArrival(const SceneObject* object) const {
    double arrival = Never;
    for (const auto& [newcomer, since] : _newcomers) {
        const SceneObject* inner = object;
        // Runs off the top and leaves null if the newcomer is neither the object nor above it. A
        // null object thus has never arrived.
        while (inner && inner != newcomer.Get()) {
            inner = inner->GetParent();
        }
        arrival = inner ? std::max(arrival, since) : arrival;
    }
    return arrival;
}

bool Newcomers::Has(const SceneObject* object) const {
    return GetNow() - GetArrival(object) < SecondsUntilSeen;
}

bool Newcomers::IsEmpty() const {
    // Entries stay in the list for longer than they count as new, because IsUnasked still needs
    // their times.
    return std::ranges::none_of(_newcomers,
                                [](const auto& entry) { return GetNow() - entry.second < SecondsUntilSeen; });
}

bool Newcomers::IsNearLastPress(Vector2 place, float share) const {
    return _lastPressTime != Never && (place - _lastPress).GetLength() < GetFingerWidth() * share;
}

bool Newcomers::IsMistaken(Vector2 place, const SceneObject* object) const {
    if (object && !IsOfInterface(*object)) {
        return _hasPressedInterface && GetNow() - _lastPressTime < SecondsUntilSeen && IsNearLastPress(place);
    }
    return (Has(object) && !IsExpected(place, object)) || IsUnasked(place, object);
}

bool Newcomers::IsExpected(Vector2 place, const SceneObject* object) const {
    const double sincePress = GetNow() - _lastPressTime, opening = GetArrival(object) - _lastPressTime;
    // A popup that opens 0.1 seconds after a press can be closed by a tap elsewhere 0.4 seconds
    // after that press, although it is still new.
    const bool wasOpened = !IsNearLastPress(place) && opening >= 0 && opening < SecondsOfOpening;
    const bool hasLedOn = _hasLedOn || LeadsOn(_lastTapped.Get());
    return LeadsOn(object) && (hasLedOn || wasOpened) && sincePress >= SecondsOfDoubleTap &&
           sincePress < SecondsUntilNextTap;
}

bool Newcomers::IsUnasked(Vector2 place, const SceneObject* object) const {
    const auto* button = FindButton(object);
    if (!button || !button->Pays() || _refused == object || !IsNearLastPress(place, ShareOfSameTap)) {
        return false;
    }
    const double arrival = GetArrival(object);
    // If the button itself was tapped last and has changed since, the shorter time is enough.
    return arrival > _lastPressTime &&
           GetNow() - arrival < (_lastTapped == object ? SecondsUntilRead : SecondsUntilForgotten);
}

bool Newcomers::HasChanged(const PointerEvent& event) const {
    return GetArrival(event.clickedObject.Get()) > event.pressTime && !LeadsOn(event.clickedObject.Get());
}

bool Newcomers::IsOfInterface(const SceneObject& object) {
    const auto* rect = object.GetComponent<RectTransform>();
    return rect && rect->GetCanvas() && rect->GetCanvas()->IsOnScreen();
}

void Newcomers::Look() {
    std::erase_if(_newcomers, [](const auto& entry) { return GetNow() - entry.second >= SecondsUntilForgotten; });
    for (auto& [object, since] : _newcomers) {
        since = std::min(since, GetNow());
    }
    if (GetNow() - _lastPressTime >= SecondsUntilForgotten) {
        return;
    }
    const auto hits = EventSystem::Raycast(_lastPress);
    SceneObject* tapped = hits.empty() ? nullptr : FindTappedInInterface(hits.front());
    // Acts only on a change, or an object that stays there would be added anew each frame. What
    // was itself pressed last is left out.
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
    _refused = nullptr;
}

void Newcomers::OnMistaken(SceneObject* object) {
    auto* button = FindButton(object);
    if (!button || !button->Pays() || !button->IsInteractable()) {
        return;
    }
    button->ShowRefusal();
    // Pressing again within 0.4 seconds restarts the clock, so hammering never gets through. A
    // press after 0.5 seconds is still too early, but restarts nothing, and the button is free 0.1
    // seconds later.
    if (_refused != object || GetNow() - GetArrival(object) < SecondsUntilNoticed) {
        _refused = object;
        Add(*object);
    }
}

void Newcomers::OnDragged() {
    // Without a last press, nothing is near it or expected after it, and Look stops watching its
    // place.
    _lastPressTime = Never;
}

void Newcomers::OnHidden(const SceneObject& object) {
    for (Ref<SceneObject>* tapped : {&_lastTapped, &_nextTapped}) {
        // Once forgotten, the same object looks like a change to Look when it returns, and is
        // added as new.
        if (*tapped == &object) {
            *tapped = nullptr;
        }
    }
}

} // namespace engine
