/*
 * Works out which of the four adjoining tiles a fence connects to and tells listeners when that
 * set changes. The happiness part updates first, then each direction is tested against the grid
 * and the roads.
 */
#include "Model/World/Buildings/FenceBuilding.h"

#include "Model/World/Grid/IsometricGrid.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Roads/RoadsConnectionGrid.h"
#include "Model/World/Roads/RoadsGrid.h"

#include <utility>

namespace vtl {

void FenceBuilding::UpdateWithNeighbours() {
    HappinessBuilding::UpdateWithNeighbours();
    Direction directions = Direction::None;
    // The set is built from nothing each time, so a neighbour that has gone drops out of it.
    for (const Direction direction : {Direction::NW, Direction::NE, Direction::SW, Direction::SE}) {
        if (GetBaseIsland() && Joins(direction)) {
            directions |= direction;
        }
    }
    if (std::exchange(_connectedDirections, directions) != directions) {
        ConnectionsChangedEvent.Raise();
    }
}

// A fence that is also a way joins the ways of its type.
bool FenceBuilding::Joins(Direction direction) const {
    // Dereferenced without a test, so the caller has to make sure first that the fence is on an
    // island.
    BaseIsland& island = *GetBaseIsland();
    const GridIndex tile = GetArea().index.GetNeighbour(direction);
    const IGridObject* neighbour = island.GetIsometricGrid().GetGridObject(tile);
    if (neighbour && &neighbour->GetProperties() == &GetProperties()) {
        return true;
    }
    const IRoadProvider* road = island.GetRoadsGrid().GetRoad(GetArea().index);
    const IRoadConnectionProvider* provider = island.GetRoadsConnectionGrid().GetConnectionProvider(tile);
    return provider && provider->TryGetConnection(road ? road->GetRoadType() : RoadType::None, direction);
}

} // namespace vtl
