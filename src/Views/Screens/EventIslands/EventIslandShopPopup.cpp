/*
 * Runs the shop popup of an event island, in which each tab shows one content. OnInitialized
 * gathers the contents once; each opening then hands them the event, sets up tabs and bars, and
 * shows a first tab. Both that first tab and later tab changes go through Show, which swaps the
 * active content and records the tab. Closing hides the content and releases the bars, but the
 * recorded tab stays for the next opening.
 */
#include "Views/Screens/EventIslands/EventIslandShopPopup.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/EventIslands/Ground/EventIslandBuildingsManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/World/BuildingComponents/BuildingPropertyIconView.h"
#include "Views/World/HUD/BuildingsCountBadge.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

// The event's tabs are bit flags, so a tab is offered if its bit is among them. None has no bit
// and is never offered.
bool OffersTab(const EventIslandEventBase& event, EventIslandShopTabs tab) {
    return (event.GetProps().availableShopTabs & tab) != EventIslandShopTabs::None;
}

} // namespace

void EventIslandShopPopup::OnInitialized() {
    GetObject().CollectComponents(_contents);
    for (auto* content : _contents) {
        content->Initialize(GetGame(), GetViews());
        // A content raises this when its sale starts or ends while it is shown, and the header
        // follows.
        content->SaleChangedEvent.Subscribe(this, &EventIslandShopPopup::UpdateHeader);
    }
    _tabs->Initialize(engine::Callback(this, &EventIslandShopPopup::OnTabChanged));

    // The template must have a LiveOpsEventUIElement on the Gold tab, since the result is
    // dereferenced unchecked.
    auto& saleBadge = *GetTab(EventIslandShopTabs::Gold).GetComponent<LiveOpsEventUIElement>();
    saleBadge.Initialize(GetGame().Get<LiveOps>().GetLiveOpsEventQueryManager().GetQuery(CurrencyType::Gold));
    saleBadge.Show();
}

void EventIslandShopPopup::OnPopupOpen(EventIslandShopPopupRequest& request) {
    EventIslandEventBase& event = request.GetGameplayEvent();
    for (auto* content : _contents) {
        // The contents read the event when they are shown, so all of them get it before Show
        // below.
        content->SetEvent(event);
        InitializeTab(content->GetShopTab(), event);
    }
    InitializeBars(event);

    const auto background = event.GetIslandAssets()->backgroundImage;
    _backgroundImage->SetSprite(background);
    // An event without a background hides the image, so that the picture of an event opened
    // earlier doesn't remain.
    _backgroundImage->GetObject().SetActive(background != nullptr);
    _refineryTabIcon->SetIcon(CurrencySpriteAssetCollection::GetCurrencySprite(CurrencyType::M2M_Ore));

    // The tab asked for wins, then the one shown last, then Gold. For example, a first opening
    // without a request wants Residential; if the event doesn't offer that, Gold is shown.
    const EventIslandShopTabs wanted = request.GetTab().value_or(_lastOpenedTab);
    const EventIslandShopTabs tab = OffersTab(event, wanted) ? wanted : EventIslandShopTabs::Gold;
    // Selected without notifying, so that OnTabChanged doesn't run and push a screen view for the
    // opening; Show is called directly instead.
    _tabs->SelectTabWithoutNotify(tab);
    Show(tab);
}

void EventIslandShopPopup::InitializeTab(EventIslandShopTabs tab, EventIslandEventBase& event) {
    _tabs->ToggleVisibility(tab, OffersTab(event, tab));
    // A tab may have no badge or icon. The badge is told its building type before Initialize, as
    // one kind of badge serves several tabs.
    if (auto* badge = GetTab(tab).GetComponentInChildren<BuildingsCountBadge>()) {
        badge->SetBuildingType(ToBuildingType(tab));
        badge->Initialize(event.GetGround().GetBuildingsManager());
    }
    if (auto* icon = GetTab(tab).GetComponent<BuildingPropertyIconView>()) {
        icon->Initialize(event.GetGameContext());
    }
}

void EventIslandShopPopup::InitializeBars(EventIslandEventBase& event) {
    auto& balance = GetGame().Get<Balance>();
    // The popup already sells gold, so asking for more switches to the Gold tab here.
    _goldBar->Initialize(CurrencyType::Gold, balance,
                         {this, [this](CurrencyType) { SelectTab(EventIslandShopTabs::Gold); }});
    _cashBar->Initialize(event.GetProps().cashCurrencyType, balance,
                         OpenEarnMoreCurrencyPopupBehaviour(GetPopupManager()));
    _craneBar->Initialize(event.GetGround().GetCraneManager());

    // The popup is reused, and the bars register again at each opening. Clearing first keeps the
    // targets from piling up.
    _targetFinder->ClearDynamicCurrencyAnimationTargets();
    _targetFinder->RegisterDynamicCurrencyAnimationTarget(*_goldBar);
    _targetFinder->RegisterDynamicCurrencyAnimationTarget(*_cashBar);
    _targetFinder->RegisterDynamicCurrencyAnimationTarget(*_craneBar);
    _targetFinder->Initialize();
}

void EventIslandShopPopup::OnPopupClosed() {
    HideContent();
    _targetFinder->Deinitialize();
    _goldBar->Deinitialize();
    _cashBar->Deinitialize();
    _craneBar->Deinitialize();
}

std::string EventIslandShopPopup::GetAnalyticsScreenName() const {
    return "gpei_shop_" + engine::ToText(_lastOpenedTab);
}

engine::SceneObject& EventIslandShopPopup::GetTab(EventIslandShopTabs tab) const {
    return engine::Ref<TabView>(_tabs->GetTab(tab))->GetObject();
}

engine::RectTransform& EventIslandShopPopup::GetTutorialTabTarget(EventIslandShopTabs tab) const {
    return engine::RectTransform::GetOrAdd(GetTab(tab));
}

EventIslandShopPopupContentBase* EventIslandShopPopup::FindContent(EventIslandShopTabs tab) const {
    const auto found = std::ranges::find(_contents, tab, &EventIslandShopPopupContentBase::GetShopTab);
    if (found == _contents.end()) {
        engine::Log::Error("Invalid EventIslandShopTabs: {}", engine::ToText(tab));
        return nullptr;
    }
    return *found;
}

void EventIslandShopPopup::OnTabChanged(EventIslandShopTabs tab) {
    // Show comes first because it sets _lastOpenedTab, from which GetAnalyticsScreenName builds
    // the name.
    Show(tab);
    PushScreenView();
}

void EventIslandShopPopup::Show(EventIslandShopTabs tab) {
    _lastOpenedTab = tab;
    // The old content must be hidden before _activeContent is replaced, or it would stay visible
    // under the new one.
    HideContent();
    _activeContent = FindContent(tab);
    _activeContent->SetVisible(true);
    UpdateHeader();
    if (tab == EventIslandShopTabs::Gold) {
        GetGame().Get<GameStats>().IAPTabOpened(true);
    }
    // Raised last, so that listeners find the new tab current and its content visible.
    TabChangedEvent.Raise(tab);
}

void EventIslandShopPopup::HideContent() {
    // The pointer is cleared as it is read, so a second call does nothing. That happens at each
    // opening, when Show calls this with no content active.
    if (const auto content = std::exchange(_activeContent, nullptr)) {
        content->SetVisible(false);
    }
}

void EventIslandShopPopup::UpdateHeader() {
    _header->ToggleSale(_activeContent->GetActiveSaleEvent().get());
}

} // namespace vtl
