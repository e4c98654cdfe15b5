/*
 * Declares the shop popup that pairs a tab controller with a set of contents and keeps one of them
 * as the active content. A BuildingShopTabs value is the common key: tabs, contents and the
 * remembered last tab are all addressed by it. Outside code can read or set the last tab, listen
 * to TabChangedEvent, or reach into a tab or its content for a tutorial. The currency bars,
 * header, timer and filter belong to the popup itself, not to a single content.
 */
#pragma once

#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Views/Screens/BuildingShop/BuildingShopPopupContents.h"
#include "Views/Screens/BuildingShop/BuildingShopPopupCurrencyBarsView.h"
#include "Views/Screens/BuildingShop/BuildingShopPopupTabView.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/PopupHeaders/TimedPopupHeaders.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Tabs/TabController.h"

#include <optional>
#include <string>
#include <vector>

namespace vtl {

// All that the player can buy for the city, over the whole screen. Each tab has a content below it, found by its `tab`.
class BuildingShopPopup : public PopupFor<BuildingShopPopupRequest> {
public:
    FIELDS(PopupFor, _tabs, _currencyBars, _header, _timer, _filter)

    engine::Event<BuildingShopTabs> TabChangedEvent; // whenever one is shown

    std::optional<BuildingShopTabs> GetLastOpenedTab() const { return _lastOpenedTab; }
    void SetLastOpenedTab(std::optional<BuildingShopTabs> tab) { _lastOpenedTab = tab; }
    std::string GetAnalyticsScreenName() const override;

    // For tutorials. Null, after an error in the log, for a tab without a content.
    template <class Content>
    Content* GetShopContent(BuildingShopTabs tab) const {
        // The cast also gives null when the tab has a content of another type than Content, so
        // callers must test the result even for a tab that exists.
        return dynamic_cast<Content*>(FindContent(tab));
    }
    // Hands out a reference, so unlike GetShopContent it leaves the caller no null to test for.
    engine::RectTransform& GetTutorialTabTarget(BuildingShopTabs tab) const {
        return GetTab(tab).GetTutorialMaskTarget();
    }
    void HideCurrencyBars();

protected:
    void OnInitialized() override;
    void OnPopupOpen(BuildingShopPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    void InitializeTabs();
    BuildingShopPopupTabView& GetTab(BuildingShopTabs tab) const;
    BuildingShopPopupContentBase* FindContent(BuildingShopTabs tab) const;
    bool IsTabAvailable(BuildingShopTabs tab) const;
    BuildingShopTabs ChooseTab(BuildingShopTabs wanted) const;
    void OnTabChanged(BuildingShopTabs tab);
    void Show(BuildingShopTabs tab);
    void HideContent();
    void UpdatePacksTab();
    void UpdateSale();
    void UpdateTimer();

    engine::Ref<TabController> _tabs;
    engine::Ref<BuildingShopPopupCurrencyBarsView> _currencyBars;
    engine::Ref<PopupHeaderWithSale> _header;
    engine::Ref<TimerView> _timer;
    engine::Ref<BuildingShopPopupFilter> _filter;

    std::vector<engine::Ref<BuildingShopPopupContentBase>> _contents;
    engine::Ref<BuildingShopPopupContentBase> _activeContent;
    // Empty until a tab has been set, so a reader must be ready for having none.
    std::optional<BuildingShopTabs> _lastOpenedTab;
};

} // namespace vtl
