/*
 * Draws the draft of a road tile and animates its changes. Events of the RoadPreview lead to a
 * redraw, a sound or a tween, and a finished tween leads back to OnFinishedPlaying. The drawing
 * methods share _isAnimating: while it is set, the road is lifted above the ground, the hole and
 * floor show beneath it and the arrows are hidden. Initialize must come first, and
 * DestroyRoadPreview ends the view and brings the hidden road back.
 */
#include "Views/World/Roads/RoadPreviewView.h"

#include "Model/World/Grid/IsometricGrid.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Roads/RoadPreview.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Plings/SpawnedParticles.h"
#include "Views/World/Roads/RoadDirectionView.h"
#include "Views/World/Roads/RoadRenderer.h"

#include <utility>

namespace vtl {

void RoadPreviewView::VisitFields(engine::FieldBinder& binder) {
    GridObjectView::VisitFields(binder);
    BIND_FIELDS(binder, _roadRenderer, _holeRenderer, _floorRenderer, _directionView, _placementTweener,
                _rotateTweener);
}

void RoadPreviewView::Initialize(RoadPreview& preview, IsometricGridView& gridView) {
    // Set before the rest, since GetIndex below and the drawing methods read it.
    _roadPreview = &preview;
    GridObjectView::Initialize(preview, gridView);
    // Otherwise the old road and its draft would be drawn on the same tile. DestroyRoadPreview
    // undoes this.
    if (preview.GetExistingRoad()) {
        gridView.HideGridObject(*preview.GetExistingRoad());
    }
    if (const auto ground =
            SurfaceTypeStyleSettingsAssetCollection::GetAsset(gridView.GetIsometricGrid().GetSurfaceType(GetIndex()))) {
        _floorRenderer->SetSprite(ground->floor);
        _holeRenderer->SetSprite(ground->hole);
    }

    // Both tweens end in the same way, so they share one handler.
    const auto finish = [this](Tweener&) { OnFinishedPlaying(); };
    _placementTweener->FinishedPlayingEvent.Subscribe(this, finish);
    _rotateTweener->FinishedPlayingEvent.Subscribe(this, finish);
    preview.DirectionChangedEvent.Subscribe(this, &RoadPreviewView::OnDirectionChanged);
    preview.RoadTileChangedEvent.Subscribe(this, &RoadPreviewView::UpdateSprites);
    preview.RoadLayersChangedEvent.Subscribe(this, &RoadPreviewView::OnRoadLayersChanged);
    // The events report only later changes, so the first state is drawn here.
    Redraw();
}

void RoadPreviewView::DestroyRoadPreview(bool playParticles) {
    if (_roadPreview->GetExistingRoad()) {
        GetIsometricGridView().ShowGridObject(*_roadPreview->GetExistingRoad());
    }
    if (playParticles) {
        // Must precede Destroy, as the particles take their sorting order from this view's
        // renderer.
        PlayParticles();
    }
    GetObject().Destroy();
}

GridIndex RoadPreviewView::GetIndex() const {
    return _roadPreview->GetIndex();
}

void RoadPreviewView::OnRoadLayersChanged() {
    Redraw();
    if (_roadPreview->IsDestroyPreview()) {
        AudioManager::PlayClip(Clip::Demolish);
    } else if (_roadPreview->IsDirty()) {
        PlayPlaceAnimation(false);
        AudioManager::PlayClip(Clip::PlaceRoad);
    }
}

void RoadPreviewView::OnDirectionChanged() {
    // A running tween is not restarted: the arrows are hidden until it ends, and OnFinishedPlaying
    // then draws the new direction. A road to be removed does not turn either.
    if (_isAnimating || _roadPreview->IsDestroyPreview()) {
        Redraw();
    } else {
        PlayRotateAnimation();
    }
}

void RoadPreviewView::PlayPlaceAnimation(bool instant) {
    if (instant || _roadPreview->IsDestroyPreview()) {
        _placementTweener->StopAndReset(true);
        // Called by hand to settle the picture. If no tween was under way, _isAnimating is already
        // false and no particles appear.
        OnFinishedPlaying();
    } else {
        PlayAnimation(*_placementTweener);
    }
}

void RoadPreviewView::PlayAnimation(Tweener& tweener) {
    // Set before Redraw, which reads it to lift the road and uncover the hole before the first
    // frame of the tween.
    _isAnimating = true;
    Redraw();
    tweener.PlayFromStart();
}

void RoadPreviewView::OnFinishedPlaying() {
    // Cleared before Redraw so that the settled state is drawn, while the old value still tells
    // whether particles are due.
    const bool wasAnimating = std::exchange(_isAnimating, false);
    Redraw();
    if (wasAnimating) {
        PlayParticles();
    }
}

void RoadPreviewView::Redraw() {
    // Goes first because it can add sprite parts, which UpdateColor then tints with the others.
    UpdateSprites();
    UpdateColor();
    UpdateDirection();
}

void RoadPreviewView::UpdateSprites() {
    const RoadBase* road = _roadPreview;
    if (_roadPreview->IsDestroyPreview() && _roadPreview->GetExistingRoad()) {
        // A removal shows the road that is still there, tinted, rather than the layers of the
        // draft.
        road = _roadPreview->GetExistingRoad().get();
    }
    _holeRenderer->SetEnabled(_isAnimating);
    _floorRenderer->SetEnabled(_isAnimating);
    _roadRenderer->UpdateSprites(*road, GetIsometricGridView().GetIsometricGrid());

    constexpr auto Lifted = engine::SortingLayer::BuildingPreview;
    if (_isAnimating) {
        // Has to follow the renderer's UpdateSprites, which puts the parts back on their normal
        // layers and may have just created some.
        _roadRenderer->SetSortingLayers(Lifted, Lifted);
    }
    _directionView->SetSortingLayer(_isAnimating ? Lifted : RoadRenderer::GetDesiredSortingLayer(*road));
}

void RoadPreviewView::UpdateColor() {
    constexpr engine::Color32 PreviewColor{128, 196, 255, 255}, RemoveColor{255, 128, 128, 120};
    const bool isChanged = _roadPreview->IsDestroyPreview() || _roadPreview->IsDirty();
    const engine::Color tint = _roadPreview->IsDestroyPreview() ? RemoveColor : PreviewColor;
    // Red wins over blue if the draft is both a removal and dirty. An unchanged draft is white
    // with the ordinary material, so it looks like a finished road.
    _roadRenderer->SetColor(isChanged ? tint : engine::Color::White);
    _roadRenderer->SetMaterial(isChanged ? MaterialType::Sprite_GreyscaleTint : MaterialType::Sprite_Transparent);
}

void RoadPreviewView::UpdateDirection() {
    // Null while a tween runs or if the road is not one-way; both cases hide the arrows.
    const RoadLayer* oneWay = _isAnimating ? nullptr : _roadPreview->GetOneWayRoadLayer();
    _directionView->GetObject().SetActive(oneWay != nullptr);
    if (oneWay) {
        _directionView->Initialize(oneWay->GetMoveDirection());
    }
}

void RoadPreviewView::PlayParticles() {
    SpawnParticlesOnLot(ParticleType::RoadPlacement).Play(false, GetSpriteRenderer().GetSortingOrder());
}

} // namespace vtl
