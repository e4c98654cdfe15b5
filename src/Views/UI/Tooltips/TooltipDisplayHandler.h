#pragma once

#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"

#include <memory>
#include <vector>

namespace vtl {

// Where the pointer points.
ENUM(TooltipDirection, Up, Down, Left, Right)

// A bubble that points at the place of its object, and closes by itself after a while. It keeps on the screen, lies
// above whatever is drawn with that object, and closes when another popup covers the one, or the part of the HUD, that
// it belongs to.
class TooltipDisplayHandler : public VisibilityStateMachine {
public:
    FIELDS(VisibilityStateMachine, _direction, _closeTooltipDelay, _anchorTransform, _layoutGroup, _pivotOffset,
           _pointerOffset, _image, _rightSprite, _upSprite)
    METHODS(VisibilityStateMachine, ToggleVisibility)

    void ToggleVisibility() { Toggle(!IsVisible()); }

    engine::Event<TooltipDisplayHandler&> TooltipOpenedEvent; // when it begins to open, and when it is open

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnStateChanged(VisibilityStatus status) override;
    void OnShown() override;

private:
    bool IsUpright() const { return _direction == TooltipDirection::Up || _direction == TooltipDirection::Down; }
    void Place(float pointerOffset);
    float FindOffsetOnScreen() const;
    engine::Routine CloseLater();

    TooltipDirection _direction = TooltipDirection::Up;
    float _closeTooltipDelay = 5; // seconds of real time; 0: never
    engine::Ref<engine::RectTransform> _anchorTransform;
    engine::Ref<engine::LayoutGroup> _layoutGroup;
    int _pivotOffset = 13;       // room for the pointer
    float _pointerOffset = 0.5f; // where it sits on its side, from the left or from the bottom, if there is room
    engine::Ref<engine::UIImage> _image;
    std::shared_ptr<const engine::Sprite> _rightSprite, _upSprite;
    engine::Routine _autoCloseRoutine;
};

// Tooltips of which only one is open at a time.
class TooltipDisplayGroup : public engine::Component {
public:
    FIELDS(engine::Component, _tooltipDisplayHandlers)

    void RegisterTooltip(TooltipDisplayHandler& handler);
    void DeregisterTooltip(TooltipDisplayHandler& handler);
    void CloseAllExcept(TooltipDisplayHandler& handler);
    void Clear();

protected:
    void OnCreated() override;

private:
    std::vector<engine::Ref<TooltipDisplayHandler>> _tooltipDisplayHandlers;
};

} // namespace vtl
