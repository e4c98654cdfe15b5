/*
 * Declares what lies below the tabs of the event shop: a shared base with a list and an event, and
 * one kind of content each for buildings and for gold packs. The popup finds a content by its tab,
 * sets the event and then shows it. Derived classes fill the list in ShowInternal, while the base
 * empties it on hiding. One building class serves several tabs, as its building type is derived
 * from the tab.
 */
#pragma once

#include "Definitions/EventIslands/EventIslandEnums.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "Views/Screens/Common/Shop/ShopPopupContentBase.h"
#include "Views/Screens/Common/Shop/ShopPopupItemView.h"
#include "Views/Screens/EventIslands/MoreBuildings.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"

#include <memory>
#include <string>
#include <vector>

namespace vtl {

class EventIslandEventBase;

class EventIslandShopPopupContentBase : public ShopPopupContentBase {
public:
    FIELDS(ShopPopupContentBase, _shopTab, _list)

    EventIslandShopTabs GetShopTab() const { return _shopTab; }
    void SetEvent(EventIslandEventBase& event); // before it is shown
    void ToggleScrolling(bool active) { _list->ToggleScrolling(active); }

protected:
    // Dereferences _event, so it must not be called before SetEvent.
    EventIslandEventBase& GetEvent() const;
    RecyclerScrollRect& GetList() const { return *_list; }

    void HideInternal() override;

    // Put here what should end when the content is hidden: HideInternal clears it.
    Subscriptions _whileShown;

private:
    // Bound in the template. A content left at None matches no real tab and is not found by the
    // popup.
    EventIslandShopTabs _shopTab = EventIslandShopTabs::None;
    engine::Ref<RecyclerScrollRect> _list;

    engine::Ref<EventIslandEventBase> _event;
};

// The buildings of which the player has unlocked more than are bought, the cheapest first.
class EventIslandShopPopupBuildingContent : public EventIslandShopPopupContentBase {
public:
    FIELDS(EventIslandShopPopupContentBase, _noBuildingsAvailableRoot, _getMoreText, _getMoreButton, _findMoreButton)
    METHODS(EventIslandShopPopupContentBase, OnGetMoreClicked)

    // For tutorials. Null if there is no such card.
    ShopPopupItemView* ScrollToFirstBuilding();
    ShopPopupItemView* ScrollToBuilding(const AnyBuildingProperties& building);
    void InsertDebugInformation(std::string& text) const;

private:
    void OnInitialized() override {}
    void ShowInternal() override;

    BuildingType GetBuildingType() const;
    std::vector<ShopItem> ListItems() const;
    void OnGetMoreClicked();

    engine::Ref<engine::SceneObject> _noBuildingsAvailableRoot, _getMoreButton, _findMoreButton;
    engine::Ref<VTLText> _getMoreText;

    // What the cards show, in the same order, so an index here is also an index in the list. It is
    // as old as the last showing.
    std::vector<ShopItem> _items;
    // Empty if there is no advice to give; the click handler then does nothing.
    std::optional<MoreBuildings> _more;
};

// The packs of gold.
class EventIslandShopPopupCurrencyIAPContent : public EventIslandShopPopupContentBase {
public:
    std::shared_ptr<LiveOpsEvent> GetActiveSaleEvent() const override;

private:
    void OnInitialized() override {}
    void ShowInternal() override;

    // Rebuilds the list alone. Scrolling and counting views are left to ShowInternal, as this also
    // runs on each refresh.
    void ShowPacks();
};

} // namespace vtl
