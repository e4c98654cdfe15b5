/*
 * Shows how many cranes are free and how many there are, and leaves out those still flying to the
 * bar. GetEndValue takes the cranes under way off the manager's total. When the count changes, the
 * bar either counts up to that value or jumps to it, and ShowValue writes a given total into the
 * texts. PopupCraneBarView wraps such a bar and adds a button that depends on a feature flag.
 */
#include "Views/World/HUD/CraneBarView.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Cranes/CranePopupRequests.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/Flights/Flights.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/HUD/TemporaryCraneTooltipView.h"

#include <algorithm>
#include <memory>

namespace vtl {

void CraneBarView::VisitFields(engine::FieldBinder& binder) {
    CountingBar::VisitFields(binder);
    BIND_FIELDS(binder, _currentCraneCountText, _totalCraneCountText, _temporaryCraneIcon, _tooltip);
}

void CraneBarView::Initialize(CraneManager& craneManager, PopupManager& popupManager) {
    // Ends the subscription to a former manager, so Initialize may be called again.
    Deinitialize();
    _craneManager = &craneManager;
    _popupManager = &popupManager;
    _tooltip->Initialize(craneManager);
    craneManager.BuildCountChangedEvent.Subscribe(this, &CraneBarView::OnBuildCountChanged);
    // Comes last, because GetEndValue and ShowValue read the manager.
    StartCounting();
}

void CraneBarView::Deinitialize() {
    if (_craneManager) {
        _craneManager->BuildCountChangedEvent.Unsubscribe(this, &CraneBarView::OnBuildCountChanged);
    }
    _craneManager = nullptr;
    StopCounting();
}

void CraneBarView::AddTo(CurrencyAnimatorTargetFinder& finder) const {
    // All kinds share one target, so whichever kind is won flies to the same place.
    for (const CurrencyType type : CraneTypes) {
        finder.RegisterDynamicCurrencyAnimationTarget(type, GetCurrencyAnimationTarget());
    }
}

void CraneBarView::OnPlusButtonClicked() {
    _popupManager->RequestInActiveSequence(std::make_shared<CraneHireBuyPopupRequest>());
}

// A total that has grown may be about to get an icon, and must not show before that has landed.
void CraneBarView::OnBuildCountChanged() {
    if (GetEndValue() > GetShownValue()) {
        // The total stays for now, but the occupied and the temporary cranes may have changed too,
        // so the rest is written afresh before the counting starts.
        ShowValue(GetShownValue());
        CountToEndValue();
    } else {
        JumpToEndValue();
    }
}

std::int64_t CraneBarView::GetEndValue() const {
    std::int64_t total = _craneManager->GetTotalCraneCount();
    for (const CurrencyType type : CraneTypes) {
        // With 5 cranes in the manager and 1 still in flight, the bar stops at 4.
        total -= Flights::Get().GetAmountUnderWay(type);
    }
    return total;
}

void CraneBarView::ShowValue(std::int64_t total) {
    const bool hasTemporaryCranes = _craneManager->GetTemporaryCranesCount() > 0;
    // The given total can lag behind the manager. If it is 2 while 3 cranes are occupied, this
    // gives 0 instead of -1.
    const auto free = std::max<std::int64_t>(total - _craneManager->GetOccupiedCraneCount(), 0);
    _currentCraneCountText->SetLocalizedString(Localization::Integer(free));
    _currentCraneCountText->ApplyStyle(hasTemporaryCranes ? TextStyleType::Outline_BlueOnBlack
                                                          : TextStyleType::Outline_WhiteOnBlack);
    _totalCraneCountText->SetLocalizedString(Localization::Integer(total));
    _temporaryCraneIcon->SetActive(hasTemporaryCranes);
}

void PopupCraneBarView::Initialize(CraneManager& craneManager, PopupManager& popupManager,
                                   const FeatureFlagProperties& flags) {
    _craneBarView->Initialize(craneManager, popupManager);
    _buyButtonRoot->SetActive(flags.cranesCanBuyFromHUDEnabled.GetValue());
}

} // namespace vtl
