/*
 * Runs the shop as one horizontal strip of sections with a tab for each. Opening fills the
 * sections, lays them out, focuses one and starts to follow the sales; closing undoes this.
 * Scrolling moves the selected tab through UpdateSelectedTab and Focus, while ScrollTo moves the
 * strip to a tab's section. The current content doubles as a sign that the popup is ready: while
 * it is null, scrolling and visibility events are ignored.
 */
#include "Views/Screens/IAPShop/IAPShopPopup.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Views/Screens/IAPShop/TreasureChestBadge.h"
#include "Views/UI/Layout/LayoutRebuilder.h"

namespace vtl {

void IAPShopTabView::FollowSales(LiveOpsEventQuery& sales) {
    const auto show = [this](const std::shared_ptr<LiveOpsEvent>& sale) { _saleBadge->SetActive(sale != nullptr); };
    sales.ActiveEventChangedEvent.Subscribe(this, show);
    // The event fires only on changes, so a sale that is already running must be shown by hand.
    show(sales.GetActiveEvent());
}

void IAPShopPopup::OnInitialized() {
    std::vector<IAPShopContentBase*> contents;
    GetObject().CollectComponents(contents);
    _contents.assign(contents.begin(), contents.end());
    for (auto* content : contents) {
        content->IsVisibleChangedEvent.Subscribe(this, &IAPShopPopup::OnVisibilityChanged);
    }
    _strip->ValueChangedEvent.Subscribe(this, &IAPShopPopup::OnScrolled);
    _tabs->Initialize(engine::Callback(this, &IAPShopPopup::OnTabChanged));

    GetObject().GetComponentInChildren<TreasureChestBadge>()->Initialize(GetGame().Get<TreasureChestManager>());

    auto& sales = GetGame().Get<LiveOps>().GetLiveOpsEventQueryManager();
    const auto follow = [&](IAPShopTab tab, LiveOpsEventQuery& query) {
        // The cast to a reference throws if the tab is of another kind, so these three tabs must
        // be IAPShopTabView.
        dynamic_cast<IAPShopTabView&>(*_tabs->GetTab(tab)).FollowSales(query);
    };
    follow(IAPShopTab::TreasureChests, sales.GetQuery(StoreProductCategory::Chest));
    follow(IAPShopTab::Gold, sales.GetQuery(CurrencyType::Gold));
    follow(IAPShopTab::Cash, sales.GetQuery(CurrencyType::Cash));
}

void IAPShopPopup::OnPopupOpen(IAPShopPopupRequest& request) {
    // Filling the sections can change their visibility. With no current content,
    // OnVisibilityChanged ignores that until everything is in place.
    _currentContent = nullptr;
    _tabs->Show();
    InitializeCurrencyBars();
    for (const auto& content : _contents) {
        content->Initialize(GetGame(), GetViews());
        _tabs->ToggleVisibility(content->GetIAPShopTab(), content->IsVisible());
    }
    // Positions are read from the layout below, so it must be up to date before anything is
    // focused or scrolled to.
    LayoutRebuilder().EnsureLayout();
    // Without a requested tab, or with one whose section is hidden, the position of the strip
    // decides.
    if (auto* wanted = FindVisibleContent(request.GetTabToOpen().value_or(IAPShopTab::Unknown))) {
        Focus(*wanted);
    } else {
        UpdateSelectedTab();
    }
    // Still null if no section is visible.
    if (_currentContent) { // from its first card on, which may be a new one
        ScrollTo(_currentContent->GetIAPShopTab(), 0);
    }
    FollowOffers();
}

// What a card promises ends with its sale or its event.
void IAPShopPopup::FollowOffers() {
    auto& sales = GetGame().Get<LiveOps>().GetLiveOpsEventQueryManager();
    const auto refillAfter = [this](auto& event, IAPShopTab tab) {
        // Held in _whileOpen, which closing clears, so a sale that changes later doesn't refill a
        // closed shop.
        _whileOpen.AddPlain(event, [this, tab] {
            for (const auto& content : _contents) {
                if (content->GetIAPShopTab() == tab) {
                    content->Deinitialize();
                    content->Initialize(GetGame(), GetViews());
                }
            }
        });
    };
    refillAfter(sales.GetQuery(CurrencyType::Gold).ActiveEventChangedEvent, IAPShopTab::Gold);
    refillAfter(sales.GetQuery(CurrencyType::Cash).ActiveEventChangedEvent, IAPShopTab::Cash);
    refillAfter(sales.GetQuery(StoreProductCategory::Chest).ActiveEventChangedEvent, IAPShopTab::TreasureChests);
    // Chests depend on a second event as well: the availability of currencies.
    refillAfter(GetGame().Get<Balance>().CurrencyAvailabilityChangedEvent, IAPShopTab::TreasureChests);
}

void IAPShopPopup::InitializeCurrencyBars() {
    auto& balance = GetGame().Get<Balance>();
    // Gold and cash are sold in this popup, so their bars lead to a tab. Keys aren't, and their
    // bars open a popup on how to earn more.
    const GetMoreCurrencyBehaviour openTab(this,
                                           [this](CurrencyType type) { _tabs->SelectTab(ToIAPShopTab(type), true); });
    const auto tellHow = OpenEarnMoreCurrencyPopupBehaviour(GetPopupManager());
    _cashBar->Initialize(CurrencyType::Cash, balance, openTab);
    _goldBar->Initialize(CurrencyType::Gold, balance, openTab);
    _silverKeyBar->Initialize(CurrencyType::SilverKey, balance, tellHow);
    _goldKeyBar->Initialize(CurrencyType::GoldKey, balance, tellHow);
    _diamondKeyBar->Initialize(CurrencyType::DiamondKey, balance, tellHow);
    for (const auto& bar : {_cashBar, _goldBar, _silverKeyBar, _goldKeyBar, _diamondKeyBar}) {
        _targetFinder->RegisterDynamicCurrencyAnimationTarget(*bar);
    }
    _targetFinder->Initialize();
}

void IAPShopPopup::OnPopupClosed() {
    // The subscriptions and the current content go first, so that emptying the sections triggers
    // neither a refill nor a new focus.
    _whileOpen.Clear();
    _currentContent = nullptr;
    for (const auto& content : _contents) {
        content->Deinitialize();
    }
    _tabs->Hide();
    _targetFinder->Deinitialize();
    for (const auto& bar : {_cashBar, _goldBar, _silverKeyBar, _goldKeyBar, _diamondKeyBar}) {
        bar->Deinitialize();
    }
}

engine::RectTransform& IAPShopPopup::GetTreasureChestTabTutorialMask() const {
    return engine::RectTransform::GetOrAdd(_tabs->GetTab(IAPShopTab::TreasureChests)->GetObject());
}

IAPShopContentBase* IAPShopPopup::FindVisibleContent(IAPShopTab tab) const {
    for (const auto& content : _contents) {
        if (content->GetIAPShopTab() == tab && content->IsVisible()) {
            return content.Get();
        }
    }
    return nullptr;
}

void IAPShopPopup::ScrollTo(IAPShopTab tab, float duration) {
    if (auto* content = FindVisibleContent(tab)) {
        // Stops what is left of a swipe, which would otherwise pull against the animation.
        _strip->SetVelocity({});
        // OnScrolled does nothing during the animation, so the tab is brought up to date by this
        // callback at the end.
        _scrollAnimations->ScrollToElement(content->GetLayoutRect(), duration,
                                           {this, &IAPShopPopup::UpdateSelectedTab});
    }
}

void IAPShopPopup::OnScrolled(engine::Vector2) {
    // Otherwise the tabs passed on the way would light up one after another.
    if (_currentContent && !_scrollAnimations->IsAnimating()) {
        UpdateSelectedTab();
    }
}

void IAPShopPopup::OnVisibilityChanged(IAPShopContentBase& content) {
    if (_currentContent) {
        _tabs->ToggleVisibility(content.GetIAPShopTab(), content.IsVisible());
        // Showing or hiding a section shifts those after it, so their positions must be settled
        // before they are compared.
        LayoutRebuilder().EnsureLayout();
        UpdateSelectedTab();
    }
}

// The point that counts goes from the left edge of the screen to the right one as the strip goes by.
void IAPShopPopup::UpdateSelectedTab() {
    // At position 0.5 of a strip 3000 wide the point is 1500. With sections starting at 0, 1200
    // and 2400, the second one is focused.
    const float point = _strip->GetNormalizedPosition(engine::Axis::Horizontal) * _strip->GetContent().GetSize().x;
    IAPShopContentBase* focused = nullptr;
    for (const auto& content : _contents) {
        // The last section that starts at or before the point wins, so _contents must run from
        // left to right. The first visible one is taken wherever it starts, so there is a result
        // whenever anything is visible.
        if (content->IsVisible() && (!focused || point >= content->GetLayoutRect().GetAnchoredPosition().x)) {
            focused = content.Get();
        }
    }
    if (focused) {
        Focus(*focused);
    }
}

void IAPShopPopup::Focus(IAPShopContentBase& content) {
    const IAPShopTab tab = content.GetIAPShopTab();
    // Selecting without notice keeps this from being taken for a press on the tab. It comes before
    // the early return, so the tab is right even if the content hasn't changed.
    _tabs->SelectTabWithoutNotify(tab);
    // Scrolling calls this again and again; the bars and the statistics below are touched only
    // when the section changes.
    if (_currentContent.Get() == &content) {
        return;
    }
    _currentContent = &content;
    const bool showsKeys = content.GetCurrencyBarType() == IAPShopCurrencyBarType::Keys;
    for (const auto& bar : {_cashBar, _goldBar}) {
        bar->GetObject().SetActive(!showsKeys);
    }
    for (const auto& bar : {_silverKeyBar, _goldKeyBar, _diamondKeyBar}) {
        bar->GetObject().SetActive(showsKeys);
    }
    // The flag tells tabs that sell currency from the others.
    GetGame().Get<GameStats>().IAPTabOpened(tab == IAPShopTab::Gold || tab == IAPShopTab::Cash);
}

void IAPShopButton::OnInitialized() {
    Get<TreasureChestBadge>().Initialize(GetGame().Get<TreasureChestManager>());
}

} // namespace vtl
