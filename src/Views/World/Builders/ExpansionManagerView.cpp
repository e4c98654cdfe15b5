#include "Views/World/Builders/ExpansionManagerView.h"

#include "Model/World/Expansions/ExpansionManager.h"
#include "Views/World/Grid/IsometricGridView.h"

#include <algorithm>

namespace vtl {

void ExpansionManagerView::Initialize(ExpansionManager& expansionManager, IsometricGridView& gridView,
                                      IslandInput& islandInput) {
    _expansionManager = &expansionManager;
    _gridView = &gridView;
    islandInput.RegisterPointerHandler(this);
}

bool ExpansionManagerView::HandlePointerClick(engine::PointerEvent& event) {
    const GridIndex tile = _gridView->WorldPositionToGridIndex(event.hit.worldPosition);
    ExpansionBlock* block = _expansionManager->GetBlock(tile);
    return block && std::ranges::count(block->GetBuildableIndices(), tile) > 0 && block->TryShowPopup(false);
}

} // namespace vtl
