/*
 * Plays the cutting of the ribbon as a routine before the icon is reported as removed. RemoveIcon
 * starts it, and it ends with OnIconRemoved once the animation, the particles' time and the
 * closing tween are over.
 */
#include "Views/World/Overlays/OpeningBannerOverlay.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"

#include <algorithm>

namespace vtl {

void OpeningBannerOverlay::RemoveIcon() {
    // An inactive object can't play the opening, so the banner just hides.
    GetObject().IsActiveInHierarchy() ? StartRoutine(GrandOpening()) : Hide();
}

void OpeningBannerOverlay::OnStateChanged(VisibilityStatus status) {
    if (status == VisibilityStatus::Showing) {
        // The scissors' tween runs on through AnimatingToHide and is reset in the remaining
        // states.
        _scissorsShowTweener->PlayIfStopped();
    } else if (status != VisibilityStatus::AnimatingToHide) {
        _scissorsShowTweener->StopAndReset();
    }
}

engine::Routine OpeningBannerOverlay::GrandOpening() {
    // First of all, so that no further tap arrives during the opening.
    _buttonOverlay->SetEnabled(false);
    _bannerIdle->SetActive(false);
    for (const auto& balloon : _balloons) {
        balloon->SetActive(false);
    }
    _bannerOpeningAnimation->GetObject().SetActive(true);
    _bannerOpeningAnimation->PlayFromStart();
    float longestDuration = 0;
    for (const auto& particles : _bannerOpeningParticles) {
        particles->GetObject().SetActive(true);
        // Durations of 1.5 and 2 give a wait of 2; without particles it stays 0.
        longestDuration = std::max(longestDuration, particles->GetSettings().duration);
    }
    engine::RealSeconds particlesEnd(longestDuration);

    co_yield engine::WaitWhile([this] { return _bannerOpeningAnimation->IsPlaying(); });
    _bannerOpeningAnimationFinishedTweener->PlayFromStart();
    co_yield particlesEnd;
    co_yield engine::WaitWhile([this] { return _bannerOpeningAnimationFinishedTweener->IsPlaying(); });
    OnIconRemoved();
}

} // namespace vtl
