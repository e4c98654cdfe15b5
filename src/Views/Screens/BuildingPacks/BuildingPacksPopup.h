/*
 * Declares the popup for building packs and the row it creates for each of them. The popup passes
 * each row its pack and its place in the list, and the row works out its own height. The rows have
 * to exist before the panel can be fitted to them.
 */
#pragma once

#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/UIImage.h"
#include "Model/Features/BuildingPacks/BuildingPacksPopupRequest.h"
#include "Views/Screens/BuildingPacks/BuildingPackGridLayout.h"
#include "Views/UI/Images/ScrollingBackground.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Store/IAPButtons.h"

namespace vtl {

// A pack with its title, what it holds and its price.
class BuildingPackInfoItemView : public engine::Component {
public:
    FIELDS(engine::Component, _title, _subtitle, _mosaic, _banner, _divider, _buyButton, _offer, _frameHeight)

    void Initialize(const BuildingPack& pack, const Game& game, PurchaseHandler& handler, bool showDivider,
                    bool showBanner);

private:
    engine::Ref<VTLText> _title;
    engine::Ref<engine::SceneObject> _subtitle, _divider;
    engine::Ref<BuildingPackGridLayout> _mosaic;
    engine::Ref<engine::UIImage> _banner;
    engine::Ref<IAPSaleButton> _buyButton;
    // Its size decides whether the offer fits beside the mosaic or adds to the height of the row.
    engine::Ref<engine::RectTransform> _offer; // the price and what belongs to it
    float _frameHeight = 0;                    // what it needs above and below the mosaic
};

class BuildingPacksPopup : public PopupFor<BuildingPacksPopupRequest> {
public:
    FIELDS(PopupFor, _panel, _list, _backdrop, _scrollingBackground, _eventTimer)

    std::string GetAnalyticsScreenName() const override { return "building_pack_event"; }

private:
    void OnPopupOpen(BuildingPacksPopupRequest& request) override;
    void OnPopupClosed() override;
    // Null if no pack has a sale that counts; the popup then shows no event in its timer.
    const BuildingPack* FindFirstEndingSale(const BuildingPacks& packs) const;
    engine::Routine SweepOverList();

    // Closes the popup once none of the requested packs is available.
    void OnPacksChanged();
    void ShowPacks(const BuildingPacks& packs);
    void FitPanel();

    engine::Ref<engine::RectTransform> _panel;
    engine::Ref<engine::ScrollRect> _list;
    engine::Ref<UIGradient> _backdrop;
    engine::Ref<ScrollingBackground> _scrollingBackground;
    engine::Ref<LiveOpsEventTimerView> _eventTimer;
    // Kept in the order of the list, so OnPacksChanged can compare it as a whole to notice that a
    // sale began or ended.
    BuildingPacks _packsOnSale; // of those that it shows
};

} // namespace vtl
