#pragma once

#include "Engine/Graphics/Camera.h"
#include "Engine/Interface/Collider.h"
#include "Views/World/Cameras/CameraOperatorView.h"

#include <functional>
#include <span>
#include <vector>

namespace engine {
struct Touch;
} // namespace engine

namespace vtl {

// The map can be dragged by the interface elements on and below an object that has this.
class DraggableWorldMap : public engine::Component {};

// The perspective camera over the world map, which lies at z = 0. Its zoom is its distance from the map. It reads
// fingers and mouse itself, and leaves alone what began on the interface.
class WorldMapCameraOperatorView : public CameraOperatorView {
public:
    FIELDS(CameraOperatorView, _cameraToOperate, _cameraPan, _cameraZ, _cameraBounds)

    // Fingers reach the hard limits; let go, it springs back into the soft ones.
    static constexpr float MinZoom = 2500, SoftMinZoom = 2000, SoftCenterZoom = 1400, SoftMaxZoom = 800, MaxZoom = 600;

    void Initialize(const Timing& timing, InputDisableRequestHandler& inputDisableRequestHandler);

    engine::Camera& GetCameraToOperate() const { return *_cameraToOperate; }
    // The player drags or pinches: letting go over an island is no tap.
    bool IsInteracting() const { return _isInteracting; }
    // Without a duration it is there at once, and keeps its zoom.
    void ScrollToObject(const engine::SceneObject& object, float duration);

    engine::Vector2 GetCameraPosition() const override;
    void SetCameraPosition(engine::Vector2 position) override;
    float GetZoom() const override;
    void SetZoom(float zoom) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void HandleInput() override;
    void FinishFrame() override;
    engine::Vector2 ScaleVelocity(engine::Vector2 velocity) const override { return velocity; }
    void OnInputDisabled() override { ForgetGesture(); }

private:
    void HandleTouches(std::span<const engine::Touch> touches);
    void HandleMouse();
    void Press(engine::Vector2 position);
    void Drag(engine::Vector2 position, bool isPress);
    void PinchZoom(engine::Vector2 first, engine::Vector2 second);
    void KeepInPlace(engine::Vector2 position, const std::function<void()>& zoom);
    void Release();
    void ForgetGesture();

    std::optional<engine::Vector2> Raycast(engine::Vector2 screenPosition) const;
    void RestrictCameraBounds();
    void RestrictCameraZoom();

    engine::Ref<engine::Camera> _cameraToOperate;
    engine::Ref<engine::SceneObject> _cameraPan, _cameraZ; // the second below the first, the camera on or below it
    engine::Ref<engine::Collider> _cameraBounds;

    bool _isInteracting = false;
    bool _startedClickingOnUI = false;
    float _totalFingerDragDistance = 0; // in pixels
    std::vector<engine::Vector2> _previousTouches;
    double _lastLift = 0;                          // of a finger that left others behind
    std::optional<engine::Vector2> _wheelPosition; // while the zoom glides on from there
    std::optional<engine::Vector2> _previousDragPosition;
    std::vector<engine::Vector2> _velocitySamples; // in the world, for a second
};

} // namespace vtl
