/*
 * Turns a closed popup or a return from the background into an unasked ad, if IsReady agrees
 * twice: at once in Trigger, then in TryShowAd on the main thread.
 */
#include "Model/Services/Ads/AdsTriggers.h"

#include "Foundation/Routines/MainThreadDispatcher.h"
#include "Model/Core/Ads/QuietAfterAds.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"

namespace vtl {

bool AdsTrigger::IsReady() const {
    return QuietAfterAds::Get().IsOver() && !_popups.IsReserved() && _tutorials.IsInitialTutorialFinished() &&
           !_tutorials.HasActiveTutorial() && _ads.IsReady();
}

void AdsTrigger::Trigger() {
    if (IsReady()) {
        MainThreadDispatcher::InvokeOnMainThread({this, [this] { TryShowAd(); }});
    }
}

void AdsTrigger::TryShowAd() {
    if (IsReady()) {
        // Nobody waits for a reward, so the callback is empty, and false keeps the player from
        // being asked first.
        _ads.ShowAd({}, _source, nullptr, false);
    }
}

InterstitialAdsTrigger::InterstitialAdsTrigger(RewardedAdsManager& ads, const TutorialIntermediary& tutorials,
                                               PopupManager& popups)
    : AdsTrigger(ads, VideoSource::Interstitial, tutorials, popups) {
    popups.PopupClosedEvent.Subscribe(this, [this](const auto&, bool) { Trigger(); });
}

// Both looks go through this override, so closing one popup while another still shows brings no
// ad.
bool InterstitialAdsTrigger::IsReady() const {
    return !_popups.IsShowingPopup() && AdsTrigger::IsReady();
}

void AppOpenAdsTrigger::ApplicationPause(bool paused) {
    if (!paused) {
        Trigger();
    }
}

} // namespace vtl
