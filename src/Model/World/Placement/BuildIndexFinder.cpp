#include "Model/World/Placement/BuildIndexFinder.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Tiles/ExpansionSign.h"
#include "Model/World/Tiles/Scenery.h"

#include <algorithm>

namespace vtl {
namespace {

constexpr std::uint32_t CalculateScore(int freeTiles, int unlockedTiles, bool hasRoad) {
    return std::uint32_t(freeTiles << 9 | unlockedTiles << 1 | int(hasRoad));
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

GridIndex BuildIndexFinder::FindIndex(GridIndex hint) const {
    const GridSize size = _island.GetIsometricGrid().GetSize();
    hint = {std::clamp(hint.u, 0, size.u - 1), std::clamp(hint.v, 0, size.v - 1)};
    const int lastRadius = std::max({hint.u, hint.v, size.u - 1 - hint.u, size.v - 1 - hint.v});
    GridIndex best = hint;
    std::uint32_t bestScore = 0;
    for (int radius = 0; radius <= lastRadius; ++radius) {
        for (const GridIndex index : GetRing(hint, radius)) {
            const std::uint32_t score = CalculateScoreForIndex(index);
            if (score == GetMaxScore()) {
                return index;
            }
            if (score > bestScore) {
                best = index;
                bestScore = score;
            }
        }
    }
    return best;
}

GridIndex BuildIndexFinder::FindNextIndex(GridIndex last) const {
    const GridIndex steps[] = {{_kind.size.u, 0}, {0, _kind.size.v}, {-_kind.size.u, 0}, {0, -_kind.size.v}};
    const GridIndex* best = nullptr;
    for (const GridIndex& step : steps) {
        const IGridObject* before = _island.GetIsometricGrid().GetGridObject(last - step);
        const bool continuesRow = before && &before->GetProperties() == &_kind;
        if ((!best || continuesRow) && CalculateScoreForIndex(last + step) == GetMaxScore()) {
            best = &step;
        }
    }
    return best ? last + *best : FindIndex(last);
}

std::uint32_t BuildIndexFinder::GetMaxScore() const {
    return CalculateScore(_kind.size.GetMagnitude(), _kind.size.GetMagnitude(), true);
}

std::uint32_t BuildIndexFinder::CalculateScoreForIndex(GridIndex index) const {
    const IsometricGrid& grid = _island.GetIsometricGrid();
    int freeTiles = 0, unlockedTiles = 0;
    bool hasRoad = !_kind.checkForRoad;
    for (const GridIndex tile : GridArea{index, _kind.size}.GetIndices()) {
        if (!grid.IsBuildable(tile) || !grid.IsSurfaceType(tile, _kind.surfaceType)) {
            return 0;
        }
        const bool isUnlocked = _island.IsIndexUnlocked(tile);
        const IGridObject* object = grid.GetGridObject(tile);
        freeTiles += !object || (!isUnlocked && GoesWhenLandIsBought(object));
        unlockedTiles += isUnlocked;
        hasRoad = hasRoad || _island.GetRoadsGrid().IsIndexAdjacentToRoadType(tile, _kind.requiredRoadTypes);
    }
    return CalculateScore(freeTiles, unlockedTiles, hasRoad);
}

} // namespace vtl
