/*
 * Declares the pack cards of the building shop, the content that lists them and the HUD button for
 * sales. The content creates no cards itself but has its list fill them through Initialize, and
 * Deinitialize releases a card's timer when the list is done with it.
 */
#pragma once

#include "Definitions/Offers/BuildingPackProperties.h"
#include "Engine/Interface/UIImage.h"
#include "Views/Screens/BuildingShop/BuildingShopPopupContents.h"
#include "Views/UI/Effects/Gradients.h"
#include "Views/UI/Frames/BannerViews.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/World/HUD/LiveOpsEventButton.h"

namespace vtl {

class BuildingPackGroup;
class BuildingPackManager;
class PopupManager;

// The card of a theme in the building shop.
class ShopPopupBuildingPackGroupElementView : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _title, _picture, _fill, _newBanner, _saleSticker, _headerBanner, _eventTimer,
           _buildingCount, _prices)
    METHODS(engine::Component, OnInfoClicked)

    void Initialize(const BuildingPackGroup& group, PopupManager& popups);
    void Deinitialize() override { _eventTimer->Deinitialize(); }

private:
    void OnInfoClicked();

    engine::Ref<VTLText> _title, _buildingCount, _prices;
    engine::Ref<engine::UIImage> _picture;
    engine::Ref<UIGradient> _fill;
    engine::Ref<engine::SceneObject> _newBanner, _saleSticker;
    engine::Ref<HeaderBannerView> _headerBanner;
    engine::Ref<LiveOpsEventTimerView> _eventTimer;
    // Not owned: the group has to outlive the card's use, since OnInfoClicked reads it long after
    // Initialize.
    const BuildingPackGroup* _group = nullptr;
    engine::Ref<PopupManager> _popups;
};

class BuildingShopPopupBuildingPackContent : public BuildingShopPopupContentBase {
public:
    FIELDS(BuildingShopPopupContentBase, _list)

private:
    void OnInitialized() override;
    void ShowInternal() override;
    void HideInternal() override;
    void ShowBuildingPacks();

    engine::Ref<RecyclerScrollRect> _list;
    // Set in OnInitialized and null before; HideInternal relies on that.
    engine::Ref<BuildingPackManager> _packs;
};

// There while packs of its product type have a sale.
class BuildingPackSaleHUDButton : public LiveOpsEventButton {
public:
    FIELDS(LiveOpsEventButton, _productType)

    void OnClicked() override;

private:
    void OnInitialized() override;
    void Refresh();

    // Used both by Refresh to look for packs and by OnClicked to open the popup, so the button
    // opens the kind of packs it advertises.
    BuildingPackProductType _productType = BuildingPackProductType::RegularPack;
};

} // namespace vtl
