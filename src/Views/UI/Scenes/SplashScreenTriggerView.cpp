/*
 * Plays the whole splash over the running game after a long enough absence. The pause event leads
 * to Show, which locks input and starts the intro; from there the state changes of the animation
 * view drive the outro and the final Hide. It stays out of the way while the session restarter's
 * flag is on or a critical process runs.
 */
#include "Views/UI/Scenes/SplashScreenTriggerView.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Start/StartProperties.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Routines/ApplicationLifecycleEvents.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Time/CriticalProcesses.h"

namespace vtl {

void SplashScreenTriggerView::Initialize(const Game& game, InputDisableRequestHandler& input) {
    _game = &game;
    _input = &input;
    _splashScreenAnimationView = _animationRoot->GetComponentInChildren<SplashScreenAnimationView>();
    _splashScreenAnimationView->LoadingStateChangedEvent.Subscribe(this,
                                                                   &SplashScreenTriggerView::OnLoadingStateChanged);
    ApplicationLifecycleEvents::ApplicationPausedEvent().Subscribe(this, &SplashScreenTriggerView::ApplicationPause);
    Hide();
}

void SplashScreenTriggerView::ApplicationPause(bool paused) {
    const float seconds = GetSection<SplashScreenTriggerProperties>(*_game).showAfterReturnFromBackgroundSeconds;
    // Asked first so that the timer learns of each pause and return, whatever the flag says.
    if (_absence.IsBackAfter(paused, seconds) && !GetSection<FeatureFlagProperties>(*_game).sessionRestarterEnabled &&
        !_game->Get<CriticalProcesses>().HasCriticalProcess()) {
        Show();
    }
}

void SplashScreenTriggerView::OnLoadingStateChanged(SplashState state) {
    if (state == SplashState::Loading) { // there is nothing to wait for
        // This raises the same event again from within its handler, now with Outro, which matches
        // neither branch and so ends there.
        _splashScreenAnimationView->StartOutroAnimation();
    } else if (state == SplashState::Finished) {
        Hide();
    }
}

void SplashScreenTriggerView::Show() {
    // Kept in a member so that the lock outlasts this call, until Hide drops it.
    _inputLock = _input->Lock({InputDisableRequestSource::SplashScreen, InputHandlerFlags::IslandAndWorldMap});
    _animationRoot->SetActive(true);
    _splashScreenAnimationView->StartIntroAnimation();
}

void SplashScreenTriggerView::Hide() {
    _inputLock = nullptr;
    _animationRoot->SetActive(false);
}

} // namespace vtl
