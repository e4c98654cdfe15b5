#include "Model/Services/Ads/AdsTriggers.h"

#include "Foundation/Routines/MainThreadDispatcher.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/NoAds/NoAdsPopupRequests.h"

namespace vtl {

bool AdsTrigger::IsReady() const {
    return _tutorials.IsInitialTutorialFinished() && !_tutorials.HasActiveTutorial() && _ads.IsReady();
}

void AdsTrigger::Trigger() {
    if (IsReady()) {
        MainThreadDispatcher::InvokeOnMainThread({this, [this] { TryShowAd(); }});
    }
}

void AdsTrigger::TryShowAd() {
    if (IsReady()) {
        _ads.ShowAd({}, _source, nullptr, false);
    }
}

InterstitialAdsTrigger::InterstitialAdsTrigger(RewardedAdsManager& ads, const TutorialIntermediary& tutorials,
                                               PopupManager& popups)
    : AdsTrigger(ads, VideoSource::Interstitial, tutorials),
      _popups(popups) {
    popups.PopupClosedEvent.Subscribe(this, [this](const auto& request, bool) {
        if (!std::dynamic_pointer_cast<ConfirmWatchAdPopupRequest>(request)) { // a no stays a no
            Trigger();
        }
    });
}

bool InterstitialAdsTrigger::IsReady() const {
    return !_popups.IsShowingPopup() && AdsTrigger::IsReady();
}

void AppOpenAdsTrigger::ApplicationPause(bool paused) {
    if (!paused) {
        Trigger();
    }
}

} // namespace vtl
