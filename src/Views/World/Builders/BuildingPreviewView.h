#pragma once

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Interface/PointerEvents.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/Builders/PreviewLot.h"
#include "Views/World/BuildingImages/BuildingSprite.h"
#include "Views/World/Input/PinchEventData.h"

#include <memory>

namespace engine {
class Camera;
}

namespace vtl {

class AnyBuilding;
class BuildingPreview;
class IsometricGridView;

// The building that the player is placing or moving. It follows the finger while its lot snaps from tile to tile, and
// is red where it can't stand. The view of a building that it stands for is hidden until it is gone. As a pinch handler
// it keeps a finger on it from moving the camera.
class BuildingPreviewView : public engine::Component,
                            public engine::IPointerEnterHandler,
                            public engine::IDragHandler,
                            public engine::IEndDragHandler,
                            public IPinchHandler {
public:
    FIELDS(engine::Component, _buildingSprite, _buildingCollider, _floorCollider, _buildingHover, _lot,
           _currencyAnimationSource, _buildIntroTweener, _moveIntroTweener, _outroTweener, _idleTweener,
           _flipIntroTweener, _flipOutroTweener, _buildIntroParticles, _moveIntroParticles, _outroParticles)

    void Initialize(std::shared_ptr<BuildingPreview> preview, IsometricGridView& gridView, const engine::Camera& camera,
                    InputDisableRequestHandler& inputDisableRequestHandler);

    bool Shows(const AnyBuilding& building) const; // its kind, at its place
    bool IsDragging() const { return _cameraLock != nullptr; }
    engine::Vector2 GetPointerPosition() const { return _pointerPosition; } // on the screen, while it is dragged

    void FollowPointer(engine::Vector2 screenPosition);
    engine::Vector2 GetCenter() const; // of its lot, in the world
    engine::Rect GetBounds() const;    // of building and lot, in the world
    void SetPosition(engine::Vector2 center);
    void MoveTo(GridIndex index); // unless that lies outside the grid

    // Either is its end.
    void PlaceBuilding(AnyBuilding& building);
    void CancelPreview(bool animated);

    void OnPointerEnter(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent&) override { StopDragging(); }
    void OnBeginPinch(const PinchEventData&) override {}
    void OnPinch(const PinchEventData&) override {}
    void OnEndPinch(const PinchEventData&) override {}

protected:
    void OnDestroyed() override;

private:
    void InitializeColliders();
    void FollowPreview();
    void PlayIntro();
    engine::Routine PulseBoostedBuildings();
    void StopDragging();
    void UpdateColor();
    void SetColor(bool canPlace);
    void OnMoved();
    void OnFlipped();
    void OnHalfFlipped();
    void StandInFor(AnyBuilding& building);
    void PlayOutroAnimation();
    void OnOutroFinished();
    void Leave();

    engine::Ref<BuildingSprite> _buildingSprite;
    engine::Ref<engine::PolygonCollider> _buildingCollider, _floorCollider;
    engine::Ref<engine::SceneObject> _buildingHover;
    engine::Ref<PreviewLot> _lot;
    engine::Ref<CurrencyAnimationSource> _currencyAnimationSource;
    engine::Ref<Tweener> _buildIntroTweener, _moveIntroTweener, _outroTweener, _idleTweener;
    engine::Ref<Tweener> _flipIntroTweener, _flipOutroTweener;
    engine::Ref<engine::ParticleSystem> _buildIntroParticles, _moveIntroParticles, _outroParticles;

    std::shared_ptr<BuildingPreview> _preview;
    std::shared_ptr<AnyBuilding> _hiddenBuilding;
    engine::Ref<IsometricGridView> _gridView;
    engine::Ref<const engine::Camera> _camera;
    engine::Ref<InputDisableRequestHandler> _inputDisableRequestHandler;
    InputLock _cameraLock;
    engine::Vector2 _pointerPosition;
    engine::Vector2 _grip; // from the finger to the middle of the lot
    bool _transferDrag = true;
    bool _isLeaving = false;
};

} // namespace vtl
