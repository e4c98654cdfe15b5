#pragma once

#include "Engine/Base/Enum.h"

namespace engine {
class AnimationCurve;
}

namespace vtl {

ENUM(EaseType, OutSine, OutQuad, OutCubic, OutQuart, OutQuint, OutExpo, OutCirc, OutBack, OutElastic, OutBounce, InSine,
     InQuad, InCubic, InQuart, InQuint, InExpo, InCirc, InBack, InElastic, InBounce, InOutSine, InOutQuad, InOutCubic,
     InOutQuart, InOutQuint, InOutExpo, InOutCirc, InOutBack, InOutElastic, InOutBounce)

namespace EaseUtilities {

// The progress at a time from 0 to 1, which is clamped. The back and elastic eases overshoot on their way.
float GetEvaluatedTime(EaseType easeType, float normalizedTime);

} // namespace EaseUtilities

namespace CurveUtilities {

// Beyond 0 to 1 the curve repeats, goes back and forth or stays, as its wrap mode says.
float EvaluateCurve(const engine::AnimationCurve& curve, float normalizedTime);

} // namespace CurveUtilities

// Equal but for the rounding of floats.
bool IsApproximately(float a, float b);

} // namespace vtl
