#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/PointerEvents.h"

namespace engine {

ENUM(SelectionState, Normal, Pressed, Disabled)
ENUM(SelectableTransition, None, Tint, SpriteSwap)

// Something that can be used, and shows its state: the base of buttons and their like. Derived classes can add to how
// it looks in DoStateTransition.
class Selectable : public InterfaceElement,
                   public IPointerExitHandler,
                   public IPointerDownHandler,
                   public IPointerUpHandler,
                   public ISelectHandler {
public:
    FIELDS(InterfaceElement, _isInteractable, _transition, _pressedSprite, _pressedScale)

    // Its own flag, and what it comes to with the canvas groups above.
    bool IsInteractableItself() const { return _isInteractable; }
    void SetInteractable(bool interactable);
    virtual bool IsInteractable() const { return _isInteractable && _groupsAllowInteraction; }
    SelectionState GetState() const;

    void SetTransition(SelectableTransition transition) { _transition = transition; }
    void Select();
    bool IsInFront() const;                // whether a finger could get to its middle
    Selectable* FindNeighbourDown() const; // the nearest of those further down, or null

    void OnPointerExit(PointerEvent& event) override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnSelect() override {}
    void OnDeselect() override {}
    void OnCanvasGroupChanged() override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    // Comes with every change of state.
    virtual void DoStateTransition(SelectionState state, bool instant);
    void Refresh(bool instant = false);

private:
    Routine Squeeze(float goal);
    void SetSqueeze(float squeeze);

    bool _isInteractable = true;
    SelectableTransition _transition = SelectableTransition::Tint; // of the graphic beside it
    std::shared_ptr<const Sprite> _pressedSprite;
    float _pressedScale = 1; // how small it becomes under the finger

    std::shared_ptr<const Sprite> _normalSprite;
    bool _groupsAllowInteraction = true;
    bool _isPressed = false;
    float _squeeze = 1; // a share of its own scale, which others may change meanwhile
    Vector3 _ownScale, _squeezedScale;
    Routine _squeezing;
};

} // namespace engine
