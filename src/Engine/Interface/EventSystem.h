#pragma once

#include "Engine/Interface/PointerEvents.h"
#include "Engine/Scene/Component.h"

#include <optional>

namespace engine {

class PointerModule;

// Brings what the player does to the objects under the finger. One for each scene; while it is off nothing can be
// touched. The work is done by the pointer module beside it, which a game can replace by one of its own.
class EventSystem : public Component {
public:
    FIELDS(Component, _dragThreshold, _longPressSeconds)

    // The one that was switched on last, or null. Others rest meanwhile.
    static EventSystem* GetCurrent();

    // How many pixels a pointer has to move before it drags.
    int GetDragThreshold() const { return _dragThreshold; }
    void SetDragThreshold(int pixels) { _dragThreshold = pixels; }
    float GetLongPressSeconds() const { return _longPressSeconds; }

    // The object that keys go to.
    SceneObject* GetSelectedObject() const { return _selected.Get(); }
    void SetSelectedObject(SceneObject* object);

    // Everything that catches touches at a place, the topmost first.
    static std::vector<RaycastHit> Raycast(Vector2 screenPoint);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Process();

    int _dragThreshold = 10;
    float _longPressSeconds = 0.35f;
    Ref<SceneObject> _selected;
    Ref<PointerModule> _module;
};

} // namespace engine
