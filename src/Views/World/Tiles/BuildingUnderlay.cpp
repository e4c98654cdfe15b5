/*
 * Fits a ground sprite to a building's lot, with or without a margin, and passes the animation
 * state on to a particle system.
 */
#include "Views/World/Tiles/BuildingUnderlay.h"

#include "Engine/Scene/Transform.h"
#include "Views/World/Grid/IsometricProjection.h"

namespace vtl {

void BuildingUnderlay::SetSize(GridSize building, int range, engine::Vector3 scaleOffset) {
    using IsometricProjection::GridPointToLocalPosition;
    // The range counts on both sides: a lot of 2 by 3 with range 1 covers 4 by 5 tiles.
    const auto width = float(building.u + 2 * range), depth = float(building.v + 2 * range);
    GetTransform().SetLocalScale(engine::Vector3{width, width, width} - scaleOffset);
    GetTransform().SetLocalPosition(GridPointToLocalPosition({}) - GridPointToLocalPosition(building.GetHalf()));

    engine::Transform& sprite = _spriteRenderer->GetTransform();
    const float scale = sprite.GetLocalScale().x;
    // Only y is derived, from the unchanged x, so repeated calls don't add up. For 4 by 5 tiles
    // without an offset, y is 1.25 times x.
    sprite.SetLocalScale({scale, scale * (depth - scaleOffset.y) / (width - scaleOffset.x), 1});
}

void AnimatedBuildingUnderlay::SetAnimationState(UnderlayAnimationState state) {
    switch (state) {
    case UnderlayAnimationState::Stopped:
        return _particleSystem->Stop();
    case UnderlayAnimationState::Playing:
        return _particleSystem->Play();
    case UnderlayAnimationState::Paused:
        return _particleSystem->Pause();
    }
}

} // namespace vtl
