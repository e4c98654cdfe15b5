/*
 * Shows a building that is being placed or moved, and lets the finger drag it. Dragging asks the
 * preview model for a new tile, and the model's events bring back the new position, colour and
 * sound; the picture hovers between tiles meanwhile. A real building that it stands for is hidden
 * until Leave() shows it again. Placing, and the animated cancelling of a move, go through the
 * outro to Leave(), while other cancellations call that directly. The camera lock and the frame
 * rate request last for one drag and are given up together.
 */
#include "Views/World/Builders/BuildingPreviewView.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Base/Rects.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Time/FPSLimiter.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Buildings/LandmarkBuilding.h"
#include "Model/World/Grid/IsometricGrid.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Grid/IsometricProjection.h"
#include "Views/World/Plings/SpawnedParticles.h"
#include "Views/World/Renderers/BuildingRendererGroup.h"
#include "Views/World/Tiles/LandmarkBuildingView.h"

#include <utility>
#include <vector>

namespace vtl {

void BuildingPreviewView::Initialize(std::shared_ptr<BuildingPreview> preview, IsometricGridView& gridView,
                                     const engine::Camera& camera,
                                     InputDisableRequestHandler& inputDisableRequestHandler) {
    _preview = std::move(preview);
    _gridView = &gridView;
    _camera = &camera;
    _inputDisableRequestHandler = &inputDisableRequestHandler;

    const GridTileProperties& kind = _preview->GetProperties();
    GetObject().SetName("(PREVIEW) " + kind.templateName);
    GetTransform().SetLocalPosition(IsometricProjection::GridPointToLocalPosition(_preview->GetArea().index));
    _buildingSprite->Initialize(kind, _preview->GetBuildingImageData(), engine::SortingLayer::BuildingPreview, 0);
    _buildingSprite->SetFlipped(_preview->IsFlipped());
    _currencyAnimationSource->Initialize(*_preview);
    // After the sprite, whose sorting offset the lot needs.
    _lot->Initialize(*_preview, _buildingSprite->GetMinChildSortingOrderOffset());
    // The mean of both sides, so a lot of 2 by 4 tiles gets particles 3 times as large.
    const float tiles = float(kind.size.u + kind.size.v) / 2;
    for (const auto& particles : {_buildIntroParticles, _moveIntroParticles, _outroParticles}) {
        particles->GetTransform().SetLocalPosition(PreviewLot::GetCenter(kind.size));
        particles->GetTransform().SetLocalScale({tiles, tiles, 1});
    }
    InitializeColliders();
    UpdateColor();
    PlayIntro();
    FollowPreview();
    if (_preview->GetBoostTiles() > 0) {
        StartRoutine(PulseBoostedBuildings());
    }
}

void BuildingPreviewView::InitializeColliders() {
    const GridTileProperties& kind = _preview->GetProperties();
    const auto& model =
        engine::Application::Get().GetService<engine::TemplateLibrary>().GetPrototype(GetViewTemplateName(kind));
    // Both are a little larger than what is seen: nothing else wants the finger, and the smallest decoration can be
    // grabbed.
    const auto& picture = *model.GetComponentInChildren<BuildingRendererGroup>();
    // The hull closes the dents of the outline, so a touch between two parts of the picture counts
    // too.
    _buildingCollider->SetPaths({engine::GetHull(picture.GetOutline(kind, _preview->GetBuildingImageData().level))});
    SetFlipped(_buildingCollider->GetTransform(), _preview->IsFlipped());

    constexpr float Protrusion = 10, Height = 30;
    constexpr engine::Vector2 Half = IsometricProjection::ElementSize / 2;
    // Both lead from the lowest corner of the lot, one along each side. For 2 by 3 tiles, in half
    // elements, left is (-2, 2), right is (3, 3), and their sum (1, 5) is the corner at the back.
    const engine::Vector2 left{-Half.x * float(kind.size.u), Half.y * float(kind.size.u)};
    const engine::Vector2 right = Half * float(kind.size.v);
    // Runs anticlockwise from the lowest corner: 10 units are added below, 20 at either side, and
    // 40 above the back corner.
    _floorCollider->SetPaths({{{0, -Protrusion},
                               right + engine::Vector2{2 * Protrusion, 0},
                               right + engine::Vector2{2 * Protrusion, Height},
                               left + right + engine::Vector2{0, Protrusion + Height},
                               left + engine::Vector2{-2 * Protrusion, Height},
                               left + engine::Vector2{-2 * Protrusion, 0}}});
}

void BuildingPreviewView::FollowPreview() {
    _outroTweener->FinishedPlayingEvent.Subscribe(this, [this](Tweener&) { OnOutroFinished(); });
    _flipIntroTweener->FinishedPlayingEvent.Subscribe(this, [this](Tweener&) { OnHalfFlipped(); });
    _preview->TutorialPlacementConditionDelegateChangedEvent.Subscribe(this, &BuildingPreviewView::UpdateColor);
    _preview->MovedEvent.Subscribe(this, [this](IGridObject&, GridArea, GridArea) { OnMoved(); });
    _preview->FlippedEvent.Subscribe(this, [this](IGridObject&) { OnFlipped(); });
}

void BuildingPreviewView::PlayIntro() {
    const auto& original = _preview->GetOriginalBuilding();
    if (original) {
        // A building that is being moved would otherwise be seen twice, at its old place and as
        // the preview.
        StandInFor(*original);
    }
    Tweener& intro = original ? *_moveIntroTweener : *_buildIntroTweener;
    intro.FinishedPlayingEvent.Subscribe(this, [this](Tweener&) { _idleTweener->PlayFromStart(); });
    intro.PlayFromStart();
    (original ? _moveIntroParticles : _buildIntroParticles)->Play();
    AudioManager::PlayClip(original ? Clip::LiftBuilding : Clip::NewBuilding);
}

engine::Routine BuildingPreviewView::PulseBoostedBuildings() {
    while (true) {
        co_yield engine::RealSeconds(2);
        // Worked out anew in each round, so the pulses follow the preview when it is moved.
        const GridArea area = LandmarkBuilding::GetBoostArea(_preview->GetArea(), _preview->GetBoostTiles());
        LandmarkBuildingView::PulseBoostedBuildingsInArea(*_gridView, area, 1);
    }
}

bool BuildingPreviewView::Shows(const AnyBuilding& building) const {
    // The kinds are compared by address, so both have to refer to the same properties object, not
    // just to equal ones.
    return &_preview->GetProperties() == &building.GetProperties() && _preview->GetArea() == building.GetArea();
}

void BuildingPreviewView::FollowPointer(engine::Vector2 screenPosition) {
    _pointerPosition = screenPosition;
    // The grip keeps the lot from jumping to the finger. Pressed at (90, 40) with the centre at
    // (100, 50), it is (10, 10); a finger at (190, 40) then puts the centre at (200, 50).
    SetPosition(_camera->ScreenToWorld(screenPosition).GetXY() + _grip);
}

engine::Vector2 BuildingPreviewView::GetCenter() const {
    return GetTransform().GetPosition().GetXY() + PreviewLot::GetCenter(_preview->GetArea().size);
}

// Not those of the collider, which moves with the animations.
engine::Rect BuildingPreviewView::GetBounds() const {
    std::vector<engine::Vector3> corners;
    for (const engine::Vector2 corner : _buildingCollider->GetPath(0)) {
        // The path is in the collider's own coordinates and not mirrored, so a flip is applied
        // here by hand.
        corners.push_back(GetTransform().GetPosition() +
                          engine::Vector3{_preview->IsFlipped() ? -corner.x : corner.x, corner.y});
    }
    return engine::GetRectAround(corners);
}

void BuildingPreviewView::SetPosition(engine::Vector2 center) {
    const engine::Vector2 corner = center - PreviewLot::GetCenter(_preview->GetArea().size);
    MoveTo(_gridView->WorldPositionToGridIndex(corner));
    // Measured after MoveTo(), which may have shifted the object to another tile. If the corner is
    // wanted at x 130 and the tile lies at 100, the picture hovers 30 to the right, so it glides
    // while the lot goes from tile to tile.
    _buildingHover->GetTransform().SetLocalPosition(corner - GetTransform().GetPosition().GetXY());
}

void BuildingPreviewView::MoveTo(GridIndex index) {
    // Beyond the edge the preview keeps its last tile, and only the hovering picture follows the
    // finger.
    if (_gridView->GetIsometricGrid().IsWithinBounds(index)) {
        _preview->MoveTo(index, _preview->IsFlipped());
    }
    UpdateColor();
}

// So the finger that lifted a building by holding it goes on to drag it.
void BuildingPreviewView::OnPointerEnter(engine::PointerEvent& event) {
    if (event.pressedObject && std::exchange(_transferDrag, false)) {
        // The object pressed so far is told that the finger is up before it loses the event, or it
        // would still take itself for pressed.
        engine::Send(event.pressedObject, &engine::IPointerUpHandler::OnPointerUp, event);
        event.pressedObject = event.draggedObject = &GetObject();
        // OnDrag() measures the grip from the press position, so it has to be where the finger is
        // now, not where it first came down.
        event.pressPosition = event.position;
        event.pressHit = event.hit;
        // Letting go after the transfer must not count as a click on the preview.
        event.isEligibleForClick = false;
    }
}

void BuildingPreviewView::OnDrag(engine::PointerEvent& event) {
    // The finger may still be down when the outro starts; going on would move the preview and take
    // the camera lock again.
    if (_isLeaving) {
        return;
    }
    if (!IsDragging()) {
        _grip = GetCenter() - _camera->ScreenToWorld(event.pressPosition).GetXY();
        _transferDrag = false;
        _cameraLock = _inputDisableRequestHandler->Lock(
            {InputDisableRequestSource::PreviewBuilding, InputHandlerFlags::IslandCamera});
        FPSLimiter::PushUnlimitedFPSRequest(FPSLimitRequestSource::BuildingBuilder);
    }
    FollowPointer(event.position);
}

void BuildingPreviewView::StopDragging() {
    // The lock is the mark of a drag in progress. Emptying it makes a second call do nothing, so
    // each push of the frame rate request is popped once.
    if (std::exchange(_cameraLock, nullptr)) {
        FPSLimiter::PopUnlimitedFPSRequest(FPSLimitRequestSource::BuildingBuilder);
        _buildingHover->GetTransform().SetLocalPosition({});
    }
}

void BuildingPreviewView::OnDestroyed() {
    // Covers an object destroyed in the middle of a drag without Leave(). After StopDragging()
    // there is nothing left to pop.
    if (IsDragging()) {
        FPSLimiter::PopUnlimitedFPSRequest(FPSLimitRequestSource::BuildingBuilder);
    }
}

void BuildingPreviewView::UpdateColor() {
    // A leaving preview is white whatever CanPlace() says, as its place has been decided by then.
    SetColor(_isLeaving || _preview->CanPlace());
}

void BuildingPreviewView::SetColor(bool canPlace) {
    constexpr engine::Color Red{1, 0.3f, 0.28f, 1}; // in a pure one it couldn't be recognized
    _buildingSprite->SetColor(canPlace ? engine::Color::White : Red);
    _lot->SetColor(canPlace ? engine::Color::White : Red);
}

void BuildingPreviewView::OnMoved() {
    GetTransform().SetLocalPosition(IsometricProjection::GridPointToLocalPosition(_preview->GetArea().index));
    // The lot's sprites depend on the ground below, which may differ at the new tile.
    _lot->UpdateSurfaceTypeSprites(*_preview);
    UpdateColor();
    AudioManager::PlayClip(Clip::MoveBuilding);
}

void BuildingPreviewView::OnFlipped() {
    // A second flip may come while the first is still swinging back, and both tweeners must not
    // run at once.
    _flipOutroTweener->StopAndReset();
    _flipIntroTweener->PlayFromStart();
    AudioManager::PlayClip(Clip::FlipBuilding);
    SetFlipped(_buildingCollider->GetTransform(), _preview->IsFlipped());
}

void BuildingPreviewView::OnHalfFlipped() {
    // Swapped between the two halves of the animation. The state is read now, not when the flip
    // began, so the picture ends up right after several quick flips.
    _buildingSprite->SetFlipped(_preview->IsFlipped());
    _lot->UpdateRoadConnectionArrows(*_preview);
    _flipOutroTweener->PlayFromStart();
}

void BuildingPreviewView::PlaceBuilding(AnyBuilding& building) {
    if (!_preview->GetOriginalBuilding()) {
        AudioManager::PlayClip(Clip::PlaceBuilding);
    }
    // Hides the finished building while the outro plays, so that the two don't overlap; Leave()
    // reveals it.
    StandInFor(building);
    PlayOutroAnimation();
}

void BuildingPreviewView::CancelPreview(bool animated) {
    const auto& original = _preview->GetOriginalBuilding();
    // A new building has no place to return to, so it vanishes without an outro even if animation
    // was asked for.
    if (!original || !animated) {
        Leave();
        return;
    }
    // The model goes back first, so the outro plays where the building stood. The picture is
    // turned directly, without waiting for a flip animation.
    _preview->MoveTo(original->GetArea().index, original->IsFlipped());
    _buildingSprite->SetFlipped(original->IsFlipped());
    PlayOutroAnimation();
}

// One that lost its place while it was being paid for has no view.
void BuildingPreviewView::StandInFor(AnyBuilding& building) {
    if (_gridView->GetGridObjectView(&building)) {
        _hiddenBuilding = Share(building);
        _gridView->HideGridObject(building);
    }
}

void BuildingPreviewView::PlayOutroAnimation() {
    // Set before UpdateColor(), which reads it.
    _isLeaving = true;
    StopDragging();
    UpdateColor();
    // An intro that ran to its end would start the idle tweener in the middle of the outro.
    for (const auto& tweener : {_buildIntroTweener, _moveIntroTweener, _idleTweener}) {
        tweener->StopIfPlaying();
    }
    _buildingCollider->SetEnabled(false);
    _floorCollider->SetEnabled(false);
    _lot->GetObject().SetActive(false);
    _outroTweener->PlayFromStart();
}

void BuildingPreviewView::OnOutroFinished() {
    // Moved to the grid because Leave() destroys this object, and its children with it, before the
    // particles have played out.
    _outroParticles->GetObject().SetParent(_gridView->GetObject());
    _outroParticles->GetObject().GetComponent<SpawnedParticles>()->Play();
    Leave();
}

void BuildingPreviewView::Leave() {
    // Needed for a cancellation without an outro, which may come during a drag.
    StopDragging();
    AudioManager::PlayClip(Clip::DropBuilding);
    if (_hiddenBuilding) {
        _gridView->ShowGridObject(*_hiddenBuilding);
    }
    GetObject().Destroy();
}

} // namespace vtl
