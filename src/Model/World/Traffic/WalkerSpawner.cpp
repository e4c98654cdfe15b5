/*
 * Keeps two groups of walkers of one type: reserved ones, and island walkers whose number follows
 * the count of spawnable tiles. Both come from TrySpawnWalker, which also lists them as active.
 * When a walker is removed, OnWalkerRemoved takes it off the lists and fills both groups up again.
 * RemoveWalkerWithoutCallback unsubscribes before removing, so that trimming and refreshing don't
 * start such a refill halfway.
 */
#include "Model/World/Traffic/WalkerSpawner.h"

#include "Foundation/Collections/RandomPicks.h"
#include "Model/World/Traffic/RoadAgentManager.h"
#include "Model/World/Traffic/Walker.h"

namespace vtl {

WalkerSpawner::WalkerSpawner(const Dependencies& dependencies, WalkerType type, float walkersPerTile)
    : _dependencies(dependencies),
      _type(type),
      _walkersPerTile(walkersPerTile),
      _islandKinds(dependencies.kinds.GetWalkerPropertiesList([type](const WalkerProperties& kind) {
          return kind.walkerType == type && kind.availability == WalkerAvailability::Island;
      })) {}

void WalkerSpawner::SpawnRoadAgents(bool refresh) {
    SpawnReservedWalkers();
    SpawnIslandWalkers(refresh);
}

std::shared_ptr<const RoadAgentReservation> WalkerSpawner::CreateReservation(const WalkerProperties& kind) {
    auto reservation = std::make_shared<RoadAgentReservation>(kind, TrySpawnWalker(kind));
    _reservations.push_back({&kind, reservation});
    return reservation;
}

void WalkerSpawner::CancelReservation(const RoadAgentReservation& reservation) {
    const auto walker = std::static_pointer_cast<Walker>(reservation.roadAgent);
    // The reservation has to go before the walker does: Remove leads to OnWalkerRemoved, whose
    // refill would otherwise give it a new walker.
    if (std::erase_if(_reservations, [&](const Reserved& held) { return held.reservation.get() == &reservation; }) >
            0 &&
        walker) {
        walker->Remove();
    }
}

void WalkerSpawner::SpawnReservedWalkers() {
    if (_dependencies.roadAgents.GetSpawnableIndicesCount(_type) == 0) {
        return;
    }
    for (const auto& [kind, reservation] : _reservations) {
        if (!reservation->roadAgent) {
            reservation->roadAgent = TrySpawnWalker(*kind);
        }
    }
}

void WalkerSpawner::SpawnIslandWalkers(bool refresh) {
    if (_islandKinds.empty()) {
        return;
    }
    // Rounds down: a third of a walker per tile on 20 tiles gives 6.
    const int maximum = int(_walkersPerTile * float(_dependencies.roadAgents.GetSpawnableIndicesCount(_type)));
    while (std::ssize(_islandWalkers) > maximum) {
        RemoveWalkerWithoutCallback(QuorLinq::PickRandom(_islandWalkers));
    }
    if (refresh) {
        // Makes room that the loop below fills again: of 10 walkers, 3 go. Those with a balloon
        // stay, so it may be fewer.
        RemoveNewestWithoutBalloon(int(float(maximum) * RefreshAgentRatio));
    }
    while (std::ssize(_islandWalkers) < maximum) {
        // A failed spawn ends the loop, which would otherwise never reach the maximum while the
        // roads offer no way.
        if (!QuorLinq::AddIfNotNull(_islandWalkers, TrySpawnWalker(*QuorLinq::PickRandom(_islandKinds)))) {
            break;
        }
    }
}

void WalkerSpawner::RemoveNewestWithoutBalloon(int count) {
    // Newer walkers are at the end. Going backwards, an erased element shifts only those already
    // looked at.
    for (std::size_t i = _islandWalkers.size(); i-- > 0 && count > 0;) {
        if (!_islandWalkers[i]->GetWalkerBalloon()) {
            RemoveWalkerWithoutCallback(_islandWalkers[i]);
            --count;
        }
    }
}

std::shared_ptr<Walker> WalkerSpawner::TrySpawnWalker(const WalkerProperties& kind) {
    auto walker = std::make_shared<Walker>(kind, _dependencies.timing, _dependencies.pathsGrid);
    if (!_dependencies.roadAgents.TrySpawnRoadAgent(walker)) {
        return nullptr;
    }
    _activeWalkers.push_back(walker);
    walker->RemovedEvent.Subscribe(this, &WalkerSpawner::OnWalkerRemoved);
    return walker;
}

// Takes its own pointer, because a caller may pass an element of _islandWalkers, which the first
// erase changes.
void WalkerSpawner::RemoveWalkerWithoutCallback(std::shared_ptr<Walker> walker) {
    std::erase(_islandWalkers, walker);
    std::erase(_activeWalkers, walker);
    for (const Reserved& held : _reservations) {
        if (held.reservation->roadAgent == walker) {
            // An emptied reservation is filled again by the next SpawnReservedWalkers.
            held.reservation->roadAgent = nullptr;
        }
    }
    walker->RemovedEvent.Unsubscribe(this, &WalkerSpawner::OnWalkerRemoved);
    walker->Remove();
}

void WalkerSpawner::OnWalkerRemoved(RoadAgent& walker) {
    // The Remove inside this call returns at once, as the walker is already marked as removed.
    RemoveWalkerWithoutCallback(std::static_pointer_cast<Walker>(walker.shared_from_this()));
    SpawnRoadAgents(false);
}

} // namespace vtl
