/*
 * Shows one of two quit buttons and puts a question to the player before a tutorial is quit.
 * Initialize has to come before Show and OnClicked, which use the pointers it sets. A click
 * requests a popup whose left button calls QuitTutorial. That request stays in _question, by which
 * a second one is prevented, the buttons are kept away while it is pending, and it is withdrawn
 * once a tutorial stops.
 */
#include "Views/Screens/Tutorials/TutorialQuitButtons.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Device/GameQuitter.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/XPLevel/LevelUpPopupRequest.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"
#include "Model/Economy/DailyProgress/DailyProgressManager.h"
#include "Model/Features/Offers/StarterPackManager.h"
#include "Model/Tutorials/TutorialManager.h"

#include <memory>

namespace vtl {

namespace {

template <class... Requests>
bool IsAnyOf(const PopupRequest& request) {
    return (IsRequest<Requests>(request) || ...);
}

} // namespace

void TutorialQuitButtons::Initialize(TutorialManager& tutorials, PopupManager& popups, GameQuitter& gameQuitter) {
    _tutorials = &tutorials;
    _popups = &popups;
    _gameQuitter = &gameQuitter;
    // Its answer would skip whatever is taught next.
    tutorials.TutorialStoppedEvent.Subscribe(
        {this, [this](Tutorial&) { _popups->RemovePopupRequest(_question, false); }});
}

void TutorialQuitButtons::Show(const Tutorial& tutorial, AdvisorPositionType position, float height) {
    const bool canShow = tutorial.CanQuit() && CanShowOnPopup();
    // Both are set on each call, so a change of side also takes away the button on the other one.
    ShowButton(*_leftQuitButton, canShow && position == AdvisorPositionType::Left, height);
    ShowButton(*_rightQuitButton, canShow && position == AdvisorPositionType::Right, height);
}

void TutorialQuitButtons::ShowButton(engine::RectTransform& button, bool isShown, float height) {
    button.GetObject().SetActive(isShown);
    // Only the height changes; the distance from the side stays as laid out.
    button.SetAnchoredPosition({button.GetAnchoredPosition().x, height});
}

void TutorialQuitButtons::Hide() {
    _leftQuitButton->GetObject().SetActive(false);
    _rightQuitButton->GetObject().SetActive(false);
}

bool TutorialQuitButtons::CanShowOnPopup() const {
    const auto top = _popups->GetTopPopupRequest();
    // Without a popup on top this is false, and the button may show.
    const bool isCelebrating = top && IsAnyOf<ReceiveRewardPopupRequest, LevelUpPopupRequest, TreasureChestPopupRequest,
                                              DailyProgressPopupRequest, StarterPackPopupRequest>(*top);
    return !isCelebrating && !_gameQuitter->HasQuitGameRequest() && !_popups->IsPopupRequested(_question);
}

void TutorialQuitButtons::OnClicked() {
    if (_popups->IsPopupRequested(_question)) {
        return;
    }
    const auto question = std::make_shared<GenericPopupRequest>("tutorial_quit_confirm");
    question->SetTexts(Localization::Key("quit_tutorial"), Localization::Key("tutorial_quit_confirm"))
        .SetLeftOkButton({_tutorials.Get(), &TutorialManager::QuitTutorial})
        .SetRightCancelButton();
    // Not cleared when the question is answered; whether it is still open is asked of the popup
    // manager.
    _question = question;
    _popups->RequestInActiveSequence(question);
}

} // namespace vtl
