/*
 * Lets the player hire a crane or buy one, and reports back through the callbacks of the request.
 * The popup hooks fill and clear the cards, while the private handlers turn taps, purchases and
 * offer changes into an answer or a redraw.
 */
#pragma once

#include "Model/World/Cranes/CranePopupRequests.h"
#include "Views/Screens/Cranes/CraneIAPFrameView.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

#include <string>

namespace vtl {

// Whoever asked gets an answer, however it closes.
class CraneHireBuyPopup : public ToggleableInteractionPopup<CraneHireBuyPopupRequest> {
public:
    FIELDS(ToggleableInteractionPopup, _header, _descriptionText, _purchaseCard, _hireCard, _hireCurrencyView,
           _storeErrorText, _explanation)
    METHODS(ToggleableInteractionPopup, OnHireClicked)

    std::string GetAnalyticsScreenName() const override { return "crane_hire"; }

protected:
    void OnInitialized() override;
    void OnPopupOpen(CraneHireBuyPopupRequest& request) override;
    void OnHandleCloseClicked() override;
    void OnPopupClosed() override;

private:
    void ShowPurchase();
    void OnHireClicked();
    void OnOffersChanged();
    void OnCranePurchased();
    void Answer(const Currency& price);

    engine::Ref<PopupHeader> _header;
    engine::Ref<VTLText> _descriptionText, _storeErrorText;
    engine::Ref<CraneIAPFrameView> _purchaseCard;
    engine::Ref<engine::SceneObject> _hireCard, _explanation;
    engine::Ref<CurrencyView> _hireCurrencyView;
    // Whether ShowPurchase last found an offer; OnOffersChanged compares it with the present state
    // to notice that one has ended.
    bool _hasOffer = false;
};

} // namespace vtl
