#pragma once

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Scene/Component.h"
#include "Views/World/BuildingImages/BuildingSprite.h"
#include "Views/World/Yards/ConstructionTiles.h"

#include <optional>

namespace vtl {

class AnyBuilding;
class BuildingView;
class Timing;

// Stands in for a building that is being built: scaffolding goes up, the building appears in it with a bang, and in the
// end the scaffolding comes down. All follows from the time that is left, so it is right whenever the player looks.
class ConstructionYardAnimationView : public engine::Component {
public:
    static constexpr int MaxScaffoldingLayers = 3;
    static constexpr float ScaffoldingHeight = 100;
    static constexpr double MaxBuildDurationSeconds = 60, ShakeDuration = 0.5;

    FIELDS(engine::Component, _buildingSprite, _buildingCollider, _floorSprites, _floorParent, _scaffoldingSprites,
           _scaffoldingParent, _smokeParticles, _bangParticles, _crane, _craneMast, _craneArm, _craneMasts, _worker)

    // One for the ground that the building stands on, below its view, and initialized.
    static ConstructionYardAnimationView& Create(BuildingView& view, const Timing& timing);
    void Initialize(BuildingView& view, const Timing& timing);

    void StartAnimation();
    void ShowFullScaffolding(); // of a locked building
    void OnHiddenChanged(bool hidden);

protected:
    void OnEnabled() override;
    void OnUpdate() override;

private:
    void PlaceParticles(engine::ParticleSystem& particles, GridSize size, int sortingOrder);
    void PlaceCrane(GridSize size, float buildingTop, int backOrder, int frontOrder);
    void SetAtWork(bool isAtWork);
    void SetRevealed(bool isRevealed);
    void Shake();

    engine::Ref<BuildingSprite> _buildingSprite;
    engine::Ref<engine::PolygonCollider> _buildingCollider;
    FloorSprites _floorSprites;
    ScaffoldingSprites _scaffoldingSprites;
    engine::Ref<engine::SceneObject> _floorParent, _scaffoldingParent;
    engine::Ref<engine::ParticleSystem> _smokeParticles, _bangParticles;
    engine::Ref<engine::SceneObject> _crane;
    engine::Ref<engine::SpriteRenderer> _craneMast, _craneArm, _worker;
    SpriteFrames _craneMasts; // from low to high

    engine::Ref<const AnyBuilding> _building;
    engine::Ref<const Timing> _timing;
    std::optional<ConstructionScaffolding> _scaffolding;
    bool _isAnimating = false;
    bool _isRevealed = false;
    int _shownSteps = -1; // up and then down
    float _shakeTimeLeft = 0;
};

} // namespace vtl
