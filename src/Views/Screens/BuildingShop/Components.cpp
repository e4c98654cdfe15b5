#include "Views/Screens/BuildingShop/BuildingShopPopup.h"
#include "Views/Screens/BuildingShop/KeyDealsBadge.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddBuildingShopComponents(engine::ComponentRegistry& registry) {
    AddPopup<BuildingShopPopup>(registry, "BuildingShopPopup", "building-shop/popup");
    registry.Add<BuildingShopPopupBuildingContent>("BuildingShopPopupBuildingContent");
    registry.Add<BuildingShopPopupCurrencyBarsView>("BuildingShopPopupCurrencyBarsView");
    registry.Add<BuildingShopPopupFilter>("BuildingShopPopupFilter");
    registry.Add<BuildingShopPopupKeyDealView>("BuildingShopPopupKeyDealView");
    registry.Add<BuildingShopPopupKeyDealsContent>("BuildingShopPopupKeyDealsContent");
    registry.Add<BuildingShopPopupTabView>("BuildingShopPopupTabView");
    registry.Add<KeyDealsBadge>("KeyDealsBadge");
}

} // namespace vtl
