/*
 * Lets a portal show the popup of the island it leads to, and unlock land around itself, starting
 * at the block below it and spreading from block to block.
 */
#include "Model/World/Tiles/PortalBuilding.h"

#include "Definitions/Buildings/SpecialTiles.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BaseIsland.h"

namespace vtl {
namespace {

void UnlockByPortal(ExpansionManager& land, ExpansionIndex index) {
    ExpansionBlock* block = land.GetBlock(index);
    // A refusal ends the spread here, so if the portal's own block is refused, none of its
    // neighbours is tried. A block that is entered again from its neighbour has to be refused too,
    // or the recursion wouldn't end.
    if (block && block->TryPortalUnlock()) {
        for (const Direction direction : {Direction::SE, Direction::NW, Direction::SW, Direction::NE}) {
            UnlockByPortal(land, index.GetNeighbour(direction));
        }
    }
}

} // namespace

PortalBuilding::PortalBuilding(StorageDictionary storage, const PortalBuildingProperties& properties, GridIndex index,
                               const BuildingDependencies& dependencies)
    : IslandSetupTile(std::move(storage), properties, index, dependencies.context),
      _kind(properties),
      _popups(dependencies.popups) {}

IslandId PortalBuilding::GetUnlocksIslandId() const {
    return _kind.toIsland;
}

bool PortalBuilding::IsMainBuilding() const {
    return _kind.isMainBuilding;
}

void PortalBuilding::OnPressed() {
    _popups.RequestSinglePopup(std::make_shared<IslandPopupRequest>(*this));
}

void PortalBuilding::UnlockSurroundingExpansions() {
    if (BaseIsland* island = GetBaseIsland()) {
        UnlockByPortal(island->GetExpansionManager(), ExpansionIndex::OfTile(GetArea().index));
    }
}

} // namespace vtl
