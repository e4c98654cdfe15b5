/*
 * Tracks whether an event island building has the oxygen and power it needs, and saves how far it
 * has got. The owning set creates a requirement only for a need that exists, subscribes to it and
 * passes its changes on to its own listeners. Changes come in through AddAmount and SetHasPower,
 * which raise an event carrying the requirement itself. Questions about what is missing go through
 * the list anew, so no combined result has to be kept up to date.
 */
#include "Model/World/Buildings/EventIslandBuildingRequirements.h"

#include "Foundation/Collections/Queries.h"

#include <utility>

namespace vtl {

EventIslandBuildingOxygenRequirement::EventIslandBuildingOxygenRequirement(StorageDictionary storage,
                                                                           int requiredAmount)
    : _storage(std::move(storage)),
      _requiredAmount(requiredAmount),
      _currentAmount(_storage.Get("currentAmount", 0)) {}

StorageDictionary EventIslandBuildingOxygenRequirement::Serialize() {
    _storage.Set("currentAmount", _currentAmount);
    return _storage;
}

// A negative amount takes oxygen away, and the sum isn't capped at the requirement: 3 of 5 plus 4
// gives 7. Listeners hear of each non-zero change, even if IsMet still answers the same.
void EventIslandBuildingOxygenRequirement::AddAmount(int amount) {
    if (amount != 0) {
        _currentAmount += amount;
        StateChangedEvent.Raise(*this);
    }
}

EventIslandBuildingPowerRequirement::EventIslandBuildingPowerRequirement(StorageDictionary storage)
    : _storage(std::move(storage)),
      _hasPower(_storage.Get("HasPower", false)) {}

StorageDictionary EventIslandBuildingPowerRequirement::Serialize() {
    _storage.Set("HasPower", _hasPower);
    return _storage;
}

void EventIslandBuildingPowerRequirement::SetHasPower(bool hasPower) {
    // The new value is stored before the event goes out, so listeners already read it; setting the
    // same value again raises nothing.
    if (std::exchange(_hasPower, hasPower) != hasPower) {
        StateChangedEvent.Raise(*this);
    }
}

EventIslandBuildingRequirements::EventIslandBuildingRequirements(StorageDictionary storage, int oxygenNeeded,
                                                                 bool requiresPower)
    : _storage(std::move(storage)) {
    // Zero or less creates no requirement at all, so GetOxygen returns null and oxygen can't hold
    // the building back.
    if (oxygenNeeded > 0) {
        Add(std::make_unique<EventIslandBuildingOxygenRequirement>(_storage.GetStorageDict("Oxygen"), oxygenNeeded));
    }
    if (requiresPower) {
        Add(std::make_unique<EventIslandBuildingPowerRequirement>(_storage.GetStorageDict("Power")));
    }
}

StorageDictionary EventIslandBuildingRequirements::Serialize() {
    for (const auto& requirement : _requirements) {
        // The returned dictionary is dropped; the call is made for what the requirement writes
        // into its own storage.
        requirement->Serialize();
    }
    return _storage;
}

EventIslandBuildingRequirements::Requirement* EventIslandBuildingRequirements::TryGetFirstMissingRequirement() const {
    // The first match in the order of adding wins, so with both missing it is oxygen.
    const auto* missing = QuorLinq::FindBy(_requirements, &Requirement::IsMet, false);
    return missing ? missing->get() : nullptr;
}

void EventIslandBuildingRequirements::AppendWarnings(std::vector<BuildingProperty>& warnings) const {
    for (const auto& requirement : _requirements) {
        if (!requirement->IsMet()) {
            warnings.push_back(requirement->GetBuildingProperty());
        }
    }
}

void EventIslandBuildingRequirements::Add(std::unique_ptr<Requirement> requirement) {
    requirement->StateChangedEvent.Subscribe(this, &EventIslandBuildingRequirements::OnStateChanged);
    _requirements.push_back(std::move(requirement));
}

EventIslandBuildingRequirements::Requirement*
EventIslandBuildingRequirements::Find(EventIslandBuildingRequirementType type) const {
    const auto* found = QuorLinq::FindBy(_requirements, &Requirement::GetRequirementType, type);
    return found ? found->get() : nullptr;
}

} // namespace vtl
