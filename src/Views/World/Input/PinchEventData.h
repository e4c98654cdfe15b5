#pragma once

#include "Engine/Base/Math.h"
#include "Engine/Base/Ref.h"

namespace engine {
class SceneObject;
}

namespace vtl {

// A gesture of one or more pointers: one pans, two also zoom, and so does the wheel. All in pixels of the screen.
struct PinchEventData {
    // The fingers of a gesture hardly ever leave together. So long after another one, the last is only on its way out:
    // it flings nothing.
    static constexpr double SecondsOfLeaving = 0.15;

    engine::Ref<engine::SceneObject> target;
    int pointers = 0;
    engine::Vector2 center;
    engine::Vector2 delta;    // of the centre, since the last event
    engine::Vector2 velocity; // in a second; only of fingers
    float distance = 0;       // between the first two
    float scaleDelta = 1;     // the factor by which that changed since the last event
};

// The whole gesture goes to the nearest object with an IPinchHandler, from where it began upwards.
struct IPinchHandler {
    virtual ~IPinchHandler() = default;
    virtual void OnBeginPinch(const PinchEventData& event) = 0;
    virtual void OnPinch(const PinchEventData& event) = 0;
    virtual void OnEndPinch(const PinchEventData& event) = 0;
};

} // namespace vtl
