#pragma once

#include "Model/World/Profit/ProfitBuilding.h"
#include "Model/World/Trains/WithTrain.h"

#include <memory>

namespace vtl {

class Island;

// Earns with every round of its train: each tile of the route adds to the profit, and to the time it takes. Having a
// route is what having a road is for other buildings.
class TrainStationBuilding : public WithTrain<ProfitBuilding> {
public:
    TrainStationBuilding(StorageDictionary storage, const TrainStationBuildingProperties& properties, GridIndex index,
                         BuildingObtainSource source, const BuildingDependencies& dependencies);
    StorageDictionary Serialize() override;

    double GetProfitDurationSeconds() const { return _profitDurationSeconds; } // 0 without a route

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

    double _profitDurationSeconds;
    Island* _railwayIsland = nullptr;
    bool _hasReceivedRoute = false; // until then what was saved holds
};

} // namespace vtl
