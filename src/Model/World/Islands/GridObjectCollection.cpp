/*
 * Sorts an island's objects into lists as they come and go, and sums up what its buildings
 * contribute. An object is entered in the list of everything and in at most one of the narrower
 * ones. Events are raised after the lists have changed, so listeners see the new state.
 */
#include "Model/World/Islands/GridObjectCollection.h"

#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Tiles/IslandSetupTile.h"

namespace vtl {

void GridObjectCollection::AddGridObject(IGridObject& object) {
    _gridObjects.push_back(&object);
    if (auto* road = dynamic_cast<Road*>(&object)) {
        _roads.push_back(road);
    } else if (auto* building = dynamic_cast<AnyBuilding*>(&object)) {
        _buildings.push_back(building);
    } else if (dynamic_cast<IslandSetupTile*>(&object)) {
        _specialBuildings.push_back(&object);
    }
    GridObjectAddedEvent.Raise(object);
}

void GridObjectCollection::RemoveGridObject(IGridObject& object) {
    std::erase(_gridObjects, &object);
    // No test of the class is needed: erasing from a list that doesn't hold the object does
    // nothing.
    std::erase(_roads, &object);
    std::erase(_buildings, &object);
    std::erase(_specialBuildings, &object);
    GridObjectRemovedEvent.Raise(object);
}

GameState::Totals GridObjectCollection::CalculateIslandStats(int baseHappiness) const {
    GameState::Totals sums{.happiness = baseHappiness};
    for (const AnyBuilding* building : _buildings) {
        // The first role that fits decides: a shop that also gave happiness would count for its
        // jobs and employees only.
        if (const auto* shop = dynamic_cast<const ICommercialBuilding*>(building)) {
            sums.employees += shop->GetEmployees();
            sums.jobs += shop->GetJobs();
        } else if (const auto* amenity = dynamic_cast<const IHappinessBuilding*>(building)) {
            sums.happiness += amenity->GetCurrentHappiness();
        } else if (const auto* home = dynamic_cast<const IResidentialBuilding*>(building)) {
            sums.population += home->GetPeople();
            sums.housing += home->GetHousing();
        }
    }
    return sums;
}

} // namespace vtl
