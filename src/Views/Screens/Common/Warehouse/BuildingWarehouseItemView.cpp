/*
 * Turns one pooled warehouse card into a group of buildings, an empty place or a place for sale.
 * Each of the three calls shows either the building part or the slot part, hides the other and
 * replaces what a tap does. The click handlers just run the stored callback, so they need not know
 * which kind of card they are on.
 */
#include "Views/Screens/Common/Warehouse/BuildingWarehouseItemView.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"

namespace vtl {

void BuildingWarehouseItemSlotView::Initialize(bool locked) {
    GetObject().SetActive(true);
    _addIcon->SetActive(locked);
    _insertIcon->SetActive(!locked);
    _text->SetLocalizedString(Localization::Key(locked ? "extra_slot" : "slot_empty"));
}

void BuildingWarehouseItemSlotView::Deinitialize() {
    GetObject().SetActive(false);
}

void BuildingWarehouseItemView::InitializePopulatedSlot(BuildingWarehouseBuilder& builder,
                                                        GroupedWarehouseBuildings& buildings) {
    const auto& entry = buildings.GetStoredBuilding();
    const AnyBuildingProperties& kind = entry->GetBuildingProperties();
    _slot->Deinitialize();
    _building->SetActive(true);
    _newBanner->SetActive(!buildings.WasViewed());
    _buildingImage->Initialize(&kind, entry->GetBuildingImageData());
    _amountText->TryShow(buildings.GetAmount());
    _levelLabel->GetObject().SetActive(!entry->IsNew() && kind.maximumLevel > 0);
    _levelLabel->Initialize(entry->GetLevel());
    _infoButton->SetActive(!entry->IsNew()); // that of a new one comes with the tap
    // Both lambdas copy entry, although it is a reference here, so they don't depend on the group
    // staying as it is. The builder is captured by reference and has to outlive them.
    _action = {this, [&builder, entry] { builder.BuildFromWarehouse(entry); }};
    _showInfo = {this, [&builder, entry] { builder.ShowBuildingInfo(entry); }};
    // Comes after WasViewed was read for the banner; marking the group earlier could keep the
    // banner from ever showing.
    buildings.SetHasViewed();
}

void BuildingWarehouseItemView::InitializeEmptySlot() {
    ShowSlot(false);
    // Drops the callback of the former content, so a tap on the empty place can't build from it.
    _action = {};
}

void BuildingWarehouseItemView::InitializeLockedSlot(const Currency& price, engine::Callback<> unlock) {
    ShowSlot(true);
    _unlockButton->Initialize(price);
    _action = std::move(unlock);
}

void BuildingWarehouseItemView::Deinitialize() {
    _buildingImage->Deinitialize();
    _action = {};
}

void BuildingWarehouseItemView::ShowSlot(bool locked) {
    _building->SetActive(false);
    _slot->Initialize(locked);
    _unlockButton->GetObject().SetActive(locked);
}

// With a copy, since the card may show something else afterwards.
void BuildingWarehouseItemView::OnClicked() {
    const auto action = _action;
    action();
}

void BuildingWarehouseItemView::OnInfoClicked() {
    const auto showInfo = _showInfo;
    showInfo();
}

void BuildingWarehousePopupRecyclerLayout::OnBeginDrag(engine::PointerEvent& event) {
    RecyclerScrollRect::OnBeginDrag(event);
    BeginDragEvent.Raise();
}

} // namespace vtl
