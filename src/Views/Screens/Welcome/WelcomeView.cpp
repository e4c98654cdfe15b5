/*
 * Runs the title screen from the intro to the tap on play. Initialize fills the labels and social
 * buttons at once, then starts a routine that keeps the HUD hidden until the intro has ended or
 * been skipped. The model may be null throughout, and the methods that read it check for that. The
 * skip handler talks to the routine only through the _skipAnimation flag.
 */
#include "Views/Screens/Welcome/WelcomeView.h"

#include "Definitions/Start/StartProperties.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Foundation/Utilities/VTLUtilities.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Session/Model.h"
#include "Views/Screens/CrossPromo/WelcomeSceneCrossPromoIconsView.h"
#include "Views/Screens/Settings/SocialMediaButton.h"
#include "Views/Screens/Welcome/WelcomeScenePopupManagerView.h"
#include "Views/UI/Scenes/SceneLoader.h"
#include "Views/UI/Scenes/SceneRequest.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"

#include <algorithm>
#include <utility>

namespace vtl {

void WelcomeView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _introAnimator, _hudRoot, _skipButton, _socialButtons, _introTweener, _playButtonTweener,
                _playerIdLabel, _versionLabel, _otherGame);
}

void WelcomeView::Initialize(Model* model, SceneLoader& sceneLoader, WelcomeScenePopupManagerView& popups) {
    _model = model;
    _sceneLoader = &sceneLoader;
    _popupManagerView = &popups;
    ShowInfoBar();
    ShowSocialButtons(model ? model->GetGame() : nullptr);
    StartRoutine(IntroRoutine());
}

void WelcomeView::ShowInfoBar() {
    // The user comes from the device and not from the game, so the id can be shown even if the
    // model has no game. An empty id is replaced by the text for unknown.
    const std::string id = GetUserKey(_model ? &_model->GetDevice().GetUser() : nullptr);
    _playerIdLabel->SetLocalizedString(
        Localization::Format(Localization::Key("your_support_id"),
                             {id.empty() ? LocalizationCache::Unknown() : Localization::Verbatim(id)}));
    _versionLabel->SetLocalizedString(VTLUtilities::GameVersionLocalization(false));
}

void WelcomeView::ShowSocialButtons(const Game* game) {
    std::vector<SocialMediaButton*> buttons;
    _socialButtons->CollectComponents(buttons);
    for (const SocialMediaButton* button : buttons) {
        // Hidden first, so that only buttons listed in the game's properties come back, and none
        // without a game.
        button->GetObject().SetActive(false);
    }
    if (!game) {
        return;
    }
    // Advances only when a button is found, so the shown ones stay in listed order without gaps.
    // If the second of three listed types has no button in the scene, the first gets index 0 and
    // the third gets 1.
    std::size_t position = 0;
    for (const SocialMediaType type : GetSection<WelcomeSceneSocialButtonsProperties>(*game).buttons) {
        const auto found = std::ranges::find(buttons, type, &SocialMediaButton::GetSocialMediaType);
        if (found != buttons.end()) {
            (*found)->Initialize(game->Get<GameStats>());
            (*found)->GetObject().SetActive(true);
            (*found)->GetObject().SetSiblingIndex(position++);
        }
    }
}

engine::Routine WelcomeView::IntroRoutine() {
    _hudRoot->SetActive(false);
    engine::Seconds animation(AnimationDuration);
    // Ends at the tap or after 3.5 seconds, whichever is first. The timer is a local of the
    // coroutine and survives the wait, so the lambda may refer to it.
    co_yield engine::WaitWhile([&] { return !_skipAnimation && animation.KeepWaiting(); });
    _skipButton->SetActive(false);
    _hudRoot->SetActive(true);
    _introTweener->PlayFromStart();
    // The play button's tween waits for the HUD's, so the two run one after the other.
    co_yield engine::WaitWhile([this] { return _introTweener->IsPlaying(); });
    _playButtonTweener->PlayFromStart();
    if (const Game* game = _model ? _model->GetGame() : nullptr) {
        _otherGame->Show(*game);
    }
}

void WelcomeView::OnPlayClick() {
    if (!_model) {
        // _hasClickedPlay stays untouched here, so the player can call up the notice again after
        // closing it.
        _popupManagerView->ShowModelCrashedPopup();
    } else if (!std::exchange(_hasClickedPlay, true)) {
        // The exchange returns the old flag and sets it in one step. The first tap reads false and
        // loads the game scene, and later taps read true and do nothing.
        _sceneLoader->LoadScene(std::make_shared<GameSceneRequest>(*_model));
    }
}

void WelcomeView::OnSkipAnimationClicked() {
    // Two things run side by side, the routine's wait and the animator, and both have to be told
    // to cut the intro short.
    _skipAnimation = true;
    _introAnimator->SetTrigger("Skip");
}

} // namespace vtl
