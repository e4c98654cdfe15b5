/*
 * Turns the frame's touches, mouse buttons, wheel and Enter key into handler calls on scene
 * objects. A touch or button has its PointerEvent in a map under its id; it is moved first, which
 * raycasts and sends exits and enters, and then pressed, held or released with that fresh hit.
 * Press chooses who may be dragged, clicked and pressed, Hold starts and continues drags and long
 * presses, and Release ends what those two began. A touch's event leaves the map when the touch
 * ends, while that of a mouse button stays, so that hovering carries on between frames.
 */
#include "Engine/Interface/PointerModule.h"

#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/Newcomers.h"
#include "Engine/Interface/Selectable.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <utility>

namespace engine {

void PointerModule::Process() {
    const Input& input = Application::Get().GetService<Input>();
    // Has to come before the pointers, since Press and Release ask Newcomers whether a tap is
    // mistaken or its target has changed.
    Newcomers::Get().Look();
    ProcessTouches(input);
    // The mouse rests while there are touches, and _lastMousePosition with it.
    if (input.GetTouches().empty()) {
        ProcessMouse(input);
    }
    ProcessKeys(input);
}

std::shared_ptr<PointerEvent> PointerModule::FindPointer(std::int64_t id) const {
    const auto found = _pointers.find(id);
    return found == _pointers.end() ? nullptr : found->second;
}

void PointerModule::ReleaseAll() {
    // The map is emptied before a handler runs: one that calls ReleaseAll again finds nothing, and
    // the events live on in the loop's own copy.
    for (const auto& [id, event] : std::exchange(_pointers, {})) {
        Release(*event, false);
        Enter(*event, nullptr);
    }
}

void PointerModule::ProcessTouches(const Input& input) {
    for (const Touch& touch : input.GetTouches()) {
        if (touch.phase == TouchPhase::Began) {
            // Starting at the touch's own position makes the first delta zero. An event left under
            // the same id is replaced.
            _pointers[touch.id] =
                std::make_shared<PointerEvent>(PointerEvent{.pointerId = touch.id, .position = touch.position});
        }
        // Holds a share of the event, so that it outlives a ReleaseAll from within a handler.
        const auto event = FindPointer(touch.id);
        // A touch that ReleaseAll let go of is still reported by the input, but stays without
        // effect until it begins anew.
        if (!event) {
            continue;
        }
        MoveTo(*event, touch.position);
        if (touch.phase == TouchPhase::Began) {
            // Relies on the order of TouchPhase: what comes before Ended is still down, and of the
            // rest only Ended itself can click.
            Press(*event);
        } else if (touch.phase < TouchPhase::Ended) {
            Hold(*event);
        } else {
            Release(*event, touch.phase == TouchPhase::Ended);
            Enter(*event, nullptr);
            _pointers.erase(touch.id);
        }
    }
}

void PointerModule::ProcessMouse(const Input& input) {
    for (const MouseButton button : EnumValues<MouseButton>()) {
        ProcessMouseButton(input, button);
    }
    if (input.GetWheel() != Vector2()) {
        // A passing event that is not kept in the map, so scrolling changes nothing about what is
        // entered or pressed.
        PointerEvent event{.pointerId = MouseId, .position = input.GetMousePosition(), .wheel = input.GetWheel()};
        const auto hits = EventSystem::Raycast(event.position);
        event.hit = hits.empty() ? RaycastHit() : hits.front();
        Send(Ref<SceneObject>(FindHandler<IScrollHandler>(event.hit.object.Get())), &IScrollHandler::OnScroll, event);
    }
    // Set after all buttons were processed, since the left one compares with the position of the
    // last pass.
    _lastMousePosition = input.GetMousePosition();
}

void PointerModule::ProcessMouseButton(const Input& input, MouseButton button) {
    const std::int64_t id = MouseId - int(button);
    auto pointer = FindPointer(id);
    // WentUp counts because the button is no longer held in that frame, and isDown because a
    // release may have gone unseen.
    const bool isActive = input.IsHeld(button) || input.WentUp(button) || (pointer && pointer->isDown);
    // One button is enough for hovering; otherwise an object would be entered once for each of
    // them.
    const bool hovers = button == MouseButton::Left && input.GetMousePosition() != _lastMousePosition;
    if (!isActive && !hovers) {
        return; // nothing lies elsewhere than before, as far as the mouse is concerned
    }
    if (!pointer) {
        pointer = _pointers[id] = std::make_shared<PointerEvent>(PointerEvent{.pointerId = id, .button = button});
    }
    PointerEvent& event = *pointer;
    MoveTo(event, input.GetMousePosition());
    if (input.WentDown(button)) {
        Press(event);
    } else if (input.WentUp(button)) {
        Release(event, true);
    } else if (event.isDown) {
        input.IsHeld(button) ? Hold(event) : Release(event, false); // the game was in the background
    }
}

// Enter submits the selected object only if that has a Selectable which reports being in front.
void PointerModule::ProcessKeys(const Input& input) {
    const EventSystem* system = EventSystem::GetCurrent();
    SceneObject* selected = system && input.WentDown(Key::Enter) ? system->GetSelectedObject() : nullptr;
    const auto* selectable = selected ? selected->GetComponent<Selectable>() : nullptr;
    if (selectable && selectable->IsInFront()) {
        Send(Ref<SceneObject>(selected), &ISubmitHandler::OnSubmit);
    }
}

void PointerModule::MoveTo(PointerEvent& event, Vector2 position) {
    // Needs the old position, so it comes first: from (100, 50) to (103, 54) the delta is (3, 4),
    // and zero for a pointer at rest.
    event.delta = position - event.position;
    event.position = position;
    const auto hits = EventSystem::Raycast(position);
    event.hit = hits.empty() ? RaycastHit() : hits.front();
    Enter(event, event.hit.object.Get());
}

// Compares the object and all its parents with those entered before. Going from one child to its
// sibling sends an exit to the first and an enter to the second, but nothing to their common
// parent. A null object leaves everything.
void PointerModule::Enter(PointerEvent& event, SceneObject* object) {
    std::vector<Ref<SceneObject>> entered;
    for (; object; object = object->GetParent()) {
        entered.emplace_back(object);
    }
    if (entered == event.enteredObjects) {
        return;
    }
    // The new list is in place before any handler runs, and the old one is a local copy, so a
    // handler that changes the event does not disturb the loops.
    const auto left = std::exchange(event.enteredObjects, entered);
    for (const auto& old : left) {
        if (std::ranges::find(entered, old) == entered.end()) {
            Send(old, &IPointerExitHandler::OnPointerExit, event);
        }
    }
    for (const auto& added : entered) {
        if (std::ranges::find(left, added) == left.end()) {
            Send(added, &IPointerEnterHandler::OnPointerEnter, event);
        }
    }
}

int PointerModule::GetDragThreshold() {
    const EventSystem* system = EventSystem::GetCurrent();
    return system ? system->GetDragThreshold() : 0;
}

void PointerModule::Press(PointerEvent& event) {
    event.isDown = true;
    event.isDragging = false;
    event.isEligibleForClick = true;
    event.canLongPress = false;
    event.usesDragThreshold = true;
    event.pressPosition = event.position;
    event.pressHit = event.hit;
    event.pressTime = Application::Get().GetTime().unscaled;

    SceneObject* hit = event.hit.object.Get();
    EventSystem* system = EventSystem::GetCurrent();
    // A press anywhere but on the selected object clears the selection. Nothing new is selected
    // here.
    if (system && FindHandler<ISelectHandler>(hit) != system->GetSelectedObject()) {
        system->SetSelectedObject(nullptr);
    }
    event.draggedObject = FindHandler<IDragHandler>(hit);
    // Sent before the click is prepared: if the event is no longer eligible afterwards, nobody is
    // chosen for click, press or long press. The dragged object stays chosen even then, and also
    // after a mistaken tap.
    Send(event.draggedObject, &IPotentialDragHandler::OnPotentialDrag, event);
    if (SceneObject* tapped = FindTapped(hit); Newcomers::Get().IsMistaken(event.position, tapped)) {
        Newcomers::Get().OnMistaken(tapped);
    } else if (event.isEligibleForClick) {
        event.canLongPress = true;
        event.clickedObject = FindHandler<IPointerClickHandler>(hit);
        event.pressedObject = FindHandler<IPointerDownHandler>(hit);
        Newcomers::Get().OnPressed(event);
    }
    Send(event.pressedObject, &IPointerDownHandler::OnPointerDown, event);
    // Hold compares this with the dragged object. If it stayed null, an object that takes clicks
    // and drags but no presses would lose its click as soon as it is dragged.
    if (!event.pressedObject) {
        event.pressedObject = event.clickedObject;
    }
}

void PointerModule::Hold(PointerEvent& event) {
    // Measured in a straight line from the press, not along the path: with a threshold of 10, a
    // pointer that is (6, 8) away has moved.
    const float distance = (event.position - event.pressPosition).GetLength();
    const bool hasMoved = distance >= float(GetDragThreshold());
    // Only a frame in which the pointer moves can begin a drag, so the first OnDrag follows
    // OnBeginDrag at once.
    if (event.draggedObject && !event.isDragging && event.delta != Vector2() &&
        (hasMoved || !event.usesDragThreshold)) {
        event.isDragging = true;
        Newcomers::Get().OnDragged();
        Send(event.draggedObject, &IBeginDragHandler::OnBeginDrag, event);
    }
    if (event.isDragging && event.delta != Vector2()) {
        // Whoever is pressed but not dragged has lost the pointer.
        if (event.pressedObject != event.draggedObject) {
            Send(event.pressedObject, &IPointerUpHandler::OnPointerUp, event);
            event.isEligibleForClick = false;
            // Keeps Release from sending it a second OnPointerUp.
            event.pressedObject = nullptr;
        }
        Send(event.draggedObject, &IDragHandler::OnDrag, event);
    }

    const EventSystem* system = EventSystem::GetCurrent();
    // Unscaled time, so a long press does not depend on the speed of the game's clock.
    const double held = Application::Get().GetTime().unscaled - event.pressTime;
    if (system && event.canLongPress && !event.isDragging && !hasMoved && held >= system->GetLongPressSeconds()) {
        // Cleared first, so there is one long press at most for each press. It goes to what was
        // hit at the press, and does not by itself prevent the click.
        event.canLongPress = false;
        Send(Ref<SceneObject>(FindHandler<ILongPressHandler>(event.pressHit.object.Get())),
             &ILongPressHandler::OnLongPress, event);
    }
}

void PointerModule::Release(PointerEvent& event, bool canClick) {
    // Makes a second release harmless, and lets ReleaseAll pass in pointers that merely hover.
    if (!event.isDown) {
        return;
    }
    event.isDown = false;
    Send(event.pressedObject, &IPointerUpHandler::OnPointerUp, event);
    // Press and release may hit different objects, as long as both lead to the same click handler.
    const bool isOnSame =
        event.clickedObject && event.clickedObject == FindHandler<IPointerClickHandler>(event.hit.object.Get());
    if (canClick && event.isEligibleForClick && isOnSame && !Newcomers::Get().HasChanged(event)) {
        Send(event.clickedObject, &IPointerClickHandler::OnPointerClick, event);
    }
    if (event.isDragging) {
        Send(event.draggedObject, &IEndDragHandler::OnEndDrag, event);
    }
    event.isDragging = false;
    event.isEligibleForClick = false;
    // A mouse button's event is used again, and Press does not set all of these after a mistaken
    // tap: old targets would get the next release.
    event.pressedObject = event.clickedObject = event.draggedObject = nullptr;
}

} // namespace engine
