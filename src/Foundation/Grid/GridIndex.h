#pragma once

#include "Engine/Base/Math.h"
#include "Foundation/Grid/Direction.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

// Places on an island's grid. On the screen u grows towards the south-east and v towards the south-west.
namespace vtl {

// One tile. Negative numbers stand for "no tile".
struct GridIndex {
    std::int32_t u = 0, v = 0;

    static const GridIndex Zero, Invalid;

    // "(3,4)", in any brackets or none. An error for other texts.
    static GridIndex Parse(std::string_view text);

    constexpr bool IsInvalid() const { return u < 0 || v < 0; }

    // For a set of directions the diagonal tile; of opposite ones NW and NE win.
    GridIndex GetNeighbour(Direction direction) const;
    // Whether the other tile shares an edge with this one.
    bool IsNeighbour(GridIndex other) const;
    // Where the other tile lies, the difference in u looked at first.
    Direction GetSingleMoveDirection(GridIndex to) const;

    constexpr GridIndex WithOffset(std::int32_t uOffset, std::int32_t vOffset) const {
        return {u + uOffset, v + vOffset};
    }
    constexpr GridIndex Flip() const { return {v, u}; }

    constexpr bool operator==(const GridIndex&) const = default;
    constexpr GridIndex operator+(GridIndex other) const { return {u + other.u, v + other.v}; }
    constexpr GridIndex operator-(GridIndex other) const { return {u - other.u, v - other.v}; }
};
inline constexpr GridIndex GridIndex::Zero{0, 0};
inline constexpr GridIndex GridIndex::Invalid{-1, -1};

std::string ToText(GridIndex index); // "(3,4)", also the key of placed objects in save files

// A place between the tiles: for drawing, the camera and whatever moves.
struct GridPoint {
    float u = 0, v = 0;

    constexpr GridPoint() = default;
    constexpr GridPoint(float U, float V) : u(U), v(V) {}
    constexpr GridPoint(GridIndex index) : u(float(index.u)), v(float(index.v)) {}
    constexpr explicit GridPoint(engine::Vector2 vector) : u(vector.x), v(vector.y) {}

    // The share t is first brought into 0 to 1.
    static GridPoint Lerp(GridPoint a, GridPoint b, float t);

    // The tile it lies on; just below 0 there is none.
    GridIndex ToIndex() const;
    engine::Vector2 ToVector2() const { return {u, v}; }
    float DistanceTo(GridPoint other) const { return std::hypot(u - other.u, v - other.v); }

    constexpr bool operator==(const GridPoint&) const = default;
    friend constexpr GridPoint operator+(GridPoint a, GridPoint b) { return {a.u + b.u, a.v + b.v}; }
    friend constexpr GridPoint operator-(GridPoint a, GridPoint b) { return {a.u - b.u, a.v - b.v}; }
    friend constexpr GridPoint operator*(GridPoint point, float factor) { return {point.u * factor, point.v * factor}; }
    friend constexpr GridPoint operator*(float factor, GridPoint point) { return point * factor; }
    friend constexpr GridPoint operator/(GridPoint point, float divisor) {
        return {point.u / divisor, point.v / divisor};
    }
};

std::string ToText(GridPoint point); // "(3.5, 4)"

} // namespace vtl

template <>
struct std::hash<vtl::GridIndex> {
    std::size_t operator()(vtl::GridIndex index) const noexcept { return std::uint32_t(index.u + 1000 * index.v); }
};
