#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Views/UI/Scenes/Loader.h"

namespace vtl {

// The plain loading screen. It appears behind a veil that comes and goes, and fades away at the end.
class VTLLoader : public Loader {
public:
    FIELDS(Loader, _canvasGroup, _crossFadeGroup, _fadeDuration, _fadeCurve)

protected:
    engine::Routine DoIntroAnimation() override;
    engine::Routine DoOutroAnimation() override;

private:
    engine::Routine Fade(engine::Ref<engine::CanvasGroup> group, bool appears);

    engine::Ref<engine::CanvasGroup> _canvasGroup;
    engine::Ref<engine::CanvasGroup> _crossFadeGroup;
    float _fadeDuration = 0.5f; // in seconds
    engine::AnimationCurve _fadeCurve = engine::AnimationCurve::EaseInOut(0, 0, 1, 1);
};

} // namespace vtl
