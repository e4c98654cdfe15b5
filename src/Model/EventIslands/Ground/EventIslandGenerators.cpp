/*
 * Implements the two generators of an event island, which turn their level and operational state
 * into an oxygen capacity or a powered area. The oxygen generator keeps its capacity and the
 * amount taken from it, and reports changes through events. The power generator enters its area in
 * the island's power grid or removes it. Both save their current values, so that after loading
 * only a real difference counts as a change.
 */
#include "Model/EventIslands/Ground/EventIslandGenerators.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Foundation/Collections/Queries.h"
#include "Model/EventIslands/Ground/EventIsland.h"

#include <utility>

namespace vtl {

// The cast is to a reference, so properties without oxygen values throw std::bad_cast. The list
// per level is not copied and must outlive the building. Amounts missing from the storage start at
// 0.
EventIslandOxygenGeneratorBuilding::EventIslandOxygenGeneratorBuilding(StorageDictionary storage,
                                                                       const AnyBuildingProperties& properties,
                                                                       GridIndex index, BuildingObtainSource source,
                                                                       const BuildingDependencies& dependencies)
    : AnyBuilding(std::move(storage), properties, index, source, dependencies),
      _oxygenPerLevel(dynamic_cast<const OxygenGeneratorValues&>(properties).oxygenPerLevel),
      _providedOxygen(GetStorage().Get("ProvidedOxygen", 0)),
      _currentMaxProvidedOxygen(GetStorage().Get("CurrentMaxProvidedOxygen", 0)) {}

StorageDictionary EventIslandOxygenGeneratorBuilding::Serialize() {
    StorageDictionary storage = AnyBuilding::Serialize();
    storage.Set("ProvidedOxygen", _providedOxygen);
    storage.Set("CurrentMaxProvidedOxygen", _currentMaxProvidedOxygen);
    return storage;
}

int EventIslandOxygenGeneratorBuilding::GetMaxProvidedOxygen() const {
    return QuorLinq::GetElementClamped(_oxygenPerLevel, GetCurrentLevel());
}

// Capacity is all or nothing: the full amount of the level while operational, otherwise 0. The
// amount already provided is left alone here; SetProvidedOxygen changes that.
void EventIslandOxygenGeneratorBuilding::UpdateStats() {
    SetAmount(_currentMaxProvidedOxygen, IsOperational() ? GetMaxProvidedOxygen() : 0, MaxProvidedOxygenChangedEvent);
}

void EventIslandOxygenGeneratorBuilding::SetAmount(int& amount, int value, const engine::Event<int, int>& changed) {
    // Stores the new value before any event is raised, so listeners already read it. Going from 30
    // to 50 reports 50 and 20, going from 50 to 0 reports 0 and -50, and setting the same value
    // again raises nothing.
    if (const int change = value - std::exchange(amount, value)) {
        StatsChangedEvent.Raise(BuildingProperty::GeneratedOxygen);
        changed.Raise(value, change);
    }
}

void EventIslandOxygenGeneratorBuilding::AppendWarnings(std::vector<BuildingProperty>& warnings) const {
    if (_currentMaxProvidedOxygen == 0) {
        warnings.push_back(BuildingProperty::GeneratedOxygen);
    }
}

EventIslandPowerGeneratorBuilding::EventIslandPowerGeneratorBuilding(StorageDictionary storage,
                                                                     const AnyBuildingProperties& properties,
                                                                     GridIndex index, BuildingObtainSource source,
                                                                     const BuildingDependencies& dependencies)
    : AnyBuilding(std::move(storage), properties, index, source, dependencies),
      _powerRangePerLevel(dynamic_cast<const PowerGeneratorValues&>(properties).powerRangePerLevel),
      _currentPowerRange(GetStorage().Get("CurrentPowerRange", 0)) {}

StorageDictionary EventIslandPowerGeneratorBuilding::Serialize() {
    StorageDictionary storage = AnyBuilding::Serialize();
    storage.Set("CurrentPowerRange", _currentPowerRange);
    return storage;
}

int EventIslandPowerGeneratorBuilding::GetPowerRange() const {
    return QuorLinq::GetElementClamped(_powerRangePerLevel, GetCurrentLevel());
}

// Serves both as stats update and as behaviour update. The range must be set first, because
// GetPoweredArea reads it.
void EventIslandPowerGeneratorBuilding::UpdateBuildingBehaviour() {
    const int range = IsOperational() ? GetPowerRange() : 0;
    if (std::exchange(_currentPowerRange, range) != range) {
        StatsChangedEvent.Raise(BuildingProperty::PowerRange);
    }
    // Runs even if the range is unchanged, since the road, the state or the area may have changed.
    // The grid needs only a road and the normal state, not full operation: a generator with range
    // 0 still powers its own tiles. Without an island there is no grid to update.
    if (auto* island = TryGetIsland<EventIsland>(); island && HasRoad() && GetState() == BuildingState::Normal) {
        island->GetPowerGrid().SetPower(GetUniqueIdentifier(), GetPoweredArea());
    } else if (island) {
        island->GetPowerGrid().RemovePower(GetUniqueIdentifier());
    }
}

void EventIslandPowerGeneratorBuilding::AppendWarnings(std::vector<BuildingProperty>& warnings) const {
    // Warns whenever the reach is below what the level allows, such as 0 out of 4 while not
    // operational. A level with range 0 gives no warning.
    if (_currentPowerRange < GetPowerRange()) {
        warnings.push_back(BuildingProperty::PowerRange);
    }
}

void EventIslandPowerGeneratorBuilding::OnDestroyed() {
    AnyBuilding::OnDestroyed();
    // Comes after the base call so that it sees the state left by the destruction and can take the
    // area out of the grid.
    UpdateBuildingBehaviour();
}

} // namespace vtl
