/*
 * Registers the event islands' views with the component registry: the event button and two popups
 * under keys, the rest by type alone.
 */
#include "Views/Screens/EventIslands/EventIslandBuildingWarehousePopup.h"
#include "Views/Screens/EventIslands/EventIslandEventView.h"
#include "Views/Screens/EventIslands/EventIslandHUDButtons.h"
#include "Views/Screens/EventIslands/EventIslandHUDView.h"
#include "Views/Screens/EventIslands/EventIslandShopPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddEventIslandsComponents(engine::ComponentRegistry& registry) {
    AddHUDButton<EventIslandEventButton>(registry, "event-islands/plain-button");
    AddPopup<EventIslandBuildingWarehousePopup>(registry, "event-islands/warehouse");
    AddPopup<EventIslandShopPopup>(registry, "event-islands/shop");
    // EventIslandEventView needs no key here: its instances stand in the scene, and
    // EventIslandEventView.cpp collects them from below the HUDController.
    registry.Add<EventIslandEventView, EventCraneBarView, EventIslandHUDBanner, EventIslandHUDView,
                 EventIslandHUDWarehouseButton, EventIslandHUDWorldMapButton, EventIslandShopHUDButton,
                 EventIslandShopPopupBuildingContent, EventIslandShopPopupCurrencyIAPContent>();
}

} // namespace vtl
