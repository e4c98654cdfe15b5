#pragma once

#include "Foundation/Grid/GridArea.h"

#include <vector>

namespace vtl {

class BaseIsland;
class ExpansionBlock;

// The land to which the player can draw a road from those that there are: what is free, and each block for sale that
// touches it. As long as there is no road it is all of that.
class RoadReach {
public:
    explicit RoadReach(const BaseIsland& island);

    bool Contains(GridIndex tile) const;
    bool IsCutBy(const GridArea& area) const; // whether land behind it would be lost if that were built on

    // Whether a road can lie there, now or once the land is bought.
    static bool IsOpen(const BaseIsland& island, GridIndex tile);

private:
    std::vector<bool> Find(const GridArea& builtOn) const;
    std::size_t GetNumber(GridIndex tile) const {
        return std::size_t(tile.v) * std::size_t(_size.u) + std::size_t(tile.u);
    }

    GridSize _size;
    std::vector<const ExpansionBlock*> _open; // of each tile; null where no road can lie
    std::vector<GridIndex> _roads;
    std::vector<bool> _tiles;
};

} // namespace vtl
