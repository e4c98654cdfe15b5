/*
 * Runs the catalogue popup and the one that lists the variations of a building. Opening and
 * changing tab go through ShowTab, which empties the list and returns it to the top; a collected
 * reward or a new canvas size goes straight to ShowCategories, which leaves the scroll position
 * alone. ShowCategories measures the categories of the current tab for the present width and hands
 * the results to the list, which fills its views through a callback.
 */
#include "Views/Screens/Citydex/CitydexPopup.h"

#include "Engine/Interface/RebuildRegistry.h"
#include "Model/Core/Game/Game.h"
#include "Model/Features/Citydex/CitydexManager.h"
#include "Views/UI/Layout/RootCanvas.h"
#include "Views/UI/Tabs/TabView.h"

#include <algorithm>
#include <utility>

namespace vtl {

void CitydexPopup::OnInitialized() {
    _cardPool.emplace(*_cardTemplate, GetObject());
    _tabs->Initialize(engine::Callback(this, &CitydexPopup::OnTabChanged));
    for (const CitydexTab tab : engine::EnumValues<CitydexTab>()) {
        _tabs->ToggleVisibility(tab, !GetManager().GetCategories(tab).empty());
    }
    GetManager().AnyProgressChangedEvent.Subscribe(this, &CitydexPopup::UpdateBadges);
    for (const auto& category : GetManager().GetAllCategories()) {
        category->GetRewards().RewardCollectedEvent.Subscribe(this, &CitydexPopup::OnRewardCollected);
    }
    const engine::Ref<RootCanvas> canvas = GetObject().GetComponentInParents<RootCanvas>();
    canvas->SizeChangedEvent.Subscribe(this, &CitydexPopup::OnSizeChanged);
}

// A request without a tab goes back to the one shown last. The tab is selected without notifying,
// and ShowTab is called here instead of through OnTabChanged, which would also push a screen view.
void CitydexPopup::OnPopupOpen(CitydexPopupRequest& request) {
    const CitydexTab tab = request.GetTab().value_or(_tab);
    _tabs->SelectTabWithoutNotify(tab);
    UpdateBadges();
    engine::RebuildRegistry::Get().RebuildLayout(); // for the width of the list
    ShowTab(tab);
}

void CitydexPopup::OnPopupClosed() {
    _list->Deinitialize();
}

std::string CitydexPopup::GetAnalyticsScreenName() const {
    return "citydex_" + std::string(engine::ToText(_tab));
}

CitydexManager& CitydexPopup::GetManager() const {
    return GetGame().Get<CitydexManager>();
}

void CitydexPopup::OnTabChanged(CitydexTab tab) {
    // Comes before the screen view is pushed, because it sets the _tab that the analytics name is
    // made of.
    ShowTab(tab);
    PushScreenView();
}

// It goes to the top while it has no views: a card that has been shown is no longer new.
void CitydexPopup::ShowTab(CitydexTab tab) {
    _tab = tab;
    _list->Deinitialize();
    _list->GetContent().SetAnchoredPosition({});
    ShowCategories();
}

// As many columns as there is room for.
void CitydexPopup::ShowCategories() {
    std::vector<CitydexPopupCategoryData> pages;
    for (CitydexCategory* category : GetManager().GetCategories(_tab)) {
        // Each page keeps the progress of this moment, so a change in progress shows once the
        // pages are measured again.
        pages.push_back(_categoryTemplate->Measure(*category, _list->GetViewport().GetSize().x));
    }
    _list->Initialize<CitydexPopupCategoryView>(
        std::move(pages), [this](CitydexPopupCategoryView& view, const CitydexPopupCategoryData& page) {
            view.Initialize(page, GetPopupManager(), *_cardPool);
        });
}

void CitydexPopup::OnRewardCollected() {
    // The subscription is made once, in OnInitialized, and outlasts a closing of the popup.
    if (IsOpen()) {
        ShowCategories();
    }
}

void CitydexPopup::OnSizeChanged() {
    if (IsOpen()) {
        // The viewport has to take its new width before ShowCategories works out the columns from
        // it.
        engine::RebuildRegistry::Get().RebuildLayout();
        ShowCategories();
    }
}

void CitydexPopup::UpdateBadges() {
    for (const CitydexTab tab : engine::EnumValues<CitydexTab>()) {
        const bool hasReward = std::ranges::any_of(GetManager().GetCategories(tab), [](CitydexCategory* category) {
            return category->GetRewards().HasPendingReward();
        });
        _tabs->GetTab(tab)->GetObject().Find("badge")->SetActive(hasReward);
    }
}

void CitydexVariationsPopup::OnPopupOpen(CitydexVariationsPopupRequest& request) {
    CitydexBuilding& building = request.GetCitydexBuilding();
    _title->SetLocalizedString(building.GetBuildingProperties().localizedName);
    std::vector<const CitydexBuildingVariation*> variations;
    for (const CitydexBuildingVariation& variation : building.GetVariations()) {
        // The list gets pointers, not copies, so the variations must stay where they are while it
        // is shown.
        variations.push_back(&variation);
    }
    _list->Initialize<CitydexVariationsPopupBuildingView>(
        std::move(variations),
        [this, &building](CitydexVariationsPopupBuildingView& card, const CitydexBuildingVariation* variation) {
            card.Initialize(building, *variation, GetPopupManager());
        });
}

} // namespace vtl
