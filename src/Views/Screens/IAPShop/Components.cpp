#include "Views/Screens/IAPShop/IAPShopCurrenciesContent.h"
#include "Views/Screens/IAPShop/IAPShopPopup.h"
#include "Views/Screens/IAPShop/IAPShopSpecialsContent.h"
#include "Views/Screens/IAPShop/TreasureChestBadge.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddIAPShopComponents(engine::ComponentRegistry& registry) {
    AddPopup<IAPShopPopup>(registry, "IAPShopPopup", "iap-shop/popup");
    AddHUDButton<IAPShopButton>(registry, "IAPShopButton", "iap-shop/hud-button");
    registry.Add<IAPShopCurrenciesContent>("IAPShopCurrenciesContent");
    registry.Add<IAPShopCurrencyFrame>("IAPShopCurrencyFrame");
    registry.Add<IAPShopSpecialFrame>("IAPShopSpecialFrame");
    registry.Add<IAPShopSpecialsContent>("IAPShopSpecialsContent");
    registry.Add<TreasureChestBadge>("TreasureChestBadge");
    registry.Add<IAPShopTabView>("IAPShopTabView");
}

} // namespace vtl
