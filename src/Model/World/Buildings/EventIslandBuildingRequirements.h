/*
 * Declares what an event island building can need and the set that holds those needs. Each
 * requirement answers for itself whether it is met and which warning stands for it, so the set can
 * treat them alike through the base class. The set owns them, finds them by type and raises one
 * event for a change in any of them.
 */
#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <memory>
#include <vector>

namespace vtl {

// The names stand in save files.
ENUM(EventIslandBuildingRequirementType, None, Oxygen, Power)

// Something that a building needs before it works.
class EventIslandBuildingRequirementBase : public IStorable {
public:
    // Passes the requirement that changed, so one handler can serve several of them. It is raised
    // after the new state is stored.
    engine::Event<EventIslandBuildingRequirementBase&> StateChangedEvent; // it may be met now, or no longer

    virtual EventIslandBuildingRequirementType GetRequirementType() const = 0;
    virtual BuildingProperty GetBuildingProperty() const = 0; // the warning while it isn't met
    virtual bool IsMet() const = 0;
};

// Met as soon as the current amount reaches the required one: 5 of 5 is enough, 4 of 5 is not.
// Only the current amount is saved; the required amount is handed in at each construction.
class EventIslandBuildingOxygenRequirement : public EventIslandBuildingRequirementBase {
public:
    EventIslandBuildingOxygenRequirement(StorageDictionary storage, int requiredAmount);
    StorageDictionary Serialize() override;

    EventIslandBuildingRequirementType GetRequirementType() const override {
        return EventIslandBuildingRequirementType::Oxygen;
    }
    BuildingProperty GetBuildingProperty() const override { return BuildingProperty::RequiredOxygen; }
    bool IsMet() const override { return _currentAmount >= _requiredAmount; }

    int GetRequiredAmount() const { return _requiredAmount; }
    int GetCurrentAmount() const { return _currentAmount; }
    // IsMet may answer differently afterwards without an event, so listeners find out only when
    // they ask. Use AddAmount where they have to react.
    void SetCurrentAmount(int amount) { _currentAmount = amount; } // tells nobody
    void AddAmount(int amount);

private:
    StorageDictionary _storage;
    int _requiredAmount;
    int _currentAmount;
};

// A plain yes or no, without an amount. It starts as unpowered when the storage has no entry.
class EventIslandBuildingPowerRequirement : public EventIslandBuildingRequirementBase {
public:
    explicit EventIslandBuildingPowerRequirement(StorageDictionary storage);
    StorageDictionary Serialize() override;

    EventIslandBuildingRequirementType GetRequirementType() const override {
        return EventIslandBuildingRequirementType::Power;
    }
    BuildingProperty GetBuildingProperty() const override { return BuildingProperty::RequiredPower; }
    bool IsMet() const override { return _hasPower; }

    void SetHasPower(bool hasPower);

private:
    StorageDictionary _storage;
    bool _hasPower;
};

// All that one building needs: oxygen first, then power.
class EventIslandBuildingRequirements : public engine::Subscriber, public IStorable {
public:
    using Requirement = EventIslandBuildingRequirementBase;

    EventIslandBuildingRequirements(StorageDictionary storage, int oxygenNeeded, bool requiresPower);
    StorageDictionary Serialize() override;

    engine::Event<Requirement&> RequirementStateChangedEvent;

    bool HasRequirement(EventIslandBuildingRequirementType type) const { return Find(type) != nullptr; }
    // All of these may be null.
    template <std::derived_from<Requirement> T>
    T* TryGetRequirement(EventIslandBuildingRequirementType type) const {
        // The cast gives null both when there is no such requirement and when it is of another
        // class than T.
        return dynamic_cast<T*>(Find(type));
    }
    EventIslandBuildingOxygenRequirement* GetOxygen() const {
        return TryGetRequirement<EventIslandBuildingOxygenRequirement>(EventIslandBuildingRequirementType::Oxygen);
    }
    EventIslandBuildingPowerRequirement* GetPower() const {
        return TryGetRequirement<EventIslandBuildingPowerRequirement>(EventIslandBuildingRequirementType::Power);
    }
    // The set keeps ownership of what it returns, so the pointer is good only as long as the set
    // lives.
    Requirement* TryGetFirstMissingRequirement() const;

    // A building without requirements passes, since there is nothing to find missing.
    bool AreAllRequirementsMet() const { return TryGetFirstMissingRequirement() == nullptr; }
    void AppendWarnings(std::vector<BuildingProperty>& warnings) const;

private:
    // Takes ownership and subscribes. The order of the calls decides which missing requirement is
    // reported first.
    void Add(std::unique_ptr<Requirement> requirement);
    Requirement* Find(EventIslandBuildingRequirementType type) const;
    void OnStateChanged(Requirement& requirement) { RequirementStateChangedEvent.Raise(requirement); }

    StorageDictionary _storage;
    // Held by pointer so that a requirement keeps its address when the vector grows; callers and
    // events refer to it directly.
    std::vector<std::unique_ptr<Requirement>> _requirements;
};

} // namespace vtl
