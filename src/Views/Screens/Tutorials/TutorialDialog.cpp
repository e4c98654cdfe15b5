/*
 * Brings the dialog on the screen in line with the one asked for, a step per frame. SendAway hides
 * what no longer fits and lets go of it once it is hidden; BringIn then shows the character, and
 * its balloon in a later step. _wanted is the goal, and _shown is what was last put up.
 */
#include "Views/Screens/Tutorials/TutorialDialog.h"

#include <tuple>

namespace vtl {

namespace {

auto GetSpeaker(const TutorialDialogRequest& request) {
    // tie holds references, so two requests are compared without copying; both must outlive the
    // result.
    return std::tie(request.characterType, request.advisorPositionType);
}

auto GetWords(const TutorialDialogRequest& request) {
    const auto& speech = request.speech;
    return std::tie(request.dialogPositionType, speech.title, speech.body, speech.buttonText, speech.callback);
}

} // namespace

void TutorialDialog::OnLateUpdate() {
    _overlay->Toggle(_wanted && _wanted->showOverlay);
    // Comes first, so that a balloon that has just gone makes room in the same frame.
    SendAway();
    if (_wanted && !_balloon) {
        BringIn();
    }
}

void TutorialDialog::SendAway() {
    const bool isSameSpeaker = _wanted && GetSpeaker(*_wanted) == GetSpeaker(_shown);
    // New words from the same speaker replace the balloon alone, and the character stays.
    if (_balloon && !(isSameSpeaker && GetWords(*_wanted) == GetWords(_shown))) {
        _balloon->HideSpeechBalloon();
    }
    if (_character && !isSameSpeaker) {
        _character->Hide();
    }
    if (_balloon && _balloon->GetVisibilityState() == VisibilityStatus::Hidden) {
        _balloon = nullptr;
    }
    if (_character && _character->GetVisibilityState() == VisibilityStatus::Hidden) {
        _character = nullptr;
    }
}

void TutorialDialog::BringIn() {
    const auto& advisor = _wanted->advisorPositionType == AdvisorPositionType::Left ? _left : _right;
    if (!_character) {
        _shown = *_wanted;
        _character = &advisor->GetCharacterView();
        _character->ShowCharacter(_shown.characterType, _shown.mood);
    } else if (_character->GetVisibilityState() == VisibilityStatus::Showing) {
        _shown = *_wanted;
        _character->SetCharacter(_shown.characterType, _shown.mood);
        _balloon = &advisor->GetSpeechBalloon(_shown.dialogPositionType);
        _balloon->ShowSpeechBalloon(_shown.speech);
    }
}

} // namespace vtl
