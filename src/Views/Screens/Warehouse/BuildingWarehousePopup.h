#pragma once

#include "Model/World/Warehouse/BuildingWarehousePopupRequest.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehouseShelves.h"
#include "Views/UI/Popups/Popup.h"

#include <string>

namespace vtl {

// The buildings that the player has won, and those that were put away, with the room that is left for more.
class BuildingWarehousePopup : public PopupFor<BuildingWarehousePopupRequest> {
public:
    FIELDS(PopupFor, _shelves, _empty, _goToChestsButton)
    METHODS(PopupFor, OnGoToChestsClicked)

    std::string GetAnalyticsScreenName() const override;

    void SetActiveTab(BuildingWarehouseTab tab) { _shelves->SelectTab(tab); }
    // The one for sale; null if all are bought.
    BuildingWarehouseItemView* ScrollToAndGetEmptySlot() { return _shelves->ScrollToSlotForSale(); }

    void OnGoToChestsClicked();

protected:
    void OnInitialized() override;
    void OnPopupOpen(BuildingWarehousePopupRequest& request) override;
    void OnPopupClosed() override { _shelves->Close(); }

private:
    void UpdateSlots();
    void UpdateMessage();

    engine::Ref<BuildingWarehouseShelves> _shelves;
    engine::Ref<engine::SceneObject> _empty;
    engine::Ref<VTLButton> _goToChestsButton;
};

} // namespace vtl
