/*
 * Declares the popup and its small handlers. A tap on the pay button only asks for the purchase;
 * the popup stays open until the collection is reported, so a purchase that does not go through
 * leaves it in place.
 */
#pragma once

#include "Model/World/OneTapCollect/OneTapCollect.h"
#include "Views/UI/Ads/WatchVideoButton.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Popups/Popup.h"

#include <string>

namespace vtl {

// Offers all that waits on an island, for a price or for a video.
class OneTapCollectPopup : public PopupFor<OneTapCollectPopupRequest> {
public:
    FIELDS(PopupFor, _currencyView, _xpView, _payButton, _watchVideoButton)
    METHODS(PopupFor, OnButtonClicked)

    std::string GetAnalyticsScreenName() const override { return "one_tap_collect"; }

private:
    void OnPopupOpen(OneTapCollectPopupRequest& request) override;
    void OnPopupClose(bool instant) override;

    void ShowGain();
    void OnButtonClicked() { _oneTapCollect->TryPurchase(); }
    bool TryWatchAd();
    void OnCollected(const OneTapCollect::Collected&) { ClosePopup(); }

    engine::Ref<CurrencyView> _currencyView, _xpView;
    engine::Ref<CurrencyButton> _payButton;
    engine::Ref<WatchVideoButton> _watchVideoButton;
    // Set at each opening. The handlers use it without a check, so they must not run before that.
    engine::Ref<OneTapCollect> _oneTapCollect;
};

} // namespace vtl
