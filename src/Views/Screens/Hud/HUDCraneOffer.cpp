/*
 * Shows or hides the timer of the crane offer. Initialize stores the manager before the first
 * Refresh, which reads it, and each change of availability runs Refresh again.
 */
#include "Views/Screens/Hud/HUDCraneOffer.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Features/Offers/CraneOfferManager.h"
#include "Views/UI/Bars/TimerView.h"

namespace vtl {

void HUDCraneOffer::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _offerTimer);
}

void HUDCraneOffer::Initialize(CraneOfferManager& offers) {
    _offers = &offers;
    offers.AvailabilityChangedEvent.Subscribe(this, &HUDCraneOffer::Refresh);
    Refresh();
}

void HUDCraneOffer::Refresh() {
    const bool hasOffer = _offers->HasOffer();
    _offerTimer->GetObject().SetActive(hasOffer);
    // The timer gets a function rather than a time, so the end is read from the manager.
    hasOffer ? _offerTimer->StartTimer([offers = _offers] { return offers->GetOfferEndTime(); })
             : _offerTimer->StopTimer();
}

void HUDCraneOffer::OnOfferClicked() {
    _offers->TryShowCurrentOffer(false);
}

} // namespace vtl
