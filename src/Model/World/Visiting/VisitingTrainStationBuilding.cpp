/*
 * Keeps the train of a visited station running. Joining a visited island registers the train, lays
 * the track and subscribes to route refreshes; each refresh looks up the route again and restarts
 * an endless routine. That routine alternates between a timing process, which lasts one round, and
 * a short pause.
 */
#include "Model/World/Visiting/VisitingTrainStationBuilding.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Processes/TimingProcess.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Visiting/VisitingIsland.h"

namespace vtl {

VisitingTrainStationBuilding::VisitingTrainStationBuilding(const StorageDictionary& record,
                                                           const TrainStationBuildingProperties& properties,
                                                           GridIndex index, const BuildingDependencies& dependencies)
    : WithTrain(record, properties, index, dependencies) {}

double VisitingTrainStationBuilding::GetProfitDurationSeconds() const {
    // A track length of 12 and a profitDurationSeconds of 5 make a round of 60 seconds.
    return double(GetTrackLength()) * _stationProperties.profitDurationSeconds;
}

void VisitingTrainStationBuilding::OnIslandChanged(BaseIsland* previous, BaseIsland* next) {
    VisitingCommercialBuilding::OnIslandChanged(previous, next);
    // The cast gives null when the building is taken off its island, so only an arrival on a
    // visited island joins the railway.
    if (auto* island = dynamic_cast<VisitingIsland*>(next)) {
        JoinRailway(*island);
    }
}

void VisitingTrainStationBuilding::JoinRailway(VisitingIsland& island) {
    _train = island.GetTrainAgentManager().RegisterBuilding(*this, _stationProperties.hasTail);
    LayTrack(island);
    // No rounds start here; the first refresh after this starts them.
    island.GetTrainRouteManager().RefreshEvent.Subscribe(this, &VisitingTrainStationBuilding::UpdateTrainRoute);
}

void VisitingTrainStationBuilding::UpdateTrainRoute() {
    // Needs the station to stand on a VisitingIsland, which holds when JoinRailway subscribes.
    auto& island = *TryGetIsland<VisitingIsland>();
    _route = island.GetTrainRouteManager().TryGetTrainRoute(*this);
    // The old rounds have to stop first, or two routines would take turns at overwriting
    // _profitProcess.
    if (_rounds) {
        island.GetRoutineRunner().StopRoutine(_rounds);
    }
    _rounds = MakeRounds();
    island.GetRoutineRunner().StartRoutine(_rounds);
}

engine::Routine VisitingTrainStationBuilding::MakeRounds() {
    while (true) {
        // The duration is worked out anew for each round.
        _profitProcess = std::make_shared<TimingProcess>(GetDependencies().timing, GetProfitDurationSeconds(),
                                                         DeltaTimeType::Game, false);
        co_yield _profitProcess;
        _profitProcess = nullptr;
        // Without a route a round lasts 0 seconds, and this wait is what still spaces the rounds.
        co_yield engine::Seconds(EngineRandomProvider::GetInstance().Range(1.0f, 3.0f));
    }
}

} // namespace vtl
