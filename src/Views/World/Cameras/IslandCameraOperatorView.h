#pragma once

#include "Engine/Graphics/Camera.h"
#include "Engine/Interface/Collider.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Views/World/Cameras/CameraOperatorView.h"

namespace engine {
struct PointerEvent;
} // namespace engine

namespace vtl {

class ExpansionManager;
class IslandInput;
struct IslandSetup;
struct PinchEventData;

// The camera that the player moves over an island. Its zoom is half the height of what is seen; fingers can stretch it
// beyond its limits, and it springs back.
class IslandCameraOperatorView : public CameraOperatorView {
public:
    FIELDS(CameraOperatorView, _cameraToOperate, _cameraBounds)

    static constexpr float MinZoom = 1000; // the widest view
    static constexpr float MaxZoom = 150;
    static constexpr float CenterZoom = (MaxZoom + MinZoom) / 3;

    struct Dependencies {
        const IslandSetup& setup;
        IslandCameraOperator& model;
        const ExpansionManager* expansions; // null where no land is sold
        const Timing& timing;
        InputDisableRequestHandler& inputDisableRequestHandler;
        IslandInput& islandInput;
        const engine::SceneObject& grid; // stands at the back corner of the tiles
    };
    void Initialize(const Dependencies& dependencies);

    engine::Camera& GetCameraToOperate() const { return *_cameraToOperate; }
    engine::Vector2 GetCenterPosition() const;
    engine::Vector2 GetPlayerPosition() const; // where the player last looked, or else the middle of the own land
    float GetZoomLevel(ZoomLevel level) const;

    // Both keep the view on the island's picture.
    engine::Vector2 GetCameraPosition() const override;
    void SetCameraPosition(engine::Vector2 position) override;
    float GetZoom() const override;
    void SetZoom(float zoom) override;
    void Move(engine::Vector2 delta);

    // The nearest from which all of a building can be seen between the bars, or at least its ground.
    engine::Vector2 GetNearestPositionFor(const engine::Rect& building) const;

    // Only between these two does the model hear where the player looks.
    void ShowEnterAnimation();
    void ShowEnterAnimation(CameraAnimationBuilder animation); // in place of the usual one
    void ShowExitAnimation();

protected:
    void HandleInput() override;
    void FinishFrame() override;
    engine::Vector2 ScaleVelocity(engine::Vector2 velocity) const override;

private:
    void OnPointerDown(engine::PointerEvent& event);
    void OnBeginPinch(const PinchEventData& event);
    void OnPinch(const PinchEventData& event);
    void OnEndPinch(const PinchEventData& event);
    void OnScrollTo(GridPoint target, ZoomLevel level, float duration);
    void OnScrollToExpansion(ExpansionBlock& block, ZoomLevel level, float duration);
    void OnScrollToClosestExpansion(ZoomLevel level, float duration);
    engine::Rect GetFreeView(float zoom) const; // from the camera's position
    void OnEntered(bool) { _isPlayingLoadingAnimation = false; }

    void GlideToTargets();
    void ResetPositionTarget();
    engine::Vector2 Restrict(engine::Vector2 position) const;
    float GetUnitsPerPixel() const;
    float GetWidestZoom() const; // that shows nothing beyond the picture
    engine::Vector2 ToWorld(GridPoint point) const;
    GridPoint GetPointUnderCamera() const;
    GridPoint GetInitialCameraPosition() const;

    engine::Ref<engine::Camera> _cameraToOperate;
    engine::Ref<engine::BoxCollider> _cameraBounds; // also catches the touches between the buildings

    engine::Ref<IslandCameraOperator> _model;
    engine::Ref<const ExpansionManager> _expansions;
    engine::Ref<const engine::SceneObject> _grid;
    GridPoint _gridMiddle;
    engine::Rect _bounds;

    bool _isPinching = false;
    float _pinchingOrthoSize = 0; // what the fingers ask for
    engine::Vector3 _pinchTarget, _pinchVelocity;
    bool _isPlayingLoadingAnimation = true;
};

} // namespace vtl
