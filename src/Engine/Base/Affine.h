#pragma once

#include "Engine/Base/Math.h"

namespace engine {

// A place, turn and scale in space: three axes and the point where they meet.
struct Affine {
    Vector3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1};
    Vector3 origin;

    // Scaled first, then turned by degrees about z, x and y in that order, then moved.
    static Affine From(Vector3 position, Vector3 degrees, Vector3 scale);

    Vector3 Turn(Vector3 direction) const { return x * direction.x + y * direction.y + z * direction.z; }
    Vector3 Apply(Vector3 point) const { return Turn(point) + origin; }
    Affine operator*(const Affine& inner) const {
        return {Turn(inner.x), Turn(inner.y), Turn(inner.z), Apply(inner.origin)};
    }
    // Axes of no length, as in an object scaled to nothing, come out as they are.
    Affine GetInverse() const;
};

} // namespace engine
