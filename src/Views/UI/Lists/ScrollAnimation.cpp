/*
 * Moves a scroll view one step per frame, then calls back once it stands on its target.
 */
#include "Views/UI/Lists/ScrollAnimation.h"

#include "Engine/Interface/ScrollRect.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"

#include <algorithm>

namespace vtl {

engine::Routine Scroll(engine::Ref<engine::ScrollRect> scrollRect, ScrollAnimation animation) {
    const engine::Vector2 start = scrollRect->GetNormalizedPosition();
    const auto moveTo = [&](engine::Vector2 position) {
        // Cleared in each step, or inertia would move the view as well.
        scrollRect->SetVelocity({});
        scrollRect->SetNormalizedPosition(position);
    };
    for (float time = 0; time < animation.duration;) {
        time += engine::Application::Get().GetTime().scaledDelta;
        // The last frame may overshoot the duration, and a curve may leave 0 to 1; neither passes
        // the target.
        const float share = std::clamp(animation.curve.Evaluate(time / animation.duration), 0.0f, 1.0f);
        moveTo(start + (animation.target - start) * share);
        co_yield engine::NextFrame();
    }
    moveTo(animation.target);
    animation.finished();
}

} // namespace vtl
