/*
 * Offers a reward for watching an ad, which starts by itself after a countdown or at once by the
 * button. Both ways meet in WatchAd, and a watched ad closes the popup. Any interruption, such as
 * a cancelled ad or a change of focus, ends the countdown for good and leaves the start to the
 * button. Whatever way the popup closes, the content's onAnswer learns at the end whether the ad
 * was watched.
 */
#include "Views/Screens/Common/Popups/RewardedInterstitialPopup.h"

#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Ads/QuietAfterAds.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"

namespace vtl {

std::string RewardedInterstitialPopup::GetAnalyticsScreenName() const {
    return "rewarded_interstitial_" + GetRequest().GetContent().analyticsScreenName;
}

void RewardedInterstitialPopup::OnPopupOpen(RewardedInterstitialPopupRequest& request) {
    const auto& content = request.GetContent();
    // The popup is reused, so the answer of the last time has to be cleared.
    _adWatched = false;
    _header->SetTitle(content.title);
    _descriptionText->SetLocalizedString(content.description);
    for (std::size_t i = 0; i < content.currencies.GetKeyCount(); ++i) {
        _currencyObjectPool->Pop(*_currencyList).Initialize(content.currencies.GetCurrencyAt(i));
    }
    _watchVideoButton->Initialize(content.rewardedAds, [this] { return OnWatchAdClicked(); });
    _watchVideoButton->Show();
    content.rewardedAds.AdCancelledEvent.Subscribe(this, &RewardedInterstitialPopup::WaitForButton);

    // With a no-ads pass, in the quiet time after an ad or during a tutorial, nothing starts
    // unasked; only the button remains.
    const bool beginsByItself = !content.rewardedAds.HasNoAdsPass() && QuietAfterAds::Get().IsOver() &&
                                !GetGame().Get<TutorialIntermediary>().HasActiveTutorial();
    _countdownText->GetObject().SetActive(beginsByItself);
    if (beginsByItself) {
        StartRoutine(CountDown());
    }
}

engine::Routine RewardedInterstitialPopup::CountDown() {
    ShowSecondsLeft(CountDownSeconds);
    // The full number stands still until an ad is ready. If CountDownSeconds were 5, then 4, 3, 2,
    // 1 and 0 would follow for a second each, and the ad would start five seconds after it became
    // ready.
    co_yield engine::WaitUntil([this] { return GetRequest().GetContent().rewardedAds.IsReady(); });
    for (int seconds = CountDownSeconds - 1; seconds >= 0; --seconds) {
        ShowSecondsLeft(seconds);
        co_yield engine::RealSeconds(1);
    }
    if (!WatchAd()) { // it has expired meanwhile
        _countdownText->GetObject().SetActive(false);
    }
}

void RewardedInterstitialPopup::ShowSecondsLeft(int seconds) {
    const auto time =
        Localization::TimeSpan(engine::TimeSpan::FromSeconds(seconds), false, TimeSpanFormatting::OnePart);
    _countdownText->SetLocalizedString(Localization::Format(Localization::Key("video_will_start_in"), {time}));
}

bool RewardedInterstitialPopup::OnWatchAdClicked() {
    // Locked before the ad is requested, so that a second tap can't ask for another; stopping the
    // routines keeps the countdown from doing so.
    SetInteractable(false);
    StopAllRoutines();
    const bool hasBegun = WatchAd();
    if (!hasBegun) {
        // No cancel event can be counted on for an ad that never began, so the popup is unlocked
        // here.
        WaitForButton();
    }
    return hasBegun;
}

bool RewardedInterstitialPopup::WatchAd() {
    const auto& content = GetRequest().GetContent();
    return content.rewardedAds.ShowAd({this, &RewardedInterstitialPopup::OnAdWatched}, content.videoSource,
                                      content.icon, true);
}

void RewardedInterstitialPopup::OnAdWatched() {
    // Set before closing, since OnPopupClosed passes it on and OnPopupFocusChanged must not unlock
    // the popup again.
    _adWatched = true;
    SetInteractable(false);
    ClosePopup();
}

void RewardedInterstitialPopup::OnPopupFocusChanged() {
    if (!IsClosing() && !_adWatched) {
        WaitForButton();
    }
}

// After any interruption it is up to the player.
void RewardedInterstitialPopup::WaitForButton() {
    StopAllRoutines();
    _countdownText->GetObject().SetActive(false);
    SetInteractable(true);
}

void RewardedInterstitialPopup::OnPopupClosed() {
    // A copy, so that onAnswer and its surroundings stay intact even if the answer leads to
    // another request.
    const auto content = GetRequest().GetContent();
    content.rewardedAds.AdCancelledEvent.Unsubscribe(this, &RewardedInterstitialPopup::WaitForButton);
    _currencyObjectPool->PushAll();
    _watchVideoButton->Deinitialize();
    // Comes last, when the subscription and the pooled currencies are already released, so the
    // callback meets a popup that is done.
    content.onAnswer(_adWatched);
}

} // namespace vtl
