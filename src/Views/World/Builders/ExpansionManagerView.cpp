#include "Views/World/Builders/ExpansionManagerView.h"

#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Tiles/GridTileView.h"

#include <algorithm>

namespace vtl {

void ExpansionManagerView::Initialize(ExpansionManager& expansionManager, IsometricGridView& gridView,
                                      IslandInput& islandInput) {
    _expansionManager = &expansionManager;
    _gridView = &gridView;
    islandInput.RegisterPointerHandler(this);
}

bool ExpansionManagerView::HandlePointerClick(engine::PointerEvent& event) {
    if (const GridTileView* touched = _gridView->FindTouchedView(event.hit.worldPosition)) {
        const IGridObject* object = &touched->GetGridObject();
        if (dynamic_cast<const AnyBuilding*>(object) || dynamic_cast<const ExpansionChest*>(object)) {
            return false;
        }
    }
    const GridIndex tile = _gridView->WorldPositionToGridIndex(event.hit.worldPosition);
    ExpansionBlock* block = _expansionManager->GetBlock(tile);
    return block && std::ranges::count(block->GetBuildableIndices(), tile) > 0 && block->TryShowPopup(false);
}

} // namespace vtl
