/*
 * Declares the offer popup for the pass. The base class calls the overrides, and the scene
 * supplies the bound fields.
 */
#pragma once

#include "Model/Services/NoAds/NoAdsPopupRequests.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Store/IAPButtons.h"

#include <string>

namespace vtl {

// Lists what the pass brings, and sells it.
class NoAdsOfferPopup : public PopupFor<NoAdsOfferPopupRequest> {
public:
    FIELDS(PopupFor, _benefits, _withoutPass, _withPass, _buyButton, _eventTimer)

    std::string GetAnalyticsScreenName() const override { return "no_ads_offer"; }

private:
    void OnInitialized() override;
    void OnPopupOpen(NoAdsOfferPopupRequest& request) override;
    // Differs from the base class only if the request has a deep link offer.
    void OnHandleCloseClicked() override;

    // Exactly one of _withPass and _withoutPass is active after OnPopupOpen().
    engine::Ref<engine::SceneObject> _benefits, _withoutPass, _withPass;
    engine::Ref<IAPSaleButton> _buyButton;
    engine::Ref<LiveOpsEventTimerView> _eventTimer;
};

} // namespace vtl
