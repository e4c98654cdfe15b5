/*
 * Computes once, in the constructor, where each element of a grid lies, and then answers queries
 * from the stored result. Sizes first give the widths and heights of columns and rows, LineUp
 * turns these into starting places, and from both come the element rectangles. Lanes are measured
 * rightwards and downwards from the content's top left corner, while rectangles have y pointing up
 * from the anchor, so GetTopLeft stands between the two.
 */
#include "Views/UI/Lists/RecyclerLayout.h"

#include <algorithm>
#include <utility>

namespace vtl {

using engine::Rect;
using engine::Vector2;

RecyclerLayout::RecyclerLayout(std::span<const Vector2> sizes, const RecyclerLayoutSettings& settings)
    : _fillsRows(settings.layoutDirection == LayoutDirection::LeftToRight) {
    // Without elements there are no lanes, and GetColumnIndex and GetRowIndex, which divide by
    // lane counts, must not be called.
    if (sizes.empty()) {
        return;
    }
    const bool isVertical = settings.scrollDirection == ScrollDirection::Vertical;
    const auto across = std::size_t(std::max(settings.columns, 1));
    // Rounds up, so that a part-filled last lane counts: 10 elements in 4 columns need (10 + 3) /
    // 4 = 3 rows.
    const std::size_t along = (sizes.size() + across - 1) / across;
    _columns.resize(isVertical ? across : along);
    _rows.resize(isVertical ? along : across);
    for (std::size_t i = 0; i < sizes.size(); ++i) {
        _columns[GetColumnIndex(i)].size = std::max(GetColumn(i).size, sizes[i].x);
        _rows[GetRowIndex(i)].size = std::max(GetRow(i).size, sizes[i].y);
    }

    const engine::RectOffset& padding = settings.padding;
    // LineUp also sets each lane's start, which the rectangles below depend on.
    _size = {LineUp(_columns, padding.left, settings.spacing.x) + float(padding.right),
             LineUp(_rows, padding.top, settings.spacing.y) + float(padding.bottom)};
    const Vector2 alignment = engine::ToShare(settings.contentAlignment);
    // Along the scroll direction the content hangs from its start, the top or the left; the
    // alignment applies only across it.
    _anchor = isVertical ? Vector2{alignment.x, 1} : Vector2{0, alignment.y};

    _elementRects.reserve(sizes.size());
    for (std::size_t i = 0; i < sizes.size(); ++i) {
        const Vector2 cell{GetColumn(i).size, GetRow(i).size};
        const Vector2 size = settings.forceExpand ? cell : sizes[i];
        // A rectangle begins at its lower left corner, hence the cell's height is subtracted too:
        // a row that starts at 10 and is 50 high has its bottom at -60 from the top.
        const Vector2 corner = GetTopLeft() + Vector2{GetColumn(i).start, -GetRow(i).start - cell.y} +
                               (cell - size) * engine::ToShare(settings.elementAlignment);
        _elementRects.push_back({corner.x, corner.y, size.x, size.y});
    }
}

// Gives where the last one ends.
float RecyclerLayout::LineUp(std::vector<Lane>& lanes, int padding, float spacing) {
    // Sums in double, so that rounding errors don't pile up over a long list. Two lanes of 100
    // with padding 10 and spacing 5 start at 10 and 115 and end at 215, without a spacing after
    // the last.
    double place = padding;
    for (Lane& lane : lanes) {
        lane.start = float(place);
        place += lane.size + spacing;
    }
    return float(place - spacing);
}

// With 4 columns filled by rows, element 6 is in column 2 of row 1. FindOverlapping holds the
// inverse of this and GetRowIndex, so the three must change together.
std::size_t RecyclerLayout::GetColumnIndex(std::size_t index) const {
    return _fillsRows ? index % _columns.size() : index / _rows.size();
}

std::size_t RecyclerLayout::GetRowIndex(std::size_t index) const {
    return _fillsRows ? index / _columns.size() : index % _rows.size();
}

Vector2 RecyclerLayout::GetPositionRelativeToContentTopLeft(int index) const {
    const Rect& rect = GetElementRect(index);
    return {rect.x - GetTopLeft().x, GetTopLeft().y - rect.GetTop()};
}

void RecyclerLayout::FindOverlapping(const Rect& area, std::vector<int>& indices) const {
    const auto findLanes = [](const std::vector<Lane>& lanes, float from, float length) {
        // Both binary searches need starts and ends that rise from lane to lane.
        const auto first =
            std::ranges::partition_point(lanes, [&](Lane lane) { return lane.start + lane.size < from; });
        const auto end = std::ranges::partition_point(lanes, [&](Lane lane) { return lane.start <= from + length; });
        return std::pair(std::size_t(first - lanes.begin()), std::size_t(end - lanes.begin()));
    };
    const auto overlaps = [&](const Rect& rect) {
        return rect.x < area.GetRight() && area.x < rect.GetRight() && rect.y < area.GetTop() && area.y < rect.GetTop();
    };
    const auto [firstColumn, columnsEnd] = findLanes(_columns, area.x - GetTopLeft().x, area.width);
    // Rows count downwards, so the area's top edge is where the search begins: an area from -300
    // to -100 under a top left at 0 covers 100 to 300.
    const auto [firstRow, rowsEnd] = findLanes(_rows, GetTopLeft().y - area.GetTop(), area.height);
    indices.clear();
    for (std::size_t row = firstRow; row < rowsEnd; ++row) {
        for (std::size_t column = firstColumn; column < columnsEnd; ++column) {
            const std::size_t index = _fillsRows ? row * _columns.size() + column : column * _rows.size() + row;
            // The last lane may have empty cells, and an element smaller than its cell may lie
            // outside the area although its lanes reach in.
            if (index < _elementRects.size() && overlaps(_elementRects[index])) {
                indices.push_back(int(index));
            }
        }
    }
    // Where columns are filled first, the loops meet indices out of order, and callers search the
    // result by bisection.
    std::ranges::sort(indices);
}

} // namespace vtl
