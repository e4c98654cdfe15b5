/*
 * Registers the popups and components that several screens share: dialogs, rewards, the shop, the
 * warehouse and processes that can be sped up. It first makes sure that the application has an
 * IEventLooks service, then adds the popups, each with the path of its template, and last the
 * remaining components by type alone.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Common/Dialogs/DialogManagerView.h"
#include "Views/Screens/Common/NotEnoughCurrency/NotEnoughCurrencyPopup.h"
#include "Views/Screens/Common/Popups/CharacterWithMessagePopup.h"
#include "Views/Screens/Common/Popups/EndOfEventPopup.h"
#include "Views/Screens/Common/Popups/EventLooks.h"
#include "Views/Screens/Common/Popups/GenericPopup.h"
#include "Views/Screens/Common/Popups/GenericPopupBody.h"
#include "Views/Screens/Common/Popups/InfoPanelsPopup.h"
#include "Views/Screens/Common/Popups/RewardedInterstitialPopup.h"
#include "Views/Screens/Common/Popups/SpinnerPopup.h"
#include "Views/Screens/Common/Popups/TogglePopup.h"
#include "Views/Screens/Common/Processes/SpeedupPopup.h"
#include "Views/Screens/Common/Processes/UpspeedableProcessComponents.h"
#include "Views/Screens/Common/Rewards/CollectVideoMultipliedRewardPopup.h"
#include "Views/Screens/Common/Rewards/GiftBoxPopup.h"
#include "Views/Screens/Common/Rewards/LevelUpPopup.h"
#include "Views/Screens/Common/Rewards/ReceiveRewardPopup.h"
#include "Views/Screens/Common/Shop/ShopPopupItemView.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehouseItemView.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehousePopupFilterView.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehouseShelves.h"
#include "Views/Screens/Common/Warehouse/WarehouseCountBadge.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddCommonComponents(engine::ComponentRegistry& registry) {
    // A service that is already there is kept, so a second call, or an implementation added
    // earlier, is not replaced. The application owns the one made here.
    if (auto& application = engine::Application::Get(); !application.FindService<IEventLooks>()) {
        application.AddService<IEventLooks>(std::make_unique<EventLooks>());
    }

    // The path ties a popup to its template and does not follow from the class name:
    // CollectVideoMultipliedRewardPopup has rewards/video-multiplied, and
    // RewardedInterstitialPopup is under popups, not rewards. Whoever renames a template has to
    // change its path here too.
    AddPopup<CharacterWithMessagePopup>(registry, "popups/character-with-message");
    AddPopup<CollectVideoMultipliedRewardPopup>(registry, "rewards/video-multiplied");
    AddPopup<EndOfEventPopup>(registry, "popups/end-of-event");
    AddPopup<GenericPopup>(registry, "popups/generic");
    AddPopup<GiftBoxPopup>(registry, "rewards/gift-box");
    AddPopup<InfoPanelsPopup>(registry, "popups/info-panels");
    AddPopup<LevelUpPopup>(registry, "rewards/level-up");
    AddPopup<NotEnoughCurrencyPopup>(registry, "not-enough-currency/popup");
    AddPopup<ReceiveRewardPopup>(registry, "rewards/receive");
    AddPopup<RewardedInterstitialPopup>(registry, "popups/rewarded-interstitial");
    AddPopup<SpeedupPopup>(registry, "processes/speedup");
    AddPopup<SpinnerPopup>(registry, "popups/spinner");
    AddPopup<TogglePopup>(registry, "popups/toggle");

    // These are given without a path, unlike the popups above. Some are pieces of those popups,
    // such as GenericPopupBody and LevelUpPopupRewardView, so a new piece is added here and a new
    // popup above. Both lists are in alphabetical order, which makes a missing or doubled entry
    // easy to spot.
    registry.Add<BuildingTypeBuildingFilterToggleView, BuildingWarehouseItemSlotView, BuildingWarehouseItemView,
                 BuildingWarehousePopupFilterView, BuildingWarehousePopupRecyclerLayout, BuildingWarehouseShelves,
                 DialogBannerView, DialogCharacterView, DialogManagerView, FullDialogView, GameplayFeatureItemView,
                 GenericPopupBody, GenericPopupButton, GenericPopupImage, GenericPopupWelcome, InfoPanelFrameView,
                 LevelUpPopupRewardGroup, LevelUpPopupRewardView, NotEnoughCurrencyFrameView,
                 ShopPopupItemBuildingPropertyBadge, ShopPopupItemCurrencyLockedView, ShopPopupItemLevelLockedView,
                 ShopPopupItemView, SortByBuildingFilterView, SurfaceTypeBuildingFilterToggleView,
                 UpspeedableProcessCancelButtonView, UpspeedableProcessCurrencySpeedupButtonView,
                 UpspeedableProcessIconView, UpspeedableProcessProgressBarView, UpspeedableProcessSpeedupPopupBodyView,
                 UpspeedableProcessTextStyle, UpspeedableProcessTimeLeftView, UpspeedableProcessVideoButtonView,
                 UpspeedableProcessView, UpspeedableProcessWaitButtonView, VideoMultipliedCurrencyView,
                 WarehouseCountBadge>();
}

} // namespace vtl
