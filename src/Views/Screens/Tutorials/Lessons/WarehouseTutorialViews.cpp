/*
 * Shows two tutorials about the warehouse. The short one points at its button and lights a badge
 * for as long as it is shown. The long one goes from a building to its popup and on to the
 * warehouse, where ShowInWarehouse takes over. Its checks compare states by their order, so the
 * order of State in the model matters here.
 */
#include "Views/Screens/Tutorials/Lessons/WarehouseTutorialViews.h"

#include "Model/World/Buildings/AnyBuilding.h"
#include "Views/Screens/Buildings/BuildingPopup.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehouseItemView.h"
#include "Views/Screens/Common/Warehouse/WarehouseCountBadge.h"
#include "Views/Screens/Warehouse/BuildingWarehousePopup.h"

namespace vtl {

void WarehouseTutorialView::ShowState() {
    GetHUD().Get<WarehouseCountBadge>().SetFirstTimeBadgeShown(true);
    PointTo(HUDRegionType::WarehouseButton);
    Say(Text("tutorial.buildingwarehouse_new_building"));
}

void WarehouseTutorialView::OnHidden() {
    GetHUD().Get<WarehouseCountBadge>().SetFirstTimeBadgeShown(false);
    if (auto* warehouse = FindTopPopup<BuildingWarehousePopup>()) { // its opening has ended the tutorial
        warehouse->SetActiveTab(BuildingWarehouseTab::Rewarded);
    }
}

bool BigWarehouseTutorialView::CanShowState() const {
    if (GetState() == State::BuildingOpened) {
        return IsOnIslandWith<BuildingPopup>();
    }
    // WarehouseOpened1 and the states after it take place in the warehouse; BuildingOpened has
    // been dealt with above.
    return GetState() >= State::WarehouseOpened1 ? IsOnIslandWith<BuildingWarehousePopup>() : IsOnIslandWithoutPopup();
}

AdvisorPositionType BigWarehouseTutorialView::GetAdvisorPosition() const {
    return GetState() >= State::OpenWarehouse ? AdvisorPositionType::Left : AdvisorPositionType::Right;
}

void BigWarehouseTutorialView::ShowState() {
    switch (GetState()) {
    case State::IntroText1:
        return Announce(Text("tutorial.warehouse_1"));
    case State::IntroText2: // said with that
        // Dismissed at once, so the player has nothing to tap here.
        return GetTutorial().TextDismissed();
    case State::OpenBuilding:
        return PointTo(*GetTutorial().GetBuilding());
    case State::BuildingOpened:
        PointTo(FindTopPopup<BuildingPopup>()->GetWarehouseButtonTutorialMask());
        return Explain(Text("tutorial.warehouse_3"));
    case State::OpenWarehouse:
        return PointTo(HUDRegionType::WarehouseButton);
    default:
        return ShowInWarehouse(*FindTopPopup<BuildingWarehousePopup>());
    }
}

void BigWarehouseTutorialView::ShowInWarehouse(BuildingWarehousePopup& warehouse) {
    if (GetState() == State::WarehouseOpened1) {
        // The stored buildings are brought to the front first, as the next state looks for an
        // empty slot in this popup.
        warehouse.SetActiveTab(BuildingWarehouseTab::Stored);
        Announce(Text("tutorial.warehouse_4"));
    } else if (GetState() == State::WarehouseOpened2) {
        // With no empty slot there is nothing to point at, but the explanation still comes.
        if (const BuildingWarehouseItemView* slot = warehouse.ScrollToAndGetEmptySlot()) {
            PointTo(slot->GetTutorialMaskTransform());
        }
        Explain(Text("tutorial.warehouse_5"));
    } else {
        Explain(Text("tutorial.warehouse_6"));
    }
}

} // namespace vtl
