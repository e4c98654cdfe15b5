#include "Views/Screens/Cranes/CraneHireBuyPopup.h"

#include "Definitions/Buildings/CranesProperties.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Features/Offers/CraneOfferManager.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Views/UI/Store/PurchaseHandler.h"

#include <utility>

namespace vtl {

void CraneHireBuyPopup::OnInitialized() {
    GetGame().Get<CraneManager>().BuildCountChangedEvent.Subscribe(this, &CraneHireBuyPopup::OnCranesChanged);
    GetGame().Get<CraneOfferManager>().AvailabilityChangedEvent.Subscribe(this, &CraneHireBuyPopup::OnOffersChanged);
}

void CraneHireBuyPopup::OnPopupOpen(CraneHireBuyPopupRequest& request) {
    _onSuccess = request.GetOnSuccess();
    _onCancel = request.GetOnCancel();
    const bool canHire = request.CanHireCrane();
    const int cranes = GetGame().Get<CraneManager>().GetTotalCraneCount();
    _descriptionText->GetObject().SetActive(canHire);
    _descriptionText->SetLocalizedString(
        Localization::Format(Localization::Key("too_many_builds"), {Localization::Integer(cranes)}));
    _hireCard->SetActive(canHire);
    _hireCurrencyView->Initialize(GetSection<CranesProperties>(GetGame()).hireCost);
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
    const bool isEmpty = !canHire && !_purchaseCard->GetObject().IsActive();
    _storeErrorText->GetObject().SetActive(isEmpty);
    _explanation->SetActive(!canHire && !isEmpty);
    if (isEmpty) {
        _storeErrorText->SetLocalizedString(purchases.GetStoreLoadingError());
    }
}

void CraneHireBuyPopup::OnHireClicked() {
    SetInteractable(false);
    FireSuccessCallback(GetSection<CranesProperties>(GetGame()).hireCost);
}

void CraneHireBuyPopup::OnCranesChanged() {
    if (GetPopupRequest() && GetRequest().CanHireCrane() && _onSuccess &&
        GetGame().Get<CraneManager>().GetAvailableCraneCount() >= GetRequest().GetCranes()) {
        FireSuccessCallback(Currency());
    }
}

// One that runs out leaves the crane at its usual price.
void CraneHireBuyPopup::OnOffersChanged() {
    if (IsOpen() && !IsClosing() && _hasOffer && !GetGame().Get<CraneOfferManager>().HasOffer()) {
        ShowPurchase();
    }
}

void CraneHireBuyPopup::OnCranePurchased() {
    FireSuccessCallback(Currency());
}

// The answer may fail, or ask for the next crane in this very view.
void CraneHireBuyPopup::FireSuccessCallback(const Currency& price) {
    const auto request = GetPopupRequest();
    _onCancel = nullptr;
    engine::Guard("CraneHireBuyPopup", [&] { std::exchange(_onSuccess, nullptr)(price); });
    if (GetPopupRequest() == request) {
        ClosePopup();
    }
}

void CraneHireBuyPopup::FireCancelCallback() {
    _onSuccess = nullptr;
    std::exchange(_onCancel, nullptr)();
}

void CraneHireBuyPopup::OnHandleCloseClicked() {
    FireCancelCallback();
    ToggleableInteractionPopup::OnHandleCloseClicked();
}

void CraneHireBuyPopup::OnPopupClosed() {
    _purchaseCard->Deinitialize();
    FireCancelCallback();
}

} // namespace vtl
