/*
 * Turns a pointer's place into an element's own space, and finds the object that a tap goes to.
 */
#include "Engine/Interface/PointerEvents.h"

#include "Engine/Interface/Canvas.h"

namespace engine {

Vector2 GetLocalPosition(const PointerEvent& event, const RectTransform& element) {
    const Canvas* canvas = element.GetCanvas();
    const Camera* camera = canvas ? canvas->GetCamera() : nullptr;
    const Vector3 world =
        camera ? camera->ScreenToWorld({event.position.x, event.position.y, 0}) : event.hit.worldPosition;
    return element.GetTransform().ToLocal(world).GetXY();
}

SceneObject* FindTapped(SceneObject* object) {
    // A click handler wins even if it sits further up than one that only hears the press.
    SceneObject* clicked = FindHandler<IPointerClickHandler>(object);
    return clicked ? clicked : FindHandler<IPointerDownHandler>(object);
}

} // namespace engine
