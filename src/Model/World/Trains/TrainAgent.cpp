/*
 * Places one section of a train by its distance behind the head. With a route, the station's
 * travel timer sets the place on the round; without one, the section stands on the station's own
 * track. Follow chains the sections from front to back, and Remove cuts the tie to the station,
 * after which the position stays as it was.
 */
#include "Model/World/Trains/TrainAgent.h"

#include "Model/Core/Processes/TimingProcess.h"
#include "Model/World/Trains/ITrainStationBuilding.h"
#include "Model/World/Trains/RailroadRegistration.h"
#include "Model/World/Trains/TrainRouteManager.h"

#include <utility>

namespace vtl {

TrainAgent::TrainAgent(const TrainAgentProperties& properties, const ITrainStationBuilding& station, float size)
    : _properties(properties),
      _station(&station),
      _size(size) {
    UpdatePositionAndAngle();
}

void TrainAgent::Follow(const TrainAgent& previous) {
    _index = previous._index + 1;
    // Sizes add up along the train: behind a section at offset 1.5 with size 1, the next gets 2.5.
    // The previous section must therefore have its own offset first.
    _pathOffset = previous._pathOffset + previous._size;
    UpdatePositionAndAngle();
}

void TrainAgent::UpdatePositionAndAngle() {
    if (!_station) {
        return;
    }
    // Starts from the present place, which remains if the station has neither route nor track.
    WaypointPath::Result place{_position, _angle};
    if (const TrainRoute* route = _station->GetTrainRoute()) {
        const TimingProcess* travel = _station->GetTravelProcess();
        const float share = travel ? travel->GetCompletionPercentage() : 1;
        // With a round of 20 tiles, a share of 0.25 and an offset of 1.5, this is 5 - 1.5 = 3.5.
        // Early in a round it is negative for sections behind the head.
        place = route->GetPath().Evaluate(share * route->GetPath().GetTotalDistance() - _pathOffset, true);
    } else if (const RailroadRegistration* track = _station->GetRailroadRegistration()) {
        const WaypointPath& platform = track->GetPlatformPath();
        // The head stands half a tile before the track's end: on 4 tiles, an offset of 1.5 gives 4
        // - 0.5 - 1.5 = 2.
        place = platform.Evaluate(platform.GetTotalDistance() - 0.5f - _pathOffset, false);
    }
    _position = place.position;
    _angle = place.angle;
}

bool TrainAgent::IsStationary() const {
    const TimingProcess* travel = _station ? _station->GetTravelProcess() : nullptr;
    return !travel || travel->IsPaused();
}

void TrainAgent::SetHidden(bool hidden) {
    if (std::exchange(_isHidden, hidden) != hidden) {
        HiddenChangedEvent.Raise(*this);
    }
}

void TrainAgent::Remove() {
    // The station is cleared before the event, so a second call raises nothing.
    if (std::exchange(_station, nullptr)) {
        RemovedEvent.Raise(*this);
    }
}

} // namespace vtl
