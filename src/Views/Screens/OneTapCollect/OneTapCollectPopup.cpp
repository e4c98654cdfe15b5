/*
 * Fills the popup from the island's OneTapCollect and keeps the gain current while it is open.
 * Paying and watching a video both go through that object; the popup closes when it reports the
 * collection or when a video gets under way.
 */
#include "Views/Screens/OneTapCollect/OneTapCollectPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Ads/RewardedAdsManager.h"

namespace vtl {

void OneTapCollectPopup::OnPopupOpen(OneTapCollectPopupRequest& request) {
    // Set first, because ShowGain and the buttons read from it.
    _oneTapCollect = &request.GetOneTapCollect();
    ShowGain();
    _payButton->Initialize(_oneTapCollect->GetCost());

    RewardedAdsManager& ads = _oneTapCollect->GetRewardedAdsManager();
    const bool hasVideo = !ads.IsOnCooldown();
    _watchVideoButton->Initialize(ads, [this] { return TryWatchAd(); });
    _watchVideoButton->Show();
    _watchVideoButton->GetObject().SetActive(hasVideo);
    // During the cooldown only paying is offered. With a video ready both buttons show, unless the
    // player has the pass without ads, which leaves the video button alone.
    _payButton->GetObject().SetActive(!hasVideo || !ads.HasNoAdsPass());
    _oneTapCollect->GainUpdatedEvent.Subscribe(this, &OneTapCollectPopup::ShowGain);
    _oneTapCollect->CurrencyVisualisationEvent.Subscribe(this, &OneTapCollectPopup::OnCollected);
}

void OneTapCollectPopup::OnPopupClose(bool) {
    _oneTapCollect->GainUpdatedEvent.Unsubscribe(this, &OneTapCollectPopup::ShowGain);
    _oneTapCollect->CurrencyVisualisationEvent.Unsubscribe(this, &OneTapCollectPopup::OnCollected);
    _watchVideoButton->Hide();
}

// Once it is collected it stays on the card until that is gone.
void OneTapCollectPopup::ShowGain() {
    const Currencies gain = _oneTapCollect->GetGain();
    if (gain.IsEmpty()) {
        return;
    }
    _currencyView->Initialize(gain.GetCurrency(CurrencyType::Cash));
    _xpView->Initialize(gain.GetCurrency(CurrencyType::XP));
    _xpView->GetObject().SetActive(gain.ContainsPositive(CurrencyType::XP));
}

// Closes only if the video did get under way; otherwise the popup stays open for another try or
// for paying.
bool OneTapCollectPopup::TryWatchAd() {
    const bool isUnderWay = _oneTapCollect->TryWatchAd();
    if (isUnderWay) {
        ClosePopup();
    }
    return isUnderWay;
}

} // namespace vtl
