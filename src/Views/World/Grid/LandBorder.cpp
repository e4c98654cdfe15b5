/*
 * Puts pegs on the edges between an island's unlocked blocks and the land the player could still
 * unlock. Initialize draws them once and subscribes to the event that has them drawn again after
 * an unlocking. Update begins from nothing each time: it walks the tiles just outside each
 * unlocked block, steps back from there to the tiles inside, and lets IsBorder decide whether the
 * edge between the two gets a peg from AddPeg.
 */
#include "Views/World/Grid/LandBorder.h"

#include "Definitions/Islands/IslandSetup.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Grid/IsometricProjection.h"

#include <utility>

namespace vtl {

void LandBorder::Initialize(const IsometricGridView& gridView) {
    _gridView = &gridView;
    gridView.GetIsland().GetExpansionManager().ExpansionUnlockedEvent.Subscribe(this,
                                                                                [this](const auto&...) { Update(); });
    Update();
}

void LandBorder::Update() {
    // The exchange empties _pegs before the first peg is destroyed, so the list never holds
    // destroyed ones.
    for (const auto& peg : std::exchange(_pegs, {})) {
        peg->Destroy();
    }
    for (const ExpansionBlock* block : _gridView->GetIsland().GetExpansionManager().GetAllExpansionBlocks()) {
        if (!block->IsUnlocked()) {
            continue;
        }
        for (const GridIndex beyond : block->GetGridArea().GetDirectNeighbourIndices()) {
            for (const Direction side : GetOrdinalDirections()) {
                const GridIndex tile = beyond.GetNeighbour(side);
                if (block->GetGridArea().IsWithinBounds(tile) && IsBorder(tile, beyond)) {
                    AddPeg(tile, beyond);
                }
            }
        }
    }
}

bool LandBorder::IsBorder(GridIndex tile, GridIndex beyond) const {
    const IsometricGrid& grid = _gridView->GetIsometricGrid();
    const ExpansionBlock* next = _gridView->GetIsland().GetExpansionManager().GetBlock(beyond);
    // Two unlocked blocks side by side get no pegs between them, nor does the edge of the grid,
    // where there is no next block.
    return next && !next->IsUnlocked() && next->GetIslandSetupExpansion().unlockable &&
           grid.IsSurfaceType(tile, SurfaceType::AnyTypeOfLand) &&
           grid.IsSurfaceType(beyond, SurfaceType::AnyTypeOfLand);
}

// In the middle of the edge between the two, and sorted as if it stood beyond it.
void LandBorder::AddPeg(GridIndex tile, GridIndex beyond) {
    engine::SceneObject& peg = Instantiate(*_pegTemplate, GetObject());
    const GridPoint middle = (GridPoint(tile) + GridPoint(beyond)) / 2;
    const bool isInFront = beyond.u > tile.u || beyond.v > tile.v;
    // IsometricProjection takes a whole point to a tile's front corner, 25 below the tile's
    // middle. Half a tile upwards makes up for that.
    const engine::Vector2 halfTile{0, IsometricProjection::ElementSize.y / 2};
    peg.GetTransform().SetPosition(_gridView->GridPointToWorldPosition(middle) + engine::Vector3(halfTile));
    SetFlipped(peg.GetTransform(), beyond.u != tile.u);
    // Neighbouring tiles lie 10 apart in sorting order. A peg in front of its tile gets 9 more
    // than the tile and one behind it 9 less, so it always sorts between the two.
    peg.GetComponent<engine::SpriteRenderer>()->SetSortingOrder(
        IsometricProjection::GetSortingOrder(beyond, GridSize::One) + (isInFront ? -1 : 1));
    _pegs.emplace_back(&peg);
}

} // namespace vtl
