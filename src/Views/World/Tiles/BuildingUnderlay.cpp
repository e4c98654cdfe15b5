#include "Views/World/Tiles/BuildingUnderlay.h"

#include "Engine/Scene/Transform.h"
#include "Views/World/Grid/IsometricProjection.h"

namespace vtl {

void BuildingUnderlay::SetSize(int width, int buildingHeight, engine::Vector3 scaleOffset) {
    const auto scale = float(width);
    GetTransform().SetLocalScale(engine::Vector3{scale, scale, scale} - scaleOffset);
    GetTransform().SetLocalPosition({0, 0.5f * float(buildingHeight) * IsometricProjection::ElementSize.y, 0});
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
