#pragma once

#include "Engine/Scene/Routine.h"
#include "Model/World/Trains/WithTrain.h"
#include "Model/World/Visiting/VisitingBuildingKinds.h"

namespace vtl {

class VisitingIsland;

// Its train goes round and round, with a short stop at the platform, and earns nothing.
class VisitingTrainStationBuilding : public WithTrain<VisitingCommercialBuilding> {
public:
    VisitingTrainStationBuilding(const StorageDictionary& record, const TrainStationBuildingProperties& properties,
                                 GridIndex index, const BuildingDependencies& dependencies);

    double GetProfitDurationSeconds() const; // of a round; 0 without a route

private:
    BuildingProperty GetProfitProperty() const override { return BuildingProperty::ProfitPerTile; }
    void OnIslandChanged(BaseIsland* previous, BaseIsland* next) override;
    void JoinRailway(VisitingIsland& island);
    void UpdateTrainRoute();
    engine::Routine MakeRounds();

    engine::Routine _rounds; // on the runner of the visited city, which ends before its buildings do
};

} // namespace vtl
