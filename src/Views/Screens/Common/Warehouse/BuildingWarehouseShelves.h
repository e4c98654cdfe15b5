#pragma once

#include "Model/World/Warehouse/BuildingFilter.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehouseItemView.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehousePopupFilterView.h"
#include "Views/UI/Tabs/TabController.h"

#include <memory>

namespace vtl {

class BuildingWarehouse;

ENUM(BuildingWarehouseTab, Rewarded, Stored)

// What the player has chosen to see of a warehouse.
struct BuildingWarehouseFilters {
    explicit BuildingWarehouseFilters(const BuildingWarehouse& warehouse);

    BuildingFilter rewarded, stored;
};

// The two tabs of any warehouse, with their cards and the filter. Template: warehouse/frame.
class BuildingWarehouseShelves : public engine::Component {
public:
    FIELDS(engine::Component, _tabs, _filterView, _list)

    // What follows the stored buildings.
    struct Slots {
        int vacant = 0;
        Currency price; // of one more; invalid if none is for sale
        engine::Callback<> unlock;
    };

    void Initialize(std::shared_ptr<BuildingWarehouseFilters> filters, BuildingWarehouseBuilder& builder);
    void SetSlots(Slots slots);

    engine::Event<> TabChangedEvent; // by the player, or by SelectTab
    engine::Event<> CardsChangedEvent;

    void ResetFilters();
    void Open(BuildingWarehouseTab tab);
    // Or the one with what the player hasn't seen yet, first of what was put away; or the only one with any buildings.
    void OpenLastTab();
    void Close(); // what was shown is no longer new

    BuildingWarehouseTab GetActiveTab() const { return _activeTab; }
    void SelectTab(BuildingWarehouseTab tab) { _tabs->SelectTab(tab); }
    BuildingFilter& GetFilter() const; // of that tab

    void ScrollTo(const StoredBuilding& building);
    BuildingWarehouseItemView* ScrollToSlotForSale(); // null if there is none

private:
    void OnTabChanged(BuildingWarehouseTab tab);
    void ShowTab(BuildingWarehouseTab tab);
    void ShowCards();
    void RefreshCards();

    engine::Ref<TabController> _tabs;
    engine::Ref<BuildingWarehousePopupFilterView> _filterView;
    engine::Ref<BuildingWarehousePopupRecyclerLayout> _list;

    BuildingWarehouseBuilder* _builder = nullptr;
    std::shared_ptr<BuildingWarehouseFilters> _filters;
    Slots _slots;
    BuildingWarehouseTab _activeTab = BuildingWarehouseTab::Rewarded;
};

} // namespace vtl
