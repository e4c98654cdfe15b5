#include "Views/UI/Layout/TouchSizes.h"

#include "Foundation/Utilities/VTLGameConstants.h"

#include <algorithm>
#include <cmath>

namespace vtl {
namespace {

// Sizes for fingers are given in pixels of a screen of this density.
constexpr float ReferenceScreenDPI = 160;

} // namespace

void DPTarget::FitToCanvas() {
    constexpr float MinimumDP = 48;
    const engine::RectTransform* target = _targetTransform ? _targetTransform.Get() : GetRectTransform().GetParent();
    if (!GetRootCanvas() || !target) {
        return;
    }
    const float pixels = VTLGameConstants::GetCurrentDPI() * MinimumDP / ReferenceScreenDPI;
    const float wanted = pixels / GetRootCanvas()->GetScaleFactor();
    // Never smaller than what the player sees.
    const engine::Vector2 seen = target->GetSize();
    GetRectTransform().SetSizeDelta(
        {std::max(seen.x, std::min(wanted, _maxSize.x)), std::max(seen.y, std::min(wanted, _maxSize.y))});
}

void DynamicDragThresholdEventSystem::OnCreated() {
    constexpr int DefaultPixelDragThreshold = 5;
    const float pixels = VTLGameConstants::GetCurrentDPI() * DefaultPixelDragThreshold / ReferenceScreenDPI;
    SetDragThreshold(std::max(DefaultPixelDragThreshold, std::isfinite(pixels) ? int(pixels) : 0));
}

} // namespace vtl
