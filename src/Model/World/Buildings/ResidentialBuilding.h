/*
 * Declares a home with two counts, the people living in it and the room it has. Updates set the
 * room at once, whereas people follow it through a poller.
 */
#pragma once

#include "Foundation/Persistence/LastSaved.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"

#include <utility>

namespace vtl {

struct ResidentialValues;

// A home. People move in and out one by one, until the city has as many as its happiness holds.
class ResidentialBuilding : public AnyBuilding, public IResidentialBuilding {
public:
    ResidentialBuilding(StorageDictionary storage, const AnyBuildingProperties& properties, GridIndex index,
                        BuildingObtainSource source, const BuildingDependencies& dependencies);
    StorageDictionary Serialize() override;

    int GetPeople() const override { return _people; }
    int GetHousing() const override { return _housing; }

protected:
    void UpdateStats() override;
    void UpdateBuildingBehaviour() override;
    void AppendWarnings(std::vector<BuildingProperty>& warnings) const override;
    void OnIslandChanged(BaseIsland* previous, BaseIsland* next) override;
    void OnDestroyed() override;

private:
    void OnPollPeople();
    void SetPeople(int people);
    void SetHousing(int housing);
    // Takes changes rather than totals, and either may be negative or zero. Static, because a move
    // has to address two islands.
    static void AddToTotals(BaseIsland* island, int people, int housing);

    const ResidentialValues& _home;
    // A reference to what AddPollingProcess returned; this class only switches it on and off.
    BuildingPollingProcess& _peoplePoller;
    // Both counts are also part of the island's totals, so change them through their setters.
    int _people;
    int _housing;
    LastSaved<std::pair<int, int>> _savedPeople;
};

} // namespace vtl
