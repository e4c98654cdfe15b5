#include "Views/Screens/EventIslands/EventIslandBuildingWarehousePopup.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/EventIslands/Ground/EventIslandBuildingWarehouseManager.h"

#include <algorithm>

namespace vtl {

void EventIslandBuildingWarehousePopup::OnInitialized() {
    _shelves->SetSlots({.vacant = 1});
    _shelves->CardsChangedEvent.Subscribe(this, &EventIslandBuildingWarehousePopup::UpdateMessage);
}

void EventIslandBuildingWarehousePopup::OnPopupOpen(EventIslandBuildingWarehousePopupRequest& request) {
    EventIslandEventBase& event = request.GetGameplayEvent();
    _shelves->Initialize(GetFiltersOf(event), event.GetGround().GetBuildingWarehouseBuilder());
    _shelves->OpenLastTab();
}

const std::shared_ptr<BuildingWarehouseFilters>&
EventIslandBuildingWarehousePopup::GetFiltersOf(EventIslandEventBase& event) {
    std::erase_if(_filters, [](const auto& kept) { return !kept.first; });
    const auto known = std::ranges::find_if(_filters, [&](const auto& kept) { return kept.first == &event; });
    return known != _filters.end() ? known->second
                                   : _filters
                                         .emplace_back(&event, std::make_shared<BuildingWarehouseFilters>(
                                                                   event.GetGround().GetBuildingWarehouseManager()))
                                         .second;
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
