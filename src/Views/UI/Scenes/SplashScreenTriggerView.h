#pragma once

#include "Engine/Scene/Component.h"
#include "Model/Core/Time/AbsenceTimer.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/UI/Scenes/SplashScreenAnimationView.h"

namespace vtl {

class Game;

// Covers the city with the splash for a moment when the player comes back after a while, unless sessions restart then.
class SplashScreenTriggerView : public engine::Component {
public:
    FIELDS(Component, _animationRoot)

    void Initialize(const Game& game, InputDisableRequestHandler& input);

private:
    void ApplicationPause(bool paused);
    void OnLoadingStateChanged(SplashState state);
    void Show();
    void Hide();

    engine::Ref<engine::SceneObject> _animationRoot;
    engine::Ref<SplashScreenAnimationView> _splashScreenAnimationView;
    const Game* _game = nullptr;
    engine::Ref<InputDisableRequestHandler> _input;
    InputLock _inputLock;
    AbsenceTimer _absence;
};

} // namespace vtl
