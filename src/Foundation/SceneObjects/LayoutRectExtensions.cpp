/*
 * Turns insets into the offsets of a RectTransform: the minimum belongs to the lower left corner,
 * the maximum to the upper right one, and both count rightward and upward from the anchors. The
 * setters of a single edge read back the other coordinate and so leave it alone.
 */
#include "Foundation/SceneObjects/LayoutRectExtensions.h"

namespace vtl {

using engine::Rect;
using engine::RectTransform;

void SetLeft(RectTransform& rect, float left) {
    rect.SetOffsetMin({left, rect.GetOffsetMin().y});
}
void SetRight(RectTransform& rect, float right) {
    // Inward is leftward here, hence the sign: an inset of 10 is stored as -10. The top works
    // likewise.
    rect.SetOffsetMax({-right, rect.GetOffsetMax().y});
}
void SetTop(RectTransform& rect, float top) {
    rect.SetOffsetMax({rect.GetOffsetMax().x, -top});
}
void SetBottom(RectTransform& rect, float bottom) {
    rect.SetOffsetMin({rect.GetOffsetMin().x, bottom});
}

void SetOffsets(RectTransform& rect, const RectOffsetFloat& offsets) {
    rect.SetOffsetMin({offsets.left, offsets.bottom});
    rect.SetOffsetMax({-offsets.right, -offsets.top});
}

void SetAnchors(RectTransform& rect, float minX, float maxX, float minY, float maxY) {
    rect.SetAnchors({{minX, minY}, {maxX, maxY}});
}
void SetAnchorsX(RectTransform& rect, float min, float max) {
    SetAnchors(rect, min, max, rect.GetAnchorMin().y, rect.GetAnchorMax().y);
}
void SetAnchorsY(RectTransform& rect, float min, float max) {
    SetAnchors(rect, rect.GetAnchorMin().x, rect.GetAnchorMax().x, min, max);
}

void SetWidth(RectTransform& rect, float width) {
    // With anchors 300 apart, 20 makes the rectangle 320 wide; with anchors that coincide it is 20
    // wide.
    rect.SetSizeDelta({width, rect.GetSizeDelta().y});
}

Rect GetWorldSpaceRect(const RectTransform& rect) {
    return rect.GetWorldRect();
}

bool Contains(const RectTransform& rect, const RectTransform& other) {
    const Rect area = GetWorldSpaceRect(rect), inner = GetWorldSpaceRect(other);
    // Only corners count: a rectangle that encloses the area on all sides has none inside and
    // gives false.
    return area.Contains({inner.x, inner.y}) || area.Contains({inner.GetRight(), inner.y}) ||
           area.Contains({inner.x, inner.GetTop()}) || area.Contains({inner.GetRight(), inner.GetTop()});
}

} // namespace vtl
