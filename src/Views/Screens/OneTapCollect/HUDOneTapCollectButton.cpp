/*
 * Ties the button to the island the player is on. A change of island in the model picks the new
 * source of profit and drops popup requests for the old one; the arrival in the view then greets
 * the player and updates the button. _canShow is decided at the change of island and can
 * afterwards only fall.
 */
#include "Views/Screens/OneTapCollect/HUDOneTapCollectButton.h"

#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/OneTapCollect/OneTapCollect.h"
#include "Views/UI/Popups/PopupViewModel.h"
#include "Views/World/Islands/IslandsManagerView.h"

namespace vtl {

void HUDOneTapCollectButton::OnInitialized() {
    GetGame().Get<IslandsManager>().IslandChangedEvent.Subscribe(this, &HUDOneTapCollectButton::OnIslandChanged);
    GetViews().Get<IslandsManagerView>().IslandChangedEvent.Subscribe(this, &HUDOneTapCollectButton::OnArrived);
    FollowCurrentIsland();
    UpdateVisibility();
}

void HUDOneTapCollectButton::OnIslandChanged(BaseIsland*, BaseIsland*) {
    GetGame().Get<PopupManager>().RemovePopupRequestsOfType<OneTapCollectPopupRequest>(true); // of the one before
    FollowCurrentIsland();
}

// The island at home stays open behind a visit.
void HUDOneTapCollectButton::OnArrived(BaseIslandView* view) {
    if (_oneTapCollect && view && view->GetIsland() == GetGame().Get<IslandsManager>().GetCurrentIsland()) {
        _oneTapCollect->GreetPlayer();
    }
    UpdateVisibility();
}

void HUDOneTapCollectButton::OnClicked() {
    if (_oneTapCollect) {
        _oneTapCollect->TryShow();
    }
}

void HUDOneTapCollectButton::FollowCurrentIsland() {
    // Must happen while the pointer still leads to the former island.
    if (_oneTapCollect) {
        _oneTapCollect->GainUpdatedEvent.Unsubscribe(this, &HUDOneTapCollectButton::OnGainUpdated);
    }
    // Null for an island of another kind, which leaves the button without a source and hidden.
    auto* island = dynamic_cast<Island*>(GetGame().Get<IslandsManager>().GetCurrentIsland());
    _oneTapCollect = island ? &island->GetOneTapCollect() : nullptr;
    _canShow = _oneTapCollect && _oneTapCollect->AreConditionsMet();
    if (_canShow) {
        _oneTapCollect->GainUpdatedEvent.Subscribe(this, &HUDOneTapCollectButton::OnGainUpdated);
    }
}

void HUDOneTapCollectButton::OnGainUpdated() {
    // Once the profit is gone this stays false, even if new profit comes in, until
    // FollowCurrentIsland sets it again.
    _canShow = _canShow && _oneTapCollect->HasProfit();
    UpdateVisibility();
}

void HUDOneTapCollectButton::UpdateVisibility() {
    // _canShow is true only with a source present, so the pointer needs no check of its own.
    SetAvailable(_canShow && _oneTapCollect->AreConditionsMet());
}

} // namespace vtl
