/*
 * Runs the building shop: one content per tab, of which at most one is active. Opening the popup
 * and switching tabs both end in Show, which hides the old content, activates the new one and
 * updates currency bars, sale header and timer to match. The contents report changes of sale and
 * timer through events, and the pack manager does so for the tab of the packs. The last tab is
 * remembered after closing, but checked again on the next opening because it may no longer be
 * available.
 */
#include "Views/Screens/BuildingShop/BuildingShopPopup.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/Features/KeyDeals/KeyDealsManager.h"
#include "Model/Features/Quests/QuestsManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Trains/TrainsBuildingShopManager.h"
#include "Views/Screens/BuildingShop/KeyDealsBadge.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/World/HUD/BuildingsCountBadge.h"

#include <algorithm>

namespace vtl {
namespace {

using Tabs = BuildingShopTabs;

constexpr Tabs DisabledOnWorldMapTabs =
    Tabs::Residential | Tabs::Commercial | Tabs::Community | Tabs::Decorations | Tabs::RareDecorations;
// Event islands lose everything the world map does, and the tabs for packs and key deals too.
constexpr Tabs DisabledOnEventIslandTabs = DisabledOnWorldMapTabs | Tabs::BuildingPacks | Tabs::KeyDeals;

} // namespace

void BuildingShopPopup::OnInitialized() {
    std::vector<BuildingShopPopupContentBase*> contents;
    GetObject().CollectComponents(contents);
    _contents.assign(contents.begin(), contents.end());
    for (auto* content : contents) {
        // Each content is initialized before the tabs, which are set up by going through the
        // contents.
        content->Initialize(GetGame(), GetViews());
        content->SaleChangedEvent.Subscribe(this, &BuildingShopPopup::UpdateSale);
        content->TimerChangedEvent.Subscribe(this, &BuildingShopPopup::UpdateTimer);
    }
    _filter->Initialize();
    InitializeTabs();
    GetGame().Get<BuildingPackManager>().AvailabilityChangedEvent.Subscribe(this, &BuildingShopPopup::UpdatePacksTab);
    UpdatePacksTab();
}

void BuildingShopPopup::UpdatePacksTab() {
    const auto sales = GetGame().Get<BuildingPackManager>().GetBuildingPackCollection().GetBuildingPacksOnSale();
    GetTab(Tabs::BuildingPacks).ShowSaleBadge(std::ranges::any_of(sales, &BuildingPack::IsOnSale));
    _tabs->ToggleVisibility(Tabs::BuildingPacks, IsTabAvailable(Tabs::BuildingPacks));
    // With the popup closed there is no active content and nothing to switch; OnPopupOpen checks
    // the remembered tab itself. With the packs on screen, the player is moved to the homes when
    // the last group goes.
    if (_activeContent && _lastOpenedTab == Tabs::BuildingPacks && !IsTabAvailable(Tabs::BuildingPacks)) {
        _tabs->SelectTab(Tabs::Residential);
    }
}

void BuildingShopPopup::InitializeTabs() {
    using Localization::Key;
    _tabs->Initialize(engine::Callback(this, &BuildingShopPopup::OnTabChanged));
    for (const auto& content : _contents) {
        const Tabs tab = content->GetBuildingShopTab();
        // Only tabs with a count badge are tied to building types, so only these follow building
        // sales.
        if (auto* badge = GetTab(tab).GetObject().GetComponentInChildren<BuildingsCountBadge>()) {
            badge->SetBuildingType(ToBuildingTypes(tab));
            badge->Initialize(GetGame().Get<BuildingsManager>());
            GetTab(tab).FollowSales(GetBuildingSaleQuery(GetGame(), tab));
        }
    }
    auto& keyDeals = GetGame().Get<KeyDealsManager>();
    GetTab(Tabs::KeyDeals).GetObject().GetComponentInChildren<KeyDealsBadge>()->Initialize(keyDeals);
    GetTab(Tabs::KeyDeals)
        .OpenAt(keyDeals.GetUnlockableFeatureLevelRequirement(), Key("keyDealsTitle"),
                Key("key_deals_tooltip_description"));
    // Rare decorations open at the level of the daily quests, so the tooltip speaks of those.
    GetTab(Tabs::RareDecorations)
        .OpenAt(GetGame().Get<QuestsManager>().GetDailyQuestsManager().GetUnlockableFeatureLevelRequirement(),
                Key("quests.title_daily"), Key("daily_quests_tooltip_description"));
    GetTab(Tabs::Trains)
        .OpenAt(GetGame().Get<TrainsBuildingShopManager>().GetUnlockableFeatureLevelRequirement(),
                Key("shopTrainsTitle"), Key("shopTrainsDescription"));
}

void BuildingShopPopup::OnPopupOpen(BuildingShopPopupRequest& request) {
    _currencyBars->Initialize(GetGame(), GetViews().Get<InputDisableRequestHandler>());
    // Availability depends on the current island and on feature flags, so it is read again on
    // every opening.
    for (const auto& content : _contents) {
        _tabs->ToggleVisibility(content->GetBuildingShopTab(), IsTabAvailable(content->GetBuildingShopTab()));
    }

    // The request's tab wins over the last one opened, and the homes are for the first opening
    // without either.
    const Tabs tab = ChooseTab(request.GetTab().value_or(_lastOpenedTab.value_or(Tabs::Residential)));
    // Without the notification OnTabChanged stays out of it, so Show runs once here and no extra
    // screen view is pushed.
    _tabs->SelectTabWithoutNotify(tab);
    Show(tab);

    // Null for a tab whose content doesn't list buildings; the requested building is then ignored.
    auto* list = dynamic_cast<BuildingShopPopupBuildingContent*>(_activeContent.Get());
    if (const auto* building = request.GetBuildingProperties();
        list && building && !list->ScrollToBuilding(*building)) {
        // A filter left on the list can hide the building, so it is cleared only after a failed
        // attempt and the scroll tried once more.
        list->ClearFilter();
        list->ScrollToBuilding(*building);
    }
}

void BuildingShopPopup::OnPopupClosed() {
    _currencyBars->Deinitialize();
    HideContent();
}

std::string BuildingShopPopup::GetAnalyticsScreenName() const {
    // The name follows the active content, and ends in the text for None while there is none.
    return "building_shop_" +
           std::string(engine::ToText(_activeContent ? _activeContent->GetBuildingShopTab() : Tabs::None));
}

void BuildingShopPopup::HideCurrencyBars() {
    _currencyBars->GetObject().SetActive(false);
}

BuildingShopPopupTabView& BuildingShopPopup::GetTab(BuildingShopTabs tab) const {
    return *engine::Ref<BuildingShopPopupTabView>(dynamic_cast<BuildingShopPopupTabView*>(_tabs->GetTab(tab)));
}

BuildingShopPopupContentBase* BuildingShopPopup::FindContent(BuildingShopTabs tab) const {
    const auto found =
        std::ranges::find(_contents, tab, [](const auto& content) { return content->GetBuildingShopTab(); });
    if (found == _contents.end()) {
        engine::Log::Error("Invalid BuildingShopTabs: {}", engine::ToText(tab));
        return nullptr;
    }
    return found->Get();
}

bool BuildingShopPopup::IsTabAvailable(BuildingShopTabs tab) const {
    // Looks for the tab itself first, so one that the popup doesn't have counts as unavailable
    // whatever the flags say.
    if (!_tabs->GetTab(tab) ||
        (tab == Tabs::RareDecorations && !GetSection<FeatureFlagProperties>(GetGame()).rareDecorationsEnabled)) {
        return false;
    }
    if (tab == Tabs::BuildingPacks &&
        (!GetSection<FeatureFlagProperties>(GetGame()).buildingPackShopTabEnabled ||
         GetGame().Get<BuildingPackManager>().GetBuildingPackCollection().GetAvailableBuildingPackGroups().empty())) {
        return false;
    }
    // No current island means the world map. On an island with the default context no tab is
    // disabled here.
    const BaseIsland* island = GetGame().Get<IslandsManager>().GetCurrentIsland();
    const Tabs disabled = !island                                            ? DisabledOnWorldMapTabs
                          : island->GetGameContext() != GameContext::Default ? DisabledOnEventIslandTabs
                                                                             : Tabs::None;
    return (disabled & tab) == Tabs::None;
}

// Homes in place of what the player can't have; a tab that opens later says when.
BuildingShopTabs BuildingShopPopup::ChooseTab(BuildingShopTabs wanted) const {
    if (!IsTabAvailable(wanted)) {
        return Tabs::Residential;
    }
    // Unlike an unavailable tab, one that is still locked stays visible, so its requirement can be
    // shown before falling back.
    if (!GetTab(wanted).IsSelectable()) {
        GetTab(wanted).ShowRequirement();
        return Tabs::Residential;
    }
    return wanted;
}

void BuildingShopPopup::OnTabChanged(BuildingShopTabs tab) {
    Show(tab);
    // Comes after Show, so that GetAnalyticsScreenName already answers for the new tab.
    PushScreenView();
}

void BuildingShopPopup::Show(BuildingShopTabs tab) {
    _lastOpenedTab = tab;
    // Clears the old content before the new one is set; the updates below read _activeContent and
    // so have to come after both.
    HideContent();
    _activeContent = FindContent(tab);
    _activeContent->SetVisible(true);
    _currencyBars->ShowKeys(tab == Tabs::KeyDeals);
    UpdateSale();
    UpdateTimer();
    TabChangedEvent.Raise(tab);
}

void BuildingShopPopup::HideContent() {
    _filter->SetVisible(false);
    // Emptied in the same step, so a second call, as when the popup closes with nothing active,
    // does nothing to the contents.
    if (const auto content = std::exchange(_activeContent, nullptr)) {
        content->SetVisible(false);
    }
}

void BuildingShopPopup::UpdateSale() {
    _header->ToggleSale(_activeContent->GetActiveSaleEvent().get());
}

void BuildingShopPopup::UpdateTimer() {
    const auto end = _activeContent->GetTimerDateTime();
    // Stops the countdown of the previous content first, as the new one may have no end time and
    // would never replace it.
    _timer->StopTimer();
    _timer->GetObject().SetActive(end.has_value());
    if (end) {
        _timer->StartTimer(*end);
    }
}

} // namespace vtl
