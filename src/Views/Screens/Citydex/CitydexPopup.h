/*
 * Declares the catalogue popup and the popup for the variations of one kind, each of which fills a
 * scrolling list when it opens and empties it when it closes. The catalogue also keeps its current
 * tab and one pool of cards that its category pages share.
 */
#pragma once

#include "Model/Features/Citydex/CitydexPopupRequest.h"
#include "Views/Screens/Citydex/CitydexPopupCategoryView.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Tabs/TabController.h"

#include <optional>

namespace vtl {

class CitydexManager;

// The catalogue over the whole screen. A tab without categories is left out.
class CitydexPopup : public PopupFor<CitydexPopupRequest> {
public:
    FIELDS(PopupFor, _tabs, _list, _categoryTemplate, _cardTemplate)

    std::string GetAnalyticsScreenName() const override;

protected:
    void OnInitialized() override;
    void OnPopupOpen(CitydexPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    CitydexManager& GetManager() const;
    void OnTabChanged(CitydexTab tab);
    void ShowTab(CitydexTab tab);
    void ShowCategories(); // where the list is scrolled to
    void OnRewardCollected();
    void OnSizeChanged();
    void UpdateBadges();

    engine::Ref<TabController> _tabs;
    engine::Ref<RecyclerScrollRect> _list;
    engine::Ref<CitydexPopupCategoryView> _categoryTemplate;
    engine::Ref<CitydexPopupBuildingView> _cardTemplate;

    // Empty until OnInitialized, as it needs the card template. The category views keep a pointer
    // to it, so it must outlive their use of it.
    std::optional<CitydexPopupCategoryView::CardPool> _cardPool;
    // Kept when the popup closes, for the next request that names no tab.
    CitydexTab _tab = CitydexTab::XPLevels;
};

// All looks of one kind.
class CitydexVariationsPopup : public PopupFor<CitydexVariationsPopupRequest> {
public:
    FIELDS(PopupFor, _title, _list)

    std::string GetAnalyticsScreenName() const override { return "citydex_variations"; }

protected:
    void OnPopupOpen(CitydexVariationsPopupRequest& request) override;
    void OnPopupClosed() override { _list->Deinitialize(); }

private:
    engine::Ref<VTLText> _title;
    engine::Ref<RecyclerScrollRect> _list;
};

} // namespace vtl
