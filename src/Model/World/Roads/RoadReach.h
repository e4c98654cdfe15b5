#pragma once

#include "Foundation/Grid/GridArea.h"

#include <cstddef>
#include <optional>
#include <vector>

namespace vtl {

class BaseIsland;

// The land to which the player can draw a road: all free tiles that hang together with one, and each block for sale
// that they touch. Where there is no road yet, or those that there are have been closed in, the next one begins on the
// largest piece of land.
class RoadReach {
public:
    explicit RoadReach(const BaseIsland& island);

    bool IsOpen(GridIndex tile) const; // a road can lie there, now or once the land is bought
    bool GetsTo(const GridArea& area) const { return GetsTo(area, _reached); } // to one of its sides
    // To how many tiles no road would get any more if that were built on. Empty if it wouldn't get to a building that
    // still waits for it, either.
    std::optional<int> CountTilesLostTo(const GridArea& area) const;

private:
    // Of each tile, and of those around the grid.
    using Zones = std::vector<int>;
    using Marks = std::vector<char>;

    void BeginOnLargestPiece();
    std::size_t Spread(const std::vector<std::size_t>& from, const Zones& zones, Marks& reached) const;
    bool GetsTo(const GridArea& area, const Marks& reached) const;
    std::size_t GetNumber(GridIndex tile) const {
        return std::size_t(tile.v + 1) * _rowLength + std::size_t(tile.u + 1);
    }

    std::size_t _rowLength;
    Zones _zones;
    std::vector<std::size_t> _starts;
    Marks _reached;
    std::vector<GridArea> _waiting; // buildings without a road that can get one
};

} // namespace vtl
