/*
 * Passes the size of a canvas on to the listeners below it. RootCanvas raises its event when the
 * rounded size changes, and a listener subscribes to the nearest one above while it is enabled.
 */
#include "Views/UI/Layout/RootCanvas.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/SceneObject.h"

#include <cmath>
#include <utility>

namespace vtl {

float RootCanvas::GetScaleFactor() const {
    return GetCanvas() ? GetCanvas()->GetScaleFactor() : 1;
}

void RootCanvas::OnRectResized() {
    const auto [width, height] = GetRectTransform().GetSize();
    const engine::Vector2 size{std::nearbyint(width), std::nearbyint(height)};
    // The new size is stored before the event, so listeners that ask for it get the current one. A
    // change from 1080.2 to 1079.8 rounds to the same 1080 and raises nothing.
    if (std::exchange(_canvasSize, size) != size) {
        SizeChangedEvent.Raise();
    }
}

void RootCanvasListener::OnEnabled() {
    _rootCanvas = GetObject().GetComponentInParents<RootCanvas>();
    if (_rootCanvas) {
        _rootCanvas->SizeChangedEvent.Subscribe(this, &RootCanvasListener::FitToCanvas);
    }
    // This runs without a root canvas too, so overrides have to cope with null.
    FitToCanvas();
}

void RootCanvasListener::OnDisabled() {
    if (const auto canvas = std::exchange(_rootCanvas, nullptr)) {
        canvas->SizeChangedEvent.Unsubscribe(this, &RootCanvasListener::FitToCanvas);
    }
}

} // namespace vtl
