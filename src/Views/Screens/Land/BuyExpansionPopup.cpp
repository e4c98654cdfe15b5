/*
 * Offers a block of land for cash or for gold and closes once that block reports that it is
 * unlocked. Opening takes the block from the request, sets up both purchase buttons and only then
 * the header, which is given one of the buttons' sales. A button merely tries the purchase;
 * closing is left to the block's event.
 */
#include "Views/Screens/Land/BuyExpansionPopup.h"

#include "Model/Core/Game/Game.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Views/UI/Frames/KindStyles.h"

#include <utility>

namespace vtl {

void BuyExpansionPopup::OnPopupOpen(BuyExpansionPopupRequest& request) {
    _block = &request.GetBlock();
    _land->SetSprite(SurfaceTypeStyleSettingsAssetCollection::GetAsset(_block->GetMainSurfaceType())->forSale);
    auto& events = GetGame().Get<LiveOps>().GetLiveOpsEventQueryManager();
    RefillAfter(events.GetQuery(LiveOpsEventType::Expansion).ActiveEventChangedEvent);

    const auto offer = [&](PurchaseButton& button, Currency ExpansionCost::* cost, ExpansionDiscountType type) {
        const auto getPrice = [this, &events, cost, type] {
            // Worked out anew at each call, from the block's present costs. The mask keeps the
            // button's discount type only if the block allows it.
            return GetLandPrice(events, _block->GetCosts().*cost, _block->GetAllowedDiscountTypes() & type);
        };
        button.Show({.getPrice = getPrice, .onBuy = [this](const Currency& price) { _block->TryPurchase(price); }});
    };
    offer(*_cashButton, &ExpansionCost::normalCost, ExpansionDiscountType::Cash);
    offer(*_goldButton, &ExpansionCost::premiumCost, ExpansionDiscountType::Gold);
    const auto sale = GetEventWithFirstEndTime({_cashButton->GetSale(), _goldButton->GetSale()});
    _eventHeader->Show(sale.get(), PopupHeaderStyleType::Square_White);
    _block->UnlockedEvent.Subscribe(this, &BuyExpansionPopup::OnUnlocked);
}

void BuyExpansionPopup::OnPopupClosed() {
    // _block is cleared before unsubscribing, so a second close finds null and does nothing to the
    // event.
    if (const auto block = std::exchange(_block, nullptr)) {
        block->UnlockedEvent.Unsubscribe(this, &BuyExpansionPopup::OnUnlocked);
    }
    _eventHeader->Hide();
}

} // namespace vtl
