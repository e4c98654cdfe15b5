/*
 * Runs the popup around the warehouse shelves. The shelves are set up once, in OnInitialized; each
 * opening then refreshes the slots, resets the filters and picks the tab and position that the
 * request asks for. Between openings and clicks, events from the warehouse and the shelves keep
 * slots, message and analytics up to date.
 */
#include "Views/Screens/Warehouse/BuildingWarehousePopup.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/Store/IAPShopPopupRequest.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"

namespace vtl {

void BuildingWarehousePopup::OnInitialized() {
    using namespace Localization;
    auto& warehouse = GetGame().Get<BuildingWarehouseManager>();
    // Which slot it was doesn't matter: vacancies and price are read anew from the warehouse.
    warehouse.SlotUnlockedEvent.Subscribe(this, [this](int) { UpdateSlots(); });
    _shelves->Initialize(std::make_shared<BuildingWarehouseFilters>(warehouse),
                         GetGame().Get<BuildingWarehouseBuilder>());
    // The screen name contains the active tab, so a change of tab is reported as another screen.
    _shelves->TabChangedEvent.Subscribe(this, [this] { PushScreenView(); });
    _shelves->CardsChangedEvent.Subscribe(this, &BuildingWarehousePopup::UpdateMessage);
    _goToChestsButton->SetText(Format(Key("goto_x"), {Key("chests")}));
}

void BuildingWarehousePopup::OnPopupOpen(BuildingWarehousePopupRequest& request) {
    const auto& building = request.GetStoredBuilding();
    UpdateSlots();
    // Comes before a tab is opened, as a filter left from the last time could hide the building to
    // scroll to.
    _shelves->ResetFilters();
    // A building in the request goes before IsAtSlots. A new one lies on the rewarded tab, one
    // that was put away on the stored tab; the tab must be open before the shelves can scroll to
    // it.
    if (building) {
        _shelves->Open(building->IsNew() ? BuildingWarehouseTab::Rewarded : BuildingWarehouseTab::Stored);
        _shelves->ScrollTo(*building);
    } else if (request.IsAtSlots()) {
        _shelves->Open(BuildingWarehouseTab::Stored);
        _shelves->ScrollToSlotForSale();
    } else {
        _shelves->OpenLastTab();
    }
}

std::string BuildingWarehousePopup::GetAnalyticsScreenName() const {
    return "building_warehouse_" + std::string(engine::ToText(_shelves->GetActiveTab()));
}

void BuildingWarehousePopup::UpdateSlots() {
    auto& warehouse = GetGame().Get<BuildingWarehouseManager>();
    // A purchase goes from the shelves straight to UnlockSlot. The new vacancy and the next price
    // come back through SlotUnlockedEvent, which calls this method again.
    _shelves->SetSlots({.vacant = warehouse.GetVacantUnlockedSlots(),
                        .price = warehouse.GetNextUnlockPrice(),
                        .unlock = {&warehouse, &BuildingWarehouseManager::UnlockSlot}});
}

void BuildingWarehousePopup::UpdateMessage() {
    // Belongs to the rewarded tab alone. The stored tab shows no such message, even with nothing
    // on it.
    _empty->SetActive(_shelves->GetActiveTab() == BuildingWarehouseTab::Rewarded && _shelves->GetFilter().IsEmpty());
}

void BuildingWarehousePopup::OnGoToChestsClicked() {
    const auto request = GetPopupRequest();
    // The shop is requested while this popup is still open, so that there is an active sequence
    // for it to join. Only then are this popup and those below it closed.
    GetPopupManager().RequestInActiveSequence(
        std::make_shared<IAPShopPopupRequest>(CurrencyType::DiamondTreasureChest));
    GetPopupManager().ClosePopupAndAllPopupsBelow(request, false);
}

} // namespace vtl
