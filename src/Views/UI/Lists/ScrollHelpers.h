#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/Slider.h"

namespace vtl {

ENUM(ScrollArrowDirection, Up, Down, Left, Right)

// Shows while there is more to see in its direction.
class ScrollArrow : public engine::Component {
public:
    FIELDS(engine::Component, _scrollRect, _image, _direction)

protected:
    // Also follows a list that rests because all of it fits, and so tells nobody of changes.
    void OnLateUpdate() override;

private:
    engine::Ref<engine::ScrollRect> _scrollRect;
    engine::Ref<engine::Graphic> _image;
    ScrollArrowDirection _direction = ScrollArrowDirection::Up;
};

// A scroll view that doesn't give way, and hides its bars, while all of its content can be seen.
class DynamicScrollRect : public engine::ScrollRect {
protected:
    void OnLateUpdate() override;
};

// Brings an element of a scroll view's content into sight.
class ScrollRectAnimations : public engine::Component {
public:
    FIELDS(engine::Component, _scrollRect, _animationCurve)

    // One that is stopped or replaced never calls back.
    void ScrollToElement(const engine::RectTransform& element, float duration, engine::Callback<> onFinished = {});
    void StopScrollRoutine() { StopRoutine(_scrollRoutine); }
    bool IsAnimating() const { return _scrollRoutine && !_scrollRoutine.IsOver(); }

private:
    engine::Ref<engine::ScrollRect> _scrollRect;
    engine::AnimationCurve _animationCurve = engine::AnimationCurve::EaseInOut(0, 0, 1, 1);
    engine::Routine _scrollRoutine;
};

// Lets a slider, whose handle keeps its size, serve as the bar of a scroll view.
class SliderScrollBar : public engine::Component {
public:
    FIELDS(engine::Component, _scrollRect, _slider, _isHorizontal)

    void UpdateSliderPositionWithoutNotify();

protected:
    void OnCreated() override;
    void OnEnabled() override { UpdateSliderPositionWithoutNotify(); }

private:
    engine::Axis GetAxis() const { return _isHorizontal ? engine::Axis::Horizontal : engine::Axis::Vertical; }
    void OnSliderValueChanged(float value);
    void OnScrollRectValueChanged(engine::Vector2) { UpdateSliderPositionWithoutNotify(); }

    engine::Ref<engine::ScrollRect> _scrollRect;
    engine::Ref<engine::Slider> _slider;
    bool _isHorizontal = false;
};

} // namespace vtl
