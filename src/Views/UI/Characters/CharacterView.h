/*
 * Shows and hides one figure and remembers whose it is. SetCharacter changes the figure without
 * showing the view, while ShowCharacter does both.
 */
#pragma once

#include "Model/Core/Dialogs/CharacterMood.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"

namespace vtl {

class CharacterImage;

// Somebody who steps in to say something.
class CharacterView : public VisibilityStateMachine {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void SetCharacter(CharacterType type, CharacterMood mood = CharacterMood::Glad);
    void ShowCharacter(CharacterType type, CharacterMood mood = CharacterMood::Glad);
    CharacterType GetCurrentCharacterType() const { return _currentCharacterType; }

private:
    engine::Ref<CharacterImage> _characterImage;
    // GetCurrentCharacterType gives this value before the first SetCharacter too, when the view
    // hasn't yet passed on a picture.
    CharacterType _currentCharacterType = CharacterType::Jane;
};

} // namespace vtl
