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
    const auto& offers = GetGame().Get<CraneOfferManager>();
    request.ShowsIAP() && offers.HasOffer() ? _header->StartSale(offers.GetOfferEndTime()) : _header->StopSale();
    if (request.ShowsIAP()) {
        _purchaseCard->Initialize(GetGame(), GetViews().Get<PurchaseHandler>(), {this, [this] { ClosePopup(); }});
    } else {
        _purchaseCard->GetObject().SetActive(false);
    }
    UpdateVisuals();
}

void CranesOverviewPopup::OnPopupClose(bool) {
    GetRequest().GetCraneManager().BuildCountChangedEvent.Unsubscribe(this, &CranesOverviewPopup::UpdateVisuals);
}

void CranesOverviewPopup::OnPopupClosed() {
    _purchaseCard->Deinitialize();
    _cards->Deinitialize();
}

void CranesOverviewPopup::UpdateVisuals() {
    ICraneManager& cranes = GetRequest().GetCraneManager();
    auto work = cranes.GetOccupiedCranes();
    std::ranges::stable_sort(work, {}, [](const auto& each) { return each->upspeedableProcess->GetTimeLeft(); });

    std::vector<CranesOverviewEntry> entries(work.begin(), work.end());
    std::ranges::copy(cranes.GetUnoccupiedCranes(), std::back_inserter(entries));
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
    if (_craneManager) {
        SetAvailable(_isEnabled);
        return;
    }
    _craneManager = &GetGame().Get<CraneManager>();
    _isEnabled = GetSection<FeatureFlagProperties>(GetGame()).cranesOverviewEnabled.GetValue();
    auto& islands = GetGame().Get<IslandsManager>();
    const auto update = [this, &islands](auto...) { SetAvailable(_isEnabled && islands.GetIslandsUnlocked() > 1); };
    islands.IslandUnlockedEvent.Subscribe(this, update);
    update();
}

void CranesOverviewHudButton::OnClicked() {
    _craneManager->ShowCranesOverview();
}

} // namespace vtl
