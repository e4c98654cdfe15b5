/*
 * Turns taps and drags into changes of the running road builder process and shows its previews as
 * views. A press starts a wait; once that runs out, the process is dragging and pointer moves lay
 * road tile by tile, while a short press can end in a click that edits one tile. The input code
 * doesn't touch the views itself: they follow the added and removed events of the process. The
 * start of a process sets up views, subscriptions and locks, and its end undoes them.
 */
#include "Views/World/Builders/RoadBuilderView.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Routines/ActionInvoker.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Roads/IRoadBuilderInputFilter.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Roads/RoadPreview.h"
#include "Model/World/Roads/RoadSelectionPopupRequest.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Layout/TouchSizes.h"
#include "Views/UI/Popups/PopupManagerView.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Roads/RoadPreviewView.h"
#include "Views/World/Tiles/GridTileView.h"

#include <cmath>
#include <cstdlib>
#include <utility>

namespace vtl {

namespace {

// The neighbour that lies most nearly on the way.
GridIndex StepTowards(GridIndex from, GridIndex to) {
    const GridIndex way = to - from;
    // On a tie it goes along u. From (0, 0) to (3, -2) the steps lead over (1, 0), (2, 0), (2, -1)
    // and (3, -1). The two tiles must differ, or it would step away from the goal.
    return std::abs(way.u) >= std::abs(way.v) ? from.WithOffset(way.u > 0 ? 1 : -1, 0)
                                              : from.WithOffset(0, way.v > 0 ? 1 : -1);
}

} // namespace

void RoadBuilderView::Initialize(RoadBuilder& builder, const Dependencies& dependencies) {
    _inputFilters = &dependencies.inputFilters;
    _popupManagerView = &dependencies.popupManagerView;
    _gridView = &dependencies.gridView;
    _camera = &dependencies.camera;
    _inputDisableRequestHandler = &dependencies.inputDisableRequestHandler;
    dependencies.islandInput.RegisterPointerHandler(this);
    builder.ProcessStartedEvent.Subscribe(this, &RoadBuilderView::OnProcessStarted);
    builder.ProcessEndedEvent.Subscribe(this, &RoadBuilderView::OnProcessEnded);
    // A process that began before the subscription has already sent its event, so it is taken up
    // here.
    if (builder.GetCurrentProcess()) {
        OnProcessStarted(builder.GetCurrentProcess());
    }
}

bool RoadBuilderView::TakesInput() const {
    // Another popup on top of the road selection pauses the input, though the process goes on. The
    // methods that call CanEdit rely on the check for a process, as CanEdit uses it unchecked.
    return _currentProcess && std::dynamic_pointer_cast<RoadSelectionPopupRequest>(
                                  _popupManagerView->GetPopupManager().GetTopPopupRequest());
}

// While one finger draws, all others mean nothing.
bool RoadBuilderView::IsStray(const engine::PointerEvent& event) const {
    return _currentProcess && _currentProcess->IsDragging() && event.pointerId != _drawingPointerId;
}

// Not from what the pointer hits: a drag may pass over the interface.
GridIndex RoadBuilderView::GetTile(const engine::PointerEvent& event) const {
    return _gridView->WorldPositionToGridIndex(_camera->ScreenToWorld(event.position));
}

// The tile to draw onto next. A trembling finger doesn't leave the row that it draws for the edge of another one.
GridIndex RoadBuilderView::FollowTo(const engine::PointerEvent& event) const {
    const GridPoint at = _gridView->WorldPositionToGridPoint(_camera->ScreenToWorld(event.position));
    const auto follow = [](int last, float now, int step) {
        // Tile 4 has its middle at 4.5. Along an axis on which the last step went, the finger
        // leaves it at 5.0; along the other axis it must get to 5.35, a good third into the next
        // tile. Before the first step both axes have the wider reach.
        const float reach = step != 0 ? 0.5f : 0.85f; // from the middle of a tile
        return std::abs(now - float(last) - 0.5f) < reach ? last : int(std::floor(now));
    };
    return {follow(_previousDragIndex.u, at.u, _lastStep.u), follow(_previousDragIndex.v, at.v, _lastStep.v)};
}

bool RoadBuilderView::CanEdit(GridIndex tile) const {
    const RoadType roadType = _currentProcess->GetCurrentRoadType();
    return _inputFilters->IsInteractionAllowed<IRoadBuilderInputFilter>(
        [&](const IRoadBuilderInputFilter& filter) { return filter.CanInteractWithIndex(tile, roadType); });
}

bool RoadBuilderView::HandlePointerClick(engine::PointerEvent& event) {
    if (!TakesInput()) {
        return false;
    }
    if (const GridIndex tile = GetTile(event); CanEdit(tile)) {
        event.button == engine::MouseButton::Right ? _currentProcess->RemoveRoad(tile)
                                                   : _currentProcess->PlaceRoad(tile, true, true);
    }
    // The tap counts as handled even where the tile can't be edited, so it doesn't fall through to
    // something else on the island.
    return true;
}

bool RoadBuilderView::HandlePointerDown(engine::PointerEvent& event) {
    if (!TakesInput()) {
        return false;
    }
    const engine::Callback<> longPress(this, &RoadBuilderView::OnLongPressed);
    if (ActionInvoker::IsInvoking(*this, longPress)) {
        CancelLongPress(); // two fingers are about to zoom
        return true;
    }
    // If the drawing finger has already made a step, the new one is ignored and loses its click.
    // If not, the first finger's start is undone and the new one takes over as the drawing finger.
    if (IsStray(event)) {
        if (_lastStep != GridIndex::Zero) {
            event.isEligibleForClick = false;
            return true;
        }
        StopResting();
    }
    _drawingPointerId = event.pointerId;
    _previousDragIndex = GetTile(event);
    _lastStep = GridIndex::Zero;
    // Nothing is drawn until this fires, because HandleDrag needs a process that is dragging.
    ActionInvoker::Invoke(*this, longPress, LongPressDelay);
    return true;
}

// The finger that would draw has only been lying there, such as a thumb that holds the phone.
void RoadBuilderView::StopResting() {
    // A road that was there before the press stays; only one that the long press itself laid is
    // taken back.
    if (_hasLaidFirst) {
        _currentProcess->RemoveRoad(_previousDragIndex);
    }
    _currentProcess->StopDragging();
}

void RoadBuilderView::OnLongPressed() {
    _hasLaidFirst = false;
    if (CanEdit(_previousDragIndex)) {
        // Must be read before placing, since afterwards a preview there no longer tells whether it
        // is new. The process is checked again after PlaceRoad because OnProcessEnded clears it if
        // placing ends the process.
        const bool isFree = !_currentProcess->GetRoadPreview(_previousDragIndex);
        _currentProcess->PlaceRoad(_previousDragIndex, false, false);
        _hasLaidFirst = isFree && _currentProcess && _currentProcess->GetRoadPreview(_previousDragIndex);
    }
    if (_currentProcess) {
        _currentProcess->StartDragging();
    }
}

void RoadBuilderView::CancelLongPress() {
    ActionInvoker::CancelInvoke(*this, {this, &RoadBuilderView::OnLongPressed});
}

bool RoadBuilderView::HandleDrag(engine::PointerEvent& event) {
    if (!TakesInput()) {
        return false;
    }
    // A finger that moves off before the delay is over gives up the long press, so its drag draws
    // nothing.
    if (!IsResting(event)) {
        CancelLongPress();
    }
    // Tile by tile, so that a quick or slanting finger leaves no gaps.
    if (const GridIndex tile = FollowTo(event); _currentProcess->IsDragging() && !IsStray(event) && CanEdit(tile)) {
        // Each round brings _previousDragIndex one tile nearer, so the loop ends. The process is
        // checked each time, as laying a road may end it.
        while (_currentProcess && _previousDragIndex != tile) {
            DrawOnto(StepTowards(_previousDragIndex, tile));
        }
    }
    return true;
}

void RoadBuilderView::DrawOnto(GridIndex tile) {
    // The position moves on before the check below, so a tile that can't be edited is passed over
    // and the drawing goes on behind it. Otherwise the loop in HandleDrag would never get past it.
    const GridIndex from = std::exchange(_previousDragIndex, tile);
    _lastStep = tile - from;
    if (!CanEdit(tile)) {
        return;
    }
    // Turns the road on the tile just left towards the new one, so that the two follow the
    // finger's way.
    _currentProcess->TryRotateRoad(from, from.GetSingleMoveDirection(tile));
    if (_currentProcess->CanUpdateIndex(tile)) {
        _currentProcess->PlaceRoad(tile, false, false);
    }
}

bool RoadBuilderView::HandlePointerUp(engine::PointerEvent& event) {
    // Lifting the finger early drops the pending long press, which would otherwise start a drag
    // with no finger down.
    CancelLongPress();
    const double held = engine::Application::Get().GetTime().unscaled - event.pressTime;
    if (_currentProcess && held >= LongPressDelay) {
        event.isEligibleForClick = false; // it has drawn, or only rested
    }
    if (_currentProcess && _currentProcess->IsDragging()) {
        // Lifting another finger doesn't end the drawing.
        if (!IsStray(event)) {
            _currentProcess->StopDragging();
        }
    }
    return TakesInput();
}

void RoadBuilderView::OnProcessStarted(const std::shared_ptr<RoadBuilderProcess>& process) {
    // Clears away the views, locks and subscriptions of a former process first; without one it
    // does little harm to call.
    OnProcessEnded();
    _currentProcess = process;
    if (process->GetTarget()) {
        // Remembers whether the tiles were hidden by this process. If they were hidden already,
        // its end leaves them so.
        _hidesTiles = !IsometricGridView::AreTilesHidden();
        IsometricGridView::SetTilesHidden(true);
        _targetView = dynamic_cast<GridTileView*>(_gridView->GetGridObjectView(process->GetTarget().get()));
        if (_targetView) {
            // The target is the exception: it stays visible while the other tiles are hidden.
            _targetView->SetHidden(false);
        }
    }
    for (const auto& preview : process->GetAllRoadPreviews()) {
        // Previews that the process brings along appear without animation or sound, unlike those
        // added later through the event.
        AddView(*preview, false);
    }
    process->RoadPreviewAddedEvent.Subscribe(this, &RoadBuilderView::OnRoadPreviewAdded);
    process->RoadPreviewRemovedEvent.Subscribe(this, &RoadBuilderView::OnRoadPreviewRemoved);
    process->IsDraggingChangedEvent.Subscribe(this, &RoadBuilderView::OnDraggingChanged);
    // Held until the process ends. Dragging takes a separate lock for the camera, so that the view
    // can still be moved between strokes.
    _inputLock = _inputDisableRequestHandler->Lock(
        {InputDisableRequestSource::RoadBuilder, InputHandlerFlags::IslandInput | InputHandlerFlags::IslandOverlay});
}

void RoadBuilderView::OnProcessEnded() {
    // A long press that fired after the end would reach CanEdit without a process.
    CancelLongPress();
    // The field is emptied first, and a call without a process skips this part, so the method can
    // be called at any time.
    if (const auto process = std::exchange(_currentProcess, nullptr)) {
        process->RoadPreviewAddedEvent.Unsubscribe(this, &RoadBuilderView::OnRoadPreviewAdded);
        process->RoadPreviewRemovedEvent.Unsubscribe(this, &RoadBuilderView::OnRoadPreviewRemoved);
        process->IsDraggingChangedEvent.Unsubscribe(this, &RoadBuilderView::OnDraggingChanged);
        for (const auto& [index, view] : std::exchange(_roadPreviews, {})) {
            view->DestroyRoadPreview(false);
        }
    }
    _inputLock = _cameraLock = nullptr;
    // Comes before UpdateHidden, so that the target view settles its state after the general
    // hiding has been lifted.
    ShowTilesAgain();
    if (const auto view = std::exchange(_targetView, nullptr)) {
        view->UpdateHidden();
    }
}

void RoadBuilderView::ShowTilesAgain() {
    if (std::exchange(_hidesTiles, false)) {
        IsometricGridView::SetTilesHidden(false);
    }
}

void RoadBuilderView::AddView(RoadPreview& preview, bool animated) {
    // Creates an empty entry for a new index. If the index already has a view, that one is kept
    // and no second one is made.
    auto& view = _roadPreviews[preview.GetIndex()];
    if (!view) {
        view = Instantiate(*_roadPreviewViewTemplate, _gridView->GetObject()).GetComponent<RoadPreviewView>();
        view->Initialize(preview, *_gridView);
        view->PlayPlaceAnimation(!animated);
    }
}

void RoadBuilderView::OnRoadPreviewAdded(GridIndex, const std::shared_ptr<RoadPreview>& preview) {
    AddView(*preview, true);
    AudioManager::PlayClip(Clip::PlaceRoad);
}

void RoadBuilderView::OnRoadPreviewRemoved(GridIndex index, const std::shared_ptr<RoadPreview>& preview) {
    // Takes the view out of the map and tests for it in one step; an index without a view makes no
    // sound.
    if (const auto removed = _roadPreviews.extract(index)) {
        removed.mapped()->DestroyRoadPreview(!preview->IsDestroyPreview());
        AudioManager::PlayClip(Clip::Demolish);
    }
}

void RoadBuilderView::OnDraggingChanged(bool isDragging) {
    // Assigning null lets go of the lock, so the camera is held only while a road is being drawn.
    _cameraLock = isDragging ? _inputDisableRequestHandler->Lock(
                                   {InputDisableRequestSource::RoadBuilder, InputHandlerFlags::IslandCamera})
                             : nullptr;
}

} // namespace vtl
