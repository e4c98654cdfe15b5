#pragma once

#include "Engine/Interface/RectTransform.h"
#include "Engine/Interface/UIImage.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Text/VTLText.h"

#include <memory>

namespace vtl {

class AnyBuilding;
class GameAnimationQueue;

// Move, store and demolish. What the building never allows is hidden, what it doesn't allow now is grey.
class BuildingPopupButtonsContent : public engine::Component {
public:
    FIELDS(engine::Component, _moveButton, _warehouseButton, _demolishButton)

    void Show(const AnyBuilding* building); // hidden without one

    engine::RectTransform& GetWarehouseButtonTutorialMask() const { return _warehouseButton->GetRectTransform(); }

private:
    engine::Ref<VTLButton> _moveButton, _warehouseButton, _demolishButton;
};

// Says that a building lacks its road or stands on locked land, and leads the player to the remedy.
class BuildingPopupWarningContent : public engine::Component {
public:
    FIELDS(engine::Component, _icon, _text, _lockSprite)
    METHODS(engine::Component, OnShowMeClicked)

    void Initialize(GameAnimationQueue& animations) { _animations = &animations; }
    bool TryShow(std::shared_ptr<AnyBuilding> building); // which may be null

private:
    void OnShowMeClicked();

    engine::Ref<engine::UIImage> _icon;
    engine::Ref<VTLText> _text;
    std::shared_ptr<const engine::Sprite> _lockSprite;

    GameAnimationQueue* _animations = nullptr;
    std::shared_ptr<AnyBuilding> _building;
};

} // namespace vtl
