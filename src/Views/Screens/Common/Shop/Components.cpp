/*
 * Registers the shop's item view and its badge and lock views by name in the component registry,
 * where each name has to be unique to its type.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Common/Shop/ShopPopupItemView.h"

namespace vtl {

void AddCommonShopComponents(engine::ComponentRegistry& registry) {
    registry.Add<ShopPopupItemBuildingPropertyBadge>("ShopPopupItemBuildingPropertyBadge");
    registry.Add<ShopPopupItemCurrencyLockedView>("ShopPopupItemCurrencyLockedView");
    registry.Add<ShopPopupItemLevelLockedView>("ShopPopupItemLevelLockedView");
    registry.Add<ShopPopupItemView>("ShopPopupItemView");
}

} // namespace vtl
