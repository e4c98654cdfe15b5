/*
 * Shows an event's free and total cranes on a bar that counts towards its end value. Initialize
 * ties it to a crane manager, and a changed build count makes it jump straight to the end value.
 * Every other method but Deinitialize and VisitFields needs that manager.
 */
#include "Views/Screens/EventIslands/EventCraneBarView.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/EventIslands/Ground/EventIslandCraneManager.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Flights/Flights.h"
#include "Views/UI/Text/VTLText.h"

#include <algorithm>

namespace vtl {

void EventCraneBarView::VisitFields(engine::FieldBinder& binder) {
    CountingBar::VisitFields(binder);
    BIND_FIELDS(binder, _currencyIconView, _currentCraneCountText, _totalCraneCountText);
}

void EventCraneBarView::Initialize(EventIslandCraneManager& craneManager) {
    // Drops the subscription to an earlier manager, so the bar can be initialized again.
    Deinitialize();
    _craneManager = &craneManager;
    _currencyIconView->Initialize(GetCurrencyType());
    craneManager.BuildCountChangedEvent.Subscribe(this, &EventCraneBarView::OnBuildCountChanged);
    StartCounting();
}

void EventCraneBarView::Deinitialize() {
    if (_craneManager) {
        _craneManager->BuildCountChangedEvent.Unsubscribe(this, &EventCraneBarView::OnBuildCountChanged);
    }
    _craneManager = nullptr;
    StopCounting();
}

CurrencyType EventCraneBarView::GetCurrencyType() const {
    return _craneManager->GetCraneType();
}

std::int64_t EventCraneBarView::GetEndValue() const {
    // Cranes still flying count only once they land: 5 in all with 1 under way gives 4.
    return _craneManager->GetTotalCraneCount() - Flights::Get().GetAmountUnderWay(GetCurrencyType());
}

void EventCraneBarView::ShowValue(std::int64_t total) {
    // Occupied cranes may exceed the total shown while some still fly: 4 - 5 shows as 0.
    const auto free = std::max<std::int64_t>(total - _craneManager->GetOccupiedCraneCount(), 0);
    _currentCraneCountText->SetLocalizedString(Localization::Integer(free));
    _totalCraneCountText->SetLocalizedString(Localization::Integer(total));
}

} // namespace vtl
