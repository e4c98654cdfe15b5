/*
 * Ties the HUD of an event island to one event and fills its bars: gold, the event's cash, cranes,
 * city stats and, where the template has it, points. Initialize stores the event, and the later
 * steps read it through GetEvent. Each currency bar is given what to do when the player asks for
 * more. The currency and crane bars are also registered with the HUD's target finder, so that
 * flights can end on them.
 */
#include "Views/Screens/EventIslands/EventIslandHUDView.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "Model/EventIslands/Events/EventIslandPopupRequests.h"
#include "Model/EventIslands/Ground/EventIsland.h"
#include "Model/EventIslands/Ground/EventIslandCraneManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/World/Islands/IslandState.h"
#include "Views/Screens/Cranes/CranesOverviewPopup.h"
#include "Views/Screens/EventIslands/EventCraneBarView.h"
#include "Views/UI/CurrencyBars/CurrencyBarView.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/World/CityStats/CityStatsBar.h"
#include "Views/World/Islands/IslandsManagerView.h"

#include <memory>

namespace vtl {

// With buildType Shop the event's own popup opens on its Gold tab, whatever currency is passed in.
// With any other buildType the behaviour is that of the general shop.
GetMoreCurrencyBehaviour EventIslandOpenShopButtonBehaviour(EventIslandEventBase& event, PopupManager& popups) {
    if (event.GetProps().buildType != EventIslandBuildType::Shop) {
        return OpenIAPShopBehaviour(popups);
    }
    // The lambda holds references to the event and the popup manager, so both must still be alive
    // when it is called.
    return {&event, [&event, &popups](CurrencyType) {
                popups.RequestInActiveSequence(
                    std::make_shared<EventIslandShopPopupRequest>(event, EventIslandShopTabs::Gold));
            }};
}

void EventIslandHUDView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _goldCurrencyBar, _eventCurrencyBar, _eventCraneBarView, _cityStatsBars);
    BIND_FIELDS(binder, _pointsBar, _pointsCurrencyType);
}

void EventIslandHUDView::Initialize(Game& game, const PopupViewModel& views, EventIslandEventBase& event) {
    // Stored before the base is initialized, because GetEvent dereferences it and both
    // OnInitialized and the buttons call GetEvent.
    _currentEvent = &event;
    HUDBase::Initialize(game, views, event.GetGameContext());
}

void EventIslandHUDView::OnInitialized() {
    EventIslandEventBase& event = GetEvent();
    InitializeBars();
    _cityStatsBars->Initialize(GetGame(), event.GetEventIsland().GetIslandState(), GetGameContext());
    Get<CranesOverviewHudButton>().SetEventCranes(event.GetGround().GetCraneManager(),
                                                  event.GetProperties().featureFlags.cranesOverviewEnabled);
}

void EventIslandHUDView::InitializeBars() {
    auto& balance = GetGame().Get<Balance>();
    auto& popups = GetGame().Get<PopupManager>();
    _goldCurrencyBar->Initialize(CurrencyType::Gold, balance, GetGame().Get<LiveOps>().GetLiveOpsEventQueryManager(),
                                 EventIslandOpenShopButtonBehaviour(GetEvent(), popups));
    _eventCurrencyBar->Initialize(GetEvent().GetProps().cashCurrencyType, balance,
                                  OpenEarnMoreCurrencyPopupBehaviour(popups));
    _eventCraneBarView->Initialize(GetEvent().GetGround().GetCraneManager());

    // The gold bar is a HUDCurrencyBar around a CurrencyBarView, so the inner view is registered;
    // the other bars are registered as they are.
    GetTargetFinder().RegisterDynamicCurrencyAnimationTarget(_goldCurrencyBar->GetCurrencyBarView());
    GetTargetFinder().RegisterDynamicCurrencyAnimationTarget(*_eventCurrencyBar);
    GetTargetFinder().RegisterDynamicCurrencyAnimationTarget(*_eventCraneBarView);
    // The currency of this bar comes from the bound field and not from the event, so a template
    // that has the bar must also set _pointsCurrencyType; its default is Unknown.
    if (_pointsBar) {
        _pointsBar->Initialize(_pointsCurrencyType, balance, OpenEarnMoreCurrencyPopupBehaviour(popups));
        GetTargetFinder().RegisterDynamicCurrencyAnimationTarget(*_pointsBar);
    }
}

void EventIslandHUDView::UpdateVisibility() {
    // The view is null while no island is current, which hides the HUD. Islands are compared by
    // address, so the HUD of a different event stays hidden as well.
    const BaseIslandView* view = GetViews().Get<IslandsManagerView>().GetCurrentIslandView();
    GetObject().SetActive(view && view->GetIsland() == &GetEvent().GetEventIsland());
}

} // namespace vtl
