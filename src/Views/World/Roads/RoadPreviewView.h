#pragma once

#include "Views/World/Grid/GridObjectView.h"

namespace vtl {

class RoadDirectionView;
class RoadPreview;
class RoadRenderer;
class Tweener;

// The draft of a tile while the player draws roads: blue if it is new or changed, red if it is to go. The view of the
// road that it stands for is hidden meanwhile. See world/road-preview.
class RoadPreviewView : public GridObjectView {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(RoadPreview& preview, IsometricGridView& gridView);
    void DestroyRoadPreview(bool playParticles);

    GridIndex GetIndex() const;

    void PlayPlaceAnimation(bool instant);
    void PlayRotateAnimation() { PlayAnimation(*_rotateTweener); }

private:
    void OnRoadLayersChanged();
    void OnDirectionChanged();
    void PlayAnimation(Tweener& tweener);
    void OnFinishedPlaying();

    void Redraw();
    void UpdateSprites();
    void UpdateColor();
    void UpdateDirection();
    void PlayParticles();

    engine::Ref<RoadRenderer> _roadRenderer;
    engine::Ref<engine::SpriteRenderer> _holeRenderer, _floorRenderer;
    engine::Ref<RoadDirectionView> _directionView;
    engine::Ref<Tweener> _placementTweener, _rotateTweener;
    RoadPreview* _roadPreview = nullptr;
    bool _isAnimating = false;
};

} // namespace vtl
