#pragma once

#include "Model/World/Traffic/IRoadAgent.h"
#include "Model/World/Traffic/WalkerSpawner.h"

#include <array>
#include <functional>
#include <memory>
#include <unordered_map>

namespace vtl {

class GridTile;
struct AnyBuildingProperties;

// Fills an island with people, cars and boats: some for every stretch of road, and those that its buildings bring.
class WalkerSpawnerManager {
public:
    using Predicate = std::function<bool(const Walker&)>;

    WalkerSpawnerManager(const PathsGrid& pathsGrid, RoadAgentManager& roadAgents, const Timing& timing,
                         const WalkerPropertiesList& kinds);

    // Adds and removes walkers until they fit the roads. A refresh also replaces a third of them.
    void SpawnRoadAgents(bool refreshRoadAgents);

    RoadAgentReservations RegisterBuilding(const GridTile& building, const AnyBuildingProperties& kind);
    void DeregisterBuilding(const GridTile& building);

    // Cars come first, then people, then boats.
    std::shared_ptr<Walker> FindWalker(const Predicate& isWanted) const; // null if there is none
    Walkers FindWalkers(const Predicate& isWanted) const;

private:
    WalkerSpawner* FindSpawner(WalkerType type); // null for trains

    const WalkerPropertiesList& _kinds;
    std::array<WalkerSpawner, 3> _spawners;
    std::unordered_map<const GridTile*, RoadAgentReservations> _reservations;
};

} // namespace vtl
