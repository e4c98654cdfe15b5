#pragma once

#include "Engine/Interface/RectTransform.h"
#include "Views/Screens/Tutorials/TutorialDialog.h"

#include <memory>

namespace vtl {

class GameQuitter;
class PopupManager;
class PopupRequest;
class Tutorial;
class TutorialManager;

// Lets the player skip a tutorial, after a question. There is a button for each side of the screen.
class TutorialQuitButtons : public engine::Component {
public:
    FIELDS(engine::Component, _leftQuitButton, _rightQuitButton)
    METHODS(engine::Component, OnClicked)

    void Initialize(TutorialManager& tutorials, PopupManager& popups, GameQuitter& gameQuitter);
    // Unless something more important is shown.
    void Show(const Tutorial& tutorial, AdvisorPositionType position, float height);
    void Hide();

private:
    static void ShowButton(engine::RectTransform& button, bool isShown, float height);
    bool CanShowOnPopup() const;
    void OnClicked();

    engine::Ref<engine::RectTransform> _leftQuitButton, _rightQuitButton;

    engine::Ref<TutorialManager> _tutorials;
    engine::Ref<PopupManager> _popups;
    engine::Ref<GameQuitter> _gameQuitter;
    std::shared_ptr<PopupRequest> _question;
};

} // namespace vtl
