/*
 * Draws one line of a dialog: the portraits, the speech panel with its texts and buttons, and the
 * banner that may come before it. A view is used in two steps. Initialize fills in the line while
 * the speech panel is hidden, and Show then lets the panel and the portraits appear, so a caller
 * can put the banner in between. Hide takes them all away again, and a tap on the continue button
 * goes to the dialog, which the view does not own.
 */
#include "Views/Screens/Common/Dialogs/DialogViews.h"

#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Characters/CharacterImage.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"

namespace vtl {

void DialogCharacterView::VisitFields(engine::FieldBinder& binder) {
    VisibilityStateMachine::VisitFields(binder);
    BIND_FIELDS(binder, _characterImage, _characterTweenerDelay, _nonTalkingTweener, _dialogParent);
}

// Only notes who stands here; the change is seen with ShowCharacter. For null the image is left
// alone, so that the old portrait can still be seen leaving.
void DialogCharacterView::Initialize(const DialogCharacterData* character, bool isTalking) {
    _isPresent = character != nullptr;
    _isTalking = isTalking;
    if (character) {
        _characterImage->Show(engine::Application::Get().GetService<engine::SpriteLibrary>().Get(character->sprite),
                              character->mood);
    }
}

void DialogCharacterView::ShowCharacter(bool skipTweenDelays) {
    // Has to be read before Toggle changes the state. A newcomer gets its dimming reset to fit its
    // role, while somebody who was already there is tweened when the role changes.
    const bool wasThere = IsVisible();
    Toggle(_isPresent);
    if (!_isPresent) {
        return;
    }
    if (!wasThere) {
        _nonTalkingTweener->StopAndReset(!_isTalking);
        if (skipTweenDelays && GetVisibilityState() == VisibilityStatus::AnimatingToShow) {
            // Starts the entrance again past its waiting time: with a delay of 0.5 it plays from
            // 0.5 seconds on, so the portrait moves at once.
            const engine::Ref<Tweener> entrance = GetObject().GetComponent<Tweener>();
            entrance->Stop();
            entrance->PlayWithOffset(_characterTweenerDelay);
        }
    } else if (!_isTalking && _nonTalkingTweener->CanPlay()) {
        _nonTalkingTweener->PlayFromStart();
    } else if (_isTalking && _nonTalkingTweener->CanPlayReverse()) {
        _nonTalkingTweener->PlayReverseFromEnd();
    }
}

void BaseDialogView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _nameText, _dialogText, _buttonText, _speechPanel);
}

void BaseDialogView::Initialize(Dialog& dialog, const DialogLineSettingsAsset& line) {
    // Hidden at once, even if the last line used this view too, so that Show brings the panel in
    // anew and OnContinueClicked ignores taps until it has arrived.
    _speechPanel->HideInstant();
    // Needs a dialog that is owned by a shared_ptr; otherwise the pointer stays empty and the
    // continue button does nothing.
    _dialog = dialog.weak_from_this();
    const DialogCharacterData* speaker = line.GetTalkingCharacter();
    _nameText->SetLocalizedString(speaker ? Localization::Key(speaker->localizationKey) : Localization::LiteralEmpty());
    _dialogText->SetLocalizedString(line.text.Translate());
    _buttonText->SetLocalizedString(Localization::Key(line.buttonLocalizationKey));
}

void BaseDialogView::Show() {
    _speechPanel->Show();
}

void BaseDialogView::Hide(bool instant) {
    _speechPanel->Toggle(false, instant);
}

void BaseDialogView::OnContinueClicked() {
    if (const auto dialog = _dialog.lock(); dialog && _speechPanel->GetVisibilityState() == VisibilityStatus::Showing) {
        dialog->TryNextDialogLine();
    }
}

void FullDialogView::VisitFields(engine::FieldBinder& binder) {
    BaseDialogView::VisitFields(binder);
    BIND_FIELDS(binder, _characterViews, _nameRow, _nameBackground, _skipButton, _quitButton);
}

void FullDialogView::Initialize(Dialog& dialog, const DialogLineSettingsAsset& line) {
    BaseDialogView::Initialize(dialog, line);
    _isFirstDialogLine = dialog.IsAtFirstLine();
    _skipButton->Toggle(_isFirstDialogLine && dialog.CanSkipDialog());
    _quitButton->Toggle(_isFirstDialogLine && dialog.CanQuitDialog());

    for (const CharacterDataView& place : _characterViews) {
        const DialogCharacterData* character = line.GetCharacter(place.position);
        // The first test matters for a line without a speaker: at an empty place null would equal
        // null, and nobody would count as talking.
        const bool isTalking = character && character == line.GetTalkingCharacter();
        place.view->Initialize(character, isTalking);
        if (isTalking) {
            _nameRow->SetAlignment(place.nameAlignment);
            // The panel moves to the place of the speaker. If nobody talks, it stays with the last
            // one who did.
            GetPanel().SetParent(place.view->GetDialogParent(), false);
        }
    }

    const DialogSettingsAsset& settings = dialog.GetSettings();
    _nameRow->GetObject().SetActive(settings.showCharacterName);
    GetNameText().ApplyStyle(settings.characterNameTextStyle);
    _nameBackground->SetColor(settings.characterNameBackgroundColour);
}

void FullDialogView::Show() {
    BaseDialogView::Show();
    for (const CharacterDataView& place : _characterViews) {
        // The portraits keep their delays on the first line only; somebody who joins at a later
        // line comes in without waiting.
        place.view->ShowCharacter(!_isFirstDialogLine);
    }
}

void FullDialogView::Hide(bool instant) {
    for (const CharacterDataView& place : _characterViews) {
        place.view->Toggle(false, instant);
    }
    _skipButton->Toggle(false, instant);
    _quitButton->Toggle(false, instant);
    BaseDialogView::Hide(instant);
}

void DialogBannerView::VisitFields(engine::FieldBinder& binder) {
    VisibilityStateMachine::VisitFields(binder);
    BIND_FIELDS(binder, _title);
}

void DialogBannerView::ShowBanner(const Dialog& dialog) {
    // Show has to start from the hidden state, so that the banner plays again for each dialog and
    // OnShown tells the manager when to go on.
    HideInstant();
    _title->SetLocalizedString(dialog.GetBannerLocalization());
    _title->ApplyStyle(dialog.GetSettings().bannerTextStyle);
    Show();
}

} // namespace vtl
