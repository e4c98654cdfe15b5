#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"

namespace engine {
class Animator;
}

namespace vtl {

class Game;
class Model;
class SceneLoader;
class Tweener;
class VTLText;
class WelcomeSceneCrossPromoIconsView;
class WelcomeScenePopupManagerView;

// The game's name over a small town. After an intro that a tap skips, the play button leads into the city, or tells
// that the game couldn't start.
class WelcomeView : public engine::Component {
public:
    static constexpr double AnimationDuration = 3.5; // in seconds

    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(Component, OnPlayClick, OnSkipAnimationClicked)

    // Without a model if the start failed.
    void Initialize(Model* model, SceneLoader& sceneLoader, WelcomeScenePopupManagerView& popups);

private:
    void ShowInfoBar();
    void ShowSocialButtons(const Game* game);
    engine::Routine IntroRoutine();
    void OnPlayClick();
    void OnSkipAnimationClicked();

    engine::Ref<engine::Animator> _introAnimator;
    engine::Ref<engine::SceneObject> _hudRoot, _skipButton, _socialButtons;
    engine::Ref<Tweener> _introTweener, _playButtonTweener;
    engine::Ref<WelcomeSceneCrossPromoIconsView> _otherGame;
    engine::Ref<VTLText> _playerIdLabel, _versionLabel;

    Model* _model = nullptr;
    engine::Ref<SceneLoader> _sceneLoader;
    engine::Ref<WelcomeScenePopupManagerView> _popupManagerView;
    bool _hasClickedPlay = false;
    bool _skipAnimation = false;
};

} // namespace vtl
