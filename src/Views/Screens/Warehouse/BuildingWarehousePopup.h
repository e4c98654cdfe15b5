#pragma once

#include "Model/World/Warehouse/BuildingFilter.h"
#include "Model/World/Warehouse/BuildingWarehousePopupRequest.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehouseItemView.h"
#include "Views/Screens/Common/Warehouse/BuildingWarehousePopupFilterView.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Tabs/TabController.h"

#include <optional>
#include <string>

namespace vtl {

class BuildingWarehouseManager;

ENUM(BuildingWarehouseTab, Rewarded, Stored)

// The buildings that the player has won, and those that were put away, with the room that is left for more.
class BuildingWarehousePopup : public PopupFor<BuildingWarehousePopupRequest> {
public:
    FIELDS(PopupFor, _tabs, _filterView, _list, _empty, _goToChestsButton)
    METHODS(PopupFor, OnGoToChestsClicked)

    std::string GetAnalyticsScreenName() const override;

    void SetActiveTab(BuildingWarehouseTab tab) { _tabs->SelectTab(tab); }
    BuildingWarehouseItemView* ScrollToAndGetEmptySlot(); // the one for sale; null if all are bought
    void OnGoToChestsClicked();

protected:
    void OnInitialized() override;
    void OnPopupOpen(BuildingWarehousePopupRequest& request) override;
    void OnPopupClosed() override;
    void OnDestroyed() override;

private:
    BuildingFilter& GetFilter() {
        return _activeTab == BuildingWarehouseTab::Rewarded ? *_rewardedFilter : *_storedFilter;
    }
    void OnTabChanged(BuildingWarehouseTab tab);
    void ShowTab(BuildingWarehouseTab tab);
    void ShowCards();
    void RefreshCards();
    void OnSlotUnlocked(int) { RefreshCards(); }
    void ScrollTo(const StoredBuilding& building);

    engine::Ref<TabController> _tabs;
    engine::Ref<BuildingWarehousePopupFilterView> _filterView;
    engine::Ref<BuildingWarehousePopupRecyclerLayout> _list;
    engine::Ref<engine::SceneObject> _empty;
    engine::Ref<VTLButton> _goToChestsButton;

    BuildingWarehouseManager* _warehouse = nullptr;
    std::optional<BuildingFilter> _rewardedFilter, _storedFilter;
    BuildingWarehouseTab _activeTab = BuildingWarehouseTab::Rewarded;
};

} // namespace vtl
