#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Math.h"
#include "Engine/Interface/Geometry.h"
#include "Engine/Scene/Fields.h"

#include <span>
#include <vector>

namespace vtl {

ENUM(ScrollDirection, Horizontal, Vertical)
// Whether elements fill a column before they begin the next one, or a row.
ENUM(LayoutDirection, TopToBottom, LeftToRight)

struct RecyclerLayoutSettings {
    ScrollDirection scrollDirection = ScrollDirection::Vertical;
    LayoutDirection layoutDirection = LayoutDirection::LeftToRight;
    engine::TextAnchor contentAlignment = engine::TextAnchor::MiddleCenter; // where it is smaller than the viewport
    int columns = 1; // cells across the way it scrolls: the rows of a horizontal list
    engine::RectOffset padding;
    engine::Vector2 spacing;
    engine::TextAnchor elementAlignment = engine::TextAnchor::MiddleCenter; // in a larger cell
    bool forceExpand = false;                                               // elements take their whole cells

    RECORD_FIELDS(scrollDirection, layoutDirection, contentAlignment, columns, padding, spacing, elementAlignment,
                  forceExpand)
};

// Where the elements of a list lie: in a grid whose columns and rows are as large as their largest element. Rectangles
// are seen from the content's anchor.
class RecyclerLayout {
public:
    RecyclerLayout() = default;
    RecyclerLayout(std::span<const engine::Vector2> sizes, const RecyclerLayoutSettings& settings);

    engine::Vector2 GetSize() const { return _size; }
    engine::Vector2 GetAnchor() const { return _anchor; }
    int GetCount() const { return int(_elementRects.size()); }
    const engine::Rect& GetElementRect(int index) const { return _elementRects.at(std::size_t(index)); }
    // How far the element lies from the content's left edge and from its top.
    engine::Vector2 GetPositionRelativeToContentTopLeft(int index) const;

    // The elements that reach into an area, in order. Takes no longer in a long list.
    void FindOverlapping(const engine::Rect& area, std::vector<int>& indices) const;

private:
    // A column or a row, from the content's left or top edge.
    struct Lane {
        float start = 0, size = 0;
    };

    static float LineUp(std::vector<Lane>& lanes, int padding, float spacing);
    engine::Vector2 GetTopLeft() const { return {-_size.x * _anchor.x, _size.y * (1 - _anchor.y)}; }
    const Lane& GetColumn(std::size_t index) const { return _columns[GetColumnIndex(index)]; }
    const Lane& GetRow(std::size_t index) const { return _rows[GetRowIndex(index)]; }
    std::size_t GetColumnIndex(std::size_t index) const;
    std::size_t GetRowIndex(std::size_t index) const;

    bool _fillsRows = true;
    engine::Vector2 _size, _anchor;
    std::vector<Lane> _columns, _rows;
    std::vector<engine::Rect> _elementRects;
};

} // namespace vtl
