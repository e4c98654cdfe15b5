/*
 * Fills expansion blocks with scenery whose choice and position come from one seeded random
 * sequence, so saving the seed is enough to grow it again. PlaceSceneryOnExpansions goes through
 * the blocks and spends each block's budget of tiles, while TryPlaceScenery decides whether a
 * piece fits and whether it becomes visible. The blocks share _rng, so their order and the number
 * of draws in one block affect all later ones.
 */
#include "Model/World/Islands/SceneryManager.h"

#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Definitions/Buildings/SpecialTiles.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Tiles/Scenery.h"

#include <limits>

namespace vtl {
namespace {

std::int32_t DrawSeed() {
    using Limits = std::numeric_limits<std::int32_t>;
    return EngineRandomProvider::GetInstance().Range(Limits::min(), Limits::max());
}

} // namespace

// DrawSeed runs before Get does, so a number is drawn even if a seed is saved, but it is used only
// where none is. _rng is declared after _seed and starts from the finished value.
SceneryManager::SceneryManager(StorageDictionary storage, BaseIsland& island, const IBuildingPropertiesList& buildings)
    : _storage(std::move(storage)),
      _island(island),
      _buildings(buildings),
      _seed(_storage.Get("Seed", DrawSeed())) {}

// Serialize passes in _storage, and CreateVisitingStorage an empty dictionary that then holds just
// the seed.
StorageDictionary SceneryManager::Write(StorageDictionary storage) const {
    storage.Set("Seed", _seed);
    return storage;
}

void SceneryManager::PlaceSceneryOnExpansions() {
    for (const ExpansionBlock* block : _island.GetExpansionManager().GetAllExpansionBlocks()) {
        AddSceneryToExpansion(*block);
    }
}

void SceneryManager::AddSceneryToExpansion(const ExpansionBlock& block) {
    int budget = block.GetIslandSetupExpansion().sceneryItemCount; // in tiles
    if (budget < 1) {
        return;
    }
    const IsometricGrid& grid = _island.GetIsometricGrid();
    auto tiles = grid.GetAvailableIndicesInArea(block.GetGridArea());
    budget = std::min(budget, int(tiles.size()));
    auto taken = GetAreasOfSpecialBuildings();
    for (const GridIndex tile : QuorLinq::ShuffleNonAlloc(tiles, _rng)) {
        const auto* kinds = _buildings.TryGetSceneryProperties(grid.GetSurfaceType(tile), _island.GetGameContext());
        if (!kinds || kinds->empty()) {
            continue;
        }
        // Kind and mirroring are drawn before the piece is tested, so a rejected piece uses up its
        // draws as well.
        const SceneryProperties& kind = *QuorLinq::PickRandom(*kinds, _rng);
        const bool mirrored = kind.canMirror && _rng.Range() >= 0.5f;
        // Only placed pieces cost budget, and the last may overshoot: with 5 left, a piece of
        // magnitude 4 leaves 1, and another ends at -3 and stops the loop.
        if (TryPlaceScenery(tile, kind, block, mirrored, taken) && (budget -= kind.size.GetMagnitude()) < 1) {
            return;
        }
    }
}

std::vector<GridArea> SceneryManager::GetAreasOfSpecialBuildings() const {
    std::vector<GridArea> areas;
    for (const auto& building : _island.GetIslandSetup().specialBuildings) {
        if (const GridTileProperties* kind = _buildings.GetSpecialGridTileProperties(building.baseKey)) {
            areas.push_back({building.index, kind->size});
        }
    }
    return areas;
}

bool SceneryManager::TryPlaceScenery(GridIndex index, const SceneryProperties& kind, const ExpansionBlock& block,
                                     bool mirrored, std::vector<GridArea>& taken) {
    const IsometricGrid& grid = _island.GetIsometricGrid();
    const GridArea area{index, kind.size};
    const auto isSameGround = [&](GridIndex tile) { return grid.IsSurfaceType(tile, grid.GetSurfaceType(index)); };
    // A piece must lie inside the block, stand on a single kind of surface and keep clear of
    // special buildings and earlier pieces.
    if (!block.GetGridArea().IsWithinBounds(area) || !std::ranges::all_of(area.GetIndices(), isSameGround) ||
        std::ranges::any_of(taken, [&](const GridArea& other) { return area.IsOverlapping(other); })) {
        return false;
    }
    taken.push_back(area);
    // The piece is left out on unlocked, buildable land but still counts as placed. Its area and
    // budget are used up as before the unlocking, so the pieces that follow don't shift.
    if (block.IsUnlocked() && grid.IsBuildable(area)) {
        return true;
    }
    if (const auto scenery = _island.CreateAutoPlacedGridTile<Scenery>(kind, index)) {
        scenery->Flip(mirrored);
    }
    return true;
}

void SceneryManager::RemoveSceneryFromExpansion(const ExpansionBlock& block, bool instant) {
    std::vector<Scenery*> pieces;
    for (const GridIndex tile : block.GetBuildableIndices()) {
        auto* scenery = _island.GetIsometricGrid().GetGridObject<Scenery>(tile);
        // A piece covering several tiles is met once per tile but must be listed once.
        if (scenery && std::ranges::find(pieces, scenery) == pieces.end()) {
            pieces.push_back(scenery);
        }
    }
    // No _rng is passed, so clearing a block doesn't advance the seeded sequence.
    QuorLinq::ShuffleNonAlloc(pieces);
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        // Four pieces go after 0, 0.25, 0.5 and 0.75 seconds. Without pieces the loop is skipped,
        // and nothing is divided by zero.
        pieces[i]->DestroyAfter(instant ? 0 : DestroyDuration * float(i) / float(pieces.size()));
    }
}

} // namespace vtl
