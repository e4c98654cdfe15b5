/*
 * Fills a buy button from an offer and checks the price once more at the tap. Show keeps the offer
 * together with the price it quotes at that moment, and OnClicked asks getPrice again and compares
 * the two. Hide clears both, so a tap that still arrives finds no onBuy and ends there.
 */
#include "Views/UI/Store/PurchaseButton.h"

#include "Engine/Interface/Button.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Text/VTLText.h"

#include <utility>

namespace vtl {

void PurchaseButton::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _buyButton, _saleBadge, _upperText, _reward);
}

void PurchaseButton::Show(Offer offer) {
    GetObject().SetActive(true);
    _offer = std::move(offer);
    _price = _offer.getPrice();
    if (_price.sale) {
        _saleBadge->ShowSalePercentage(*_price.sale, false);
    } else {
        _saleBadge->Hide();
    }
    _buyButton->Initialize(_price.now, _price.full, _offer.isInteractable);
    if (!_offer.paysAtOnce) { // one for gold still ignores the second tap on what has opened the popup
        engine::Ref<engine::Button>(_buyButton->GetObject().GetComponent<engine::Button>())->SetLeadsOn(true);
    }
    if (_upperText) {
        SetUpperText(_offer.upperText);
    }
    if (_reward) {
        const bool hasReward = _offer.reward.IsValid() && _offer.reward.GetValue() > 0;
        _reward->GetObject().SetActive(hasReward);
        if (hasReward) {
            _reward->Initialize(_offer.reward);
        }
    }
}

void PurchaseButton::Hide() {
    GetObject().SetActive(false);
    _offer = {};
    _price = {};
}

// Needs a button that has the text bound: Show tests the optional field before it calls this, and
// there is no test here.
void PurchaseButton::SetUpperText(LocalizedString text) {
    _upperText->SetLocalizedString(std::move(text));
}

engine::RectTransform& PurchaseButton::GetTutorialMask() const {
    return engine::RectTransform::GetOrAdd(_buyButton->GetObject());
}

// With copies, since what it sets off may close the popup.
void PurchaseButton::OnClicked() {
    if (!_offer.onBuy) {
        return;
    }
    const Currency shown = _price.now, now = _offer.getPrice().now;
    // With 100 shown, a price that is now 120 or in another currency refills the popup and buys
    // nothing; one that is now 80 goes on to onBuy, with the 100 that was shown.
    if (now.GetName() != shown.GetName() || now.GetValue() > shown.GetValue()) {
        engine::Ref<Popup>(GetObject().GetComponentInParents<Popup>())->Refill();
    } else {
        // Hide resets _offer, which would destroy the function while it still runs.
        const auto onBuy = _offer.onBuy;
        onBuy(shown);
    }
}

} // namespace vtl
