/*
 * Multiplies 3D vectors to a number or to a vector perpendicular to both.
 */
#pragma once

#include "Engine/Base/Math.h"

namespace engine {

constexpr float Dot(Vector3 a, Vector3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}

// The order matters: (1, 0, 0) and (0, 1, 0) give (0, 0, 1), swapped they give (0, 0, -1).
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

} // namespace engine
