/*
 * Declares the pages that the building shop can show below its tabs, the filter above them and the
 * card of a key deal. Both kinds of page share a base that adds the tab to the general shop
 * content. They override the same steps: look up managers once in OnInitialized, then fill and
 * subscribe in ShowInternal, and undo that in HideInternal. The filter is a separate component
 * that raises an event, and a building page answers by listing its items anew.
 */
#pragma once

#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Views/Screens/Common/Shop/ShopPopupContentBase.h"
#include "Views/Screens/Common/Shop/ShopPopupItemView.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Widgets/AnimatedToggle.h"

#include <memory>
#include <string>
#include <vector>

namespace vtl {

class BaseIsland;
class BuildingsManager;
class IslandsManager;
class KeyDeal;
class KeyDealsManager;
class LiveOpsEventQuery;
struct BuildingProperties;

// Ties a content to its tab. For a building page the tab decides both which building types are
// listed and whose sales are followed.
class BuildingShopPopupContentBase : public ShopPopupContentBase {
public:
    FIELDS(ShopPopupContentBase, _tab)

    BuildingShopTabs GetBuildingShopTab() const { return _tab; }

private:
    // There is no setter: the value comes in through FIELDS, and stays None if nothing is given
    // there.
    BuildingShopTabs _tab = BuildingShopTabs::None;
};

// Sales of the buildings that a tab is mainly about.
LiveOpsEventQuery& GetBuildingSaleQuery(const Game& game, BuildingShopTabs tab);

// Keeps only what suits the open island. All tabs share it.
class BuildingShopPopupFilter : public engine::Component {
public:
    FIELDS(engine::Component, _toggle, _label)
    METHODS(engine::Component, OnClicked)

    engine::Event<> FilterChangedEvent;

    void Initialize();
    // The toggle itself holds the state, so there is no second flag to keep in step with it.
    bool IsOn() const { return _toggle->IsActive(); }
    void ClearFilter();
    void SetVisible(bool visible);

private:
    void OnClicked();

    engine::Ref<AnimatedToggle> _toggle;
    engine::Ref<VTLText> _label;
};

// The buildings of one tab.
class BuildingShopPopupBuildingContent : public BuildingShopPopupContentBase {
public:
    FIELDS(BuildingShopPopupContentBase, _list, _noContent, _filter)

    std::shared_ptr<LiveOpsEvent> GetActiveSaleEvent() const override;

    // Valid until the next refresh or hide, as the first replaces the vector's contents and the
    // second empties it. Don't keep pointers to its elements.
    const std::vector<ShopItem>& GetItems() const { return _items; }
    ShopPopupItemView* ScrollToBuilding(const AnyBuildingProperties& building); // null if it isn't listed
    void ClearFilter();
    void ToggleScrolling(bool active) { _list->ToggleScrolling(active); }
    void InsertDebugInformation(std::string& text, const AnyBuildingProperties& building) const;

protected:
    void OnInitialized() override;
    void ShowInternal() override;
    void HideInternal() override;

private:
    void RefreshItems();
    // Both islands are ignored, because RefreshItems asks the manager for the current one.
    void OnIslandChanged(BaseIsland*, BaseIsland*) { RefreshItems(); }
    void OnBuildingUnlocked(const BuildingProperties& building);
    void OnSaleChanged(const std::shared_ptr<LiveOpsEvent>& sale);

    engine::Ref<RecyclerScrollRect> _list;
    engine::Ref<engine::SceneObject> _noContent;
    engine::OptionalRef<BuildingShopPopupFilter> _filter;

    engine::Ref<IslandsManager> _islands;
    engine::Ref<BuildingsManager> _buildings;
    engine::Ref<LiveOpsEventQuery> _sales;
    // Filled while the page is shown. HideInternal goes through it to record the viewed buildings,
    // so it must not be cleared before that.
    std::vector<ShopItem> _items;
    float _scrolledShare = 0; // of the list, as the player has left it
};

// The card of a deal.
class BuildingShopPopupKeyDealView : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _frameView, _frameButton, _infoButton, _buildingImage, _buyButton, _unlockedRoot,
           _usualPrice, _levelLockedRoot, _levelText, _purchasedRoot)
    METHODS(engine::Component, OnBuyClicked)

    void Initialize(std::shared_ptr<KeyDeal> deal, int playerLevel, const IBuildingsManager& buildings);
    // Releases the deal and its event, so that the pool can hand the card out for another deal.
    void Deinitialize() override;

private:
    // Reads _deal without a test, so it may run only between Initialize and Deinitialize.
    void UpdateVisuals();
    void OnBuyClicked();

    engine::Ref<GradientFrameViewBase> _frameView;
    engine::Ref<VTLButton> _frameButton;
    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<CurrencyButton> _buyButton;
    engine::Ref<CurrencyView> _usualPrice;
    engine::Ref<VTLText> _levelText;
    // Of _unlockedRoot and _levelLockedRoot exactly one is active, by the player's level.
    // _purchasedRoot is switched independently of them.
    engine::Ref<engine::SceneObject> _infoButton, _unlockedRoot, _levelLockedRoot, _purchasedRoot;

    std::shared_ptr<KeyDeal> _deal;
};

// The key deals as a list of cards, with a button that pays for new ones. It supplies the time for
// the timer, which a building page doesn't override.
class BuildingShopPopupKeyDealsContent : public BuildingShopPopupContentBase {
public:
    FIELDS(BuildingShopPopupContentBase, _list, _refreshButton)
    METHODS(BuildingShopPopupContentBase, OnRefreshClicked)

    std::optional<engine::DateTime> GetTimerDateTime() const override;

protected:
    void OnInitialized() override;
    void ShowInternal() override;
    void HideInternal() override;

private:
    // Besides filling the list, this marks the deals as viewed, so call it only when the page is
    // really being shown.
    void UpdateItems();
    void OnKeyDealsChanged();
    void OnRefreshClicked();

    engine::Ref<RecyclerScrollRect> _list;
    engine::Ref<CurrencyButton> _refreshButton;

    engine::Ref<KeyDealsManager> _keyDeals;
};

} // namespace vtl
