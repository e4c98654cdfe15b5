/*
 * Keeps a tile's place, flip and island in step with the island's grid and with those who listen.
 * AddToIsland and Destroy call the hooks of derived tiles first and change the grid after that,
 * while MoveTo sets the new area and leaves it to the listeners of MovedEvent to throw if they
 * refuse. A tile on locked land can subscribe to the island's unlocking, and drops that before it
 * changes islands or is destroyed.
 */
#include "Model/World/Tiles/GridTile.h"

#include "Definitions/Buildings/GridTileProperties.h"
#include "Foundation/Utilities/Guid.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Grid/IsometricGrid.h"
#include "Model/World/Islands/BaseIsland.h"

#include <utility>

namespace vtl {

GridTile::GridTile(StorageDictionary storage, const GridTileProperties& properties, GridIndex index,
                   GameContext context)
    : _storage(std::move(storage)),
      _properties(properties),
      _context(context),
      _uniqueIdentifier(_storage.Get("UniqueIdentifier", "")),
      _area{index, properties.size},
      _isFlipped(_storage.Get("Mirrored", false)) {
    if (_uniqueIdentifier.empty()) {
        _uniqueIdentifier = CreateGuid();
    }
}

StorageDictionary GridTile::Serialize() {
    if (_savedFlip.Update(_isFlipped)) {
        _storage.Set("Mirrored", _isFlipped);
        _storage.Set("UniqueIdentifier", _uniqueIdentifier);
    }
    return _storage;
}

IslandId GridTile::GetIslandId() const {
    return _island ? _island->GetIslandId() : IslandId::None;
}

void GridTile::AddToIsland(BaseIsland* island) {
    const auto alive = Share(*this);
    // Has to come before the exchange: it unsubscribes through _island, which must still be the
    // old island.
    StopWaitingForLand();
    BaseIsland* previous = std::exchange(_island, island);
    OnIslandChanged(previous, island);
    LeaveGrid(previous);
    if (!island) {
        Destroy();
    } else if (CanAddToGrid()) {
        island->GetIsometricGrid().AddGridObject(*this);
    }
}

void GridTile::Destroy() {
    const auto alive = Share(*this);
    StopWaitingForLand();
    OnDestroyed();
    LeaveGrid(_island);
}

void GridTile::LeaveGrid(BaseIsland* island) {
    // The same test as in AddToIsland, so a tile that is kept off the grid isn't removed from it
    // either.
    if (island && CanAddToGrid()) {
        island->GetIsometricGrid().RemoveGridObject(*this);
    }
}

void GridTile::RefuseIfReadOnly(const char* message) const {
    if (IsReadOnly()) {
        throw engine::Error(message);
    }
}

void GridTile::MoveTo(GridIndex index, bool flipped) {
    RefuseIfReadOnly("Cannot Move VisitingGridTile");
    const GridArea from = std::exchange(_area, {index, _area.size});
    const bool wasFlipped = _isFlipped;
    Flip(flipped);
    try {
        MovedEvent.Raise(*this, from, _area);
    } catch (...) {
        // A listener may also throw after the grid has taken the tile. So the move is undone just
        // if the grid can't hold the tile there; the error goes on either way.
        if (_island && !_island->GetIsometricGrid().CanPlaceGridObject(*this, _area)) {
            _area = from;
            Flip(wasFlipped);
        }
        throw;
    }
}

void GridTile::Flip(bool flipped) {
    if (std::exchange(_isFlipped, flipped) != flipped) {
        FlippedEvent.Raise(*this);
    }
}

ExpansionBlock* GridTile::GetExpansionBlock() const {
    // Looks at the area's index alone, whereas IsOnUnlockedExpansion asks about the whole area,
    // which may lie on several blocks.
    return _island ? _island->GetExpansionManager().GetBlock(_area.index) : nullptr;
}

bool GridTile::IsOnUnlockedExpansion() const {
    return _island && _island->GetExpansionManager().IsAreaUnlocked(_area);
}

void GridTile::WaitForLand() {
    if (_island && !_waitsForLand && !IsOnUnlockedExpansion()) {
        _waitsForLand = true;
        _island->GetExpansionManager().ExpansionUnlockedEvent.Subscribe(this, &GridTile::OnExpansionUnlocked);
    }
}

void GridTile::StopWaitingForLand() {
    if (std::exchange(_waitsForLand, false)) {
        _island->GetExpansionManager().ExpansionUnlockedEvent.Unsubscribe(this, &GridTile::OnExpansionUnlocked);
    }
}

void GridTile::OnExpansionUnlocked(ExpansionBlock&, const Currency&) {
    // May come for any block of the island. A tile over two locked blocks goes on waiting after
    // the first and is told at the second.
    if (_waitsForLand && IsOnUnlockedExpansion()) {
        StopWaitingForLand();
        OnLandUnlocked();
    }
}

} // namespace vtl
