#pragma once

#include "Engine/Interface/PointerEvents.h"

#include <limits>
#include <utility>
#include <vector>

namespace engine {

// What has just come in sight. For about half a second none of it can be pressed: a finger that is already on its way
// means what was there before. Dragging works at once.
//
// Whoever taps through what is told or given expects the next button that only leads on (Button::LeadsOn): after
// another one of its kind it waits no longer than a double tap takes. The same holds for those of a popup that the
// player has just opened with a tap elsewhere, such as its cross.
//
// What costs something dear (Button::Pays) is asked for only by who has seen it. If it has come to the place of the
// last press, it refuses the first one for some seconds, and says so: "did it take?" means something else, too.
//
// Whatever comes under the finger that has just tapped is noticed by itself, however it got there. Everything else that
// nobody expects is announced: a popup, or a card that takes another one's place.
//
// No time helps where minutes lie between two taps, so each button has its place: one that may be absent from its row
// leaves a gap (LayoutElement::KeepsPlace), and whatever pays, throws away or closes has 30 units around it, which are
// 2 mm on a small phone.
class Newcomers {
public:
    static Newcomers& Get();

    // The object with all below it appeared, was uncovered, or means something else from now on.
    void Add(SceneObject& object);
    // Whether it, or something above it, is new.
    bool Has(const SceneObject* object) const;
    bool IsEmpty() const;
    // Whether a press that would go to the object there means something else: the object is new, stands in the world
    // where the press before met the interface, or costs something dear where that met something else.
    bool IsMistaken(Vector2 place, const SceneObject* object) const;
    // Whether what was pressed means something else by now.
    bool HasChanged(const PointerEvent& event) const;

    // Nothing in the world is new: balloons are tapped away one after the other.
    static bool IsOfInterface(const SceneObject& object);

    // Told by the pointer module: once a frame before anything is pressed, and of each press and each drag.
    void Look();
    void OnPressed(const PointerEvent& event);
    void OnMistaken(SceneObject* object);
    void OnDragged();
    // Told by whatever can be tapped: it may come back as something else within the frame.
    void OnHidden(const SceneObject& object);

private:
    double GetArrival(const SceneObject* object) const;
    bool IsNearLastPress(Vector2 place, float share = 1) const; // within that share of a finger's width
    bool IsExpected(Vector2 place, const SceneObject* object) const;
    bool IsUnasked(Vector2 place, const SceneObject* object) const;

    std::vector<std::pair<Ref<SceneObject>, double>> _newcomers; // and since when they are seen
    Vector2 _lastPress;
    double _lastPressTime = -std::numeric_limits<double>::infinity();
    bool _hasPressedInterface = false;
    bool _hasLedOn = false;
    Ref<SceneObject> _lastTapped;
    Ref<SceneObject> _nextTapped; // who would take a tap at the same place now
    Ref<SceneObject> _refused;    // has said that it costs something: the next press is meant
};

} // namespace engine
