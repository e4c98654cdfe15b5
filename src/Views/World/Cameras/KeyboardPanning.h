#pragma once

#include "Engine/Base/Math.h"

namespace engine {
class Input;
}

namespace vtl {

// How fast the arrows and W, A, S, D pull the world along, as a finger would. Shift makes the arrows faster.
class KeyboardPanning {
public:
    // Once a frame. In pixels for a second; it runs out after the keys are let go.
    engine::Vector2 Update(const engine::Input& input);

private:
    float UpdateShiftMultiplier(bool isHeld, float deltaTime);

    engine::Vector2 _velocity;
    float _shiftTime = 0; // grows while Shift is held, and shrinks afterwards
    bool _wasShiftHeld = false;
};

} // namespace vtl
