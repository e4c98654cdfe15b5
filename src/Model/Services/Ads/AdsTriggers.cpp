#include "Model/Services/Ads/AdsTriggers.h"

#include "Engine/Scene/Application.h"
#include "Foundation/Routines/MainThreadDispatcher.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/RewardedInterstitialPopupRequest.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/Ads/AdProviderPool.h"
#include "Model/Services/NoAds/NoAdsPopupRequests.h"

namespace vtl {

AdsTrigger::AdsTrigger(RewardedAdsManager& ads, VideoSource source, const TutorialIntermediary& tutorials,
                       AdProviderPool& pool)
    : _ads(ads),
      _source(source),
      _tutorials(tutorials) {
    pool.WatchingAdChangedEvent.Subscribe(this, [this](bool) { KeepQuiet(); });
}

void AdsTrigger::KeepQuiet() {
    constexpr double Seconds = 60;
    _quietUntil = engine::Application::Get().GetTime().unscaled + Seconds;
}

bool AdsTrigger::IsReady() const {
    return engine::Application::Get().GetTime().unscaled >= _quietUntil && _tutorials.IsInitialTutorialFinished() &&
           !_tutorials.HasActiveTutorial() && _ads.IsReady();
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
                                               PopupManager& popups, AdProviderPool& pool)
    : AdsTrigger(ads, VideoSource::Interstitial, tutorials, pool),
      _popups(popups) {
    popups.PopupClosedEvent.Subscribe(this, [this](const auto& request, bool) {
        if (std::dynamic_pointer_cast<ConfirmWatchAdPopupRequest>(request) ||
            std::dynamic_pointer_cast<RewardedInterstitialPopupRequest>(request)) {
            KeepQuiet(); // a no stays a no
        }
        Trigger();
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
