#include "Model/World/Roads/RoadReach.h"

#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Roads/Road.h"

namespace vtl {

RoadReach::RoadReach(const BaseIsland& island)
    : _size(island.GetIsometricGrid().GetSize()),
      _open(std::size_t(_size.GetMagnitude())) {
    for (const Road* road : island.GetGridObjectCollection().GetRoads()) {
        _roads.push_back(road->GetIndex());
    }
    const bool hasRoads = !_roads.empty();
    for (const GridIndex tile : GridArea{{_size.u - 1, _size.v - 1}, _size}.GetIndices()) {
        const ExpansionBlock* block = island.GetExpansionManager().GetBlock(tile);
        if (block && (block->IsUnlocked() || block->IsPlayerUnlockable()) && IsOpen(island, tile)) {
            _open[GetNumber(tile)] = block;
            if (!hasRoads) {
                _roads.push_back(tile);
            }
        }
    }
    _tiles = Find({});
}

bool RoadReach::IsOpen(const BaseIsland& island, GridIndex tile) {
    const IsometricGrid& grid = island.GetIsometricGrid();
    return grid.IsBuildable(tile) && grid.IsSurfaceType(tile, SurfaceType::AnyTypeOfLand) &&
           !(island.IsIndexUnlocked(tile) && grid.IsOccupied(tile));
}

bool RoadReach::Contains(GridIndex tile) const {
    return GridArea{{_size.u - 1, _size.v - 1}, _size}.IsWithinBounds(tile) && _tiles[GetNumber(tile)];
}

bool RoadReach::IsCutBy(const GridArea& area) const {
    constexpr int Scraps = 2; // of the player's land; a good place is worth them
    const std::vector<bool> left = Find(area);
    int lost = 0;
    for (const GridIndex tile : GridArea{{_size.u - 1, _size.v - 1}, _size}.GetIndices()) {
        if (Contains(tile) && !left[GetNumber(tile)] && !area.IsWithinBounds(tile)) {
            lost += _open[GetNumber(tile)]->IsUnlocked() ? 1 : Scraps + 1;
        }
    }
    return lost > Scraps;
}

std::vector<bool> RoadReach::Find(const GridArea& builtOn) const {
    std::vector<bool> reached(_open.size());
    std::vector<GridIndex> edge = _roads;
    while (!edge.empty()) {
        const GridIndex from = edge.back();
        edge.pop_back();
        const ExpansionBlock* block = _open[GetNumber(from)];
        for (const GridIndex step : {GridIndex{1, 0}, GridIndex{0, 1}, GridIndex{-1, 0}, GridIndex{0, -1}}) {
            const GridIndex tile = from + step;
            if (tile.u < 0 || tile.v < 0 || tile.u >= _size.u || tile.v >= _size.v || builtOn.IsWithinBounds(tile)) {
                continue;
            }
            // No road leads through land that isn't the player's yet to what lies behind it.
            const ExpansionBlock* next = _open[GetNumber(tile)];
            if (next && !reached[GetNumber(tile)] && (!block || block->IsUnlocked() || block == next)) {
                reached[GetNumber(tile)] = true;
                edge.push_back(tile);
            }
        }
    }
    return reached;
}

} // namespace vtl
