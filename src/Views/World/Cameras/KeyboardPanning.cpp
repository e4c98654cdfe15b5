/*
 * Turns held keys into a velocity that drags the world rather than the camera: Left and Up-side
 * opposites differ in sign, with Left and Down positive, Right and Up negative. A held key sets
 * the full speed at once; after it is let go the speed decays over the following frames. Velocity
 * and Shift state carry over from call to call, so the object must live on between frames.
 */
#include "Views/World/Cameras/KeyboardPanning.h"

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace vtl {
namespace {

constexpr float PanSpeed = 150;
constexpr float PanDecaySpeed = 500;
constexpr float PanningDecayCancelThreshold = 5;

float UpdateAxis(float velocity, bool forwards, bool backwards, float speed, float deltaTime) {
    if (forwards || backwards) {
        return forwards ? speed : -speed;
    }
    const float size = std::abs(velocity);
    return size > PanningDecayCancelThreshold
               ? std::copysign(std::max(size - PanDecaySpeed * deltaTime, 0.0f), velocity)
               : 0;
}

} // namespace

engine::Vector2 KeyboardPanning::Update(const engine::Input& input) {
    using engine::Key;
    const auto& time = engine::Application::Get().GetTime();
    const bool hasShift = input.IsHeld(Key::LeftShift) || input.IsHeld(Key::RightShift);
    const float speed = PanSpeed * UpdateShiftMultiplier(hasShift, time.unscaledDelta);
    const auto isHeld = [&input](Key arrow, Key letter) {
        return input.IsHeld(arrow) || (input.IsHeld(letter) && !input.IsModifierHeld());
    };
    _velocity = {
        UpdateAxis(_velocity.x, isHeld(Key::Left, Key::A), isHeld(Key::Right, Key::D), speed, time.scaledDelta),
        UpdateAxis(_velocity.y, isHeld(Key::Down, Key::S), isHeld(Key::Up, Key::W), speed, time.scaledDelta)};
    return _velocity;
}

float KeyboardPanning::UpdateShiftMultiplier(bool isHeld, float deltaTime) {
    static const auto Multiplier = engine::AnimationCurve::EaseInOut(0, 1, 1, 3);
    // A fresh press starts the rise again from the beginning, even if the last one hasn't faded
    // yet. In the frame of a change the time doesn't advance.
    if (std::exchange(_wasShiftHeld, isHeld) == isHeld) {
        _shiftTime = std::clamp(_shiftTime + (isHeld ? deltaTime : -deltaTime), 0.0f, 1.0f);
    } else if (isHeld) {
        _shiftTime = 0;
    }
    return Multiplier.Evaluate(_shiftTime);
}

} // namespace vtl
