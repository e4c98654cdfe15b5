#include "Views/UI/Characters/CharacterView.h"

#include "Engine/Interface/UIImage.h"
#include "Views/UI/Sprites/SpriteCollections.h"

namespace vtl {

void CharacterView::VisitFields(engine::FieldBinder& binder) {
    VisibilityStateMachine::VisitFields(binder);
    BIND_FIELDS(binder, _characterImage);
}

void CharacterView::SetCharacter(CharacterType type) {
    _currentCharacterType = type;
    _characterImage->SetSprite(CharacterSpriteAssetCollection::GetAsset(type));
}

void CharacterView::ShowCharacter(CharacterType type) {
    SetCharacter(type);
    Show();
}

} // namespace vtl
