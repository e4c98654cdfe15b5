/*
 * Slides content that is longer than its view back and forth along one axis. The routine works out
 * its path and duration once, so OnLateUpdate watches the overflow and has Refresh start it anew,
 * or stop it, when the sizes change.
 */
#include "Views/UI/Text/ScrollingText.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace vtl {

void ScrollingText::OnLateUpdate() {
    constexpr float Noticeable = 0.001f;
    if (std::abs(GetOverflow() - _overflow) > Noticeable) {
        Refresh();
    }
}

void ScrollingText::Refresh() {
    _overflow = GetOverflow();
    ShouldScroll() ? StartScrolling() : StopScrolling();
}

void ScrollingText::StartScrolling() {
    // Ends the routine that may still run, or two of them would move the same content.
    StopScrolling();
    if (_textMask) {
        _textMask->SetEnabled(true);
    }
    _scrollRoutine = Slide();
    StartRoutine(_scrollRoutine);
}

void ScrollingText::StopScrolling() {
    if (const auto routine = std::exchange(_scrollRoutine, {}); routine && _content) {
        StopRoutine(routine);
        MoveTo(0);
    }
    if (_textMask) {
        _textMask->SetEnabled(false);
    }
}

void ScrollingText::MoveTo(float place) {
    engine::Vector2 position = _content->GetAnchoredPosition();
    At(position, _direction) = place;
    _content->SetAnchoredPosition(position);
}

engine::Routine ScrollingText::Slide() {
    const float duration = GetOverflow() / _scrollSpeed;
    // With an overflow of 100, a pivot of 0.5 goes from 50 to -50 and a pivot of 0 from 0 to -100.
    float from = GetOverflow() * At(_content->GetPivot(), _direction), to = from - GetOverflow();
    for (;; std::swap(from, to)) {
        for (float time = 0; time < duration; time += engine::Application::Get().GetTime().scaledDelta) {
            MoveTo(std::lerp(from, to, time / duration));
            co_yield engine::NextFrame();
        }
        // The steps end short of the goal, so the exact place is set before the pause.
        MoveTo(to);
        co_yield engine::Seconds(_pauseDuration);
    }
}

} // namespace vtl
