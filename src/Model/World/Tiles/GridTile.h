#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Foundation/Persistence/LastSaved.h"
#include "Model/World/Grid/IGridObject.h"

#include <string>

namespace vtl {

class Currency;
class ExpansionBlock;

// Base of everything that stands on an island's grid. A new tile is built from an empty dictionary, a saved one from
// its record; either is on no island before AddToIsland.
class GridTile : public IGridObject {
public:
    GridTile(StorageDictionary storage, const GridTileProperties& properties, GridIndex index,
             GameContext context = GameContext::Default);
    // Derived tiles add their keys to the dictionary that this returns.
    StorageDictionary Serialize() override;

    GameContext GetGameContext() const final { return _context; }
    const GridTileProperties& GetProperties() const final { return _properties; }
    GridArea GetArea() const final { return _area; }
    bool IsFlipped() const final { return _isFlipped; }
    const std::string& GetUniqueIdentifier() const final { return _uniqueIdentifier; }
    BaseIsland* GetBaseIsland() const final { return _island; } // stays after Destroy
    IslandId GetIslandId() const;                               // None without an island
    ExpansionBlock* GetExpansionBlock() const;                  // below its south corner; null without an island
    bool IsOnUnlockedExpansion() const;
    bool IsReadOnly() const { return _context == GameContext::Visiting; } // it is another player's

    // Leaves the island it was on. Without a new one it is destroyed. The grid may refuse the place, and logs that.
    void AddToIsland(BaseIsland* island) final;
    void Destroy() final;
    // If the grid refuses the place, the tile is where it was and the grid's error is passed on.
    void MoveTo(GridIndex index, bool flipped) final;
    void Flip(bool flipped) final;

protected:
    StorageDictionary& GetStorage() { return _storage; }

    void RefuseIfReadOnly(const char* message) const; // with an error
    virtual bool CanAddToGrid() const { return true; }
    // Both are called before the grid changes. Either island may be null.
    virtual void OnIslandChanged(BaseIsland* previous, BaseIsland* next) {}
    virtual void OnDestroyed() {}
    // From then on OnLandUnlocked is called once, if any of the land below the tile is still locked.
    void WaitForLand();
    virtual void OnLandUnlocked() {}

private:
    void LeaveGrid(BaseIsland* island);
    void StopWaitingForLand();
    void OnExpansionUnlocked(ExpansionBlock& block, const Currency& spent);

    StorageDictionary _storage;
    const GridTileProperties& _properties;
    GameContext _context;
    std::string _uniqueIdentifier;
    GridArea _area;
    bool _isFlipped;
    LastSaved<bool> _savedFlip;
    bool _waitsForLand = false;
    BaseIsland* _island = nullptr;
};

} // namespace vtl
