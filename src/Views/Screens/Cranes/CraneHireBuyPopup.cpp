/*
 * Puts hiring a crane beside buying one, or shows the purchase alone when the request does not
 * allow hiring. Opening fills the hire card, then ShowPurchase sets the header, the purchase card
 * and the texts around it. ShowPurchase runs again if the offer on show ends while the popup is
 * open.
 */
#include "Views/Screens/Cranes/CraneHireBuyPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Features/Offers/CraneOfferManager.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Views/UI/Store/PurchaseHandler.h"

namespace vtl {

void CraneHireBuyPopup::OnInitialized() {
    // Subscribed on initialization and not on opening, which is why OnOffersChanged has to check
    // that the popup is open.
    GetGame().Get<CraneOfferManager>().AvailabilityChangedEvent.Subscribe(this, &CraneHireBuyPopup::OnOffersChanged);
}

void CraneHireBuyPopup::OnPopupOpen(CraneHireBuyPopupRequest& request) {
    const bool canHire = request.CanHireCrane();
    const int cranes = GetGame().Get<CraneManager>().GetTotalCraneCount();
    _descriptionText->GetObject().SetActive(canHire);
    _descriptionText->SetLocalizedString(
        Localization::Format(Localization::Key("too_many_builds"), {Localization::Integer(cranes)}));
    _hireCard->SetActive(canHire);
    if (canHire) {
        _hireCurrencyView->Initialize(request.GetHirePrice());
    }
    ShowPurchase();
}

void CraneHireBuyPopup::ShowPurchase() {
    const bool canHire = GetRequest().CanHireCrane();
    _hasOffer = GetGame().Get<CraneOfferManager>().HasOffer();
    _header->ApplyStyle(_hasOffer ? PopupHeaderStyleType::Fancy_Orange : PopupHeaderStyleType::Rounded_White);
    _header->SetTitle(_hasOffer ? Localization::Key("limited_time_offer")
                      : canHire ? Localization::Key("build")
                                : Localization::Key("buy_extra_crane"));

    auto& purchases = GetViews().Get<PurchaseHandler>();
    _purchaseCard->Initialize(GetGame(), purchases, {this, &CraneHireBuyPopup::OnCranePurchased});
    // Initialize has just switched the card on or off, so its active state tells whether there is
    // anything to buy. Without hiring, a visible card brings the explanation and a hidden one the
    // store error; with hiring, neither text appears.
    const bool isEmpty = !canHire && !_purchaseCard->GetObject().IsActive();
    _storeErrorText->GetObject().SetActive(isEmpty);
    _explanation->SetActive(!canHire && !isEmpty);
    if (isEmpty) {
        _storeErrorText->SetLocalizedString(purchases.GetStoreLoadingError());
    }
}

void CraneHireBuyPopup::OnHireClicked() {
    SetInteractable(false);
    Answer(GetRequest().GetHirePrice());
}

// One that runs out leaves the crane at its usual price.
void CraneHireBuyPopup::OnOffersChanged() {
    // _hasOffer holds what was last drawn, so an offer that begins while the popup is open leaves
    // it unchanged.
    if (IsOpen() && !IsClosing() && _hasOffer && !GetGame().Get<CraneOfferManager>().HasOffer()) {
        ShowPurchase();
    }
}

void CraneHireBuyPopup::OnCranePurchased() {
    Answer(Currency());
}

void CraneHireBuyPopup::Answer(const Currency& price) {
    CloseAfter([answer = GetRequest().GetOnSuccess(), &price] { answer(price); });
}

void CraneHireBuyPopup::OnHandleCloseClicked() {
    GetRequest().GetOnCancel()();
    ToggleableInteractionPopup::OnHandleCloseClicked();
}

void CraneHireBuyPopup::OnPopupClosed() {
    // Drops the card's callback, so a purchase that completes after closing no longer reaches this
    // popup.
    _purchaseCard->Deinitialize();
    GetRequest().GetOnCancel()(); // unless there was an answer
}

} // namespace vtl
