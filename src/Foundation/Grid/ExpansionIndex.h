#pragma once

#include "Foundation/Grid/GridArea.h"

#include <compare>
#include <string>

namespace vtl {

// One block of an island's land. Counts blocks, not tiles.
struct ExpansionIndex {
    static constexpr GridSize BlockSize{8, 8};

    std::int32_t u = 0, v = 0;

    // A tile outside the grid lies in no block.
    static constexpr ExpansionIndex OfTile(GridIndex tile) {
        return tile.IsInvalid() ? ExpansionIndex{-1, -1} : ExpansionIndex{tile.u / BlockSize.u, tile.v / BlockSize.v};
    }

    ExpansionIndex GetNeighbour(Direction direction) const {
        const GridIndex neighbour = GridIndex{u, v}.GetNeighbour(direction);
        return {neighbour.u, neighbour.v};
    }
    constexpr GridArea ToGridArea() const {
        return {{BlockSize.u * (u + 1) - 1, BlockSize.v * (v + 1) - 1}, BlockSize};
    }

    constexpr auto operator<=>(const ExpansionIndex&) const = default;
};

// "(2,3)", also the block's key in save files.
inline std::string ToText(ExpansionIndex index) {
    return ToText(GridIndex{index.u, index.v});
}

} // namespace vtl
