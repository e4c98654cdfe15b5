/*
 * Flood fill tells which tiles a road can still get to, and what a new building would cut off. The
 * constructor sets the zones, gathers the roads as starts, adds the largest piece of land if it
 * beats them, and only then spreads, as each step reads what the one before has filled.
 * CountTilesLostTo spreads again with the area closed and compares.
 */
#include "Model/World/Roads/RoadReach.h"

#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Roads/Road.h"

#include <algorithm>

namespace vtl {
namespace {

enum Zone { Closed, Owned, FirstForSale }; // each block for sale has a number of its own

} // namespace

// The ring of Closed tiles round the grid lets Spread look at all four neighbours without a bounds
// check. With 3 by 2 tiles a row is 5 long, and tile (0, 0) is number 6 with 5 and 1 in the ring.
RoadReach::RoadReach(const BaseIsland& island)
    : _rowLength(std::size_t(island.GetIsometricGrid().GetSize().u) + 2),
      _zones(_rowLength * (std::size_t(island.GetIsometricGrid().GetSize().v) + 2)) {
    const IsometricGrid& grid = island.GetIsometricGrid();
    int nextForSale = FirstForSale;
    for (const ExpansionBlock* block : island.GetExpansionManager().GetAllExpansionBlocks()) {
        const int zone = block->IsUnlocked() ? Owned : block->IsPlayerUnlockable() ? nextForSale++ : Closed;
        for (const GridIndex tile : block->GetBuildableIndices()) {
            // What stands on land for sale doesn't close it.
            const bool isOccupied = block->IsUnlocked() && grid.IsOccupied(tile);
            if (!isOccupied && grid.IsSurfaceType(tile, SurfaceType::AnyTypeOfLand)) {
                _zones[GetNumber(tile)] = zone;
            }
        }
    }
    for (const Road* road : island.GetGridObjectCollection().GetRoads()) {
        _starts.push_back(GetNumber(road->GetIndex()));
    }
    BeginOnLargestPiece();
    _reached.resize(_zones.size());
    Spread(_starts, _zones, _reached);
    for (const AnyBuilding* building : island.GetGridObjectCollection().GetBuildings()) {
        if (!building->HasRoad() && GetsTo(building->GetArea())) {
            _waiting.push_back(building->GetArea());
        }
    }
}

// Unless a road gets there.
void RoadReach::BeginOnLargestPiece() {
    Marks seen(_zones.size());
    // No start is in the count, and seen is shared, so that each piece is measured once.
    std::size_t largest = Spread(_starts, _zones, seen);
    std::optional<std::size_t> start;
    for (std::size_t tile = 0; tile < _zones.size(); ++tile) {
        if (_zones[tile] == Owned && !seen[tile]) {
            if (const std::size_t size = Spread({tile}, _zones, seen); size > largest) {
                largest = size;
                start = tile;
            }
        }
    }
    if (start) {
        _starts.push_back(*start);
    }
}

bool RoadReach::IsOpen(GridIndex tile) const {
    return _zones[GetNumber(tile)] != Closed;
}

std::optional<int> RoadReach::CountTilesLostTo(const GridArea& area) const {
    Zones zones = _zones;
    for (const GridIndex tile : area.GetIndices()) {
        zones[GetNumber(tile)] = Closed;
    }
    Marks left(zones.size());
    Spread(_starts, zones, left);
    if (std::ranges::any_of(_waiting, [&](const GridArea& building) { return !GetsTo(building, left); })) {
        return std::nullopt;
    }
    int lost = 0;
    for (std::size_t tile = 0; tile < zones.size(); ++tile) {
        // If the third of 6 tiles in a lane is built on, the 3 behind it are lost; the third
        // itself doesn't count.
        lost += _reached[tile] && !left[tile] && zones[tile] != Closed;
    }
    return lost;
}

// Returns how many more tiles it has reached.
std::size_t RoadReach::Spread(const std::vector<std::size_t>& from, const Zones& zones, Marks& reached) const {
    std::vector<std::size_t> tiles = from;
    for (const std::size_t tile : from) {
        reached[tile] = true;
    }
    for (std::size_t i = 0; i < tiles.size(); ++i) {
        const std::size_t tile = tiles[i];
        for (const std::size_t next : {tile - 1, tile + 1, tile - _rowLength, tile + _rowLength}) {
            // No road leads through land that isn't the player's yet to what lies behind it.
            const bool goesOn = zones[next] != Closed && (zones[tile] <= Owned || zones[tile] == zones[next]);
            if (goesOn && !reached[next]) {
                reached[next] = true;
                tiles.push_back(next);
            }
        }
    }
    return tiles.size() - from.size();
}

bool RoadReach::GetsTo(const GridArea& area, const Marks& reached) const {
    // A side on land for sale counts only for an area that begins in the same block.
    const int zone = _zones[GetNumber(area.index)];
    return std::ranges::any_of(area.GetDirectNeighbourIndices(), [&](GridIndex side) {
        const std::size_t tile = GetNumber(side);
        return reached[tile] && (_zones[tile] <= Owned || _zones[tile] == zone);
    });
}

} // namespace vtl
