/*
 * Works out the happiness a building gives and keeps its island's total in step. Changes of the
 * value go through SetCurrentHappiness, which passes on only the difference, so the island's total
 * needs no recount. Moving to another island carries the whole value across, and destruction takes
 * it back.
 */
#include "Model/World/Buildings/HappinessBuilding.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Model/World/Buildings/BoostGrid.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Islands/IslandState.h"

#include <utility>

namespace vtl {
namespace {

void AddHappiness(BaseIsland* island, int happiness) {
    if (island) {
        island->GetIslandState().AddHappiness(happiness);
    }
}

} // namespace

// The properties must also be HappinessValues, or the cast to a reference throws std::bad_cast.
HappinessBuilding::HappinessBuilding(StorageDictionary storage, const AnyBuildingProperties& properties,
                                     GridIndex index, BuildingObtainSource source,
                                     const BuildingDependencies& dependencies)
    : AnyBuilding(std::move(storage), properties, index, source, dependencies),
      _happinessPerLevel(dynamic_cast<const HappinessValues&>(properties).happinessPerLevel),
      _currentHappiness(GetStorage().Get("happiness", 0)) {}

StorageDictionary HappinessBuilding::Serialize() {
    StorageDictionary storage = AnyBuilding::Serialize();
    if (_savedHappiness.Update(_currentHappiness)) {
        storage.Set("happiness", _currentHappiness);
    }
    return storage;
}

int HappinessBuilding::GetHappiness() const {
    const int level = GetCurrentLevel();
    // A level outside the table gives nothing: with three entries, levels 0 to 2 count and level 3
    // returns 0.
    if (level < 0 || level >= std::ssize(_happinessPerLevel)) {
        return 0;
    }
    return BoostGrid::ApplyBoostPercentage(_happinessPerLevel[std::size_t(level)], GetClampedBoostPercentage());
}

void HappinessBuilding::SetCurrentHappiness(int happiness) {
    // Going from 10 to 4 adds -6 to the island. An unchanged value ends here, without an event.
    if (const int change = happiness - std::exchange(_currentHappiness, happiness)) {
        AddHappiness(GetBaseIsland(), change);
        StatsChangedEvent.Raise(BuildingProperty::Happiness);
    }
}

void HappinessBuilding::AppendWarnings(std::vector<BuildingProperty>& warnings) const {
    if (_currentHappiness < GetHappiness()) {
        warnings.push_back(BuildingProperty::Happiness);
    }
}

void HappinessBuilding::OnIslandChanged(BaseIsland* previous, BaseIsland* next) {
    // Without a previous island nothing is added, so a value loaded from storage isn't counted a
    // second time.
    if (previous) {
        AddHappiness(previous, -_currentHappiness);
        AddHappiness(next, _currentHappiness);
    }
    AnyBuilding::OnIslandChanged(previous, next);
}

void HappinessBuilding::OnDestroyed() {
    // Zeroing through the setter takes the building's share out of the island's total and tells
    // listeners, before the base class does its part.
    SetCurrentHappiness(0);
    AnyBuilding::OnDestroyed();
}

} // namespace vtl
