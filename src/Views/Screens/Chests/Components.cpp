/*
 * Registers what the chest screens are built from. The two popups go through AddPopup, each with a
 * key of its own, while the views inside them and those of the shop section are added by type
 * alone.
 */
#include "Views/Screens/Chests/IAPShopTreasureChestContent.h"
#include "Views/Screens/Chests/TreasureChestContentsPopup.h"
#include "Views/Screens/Chests/TreasureChestPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddChestsComponents(engine::ComponentRegistry& registry) {
    AddPopup<TreasureChestContentsPopup>(registry, "chests/contents");
    AddPopup<TreasureChestPopup>(registry, "chests/opening");
    registry
        .Add<IAPShopTreasureChestContent, IAPShopTreasureChestFrame, TreasureChestButtons,
             TreasureChestContentsBannerFrameView, TreasureChestContentsItemFrameView, TreasureChestEventCurrencyView,
             TreasureChestFlyingReward, TreasureChestPopupContentOverview, TreasureChestPopupOpeningView,
             TreasureChestRenderer, TreasureChestSingleRewardItem, TreasureChestView>();
}

} // namespace vtl
