/*
 * Answers questions of length for a station whose route and registration may be null: no route
 * means a track of 0, no registration a train of 1. The greatest wagon count is the last entry of
 * wagonsPerLevel.
 */
#include "Model/World/Trains/ITrainStationBuilding.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Foundation/Collections/Queries.h"
#include "Model/World/Trains/TrainRegistration.h"
#include "Model/World/Trains/TrainRouteManager.h"

namespace vtl {

int ITrainStationBuilding::GetMaxWagonCount() const {
    return QuorLinq::Last(GetStationProperties().wagonsPerLevel);
}

int ITrainStationBuilding::GetTrackLength() const {
    return GetTrainRoute() ? GetTrainRoute()->GetLength() : 0;
}

int ITrainStationBuilding::GetTrainLength() const {
    return GetTrainRegistration() ? GetTrainRegistration()->GetLength() : 1;
}

} // namespace vtl
