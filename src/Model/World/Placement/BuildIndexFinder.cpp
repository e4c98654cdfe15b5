/*
 * Picks a spot for a building by scoring places on the grid and comparing the scores field by
 * field. FindIndex walks square rings outward from a hint and stops after the ring in which a
 * place reaches the maximum. FindNextIndex first tries the four places that adjoin the last copy
 * and falls back to that search. Both rely on CalculateScoreForIndex, which gives up early on a
 * place that can't beat the best so far. The ways on from road ends are collected once in the
 * constructor and then consulted for each place.
 */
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
#include <optional>
#include <utility>

namespace vtl {
namespace {

// What a place has of the road or tunnel that the building needs; nothing at all without its power.
enum Supply { Nothing, RoomForARoad, RoadNearby, Everything };

// Added up over the area: a building of 2 by 2 gets 8 on its own land, 4 on land for sale and 6 if
// it is half on each.
constexpr int OwnLand = 2, LandForSale = 1; // a tile

// On land that is still locked these objects don't count as obstacles when free tiles are counted.
bool GoesWhenLandIsBought(const IGridObject* object) {
    return dynamic_cast<const Scenery*>(object) || dynamic_cast<const ExpansionSign*>(object) ||
           dynamic_cast<const ExpansionChest*>(object);
}

// Clockwise from the corner with the lowest u and v.
std::vector<GridIndex> GetRing(GridIndex center, int radius) {
    // The loop below takes no step for radius 0 and would leave the ring empty.
    if (radius == 0) {
        return {center};
    }
    std::vector<GridIndex> ring;
    GridIndex tile = center.WithOffset(-radius, -radius);
    for (const GridIndex step : {GridIndex{1, 0}, GridIndex{0, 1}, GridIndex{-1, 0}, GridIndex{0, -1}}) {
        // Each side leaves its last corner to the next one, so no tile comes twice: radius 1 gives
        // 4 sides of 2 tiles, 8 in all. Tiles beyond the edge of the grid are not filtered out
        // here.
        for (int i = 0; i < 2 * radius; ++i, tile = tile + step) {
            ring.push_back(tile);
        }
    }
    return ring;
}

} // namespace

// Without any suitable road on the island, no place can have more than room for one. If the
// maximum weren't lowered to that, FindIndex could never stop early. _reach has to be initialized
// before _waysOn, because FindWaysOn uses it.
BuildIndexFinder::BuildIndexFinder(const BuildableIsland& island, const AnyBuildingProperties& kind)
    : _island(island),
      _kind(kind),
      _mostSupply(kind.checkForRoad && !island.GetRoadsGrid().HasRoads(kind.requiredRoadTypes) ? RoomForARoad
                                                                                               : Everything),
      _reach(island),
      _waysOn(FindWaysOn()) {}

// The next tiles straight ahead of each end of a road, where they are open. A single tile has one way on, too.
std::vector<BuildIndexFinder::WayOn> BuildIndexFinder::FindWaysOn() const {
    constexpr GridIndex Steps[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};
    std::vector<WayOn> ways;
    for (const Road* road : _island.GetGridObjectCollection().GetRoads()) {
        const GridIndex end = road->GetIndex();
        const auto isRoad = [&](GridIndex step) { return _island.GetRoadsGrid().GetRoad(end + step) != nullptr; };
        const auto neighbours = std::ranges::count_if(Steps, isRoad);
        for (const GridIndex step : Steps) {
            const std::array way{end + step, end + step + step, end + step + step + step};
            // An end has exactly one neighbour, and the way on lies opposite to it: with a road at
            // {-1, 0} from the end, only the step {1, 0} qualifies.
            const bool leadsOn = neighbours == 0 || (neighbours == 1 && isRoad(GridIndex::Zero - step));
            if (leadsOn && std::ranges::all_of(way, [this](GridIndex tile) { return _reach.IsOpen(tile); })) {
                for (const GridIndex tile : way) {
                    ways.push_back({tile, road->GetRoadType()});
                }
                // A single tile could go on in up to four directions. Only the first open one is
                // kept, so the others stay free to build on.
                break;
            }
        }
    }
    return ways;
}

GridIndex BuildIndexFinder::FindIndex(GridIndex hint) const {
    const GridSize size = _island.GetIsometricGrid().GetSize();
    hint = {std::clamp(hint.u, 0, size.u - 1), std::clamp(hint.v, 0, size.v - 1)};
    // The distance to the farthest edge, so that the rings cover the whole grid: on 10 by 10 tiles
    // with the hint at {2, 3} it is 7.
    const int lastRadius = std::max({hint.u, hint.v, size.u - 1 - hint.u, size.v - 1 - hint.v});
    GridIndex best = hint;
    Score bestScore;
    for (int radius = 0; radius <= lastRadius && bestScore < GetMaxScore(); ++radius) {
        for (const GridIndex index : GetRing(hint, radius)) {
            // Strictly greater, so that a place farther out never replaces an equally good one
            // from an inner ring.
            if (const Score score = CalculateScoreForIndex(index, bestScore); score > bestScore) {
                best = index;
                bestScore = score;
            }
        }
    }
    return best;
}

GridIndex BuildIndexFinder::FindNextIndex(GridIndex last) const {
    // A whole building's size in each direction, so that the copies touch without overlapping: one
    // of 2 by 3 tiles moves by 2 along u or by 3 along v.
    const GridIndex steps[] = {{_kind.size.u, 0}, {0, _kind.size.v}, {-_kind.size.u, 0}, {0, -_kind.size.v}};
    const bool isFence = _kind.buildingType == BuildingType::Fence;
    // Every field is at its maximum, so a neighbouring place has to be perfect to be taken.
    // Otherwise the search starts anew around the last copy.
    Score required = GetMaxScore();
    required.isInView = !isFence; // fences rather join
    GridIndex next = GridIndex::Invalid;
    std::pair<bool, Score> best; // with whether it continues a row
    for (const GridIndex step : steps) {
        // With an empty score to beat, a free place is never cut short and gets its full score.
        Score score = CalculateScoreForIndex(last + step, {});
        if (isFence) { // which may well close something off
            score.openLand = 0;
            score.isReached = score.keepsWays = true;
        }
        // Looks at the opposite side of the last copy: if that is at {5, 5} and the same kind
        // stands at {4, 5}, then {6, 5} continues the row. The flag comes first in the pair and so
        // outweighs the score.
        const IGridObject* before = _island.GetIsometricGrid().GetGridObject(last - step);
        const std::pair found{before && &before->GetProperties() == &_kind, score};
        if (score >= required && found > best) {
            best = found;
            next = last + step;
        }
    }
    return next.IsInvalid() ? FindIndex(last) : next;
}

LandToBuildOn BuildIndexFinder::FindLand() const {
    const GridSize size = _island.GetIsometricGrid().GetSize();
    const Score best = CalculateScoreForIndex(FindIndex({size.u / 2, size.v / 2}), {});
    const int tiles = _kind.size.GetMagnitude();
    // A single tile that isn't the player's is enough for ForSale: a 2 by 2 area with one tile for
    // sale has 7 points of land instead of 8.
    return best.freeTiles < tiles || !best.isReached ? LandToBuildOn::None
           : best.land < OwnLand * tiles             ? LandToBuildOn::ForSale
                                                     : LandToBuildOn::Free;
}

BuildIndexFinder::Score BuildIndexFinder::GetMaxScore() const {
    const int tiles = _kind.size.GetMagnitude();
    // In the order of the fields. The 0 is openLand, which only ever goes down from there.
    return {tiles, true, OwnLand * tiles, 0, true, _mostSupply, true};
}

BuildIndexFinder::Score BuildIndexFinder::CalculateScoreForIndex(GridIndex index, const Score& best) const {
    const IsometricGrid& grid = _island.GetIsometricGrid();
    const GridArea area{index, _kind.size};
    Score score;
    for (const GridIndex tile : area.GetIndices()) {
        if (!grid.IsBuildable(tile) || !grid.IsSurfaceType(tile, _kind.surfaceType)) {
            return {};
        }
        const ExpansionBlock* block = _island.GetExpansionManager().GetBlock(tile);
        const bool isUnlocked = block && block->IsUnlocked();
        if (block && !isUnlocked && !block->GetIslandSetupExpansion().unlockable) {
            return {}; // a coast that is never for sale
        }
        const IGridObject* object = grid.GetGridObject(tile);
        score.freeTiles += !object || (!isUnlocked && GoesWhenLandIsBought(object));
        // A tile outside any block, or in one that can't be unlocked yet, adds nothing but doesn't
        // rule the place out.
        score.land += isUnlocked ? OwnLand : block && block->IsPlayerUnlockable() ? LandForSale : 0;
    }
    // A partly blocked place keeps its count, so that if nothing is free the search prefers the
    // place with the most free tiles.
    if (score.freeTiles < _kind.size.GetMagnitude()) {
        return score;
    }
    // From here on it can only get worse. What takes longest to find out comes last.
    score.isReached = score.keepsWays = score.isInView = true;
    // Assumes the best for all that isn't known yet. If even this upper bound doesn't beat the
    // best so far, the checks below can be skipped.
    score.supply = _mostSupply;
    if (score <= best) {
        return {};
    }
    score.supply = GetSupply(area);
    score.keepsWays = !ClosesAWay(area);
    score.isInView = !IsDecoration(_kind.buildingType) || IsInView(area);
    if (score <= best) {
        return {};
    }
    // No value means that the place fails outright. The 0 that then stands in for openLand does no
    // harm, since isReached ranks above it.
    const std::optional<int> lostTiles = _reach.CountTilesLostTo(area);
    score.isReached = lostTiles && (!_kind.checkForRoad || _reach.GetsTo(area));
    score.openLand = -lostTiles.value_or(0);
    return score;
}

int BuildIndexFinder::GetSupply(const GridArea& area) const {
    if (!_island.HasPowerFor(_kind, area)) {
        return Nothing;
    }
    if (_island.HasRoadFor(_kind, area)) {
        // A road without the tunnel that is needed ranks no higher than a place where a road could
        // still be built.
        return _island.HasTunnelFor(_kind, area) ? Everything : RoomForARoad;
    }
    Supply supply = Nothing;
    for (const GridIndex tile : area.GetDirectNeighbourIndices()) {
        const auto leadsHere = [&](const WayOn& way) {
            return way.tile == tile && (way.type & _kind.requiredRoadTypes) != RoadType::None;
        };
        // Without a road, the best neighbouring tile decides. It counts as nearby if it continues
        // a matching road straight ahead or touches one.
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

bool BuildIndexFinder::ClosesAWay(const GridArea& area) const {
    // Covering one of the three tiles ahead of a road end is enough.
    return std::ranges::any_of(_waysOn, [&](const WayOn& way) { return area.IsWithinBounds(way.tile); });
}

// A house hides what stands up to two tiles behind it.
bool BuildIndexFinder::IsInView(const GridArea& area) const {
    constexpr GridIndex InFront[] = {{1, 1}, {2, 2}};
    return std::ranges::none_of(InFront, [&](GridIndex step) {
        const auto* building = _island.GetIsometricGrid().GetGridObject<AnyBuilding>(area.index + step);
        // Buildings of a single tile hide nothing.
        return building && building->GetArea().size != GridSize::One;
    });
}

} // namespace vtl
