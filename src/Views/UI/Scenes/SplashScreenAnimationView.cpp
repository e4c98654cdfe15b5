/*
 * Starts the two motions of the splash and raises an event with each state it enters.
 */
#include "Views/UI/Scenes/SplashScreenAnimationView.h"

namespace vtl {

void SplashScreenAnimationView::StartIntroAnimation() {
    SetLoadingState(SplashState::Intro);
    _splashAnimator->Play("IntroAnimation");
}

void SplashScreenAnimationView::StartOutroAnimation() {
    SetLoadingState(SplashState::Outro);
    _splashAnimator->Play("OutroAnimation");
}

// Stores the state first, so a subscriber that calls GetLoadingState sees the new one.
void SplashScreenAnimationView::SetLoadingState(SplashState state) {
    _loadingState = state;
    LoadingStateChangedEvent.Raise(state);
}

} // namespace vtl
