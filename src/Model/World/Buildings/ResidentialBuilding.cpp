/*
 * Keeps the people and housing of a home and passes each change on to its island's totals.
 * UpdateStats sets the housing from level and boost, while a poller moves the number of people
 * according to the happiness left over. Both numbers change through setters that hand on only the
 * difference and then raise events. Moving to another island transfers both shares, and
 * destruction returns them.
 */
#include "Model/World/Buildings/ResidentialBuilding.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Foundation/Collections/Queries.h"
#include "Model/Core/Game/LegacyFeatureFlags.h"
#include "Model/World/Buildings/BoostGrid.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Buildings/BuildingPoller.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Islands/IslandState.h"

#include <algorithm>
#include <utility>

namespace vtl {

// The poller calls OnPollPeople on this object. Loading sets both counts directly, so neither the
// island's totals nor listeners hear of it.
ResidentialBuilding::ResidentialBuilding(StorageDictionary storage, const AnyBuildingProperties& properties,
                                         GridIndex index, BuildingObtainSource source,
                                         const BuildingDependencies& dependencies)
    : AnyBuilding(std::move(storage), properties, index, source, dependencies),
      _home(dynamic_cast<const ResidentialValues&>(properties)),
      _peoplePoller(AddPollingProcess(BuildingPollingProcess::StatsPoller({this, &ResidentialBuilding::OnPollPeople}))),
      _people(GetStorage().Get("people", 0)),
      _housing(GetStorage().Get("maxPeople", 0)) {}

StorageDictionary ResidentialBuilding::Serialize() {
    StorageDictionary storage = AnyBuilding::Serialize();
    // People and housing are compared and written as a pair, so a change in one saves both.
    if (_savedPeople.Update({_people, _housing})) {
        storage.Set("people", _people);
        storage.Set("maxPeople", _housing);
    }
    return storage;
}

void ResidentialBuilding::UpdateStats() {
    const int housing = QuorLinq::GetElementClamped(_home.peoplePerLevel, GetCurrentLevel());
    SetHousing(BoostGrid::ApplyBoostPercentage(housing, GetClampedBoostPercentage()));
    // Needs the new housing from the line above. If it falls from 10 to 6 with 8 people inside, 2
    // leave at once; if it rises, nobody is added here and the poller fills the room.
    SetPeople(std::min(_people, _housing));
}

void ResidentialBuilding::UpdateBuildingBehaviour() {
    // People come and go only while the building is available for interaction.
    _peoplePoller.SetActive(IsAvailableForInteraction());
}

void ResidentialBuilding::AppendWarnings(std::vector<BuildingProperty>& warnings) const {
    if (_people < _housing) {
        warnings.push_back(BuildingProperty::People);
    }
}

void ResidentialBuilding::OnPollPeople() {
    // Relies on the poller running only while the building is on an island, as the pointer isn't
    // tested.
    const IslandState& state = GetBaseIsland()->GetIslandState();
    const bool countsAllIslands = GetDependencies().legacyFlags.shouldApplyResidentialBuildingsPopulationFix;
    // The flag decides whether the total happiness is weighed against the total population or
    // against this state's own.
    const int population = countsAllIslands ? state.GetTotalPopulation() : state.GetPopulation();
    // The last argument is the happiness to spare: 50 happiness and 47 people give 3, while 52
    // people give -2.
    SetPeople(TakeStep(_people, _housing, state.GetTotalHappiness() - population));
}

void ResidentialBuilding::SetPeople(int people) {
    // Both the field and the island's total are up to date before listeners are called. Going from
    // 4 to 3 passes on -1.
    if (const int change = people - std::exchange(_people, people)) {
        AddToTotals(GetBaseIsland(), change, 0);
        StatsChangedEvent.Raise(BuildingProperty::People);
        CitizenCountChangedEvent.Raise(people, change);
    }
}

void ResidentialBuilding::SetHousing(int housing) {
    if (const int change = housing - std::exchange(_housing, housing)) {
        AddToTotals(GetBaseIsland(), 0, change);
        StatsChangedEvent.Raise(BuildingProperty::People);
    }
}

void ResidentialBuilding::AddToTotals(BaseIsland* island, int people, int housing) {
    // Without an island there is no total to adjust, so the call does nothing.
    if (island && people != 0) {
        island->GetIslandState().AddPopulation(people);
    }
    if (island && housing != 0) {
        island->GetIslandState().AddHousing(housing);
    }
}

// A building from the save is part of its island's saved totals, and a new one has nothing to add yet.
void ResidentialBuilding::OnIslandChanged(BaseIsland* previous, BaseIsland* next) {
    if (previous) {
        // The whole share leaves the old island and enters the new one, with the counts themselves
        // unchanged. A null next island only loses the share.
        AddToTotals(previous, -_people, -_housing);
        AddToTotals(next, _people, _housing);
    }
    AnyBuilding::OnIslandChanged(previous, next);
}

void ResidentialBuilding::OnDestroyed() {
    // People go before housing, so listeners don't see a home holding more people than it has room
    // for.
    SetPeople(0);
    SetHousing(0);
    AnyBuilding::OnDestroyed();
}

} // namespace vtl
