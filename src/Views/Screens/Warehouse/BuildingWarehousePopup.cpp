#include "Views/Screens/Warehouse/BuildingWarehousePopup.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/FPSLimiter.h"
#include "Model/Services/Store/IAPShopPopupRequest.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"

#include <algorithm>
#include <vector>

namespace vtl {
namespace {

struct WarehouseCard {
    std::shared_ptr<GroupedWarehouseBuildings> buildings; // none for a slot
    bool isUnlocked = true;
};

} // namespace

void BuildingWarehousePopup::OnInitialized() {
    using namespace Localization;
    _warehouse = &GetGame().Get<BuildingWarehouseManager>();
    _warehouse->SlotUnlockedEvent.Subscribe(this, &BuildingWarehousePopup::OnSlotUnlocked);
    _rewardedFilter.emplace(_warehouse->GetNewBuildings())
        .FilterChangedEvent.Subscribe(this, &BuildingWarehousePopup::RefreshCards);
    _storedFilter.emplace(_warehouse->GetStoredBuildings())
        .FilterChangedEvent.Subscribe(this, &BuildingWarehousePopup::RefreshCards);
    _list->BeginDragEvent.Subscribe(_filterView.Get(), &BuildingWarehousePopupFilterView::TryHideAfterScroll);
    _tabs->Initialize(engine::Callback(this, &BuildingWarehousePopup::OnTabChanged));
    _goToChestsButton->SetText(Format(Key("goto_x"), {Key("chests")}));
}

void BuildingWarehousePopup::OnPopupOpen(BuildingWarehousePopupRequest& request) {
    FPSLimiter::PushUnlimitedFPSRequest(FPSLimitRequestSource::BuildingWarehousePopup);
    _list->Deinitialize();
    _rewardedFilter->ResetAll();
    _storedFilter->ResetAll();

    const auto& building = request.GetStoredBuilding();
    const auto tab = !building           ? _activeTab
                     : building->IsNew() ? BuildingWarehouseTab::Rewarded
                                         : BuildingWarehouseTab::Stored;
    _tabs->SelectTabWithoutNotify(tab);
    ShowTab(tab);
    if (building) {
        ScrollTo(*building);
    }
}

void BuildingWarehousePopup::OnPopupClosed() {
    FPSLimiter::PopUnlimitedFPSRequest(FPSLimitRequestSource::BuildingWarehousePopup);
    _rewardedFilter->ConfirmViewed();
    _storedFilter->ConfirmViewed();
    _list->Deinitialize();
}

void BuildingWarehousePopup::OnDestroyed() {
    FPSLimiter::PopUnlimitedFPSRequest(FPSLimitRequestSource::BuildingWarehousePopup);
    PopupFor::OnDestroyed();
}

std::string BuildingWarehousePopup::GetAnalyticsScreenName() const {
    return "building_warehouse_" + std::string(engine::ToText(_activeTab));
}

void BuildingWarehousePopup::OnTabChanged(BuildingWarehouseTab tab) {
    ShowTab(tab);
    PushScreenView();
}

void BuildingWarehousePopup::ShowTab(BuildingWarehouseTab tab) {
    _activeTab = tab;
    _filterView->Initialize(GetFilter());
    _empty->SetActive(tab == BuildingWarehouseTab::Rewarded && GetFilter().IsEmpty());
    ShowCards();
    _list->ScrollToNormalizedPosition({0, 1});
}

// Not before a tab is shown: a card that has been shown is no longer new.
void BuildingWarehousePopup::RefreshCards() {
    if (_list->IsInitialized()) {
        ShowCards();
    }
}

void BuildingWarehousePopup::ShowCards() {
    std::vector<WarehouseCard> cards;
    for (const auto& buildings : GetFilter().GetFilteredAndGroupedBuildings()) {
        cards.push_back({buildings});
    }
    if (_activeTab == BuildingWarehouseTab::Stored) {
        cards.resize(cards.size() + std::size_t(_warehouse->GetVacantUnlockedSlots()));
        if (!_warehouse->AreAllSlotsUnlocked()) {
            cards.push_back({.isUnlocked = false});
        }
    }
    _list->Initialize<BuildingWarehouseItemView>(
        std::move(cards), [this](BuildingWarehouseItemView& view, const WarehouseCard& card) {
            if (card.buildings) {
                view.InitializePopulatedSlot(GetGame().Get<BuildingWarehouseBuilder>(), *card.buildings);
            } else if (card.isUnlocked) {
                view.InitializeEmptySlot();
            } else {
                view.InitializeLockedSlot(_warehouse->GetNextUnlockPrice(),
                                          {_warehouse, &BuildingWarehouseManager::UnlockSlot});
            }
        });
}

void BuildingWarehousePopup::ScrollTo(const StoredBuilding& building) {
    const auto& groups = GetFilter().GetFilteredAndGroupedBuildings();
    const auto found = std::ranges::find(groups, building.GetName(),
                                         [](const auto& group) { return group->GetStoredBuilding()->GetName(); });
    if (found != groups.end()) {
        _list->ScrollToElement(int(found - groups.begin()), {.withPadding = true});
    }
}

BuildingWarehouseItemView* BuildingWarehousePopup::ScrollToAndGetEmptySlot() {
    SetActiveTab(BuildingWarehouseTab::Stored);
    const int index = int(GetFilter().GetFilteredAndGroupedBuildings().size()) + _warehouse->GetVacantUnlockedSlots();
    _list->ScrollToElement(index);
    return _list->TryGetElementView<BuildingWarehouseItemView>(index);
}

void BuildingWarehousePopup::OnGoToChestsClicked() {
    const auto request = GetPopupRequest();
    GetPopupManager().RequestInActiveSequence(
        std::make_shared<IAPShopPopupRequest>(CurrencyType::DiamondTreasureChest));
    GetPopupManager().ClosePopupAndAllPopupsBelow(request, false);
}

} // namespace vtl
