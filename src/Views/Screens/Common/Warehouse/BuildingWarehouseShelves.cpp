/*
 * Shows a warehouse on two tabs, rewarded and stored, each with its own filter. GetFilter picks
 * the filter of the active tab, and the filter view, the cards and the scrolling all work on that
 * one. Initialize has to come first; Open then draws a tab, after which a filter change or
 * SetSlots rebuilds the cards. Close confirms what was viewed and takes down the list.
 */
#include "Views/Screens/Common/Warehouse/BuildingWarehouseShelves.h"

#include "Model/World/Warehouse/BuildingWarehouse.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace vtl {
namespace {

struct WarehouseCard {
    std::shared_ptr<GroupedWarehouseBuildings> buildings; // none for a slot
    bool isUnlocked = true;
};

} // namespace

BuildingWarehouseFilters::BuildingWarehouseFilters(const BuildingWarehouse& warehouse)
    : rewarded(warehouse.GetNewBuildings()),
      stored(warehouse.GetStoredBuildings()) {}

void BuildingWarehouseShelves::Initialize(std::shared_ptr<BuildingWarehouseFilters> filters,
                                          BuildingWarehouseBuilder& builder) {
    // _filters is null only before the first call, so list and tabs are hooked up once, even if
    // new filters come later.
    if (!_filters) {
        _list->BeginDragEvent.Subscribe(_filterView.Get(), &BuildingWarehousePopupFilterView::TryHideAfterScroll);
        _tabs->Initialize(engine::Callback(this, &BuildingWarehouseShelves::OnTabChanged));
    }
    _builder = &builder;
    const auto former = std::exchange(_filters, std::move(filters)); // the filter view still has them
    if (former) {
        former->rewarded.FilterChangedEvent.Unsubscribe(this, &BuildingWarehouseShelves::RefreshCards);
        former->stored.FilterChangedEvent.Unsubscribe(this, &BuildingWarehouseShelves::RefreshCards);
    }
    _filters->rewarded.FilterChangedEvent.Subscribe(this, &BuildingWarehouseShelves::RefreshCards);
    _filters->stored.FilterChangedEvent.Subscribe(this, &BuildingWarehouseShelves::RefreshCards);
    // Here the filter view unsubscribes from its old filter, so former has to live up to this
    // line.
    _filterView->Initialize(GetFilter());
}

void BuildingWarehouseShelves::SetSlots(Slots slots) {
    _slots = std::move(slots);
    RefreshCards();
}

void BuildingWarehouseShelves::ResetFilters() {
    _filters->rewarded.ResetAll();
    _filters->stored.ResetAll();
}

void BuildingWarehouseShelves::Open(BuildingWarehouseTab tab) {
    _filters->rewarded.ApplyFilter();
    _filters->stored.ApplyFilter();
    _tabs->SelectTabWithoutNotify(tab);
    ShowTab(tab);
}

void BuildingWarehouseShelves::OpenLastTab() {
    using enum BuildingWarehouseTab;
    if (!_filters->stored.WereAllViewed()) {
        return Open(Stored);
    }
    if (!_filters->rewarded.WereAllViewed()) {
        return Open(Rewarded);
    }
    const bool isRewardedEmpty = _filters->rewarded.IsEmpty(), isStoredEmpty = _filters->stored.IsEmpty();
    // With both tabs empty or both filled, the last one stays. If only the rewarded one is empty,
    // Stored opens, and the other way round.
    Open(isRewardedEmpty == isStoredEmpty ? _activeTab : isRewardedEmpty ? Stored : Rewarded);
}

void BuildingWarehouseShelves::Close() {
    _filters->rewarded.ConfirmViewed();
    _filters->stored.ConfirmViewed();
    _list->Deinitialize();
}

BuildingFilter& BuildingWarehouseShelves::GetFilter() const {
    return _activeTab == BuildingWarehouseTab::Rewarded ? _filters->rewarded : _filters->stored;
}

void BuildingWarehouseShelves::OnTabChanged(BuildingWarehouseTab tab) {
    // Done before the event, so that listeners already find the new tab and its cards.
    ShowTab(tab);
    TabChangedEvent.Raise();
}

void BuildingWarehouseShelves::ShowTab(BuildingWarehouseTab tab) {
    // Has to be set first, because GetFilter and ShowCards go by it.
    _activeTab = tab;
    _filterView->Initialize(GetFilter());
    ShowCards();
    _list->ScrollToNormalizedPosition({0, 1});
}

// Not before a tab is shown: a card that has been shown is no longer new.
void BuildingWarehouseShelves::RefreshCards() {
    if (_list->IsInitialized()) {
        ShowCards();
    }
}

void BuildingWarehouseShelves::ShowCards() {
    std::vector<WarehouseCard> cards;
    for (const auto& buildings : GetFilter().GetFilteredAndGroupedBuildings()) {
        cards.push_back({buildings});
    }
    if (_activeTab == BuildingWarehouseTab::Stored) {
        // The added cards have no buildings and count as unlocked by default, which makes them
        // empty slots. With 5 groups, 2 vacant slots and a valid price there are 8 cards: 0 to 4
        // buildings, 5 and 6 empty, 7 for sale.
        cards.resize(cards.size() + std::size_t(_slots.vacant));
        if (_slots.price.IsValid()) {
            cards.push_back({.isUnlocked = false});
        }
    }
    const auto show = [this](BuildingWarehouseItemView& view, const WarehouseCard& card) {
        if (card.buildings) {
            view.InitializePopulatedSlot(*_builder, *card.buildings);
        } else if (card.isUnlocked) {
            view.InitializeEmptySlot();
        } else {
            view.InitializeLockedSlot(_slots.price, _slots.unlock);
        }
    };
    _list->Initialize<BuildingWarehouseItemView>(std::move(cards), show);
    CardsChangedEvent.Raise();
}

void BuildingWarehouseShelves::ScrollTo(const StoredBuilding& building) {
    const auto& groups = GetFilter().GetFilteredAndGroupedBuildings();
    // Groups are matched by name, so another building of the same name will do. Only the active
    // tab is searched, and without a match the list stays put.
    const auto found = std::ranges::find(groups, building.GetName(),
                                         [](const auto& group) { return group->GetStoredBuilding()->GetName(); });
    if (found != groups.end()) {
        _list->ScrollToElement(int(found - groups.begin()), {.withPadding = true});
    }
}

BuildingWarehouseItemView* BuildingWarehouseShelves::ScrollToSlotForSale() {
    SelectTab(BuildingWarehouseTab::Stored);
    // Follows the order in ShowCards: 5 groups and 2 vacant slots give index 7. That card exists
    // only with a valid _slots.price, so the caller needs a slot to be for sale. The tab is
    // selected first, since GetFilter depends on it.
    const int index = int(GetFilter().GetFilteredAndGroupedBuildings().size()) + _slots.vacant;
    _list->ScrollToElement(index);
    return _list->TryGetElementView<BuildingWarehouseItemView>(index);
}

} // namespace vtl
