/*
 * Lays out all real-money sections side by side in one horizontal strip and keeps the tabs and the
 * strip in step. A tab change becomes a timed scroll through ScrollTo, while scrolling leads back
 * to the selected tab and the current section. The same popup also gives tutorials a few entry
 * points for locking the strip and jumping to the chests. The HUD button at the end knows the
 * popup only through the request it sends.
 */
#pragma once

#include "Foundation/Utilities/Subscriptions.h"
#include "Views/Screens/Common/Shop/IAPShopContentBase.h"
#include "Views/UI/CurrencyBars/CurrencyBarView.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/Lists/ScrollHelpers.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Tabs/TabController.h"
#include "Views/World/HUD/HUDButton.h"

namespace vtl {

class LiveOpsEventQuery;

// A tab with a sticker while a sale is on.
class IAPShopTabView : public TabView {
public:
    FIELDS(TabView, _saleBadge)

    void FollowSales(LiveOpsEventQuery& sales);

private:
    // Bound from the scene through FIELDS above, as are the references in the popup.
    engine::Ref<engine::SceneObject> _saleBadge;
};

// All that is sold for money, in one strip over the whole screen. Its tabs follow the section in view.
class IAPShopPopup : public PopupFor<IAPShopPopupRequest> {
public:
    FIELDS(PopupFor, _tabs, _strip, _scrollAnimations, _targetFinder, _cashBar, _goldBar, _silverKeyBar, _goldKeyBar,
           _diamondKeyBar)

    std::string GetAnalyticsScreenName() const override { return "iap_shop"; }

    // For tutorials.
    void ToggleScrolling(bool isOn) { _strip->SetHorizontal(isOn); }
    IAPShopContentBase* GetTreasureChestContent() const { return FindVisibleContent(IAPShopTab::TreasureChests); }
    // A duration of 0 goes straight to the section, where OnTabChanged takes 0.5 on the same path.
    void AutoShowTreasureChestContent() { ScrollTo(IAPShopTab::TreasureChests, 0); }
    engine::RectTransform& GetTreasureChestTabTutorialMask() const;

private:
    void OnInitialized() override;
    void OnPopupOpen(IAPShopPopupRequest& request) override;
    void OnPopupClosed() override;

    void FollowOffers();
    void InitializeCurrencyBars();
    IAPShopContentBase* FindVisibleContent(IAPShopTab tab) const;
    void ScrollTo(IAPShopTab tab, float duration);
    void UpdateSelectedTab();
    void Focus(IAPShopContentBase& content);
    void OnTabChanged(IAPShopTab tab) { ScrollTo(tab, 0.5f); }
    void OnScrolled(engine::Vector2);
    void OnVisibilityChanged(IAPShopContentBase& content);

    engine::Ref<TabController> _tabs;
    engine::Ref<engine::ScrollRect> _strip;
    engine::Ref<ScrollRectAnimations> _scrollAnimations;
    engine::Ref<CurrencyAnimatorTargetFinder> _targetFinder;
    engine::Ref<CurrencyBarView> _cashBar, _goldBar, _silverKeyBar, _goldKeyBar, _diamondKeyBar;
    std::vector<engine::Ref<IAPShopContentBase>> _contents; // from left to right
    engine::Ref<IAPShopContentBase> _currentContent;        // none until it is filled
    Subscriptions _whileOpen;
};

class IAPShopButton : public HUDButton {
public:
    // Each click makes a new request, so no state of an earlier visit is carried over by the
    // button.
    void OnClicked() override { RequestPopup(std::make_shared<IAPShopPopupRequest>()); }

private:
    void OnInitialized() override;
};

} // namespace vtl
