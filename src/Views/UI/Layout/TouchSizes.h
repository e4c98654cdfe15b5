#pragma once

#include "Engine/Interface/EventSystem.h"
#include "Views/UI/Layout/RootCanvas.h"

namespace vtl {

// Makes its own rectangle, which catches the touches for something small, as large as a fingertip.
class DPTarget final : public RootCanvasListener {
public:
    FIELDS(RootCanvasListener, _targetTransform, _maxSize)

private:
    void FitToCanvas() override;

    engine::OptionalRef<engine::RectTransform> _targetTransform; // by default its parent
    engine::Vector2 _maxSize{80, 80};
};

// Whether a finger is where it went down, but for its trembling. So long it can still become a long press, even if the
// ground follows it already.
bool IsResting(const engine::PointerEvent& event);

// A finger has to move equally far on every screen before it drags.
class DynamicDragThresholdEventSystem : public engine::EventSystem {
protected:
    void OnCreated() override;
};

} // namespace vtl
