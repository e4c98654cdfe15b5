#pragma once

#include "Engine/Interface/PointerModule.h"
#include "Views/World/Input/PinchEventData.h"

#include <memory>
#include <vector>

namespace vtl {

// Adds pinches to what pointers do. Stands beside the EventSystem.
class MultiTouchInputModule : public engine::PointerModule {
public:
    void Process() override;

    // When the player last touched, dragged or turned the wheel, in the application's unscaled seconds.
    double GetPreviousProcessedInputTime() const { return _previousProcessedInputTime; }

private:
    struct Finger {
        std::shared_ptr<engine::PointerEvent> pointer;
        engine::Vector2 place; // up to which its way has been told
    };
    struct VelocityMeasurement {
        engine::Vector2 position;
        double time = 0;
    };

    void ProcessMouse(const engine::Input& input);
    void UpdateMousePinch(engine::Vector2 position, float wheel);
    void PinchByWheel(engine::Vector2 position, float wheel);
    void BeginMousePinch(engine::Vector2 position);
    void ReleaseMousePinch(engine::Vector2 position);

    void ProcessTouch(const engine::Touch& touch);
    void DropLiftedFingers();
    void OnFingersChanged();
    void UpdateTouchPinch();
    void MeasureFingers();
    void MeasureVelocity();

    void Dispatch(void (IPinchHandler::*method)(const PinchEventData&));
    void NoteInput();

    PinchEventData _pinch;
    bool _isMousePinching = false;
    std::vector<Finger> _fingers;                   // of the pinch, as they joined
    std::vector<VelocityMeasurement> _measurements; // the latest last
    double _lastLift = 0;                           // of a finger that left others behind
    double _previousProcessedInputTime = 0;
};

} // namespace vtl
