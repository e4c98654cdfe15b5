#include "Views/Screens/EventIslands/EventIslandBuildingWarehousePopup.h"
#include "Views/Screens/EventIslands/EventIslandEventView.h"
#include "Views/Screens/EventIslands/EventIslandHUDButtons.h"
#include "Views/Screens/EventIslands/EventIslandHUDView.h"
#include "Views/Screens/EventIslands/EventIslandShopPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddEventIslandScreensComponents(engine::ComponentRegistry& registry) {
    registry.Add<EventIslandEventView>("EventIslandEventView");
    AddHUDButton<EventIslandEventButton>(registry, "EventIslandEventButton", "event-islands/plain-button");

    registry.Add<EventCraneBarView>("EventCraneBarView");
    registry.Add<EventIslandHUDBanner>("EventIslandHUDBanner");
    registry.Add<EventIslandHUDView>("EventIslandHUDView");
    registry.Add<EventIslandHUDWarehouseButton>("EventIslandHUDWarehouseButton");
    registry.Add<EventIslandHUDWorldMapButton>("EventIslandHUDWorldMapButton");
    registry.Add<EventIslandShopHUDButton>("EventIslandShopHUDButton");

    AddPopup<EventIslandBuildingWarehousePopup>(registry, "EventIslandBuildingWarehousePopup",
                                                "event-islands/warehouse");
    AddPopup<EventIslandShopPopup>(registry, "EventIslandShopPopup", "event-islands/shop");
    registry.Add<EventIslandShopPopupBuildingContent>("EventIslandShopPopupBuildingContent");
    registry.Add<EventIslandShopPopupCurrencyIAPContent>("EventIslandShopPopupCurrencyIAPContent");
}

} // namespace vtl
