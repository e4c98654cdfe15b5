#pragma once

#include "Foundation/Grid/GridIndex.h"

#include <iterator>
#include <vector>

namespace vtl {

// An extent in tiles.
struct GridSize {
    std::int32_t u = 0, v = 0;

    static const GridSize One, Zero;

    constexpr bool IsInvalid() const { return u < 0 || v < 0; }
    constexpr GridPoint GetHalf() const { return {float(u) * 0.5f, float(v) * 0.5f}; }
    constexpr std::int32_t GetMagnitude() const { return u * v; } // the number of tiles

    constexpr bool operator==(const GridSize&) const = default;
};
inline constexpr GridSize GridSize::One{1, 1};
inline constexpr GridSize GridSize::Zero{0, 0};

std::string ToText(GridSize size); // "(2x3)"

// A rectangle of tiles. Its index is the tile with the largest u and v, the south corner on the screen.
struct GridArea {
    GridIndex index;
    GridSize size;

    class Tiles;

    // All tiles, u after u and then v after v; the index comes last. The list is never built.
    Tiles GetIndices() const;
    // The tiles at its border, once each, clockwise from the north.
    std::vector<GridIndex> GetEdgeIndices() const;
    // The tiles outside that share an edge with it, clockwise from the north. They may lie outside the grid.
    std::vector<GridIndex> GetDirectNeighbourIndices() const;

    // Corners of the ground it covers; the fourth one is the index.
    GridPoint GetCenter() const { return GridPoint(index) - size.GetHalf(); }
    GridPoint GetTop() const { return GetLowest(); }
    GridPoint GetLeft() const { return GridIndex{GetLowest().u, index.v}; }
    GridPoint GetRight() const { return GridIndex{index.u, GetLowest().v}; }

    // Whether the other area lies entirely inside this one.
    bool IsWithinBounds(const GridArea& other) const;
    bool IsWithinBounds(GridIndex tile) const { return IsWithinBounds(GridArea{tile, GridSize::One}); }
    bool IsWithinBounds(GridPoint point) const { return IsWithinBounds(point.ToIndex()); }

    // Whether they share a tile.
    bool IsOverlapping(const GridArea& other) const;
    bool IsOverlapping(GridIndex tile) const {
        return !tile.IsInvalid() && IsOverlapping(GridArea{tile, GridSize::One});
    }
    bool IsOverlapping(GridPoint point) const { return IsOverlapping(point.ToIndex()); }

    // Grown by so many tiles on every side, or shrunk.
    GridArea ExpandFromCenter(std::int32_t extraTiles) const;

    constexpr bool operator==(const GridArea&) const = default;

private:
    constexpr GridIndex GetLowest() const { return {index.u - size.u, index.v - size.v}; }
};

std::string ToText(const GridArea& area); // "((12,7);(2x3))"

class GridArea::Tiles {
public:
    class Iterator {
    public:
        using value_type = GridIndex;
        using difference_type = std::ptrdiff_t;

        Iterator() = default;
        Iterator(GridIndex tile, std::int32_t firstU, std::int32_t lastU)
            : _tile(tile),
              _firstU(firstU),
              _lastU(lastU) {}

        GridIndex operator*() const { return _tile; }
        Iterator& operator++() {
            _tile = _tile.u < _lastU ? GridIndex{_tile.u + 1, _tile.v} : GridIndex{_firstU, _tile.v + 1};
            return *this;
        }
        Iterator operator++(int) {
            const Iterator before = *this;
            ++*this;
            return before;
        }
        bool operator==(const Iterator& other) const { return _tile == other._tile; }

    private:
        GridIndex _tile;
        std::int32_t _firstU = 0, _lastU = 0;
    };

    explicit Tiles(const GridArea& area);

    Iterator begin() const { return {_first, _first.u, _last.u}; }
    Iterator end() const { return {{_first.u, _last.v + 1}, _first.u, _last.u}; }

private:
    GridIndex _first, _last;
};

inline GridArea::Tiles GridArea::GetIndices() const {
    return Tiles(*this);
}

} // namespace vtl
