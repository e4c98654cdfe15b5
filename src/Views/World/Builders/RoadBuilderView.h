#pragma once

#include "Foundation/Grid/GridIndex.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/World/Input/IslandInput.h"

#include <memory>
#include <unordered_map>

namespace engine {
class Camera;
}

namespace vtl {

class GridTileView;
class InputFilters;
class IsometricGridView;
class PopupManagerView;
class RoadBuilder;
class RoadBuilderProcess;
class RoadPreview;
class RoadPreviewView;

// Shows the drafts while the player draws roads, and turns touches into them: a tap lays, turns or takes away a tile;
// a finger that rests for a moment draws from then on, instead of moving the camera.
class RoadBuilderView : public engine::Component, public IIslandPointerHandler {
public:
    static constexpr float LongPressDelay = 0.35f; // in seconds

    FIELDS(engine::Component, _roadPreviewViewTemplate)

    struct Dependencies {
        const InputFilters& inputFilters;
        const PopupManagerView& popupManagerView;
        IsometricGridView& gridView;
        const engine::Camera& camera;
        IslandInput& islandInput;
        InputDisableRequestHandler& inputDisableRequestHandler;
    };
    void Initialize(RoadBuilder& builder, const Dependencies& dependencies);

    IslandPointerHandlerPriority GetPriority() const override { return IslandPointerHandlerPriority::RoadBuilder; }
    bool AllowWhileBlocked() const override { return true; }
    bool HandlePointerClick(engine::PointerEvent& event) override;
    bool HandlePointerDown(engine::PointerEvent& event) override;
    bool HandlePointerUp(engine::PointerEvent& event) override;
    bool HandleDrag(engine::PointerEvent& event) override;

private:
    bool TakesInput() const;
    bool IsStray(const engine::PointerEvent& event) const;
    GridIndex GetTile(const engine::PointerEvent& event) const;
    GridIndex FollowTo(const engine::PointerEvent& event) const;
    bool CanEdit(GridIndex tile) const;
    void StopResting();
    void OnLongPressed();
    void CancelLongPress();
    void DrawOnto(GridIndex tile);

    void OnProcessStarted(const std::shared_ptr<RoadBuilderProcess>& process);
    void OnProcessEnded();
    void OnDestroyed() override { ShowTilesAgain(); }
    void ShowTilesAgain();
    void AddView(RoadPreview& preview, bool animated);
    void OnRoadPreviewAdded(GridIndex index, const std::shared_ptr<RoadPreview>& preview);
    void OnRoadPreviewRemoved(GridIndex index, const std::shared_ptr<RoadPreview>& preview);
    void OnDraggingChanged(bool isDragging);

    engine::Ref<engine::SceneObject> _roadPreviewViewTemplate;

    const InputFilters* _inputFilters = nullptr;
    engine::Ref<const PopupManagerView> _popupManagerView;
    engine::Ref<IsometricGridView> _gridView;
    engine::Ref<const engine::Camera> _camera;
    engine::Ref<InputDisableRequestHandler> _inputDisableRequestHandler;
    InputLock _inputLock, _cameraLock;
    bool _hidesTiles = false; // which the player hasn't done
    engine::Ref<GridTileView> _targetView;
    std::shared_ptr<RoadBuilderProcess> _currentProcess;
    std::unordered_map<GridIndex, engine::Ref<RoadPreviewView>> _roadPreviews;
    std::int64_t _drawingPointerId = 0;
    GridIndex _previousDragIndex; // at first where the finger went down
    GridIndex _lastStep;          // zero until it has left that tile
    bool _hasLaidFirst = false;   // a new road on that tile
};

} // namespace vtl
