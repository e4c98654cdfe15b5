/*
 * Declares the road tile that the island's grids and traffic work with. It provides paths for
 * walkers and trains from the same layers, through one shared generator method, and only while it
 * is registered.
 */
#pragma once

#include "Foundation/Persistence/LastSaved.h"
#include "Model/World/Roads/RoadBase.h"
#include "Model/World/Traffic/PathsGrid.h"

namespace vtl {

// A placed tile of road. While it lies on an island its neighbours join it and traffic uses it.
class Road : public RoadBase, public IPathProvider {
public:
    Road(StorageDictionary storage, const RoadProperties& properties, GridIndex index,
         GameContext context = GameContext::Default);
    StorageDictionary Serialize() override;
    std::optional<StorageDictionary> CreateVisitingStorage() override;

    void UpdateWithNeighbours() override;

    bool CanSpawnWalkers() const override { return true; }
    RoadAgentPaths GenerateWalkerPaths() const override { return GeneratePaths(&RoadTileSettings::walkerPathDatas); }
    RoadAgentPaths GenerateTrainPaths() const override { return GeneratePaths(&RoadTileSettings::trainPathDatas); }

protected:
    const RoadsConnectionGrid* GetRoadsConnectionGrid() const override;
    void OnIslandChanged(BaseIsland* previous, BaseIsland* next) override;
    void OnDestroyed() override { Deregister(); }

private:
    // Takes the list to read from the settings as a member pointer, so both kinds of traffic share
    // one loop.
    RoadAgentPaths GeneratePaths(std::vector<RoadPathData> RoadTileSettings::* users) const;
    void Register(BaseIsland& island);
    void Deregister();

    // Not owned; null as well when the island's grid would refuse the tile.
    BaseIsland* _registeredOn = nullptr;
    // Compared on saving, so unchanged layers aren't written again.
    LastSaved<RoadLayers> _savedLayers;
};

} // namespace vtl
