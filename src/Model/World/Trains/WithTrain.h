#pragma once

#include "Definitions/Buildings/BuildingKinds.h"
#include "Foundation/Collections/InPlace.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Trains/ITrainStationBuilding.h"
#include "Model/World/Trains/RailroadRegistration.h"
#include "Model/World/Trains/TrainRegistration.h"

#include <concepts>
#include <memory>
#include <utility>

namespace vtl {

// Makes a station of a kind of building: it has a track, a train and a route, as soon as it has joined a railway.
template <std::derived_from<AnyBuilding> Kind>
class WithTrain : public Kind, public ITrainStationBuilding {
public:
    RoadAgentReservations GetReservations() const override {
        RoadAgentReservations reservations = Kind::GetReservations();
        if (_train) {
            QuorLinq::ConcatNonAlloc(reservations, _train->GetReservations());
        }
        return reservations;
    }
    bool AffectsNeighbours() const override { return true; }

    const TrainStationBuildingProperties& GetStationProperties() const override { return _stationProperties; }
    const std::string& GetStationIdentifier() const override { return this->GetUniqueIdentifier(); }
    int GetWagonCount() const override {
        return QuorLinq::GetElementClamped(_stationProperties.wagonsPerLevel, this->GetCurrentLevel());
    }
    const RailroadRegistration* GetRailroadRegistration() const override { return _track.get(); }
    const std::shared_ptr<TrainRegistration>& GetTrainRegistration() const override { return _train; }
    const TrainRoute* GetTrainRoute() const override { return _route.get(); }
    const TimingProcess* GetTravelProcess() const override { return this->GetProfitTimingProcess().get(); }

protected:
    // The other arguments are those of the kind.
    template <class Storage, class... Rest>
    WithTrain(Storage&& storage, const TrainStationBuildingProperties& properties, Rest&&... rest)
        : Kind(std::forward<Storage>(storage), properties, std::forward<Rest>(rest)...),
          _stationProperties(properties) {}

    // For its train, if it has one. It is part of the island's rails while the station works.
    void LayTrack(BaseIsland& island) {
        if (_train) {
            _track = std::make_unique<RailroadRegistration>(island, this->GetArea(), this->IsFlipped(),
                                                            _stationProperties.GetFirstRequiredRoadType(),
                                                            _train->GetHeadSection()->GetWalkerType());
            _track->UpdateRegistration(this->GetState());
        }
    }

    const TrainStationBuildingProperties& _stationProperties;
    std::unique_ptr<RailroadRegistration> _track;
    std::shared_ptr<TrainRegistration> _train;
    std::shared_ptr<const TrainRoute> _route;
};

} // namespace vtl
