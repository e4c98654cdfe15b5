/*
 * Switches a header between its normal look and that of an event or a sale. Both components set
 * the visible parts, start or stop the countdown and then have the PopupHeader apply the matching
 * style. A null event means the normal look.
 */
#include "Views/UI/PopupHeaders/TimedPopupHeaders.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"

namespace vtl {

void EventPopupHeader::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _popupHeader, _eventStyle, _eventTimer, _backgroundGlow);
}

// Without an event the timer and glow are hidden, the countdown is stopped through Hide, and the
// header gets `normalStyle`.
void EventPopupHeader::Show(const LiveOpsEvent* liveOpsEvent, PopupHeaderStyleType normalStyle) {
    _eventTimer->GetObject().SetActive(liveOpsEvent != nullptr);
    _backgroundGlow->SetActive(liveOpsEvent != nullptr);
    liveOpsEvent ? _eventTimer->StartTimer(liveOpsEvent->GetEndDateTime()) : Hide();
    _popupHeader->ApplyStyle(liveOpsEvent ? _eventStyle : normalStyle);
}

// Stops the countdown only; the glow and the style stay until the next Show.
void EventPopupHeader::Hide() {
    _eventTimer->StopTimer();
}

void PopupHeaderWithSale::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _popupHeader, _regularStyle, _salesStyle, _saleContainer, _saleTimer, _toggleTitle,
                _toggleSubtitle);
}

void PopupHeaderWithSale::ToggleSale(const LiveOpsEvent* sale) {
    sale ? StartSale(sale->GetEndDateTime()) : StopSale();
}

void PopupHeaderWithSale::StartSale(engine::DateTime endUtc) {
    ToggleElements(true);
    _saleTimer->StartTimer(endUtc);
    _popupHeader->ApplyStyle(_salesStyle);
}

void PopupHeaderWithSale::StopSale() {
    ToggleElements(false);
    _saleTimer->StopTimer();
    _popupHeader->ApplyStyle(_regularStyle);
}

// The banner and the titles take turns: with `_toggleTitle` set, a sale hides the title and its
// end shows it. A title whose flag is false is left as it is.
void PopupHeaderWithSale::ToggleElements(bool hasSale) {
    _saleContainer->SetActive(hasSale);
    if (_toggleTitle) {
        _popupHeader->ToggleTitle(!hasSale);
    }
    if (_toggleSubtitle) {
        _popupHeader->ToggleSubtitle(!hasSale);
    }
}

} // namespace vtl
