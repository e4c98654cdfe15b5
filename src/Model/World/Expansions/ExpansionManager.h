#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Model/World/Expansions/ExpansionBlock.h"

#include <functional>
#include <optional>

namespace vtl {

// The land of one island, block by block. What shares a side with an unlocked block is for sale.
//
// Until UpdateExpansionBlocks is called it only tells what was unlocked, which is all that a visited island needs.
class ExpansionManager : public engine::Subscriber, public IStorable {
public:
    using Predicate = std::function<bool(ExpansionBlock&)>;
    using BlockFactory = std::function<std::unique_ptr<ExpansionBlock>(StorageDictionary, const IslandSetupExpansion&)>;

    ExpansionManager(StorageDictionary storage, const ExpansionDependencies& dependencies);
    ExpansionManager(StorageDictionary storage, BaseIsland& island, const BlockFactory& makeBlock);
    StorageDictionary Serialize() override;
    StorageDictionary CreateVisitingStorage() const;

    engine::Event<ExpansionBlock&, const Currency&> ExpansionUnlockedEvent; // with the price; invalid if it was free
    engine::Event<ExpansionBlock&> ExpansionCanUnlockChangedEvent;
    engine::Event<ExpansionBlock&, ExpansionChest*, ExpansionChest*> ExpansionChestChangedEvent; // old, new

    void UpdateExpansionBlocks(); // once the island's objects are loaded

    const std::vector<ExpansionBlock*>& GetAllExpansionBlocks() const { return _allBlocks; } // by u, then by v
    ExpansionBlock* GetBlock(ExpansionIndex index) const;                                    // null if there is none
    ExpansionBlock* GetBlock(GridIndex tile) const { return GetBlock(ExpansionIndex::OfTile(tile)); }
    std::vector<ExpansionBlock*> FindExpansionBlocks(const Predicate& isWanted) const;
    int CountExpansions(const Predicate& isWanted) const { return int(FindExpansionBlocks(isWanted).size()); }
    std::vector<ExpansionBlock*> GetExpansionBlocksSortedByDistance(GridPoint point) const;
    ExpansionBlock* FindClosestExpansionBlock(GridPoint point, const Predicate& isWanted) const;
    ExpansionBlock* FindClosestUnlockableExpansionBlock(GridPoint point) const;
    // The middle of the largest piece of unlocked land.
    std::optional<GridPoint> TryGetLargestUnlockedExpansionGroupCenter() const;

    bool IsIndexUnlocked(GridIndex tile) const;
    bool IsAreaUnlocked(const GridArea& area) const;
    bool HasUnlockableExpansions() const;
    // Any of these surfaces, on a buildable tile.
    bool HasUnlockedSurfaceType(SurfaceType type) const;

    // Buildable tiles of the land that had to be bought.
    int GetNumberOfUnlockedElements() const;
    int GetNumberOfUsedElements() const;
    float GetPercentageOfUnlockedElements() const; // 0 to 1, of the land that can be had
    // Blocks with at least one buildable tile. Only the last one counts those that come for free.
    int GetNumberOfBoughtExpansions() const;
    int GetNumberOfExpansionsWithBuildableTiles() const;
    int GetNumberOfUnlockedExpansions() const;

private:
    std::vector<ExpansionBlock*> GetNeighbours(const ExpansionBlock& block) const;
    void Update(ExpansionBlock& block) const;
    void CollectSurfaceTypes(const ExpansionBlock& block);
    void OnUnlocked(ExpansionBlock& block, const Currency& spent);
    void OnUnlockableChanged(ExpansionBlock& block, bool) { ExpansionCanUnlockChangedEvent.Raise(block); }
    void OnChestChanged(ExpansionBlock& block, ExpansionChest* before, ExpansionChest* now) {
        ExpansionChestChangedEvent.Raise(block, before, now);
    }

    StorageDictionary _storage;
    BaseIsland& _island;
    GridSize _extent;                                     // in blocks
    std::vector<std::unique_ptr<ExpansionBlock>> _blocks; // by u, then by v; with gaps
    std::vector<ExpansionBlock*> _allBlocks;
    SurfaceType _unlockedSurfaceTypes = SurfaceType::None;
};

} // namespace vtl
