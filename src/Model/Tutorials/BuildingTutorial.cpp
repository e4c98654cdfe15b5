/*
 * Ties a tutorial to one building that passes the subclass's predicate, and replaces it when it
 * leaves the open island. Opening an island subscribes to removals and then searches; losing the
 * chosen building clears what was subscribed for it before the search runs again. A search that
 * finds nothing stops the tutorial.
 */
#include "Model/Tutorials/BuildingTutorial.h"

#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/BuildableIsland.h"

namespace vtl {

bool BuildingTutorial::CanInteractWithBuilding(IGridObject& object) const {
    return &object == GetBuilding() && CanInteractWithBuildings();
}

bool BuildingTutorial::HasMetHardStartRequirements() {
    return Tutorial::HasMetHardStartRequirements() && FindBuilding();
}

bool BuildingTutorial::FindBuilding() {
    const BuildableIsland* island = GetCurrentIsland();
    const auto fits = [this](AnyBuilding& building) { return BuildingPredicate(building); };
    if (!island) {
        _building = nullptr;
    } else if (!_building || _building->GetBaseIsland() != island || !fits(*_building)) {
        // The present choice is kept while it stands on this island and still fits, so repeated
        // calls do not jump to another building.
        _building = island->GetGridObjectCollection().FindBuilding(fits);
    }
    return bool(_building);
}

void BuildingTutorial::OnIslandOpened(BuildableIsland& island) {
    _whileOnIsland.Add(island.BuildingRemovedEvent,
                       [this](AnyBuilding& building, IslandId) { OnBuildingRemoved(building); });
    FindAndFollowBuilding();
}

void BuildingTutorial::OnBuildingRemoved(AnyBuilding& building) {
    if (&building == GetBuilding()) {
        ReleaseBuilding();
        FindAndFollowBuilding();
    }
}

void BuildingTutorial::FindAndFollowBuilding() {
    if (!FindBuilding()) {
        Stop();
        return;
    }
    FollowBuilding(*_building, _whileFollowed);
    // At step 0 no replacement is reported.
    if (GetStep() != 0) {
        OnBuildingReplaced();
    }
}

void BuildingTutorial::ReleaseBuilding() {
    _whileFollowed.Clear();
    _building = nullptr;
}

} // namespace vtl
