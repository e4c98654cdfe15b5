/*
 * Keeps a HUD button in step with the offer that HUDVideoButtonManager currently has. The
 * manager's event replaces the offer, the offer's own event changes its visibility, and both paths
 * end in SetAvailable. A click hands over to the offer, which plays the video.
 */
#include "Views/Screens/VideoButton/HUDVideoButtonView.h"

#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Economy/VideoButton/HUDVideoButtonManager.h"
#include "Model/Economy/VideoButton/HUDVideoButtonOffer.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"

namespace vtl {

void HUDVideoButtonView::OnInitialized() {
    auto& manager = GetGame().Get<HUDVideoButtonManager>();
    _hudVideoButtonManager = &manager;
    Get<CurrencyAnimationSource>().Initialize(manager);
    manager.OfferChangedEvent.Subscribe(this, &HUDVideoButtonView::OnOfferChanged);
    // The offer that exists already goes through the same handler as later ones.
    OnOfferChanged(manager.GetCurrentOffer());
    manager.StartTiming();
}

void HUDVideoButtonView::OnDestroyed() {
    // Null if the view is destroyed before OnInitialized has run; then there is no timing to stop.
    if (_hudVideoButtonManager) {
        _hudVideoButtonManager->StopTiming();
    }
}

void HUDVideoButtonView::OnOfferChanged(const std::shared_ptr<HUDVideoButtonOffer>& offer) {
    if (_currentOffer) {
        // Leaves the old offer first, or its visibility would go on switching a button that shows
        // another one.
        _currentOffer->IsVisibleChangedEvent.Unsubscribe(this, &HUDVideoButtonView::OnVisibilityChanged);
    }
    _currentOffer = offer;
    if (!offer) {
        Get<TimerView>().StopTimer();
        SetAvailable(false);
        return;
    }
    offer->IsVisibleChangedEvent.Subscribe(this, &HUDVideoButtonView::OnVisibilityChanged);
    Get<CurrencyView>().Initialize(offer->GetReward());
    // The lambda holds the offer by shared pointer, so the time can still be read after
    // _currentOffer has moved on.
    Get<TimerView>().StartTimer([offer] { return offer->GetExpireTime().Get(); });
    OnVisibilityChanged(offer->IsVisible());
}

void HUDVideoButtonView::OnVisibilityChanged(bool isVisible) {
    // Needs an offer. That holds because the handler is subscribed only after _currentOffer is
    // set, and unsubscribed before it is replaced.
    const bool needsNoVideo = _currentOffer->GetRewardedAdsManager().HasNoAdsPass();
    _videoIcon->SetActive(!needsNoVideo);
    _noAdsIcon->SetActive(needsNoVideo);
    SetAvailable(isVisible);
}

void HUDVideoButtonView::OnClicked() {
    // The local copy keeps the offer alive should WatchVideo lead to OnOfferChanged, which
    // overwrites the member.
    if (const auto offer = _currentOffer) {
        offer->WatchVideo(GetGameContext());
    }
}

} // namespace vtl
