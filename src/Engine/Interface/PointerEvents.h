#pragma once

#include "Engine/Base/Log.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/SceneObject.h"

#include <cstdint>
#include <type_traits>
#include <vector>

namespace engine {

class RectTransform;

// What lies under a place on the screen.
struct RaycastHit {
    Ref<SceneObject> object;
    Vector3 worldPosition;

    explicit operator bool() const { return bool(object); }
};

// What one finger or mouse button is doing. Handlers may change it: to take over a press, for example, an object makes
// itself the pressed and the dragged one.
struct PointerEvent {
    std::int64_t pointerId = 0; // of a finger, or one of the mouse's below 0
    MouseButton button = MouseButton::Left;
    Vector2 position; // on the screen, in pixels
    Vector2 delta;
    Vector2 wheel;
    RaycastHit hit; // under the pointer now

    // Since it went down:
    Vector2 pressPosition;
    RaycastHit pressHit;
    double pressTime = 0;
    Ref<SceneObject> pressedObject; // hears when it goes up again
    Ref<SceneObject> clickedObject; // hears the click if it goes up on the same object
    Ref<SceneObject> draggedObject;
    bool isDown = false;
    bool isDragging = false;
    bool isEligibleForClick = false;
    bool canLongPress = false; // if it is held
    bool usesDragThreshold = true;

    std::vector<Ref<SceneObject>> enteredObjects; // the one it is on, and those above it
};

// Where the pointer is, in the element's own space.
Vector2 GetLocalPosition(const PointerEvent& event, const RectTransform& element);

// The things that components can hear of pointers. Each goes to the nearest object, from the one that was hit upwards,
// with a component for it; enter and exit go to all of them.
struct IPointerEnterHandler {
    virtual ~IPointerEnterHandler() = default;
    virtual void OnPointerEnter(PointerEvent& event) = 0;
};
struct IPointerExitHandler {
    virtual ~IPointerExitHandler() = default;
    virtual void OnPointerExit(PointerEvent& event) = 0;
};
struct IPointerDownHandler {
    virtual ~IPointerDownHandler() = default;
    virtual void OnPointerDown(PointerEvent& event) = 0;
};
struct IPointerUpHandler {
    virtual ~IPointerUpHandler() = default;
    virtual void OnPointerUp(PointerEvent& event) = 0;
};
struct IPointerClickHandler {
    virtual ~IPointerClickHandler() = default;
    virtual void OnPointerClick(PointerEvent& event) = 0;
};
// Held down without moving. The click still follows.
struct ILongPressHandler {
    virtual ~ILongPressHandler() = default;
    virtual void OnLongPress(PointerEvent& event) = 0;
};
// Went down on something that can be dragged. Comes before it is known whether it will be, and before anything is
// pressed: if the event isn't eligible for a click any more, nothing is.
struct IPotentialDragHandler {
    virtual ~IPotentialDragHandler() = default;
    virtual void OnPotentialDrag(PointerEvent& event) = 0;
};
struct IBeginDragHandler {
    virtual ~IBeginDragHandler() = default;
    virtual void OnBeginDrag(PointerEvent& event) = 0;
};
struct IDragHandler {
    virtual ~IDragHandler() = default;
    virtual void OnDrag(PointerEvent& event) = 0;
};
struct IEndDragHandler {
    virtual ~IEndDragHandler() = default;
    virtual void OnEndDrag(PointerEvent& event) = 0;
};
struct IScrollHandler {
    virtual ~IScrollHandler() = default;
    virtual void OnScroll(PointerEvent& event) = 0;
};

// Those for the object that the event system has selected.
struct ISelectHandler {
    virtual ~ISelectHandler() = default;
    virtual void OnSelect() = 0;
    virtual void OnDeselect() = 0;
};
struct ISubmitHandler {
    virtual ~ISubmitHandler() = default;
    virtual void OnSubmit() = 0;
};

// The nearest object upwards with an active component of that kind, or null.
template <class Handler>
SceneObject* FindHandler(SceneObject* object) {
    for (; object; object = object->GetParent()) {
        for (const auto& component : object->GetComponents()) {
            if (component->IsActiveAndEnabled() && dynamic_cast<Handler*>(component.get())) {
                return object;
            }
        }
    }
    return nullptr;
}

// The one that a tap on the object would go to, or null.
SceneObject* FindTapped(SceneObject* object);

// Calls all active components of that kind on one object. Returns whether there was one.
template <class Handler, class... A>
bool Send(const Ref<SceneObject>& object, void (Handler::*method)(A...), std::type_identity_t<A>... arguments) {
    std::vector<Ref<Handler>> handlers;
    if (object) {
        for (const auto& component : object->GetComponents()) {
            if (auto* handler = component->IsActiveAndEnabled() ? dynamic_cast<Handler*>(component.get()) : nullptr) {
                handlers.emplace_back(handler, *component);
            }
        }
    }
    for (const auto& handler : handlers) {
        if (handler) {
            Guard(object ? object->GetName() : "", [&] { (handler.Get()->*method)(arguments...); });
        }
    }
    return !handlers.empty();
}

} // namespace engine
