#include "Views/Screens/Land/BuyExpansionPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Game/Game.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"

#include <utility>

namespace vtl {

void BuyExpansionPopupPurchaseButton::SetPrice(const Currency& fullPrice, const ExpansionSaleEvent* sale,
                                               ExpansionDiscountType allowedDiscountTypes) {
    const bool isOnSale = sale && sale->IsSaleAllowed(allowedDiscountTypes & _discountType) && fullPrice.GetValue() > 0;
    _currentPrice = ApplyDiscount(fullPrice, isOnSale ? sale : nullptr);
    if (isOnSale) {
        _saleBadge->TryShowSalePercentage(*sale, true);
    } else {
        _saleBadge->Hide();
    }
    _saleButton->Initialize(_currentPrice, fullPrice);
}

void BuyExpansionPopup::OnPopupOpen(BuyExpansionPopupRequest& request) {
    _block = &request.GetBlock();
    auto& sales = GetGame().Get<LiveOps>().GetLiveOpsEventQueryManager().GetQuery(LiveOpsEventType::Expansion);
    const auto sale = sales.GetActiveEvent<ExpansionSaleEvent>();
    RefillAfter(sales.ActiveEventChangedEvent);
    _eventHeader->Show(sale.get(), PopupHeaderStyleType::Square_White);

    const ExpansionCost costs = _block->GetCosts();
    _goldButton->SetPrice(costs.premiumCost, sale.get(), _block->GetAllowedDiscountTypes());
    _cashButton->SetPrice(costs.normalCost, sale.get(), _block->GetAllowedDiscountTypes());
    _block->UnlockedEvent.Subscribe(this, &BuyExpansionPopup::OnUnlocked);
}

void BuyExpansionPopup::OnPopupClosed() {
    if (const auto block = std::exchange(_block, nullptr)) {
        block->UnlockedEvent.Unsubscribe(this, &BuyExpansionPopup::OnUnlocked);
    }
    _eventHeader->Hide();
}

engine::RectTransform& BuyExpansionPopup::GetBuyWithGoldMaskTransform() const {
    return engine::RectTransform::GetOrAdd(_goldButton->GetObject());
}

} // namespace vtl
