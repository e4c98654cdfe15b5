/*
 * Binds a particle effect to the life of a building's view component. Enabling calls UpdateEffect
 * and disabling calls StopTrigger, so work that has to follow the enabled state goes through those
 * two. _isPlaying is the state behind IsPlaying and starts out false.
 */
#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/Renderer.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"
#include "Views/World/BuildingComponents/BuildingViewComponent.h"

#include <vector>

namespace vtl {

// Each condition has a bit of its own, so they combine: DuringUpgrade with RequireRoad is 1 + 4 =
// 5. All is -1, which has every bit set, so it includes RequireRoad and would include a flag added
// later.
ENUM(VFXTriggerFlags, None = 0, DuringUpgrade = 1, DuringDemolish = 2, RequireRoad = 4, All = -1)
ENUM_FLAGS(VFXTriggerFlags)

// Plays particles while its building works: whenever the animated sprite has run through if it names one, otherwise
// after pauses of random length.
class VFXBuildingViewComponent : public BuildingViewComponentFor<AnyBuilding> {
public:
    FIELDS(BuildingViewComponent, _particleSystem, _renderers, _sortingOffset, _triggerFlags, _animatedSprite,
           _minIntervalSeconds, _maxIntervalSeconds)

    void SetSortingOrder(int sortingOrder) override;
    bool IsPlaying() const { return _isPlaying; } // also during a pause

protected:
    void Initialize(AnyBuilding& building, const BuildingViewComponentDependencies& dependencies) override;
    void OnEnabled() override { UpdateEffect(); }
    void OnDisabled() override { StopTrigger(); }

private:
    bool ShouldPlay() const;
    void UpdateEffect();
    void StopTrigger();
    engine::Routine PlayNowAndThen();
    void OnAnimationCompleted(bool isPartial);

    engine::Ref<engine::ParticleSystem> _particleSystem;
    std::vector<engine::Ref<engine::Renderer>> _renderers;
    int _sortingOffset = 1;
    VFXTriggerFlags _triggerFlags = VFXTriggerFlags::All;
    engine::OptionalRef<AnimatedSpriteBase> _animatedSprite;
    float _minIntervalSeconds = 10, _maxIntervalSeconds = 20;
    bool _isPlaying = false;
};

} // namespace vtl
