/*
 * Keeps a button in step with whether a rewarded video can be watched, and on a tap starts the
 * video or asks for a popup. Initialize only stores the manager and the function; showing
 * subscribes to changes in availability, hiding unsubscribes, and UpdateVisuals redraws icons and
 * style from the manager's current state.
 */
#include "Views/UI/Ads/WatchVideoButton.h"

#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Views/UI/Buttons/VTLButton.h"

namespace vtl {

void WatchVideoButton::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _button, _videoIcon, _noAdsIcon, _spinner);
}

void WatchVideoButton::Initialize(RewardedAdsManager& rewardedAds, std::function<bool()> tryWatchAd) {
    Deinitialize();
    _rewardedAds = &rewardedAds;
    _tryWatchAd = std::move(tryWatchAd);
}

void WatchVideoButton::Deinitialize() {
    // Has to come before the pointer is cleared, because HideInternal needs the manager to
    // unsubscribe.
    Hide();
    _rewardedAds = nullptr;
    _tryWatchAd = nullptr;
}

void WatchVideoButton::SetInteractable(bool interactable) {
    _interactable = interactable;
    UpdateVisuals();
}

void WatchVideoButton::ShowInternal() {
    if (_rewardedAds) {
        _rewardedAds->AvailabilityChangedEvent.Subscribe(this, &WatchVideoButton::UpdateVisuals);
    }
    UpdateVisuals();
}

// At the end of a scene the manager may be gone before the button.
void WatchVideoButton::HideInternal() {
    if (_rewardedAds && !IsDestroyed()) {
        _rewardedAds->AvailabilityChangedEvent.Unsubscribe(this, &WatchVideoButton::UpdateVisuals);
    }
}

void WatchVideoButton::UpdateVisuals() {
    // Without a manager both values are false, which leaves the spinner on and keeps the lines
    // below from using the null pointer.
    const bool isReady = _rewardedAds && _rewardedAds->IsReady();
    const bool isDeclined = _rewardedAds && _rewardedAds->IsDeclined();
    _videoIcon->SetActive((isReady || isDeclined) && !_rewardedAds->HasNoAdsPass());
    _noAdsIcon->SetActive(isReady && _rewardedAds->HasNoAdsPass());
    _spinner->SetActive(!isReady && !isDeclined);
    // Readiness changes only the style. The button still takes taps while it is grey, since
    // OnClicked then asks for the popup.
    _button->SetInteractable(_interactable);
    _button->SetInteractableStyle(_interactable && isReady ? ButtonStyleType::RectangleLarge_Green
                                                           : ButtonStyleType::RectangleLarge_Gray);
}

void WatchVideoButton::OnClicked() {
    // Watching may end what the button belongs to.
    RewardedAdsManager* rewardedAds = _rewardedAds;
    // The copy keeps the function alive while it runs, even if the call leads to Deinitialize,
    // which clears both members. The local pointer is still there for the popup afterwards.
    const auto tryWatchAd = _tryWatchAd;
    if (!rewardedAds) {
        return;
    }
    if (!rewardedAds->IsReady()) {
        rewardedAds->RequestAdUnavailablePopup();
    } else if (!tryWatchAd || !tryWatchAd()) {
        // A missing function ends here too, just like one that returns false.
        rewardedAds->RequestAdFailedToShowPopup();
    }
}

} // namespace vtl
