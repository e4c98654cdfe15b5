/*
 * Builds the blocks of an island from its setup and storage, keeps them in a grid, and answers
 * questions about which land is unlocked, for sale or used. The constructor subscribes to the
 * events of each block, and the handlers pass them on as events of the manager. An unlocked block
 * makes its neighbours update, so that the land for sale spreads outwards from what is already
 * open. The counts and searches run over a flat list of the same blocks, which leaves out the gaps
 * in the grid.
 */
#include "Model/World/Expansions/ExpansionManager.h"

#include "Engine/Base/Log.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Islands/SceneryManager.h"

#include <algorithm>
#include <set>

namespace vtl {
namespace {

// The extent is the highest index plus one on each axis: blocks at (0, 0) and (2, 1) give 3 x 2,
// gaps included. An island too small for it is only logged, and the extent stays as it is.
GridSize GetExtentInBlocks(const IslandSetup& setup) {
    GridSize extent;
    for (const auto& expansion : setup.expansions) {
        extent = {std::max(extent.u, expansion.index.u + 1), std::max(extent.v, expansion.index.v + 1)};
    }
    constexpr GridSize Block = ExpansionIndex::BlockSize;
    if (setup.size.u < extent.u * Block.u || setup.size.v < extent.v * Block.v) {
        engine::Log::Warning("Grid size mismatch: {} x {} > {} or {} x {} > {}", extent.u, Block.u, setup.size.u,
                             extent.v, Block.v, setup.size.v);
    }
    return extent;
}

// What the player gets for a price only.
bool IsLandToBuy(const ExpansionBlock& block) {
    const IslandSetupExpansion& setup = block.GetIslandSetupExpansion();
    return !setup.initiallyUnlocked && !setup.automaticallyUnlocked && !block.GetBuildableIndices().empty();
}

bool IsBoughtLand(const ExpansionBlock& block) {
    return block.IsUnlocked() && IsLandToBuy(block);
}

// Takes the getter as a member pointer, so that unlocked and used tiles are added up by the same
// loop.
int SumOver(const std::vector<ExpansionBlock*>& blocks, int (ExpansionBlock::*getCount)() const) {
    int sum = 0;
    for (const ExpansionBlock* block : blocks) {
        sum += (block->*getCount)();
    }
    return sum;
}

} // namespace

// The lambda holds the dependencies by reference, which is enough because the other constructor
// calls it only while it runs and doesn't keep it.
ExpansionManager::ExpansionManager(StorageDictionary storage, const ExpansionDependencies& dependencies)
    : ExpansionManager(std::move(storage), dependencies.island, [&](StorageDictionary own, const auto& setup) {
          return std::make_unique<ExpansionBlock>(std::move(own), setup, dependencies);
      }) {}

// _extent has to be declared before _blocks, whose size is computed from it. Slots without a setup
// stay null.
ExpansionManager::ExpansionManager(StorageDictionary storage, BaseIsland& island, const BlockFactory& makeBlock)
    : _storage(std::move(storage)),
      _island(island),
      _extent(GetExtentInBlocks(island.GetIslandSetup())),
      _blocks(std::size_t(_extent.GetMagnitude())) {
    for (const auto& setup : island.GetIslandSetup().expansions) {
        auto block = makeBlock(_storage.GetStorageDict(ToText(setup.index)), setup);
        block->IsPlayerUnlockableChangedEvent.Subscribe(this, &ExpansionManager::OnUnlockableChanged);
        block->UnlockedEvent.Subscribe(this, &ExpansionManager::OnUnlocked);
        block->ChestChangedEvent.Subscribe(this, &ExpansionManager::OnChestChanged);
        // OnUnlocked collects the surfaces of later unlocks; blocks that are already open when
        // loaded have to be added here.
        if (block->IsUnlocked()) {
            CollectSurfaceTypes(*block);
        }
        // With an extent of 3 x 2, block (2, 1) goes to slot 5. GetBlock has to use the same
        // formula.
        _blocks[std::size_t(setup.index.u * _extent.v + setup.index.v)] = std::move(block);
    }
    // A second pass over the grid gives the order by u, then by v, whatever the order of the
    // setup.
    for (const auto& block : _blocks) {
        if (block) {
            _allBlocks.push_back(block.get());
        }
    }
}

StorageDictionary ExpansionManager::Serialize() {
    // The returned dictionaries are dropped. This relies on each block writing to the entry of
    // _storage that it got in the constructor.
    std::ranges::for_each(_allBlocks, &ExpansionBlock::Serialize);
    return _storage;
}

StorageDictionary ExpansionManager::CreateVisitingStorage() const {
    StorageDictionary storage;
    for (const ExpansionBlock* block : _allBlocks) {
        // The same key as in the constructor, so a manager made from this storage finds its
        // blocks.
        storage.Set(ToText(block->GetExpansionIndex()), block->CreateVisitingStorage());
    }
    return storage;
}

void ExpansionManager::UpdateExpansionBlocks() {
    for (ExpansionBlock* block : _allBlocks) {
        Update(*block);
    }
}

void ExpansionManager::Update(ExpansionBlock& block) const {
    // A block without neighbours counts as having none unlocked.
    block.UpdateBlock(std::ranges::any_of(GetNeighbours(block), &ExpansionBlock::IsUnlocked));
}

// The block has to report itself as unlocked before this runs, because its neighbours ask for that
// in Update. Our own event comes last, so that its subscribers find the neighbours, the scenery
// and the surface types up to date.
void ExpansionManager::OnUnlocked(ExpansionBlock& block, const Currency& spent) {
    for (ExpansionBlock* neighbour : GetNeighbours(block)) {
        Update(*neighbour);
    }
    _island.GetSceneryManager().RemoveSceneryFromExpansion(block, false);
    CollectSurfaceTypes(block);
    ExpansionUnlockedEvent.Raise(block, spent);
}

void ExpansionManager::CollectSurfaceTypes(const ExpansionBlock& block) {
    for (const GridIndex tile : block.GetBuildableIndices()) {
        // Surfaces are only ever added, so asking for one later needs no walk over the tiles.
        _unlockedSurfaceTypes |= _island.GetIsometricGrid().GetSurfaceType(tile);
    }
}

ExpansionBlock* ExpansionManager::GetBlock(ExpansionIndex index) const {
    // Both axes need the check: with an extent of 3 x 2, index (0, 2) would otherwise land in slot
    // 2, which belongs to (1, 0).
    const bool isInside = index.u >= 0 && index.v >= 0 && index.u < _extent.u && index.v < _extent.v;
    return isInside ? _blocks[std::size_t(index.u * _extent.v + index.v)].get() : nullptr;
}

std::vector<ExpansionBlock*> ExpansionManager::GetNeighbours(const ExpansionBlock& block) const {
    std::vector<ExpansionBlock*> neighbours;
    // Blocks that touch only at a corner don't count as neighbours.
    for (const Direction side : {Direction::SE, Direction::NW, Direction::SW, Direction::NE}) {
        if (ExpansionBlock* neighbour = GetBlock(block.GetExpansionIndex().GetNeighbour(side))) {
            neighbours.push_back(neighbour);
        }
    }
    return neighbours;
}

std::vector<ExpansionBlock*> ExpansionManager::FindExpansionBlocks(const Predicate& isWanted) const {
    auto blocks = _allBlocks;
    std::erase_if(blocks, [&](ExpansionBlock* block) { return !isWanted(*block); });
    return blocks;
}

std::vector<ExpansionBlock*> ExpansionManager::GetExpansionBlocksSortedByDistance(GridPoint point) const {
    auto blocks = _allBlocks;
    // Stable, so blocks at the same distance keep their order by u, then by v.
    std::ranges::stable_sort(blocks, {}, [point](const ExpansionBlock* block) {
        return block->GetGridArea().GetCenter().DistanceTo(point);
    });
    return blocks;
}

ExpansionBlock* ExpansionManager::FindClosestExpansionBlock(GridPoint point, const Predicate& isWanted) const {
    const auto blocks = GetExpansionBlocksSortedByDistance(point);
    const auto found = std::ranges::find_if(blocks, [&](ExpansionBlock* block) { return isWanted(*block); });
    return found == blocks.end() ? nullptr : *found;
}

ExpansionBlock* ExpansionManager::FindClosestUnlockableExpansionBlock(GridPoint point) const {
    return FindClosestExpansionBlock(point, &ExpansionBlock::IsPlayerUnlockable);
}

// Floods outwards from each block that is unlocked and not yet seen, so every unlocked block ends
// up in exactly one group. Of groups with the same size the first one found wins.
std::optional<GridPoint> ExpansionManager::TryGetLargestUnlockedExpansionGroupCenter() const {
    std::set<const ExpansionBlock*> seen;
    std::vector<const ExpansionBlock*> largest;
    for (const ExpansionBlock* first : _allBlocks) {
        std::vector<const ExpansionBlock*> group;
        const auto visit = [&](const ExpansionBlock* block) {
            if (block->IsUnlocked() && seen.insert(block).second) {
                group.push_back(block);
            }
        };
        visit(first);
        // The group grows while it is walked, so this needs an index; iterators would be
        // invalidated by push_back.
        for (std::size_t i = 0; i < group.size(); ++i) {
            std::ranges::for_each(GetNeighbours(*group[i]), visit);
        }
        if (group.size() > largest.size()) {
            largest = std::move(group);
        }
    }
    if (largest.empty()) {
        return std::nullopt;
    }
    GridIndex sum;
    for (const ExpansionBlock* block : largest) {
        sum = sum + block->GetIslandSetupExpansion().index;
    }
    constexpr GridSize Block = ExpansionIndex::BlockSize;
    const int count = int(largest.size());
    // The mean index is rounded down before it is scaled, so the point is the middle of a block.
    // Blocks (1, 1), (1, 2) and (2, 2) add up to (4, 5), which gives block (1, 1) and tile (12,
    // 12). For a bent group that block needn't belong to it.
    return GridIndex{Block.u * (sum.u / count), Block.v * (sum.v / count)} + Block.GetHalf();
}

bool ExpansionManager::IsIndexUnlocked(GridIndex tile) const {
    const ExpansionBlock* block = GetBlock(tile);
    return block && block->IsUnlocked();
}

bool ExpansionManager::IsAreaUnlocked(const GridArea& area) const {
    // Without the namespace the name would find this method instead of the free function.
    return vtl::IsAreaUnlocked(*this, area.GetIndices());
}

bool ExpansionManager::HasUnlockableExpansions() const {
    return std::ranges::any_of(_allBlocks, &ExpansionBlock::IsPlayerUnlockable);
}

bool ExpansionManager::HasUnlockedSurfaceType(SurfaceType type) const {
    return (_unlockedSurfaceTypes & type) != SurfaceType::None;
}

int ExpansionManager::GetNumberOfUnlockedElements() const {
    return SumOver(FindExpansionBlocks(IsBoughtLand), &ExpansionBlock::GetNumberOfUnlockedElements);
}

int ExpansionManager::GetNumberOfUsedElements() const {
    return SumOver(FindExpansionBlocks(IsBoughtLand), &ExpansionBlock::GetNumberOfUsedElements);
}

float ExpansionManager::GetPercentageOfUnlockedElements() const {
    // Bought land counts even if its setup isn't unlockable, so the share can't exceed 1. With 48
    // tiles bought and 16 still to be had it is 0.75.
    const auto canBeOwned = [](const ExpansionBlock& block) {
        return IsLandToBuy(block) && (block.IsUnlocked() || block.GetIslandSetupExpansion().unlockable);
    };
    const int all = SumOver(FindExpansionBlocks(canBeOwned), &ExpansionBlock::GetNumberOfUnlockedElements);
    return all == 0 ? 0 : float(GetNumberOfUnlockedElements()) / float(all);
}

int ExpansionManager::GetNumberOfBoughtExpansions() const {
    return CountExpansions(IsBoughtLand);
}

int ExpansionManager::GetNumberOfExpansionsWithBuildableTiles() const {
    return CountExpansions(IsLandToBuy);
}

int ExpansionManager::GetNumberOfUnlockedExpansions() const {
    // Includes free land, so the result can be higher than
    // GetNumberOfExpansionsWithBuildableTiles.
    return CountExpansions(
        [](const ExpansionBlock& block) { return block.IsUnlocked() && !block.GetBuildableIndices().empty(); });
}

} // namespace vtl
