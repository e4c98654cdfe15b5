#include "Views/UI/Layout/TouchSizes.h"

#include "Foundation/Utilities/VTLGameConstants.h"

#include <algorithm>
#include <cmath>

namespace vtl {
namespace {

// Sizes for fingers are given in pixels of a screen of this density.
constexpr float ReferenceScreenDPI = 160;

float ToPixels(float size) {
    const float pixels = VTLGameConstants::GetCurrentDPI() * size / ReferenceScreenDPI;
    return std::isfinite(pixels) ? std::max(size, pixels) : size;
}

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

bool IsResting(const engine::PointerEvent& event) {
    constexpr float Trembling = 15;
    return (event.position - event.pressPosition).GetLength() <= ToPixels(Trembling);
}

void DynamicDragThresholdEventSystem::OnCreated() {
    constexpr float Slip = 8; // of an ordinary tap
    SetDragThreshold(int(ToPixels(Slip)));
}

} // namespace vtl
