/*
 * Builds a transform from position, angles and scale, and inverts one by the cross products of its
 * axes, falling back to a mere negated origin where they span no volume.
 */
#include "Engine/Base/Affine.h"

#include "Engine/Base/VectorProducts.h"

#include <numbers>

namespace engine {

Affine Affine::From(Vector3 position, Vector3 degrees, Vector3 scale) {
    if (degrees == Vector3()) {
        return {{scale.x, 0, 0}, {0, scale.y, 0}, {0, 0, scale.z}, position};
    }
    constexpr float Radians = std::numbers::pi_v<float> / 180;
    const float sx = std::sin(degrees.x * Radians), cx = std::cos(degrees.x * Radians);
    const float sy = std::sin(degrees.y * Radians), cy = std::cos(degrees.y * Radians);
    const float sz = std::sin(degrees.z * Radians), cz = std::cos(degrees.z * Radians);
    // The columns of turn y times turn x times turn z, so z acts on a point first; each column
    // then takes its own axis's scale.
    return {Vector3(cy * cz + sy * sx * sz, cx * sz, -sy * cz + cy * sx * sz) * scale.x,
            Vector3(-cy * sz + sy * sx * cz, cx * cz, sy * sz + cy * sx * cz) * scale.y,
            Vector3(sy * cx, -sx, cy * cx) * scale.z, position};
}

Affine Affine::GetInverse() const {
    const Vector3 yz = Cross(y, z), zx = Cross(z, x), xy = Cross(x, y);
    const float volume = Dot(x, yz);
    if (volume == 0) {
        return {x, y, z, -origin};
    }
    const float f = 1 / volume;
    Affine inverse{Vector3(yz.x, zx.x, xy.x) * f, Vector3(yz.y, zx.y, xy.y) * f, Vector3(yz.z, zx.z, xy.z) * f, {}};
    // Turn reads the inverse axes set just above, so the origin has to come last.
    inverse.origin = -inverse.Turn(origin);
    return inverse;
}

} // namespace engine
