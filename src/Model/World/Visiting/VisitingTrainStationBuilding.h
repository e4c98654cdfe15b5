#pragma once

#include "Engine/Scene/Routine.h"
#include "Model/World/Trains/ITrainStationBuilding.h"
#include "Model/World/Visiting/VisitingBuildingKinds.h"

namespace vtl {

class VisitingIsland;

// Its train goes round and round, with a short stop at the platform, and earns nothing.
class VisitingTrainStationBuilding : public VisitingCommercialBuilding, public ITrainStationBuilding {
public:
    VisitingTrainStationBuilding(const StorageDictionary& record, const TrainStationBuildingProperties& properties,
                                 GridIndex index, const BuildingDependencies& dependencies);
    ~VisitingTrainStationBuilding() override;

    double GetProfitDurationSeconds() const; // of a round; 0 without a route
    RoadAgentReservations GetReservations() const override;

    const TrainStationBuildingProperties& GetStationProperties() const override { return _stationProperties; }
    const std::string& GetStationIdentifier() const override { return GetUniqueIdentifier(); }
    int GetWagonCount() const override;
    const RailroadRegistration* GetRailroadRegistration() const override { return _track.get(); }
    const std::shared_ptr<TrainRegistration>& GetTrainRegistration() const override { return _train; }
    const TrainRoute* GetTrainRoute() const override { return _route.get(); }
    const TimingProcess* GetTravelProcess() const override { return _profitProcess.get(); }

    bool AffectsNeighbours() const override { return true; }

private:
    BuildingProperty GetProfitProperty() const override { return BuildingProperty::ProfitPerTile; }
    void OnIslandChanged(BaseIsland* previous, BaseIsland* next) override;
    void JoinRailway(VisitingIsland& island);
    void UpdateTrainRoute();
    engine::Routine MakeRounds();

    const TrainStationBuildingProperties& _stationProperties;
    std::unique_ptr<RailroadRegistration> _track;
    std::shared_ptr<TrainRegistration> _train;
    std::shared_ptr<const TrainRoute> _route;
    engine::Routine _rounds; // on the runner of the visited city, which ends before its buildings do
};

} // namespace vtl
