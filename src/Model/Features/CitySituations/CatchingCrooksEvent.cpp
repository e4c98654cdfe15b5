/*
 * Plays one hunt, from the arrival of the police car to the payout. The intro's callback starts
 * the play, robbers are spawned, and catching the last of them stops it early. The outro chooses
 * its state and dialog by the number caught, and its callback pays and then ends the situation.
 * Robbers stay in _robbers after they are removed, because both the outro and the reward are
 * counted from that list.
 */
#include "Model/Features/CitySituations/CatchingCrooksEvent.h"

#include "Definitions/CitySituations/CitySituationsProperties.h"
#include "Definitions/Rewards/Reward.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Traffic/RoadAgentManager.h"

#include <algorithm>

namespace vtl {

namespace {

WalkerPropertiesList::Predicate TakesPartAs(WalkerType type) {
    return [type](const WalkerProperties& kind) {
        return kind.walkerType == type && kind.availability == WalkerAvailability::CatchingCrooks;
    };
}

} // namespace

// The car may be null and the list empty. IsComplete has to be asked before an event is made, as
// the event dereferences the car.
CatchingCrooksCast::CatchingCrooksCast(const WalkerPropertiesList& walkers)
    : policeCar(walkers.GetWalkerProperties(TakesPartAs(WalkerType::Car))),
      robbers(walkers.GetWalkerPropertiesList(TakesPartAs(WalkerType::Pedestrian))) {}

CatchingCrooksEvent::CatchingCrooksEvent(const CatchingCrooksProperties& properties, const CatchingCrooksCast& cast,
                                         const CitySituationDependencies& dependencies)
    : BaseCitySituationEvent(properties, dependencies),
      _crooksProperties(properties),
      _cast(cast),
      _timing(dependencies.timing),
      _island(*dependencies.islands.GetCurrentIsland()),
      _policeCar(std::make_shared<PoliceCar>(*cast.policeCar, _timing, _island.GetPathsGrid(), *this)) {
    // The island was dereferenced above, so one must be open; CanStart turns down a null island
    // beforehand.
    _island.GetRoadAgentManager().TrySpawnRoadAgent(_policeCar);
}

int CatchingCrooksEvent::GetCaughtCount() const {
    return int(std::ranges::count_if(_robbers, &Robber::IsCaught));
}

void CatchingCrooksEvent::ShowIntroDialog() {
    ShowDialog(DialogType::CatchingCrooks_Start, {this, [this] { StartPlaying(); }}, true);
}

void CatchingCrooksEvent::OnPlayingStarted() {
    for (int left = PickRandom(_crooksProperties.crooksAmountRange); left > 0; --left) {
        auto robber = std::make_shared<Robber>(*QuorLinq::PickRandom(_cast.robbers), _timing, _island.GetPathsGrid());
        // A robber who finds no place is not tried again or counted. If 5 are drawn and 2 fail,
        // catching the other 3 is catching all.
        if (_island.GetRoadAgentManager().TrySpawnRoadAgent(robber)) {
            robber->CaughtEvent.Subscribe(this, &CatchingCrooksEvent::OnRobberCaught);
            _robbers.push_back(std::move(robber));
        }
    }
}

void CatchingCrooksEvent::OnRobberCaught() {
    if (AreAllCaught()) {
        StopEvent(true);
    }
}

void CatchingCrooksEvent::OnStopped() {
    _policeCar->Remove();
    for (const auto& robber : _robbers) {
        robber->Remove();
    }
}

void CatchingCrooksEvent::ShowOutroDialog() {
    // One is enough: 1 caught out of 4 is a success, and only 0 is a failure.
    const bool isSuccess = GetCaughtCount() > 0;
    SetState(isSuccess ? CitySituationState::SuccessOutroDialog : CitySituationState::FailedOutroDialog);
    ShowDialog(isSuccess ? DialogType::CatchingCrooks_Success : DialogType::CatchingCrooks_Fail,
               {this, &CatchingCrooksEvent::PayAndEnd}, false);
}

void CatchingCrooksEvent::PayAndEnd() {
    if (const int caught = GetCaughtCount(); caught > 0) {
        // Paid per robber: 3 caught at 50 each give 150. It is raised before EndEvent, while the
        // manager still holds this situation.
        RewardEarnedEvent.Raise(Reward(_crooksProperties.rewardPerCaughtCrook * engine::Decimal(caught)));
    }
    EndEvent();
}

} // namespace vtl
