/*
 * Puts a character's picture into a view that can be shown and hidden. SetCharacter finds the
 * sprite for the type and leaves the mood to CharacterImage; ShowCharacter does the same before
 * Show, so the figure is right when it appears.
 */
#include "Views/UI/Characters/CharacterView.h"

#include "Views/UI/Characters/CharacterImage.h"
#include "Views/UI/Sprites/SpriteCollections.h"

namespace vtl {

void CharacterView::VisitFields(engine::FieldBinder& binder) {
    VisibilityStateMachine::VisitFields(binder);
    BIND_FIELDS(binder, _characterImage);
}

void CharacterView::SetCharacter(CharacterType type, CharacterMood mood) {
    _currentCharacterType = type;
    _characterImage->Show(CharacterSpriteAssetCollection::GetAsset(type), mood);
}

void CharacterView::ShowCharacter(CharacterType type, CharacterMood mood) {
    SetCharacter(type, mood);
    Show();
}

} // namespace vtl
