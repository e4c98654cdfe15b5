#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/PointerEvents.h"

namespace engine {

ENUM(SelectionState, Normal, Highlighted, Pressed, Selected, Disabled)
ENUM(SelectableTransition, None, Tint, SpriteSwap)

// Something that can be used, and shows its state: the base of buttons and their like. Derived classes can add to how
// it looks in DoStateTransition.
class Selectable : public InterfaceElement,
                   public IPointerEnterHandler,
                   public IPointerExitHandler,
                   public IPointerDownHandler,
                   public IPointerUpHandler,
                   public ISelectHandler {
public:
    FIELDS(InterfaceElement, _isInteractable, _transition, _targetGraphic, _highlightedColor, _pressedColor,
           _selectedColor, _disabledColor, _highlightedSprite, _pressedSprite, _selectedSprite, _disabledSprite,
           _pressedScale)

    // Its own flag, and what it comes to with the canvas groups above.
    bool IsInteractableItself() const { return _isInteractable; }
    void SetInteractable(bool interactable);
    virtual bool IsInteractable() const { return _isInteractable && _groupsAllowInteraction; }
    SelectionState GetState() const;

    // By default the graphic beside it.
    Graphic* GetTargetGraphic() const;
    void SetTransition(SelectableTransition transition) { _transition = transition; }
    void Select();
    // The nearest other one in that direction, or null.
    Selectable* FindNeighbour(Vector2 direction) const;
    Selectable* FindNeighbourDown() const { return FindNeighbour({0, -1}); }

    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnSelect() override;
    void OnDeselect() override;
    void OnCanvasGroupChanged() override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    // Comes with every change of state.
    virtual void DoStateTransition(SelectionState state, bool instant);
    void Refresh(bool instant = false);

private:
    Color GetTint(SelectionState state) const;
    std::shared_ptr<const Sprite> GetSprite(SelectionState state) const;
    Routine Squeeze(float scale);

    bool _isInteractable = true;
    SelectableTransition _transition = SelectableTransition::Tint;
    OptionalRef<Graphic> _targetGraphic;
    Color _highlightedColor;
    Color _pressedColor{0.85f, 0.85f, 0.85f, 1};
    Color _selectedColor;
    Color _disabledColor{0.75f, 0.75f, 0.75f, 0.7f};
    std::shared_ptr<const Sprite> _highlightedSprite, _pressedSprite, _selectedSprite, _disabledSprite;
    float _pressedScale = 1; // how small it becomes under the finger

    std::shared_ptr<const Sprite> _normalSprite;
    bool _groupsAllowInteraction = true;
    bool _isHovered = false;
    bool _isPressed = false;
    bool _isSelected = false;
    Routine _squeeze;
};

} // namespace engine
