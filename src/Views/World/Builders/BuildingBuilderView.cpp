/*
 * Turns the builder's start, stop and finish events into a preview view on the grid, together with
 * an input lock, a request to hide part of the HUD and some camera moves. One preview view is held
 * at a time. Stopping and finishing both take it out of the member first, then let it play its own
 * exit, and give the controls back. For a new building that appears far away, the camera's old
 * position is remembered in case it is cancelled there.
 */
#include "Views/World/Builders/BuildingBuilderView.h"

#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Grid/IsometricGridView.h"

#include <utility>

namespace vtl {
namespace {

constexpr float ScrollSeconds = 0.6f;

} // namespace

void BuildingBuilderView::Initialize(BuildingBuilder& builder, IsometricGridView& gridView,
                                     IslandCameraOperatorView& camera,
                                     InputDisableRequestHandler& inputDisableRequestHandler,
                                     HUDRegionUpdater& hudRegionUpdater) {
    _gridView = &gridView;
    _camera = &camera;
    _inputDisableRequestHandler = &inputDisableRequestHandler;
    _hudRegionUpdater = &hudRegionUpdater;
    builder.StartBuildingEvent.Subscribe(this, &BuildingBuilderView::OnStartBuilding);
    builder.StopBuildingEvent.Subscribe(this, &BuildingBuilderView::OnStopBuilding);
    builder.FinishBuildingEvent.Subscribe(this, &BuildingBuilderView::OnFinishBuilding);
    // The builder may have started before this view subscribed, so that event is made up for here,
    // without moving the camera.
    if (builder.IsActive()) {
        OnStartBuilding(builder.GetBuildingPreview(), false);
    }
}

void BuildingBuilderView::Move(engine::Vector2 screenPosition, engine::Vector2 cameraDelta) {
    _camera->Move(cameraDelta);
    _previewBuildingView->FollowPointer(screenPosition);
}

void BuildingBuilderView::LiftPreviewAbove(float height) {
    const engine::Camera& camera = _camera->GetCameraToOperate();
    const float edge = camera.ScreenToWorld({0, height}).y;
    if (_previewBuildingView->GetCenter().y < edge) {
        const float foot = _previewBuildingView->GetTransform().GetPosition().y;
        // With the edge at 100 and the lot's lowest corner at 40, the camera goes down by 60,
        // which raises that corner to the edge.
        _camera->ScrollTo(std::nullopt, _camera->GetCameraPosition() + engine::Vector2{0, foot - edge}, 0.3f, true);
    }
}

void BuildingBuilderView::OnStartBuilding(const std::shared_ptr<BuildingPreview>& preview, bool moveCameraToTarget) {
    if (_previewBuildingView) { // what it stood for went to the warehouse instead
        _previewBuildingView->CancelPreview(false);
    }
    _inputLock = _inputDisableRequestHandler->Lock({InputDisableRequestSource::BuildingBuilder,
                                                    InputHandlerFlags::IslandInput | InputHandlerFlags::IslandOverlay});
    _hudRegionUpdater->RequestHide(_hudRequest, false);

    // Placed under the grid's object, because the preview sets its local position in the grid's
    // coordinates.
    auto& object = Instantiate(*_buildingPreviewTemplate, _gridView->GetObject());
    _previewBuildingView = object.GetComponent<BuildingPreviewView>();
    _previewBuildingView->Initialize(preview, *_gridView, _camera->GetCameraToOperate(), *_inputDisableRequestHandler);
    _farPlace = GridIndex::Invalid;
    if (moveCameraToTarget) {
        GoTo(*preview);
    }
}

// No further than it takes, so that what stands around it stays in sight, too.
void BuildingBuilderView::GoTo(const BuildingPreview& preview) {
    const engine::Vector2 from = _camera->GetCameraPosition();
    const engine::Vector2 to = _camera->GetNearestPositionFor(_previewBuildingView->GetBounds());
    // A building that already stands on the island gets no way back, and neither does a short
    // trip. The distance is measured against the zoom.
    if (!preview.GetOriginalBuilding() && (to - from).GetLength() > _camera->GetZoom()) {
        _farPlace = preview.GetArea().index;
        _positionBefore = from;
    }
    _camera->ScrollTo(std::nullopt, to, ScrollSeconds, true);
}

// Unless the player has dragged it.
void BuildingBuilderView::GoBackFrom(const BuildingPreview& preview) {
    // The place is forgotten whether or not it matches, so that one trip leads to one return at
    // most.
    if (preview.GetArea().index == std::exchange(_farPlace, GridIndex::Invalid)) {
        _camera->ScrollTo(std::nullopt, _positionBefore, ScrollSeconds, true);
    }
}

void BuildingBuilderView::OnStopBuilding(const std::shared_ptr<BuildingPreview>& preview, bool animated) {
    if (const auto view = std::exchange(_previewBuildingView, nullptr)) {
        // Raised before CancelPreview(), which may destroy the view at once. GetPreviewView()
        // already gives null here, since the member has been emptied.
        BuildCancelledEvent.Raise(*preview);
        view->CancelPreview(animated);
        GoBackFrom(*preview);
    }
    GiveControlsBack();
}

void BuildingBuilderView::OnFinishBuilding(AnyBuilding& building) {
    // Giving the controls back here would unlock the island under the preview that is still being
    // placed.
    if (_previewBuildingView && !_previewBuildingView->Shows(building)) {
        return; // it was paid late, and the player is placing another one by now
    }
    if (const auto view = std::exchange(_previewBuildingView, nullptr)) {
        view->PlaceBuilding(building);
    }
    GiveControlsBack();
}

void BuildingBuilderView::GiveControlsBack() {
    _inputLock = nullptr;
    _hudRegionUpdater->RequestShow(_hudRequest, false);
}

} // namespace vtl
