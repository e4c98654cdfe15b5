#pragma once

#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Trains/TrainAgentManager.h"
#include "Model/World/Trains/TrainRouteManager.h"

namespace vtl {

// What visited cities borrow from the player's own game. Outlives them.
struct VisitingGameDependencies {
    BuildingDependencies buildings; // in the context Visiting
    const FeatureFlagProperties& flags;
    const WalkerPropertiesList& walkers;
    const WeatherManagerProperties& weather;
    XPLevel& xpLevel;
    PerformanceListener& weatherPerformance;
    ExpansionCostManagerBase& expansionCosts; // never asked: no land is for sale there
};

// An island of another player: it has traffic, trains and weather, but nothing on it changes and nothing is saved.
class VisitingIsland : public BaseIsland {
public:
    // Without a record the island is locked. An error for a record that can't be read.
    VisitingIsland(std::optional<StorageDictionary> record, IslandSetup setup, const BaseIslandDependencies& base,
                   const VisitingGameDependencies& dependencies);

    StorageDictionary Serialize() override; // an error

    bool IsUnlocked() const { return _isUnlocked; }
    bool HasBeenOpened() const override { return true; }
    IslandState& GetIslandState() const override { return *_state; }
    ExpansionManager& GetExpansionManager() const override { return *_expansionManager; }
    TrainRouteManager& GetTrainRouteManager() { return _trainRouteManager; }
    TrainAgentManager& GetTrainAgentManager() { return _trainAgentManager; }
    RoutineRunner& GetRoutineRunner() const { return _runner; }

private:
    std::shared_ptr<IGridObject> CreateGridTile(StorageDictionary storage, const GridTileProperties& kind,
                                                GridIndex index, BuildingObtainSource source) const override;
    void FillGrid();

    const VisitingGameDependencies& _dependencies;
    RoutineRunner& _runner;
    bool _isUnlocked;
    std::unique_ptr<IslandState> _state;
    std::unique_ptr<ExpansionManager> _expansionManager;
    TrainRouteManager _trainRouteManager;
    TrainAgentManager _trainAgentManager;
};

} // namespace vtl
