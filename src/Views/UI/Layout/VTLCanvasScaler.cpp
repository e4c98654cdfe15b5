#include "Views/UI/Layout/VTLCanvasScaler.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Utilities/VTLGameConstants.h"

#include <algorithm>
#include <cmath>

namespace vtl {

float VTLCanvasScaler::ChooseScaleFactor(engine::Vector2 pixels) const {
    const float dpi = VTLGameConstants::GetCurrentDPI();
    switch (_uiScaleMode) {
    case ScaleMode::ConstantPixelSize:
        return _scaleFactor;
    case ScaleMode::ConstantPhysicalSize:
        return dpi / _referenceDPI * _scaleFactor;
    case ScaleMode::ScaleWithScreenSize:
        return CanvasScaler::ChooseScaleFactor(pixels);
    case ScaleMode::ScaleWithDPIScreenSize:
        break;
    }
    const float inches = std::lerp(pixels.x, pixels.y, GetMatchWidthOrHeight()) / dpi;
    const float dampening = 1 - std::max(0.0f, inches - _largeScreenThresholdInches) * _largeScreenDampeningFactor;
    return std::max(_minimumCanvasScale, CanvasScaler::ChooseScaleFactor(pixels) * dampening);
}

// A canvas that is only hidden keeps its scale, so that nothing has to be laid out anew when it comes back.
void VTLCanvasScaler::OnDisabled() {
    if (engine::Canvas* canvas = GetObject().IsActiveInHierarchy() ? GetCanvas() : nullptr) {
        canvas->SetScaleFactor(1);
    }
}

} // namespace vtl
