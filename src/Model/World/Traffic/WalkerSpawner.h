#pragma once

#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Engine/Base/Subscriber.h"
#include "Model/World/Traffic/IRoadAgent.h"

#include <memory>
#include <vector>

namespace vtl {

class PathsGrid;
class RoadAgent;
class RoadAgentManager;
class Timing;
class Walker;

using Walkers = std::vector<std::shared_ptr<Walker>>;

// Keeps the walkers of one type on an island, and replaces each one that is lost.
class WalkerSpawner : public engine::Subscriber {
public:
    static constexpr float RefreshAgentRatio = 0.33f;

    struct Dependencies {
        const PathsGrid& pathsGrid;
        RoadAgentManager& roadAgents;
        const Timing& timing;
        const WalkerPropertiesList& kinds;
    };

    WalkerSpawner(const Dependencies& dependencies, WalkerType type, float walkersPerTile);

    WalkerType GetWalkerType() const { return _type; }
    const Walkers& GetActiveWalkers() const { return _activeWalkers; }

    void SpawnRoadAgents(bool refresh);

    // One more walker, however few roads there are. It comes as soon as there is one for it.
    std::shared_ptr<const RoadAgentReservation> CreateReservation(const WalkerProperties& kind);
    void CancelReservation(const RoadAgentReservation& reservation);

private:
    struct Reserved {
        const WalkerProperties* kind;
        std::shared_ptr<RoadAgentReservation> reservation;
    };

    void SpawnReservedWalkers();
    void SpawnIslandWalkers(bool refresh);
    void RemoveNewestWithoutBalloon(int count);
    std::shared_ptr<Walker> TrySpawnWalker(const WalkerProperties& kind);
    void RemoveWalkerWithoutCallback(std::shared_ptr<Walker> walker);
    void OnWalkerRemoved(RoadAgent& walker);

    Dependencies _dependencies;
    WalkerType _type;
    float _walkersPerTile;
    WalkerPropertiesList::Walkers _islandKinds;
    std::vector<Reserved> _reservations;
    Walkers _islandWalkers; // those that no building brought
    Walkers _activeWalkers;
};

} // namespace vtl
