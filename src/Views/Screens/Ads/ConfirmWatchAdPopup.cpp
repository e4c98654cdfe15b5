/*
 * Asks before a video, and runs the request's callback once the player confirms. A change of the
 * no-ads state while the popup is open takes the same path as a click on confirm.
 */
#include "Views/Screens/Ads/ConfirmWatchAdPopup.h"

#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/NoAds/NoAdsSaleLiveOpsEvent.h"

#include <memory>
#include <utility>

namespace vtl {

void ConfirmWatchAdPopup::OnPopupOpen(ConfirmWatchAdPopupRequest& request) {
    auto& noAds = GetGame().Get<Ads>().GetNoAdsManager();
    _confirmCallback = request.confirmCallback;
    _picture->GetObject().SetActive(_picture->ApplySettings(request.iconSettings.get()));
    _eventTimer->TryInitialize(noAds.GetNoAdsSaleLiveOpsEvent());
    // The pass may be bought in the offer opened from here; the popup then confirms by itself.
    noAds.NoAdsEnabledChangedEvent.Subscribe(this, &ConfirmWatchAdPopup::OnConfirmClicked);
}

void ConfirmWatchAdPopup::OnPopupClose(bool) {
    auto& noAds = GetGame().Get<Ads>().GetNoAdsManager();
    noAds.NoAdsEnabledChangedEvent.Unsubscribe(this, &ConfirmWatchAdPopup::OnConfirmClicked);
    _confirmCallback = nullptr;
}

void ConfirmWatchAdPopup::OnConfirmClicked() {
    // Takes the callback out of the field first, so a second call can't run it again and
    // OnPopupClose() can't clear it too early.
    CloseAfter(std::exchange(_confirmCallback, {}));
}

void ConfirmWatchAdPopup::OnOfferClicked() {
    GetPopupManager().RequestInActiveSequence(std::make_shared<NoAdsOfferPopupRequest>());
}

} // namespace vtl
