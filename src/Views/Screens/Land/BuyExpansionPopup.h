#pragma once

#include "Engine/Interface/RectTransform.h"
#include "Model/Services/Sales/ExpansionSaleEvent.h"
#include "Model/World/Expansions/ExpansionBlock.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/PopupHeaders/TimedPopupHeaders.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/TextBadge.h"

#include <string>

namespace vtl {

// One of the two prices of a piece of land, lowered while a sale covers it.
class BuyExpansionPopupPurchaseButton : public engine::Component {
public:
    FIELDS(engine::Component, _saleButton, _discountType, _saleBadge)

    void SetPrice(const Currency& fullPrice, const ExpansionSaleEvent* sale,
                  ExpansionDiscountType allowedDiscountTypes);
    const Currency& GetCurrentPrice() const { return _currentPrice; }

private:
    engine::Ref<CurrencySaleButton> _saleButton;
    ExpansionDiscountType _discountType = ExpansionDiscountType::Cash;
    engine::Ref<TextBadge> _saleBadge;

    Currency _currentPrice;
};

// Stays open until the land is the player's, also while another popup asks for money.
class BuyExpansionPopup : public PopupFor<BuyExpansionPopupRequest> {
public:
    FIELDS(PopupFor, _eventHeader, _cashButton, _goldButton)
    METHODS(PopupFor, OnCashClicked, OnGoldClicked)

    void OnCashClicked() { _block->TryPurchase(_cashButton->GetCurrentPrice()); }
    void OnGoldClicked() { _block->TryPurchase(_goldButton->GetCurrentPrice()); }

    engine::RectTransform& GetBuyWithGoldMaskTransform() const; // for tutorials
    std::string GetAnalyticsScreenName() const override { return "buy_expansion"; }

protected:
    void OnPopupOpen(BuyExpansionPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    void OnUnlocked(ExpansionBlock&, const Currency&) { ClosePopup(); }

    engine::Ref<EventPopupHeader> _eventHeader;
    engine::Ref<BuyExpansionPopupPurchaseButton> _cashButton, _goldButton;

    engine::Ref<ExpansionBlock> _block;
};

} // namespace vtl
