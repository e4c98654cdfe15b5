/*
 * Fills the tabs of the event shop: building tabs with cards for what can still be placed, the
 * gold tab with packs to buy. The popup gives a content its event before showing it, and the tab
 * bound in the template decides which buildings or currency it lists. The lists are built anew at
 * each showing. The gold tab also rebuilds its list while shown, whenever packs or sales change.
 * Hiding drops the subscriptions and releases the list.
 */
#include "Views/Screens/EventIslands/EventIslandShopPopupContents.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Platform/Collator.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationCulture.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Economy/Shop/ShopManager.h"
#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "Model/EventIslands/Ground/EventIsland.h"
#include "Model/EventIslands/Ground/EventIslandBuildingsManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Views/Screens/IAPShop/IAPShopCurrenciesContent.h"
#include "Views/UI/Popups/PopupViewModel.h"
#include "Views/UI/Store/PurchaseHandler.h"

#include <algorithm>

namespace vtl {
namespace {

// How much more a pack gives for the money than the smallest one; 1 for a pack that doesn't say so.
engine::Decimal GetPackValue(const CurrencyShopProductBundles& all, const CurrencyShopProductBundle& pack) {
    // In a sale a pack counts if its currency type is on sale; otherwise all but the pack at index
    // 0 do.
    const bool isTold = pack.IsOnSale() ? pack.IsCurrencyTypeOnSale() : pack.GetIndex() != 0;
    const engine::Decimal own = CurrencyShopProductBundles::GetAmountPerPrice(pack.GetActiveProduct());
    const engine::Decimal lowest = all.GetLowestAmountPerPrice();
    // If the smallest rate is 100 per unit of price and this pack gives 120, the result is 1.2.
    // The checks for more than zero keep a missing rate from dividing by zero or giving a bonus of
    // nothing.
    return isTold && own > 0 && lowest > 0 ? own / lowest : 1;
}

LiveOpsEventQuery& GetCurrencySales(const Game& game, EventIslandShopTabs tab) {
    return game.Get<LiveOps>().GetLiveOpsEventQueryManager().GetQuery(ToCurrencyType(tab));
}

} // namespace

void EventIslandShopPopupContentBase::SetEvent(EventIslandEventBase& event) {
    _event = &event;
}

EventIslandEventBase& EventIslandShopPopupContentBase::GetEvent() const {
    return *_event;
}

// Also when the scene goes.
void EventIslandShopPopupContentBase::HideInternal() {
    // Stops the refreshes first, so that none can fill the list again once it is released.
    _whileShown.Clear();
    // The list may already be gone when the scene is torn down.
    if (_list) {
        _list->Deinitialize();
    }
}

BuildingType EventIslandShopPopupBuildingContent::GetBuildingType() const {
    return ToBuildingType(GetShopTab());
}

void EventIslandShopPopupBuildingContent::ShowInternal() {
    // Listed first, as the advice, the texts and the buttons below all depend on whether there is
    // anything to buy.
    _items = ListItems();
    // With nothing to buy, most kinds of advice will do. With cards on show, just chests and land
    // are suggested, since other steps would distract from what can be bought here.
    _more =
        (_items.empty() ? MoreBuildings::Find : MoreBuildings::FindOnLand)(GetGame(), GetEvent(), GetBuildingType());
    _noBuildingsAvailableRoot->SetActive(_items.empty());
    // Without advice the text says that all is built, and both buttons are hidden. With advice and
    // an empty list, _getMoreButton shows alone; with advice and cards, _findMoreButton shows too.
    _getMoreText->SetLocalizedString(_more ? _more->text : Localization::Key("built_all_there_is"));
    _getMoreButton->SetActive(_more.has_value());
    _findMoreButton->SetActive(_more && !_items.empty());

    GetList().Initialize<ShopPopupItemView>(_items, [this](ShopPopupItemView& card, const ShopItem& item) {
        const auto& badges = GetEvent().GetProperties().buildingPreviewBadges;
        card.Initialize(item, badges.GetBadgeProperties(GetBuildingType()),
                        {GetGame().Get<Balance>(), GetGame().Get<PopupManager>(),
                         GetEvent().GetGround().GetBuildingsManager(), GetSection<FeatureFlagProperties>(GetGame()),
                         GetViews()});
    });
    GetList().ScrollToNormalizedPosition({0, 1});
}

std::vector<ShopItem> EventIslandShopPopupBuildingContent::ListItems() const {
    EventIslandGround& ground = GetEvent().GetGround();
    const EventIslandBuildingsManager& buildings = ground.GetBuildingsManager();
    std::vector<ShopItem> items;
    // The count stays with the building on one card, so three of a kind still to place make one
    // item with count 3.
    for (const auto& [kind, count] : buildings.GetPurchasableBuildings(GetBuildingType())) {
        const Currency price = buildings.GetConstructionCost(*kind);
        // Both parts of the price are the same, so no card shows a reduction. Decorations are
        // never marked as new, even if the player hasn't viewed them.
        items.push_back(
            {.building = kind,
             .imageData = {.accessoryIndex = ground.GetAccessoryIndexRegistrar().GetNextAccessoryIndex(*kind)},
             .price = {price, price},
             .isNew = kind->buildingType != BuildingType::Decoration && !buildings.HasViewedShopBuilding(*kind),
             .count = count});
    }
    // Made once for the whole sort, so that names are ordered by the rules of the player's
    // language and not by character codes.
    const engine::Collator collator(Localization::GetCurrentCulture().GetNames().front());
    // Prices 50 (B), 20 (Z) and 50 (A) come out as Z, A, B: names count only between equal prices.
    // Being stable, the sort keeps the manager's order where both are equal.
    std::ranges::stable_sort(items, [&](const ShopItem& a, const ShopItem& b) {
        const auto price = [](const ShopItem& item) { return item.price.now.GetValue(); };
        const auto name = [](const ShopItem& item) {
            return Localization::TranslateSafely(item.building->localizedName);
        };
        return price(a) != price(b) ? price(a) < price(b) : collator.Compare(name(a), name(b)) < 0;
    });
    return items;
}

void EventIslandShopPopupBuildingContent::OnGetMoreClicked() {
    // Uses the advice found when the tab was last shown; it isn't searched for again on the click.
    if (_more) {
        GetGame().Get<GameAnimationQueue>().PlayAnimation(_more->way);
    }
}

ShopPopupItemView* EventIslandShopPopupBuildingContent::ScrollToFirstBuilding() {
    if (_items.empty()) {
        return nullptr;
    }
    // Index 0 is the cheapest building. The list is scrolled there first, because a recycling list
    // has views just for the cards near its viewport.
    GetList().ScrollToElement(0);
    return GetList().TryGetElementView<ShopPopupItemView>(0);
}

ShopPopupItemView* EventIslandShopPopupBuildingContent::ScrollToBuilding(const AnyBuildingProperties& building) {
    return ScrollToCard(GetList(), _items, building);
}

void EventIslandShopPopupBuildingContent::InsertDebugInformation(std::string& text) const {
    const auto sizeOf = [](const engine::RectTransform& element) {
        return fmt::format("({}, {})", element.GetRect().width, element.GetRect().height);
    };
    text += "===EventIslandBuildingShopItemRecyclerLayout===\n";
    text += fmt::format("Building type: {}\n", engine::ToText(GetBuildingType()));
    text += fmt::format("Element count: {}\n", _items.size());
    text += fmt::format("Scroll position: {}\n", GetList().GetNormalizedPosition().x);
    text += fmt::format("Viewport size: {}\n", sizeOf(GetList().GetViewport()));
    text += fmt::format("Content size: {}\n", sizeOf(GetList().GetContent()));
}

std::shared_ptr<LiveOpsEvent> EventIslandShopPopupCurrencyIAPContent::GetActiveSaleEvent() const {
    return GetCurrencySales(GetGame(), GetShopTab()).GetActiveEvent();
}

void EventIslandShopPopupCurrencyIAPContent::ShowInternal() {
    // Packs are replaced before the event is raised, so the popup updates its header when the list
    // already matches the sale.
    const auto refresh = [this] {
        ShowPacks();
        SaleChangedEvent.Raise();
    };
    // Both the packs and the sale can change while the tab is open. HideInternal removes these
    // subscriptions, so each showing adds them afresh.
    _whileShown.AddPlain(GetGame().Get<ShopManager>().ShopProductBundlesChangedEvent, refresh);
    _whileShown.AddPlain(GetCurrencySales(GetGame(), GetShopTab()).ActiveEventChangedEvent, refresh);
    ShowPacks();
    GetList().ScrollToNormalizedPosition({0, 1});
    // Counts one view for each pack listed, so six packs add six. This is outside refresh, so a
    // sale that starts while the tab is open doesn't count them again.
    for (int pack = 0; pack < GetList().GetCount(); ++pack) {
        GetGame().Get<GameStats>().IAPViewed();
    }
}

void EventIslandShopPopupCurrencyIAPContent::ShowPacks() {
    const auto& all = GetGame().Get<ShopManager>().GetShopBundles(ToCurrencyType(GetShopTab()));
    // The whole set is needed for each card, because a pack's value is measured against the lowest
    // rate among all of them. The card template must have a child "valueBadge" with a TextBadge.
    const auto show = [this, &all](IAPShopCurrencyFrame& card, const CurrencyShopProductBundle& pack) {
        card.Initialize(pack, GetViews().Get<PurchaseHandler>(), IapSource::ShopPopup);
        card.GetObject()
            .Find("valueBadge")
            ->GetComponent<TextBadge>()
            ->TryShowBonusPercentage(GetPackValue(all, pack), true);
    };
    GetList().Initialize<IAPShopCurrencyFrame>(all.bundles, show);
}

} // namespace vtl
