/*
 * Declares the popup that sells one expansion block. The block's unlock event is what closes it,
 * subscribed to on opening and released on closing.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Model/World/Expansions/ExpansionBlock.h"
#include "Views/UI/PopupHeaders/TimedPopupHeaders.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Store/PurchaseButton.h"

#include <string>

namespace vtl {

// Stays open until the land is the player's, also while another popup asks for money.
class BuyExpansionPopup : public PopupFor<BuyExpansionPopupRequest> {
public:
    FIELDS(PopupFor, _eventHeader, _cashButton, _goldButton, _land)

    engine::RectTransform& GetBuyWithGoldMaskTransform() const { return _goldButton->GetTutorialMask(); }
    std::string GetAnalyticsScreenName() const override { return "buy_expansion"; }

protected:
    void OnPopupOpen(BuyExpansionPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    void OnUnlocked(ExpansionBlock&, const Currency&) { ClosePopup(); }

    engine::Ref<EventPopupHeader> _eventHeader;
    engine::Ref<PurchaseButton> _cashButton, _goldButton;
    engine::Ref<engine::UIImage> _land;

    // Null again after closing. The buttons' price and purchase callbacks read it when they are
    // called, so they must not run once the popup has closed.
    engine::Ref<ExpansionBlock> _block;
};

} // namespace vtl
