/*
 * Registers the shop popup under its path, together with the contents, cards, tabs, bars, filter
 * and badge it is built from, with the engine's component registry.
 */
#include "Views/Screens/BuildingShop/BuildingShopPopup.h"
#include "Views/Screens/BuildingShop/KeyDealsBadge.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddBuildingShopComponents(engine::ComponentRegistry& registry) {
    AddPopup<BuildingShopPopup>(registry, "building-shop/popup");
    registry
        .Add<BuildingShopPopupBuildingContent, BuildingShopPopupCurrencyBarsView, BuildingShopPopupFilter,
             BuildingShopPopupKeyDealView, BuildingShopPopupKeyDealsContent, BuildingShopPopupTabView, KeyDealsBadge>();
}

} // namespace vtl
