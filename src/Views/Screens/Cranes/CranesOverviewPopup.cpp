/*
 * Lists idle and working cranes beside a card to buy more, and runs the HUD button that asks for
 * that list. While open, the popup redraws the list when the build count changes and the purchase
 * part when an offer's availability does. The button uses the game's own cranes unless it was
 * given others before its initialization.
 */
#include "Views/Screens/Cranes/CranesOverviewPopup.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Processes/UpspeedableProcess.h"
#include "Model/Features/Offers/CraneOfferManager.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Views/Screens/Cranes/CranesOverviewEntryView.h"
#include "Views/UI/Store/PurchaseHandler.h"

#include <algorithm>
#include <vector>

namespace vtl {

void CranesOverviewPopup::OnPopupOpen(CranesOverviewPopupRequest& request) {
    request.GetCraneManager().BuildCountChangedEvent.Subscribe(this, &CranesOverviewPopup::UpdateVisuals);
    GetGame().Get<CraneOfferManager>().AvailabilityChangedEvent.Subscribe(this, &CranesOverviewPopup::ShowPurchase);
    ShowPurchase();
    UpdateVisuals();
}

void CranesOverviewPopup::ShowPurchase() {
    const bool isForSale = GetRequest().ShowsIAP();
    const auto& offers = GetGame().Get<CraneOfferManager>();
    // The sale header needs both an offer and a request that allows selling. In any other case it
    // is stopped, also when an offer ends while the popup is open.
    offers.HasOffer() && isForSale ? _header->StartSale(offers.GetOfferEndTime()) : _header->StopSale();
    if (isForSale) {
        _purchaseCard->Initialize(GetGame(), GetViews().Get<PurchaseHandler>(), {this, [this] { ClosePopup(); }});
    } else {
        _purchaseCard->GetObject().SetActive(false);
    }
}

void CranesOverviewPopup::OnPopupClose(bool) {
    // Undoes the subscriptions of OnPopupOpen, which are made anew at each opening.
    GetRequest().GetCraneManager().BuildCountChangedEvent.Unsubscribe(this, &CranesOverviewPopup::UpdateVisuals);
    GetGame().Get<CraneOfferManager>().AvailabilityChangedEvent.Unsubscribe(this, &CranesOverviewPopup::ShowPurchase);
}

void CranesOverviewPopup::OnPopupClosed() {
    _purchaseCard->Deinitialize();
    _cards->Deinitialize();
}

void CranesOverviewPopup::UpdateVisuals() {
    ICraneManager& cranes = GetRequest().GetCraneManager();
    auto work = cranes.GetOccupiedCranes();
    // Equal times keep the manager's order. With two idle cranes and work with 300 and 40 seconds
    // left, the cards run idle, idle, 40, 300.
    std::ranges::stable_sort(work, {}, [](const auto& each) { return each->upspeedableProcess->GetTimeLeft(); });

    const auto idle = cranes.GetUnoccupiedCranes();
    std::vector<CranesOverviewEntry> entries(idle.begin(), idle.end());
    std::ranges::copy(work, std::back_inserter(entries));
    _cards->Initialize<CranesOverviewEntryView>(
        std::move(entries), [this, &cranes](CranesOverviewEntryView& view, const CranesOverviewEntry& entry) {
            view.Initialize(entry, GetPopupManager(), cranes);
        });
}

void CranesOverviewHudButton::SetEventCranes(ICraneManager& cranes, bool isEnabled) {
    _craneManager = &cranes;
    _isEnabled = isEnabled;
}

void CranesOverviewHudButton::OnInitialized() {
    // Set already if SetEventCranes came first; such a button follows its flag alone, whatever
    // islands are unlocked.
    if (_craneManager) {
        SetAvailable(_isEnabled);
        return;
    }
    _craneManager = &GetGame().Get<CraneManager>();
    _isEnabled = GetSection<FeatureFlagProperties>(GetGame()).cranesOverviewEnabled.GetValue();
    auto& islands = GetGame().Get<IslandsManager>();
    // Takes any arguments, so the same lambda serves the event and the direct call below, which
    // sets the first state. One unlocked island is not enough; two are.
    const auto update = [this, &islands](auto...) { SetAvailable(_isEnabled && islands.GetIslandsUnlocked() > 1); };
    islands.IslandUnlockedEvent.Subscribe(this, update);
    update();
}

void CranesOverviewHudButton::OnClicked() {
    _craneManager->ShowCranesOverview();
}

} // namespace vtl
