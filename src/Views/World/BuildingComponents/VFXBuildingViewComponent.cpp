/*
 * Plays a particle effect on a building for as long as its state, upgrade and road allow. Building
 * events lead to UpdateEffect, which compares ShouldPlay with _isPlaying and acts only on a
 * difference. The moments of play come from the animated sprite's completed runs if there is one,
 * otherwise from a routine with random pauses.
 */
#include "Views/World/BuildingComponents/VFXBuildingViewComponent.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"

namespace vtl {

void VFXBuildingViewComponent::Initialize(AnyBuilding& building, const BuildingViewComponentDependencies&) {
    const auto update = [this](const auto&...) { UpdateEffect(); };
    building.StateChangedEvent.Subscribe(this, update);
    building.UpgradeStartedEvent.Subscribe(this, update);
    building.UpgradeFinishedEvent.Subscribe(this, update);
    building.HasRoadChangedEvent.Subscribe(this, update);
    if (_animatedSprite) {
        _animatedSprite->AnimationCompletedEvent.Subscribe(this, &VFXBuildingViewComponent::OnAnimationCompleted);
    }
    UpdateEffect();
}

void VFXBuildingViewComponent::SetSortingOrder(int sortingOrder) {
    for (const auto& renderer : _renderers) {
        // The offset keeps each effect's place relative to the building: order 100 with offset 2
        // gives 102.
        renderer->SetSortingOrder(sortingOrder + _sortingOffset);
    }
}

bool VFXBuildingViewComponent::ShouldPlay() const {
    using enum VFXTriggerFlags;
    const auto has = [this](VFXTriggerFlags flag) { return (_triggerFlags & flag) == flag; };
    const AnyBuilding& building = *GetBuilding();
    const bool stands = building.GetState() == BuildingState::Normal ||
                        (building.GetState() == BuildingState::Demolishing && has(DuringDemolish));
    // Without flags the building must be in its normal state and not upgrading, and a road doesn't
    // matter. With RequireRoad alone, a building without a road gives false.
    return stands && (has(DuringUpgrade) || !building.IsUpgrading()) && (!has(RequireRoad) || building.HasRoad());
}

void VFXBuildingViewComponent::UpdateEffect() {
    // The building is tested first because ShouldPlay dereferences it.
    if (!GetBuilding() || !IsActiveAndEnabled() || ShouldPlay() == _isPlaying) {
        return;
    }
    if (_isPlaying) {
        // The routine ends before the particles do, so it can't start them again.
        StopTrigger();
        _particleSystem->Stop();
        return;
    }
    _isPlaying = true;
    if (!_animatedSprite) {
        StartRoutine(PlayNowAndThen());
    }
}

void VFXBuildingViewComponent::StopTrigger() {
    _isPlaying = false;
    StopAllRoutines();
}

engine::Routine VFXBuildingViewComponent::PlayNowAndThen() {
    engine::Random& random = engine::Application::Get().GetRandom();
    // A first pause of random length keeps buildings that start together from playing in step.
    co_yield engine::Seconds(random.Range(0.0f, _maxIntervalSeconds));
    for (;;) {
        _particleSystem->Play();
        // The pause counts from the end of the effect: a duration of 2 and a pause of 3 to 5 put
        // the next start 5 to 7 seconds after the last.
        co_yield engine::Seconds(_particleSystem->GetSettings().duration +
                                 random.Range(_minIntervalSeconds, _maxIntervalSeconds));
    }
}

void VFXBuildingViewComponent::OnAnimationCompleted(bool) {
    // The subscription stays while the effect is off, so the flag decides whether a completed run
    // counts.
    if (_isPlaying) {
        _particleSystem->Play();
    }
}

} // namespace vtl
