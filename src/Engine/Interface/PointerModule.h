#pragma once

#include "Engine/Interface/PointerEvents.h"

#include <map>
#include <memory>

namespace engine {

class EventSystem;

// Turns fingers and mouse buttons into press, release, click, drag, long press, enter and exit. A game can derive its
// own to add gestures.
class PointerModule : public Component {
public:
    static constexpr std::int64_t MouseId = -1; // of the left button; the right has -2, the middle -3

    // Once a frame, before all updates.
    virtual void Process();
    // Lets go of everything that is pressed, without clicks.
    void ReleaseAll();

    // Null unless that pointer is in use.
    std::shared_ptr<PointerEvent> FindPointer(std::int64_t id) const;

protected:
    // What follows when a pointer went down, is held or moves, and went up.
    virtual void Press(PointerEvent& event);
    virtual void Hold(PointerEvent& event);
    virtual void Release(PointerEvent& event, bool canClick);

private:
    void ProcessTouches(const Input& input);
    void ProcessMouse(const Input& input);
    void ProcessMouseButton(const Input& input, MouseButton button);
    void ProcessKeys(const Input& input);
    void MoveTo(PointerEvent& event, Vector2 position);
    static void Enter(PointerEvent& event, SceneObject* object);
    static int GetDragThreshold();

    // Shared, since a handler may switch everything off while its event is still in use.
    std::map<std::int64_t, std::shared_ptr<PointerEvent>> _pointers;
    Vector2 _lastMousePosition{-1, -1};
};

} // namespace engine
