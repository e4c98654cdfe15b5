/*
 * Plays launch and landing in turns, in an endless routine, while the building is in its normal
 * state and has a road. Building events and enabling both lead to UpdateState, which starts a
 * routine only if none is held.
 */
#include "Views/World/BuildingComponents/LaunchPlatformTweener.h"

#include "Engine/Scene/Waits.h"

#include <utility>

namespace vtl {

void LaunchPlatformTweener::Initialize(AnyBuilding& building, const BuildingViewComponentDependencies&) {
    const auto update = [this](const auto&...) { UpdateState(); };
    building.StateChangedEvent.Subscribe(this, update);
    building.HasRoadChangedEvent.Subscribe(this, update);
    UpdateState();
}

void LaunchPlatformTweener::UpdateState() {
    // OnEnabled can come before the building is set, and events can arrive while this is disabled.
    if (!GetBuilding() || !IsActiveAndEnabled()) {
        return;
    }
    if (GetBuilding()->GetState() != BuildingState::Normal || !GetBuilding()->HasRoad()) {
        Reset();
    } else if (!_routine) {
        _routine = LaunchAndLand();
        StartRoutine(_routine);
    }
}

void LaunchPlatformTweener::Reset() {
    // Leaves _routine empty, so the next UpdateState can start a new one, beginning with a launch.
    StopRoutine(std::exchange(_routine, {}));
    if (_launchTweener && _landingTweener) {
        _landingTweener->StopIfPlaying();
        _launchTweener->StopAndReset();
    }
}

engine::Routine LaunchPlatformTweener::LaunchAndLand() {
    for (bool isLanded = true;; isLanded = !isLanded) {
        const engine::Ref<Tweener> tweener = isLanded ? _launchTweener : _landingTweener;
        co_yield engine::Seconds((isLanded ? _launchDelaySeconds : _landingDelaySeconds).PickRandom());
        tweener->PlayFromStart();
        co_yield engine::WaitWhile([&tweener] { return tweener->IsPlaying(); });
    }
}

} // namespace vtl
