#pragma once

#include "Engine/Interface/RectTransform.h"

namespace vtl {

// Distances inward from the edges of a rectangle, in units of the interface.
struct RectOffsetFloat {
    float left = 0, right = 0, top = 0, bottom = 0;

    constexpr RectOffsetFloat() = default;
    constexpr RectOffsetFloat(float Left, float Right, float Top, float Bottom)
        : left(Left),
          right(Right),
          top(Top),
          bottom(Bottom) {}
    constexpr RectOffsetFloat(const engine::RectOffset& offset)
        : RectOffsetFloat(float(offset.left), float(offset.right), float(offset.top), float(offset.bottom)) {}

    constexpr bool operator==(const RectOffsetFloat&) const = default;
    // What is left of a rectangle of this size.
    constexpr engine::Rect ToRect(float width, float height) const {
        return {left, bottom, width - left - right, height - top - bottom};
    }
};

// How far an edge lies inward from its anchor. The other edges stay.
void SetLeft(engine::RectTransform& rect, float left);
void SetRight(engine::RectTransform& rect, float right);
void SetTop(engine::RectTransform& rect, float top);
void SetBottom(engine::RectTransform& rect, float bottom);
void SetOffsets(engine::RectTransform& rect, const RectOffsetFloat& offsets);

void SetAnchors(engine::RectTransform& rect, float minX, float maxX, float minY, float maxY);
void SetAnchorsX(engine::RectTransform& rect, float min, float max);
void SetAnchorsY(engine::RectTransform& rect, float min, float max);
// What the rectangle is wider than the space between its anchors.
void SetWidth(engine::RectTransform& rect, float width);

// Where it lies in the world.
engine::Rect GetWorldSpaceRect(const engine::RectTransform& rect);
// Whether at least one corner of the other rectangle lies inside, the upper and right edges excluded.
bool Contains(const engine::RectTransform& rect, const engine::RectTransform& other);

} // namespace vtl
