/*
 * Draws a bar as two masks, the fill and its background, and moves the fill over time. Setting and
 * animating both end in SetFillAmount, which stores the fraction, draws both masks and raises the
 * event. The state of an animation is kept apart from the routine that runs it, so a stopped
 * routine can be followed by a new one that goes on from the time already passed.
 */
#include "Views/UI/Bars/BaseProgressBar.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/SceneObjects/LayoutRectExtensions.h"

#include <algorithm>
#include <cmath>

namespace vtl {

void BaseProgressBar::ApplyStyle(ProgressBarType type) {
    const auto style = ProgressBarStyleSettingsAssetCollection::GetStyle(type);
    if (!style) {
        return;
    }
    // OnCreated applies _style, so clearing it keeps a style given before then from being
    // replaced.
    _style = ProgressBarType::None;
    _backgroundImage->SetSprite(style->backgroundSprite);
    _fillImage->SetSprite(style->fillSprite);
    _backgroundFillImage->SetSprite(style->fillSprite);
    for (const auto& text : _textElements) {
        text->ApplyStyle(style->textStyle);
    }
}

void BaseProgressBar::SetFill(float fraction, std::optional<float> background) {
    StopAnimateProgress();
    SetFillAmount(fraction, background.value_or(fraction));
}

void BaseProgressBar::SetFillAmount(float fraction, float background) {
    _currentPercentage = fraction;
    DrawFill(*_backgroundFillMask, background);
    DrawFill(*_fillMask, fraction);
    AnimationPercentageShownEvent.Raise(fraction);
}

void BaseProgressBar::DrawFill(engine::UIImage& mask, float fraction) const {
    const bool hasOffset = _startProgressOffset > 0 && _startProgressOffset < 1;
    // With an offset of 0.1, a fraction of 0 shows as 0.1, 0.5 as 0.55 and 1 as 1. An offset
    // outside the range between 0 and 1 has no effect.
    const float shown = hasOffset ? std::lerp(_startProgressOffset, 1.0f, fraction) : fraction;
    engine::RectTransform& rect = mask.GetRectTransform();
    // The way that is not in use is set to full, so that it does not cut the bar a second time.
    mask.SetFillAmount(_barType == BarType::MaskFill ? shown : 1);
    rect.SetAnchorMax({_barType == BarType::MaskFill ? 1 : shown, rect.GetAnchorMax().y});
    SetLeft(rect, 0);
}

void BaseProgressBar::AnimateFill(float from, float to, std::optional<float> background,
                                  AnimationProgressCallback callback) {
    // The duration follows the distance: from 0.2 to 0.6 at a speed of 5 takes 2 seconds. A bar
    // that is not active keeps the animation until it is enabled.
    _progressBarAnimation =
        std::make_shared<ProgressBarAnimation>(ProgressBarAnimation{.from = from,
                                                                    .to = to,
                                                                    .background = background.value_or(to),
                                                                    .duration = std::abs(to - from) * _animationSpeed,
                                                                    .callback = std::move(callback)});
    TryStartAnimation();
}

void BaseProgressBar::TryStartAnimation() {
    StopAnimateProgress();
    if (_progressBarAnimation && GetObject().IsActiveInHierarchy()) {
        _animationRoutine = Animate(_progressBarAnimation);
        StartRoutine(_animationRoutine);
    }
}

// The routine holds its own share of the animation, which must outlive the member being cleared
// below.
engine::Routine BaseProgressBar::Animate(std::shared_ptr<ProgressBarAnimation> animation) {
    const auto show = [&](float progress, bool isFinished) {
        // A curve may overshoot, so the fill is clamped, while the callback receives the progress
        // as it is.
        SetFillAmount(std::lerp(animation->from, animation->to, std::clamp(progress, 0.0f, 1.0f)),
                      animation->background);
        animation->callback(progress, isFinished);
    };
    // If there is no distance to cover, the duration is 0 and the bar finishes at once.
    while (animation->currentTime < animation->duration) {
        show(_animationCurve.Evaluate(animation->currentTime / animation->duration), false);
        co_yield engine::NextFrame();
        animation->currentTime += engine::Application::Get().GetTime().scaledDelta;
    }
    _progressBarAnimation = nullptr; // first: the last call may begin the next one
    show(1, true);
}

} // namespace vtl
