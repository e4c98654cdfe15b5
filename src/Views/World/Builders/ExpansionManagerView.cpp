/*
 * Links taps on land with the popup that offers it. A tap on a buildable tile asks its block to
 * show the popup, and the popup's shown and hidden events then set and clear the mark on the
 * overlay. The mark thus follows the popup, whatever opened it, and not the tap.
 */
#include "Views/World/Builders/ExpansionManagerView.h"

#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Tiles/ExpansionSign.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Popups/PopupManagerView.h"
#include "Views/World/Grid/GridColorManager.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Tiles/GridTileView.h"

#include <algorithm>

namespace vtl {

void ExpansionManagerView::Initialize(ExpansionManager& expansionManager, IsometricGridView& gridView,
                                      IslandInput& islandInput, PopupManagerView& popups) {
    _expansionManager = &expansionManager;
    _gridView = &gridView;
    islandInput.RegisterPointerHandler(this);
    popups.PopupShownEvent.Subscribe(this, [this](const Popup& popup) { ShowOffered(popup, true); });
    popups.PopupHiddenEvent.Subscribe(this, [this](const Popup& popup) { ShowOffered(popup, false); });
}

void ExpansionManagerView::ShowOffered(const Popup& popup, bool isOpen) {
    // Popups with other requests give null here and leave the mark alone. Hiding an expansion
    // popup clears the mark without comparing blocks.
    const auto* offer = dynamic_cast<const BuyExpansionPopupRequest*>(popup.GetPopupRequest().get());
    if (offer && offer->IsValid()) {
        _overlay->SetOffered(isOpen ? &offer->GetBlock() : nullptr);
    }
}

bool ExpansionManagerView::HandlePointerClick(engine::PointerEvent& event) {
    if (const GridTileView* touched = _gridView->FindTouchedView(event.hit.worldPosition)) {
        const IGridObject* object = &touched->GetGridObject();
        if (dynamic_cast<const AnyBuilding*>(object) || dynamic_cast<const ExpansionChest*>(object) ||
            dynamic_cast<const ExpansionSign*>(object)) {
            return false; // a sign knows its land, also where it covers some behind
        }
    }
    const GridIndex tile = _gridView->WorldPositionToGridIndex(event.hit.worldPosition);
    ExpansionBlock* block = _expansionManager->GetBlock(tile);
    // The tap stays unhandled where no block lies, where the tile isn't one of the block's
    // buildable ones, or where the block declines to show its popup.
    return block && std::ranges::count(block->GetBuildableIndices(), tile) > 0 && block->TryShowPopup(false);
}

} // namespace vtl
