#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Base/Callback.h"
#include "Engine/Base/Math.h"
#include "Engine/Base/Ref.h"
#include "Engine/Scene/Routine.h"

namespace engine {
class ScrollRect;
} // namespace engine

namespace vtl {

// Moves a scroll view from where it is to a normalized position, in scaled time.
struct ScrollAnimation {
    engine::Vector2 target;
    float duration = 0; // without any it ends in its first step
    engine::Callback<> finished;
    engine::AnimationCurve curve = engine::AnimationCurve::Linear(0, 0, 1, 1);
};

// For a component on or above the scroll view to host.
engine::Routine Scroll(engine::Ref<engine::ScrollRect> scrollRect, ScrollAnimation animation);

} // namespace vtl
