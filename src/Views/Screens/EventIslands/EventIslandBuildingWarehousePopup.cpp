#include "Views/Screens/EventIslands/EventIslandBuildingWarehousePopup.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/EventIslands/Ground/EventIslandBuildingWarehouseManager.h"

namespace vtl {

void EventIslandBuildingWarehousePopup::OnInitialized() {
    _shelves->SetSlots({.vacant = 1});
    _shelves->CardsChangedEvent.Subscribe(this, &EventIslandBuildingWarehousePopup::UpdateMessage);
}

void EventIslandBuildingWarehousePopup::OnPopupOpen(EventIslandBuildingWarehousePopupRequest& request) {
    EventIslandEventBase& event = request.GetGameplayEvent();
    if (_shelvedEvent != &event) {
        _shelvedEvent = &event;
        _shelves->Initialize(event.GetGround().GetBuildingWarehouseManager(),
                             event.GetGround().GetBuildingWarehouseBuilder());
    }
    _shelves->Open(_shelves->GetActiveTab());
}

void EventIslandBuildingWarehousePopup::UpdateMessage() {
    const BuildingFilter& filter = _shelves->GetFilter();
    const bool hasNoRewards = _shelves->GetActiveTab() == BuildingWarehouseTab::Rewarded && filter.IsEmpty();
    const bool hidesAll = !hasNoRewards && !filter.FilterIsClear() && filter.GetFilteredAndGroupedBuildings().empty();
    _messageContainer->SetActive(hasNoRewards || hidesAll);
    _messageButton->SetActive(hidesAll);
    _messageText->SetLocalizedString(
        Localization::Key(hasNoRewards ? "no_rewarded_buildings" : "no_buildings_with_filter"));
}

} // namespace vtl
