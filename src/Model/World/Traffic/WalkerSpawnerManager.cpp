/*
 * Hands spawning, searching and the wishes of buildings to three spawners, one for each type of
 * walker. RegisterBuilding collects a reservation for each walker kind of the building that has a
 * spawner, and DeregisterBuilding gives them back to the spawner they came from. Buildings are
 * told apart by address, so one has to keep its address for as long as it is registered.
 */
#include "Model/World/Traffic/WalkerSpawnerManager.h"

#include "Foundation/Collections/Queries.h"
#include "Model/World/Traffic/Walker.h"

namespace vtl {

namespace {

std::array<WalkerSpawner, 3> CreateSpawners(const WalkerSpawner::Dependencies& dependencies) {
    // The numbers are walkers per spawnable tile. With 71 such tiles for a type, that makes 10
    // cars, 23 pedestrians or 5 boats at most. FindWalkers returns its results in the order of
    // this array.
    return {WalkerSpawner(dependencies, WalkerType::Car, 1.0f / 7),
            WalkerSpawner(dependencies, WalkerType::Pedestrian, 1.0f / 3),
            WalkerSpawner(dependencies, WalkerType::Boat, 0.08f)};
}

} // namespace

WalkerSpawnerManager::WalkerSpawnerManager(const PathsGrid& pathsGrid, RoadAgentManager& roadAgents,
                                           const Timing& timing, const WalkerPropertiesList& kinds)
    : _kinds(kinds),
      _spawners(CreateSpawners({pathsGrid, roadAgents, timing, kinds})) {}

void WalkerSpawnerManager::SpawnRoadAgents(bool refreshRoadAgents) {
    for (WalkerSpawner& spawner : _spawners) {
        spawner.SpawnRoadAgents(refreshRoadAgents);
    }
}

RoadAgentReservations WalkerSpawnerManager::RegisterBuilding(const GridTile& building,
                                                             const AnyBuildingProperties& kind) {
    // Registering twice replaces the old reservations, so a building never brings its walkers
    // double.
    DeregisterBuilding(building);
    RoadAgentReservations reservations;
    for (const WalkerProperties* walker : _kinds.GetWalkerPropertiesListForBuilding(kind)) {
        if (WalkerSpawner* spawner = FindSpawner(walker->walkerType)) {
            reservations.push_back(spawner->CreateReservation(*walker));
        }
    }
    if (!reservations.empty()) {
        _reservations[&building] = reservations;
    }
    return reservations;
}

void WalkerSpawnerManager::DeregisterBuilding(const GridTile& building) {
    // Takes the entry out before cancelling, so the map no longer knows the building while walkers
    // are being removed. An unknown building gives an empty handle and nothing happens.
    if (const auto entry = _reservations.extract(&building)) {
        for (const auto& reservation : entry.mapped()) {
            // Not null here, since only reservations made by a spawner of that type were stored.
            FindSpawner(reservation->properties.walkerType)->CancelReservation(*reservation);
        }
    }
}

std::shared_ptr<Walker> WalkerSpawnerManager::FindWalker(const Predicate& isWanted) const {
    return QuorLinq::First(FindWalkers(isWanted));
}

Walkers WalkerSpawnerManager::FindWalkers(const Predicate& isWanted) const {
    Walkers found;
    for (const WalkerSpawner& spawner : _spawners) {
        std::ranges::copy_if(spawner.GetActiveWalkers(), std::back_inserter(found),
                             [&](const auto& walker) { return isWanted(*walker); });
    }
    return found;
}

WalkerSpawner* WalkerSpawnerManager::FindSpawner(WalkerType type) {
    return QuorLinq::FindBy(_spawners, &WalkerSpawner::GetWalkerType, type);
}

} // namespace vtl
