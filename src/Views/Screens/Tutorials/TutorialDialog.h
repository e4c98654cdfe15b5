#pragma once

#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Characters/CharacterView.h"
#include "Views/UI/Characters/SpeechBalloonView.h"

#include <optional>
#include <utility>
#include <vector>

namespace vtl {

ENUM(AdvisorPositionType, Left, Right)
ENUM(DialogPositionType, Top, Bottom)

struct TutorialDialogRequest {
    CharacterType characterType = CharacterType::Jane;
    AdvisorPositionType advisorPositionType = AdvisorPositionType::Right;
    DialogPositionType dialogPositionType = DialogPositionType::Top;
    CharacterMood mood = CharacterMood::Glad;
    SpeechBalloonView::Speech speech;
    bool showOverlay = false;
};

// The advisor on one side of the screen.
class TutorialAdvisorView : public engine::Component {
public:
    FIELDS(engine::Component, _character, _topBalloon, _bottomBalloon)

    CharacterView& GetCharacterView() const { return *_character; }
    SpeechBalloonView& GetSpeechBalloon(DialogPositionType position) const {
        return position == DialogPositionType::Top ? *_topBalloon : *_bottomBalloon;
    }

private:
    engine::Ref<CharacterView> _character;
    engine::Ref<SpeechBalloonView> _topBalloon, _bottomBalloon;
};

// Lets an advisor say what was asked for last. Whatever no longer fits leaves first; then comes the character, then the
// balloon. What is hidden and asked for again within a frame just stays.
class TutorialDialog : public engine::Component {
public:
    FIELDS(engine::Component, _overlay, _left, _right)

    void ShowDialog(TutorialDialogRequest request) { _wanted = std::move(request); }
    void HideDialog() { _wanted.reset(); }

protected:
    void OnLateUpdate() override;

private:
    void SendAway();
    void BringIn();

    engine::Ref<VisibilityStateMachine> _overlay;
    engine::Ref<TutorialAdvisorView> _left, _right;

    std::optional<TutorialDialogRequest> _wanted;
    TutorialDialogRequest _shown;
    // Until they are gone from the screen.
    engine::Ref<CharacterView> _character;
    engine::Ref<SpeechBalloonView> _balloon;
};

} // namespace vtl
