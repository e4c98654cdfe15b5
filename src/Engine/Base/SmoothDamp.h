#pragma once

#include "Engine/Base/Math.h"

#include <algorithm>

namespace engine {

// One step of a spring that reaches its target in about the smooth time and never passes it. Keeps its velocity from
// step to step.
inline float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime) {
    if (deltaTime <= 0) {
        return current;
    }
    const float omega = 2 / std::max(smoothTime, 0.0001f);
    const float x = omega * deltaTime;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const float change = current - target;
    const float step = (velocity + omega * change) * deltaTime;
    velocity = (velocity - omega * step) * decay;
    const float result = target + (change + step) * decay;
    if ((target > current) == (result > target)) {
        velocity = 0;
        return target;
    }
    return result;
}

inline Vector3 SmoothDamp(Vector3 current, Vector3 target, Vector3& velocity, float smoothTime, float deltaTime) {
    return {SmoothDamp(current.x, target.x, velocity.x, smoothTime, deltaTime),
            SmoothDamp(current.y, target.y, velocity.y, smoothTime, deltaTime),
            SmoothDamp(current.z, target.z, velocity.z, smoothTime, deltaTime)};
}

} // namespace engine
