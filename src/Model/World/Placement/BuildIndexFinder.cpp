#include "Model/World/Placement/BuildIndexFinder.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Tiles/ExpansionSign.h"
#include "Model/World/Tiles/Scenery.h"

#include <algorithm>
#include <array>

namespace vtl {
namespace {

// What a place has of the road or tunnel that the building needs; nothing at all without its power.
enum Supply { Nothing, RoomForARoad, RoadNearby, Everything };

constexpr int OwnLand = 2, LandForSale = 1; // a tile
constexpr std::uint32_t KeepsWays = 1 << 2, KeepsReach = 1 << 11, KeepsAll = KeepsWays | KeepsReach;

constexpr std::uint32_t CalculateScore(int freeTiles, int land, std::uint32_t kept, int supply) {
    return std::uint32_t(freeTiles << 12 | land << 3 | supply) | kept;
}

bool GoesWhenLandIsBought(const IGridObject* object) {
    return dynamic_cast<const Scenery*>(object) || dynamic_cast<const ExpansionSign*>(object) ||
           dynamic_cast<const ExpansionChest*>(object);
}

// Clockwise from the corner with the lowest u and v.
std::vector<GridIndex> GetRing(GridIndex center, int radius) {
    if (radius == 0) {
        return {center};
    }
    std::vector<GridIndex> ring;
    GridIndex tile = center.WithOffset(-radius, -radius);
    for (const GridIndex step : {GridIndex{1, 0}, GridIndex{0, 1}, GridIndex{-1, 0}, GridIndex{0, -1}}) {
        for (int i = 0; i < 2 * radius; ++i, tile = tile + step) {
            ring.push_back(tile);
        }
    }
    return ring;
}

} // namespace

BuildIndexFinder::BuildIndexFinder(const BuildableIsland& island, const AnyBuildingProperties& kind)
    : _island(island),
      _kind(kind),
      _mostSupply(kind.checkForRoad && !island.GetRoadsGrid().HasRoads(kind.requiredRoadTypes) ? RoomForARoad
                                                                                               : Everything),
      _waysOn(FindWaysOn(island)),
      _reach(island) {}

// The next tiles straight ahead of each end of a road, where they are open. A single tile has one way on, too.
std::vector<BuildIndexFinder::WayOn> BuildIndexFinder::FindWaysOn(const BaseIsland& island) {
    constexpr GridIndex Steps[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};
    std::vector<WayOn> ways;
    for (const Road* road : island.GetGridObjectCollection().GetRoads()) {
        const GridIndex end = road->GetIndex();
        const auto isRoad = [&](GridIndex step) { return island.GetRoadsGrid().GetRoad(end + step) != nullptr; };
        const auto neighbours = std::ranges::count_if(Steps, isRoad);
        for (const GridIndex step : Steps) {
            const std::array way{end + step, end + step + step, end + step + step + step};
            const bool leadsOn = neighbours == 0 || (neighbours == 1 && isRoad(GridIndex::Zero - step));
            if (leadsOn && std::ranges::all_of(way, [&](GridIndex tile) { return RoadReach::IsOpen(island, tile); })) {
                for (const GridIndex tile : way) {
                    ways.push_back({tile, road->GetRoadType()});
                }
                break;
            }
        }
    }
    return ways;
}

GridIndex BuildIndexFinder::FindIndex(GridIndex hint) const {
    const GridSize size = _island.GetIsometricGrid().GetSize();
    hint = {std::clamp(hint.u, 0, size.u - 1), std::clamp(hint.v, 0, size.v - 1)};
    const int lastRadius = std::max({hint.u, hint.v, size.u - 1 - hint.u, size.v - 1 - hint.v});
    GridIndex best = hint;
    std::uint32_t bestScore = 0;
    for (int radius = 0; radius <= lastRadius && bestScore < GetMaxScore(); ++radius) {
        for (const GridIndex index : GetRing(hint, radius)) {
            if (const std::uint32_t score = CalculateScoreForIndex(index, bestScore); score > bestScore) {
                best = index;
                bestScore = score;
            }
        }
    }
    return best;
}

GridIndex BuildIndexFinder::FindNextIndex(GridIndex last) const {
    const GridIndex steps[] = {{_kind.size.u, 0}, {0, _kind.size.v}, {-_kind.size.u, 0}, {0, -_kind.size.v}};
    // A fence may well close something off.
    const std::uint32_t granted = _kind.buildingType == BuildingType::Fence ? KeepsAll : 0;
    const GridIndex* best = nullptr;
    for (const GridIndex& step : steps) {
        const IGridObject* before = _island.GetIsometricGrid().GetGridObject(last - step);
        const bool continuesRow = before && &before->GetProperties() == &_kind;
        if ((!best || continuesRow) && (CalculateScoreForIndex(last + step) | granted) == GetMaxScore()) {
            best = &step;
        }
    }
    return best ? last + *best : FindIndex(last);
}

bool BuildIndexFinder::HasRoom() const {
    const GridSize size = _island.GetIsometricGrid().GetSize();
    const std::uint32_t scoreOfOccupied = CalculateScore(_kind.size.GetMagnitude(), 0, 0, Nothing) - 1;
    return std::ranges::any_of(GridArea{{size.u - 1, size.v - 1}, size}.GetIndices(), [&](GridIndex index) {
        return CalculateScoreForIndex(index, scoreOfOccupied) > scoreOfOccupied;
    });
}

std::uint32_t BuildIndexFinder::GetMaxScore() const {
    const int tiles = _kind.size.GetMagnitude();
    return CalculateScore(tiles, OwnLand * tiles, KeepsAll, _mostSupply);
}

std::uint32_t BuildIndexFinder::CalculateScoreForIndex(GridIndex index, std::uint32_t bestScore) const {
    const IsometricGrid& grid = _island.GetIsometricGrid();
    const GridArea area{index, _kind.size};
    int freeTiles = 0, land = 0;
    for (const GridIndex tile : area.GetIndices()) {
        if (!grid.IsBuildable(tile) || !grid.IsSurfaceType(tile, _kind.surfaceType)) {
            return 0;
        }
        const ExpansionBlock* block = _island.GetExpansionManager().GetBlock(tile);
        const bool isUnlocked = block && block->IsUnlocked();
        if (block && !isUnlocked && !block->GetIslandSetupExpansion().unlockable) {
            return 0; // a coast that is never for sale
        }
        const IGridObject* object = grid.GetGridObject(tile);
        freeTiles += !object || (!isUnlocked && GoesWhenLandIsBought(object));
        land += isUnlocked ? OwnLand : block && block->IsPlayerUnlockable() ? LandForSale : 0;
    }
    if (freeTiles < _kind.size.GetMagnitude()) {
        return CalculateScore(freeTiles, land, 0, Nothing);
    }
    if (CalculateScore(freeTiles, land, KeepsAll, _mostSupply) <= bestScore) {
        return 0;
    }
    const int supply = GetSupply(area);
    const std::uint32_t kept = KeepsReach | (ClosesAWay(area) ? 0 : KeepsWays);
    return CalculateScore(freeTiles, land, kept, supply) <= bestScore
               ? 0
               : CalculateScore(freeTiles, land, CutsOff(area) ? kept & KeepsWays : kept, supply);
}

int BuildIndexFinder::GetSupply(const GridArea& area) const {
    if (!_island.HasPowerFor(_kind, area)) {
        return Nothing;
    }
    if (_island.HasRoadFor(_kind, area)) {
        return _island.HasTunnelFor(_kind, area) ? Everything : RoomForARoad;
    }
    Supply supply = Nothing;
    for (const GridIndex tile : area.GetDirectNeighbourIndices()) {
        const auto leadsHere = [&](const WayOn& way) {
            return way.tile == tile && (way.type & _kind.requiredRoadTypes) != RoadType::None;
        };
        if (CanTakeRoad(tile)) {
            const bool isNearby = std::ranges::any_of(_waysOn, leadsHere) ||
                                  _island.GetRoadsGrid().IsIndexAdjacentToRoadType(tile, _kind.requiredRoadTypes);
            supply = std::max(supply, isNearby ? RoadNearby : RoomForARoad);
        }
    }
    return supply;
}

bool BuildIndexFinder::CanTakeRoad(GridIndex tile) const {
    return _island.CanPlaceGridObject({tile, GridSize::One}, SurfaceType::AnyTypeOfLand, false);
}

// That of a road, or to a neighbour who has none yet and would lose the last free side.
bool BuildIndexFinder::ClosesAWay(const GridArea& area) const {
    const auto isInside = [&](GridIndex tile) { return area.IsWithinBounds(tile); };
    const auto isWalledIn = [&](GridIndex tile) {
        const auto* neighbour = _island.GetIsometricGrid().GetGridObject<AnyBuilding>(tile);
        return neighbour && !neighbour->HasRoad() &&
               std::ranges::none_of(neighbour->GetArea().GetDirectNeighbourIndices(),
                                    [&](GridIndex side) { return !isInside(side) && CanTakeRoad(side); });
    };
    return std::ranges::any_of(_waysOn, isInside, &WayOn::tile) ||
           std::ranges::any_of(area.GetDirectNeighbourIndices(), isWalledIn);
}

// From all roads: the building itself, or land behind it.
bool BuildIndexFinder::CutsOff(const GridArea& area) const {
    const auto isWithinReach = [this](GridIndex tile) { return _reach.Contains(tile); };
    const bool canBeReached =
        _island.HasRoadFor(_kind, area) || std::ranges::any_of(area.GetDirectNeighbourIndices(), isWithinReach);
    return !canBeReached || _reach.IsCutBy(area);
}

} // namespace vtl
