#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Base/Event.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Views/UI/Text/VTLText.h"

#include <memory>
#include <optional>
#include <vector>

namespace vtl {

struct ProgressBarStyleSettings {
    std::shared_ptr<const engine::Sprite> backgroundSprite, fillSprite;
    TextStyleType textStyle = TextStyleType::None;

    RECORD_FIELDS(backgroundSprite, fillSprite, textStyle)
};

struct ProgressBarStyleSettingsAssetCollection
    : AssetCollection<ProgressBarStyleSettingsAssetCollection, ProgressBarType, ProgressBarStyleSettings> {
    static constexpr auto File = "ui/progress-bars";
};

// What shows the fraction: how much of the mask's image is filled, or how far its rectangle reaches.
ENUM(BarType, MaskFill, TransformAnchor)

// A bar with a fill, and a paler one behind it for what is about to be reached. Fractions run from 0 to 1.
class BaseProgressBar : public engine::Component {
public:
    using AnimationProgressCallback = engine::Callback<float, bool>; // how far it is, and whether it has ended

    FIELDS(engine::Component, _style, _textElements, _barType, _startProgressOffset, _animationCurve, _animationSpeed,
           _backgroundImage, _fillMask, _fillImage, _backgroundFillMask, _backgroundFillImage)

    void ApplyStyle(ProgressBarType type); // None changes nothing
    float GetCurrentPercentage() const { return _currentPercentage; }
    // Where it is. It goes on when the bar is switched on the next time.
    void StopAnimateProgress() { StopRoutine(_animationRoutine); }

    engine::Event<float> AnimationPercentageShownEvent;

protected:
    void OnCreated() override { ApplyStyle(_style); }
    void OnEnabled() override { TryStartAnimation(); }

    // Without a fraction for the background it shows the same as the fill, or its goal.
    void SetFill(float fraction, std::optional<float> background);
    void AnimateFill(float from, float to, std::optional<float> background, AnimationProgressCallback callback);

private:
    struct ProgressBarAnimation {
        float from = 0, to = 0, background = 0;
        float duration = 0, currentTime = 0;
        AnimationProgressCallback callback;
    };

    void SetFillAmount(float fraction, float background);
    void DrawFill(engine::UIImage& mask, float fraction) const;
    void TryStartAnimation();
    engine::Routine Animate(std::shared_ptr<ProgressBarAnimation> animation);

    ProgressBarType _style = ProgressBarType::None; // unless the code gives one first
    std::vector<engine::Ref<VTLText>> _textElements;
    BarType _barType = BarType::TransformAnchor;
    float _startProgressOffset = 0; // so much always shows as filled
    engine::AnimationCurve _animationCurve = engine::AnimationCurve::Linear(0, 0, 1, 1);
    float _animationSpeed = 5; // seconds for the whole bar
    engine::Ref<engine::UIImage> _backgroundImage, _fillMask, _fillImage, _backgroundFillMask, _backgroundFillImage;

    float _currentPercentage = 0;
    std::shared_ptr<ProgressBarAnimation> _progressBarAnimation;
    engine::Routine _animationRoutine;
};

} // namespace vtl
