/*
 * Works out which tiles a rectangle covers, borders and touches, and how two rectangles lie to
 * each other. All of it rests on GetLowest, which lies one tile before the first covered one in u
 * and v, while the index itself is covered.
 */
#include "Foundation/Grid/GridArea.h"

#include <fmt/format.h>

namespace vtl {

std::string ToText(GridSize size) {
    return fmt::format("({}x{})", size.u, size.v);
}

std::string ToText(const GridArea& area) {
    return fmt::format("({};{})", ToText(area.index), ToText(area.size));
}

// For the index (12,7) and the size 2x3 the lowest is (10,4), so the tiles run from (11,5) to
// (12,7).
GridArea::Tiles::Tiles(const GridArea& area) : _first(area.GetLowest().WithOffset(1, 1)), _last(area.index) {
    if (area.size.u <= 0 || area.size.v <= 0) {
        // With the last v one below the first, end() equals begin() and a loop stops at once.
        _last = {_first.u, _first.v - 1}; // none
    }
}

std::vector<GridIndex> GridArea::GetEdgeIndices() const {
    std::vector<GridIndex> tiles;
    const GridIndex low = GetLowest().WithOffset(1, 1);
    for (std::int32_t u = low.u; u <= index.u; ++u) {
        tiles.push_back({u, low.v});
    }
    for (std::int32_t v = low.v + 1; v <= index.v; ++v) {
        tiles.push_back({index.u, v});
    }
    if (size.u > 1 && size.v > 1) { // otherwise the way back is the way there
        for (std::int32_t u = index.u - 1; u >= low.u; --u) {
            tiles.push_back({u, index.v});
        }
        // Stops before low.v, because the first loop has already added that corner.
        for (std::int32_t v = index.v - 1; v > low.v; --v) {
            tiles.push_back({low.u, v});
        }
    }
    return tiles;
}

std::vector<GridIndex> GridArea::GetDirectNeighbourIndices() const {
    std::vector<GridIndex> tiles;
    const GridIndex outside = GetLowest();
    for (std::int32_t u = outside.u + 1; u <= index.u; ++u) {
        tiles.push_back({u, outside.v});
    }
    // Each side stays within the area's own range, so the diagonal tiles are left out: 2x3 has 10
    // neighbours.
    for (std::int32_t v = outside.v + 1; v <= index.v; ++v) {
        tiles.push_back({index.u + 1, v});
    }
    for (std::int32_t u = index.u; u > outside.u; --u) {
        tiles.push_back({u, index.v + 1});
    }
    for (std::int32_t v = index.v; v > outside.v; --v) {
        tiles.push_back({outside.u, v});
    }
    return tiles;
}

bool GridArea::IsWithinBounds(const GridArea& other) const {
    const GridIndex low = GetLowest(), otherLow = other.GetLowest();
    return index.u >= other.index.u && otherLow.u >= low.u && index.v >= other.index.v && otherLow.v >= low.v;
}

bool GridArea::IsOverlapping(const GridArea& other) const {
    const auto overlaps = [](std::int32_t a0, std::int32_t a1, std::int32_t b0, std::int32_t b1) {
        // The ends are compared strictly, so areas that merely touch do not overlap: 0 to 2 and 2
        // to 4 share nothing.
        return (a0 >= b0 && a0 < b1) || (b0 >= a0 && b0 < a1);
    };
    const GridIndex low = GetLowest(), otherLow = other.GetLowest();
    return overlaps(low.u, index.u, otherLow.u, other.index.u) && overlaps(low.v, index.v, otherLow.v, other.index.v);
}

GridArea GridArea::ExpandFromCenter(std::int32_t extraTiles) const {
    // The index moves by the extra once and the size grows by it twice, so the opposite corner
    // moves out just as far.
    return {index.WithOffset(extraTiles, extraTiles), {size.u + 2 * extraTiles, size.v + 2 * extraTiles}};
}

} // namespace vtl
