#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"
#include "Engine/Scene/Component.h"

namespace vtl {

ENUM(SplashState, Intro, Loading, Outro, Finished)

// The maker's sign: it appears, stays while the game loads, and leaves. Its animator tells when each motion is over.
class SplashScreenAnimationView : public engine::Component {
public:
    FIELDS(Component, _splashAnimator)
    METHODS(Component, FinishedIntro, FinishedOutro)

    engine::Event<SplashState> LoadingStateChangedEvent;
    SplashState GetLoadingState() const { return _loadingState; }

    void StartIntroAnimation();
    void StartOutroAnimation();

private:
    void FinishedIntro() { SetLoadingState(SplashState::Loading); }
    void FinishedOutro() { SetLoadingState(SplashState::Finished); }
    void SetLoadingState(SplashState state);

    engine::Ref<engine::Animator> _splashAnimator;
    SplashState _loadingState = SplashState::Intro;
};

} // namespace vtl
