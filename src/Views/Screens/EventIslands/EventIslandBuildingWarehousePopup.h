/*
 * Declares the warehouse popup of an event's island, which keeps a set of filters per event and
 * the current offer of more buildings between its callbacks.
 */
#pragma once

#include "Model/EventIslands/Events/EventIslandPopupRequests.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehouseShelves.h"
#include "Views/Screens/EventIslands/MoreBuildings.h"
#include "Views/UI/Popups/Popup.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace vtl {

// The buildings that wait for a place on the island of an event. Its filters hold as long as that event.
class EventIslandBuildingWarehousePopup : public PopupFor<EventIslandBuildingWarehousePopupRequest> {
public:
    FIELDS(PopupFor, _shelves, _messageContainer, _messageText, _messageButton, _getMoreButton)
    METHODS(PopupFor, OnShowAllClicked, OnGetMoreClicked)

    std::string GetAnalyticsScreenName() const override { return "event_island_building_warehouse"; }

private:
    void OnInitialized() override;
    void OnPopupOpen(EventIslandBuildingWarehousePopupRequest& request) override;
    void OnPopupClosed() override { _shelves->Close(); }

    // The reference points into _filters, so use it before that list changes again.
    const std::shared_ptr<BuildingWarehouseFilters>& GetFiltersOf(EventIslandEventBase& event);
    void UpdateMessage();
    // The message isn't touched here; it follows when the shelves report changed cards.
    void OnShowAllClicked() { _shelves->GetFilter().ResetAll(); }
    void OnGetMoreClicked();

    engine::Ref<BuildingWarehouseShelves> _shelves;
    engine::Ref<engine::SceneObject> _messageContainer, _messageButton, _getMoreButton;
    engine::Ref<VTLText> _messageText;

    // Set by UpdateMessage, and empty unless the rewarded tab has nothing in it.
    std::optional<MoreBuildings> _more;
    // A short list searched by event; lost events are cleared out at the next opening.
    std::vector<std::pair<engine::Ref<EventIslandEventBase>, std::shared_ptr<BuildingWarehouseFilters>>> _filters;
};

} // namespace vtl
