/*
 * Keeps a badge at the number of new buildings of its types, by listening to two events of the
 * buildings manager while it is shown.
 */
#include "Views/World/HUD/BuildingsCountBadge.h"

#include "Model/World/Ownership/IBuildingsManager.h"

namespace vtl {

void BuildingsCountBadge::Deinitialize() {
    Hide();
    // Cleared only after hiding, since HideInternal needs the manager to unsubscribe.
    _buildingsManager = nullptr;
    _badge->SetAmount(0);
}

void BuildingsCountBadge::ShowInternal() {
    // Drops earlier subscriptions first, so that showing twice doesn't subscribe twice.
    HideInternal();
    _buildingsManager->ViewedShopBuildingHistoryChangedEvent.Subscribe(this, &BuildingsCountBadge::UpdateBadge);
    _buildingsManager->AvailableBuildingAmountChangedEvent.Subscribe(this, &BuildingsCountBadge::UpdateBadge);
    UpdateBadge();
}

void BuildingsCountBadge::HideInternal() {
    if (_buildingsManager) {
        _buildingsManager->ViewedShopBuildingHistoryChangedEvent.Unsubscribe(this, &BuildingsCountBadge::UpdateBadge);
        _buildingsManager->AvailableBuildingAmountChangedEvent.Unsubscribe(this, &BuildingsCountBadge::UpdateBadge);
    }
}

void BuildingsCountBadge::UpdateBadge() {
    _badge->SetAmount(_buildingsManager->GetNewBuildingCount(_buildingType));
}

} // namespace vtl
