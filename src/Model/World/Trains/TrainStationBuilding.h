#pragma once

#include "Model/World/Profit/ProfitBuilding.h"
#include "Model/World/Trains/ITrainStationBuilding.h"

#include <memory>

namespace vtl {

class Island;

// Earns with every round of its train: each tile of the route adds to the profit, and to the time it takes. Having a
// route is what having a road is for other buildings.
class TrainStationBuilding : public ProfitBuilding, public ITrainStationBuilding {
public:
    TrainStationBuilding(StorageDictionary storage, const TrainStationBuildingProperties& properties, GridIndex index,
                         BuildingObtainSource source, const BuildingDependencies& dependencies);
    ~TrainStationBuilding() override;
    StorageDictionary Serialize() override;

    double GetProfitDurationSeconds() const { return _profitDurationSeconds; } // 0 without a route
    RoadAgentReservations GetReservations() const override;

    const TrainStationBuildingProperties& GetStationProperties() const override { return _stationProperties; }
    const std::string& GetStationIdentifier() const override { return GetUniqueIdentifier(); }
    int GetWagonCount() const override;
    const RailroadRegistration* GetRailroadRegistration() const override { return _track.get(); }
    const std::shared_ptr<TrainRegistration>& GetTrainRegistration() const override { return _train; }
    const TrainRoute* GetTrainRoute() const override { return _route.get(); }
    const TimingProcess* GetTravelProcess() const override { return GetProfitTimingProcess().get(); }

    bool AffectsNeighbours() const override { return true; }
    void UpdateSelf() override;
    void UpdateWithGrid() override;

protected:
    void UpdateStats() override;
    void UpdateProfitProcess() override;
    void AppendWarnings(std::vector<BuildingProperty>& warnings) const override;
    bool HasRoadInternal() const override { return _hasReceivedRoute ? _route != nullptr : HasRoad(); }
    void OnFullProfitCollected() override;
    void OnStateChanged(BuildingState state) override;
    void OnUpgraded() override;
    void OnIslandChanged(BaseIsland* previous, BaseIsland* next) override;
    void OnDestroyed() override;

private:
    void JoinRailway(Island& island);
    void LeaveRailway();
    bool IsRailwayReady() const;
    void RemoveTrack();
    void UpdatePaths();
    void UpdateTrainRoute();
    void UpdateProfitStats();

    const TrainStationBuildingProperties& _stationProperties;
    double _profitDurationSeconds;
    Island* _railwayIsland = nullptr;
    std::unique_ptr<RailroadRegistration> _track;
    std::shared_ptr<TrainRegistration> _train;
    std::shared_ptr<const TrainRoute> _route;
    bool _hasReceivedRoute = false; // until then what was saved holds
};

} // namespace vtl
