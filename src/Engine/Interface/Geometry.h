#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Math.h"

namespace engine {

class FieldSource;

ENUM(Axis, Horizontal, Vertical)

constexpr float& At(Vector2& vector, Axis axis) {
    return axis == Axis::Horizontal ? vector.x : vector.y;
}
constexpr float At(const Vector2& vector, Axis axis) {
    return axis == Axis::Horizontal ? vector.x : vector.y;
}

ENUM(TextAnchor, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
     LowerRight)

// The anchor as a share of a rectangle from its lower left corner.
constexpr Vector2 ToShare(TextAnchor anchor) {
    return {float(int(anchor) % 3) / 2, 1 - float(int(anchor) / 3) / 2};
}

// Distances inward from the edges of a rectangle.
struct RectOffset {
    int left = 0, right = 0, top = 0, bottom = 0;

    constexpr bool operator==(const RectOffset&) const = default;
    constexpr RectOffset operator+(const RectOffset& other) const {
        return {left + other.left, right + other.right, top + other.top, bottom + other.bottom};
    }
    constexpr RectOffset operator-() const { return {-left, -right, -top, -bottom}; }
    constexpr int GetSum(Axis axis) const { return axis == Axis::Horizontal ? left + right : top + bottom; }
};

// "left, right, top, bottom", or one number for all four.
void ReadField(const FieldSource& source, RectOffset& field);

} // namespace engine
