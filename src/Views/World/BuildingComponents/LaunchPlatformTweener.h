#pragma once

#include "Foundation/Utilities/SerializedRange.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/BuildingComponents/BuildingViewComponent.h"

namespace vtl {

// Something takes off from the building and lands again, over and over, while the building works.
class LaunchPlatformTweener : public BuildingViewComponentFor<AnyBuilding> {
public:
    FIELDS(BuildingViewComponent, _launchTweener, _launchDelaySeconds, _landingTweener, _landingDelaySeconds)

protected:
    void Initialize(AnyBuilding& building, const BuildingViewComponentDependencies& dependencies) override;
    void OnEnabled() override { UpdateState(); }
    void OnDisabled() override { Reset(); }

private:
    void UpdateState();
    void Reset();
    engine::Routine LaunchAndLand();

    engine::Ref<Tweener> _launchTweener, _landingTweener;
    SerializedFloatRange _launchDelaySeconds, _landingDelaySeconds;
    engine::Routine _routine;
};

} // namespace vtl
