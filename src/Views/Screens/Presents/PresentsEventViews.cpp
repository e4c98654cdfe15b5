/*
 * Puts the running presents event on the HUD, as a button with a badge and as a bar for the
 * presents. Both are set up when an event begins to be shown, and both register as targets for
 * flying currency: the button for tickets, the bar for presents.
 */
#include "Views/Screens/Presents/PresentsEventViews.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/HUD/CurrencyAnimationTarget.h"
#include "Views/World/HUD/HUDBase.h"

namespace vtl {

void HUDPresentsEventButton::InitializeEvent(PresentsEvent& event) {
    ShowEvent(event.GetLiveOpsEvent(), event.GetAssets()->hudIcon);
    // Holds the event by reference, so the event must live as long as the subscriptions in
    // _whileShown.
    const auto updateBadge = [this, &event] { ShowBadge(event.CanCollectMilestone()); };
    _whileShown.AddPlain(event.CanCollectMilestoneChangedEvent, updateBadge);
    // That event stays silent when a milestone that was reached before a restart is collected first thing.
    _whileShown.AddPlain(event.MilestoneCollectedEvent, updateBadge);
    // The subscriptions report only later changes, so the badge is set once by hand.
    updateBadge();
    GetHUD().GetTargetFinder().RegisterDynamicCurrencyAnimationTarget(CurrencyType::Ticket,
                                                                      Get<CurrencyAnimationTarget>());
}

void HUDPresentsEventButton::OnClicked() {
    // Without a tracked event the click does nothing.
    if (PresentsEvent* event = GetTrackedEvent()) {
        event->OpenEventPopup();
    }
}

void PresentsEventCurrencyBar::Initialize(HUDBase& hud) {
    // Stored before Follow, since InitializeEvent reads _hud and would find null if it were called
    // from there.
    _hud = &hud;
    Follow(hud.GetGame().Get<PresentsEventManager>());
}

void PresentsEventCurrencyBar::InitializeEvent(PresentsEvent&) {
    const Game& game = _hud->GetGame();
    _region->SetRegionEnabled(true, false);
    _bar->Initialize(CurrencyType::Present, game.Get<Balance>(),
                     OpenEarnMoreCurrencyPopupBehaviour(game.Get<PopupManager>()));
    _hud->GetTargetFinder().RegisterDynamicCurrencyAnimationTarget(*_bar);
}

void PresentsEventCurrencyBar::DeinitializeEvent() {
    // The second argument is true only when no event is tracked any more.
    _region->SetRegionEnabled(false, !GetTrackedEvent());
    _bar->Deinitialize();
    // Undoes the registration made in InitializeEvent, by currency and not by bar.
    _hud->GetTargetFinder().UnregisterDynamicCurrencyAnimationTarget(CurrencyType::Present);
}

} // namespace vtl
