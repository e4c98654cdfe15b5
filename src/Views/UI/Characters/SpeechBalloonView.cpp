/*
 * Fills a balloon with a speech and shows it once its texts, button and touch handling are set.
 * The speech is kept while the balloon is up, because OnClicked takes the callback from it.
 */
#include "Views/UI/Characters/SpeechBalloonView.h"

#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void SpeechBalloonView::VisitFields(engine::FieldBinder& binder) {
    VisibilityStateMachine::VisitFields(binder);
    BIND_FIELDS(binder, _backgroundImage, _titleText, _bodyText, _buttonRoot, _button);
}

void SpeechBalloonView::ShowSpeechBalloon(Speech speech) {
    _speech = std::move(speech);
    _titleText->GetObject().SetActive(!Localization::IsNullOrEmpty(_speech.title));
    _titleText->SetLocalizedString(_speech.title);
    _bodyText->SetLocalizedString(_speech.body);
    _backgroundImage->SetRaycastTarget(bool(_speech.callback));
    _buttonRoot->SetActive(bool(_speech.callback));
    _button->SetText(_speech.buttonText);
    Show();
}

void SpeechBalloonView::HideSpeechBalloon() {
    // Lets go of the callback and whatever that holds. The labels keep their words while the
    // balloon goes away.
    _speech = {};
    Hide();
}

void SpeechBalloonView::OnClicked() {
    const auto callback = _speech.callback; // it may hide the balloon
    callback();
}

} // namespace vtl
