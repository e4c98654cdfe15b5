#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Grid/GridArea.h"

namespace vtl {

// A rectangle on the ground around the middle of a lot. Its parent stands at the lot's front corner; its sprite is one
// tile seen from above, with u along x. See world/underlay.
class BuildingUnderlay : public engine::Component {
public:
    FIELDS(engine::Component, _spriteRenderer)

    void SetColor(engine::Color color) { _spriteRenderer->SetColor(color); }
    void SetSize(GridSize building, engine::Vector3 scaleOffset) { SetSize(building, 0, scaleOffset); }
    // So many tiles beyond the lot on every side.
    void SetSize(GridSize building, int range) { SetSize(building, range, {}); }

private:
    void SetSize(GridSize building, int range, engine::Vector3 scaleOffset);

    engine::Ref<engine::SpriteRenderer> _spriteRenderer;
};

ENUM(UnderlayAnimationState, Stopped, Playing, Paused)

class AnimatedBuildingUnderlay : public BuildingUnderlay {
public:
    FIELDS(BuildingUnderlay, _particleSystem)

    void SetAnimationState(UnderlayAnimationState state);

private:
    engine::Ref<engine::ParticleSystem> _particleSystem;
};

} // namespace vtl
