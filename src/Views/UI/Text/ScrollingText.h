#pragma once

#include "Engine/Interface/RectMask.h"

namespace vtl {

// Slides what is longer than its view to and fro, with a pause at each end.
class ScrollingText : public engine::Component {
public:
    FIELDS(engine::Component, _view, _content, _scrollSpeed, _pauseDuration, _direction, _textMask)

    bool ShouldScroll() const { return GetOverflow() > 0; }
    void StartScrolling();
    void StopScrolling();

protected:
    void OnEnabled() override { Refresh(); }
    void OnDisabled() override { StopScrolling(); }
    void OnLateUpdate() override;

private:
    float GetOverflow() const { return At(_content->GetSize() - _view->GetSize(), _direction); }
    void Refresh();
    void MoveTo(float place);
    engine::Routine Slide();

    engine::Ref<engine::RectTransform> _view, _content;
    float _scrollSpeed = 10; // units a second
    float _pauseDuration = 2;
    engine::Axis _direction = engine::Axis::Horizontal;
    engine::OptionalRef<engine::RectMask> _textMask; // on only while it slides

    float _overflow = 0;
    engine::Routine _scrollRoutine;
};

} // namespace vtl
