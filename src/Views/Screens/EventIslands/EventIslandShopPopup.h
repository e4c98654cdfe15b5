/*
 * Declares the shop popup of an event island, which is opened by a request that names the event
 * and, optionally, a tab. The controller in _tabs picks the tab, and the matching entry of
 * _contents fills the space below. Tutorials and other outside code switch tabs through SelectTab
 * and can listen to TabChangedEvent. The popup outlives a single opening, so the last tab is
 * remembered between events.
 */
#pragma once

#include "Model/EventIslands/Events/EventIslandPopupRequests.h"
#include "Views/Screens/EventIslands/EventCraneBarView.h"
#include "Views/Screens/EventIslands/EventIslandShopPopupContents.h"
#include "Views/UI/CurrencyBars/CurrencyBarView.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/PopupHeaders/TimedPopupHeaders.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Tabs/TabController.h"

#include <string>
#include <vector>

namespace vtl {

// Gold, and the buildings that an event has unlocked. Each tab has a content below it, found by its `shopTab`.
class EventIslandShopPopup : public PopupFor<EventIslandShopPopupRequest> {
public:
    FIELDS(PopupFor, _tabs, _header, _backgroundImage, _refineryTabIcon, _targetFinder, _goldBar, _cashBar, _craneBar)

    engine::Event<EventIslandShopTabs> TabChangedEvent; // whenever one is shown

    std::string GetAnalyticsScreenName() const override;

    // Still gives the last tab after the popup has closed, and Residential before the first
    // opening.
    EventIslandShopTabs GetCurrentTab() const { return _lastOpenedTab; }
    // Goes through the controller, so that the tab strip and the content change together. Show
    // alone would leave the strip as it was.
    void SelectTab(EventIslandShopTabs tab) { _tabs->SelectTab(tab); }

    // For tutorials. Null, after an error in the log, for a tab without a content.
    template <class Content>
    Content* GetShopContent(EventIslandShopTabs tab) const {
        // Also null if the tab has a content of another type than the one asked for.
        return dynamic_cast<Content*>(FindContent(tab));
    }
    engine::RectTransform& GetTutorialTabTarget(EventIslandShopTabs tab) const;

private:
    void OnInitialized() override;
    void OnPopupOpen(EventIslandShopPopupRequest& request) override;
    void OnPopupClosed() override;

    engine::SceneObject& GetTab(EventIslandShopTabs tab) const;
    EventIslandShopPopupContentBase* FindContent(EventIslandShopTabs tab) const;
    void InitializeTab(EventIslandShopTabs tab, EventIslandEventBase& event);
    void InitializeBars(EventIslandEventBase& event);
    void OnTabChanged(EventIslandShopTabs tab);
    void Show(EventIslandShopTabs tab);
    void HideContent();
    void UpdateHeader();

    engine::Ref<TabController> _tabs;
    engine::Ref<PopupHeaderWithSale> _header;
    engine::Ref<engine::UIImage> _backgroundImage;
    engine::Ref<VTLButton> _refineryTabIcon;
    engine::Ref<CurrencyAnimatorTargetFinder> _targetFinder;
    engine::Ref<CurrencyBarView> _goldBar, _cashBar;
    engine::Ref<EventCraneBarView> _craneBar;

    // Gathered once in OnInitialized and searched in this order; the first content with a matching
    // tab is used.
    std::vector<EventIslandShopPopupContentBase*> _contents; // below it
    // Null while the popup is closed, and for a moment while Show changes tabs.
    engine::Ref<EventIslandShopPopupContentBase> _activeContent;
    EventIslandShopTabs _lastOpenedTab = EventIslandShopTabs::Residential;
};

} // namespace vtl
