/*
 * Fills the pages of the building shop: lists of buildings, and the key deals with their cards. A
 * page fills its list when shown, then subscribes to the managers whose changes would make that
 * list outdated, and lets go of them when hidden. For buildings, a change of filter, island,
 * unlock or sale ends in RefreshItems, which replaces the item vector and hands it to the
 * scrolling list. For key deals, a change reported by the manager ends in UpdateItems. Both hide
 * steps test their references first, as they can run when the scene or the game is already going
 * away.
 */
#include "Views/Screens/BuildingShop/BuildingShopPopupContents.h"

#include "Definitions/Buildings/BuildingPreviewBadgeProperties.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Interface/Newcomers.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Features/KeyDeals/KeyDealsManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/Services/Sales/BuildingSaleEvent.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Views/Screens/BuildingShop/BuildingShopItems.h"

#include <algorithm>
#include <fmt/format.h>

namespace vtl {

// A tab can cover several building types as bit flags, while the query is asked for one. Anding a
// number with its negative keeps the lowest set bit: 12 (binary 1100) gives 4 (0100). The order of
// the flags therefore decides whose sales a tab with several types follows. Without a type the
// result is 0.
LiveOpsEventQuery& GetBuildingSaleQuery(const Game& game, BuildingShopTabs tab) {
    const int types = int(ToBuildingTypes(tab));
    return game.Get<LiveOps>().GetLiveOpsEventQueryManager().GetQuery(BuildingType(types & -types));
}

// Turns the toggle off directly instead of through OnClicked, so no FilterChangedEvent is raised
// here.
void BuildingShopPopupFilter::Initialize() {
    using namespace Localization;
    _toggle->Toggle(false, false);
    _label->SetLocalizedString(Format(Key("only_show_x_for_this_y"), {Key("buildings"), Key("island")}));
}

// Goes through OnClicked so that the listening list is rebuilt. With the filter already off,
// nothing is raised and no list is rebuilt.
void BuildingShopPopupFilter::ClearFilter() {
    if (IsOn()) {
        OnClicked();
    }
}

// Hiding the filter doesn't switch it off: the toggle is given the state it already has. As the
// tabs share the filter, the player's choice carries over from one to the next.
void BuildingShopPopupFilter::SetVisible(bool visible) {
    GetObject().SetActive(visible);
    _toggle->Toggle(IsOn(), false);
}

// The toggle must flip before the event goes out, because RefreshItems reads IsOn() while handling
// it and would otherwise list by the old choice.
void BuildingShopPopupFilter::OnClicked() {
    _toggle->Toggle(!IsOn(), true);
    FilterChangedEvent.Raise();
}

// Looks up what ShowInternal and HideInternal subscribe to and unsubscribe from. The query is
// chosen by the tab, so the tab must be known by now; a later change of it would not be followed.
void BuildingShopPopupBuildingContent::OnInitialized() {
    _islands = &GetGame().Get<IslandsManager>();
    _buildings = &GetGame().Get<BuildingsManager>();
    _sales = &GetBuildingSaleQuery(GetGame(), GetBuildingShopTab());
}

std::shared_ptr<LiveOpsEvent> BuildingShopPopupBuildingContent::GetActiveSaleEvent() const {
    return _sales->GetActiveEvent<BuildingSaleEvent>();
}

void BuildingShopPopupBuildingContent::ShowInternal() {
    RefreshItems();
    // The list has to be filled before this, since a share of its length means nothing without
    // items. The share is 0 at first, and afterwards whatever HideInternal saved.
    _list->ScrollToNormalizedPosition({_scrolledShare, 1});
    // The filter is optional. A content without one takes no part in filtering, and RefreshItems
    // then passes no surface types.
    if (_filter) {
        _filter->SetVisible(true);
        _filter->FilterChangedEvent.Subscribe(this, &BuildingShopPopupBuildingContent::RefreshItems);
    }
    _islands->IslandChangedEvent.Subscribe(this, &BuildingShopPopupBuildingContent::OnIslandChanged);
    _buildings->BuildingUnlockedWithCurrencyEvent.Subscribe(this,
                                                            &BuildingShopPopupBuildingContent::OnBuildingUnlocked);
    _sales->ActiveEventChangedEvent.Subscribe(this, &BuildingShopPopupBuildingContent::OnSaleChanged);
}

// Also when the scene goes, perhaps after the game. What was for sale beyond the edge of the screen counts as seen too.
void BuildingShopPopupBuildingContent::HideInternal() {
    // The items are moved out before the loop, so a second hide finds an empty vector and reports
    // nothing twice. Buildings that are still locked are passed over and so aren't recorded as
    // viewed.
    for (const ShopItem& item : std::exchange(_items, {})) {
        if (_buildings && item.unlockStatus.unlockStatusType == BuildingUnlockStatusType::Unlocked) {
            _buildings->AddViewedShopBuilding(*item.building);
        }
    }
    if (_list) {
        // The position must be read before the list is deinitialized, as ShowInternal returns to
        // it the next time.
        _scrolledShare = _list->GetNormalizedPosition().x;
        _list->Deinitialize();
    }
    if (_filter) {
        _filter->FilterChangedEvent.Unsubscribe(this, &BuildingShopPopupBuildingContent::RefreshItems);
    }
    // One test covers the islands and the sales too, since OnInitialized sets all three together.
    if (_buildings) {
        _islands->IslandChangedEvent.Unsubscribe(this, &BuildingShopPopupBuildingContent::OnIslandChanged);
        _buildings->BuildingUnlockedWithCurrencyEvent.Unsubscribe(
            this, &BuildingShopPopupBuildingContent::OnBuildingUnlocked);
        _sales->ActiveEventChangedEvent.Unsubscribe(this, &BuildingShopPopupBuildingContent::OnSaleChanged);
    }
}

// Rebuilds the whole list from the current state of the game, so handlers needn't pass on what has
// changed. The surface types of the current island count only while there is a filter, it is on,
// and there is a current island; otherwise SurfaceType::None is passed.
void BuildingShopPopupBuildingContent::RefreshItems() {
    const BaseIsland* island = _filter && _filter->IsOn() ? _islands->GetCurrentIsland() : nullptr;
    _items = ListShopBuildings(GetGame(), ToBuildingTypes(GetBuildingShopTab()),
                               island ? island->GetIsometricGrid().GetSurfaceTypeMask() : SurfaceType::None);
    _noContent->SetActive(_items.empty());
    // Stops a scroll that is still under way, which would otherwise carry on over the new items.
    _list->SetVelocity({});
    // The callback captures nothing but this, so it doesn't depend on locals of RefreshItems
    // should the list bind a card later.
    _list->Initialize<ShopPopupItemView>(_items, [this](ShopPopupItemView& card, const ShopItem& item) {
        const auto& badges = GetSection<BuildingPreviewBadgeProperties>(GetGame());
        card.Initialize(item, badges.GetBadgeProperties(item.building->buildingType),
                        {GetGame().Get<Balance>(), GetGame().Get<PopupManager>(), *_buildings,
                         GetSection<FeatureFlagProperties>(GetGame()), GetViews()});
    });
}

// Types are bit flags, so the test asks whether the tab covers the unlocked building. With a tab
// of 6 (binary 110), a building of type 4 gives 4 and rebuilds the list, while type 1 gives 0 and
// is ignored.
void BuildingShopPopupBuildingContent::OnBuildingUnlocked(const BuildingProperties& building) {
    if ((ToBuildingTypes(GetBuildingShopTab()) & building.buildingType) != BuildingType::None) {
        RefreshItems();
    }
}

// The list is rebuilt before the event is raised, so listeners find the cards up to date. The
// event passes no sale along; GetActiveSaleEvent tells which one is active.
void BuildingShopPopupBuildingContent::OnSaleChanged(const std::shared_ptr<LiveOpsEvent>&) {
    RefreshItems();
    SaleChangedEvent.Raise();
}

ShopPopupItemView* BuildingShopPopupBuildingContent::ScrollToBuilding(const AnyBuildingProperties& building) {
    return ScrollToCard(*_list, _items, building);
}

void BuildingShopPopupBuildingContent::ClearFilter() {
    if (_filter) {
        _filter->ClearFilter();
    }
}

void BuildingShopPopupBuildingContent::InsertDebugInformation(std::string& text,
                                                              const AnyBuildingProperties& building) const {
    const auto describe = [](const engine::Rect& rect) {
        return fmt::format("({}, {}, {}, {})", rect.x, rect.y, rect.width, rect.height);
    };
    const auto hasKey = [&](const ShopItem& item) { return item.building->baseKey == building.baseKey; };
    text += "===BuildingShopItemRecyclerLayout===\n";
    text += fmt::format("Building type(s): {}\n", engine::ToText(ToBuildingTypes(GetBuildingShopTab())));
    // This line compares addresses and the one after it compares base keys. No for the first and
    // yes for the second means that the list holds a different properties object for the same key.
    text += fmt::format("Contains '{}' properties: {}\n", building.baseKey,
                        std::ranges::find(_items, &building, &ShopItem::building) != _items.end());
    text += fmt::format("Contains '{}' base key: {}\n", building.baseKey, std::ranges::any_of(_items, hasKey));
    text += fmt::format("Element count: {}\n", _items.size());
    text += fmt::format("Scroll position: {}\n", _list->GetNormalizedPosition().x);
    text += fmt::format("Viewport rect: {}\n", describe(_list->GetViewport().GetRect()));
    text += fmt::format("Content rect: {}\n", describe(_list->GetContent().GetRect()));
}

// Sets up a card for one deal. Lock state, level and usual price are settled here and stay until
// the next Initialize, while what a purchase changes is left to UpdateVisuals. A card must be
// deinitialized before it takes another deal, or it would stay subscribed to the former one.
void BuildingShopPopupKeyDealView::Initialize(std::shared_ptr<KeyDeal> deal, int playerLevel,
                                              const IBuildingsManager& buildings) {
    // The card shares ownership, so the deal stays alive while shown even if the manager drops it.
    _deal = std::move(deal);
    const BuildingProperties& kind = _deal->GetBuildingProperties();
    _buyButton->Initialize(_deal->GetPrice());
    _unlockedRoot->SetActive(kind.IsUnlocked(playerLevel));
    _levelLockedRoot->SetActive(!kind.IsUnlocked(playerLevel));
    // What the building costs outside the deal, to compare with the price on the buy button.
    _usualPrice->Initialize(buildings.GetConstructionCost(kind));
    _levelText->SetLocalizedString(Localization::Integer(kind.GetFirstUnlockLevel()));
    UpdateVisuals();
    _deal->PurchasedEvent.Subscribe(this, &BuildingShopPopupKeyDealView::UpdateVisuals);
}

// The deal is taken out of the field before unsubscribing, so a second call, or one on a card that
// never had a deal, skips that step.
void BuildingShopPopupKeyDealView::Deinitialize() {
    _buildingImage->Deinitialize();
    if (const auto deal = std::exchange(_deal, nullptr)) {
        deal->PurchasedEvent.Unsubscribe(this, &BuildingShopPopupKeyDealView::UpdateVisuals);
    }
}

// Needs a deal. It runs once from Initialize and again on PurchasedEvent, so it has to set both
// outcomes of each element. A purchased card stays in the list, greyed and without its buttons.
void BuildingShopPopupKeyDealView::UpdateVisuals() {
    const bool isPurchased = _deal->IsPurchased();
    _buildingImage->Initialize(&_deal->GetBuildingProperties(), _deal->GetBuildingImageData(),
                               isPurchased ? MaterialType::UI_ClipGreyscale : MaterialType::UI_Clip);
    _frameView->ApplyStyle(_deal->GetBuildingProperties(), isPurchased, true);
    _frameButton->SetInteractable(!isPurchased);
    _infoButton->SetActive(!isPurchased);
    _buyButton->GetObject().SetActive(!isPurchased);
    _purchasedRoot->SetActive(isPurchased);
}

void BuildingShopPopupKeyDealView::OnBuyClicked() {
    _deal->OnClicked();
}

void BuildingShopPopupKeyDealsContent::OnInitialized() {
    _keyDeals = &GetGame().Get<KeyDealsManager>();
}

// The moment when the deals refresh. It can move along with the deals, which is why
// OnKeyDealsChanged raises TimerChangedEvent.
std::optional<engine::DateTime> BuildingShopPopupKeyDealsContent::GetTimerDateTime() const {
    return _keyDeals->GetRefreshTime();
}

void BuildingShopPopupKeyDealsContent::ShowInternal() {
    _refreshButton->Initialize(_keyDeals->GetRefreshCost());
    UpdateItems();
    _keyDeals->KeyDealsChangedEvent.Subscribe(this, &BuildingShopPopupKeyDealsContent::OnKeyDealsChanged);
}

void BuildingShopPopupKeyDealsContent::HideInternal() {
    if (_list) {
        _list->Deinitialize();
    }
    if (_keyDeals) {
        _keyDeals->KeyDealsChangedEvent.Unsubscribe(this, &BuildingShopPopupKeyDealsContent::OnKeyDealsChanged);
    }
}

// Those beyond the edge of the screen count as seen too.
void BuildingShopPopupKeyDealsContent::UpdateItems() {
    // The player's level is read when a card is set up, so a card made later uses the level of
    // that moment.
    const auto show = [this](BuildingShopPopupKeyDealView& card, const std::shared_ptr<KeyDeal>& deal) {
        card.Initialize(deal, GetGame().Get<XPLevel>().GetLevel(), GetGame().Get<BuildingsManager>());
    };
    _list->Initialize<BuildingShopPopupKeyDealView>(_keyDeals->GetKeyDeals(), show);
    // New deals are shown from the first card on. Unlike the building lists, this page keeps no
    // scroll position.
    _list->ScrollToNormalizedPosition({0, 1});
    std::ranges::for_each(_keyDeals->GetKeyDeals(), &KeyDeal::OnViewed);
}

void BuildingShopPopupKeyDealsContent::OnKeyDealsChanged() {
    engine::Newcomers::Get().Add(GetObject());
    UpdateItems();
    TimerChangedEvent.Raise();
}

// Doesn't touch the list. New deals arrive through OnKeyDealsChanged, so a player who declines the
// confirmation keeps the page as it was.
void BuildingShopPopupKeyDealsContent::OnRefreshClicked() {
    _keyDeals->BuyKeyDealsRefreshWithConfirmation();
}

} // namespace vtl
