/*
 * Works out which of the four adjoining tiles a fence connects to, for any grid object that takes
 * the fence role. Each direction is tested for a piece of the same kind, then for a road
 * connection, and listeners are told only when the resulting set differs from the last one.
 */
#include "Model/World/Buildings/IFenceBuilding.h"

#include "Model/World/Grid/IsometricGrid.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Roads/RoadsConnectionGrid.h"
#include "Model/World/Roads/RoadsGrid.h"

#include <utility>

namespace vtl {
namespace {

// A fence that is also a way joins the ways of its type.
bool FenceJoins(const IGridObject& fence, Direction direction) {
    BaseIsland& island = *fence.GetBaseIsland();
    const GridIndex tile = fence.GetArea().index.GetNeighbour(direction);
    const IGridObject* neighbour = island.GetIsometricGrid().GetGridObject(tile);
    // Compares addresses, so both pieces must share the very same properties object.
    if (neighbour && &neighbour->GetProperties() == &fence.GetProperties()) {
        return true;
    }
    const IRoadProvider* road = island.GetRoadsGrid().GetRoad(fence.GetArea().index);
    const IRoadConnectionProvider* provider = island.GetRoadsConnectionGrid().GetConnectionProvider(tile);
    // A fence with no road beneath it asks with RoadType::None.
    return provider && provider->TryGetConnection(road ? road->GetRoadType() : RoadType::None, direction);
}

} // namespace

void IFenceBuilding::UpdateConnections(const IGridObject& fence) {
    Direction directions = Direction::None;
    for (const Direction direction : {Direction::NW, Direction::NE, Direction::SW, Direction::SE}) {
        // The island is tested first because FenceJoins dereferences it; off an island the fence
        // ends up with no connections.
        if (fence.GetBaseIsland() && FenceJoins(fence, direction)) {
            directions |= direction;
        }
    }
    if (std::exchange(_connectedDirections, directions) != directions) {
        ConnectionsChangedEvent.Raise();
    }
}

} // namespace vtl
