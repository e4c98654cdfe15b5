/*
 * Shows the sale of the no-ads pass in the HUD, and opens the offer on a click. UpdateState()
 * works out the whole state anew whenever the availability changes, so it can run at any time.
 */
#include "Views/Screens/Ads/NoAdsSaleHUDButton.h"

#include "Model/Services/Ads/Ads.h"
#include "Model/Services/NoAds/NoAdsPopupRequests.h"
#include "Model/Services/NoAds/NoAdsSaleLiveOpsEvent.h"

#include <memory>

namespace vtl {

void NoAdsSaleHUDButton::OnInitialized() {
    GetGame().Get<Ads>().GetNoAdsManager().AvailabilityChangedEvent.Subscribe(this, &NoAdsSaleHUDButton::UpdateState);
    UpdateState();
}

void NoAdsSaleHUDButton::UpdateState() {
    const NoAdsManager& noAds = GetGame().Get<Ads>().GetNoAdsManager();
    // Both must hold: buying the pass takes the button away even while the sale goes on.
    if (!noAds.HasNoAdsPass() && noAds.GetNoAdsIAPManager().IsOnSale()) {
        const auto sale = noAds.GetNoAdsSaleLiveOpsEvent();
        ShowEvent(sale, sale->GetAssets()->hudButton);
    } else {
        ShowEvent(nullptr);
    }
}

void NoAdsSaleHUDButton::OnClicked() {
    RequestPopup(std::make_shared<NoAdsOfferPopupRequest>());
}

} // namespace vtl
