#include "Views/Screens/Chests/IAPShopTreasureChestContent.h"
#include "Views/Screens/Chests/TreasureChestContentsPopup.h"
#include "Views/Screens/Chests/TreasureChestPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddChestsComponents(engine::ComponentRegistry& registry) {
    AddPopup<TreasureChestContentsPopup>(registry, "TreasureChestContentsPopup", "chests/contents");
    AddPopup<TreasureChestPopup>(registry, "TreasureChestPopup", "chests/opening");
    registry.Add<IAPShopTreasureChestContent>("IAPShopTreasureChestContent");
    registry.Add<IAPShopTreasureChestFrame>("IAPShopTreasureChestFrame");
    registry.Add<TreasureChestButtons>("TreasureChestButtons");
    registry.Add<TreasureChestContentsBannerFrameView>("TreasureChestContentsBannerFrameView");
    registry.Add<TreasureChestContentsItemFrameView>("TreasureChestContentsItemFrameView");
    registry.Add<TreasureChestEventCurrencyView>("TreasureChestEventCurrencyView");
    registry.Add<TreasureChestFlyingReward>("TreasureChestFlyingReward");
    registry.Add<TreasureChestPopupContentOverview>("TreasureChestPopupContentOverview");
    registry.Add<TreasureChestPopupOpeningView>("TreasureChestPopupOpeningView");
    registry.Add<TreasureChestRenderer>("TreasureChestRenderer");
    registry.Add<TreasureChestSingleRewardItem>("TreasureChestSingleRewardItem");
    registry.Add<TreasureChestView>("TreasureChestView");
}

} // namespace vtl
