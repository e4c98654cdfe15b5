/*
 * Ties a station's earnings to the round of its train. Joining an island registers the train, lays
 * the track and asks for a route; the route's length then sets the profit and the duration, and
 * the duration drives the profit timer. Changes to the rails come back through RefreshEvent to
 * UpdateTrainRoute, which runs the same chain again. Until the route manager is ready, the
 * duration loaded from storage holds.
 */
#include "Model/World/Trains/TrainStationBuilding.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Foundation/Collections/InPlace.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/World/Buildings/BoostGrid.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Grid/GridUpdateHandler.h"
#include "Model/World/Islands/Island.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Trains/TrainAgentManager.h"
#include "Model/World/Trains/TrainRegistration.h"
#include "Model/World/Trains/TrainRouteManager.h"

#include <utility>

namespace vtl {

TrainStationBuilding::TrainStationBuilding(StorageDictionary storage, const TrainStationBuildingProperties& properties,
                                           GridIndex index, BuildingObtainSource source,
                                           const BuildingDependencies& dependencies)
    : WithTrain(std::move(storage), properties, index, source, dependencies),
      _profitDurationSeconds(GetStorage().Get("ProfitDurationSeconds", 0.0)) {}

StorageDictionary TrainStationBuilding::Serialize() {
    StorageDictionary storage = ProfitBuilding::Serialize();
    storage.Set("ProfitDurationSeconds", _profitDurationSeconds);
    return storage;
}

void TrainStationBuilding::UpdateSelf() {
    ProfitBuilding::UpdateSelf();
    UpdatePaths();
}

void TrainStationBuilding::UpdateWithGrid() {
    ProfitBuilding::UpdateWithGrid();
    UpdateTrainRoute();
}

void TrainStationBuilding::UpdateStats() {
    const int jobs = QuorLinq::GetElementClamped(_stationProperties.employeesPerLevel, GetCurrentLevel());
    SetJobs(BoostGrid::ApplyBoostPercentage(jobs, GetClampedBoostPercentage()));
    UpdateProfitStats();
}

void TrainStationBuilding::UpdateProfitProcess() {
    // No new round starts while there is no route, which makes the duration 0, or while earned
    // profit waits. A timer that is already running keeps its time.
    if (_profitDurationSeconds <= 0 || GetProfitCollectionHandler().HasProfit()) {
        DropProfitProcess();
    } else if (!GetProfitTimingProcess()) {
        StartProfitProcess(_profitDurationSeconds);
    }
    ProfitBuilding::UpdateProfitProcess();
}

void TrainStationBuilding::AppendWarnings(std::vector<BuildingProperty>& warnings) const {
    if (GetEmployees() < GetJobs()) {
        warnings.insert(warnings.end(), {BuildingProperty::Employees, BuildingProperty::ProfitPerTile});
    }
}

void TrainStationBuilding::OnFullProfitCollected() {
    GetDependencies().stats->TrainStationProfitCollected(GetTrackLength());
    // With the profit collected, this can start the timer for the next round.
    UpdateProfitProcess();
}

void TrainStationBuilding::OnStateChanged(BuildingState state) {
    ProfitBuilding::OnStateChanged(state);
    // The routes are refreshed just when the track reports a change in its registration, as each
    // refresh makes the stations search again.
    if (_track && _track->UpdateRegistration(state)) {
        _railwayIsland->GetGridUpdateHandler().EnqueueUpdatedGridObject(*this);
        _railwayIsland->GetTrainRouteManager().RefreshRoutes(); // other trains may pass through here
    }
}

void TrainStationBuilding::OnUpgraded() {
    ProfitBuilding::OnUpgraded();
    // Null if the station is on no railway or no train could be put together for it.
    if (_train) {
        _train->OnTrainStationUpgradeFinished();
    }
}

void TrainStationBuilding::OnIslandChanged(BaseIsland* previous, BaseIsland* next) {
    // Comes before the base class learns of the move, and uses the stored island instead of the
    // argument.
    LeaveRailway();
    ProfitBuilding::OnIslandChanged(previous, next);
    // The cast gives null for no island as well as for one of another type; the station then stays
    // without a railway.
    if (auto* island = dynamic_cast<Island*>(next)) {
        JoinRailway(*island);
    }
}

void TrainStationBuilding::OnDestroyed() {
    LeaveRailway();
    // With a duration of 0, a later UpdateProfitProcess drops the timer and cannot start a new
    // one.
    _profitDurationSeconds = 0;
    ProfitBuilding::OnDestroyed();
}

void TrainStationBuilding::JoinRailway(Island& island) {
    // Set first, since UpdatePaths and UpdateTrainRoute do nothing without it. The track must then
    // be laid before the route is asked for, because the search begins and ends on it. If the
    // manager is not ready yet, the subscription brings the route later.
    _railwayIsland = &island;
    _train = island.GetTrainAgentManager().RegisterBuilding(*this, _stationProperties.hasTail);
    UpdatePaths();
    UpdateTrainRoute();
    island.GetTrainRouteManager().RefreshEvent.Subscribe(this, &TrainStationBuilding::UpdateTrainRoute);
}

void TrainStationBuilding::LeaveRailway() {
    // The exchange makes a second call harmless, as when a station leaves its island and is then
    // destroyed. The track goes and the subscription ends before the refresh, so that other trains
    // find no way through here and this station does not ask again.
    if (Island* island = std::exchange(_railwayIsland, nullptr)) {
        RemoveTrack();
        island->GetTrainAgentManager().DeregisterBuilding(*this);
        _train = nullptr;
        island->GetTrainRouteManager().RefreshEvent.Unsubscribe(this, &TrainStationBuilding::UpdateTrainRoute);
        island->GetTrainRouteManager().RefreshRoutes();
    }
}

bool TrainStationBuilding::IsRailwayReady() const {
    return _railwayIsland && _railwayIsland->GetTrainRouteManager().IsReady();
}

void TrainStationBuilding::RemoveTrack() {
    if (const auto track = std::exchange(_track, nullptr)) {
        track->Deregister();
    }
}

void TrainStationBuilding::UpdatePaths() {
    // The old track is withdrawn before a new one is laid on what may be the same tiles.
    RemoveTrack();
    if (_railwayIsland) {
        LayTrack(*_railwayIsland);
    }
}

void TrainStationBuilding::UpdateTrainRoute() {
    if (!IsRailwayReady()) {
        return;
    }
    auto route = _railwayIsland->GetTrainRouteManager().TryGetTrainRoute(*this);
    // Compares content and not pointers, since a refresh builds new route objects. A round that
    // stayed the same thus keeps its running timer.
    if (!_route || !route || *_route != *route) {
        _route = std::move(route);
        // The first answer leaves the timer alone, so that a round under way when the game was
        // saved goes on. Later changes of route start it afresh.
        if (std::exchange(_hasReceivedRoute, true)) {
            DropProfitProcess();
        }
        // Needs the two fields above to be set, as HasRoadInternal reads both.
        CheckForRoad();
    }
    // Sets the duration that UpdateProfitProcess goes by, so it has to run first.
    UpdateProfitStats();
    UpdateProfitProcess();
}

void TrainStationBuilding::UpdateProfitStats() {
    if (!IsRailwayReady()) {
        return;
    }
    const int length = GetTrackLength();
    // Without a route this zero amount stands, in the station's own currency, and the duration
    // below becomes 0 too.
    Currencies profit(Currency(_stationProperties.profitCurrencyType, 0));
    if (length > 0) {
        const Currencies perTile =
            QuorLinq::GetElementClamped(_stationProperties.profitPerTilePerLevel, GetCurrentLevel());
        const Currencies perRound = QuorLinq::GetElementClamped(_stationProperties.profitPerLevel, GetCurrentLevel());
        // With 10 tiles, 5 per tile and 20 per round, the profit is 10 * 5 + 20 = 70 before the
        // boost. At 3 seconds per tile the round takes 30 seconds, which the boost does not
        // shorten.
        profit = BoostGrid::ApplyBoostPercentage(perTile * length + perRound, GetClampedBoostPercentage());
    }
    const bool hasProfitChanged = profit != GetProfitPerInterval();
    SetProfitPerInterval(std::move(profit));
    const double duration = double(length) * _stationProperties.profitDurationSeconds;
    const bool hasDurationChanged = std::exchange(_profitDurationSeconds, duration) != duration;
    // Both values are stored before either event, so listeners never see a new profit beside an
    // old duration.
    if (hasProfitChanged) {
        StatsChangedEvent.Raise(BuildingProperty::Profit);
    }
    if (hasDurationChanged) {
        StatsChangedEvent.Raise(BuildingProperty::TimeUntilProfit);
    }
}

} // namespace vtl
