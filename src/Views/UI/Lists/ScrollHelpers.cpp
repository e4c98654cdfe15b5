/*
 * Holds helpers that tie other controls to a scroll view. The arrow and the dynamic scroll view
 * check each frame how much content is hidden, because sizes can change without a scroll event.
 * Animated scrolling converts an element's place to a normalized position and leaves the motion to
 * Scroll, while the slider and its scroll view pass values both ways.
 */
#include "Views/UI/Lists/ScrollHelpers.h"

#include "Views/UI/Lists/ScrollAnimation.h"

#include <algorithm>

namespace vtl {
namespace {

// How much of the content lies outside the viewport.
engine::Vector2 GetHiddenSize(const engine::ScrollRect& scrollRect) {
    return scrollRect.GetContent().GetSize() - scrollRect.GetViewport().GetSize();
}

} // namespace

void ScrollArrow::OnLateUpdate() {
    using enum ScrollArrowDirection;
    constexpr float Noticeable = 0.5f;
    const auto axis = _direction == Up || _direction == Down ? engine::Axis::Vertical : engine::Axis::Horizontal;
    const float hidden = At(GetHiddenSize(*_scrollRect), axis);
    const float position = _scrollRect->GetNormalizedPosition(axis);
    // Normalized positions count from the bottom and the left. With 400 hidden, an Up arrow at
    // 0.999 has only 0.4 ahead and disappears, so rounding at the end doesn't keep it lit.
    const float ahead = _direction == Up || _direction == Right ? 1 - position : position;
    _image->SetEnabled(hidden > 0 && ahead * hidden > Noticeable);
}

void DynamicScrollRect::OnLateUpdate() {
    ScrollRect::OnLateUpdate();
    if (!IsHorizontal() && !IsVertical()) {
        return;
    }
    const engine::Vector2 hidden = GetHiddenSize(*this);
    const bool isScrollable = (IsHorizontal() && hidden.x > 0) || (IsVertical() && hidden.y > 0);
    SetMovementType(isScrollable ? engine::MovementType::Elastic : engine::MovementType::Clamped);
    for (engine::Scrollbar* bar : {GetHorizontalScrollbar(), GetVerticalScrollbar()}) {
        if (bar) {
            bar->GetObject().SetActive(isScrollable);
        }
    }
    if (!isScrollable) {
        // Only x returns to 0; the vertical place is kept.
        GetContent().SetAnchoredPosition({0, GetContent().GetAnchoredPosition().y});
    }
}

void ScrollRectAnimations::ScrollToElement(const engine::RectTransform& element, float duration,
                                           engine::Callback<> onFinished) {
    const engine::Vector2 hidden = GetHiddenSize(*_scrollRect);
    engine::Vector2 place = element.GetAnchoredPosition();
    if (element.GetAnchorMin().y == 1) { // as in layout groups, which count downwards from the top
        // Turns a distance below the top into one from the bottom, as normalized positions need:
        // -100 with 400 hidden becomes 300, a share of 0.75.
        place.y += hidden.y;
    }
    const auto getShare = [](bool scrolls, float part, float all) {
        return scrolls && all > 0 ? std::clamp(part / all, 0.0f, 1.0f) : 0;
    };
    const engine::Vector2 target{getShare(_scrollRect->IsHorizontal(), place.x, hidden.x),
                                 getShare(_scrollRect->IsVertical(), place.y, hidden.y)};
    StopScrollRoutine();
    _scrollRoutine = Scroll(_scrollRect, {target, duration, std::move(onFinished), _animationCurve});
    StartRoutine(_scrollRoutine);
}

void SliderScrollBar::OnCreated() {
    _slider->ValueChangedEvent.Subscribe(this, &SliderScrollBar::OnSliderValueChanged);
    _scrollRect->ValueChangedEvent.Subscribe(this, &SliderScrollBar::OnScrollRectValueChanged);
}

void SliderScrollBar::UpdateSliderPositionWithoutNotify() {
    // Setting it without notice keeps a change from the scroll view from going back through
    // OnSliderValueChanged.
    _slider->SetValueWithoutNotify(_scrollRect->GetNormalizedPosition(GetAxis()));
}

void SliderScrollBar::OnSliderValueChanged(float) {
    _scrollRect->SetNormalizedPosition(GetAxis(), _slider->GetValue());
}

} // namespace vtl
