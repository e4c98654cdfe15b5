/*
 * Works out which buildings get oxygen, from scratch on each pass. SetReady subscribes to the
 * changes that matter and starts the first pass. Redistribute keeps passes from nesting. Within a
 * pass the generators share one table of received amounts, so a later generator fills only what
 * earlier ones left open. The table is written to the buildings after the last generator has had
 * its turn.
 */
#include "Model/EventIslands/Ground/EventIslandOxygenManager.h"

#include "Engine/Base/Log.h"
#include "Model/EventIslands/Ground/EventIslandGenerators.h"
#include "Model/World/Buildings/EventIslandBuildingRequirements.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Roads/RoadsConnectionGrid.h"

#include <algorithm>
#include <deque>
#include <unordered_set>
#include <utility>

namespace vtl {
namespace {

EventIslandBuildingOxygenRequirement* FindOxygenRequirement(const AnyBuilding& building) {
    return building.GetRequirements() ? building.GetRequirements()->GetOxygen() : nullptr;
}

// The buildings that the tunnels of one lead to, the nearest first, beginning with itself.
std::vector<const AnyBuilding*> FollowTunnels(const BaseIsland& island, const AnyBuilding& start) {
    const auto isOpen = [&](GridIndex tile, Direction direction) {
        const auto* provider = island.GetRoadsConnectionGrid().GetConnectionProvider(tile);
        return provider && provider->TryGetConnection(RoadType::Tunnel, direction);
    };
    // A breadth-first walk over tiles, which is what puts nearer buildings first. The start tile
    // lies in the building itself and is not marked as reached. If a tunnel leads back to it, the
    // check for known buildings stops the walk there.
    std::deque queue{start.GetArea().index};
    std::unordered_set<GridIndex> reached;
    const auto leave = [&](GridIndex tile, Direction direction) {
        // The tile is marked only if it is open from this side, so one that is closed here can
        // still be reached from another.
        if (const GridIndex next = tile.GetNeighbour(direction);
            isOpen(next, direction) && reached.insert(next).second) {
            queue.push_back(next);
        }
    };

    std::vector<const AnyBuilding*> buildings;
    for (; !queue.empty(); queue.pop_front()) {
        const GridIndex tile = queue.front();
        const auto* building = island.GetIsometricGrid().GetGridObject<AnyBuilding>(tile);
        if (!building) {
            for (const Direction direction : {Direction::NW, Direction::NE, Direction::SE, Direction::SW}) {
                if (isOpen(tile, direction)) {
                    leave(tile, direction);
                }
            }
        } else if (std::ranges::count(buildings, building) == 0) {
            // A building is entered once, however many of its tiles are reached, and the walk goes
            // on from its own tunnel doors instead of from the tile where it came in.
            buildings.push_back(building);
            for (const auto& [door, direction] : building->GetRoadConnections(RoadType::Tunnel)) {
                leave(door, direction);
            }
        }
    }
    return buildings;
}

} // namespace

void EventIslandOxygenManager::SetReady() {
    GridObjectCollection& objects = _island.GetGridObjectCollection();
    for (AnyBuilding* building : objects.GetBuildings()) {
        Track(*building);
    }
    objects.GridObjectAddedEvent.Subscribe(this, &EventIslandOxygenManager::Track);
    _island.GetGridUpdateHandler().QueueHandledEvent.Subscribe(this, &EventIslandOxygenManager::Redistribute);
    Redistribute();
}

// All other changes of buildings open or close their doors, and so update the grid.
void EventIslandOxygenManager::Track(IGridObject& object) {
    if (auto* generator = dynamic_cast<EventIslandOxygenGeneratorBuilding*>(&object)) {
        generator->MaxProvidedOxygenChangedEvent.Subscribe(this, [this](int, int) { Redistribute(); });
    }
}

// A generator that needs oxygen itself starts or stops while the amounts are applied. Two that depend on each other
// could take turns for ever.
void EventIslandOxygenManager::Redistribute() {
    constexpr int MaxRounds = 32;
    // Marked before the check for a running pass, so that a call from within a pass returns at
    // once but makes the outer loop go round again.
    _isOutOfDate = true;
    if (std::exchange(_isDistributing, true)) {
        return;
    }
    for (int round = 0; round < MaxRounds && std::exchange(_isOutOfDate, false); ++round) {
        engine::Guard("EventIslandOxygenManager", [this] { CalculateAndApplyOxygenDistribution(); });
    }
    // Without this reset each later call would return early and the amounts would stay as they
    // are.
    _isDistributing = false;
}

void EventIslandOxygenManager::CalculateAndApplyOxygenDistribution() {
    const GridObjectCollection& objects = _island.GetGridObjectCollection();
    Amounts received;
    for (auto* generator : objects.FindBuildings<EventIslandOxygenGeneratorBuilding>()) {
        generator->SetProvidedOxygen(Distribute(*generator, received));
    }
    for (const AnyBuilding* building : objects.FindBuildings()) {
        if (auto* need = FindOxygenRequirement(*building)) {
            // Applied as a difference: a building that holds 5 and now receives 3 gets -2. One
            // that no generator reached has 0 in the table and so loses what it had.
            need->AddAmount(received[building] - need->GetCurrentAmount());
        }
    }
}

int EventIslandOxygenManager::Distribute(const EventIslandOxygenGeneratorBuilding& generator, Amounts& received) const {
    const int offered = generator.GetCurrentMaxProvidedOxygen();
    if (offered < 1) {
        return 0;
    }
    int remaining = offered;
    // The walk begins with the generator, so one that needs oxygen serves itself first. With 10
    // offered and needs of 6 and 7, the first building gets 6, the second 4, and 10 is returned. A
    // next generator offering 5 gives the second building its missing 3 and returns 3.
    for (const AnyBuilding* building : FollowTunnels(_island, generator)) {
        if (const auto* need = FindOxygenRequirement(*building)) {
            const int given = std::min(remaining, need->GetRequiredAmount() - received[building]);
            received[building] += given;
            remaining -= given;
        }
    }
    return offered - remaining;
}

} // namespace vtl
