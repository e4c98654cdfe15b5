/*
 * Fits the scale of a root canvas to its camera's picture, again at every update, and limits it so
 * that the smallest width still has room in the safe area.
 */
#include "Engine/Interface/CanvasScaler.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <cmath>

namespace engine {

void CanvasScaler::Scale() {
    Canvas* canvas = GetCanvas();
    const Camera* camera = canvas && canvas->IsRoot() ? canvas->GetCamera() : nullptr;
    const Vector2 pixels = camera ? camera->GetPixelRect().GetSize() : Vector2();
    if (pixels.x >= 1 && pixels.y >= 1) {
        const float width = std::min(pixels.x, Application::Get().GetDevice().GetFacts().safeArea.width);
        canvas->SetScaleFactor(std::min(ChooseScaleFactor(pixels), width / _smallestWidth));
    }
}

float CanvasScaler::ChooseScaleFactor(Vector2 pixels) const {
    const float match = GetMatchWidthOrHeight();
    // Mixes the ratios as powers. A picture of 2560 by 720 for a design of 1280 by 720 gives 2 at
    // match 0, 1 at match 1 and about 1.41 halfway.
    return std::pow(pixels.x / _referenceSize.x, 1 - match) * std::pow(pixels.y / _referenceSize.y, match);
}

float CanvasScaler::GetMatchWidthOrHeight() const {
    return std::clamp(_matchWidthOrHeight, 0.0f, 1.0f);
}

} // namespace engine
