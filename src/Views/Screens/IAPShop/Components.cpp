/*
 * Registers the shop's popup, its HUD button and the parts that they are built from.
 */
#include "Views/Screens/IAPShop/IAPShopCurrenciesContent.h"
#include "Views/Screens/IAPShop/IAPShopPopup.h"
#include "Views/Screens/IAPShop/IAPShopSpecialsContent.h"
#include "Views/Screens/IAPShop/TreasureChestBadge.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddIAPShopComponents(engine::ComponentRegistry& registry) {
    AddPopup<IAPShopPopup>(registry, "iap-shop/popup");
    AddHUDButton<IAPShopButton>(registry, "iap-shop/hud-button");
    // The frames have to be known here because the contents create them from templates while the
    // shop is running.
    registry.Add<IAPShopCurrenciesContent, IAPShopCurrencyFrame, IAPShopSpecialFrame, IAPShopSpecialsContent,
                 TreasureChestBadge, IAPShopTabView>();
}

} // namespace vtl
