#pragma once

#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"

namespace engine {
class UIImage;
}

namespace vtl {

// Somebody who steps in to say something.
class CharacterView : public VisibilityStateMachine {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void SetCharacter(CharacterType type);
    void ShowCharacter(CharacterType type);
    CharacterType GetCurrentCharacterType() const { return _currentCharacterType; }

private:
    engine::Ref<engine::UIImage> _characterImage;
    CharacterType _currentCharacterType = CharacterType::Jane;
};

} // namespace vtl
