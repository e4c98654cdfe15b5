#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Routine.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Core/HUD/HUDRegions.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/Islands/CinematicHUD.h"

namespace vtl {

class CameraAnimationBuilder;
class HUDRegionUpdater;
class IslandCameraOperatorView;
class IslandCinematic;
class IsometricGridView;

// On a building's view: its own animation introduces the island, and the camera follows a part of it.
class BuildingIslandCinematicView : public engine::Component {
public:
    FIELDS(engine::Component, _followTarget, _fromZoomLevel, _toZoomLevel, _tweener)

    CameraAnimationBuilder PlanFlight(const IslandCameraOperatorView& camera) const;
    void PlayAnimation() { _tweener->PlayFromStart(); }

private:
    engine::Ref<engine::SceneObject> _followTarget;
    ZoomLevel _fromZoomLevel = ZoomLevel::Max, _toZoomLevel = ZoomLevel::Center;
    engine::Ref<Tweener> _tweener;
};

// Flies the camera in when the player first sees an island. Meanwhile there is no HUD and no input.
class IslandCinematicView : public engine::Component {
public:
    struct Dependencies {
        IsometricGridView& gridView;
        CinematicHUD& cinematicHUD;
        HUDRegionUpdater& hudRegionUpdater;
        InputDisableRequestHandler& inputDisableRequestHandler;
        IslandCameraOperatorView& camera;
    };
    // The model has to outlive the view.
    void Initialize(IslandCinematic& cinematic, const Dependencies& dependencies);
    void OnIslandLoaded() { _isIslandLoaded = true; } // the flight waits for that

    engine::Event<bool> IsShowingCinematicChangedEvent;
    bool IsShowingCinematic() const { return _isShowingCinematic; }

protected:
    void OnDestroyed() override { GiveControlsBack(); }

private:
    void StartFlight() { StartRoutine(AnimationRoutine()); }
    engine::Routine AnimationRoutine();
    CameraAnimationBuilder PlanFlight() const;
    void SetShowing(bool isShowing);
    void GiveControlsBack();

    IslandCinematic* _cinematic = nullptr;
    engine::Ref<IsometricGridView> _gridView;
    engine::Ref<CinematicHUD> _cinematicHUD;
    engine::Ref<HUDRegionUpdater> _hudRegionUpdater;
    engine::Ref<InputDisableRequestHandler> _inputDisableRequestHandler;
    engine::Ref<IslandCameraOperatorView> _camera;

    const CinematicHUDRequest _bars{.animationType = CinematicAnimationType::Long, .showInstant = true};
    const HUDRegionHideRequest _hudRequest{HUDRegionHideRequestSource::IslandCinematic, HUDRegionFlags::All};
    InputLock _inputLock;
    bool _isIslandLoaded = false;
    bool _isShowingCinematic = false;
};

} // namespace vtl
