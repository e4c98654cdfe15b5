/*
 * Fades canvas groups frame by frame: the intro brings up a veil, sets the screen to full behind
 * it and takes the veil away, and the outro fades the screen itself.
 */
#include "Views/UI/Scenes/VTLLoader.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"

namespace vtl {

engine::Routine VTLLoader::DoIntroAnimation() {
    _canvasGroup->SetAlpha(0);
    co_yield Fade(_crossFadeGroup, true);
    _canvasGroup->SetAlpha(1);
    co_yield Fade(_crossFadeGroup, false);
}

engine::Routine VTLLoader::DoOutroAnimation() {
    return Fade(_canvasGroup, false);
}

engine::Routine VTLLoader::Fade(engine::Ref<engine::CanvasGroup> group, bool appears) {
    for (float time = 0; time < _fadeDuration;) {
        // Time moves on before the curve is read, so the last step may pass the end: 0.5 seconds
        // in steps of 0.2 give 0.4, 0.8 and 1.2.
        time += engine::Application::Get().GetTime().scaledDelta;
        const float share = _fadeCurve.Evaluate(time / _fadeDuration);
        group->SetAlpha(appears ? share : 1 - share);
        co_yield engine::NextFrame();
    }
}

} // namespace vtl
