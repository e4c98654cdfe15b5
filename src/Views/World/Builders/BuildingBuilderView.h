#pragma once

#include "Model/Core/HUD/HUDRegions.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/World/Builders/BuildingPreviewView.h"

#include <memory>

namespace vtl {

class BuildingBuilder;
class HUDRegionUpdater;
class IslandCameraOperatorView;

// Shows the preview of an island's building builder. Meanwhile nothing else on the island can be touched, and its icons
// are hidden; the camera stays free.
class BuildingBuilderView : public engine::Component {
public:
    FIELDS(engine::Component, _buildingPreviewTemplate)

    void Initialize(BuildingBuilder& builder, IsometricGridView& gridView, IslandCameraOperatorView& camera,
                    InputDisableRequestHandler& inputDisableRequestHandler, HUDRegionUpdater& hudRegionUpdater);

    engine::Event<BuildingPreview&> BuildCancelledEvent; // while its view is still there

    BuildingPreviewView* GetPreviewView() const { return _previewBuildingView.Get(); } // null while nothing is placed
    bool IsDraggingPreview() const { return _previewBuildingView && _previewBuildingView->IsDragging(); }

    // Moves the camera, and keeps the preview under that place of the screen.
    void Move(engine::Vector2 screenPosition, engine::Vector2 cameraDelta);
    // If the middle of the lot lies below this height of the screen, the camera glides until all of it lies above.
    void LiftPreviewAbove(float height);

private:
    void OnStartBuilding(const std::shared_ptr<BuildingPreview>& preview, bool moveCameraToTarget);
    void OnStopBuilding(const std::shared_ptr<BuildingPreview>& preview, bool animated);
    void OnFinishBuilding(AnyBuilding& building);
    void GoTo(const BuildingPreview& preview);
    void GoBackFrom(const BuildingPreview& preview);
    void GiveControlsBack();

    engine::Ref<engine::SceneObject> _buildingPreviewTemplate;

    engine::Ref<IsometricGridView> _gridView;
    engine::Ref<IslandCameraOperatorView> _camera;
    engine::Ref<InputDisableRequestHandler> _inputDisableRequestHandler;
    engine::Ref<HUDRegionUpdater> _hudRegionUpdater;
    InputLock _inputLock;
    const HUDRegionHideRequest _hudRequest{HUDRegionHideRequestSource::BuildingOrRoadEditMode,
                                           HUDRegionType::HUDIAPButtons};
    engine::Ref<BuildingPreviewView> _previewBuildingView;
    // Where a new building has appeared out of sight, and where the player looked before.
    GridIndex _farPlace = GridIndex::Invalid;
    engine::Vector2 _positionBefore;
};

} // namespace vtl
