/*
 * Declares the building that gives happiness and the kinds derived from it. The base class's hooks
 * lead to UpdateStats, which settles on either the full boosted value or nothing.
 */
#pragma once

#include "Foundation/Persistence/LastSaved.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"

namespace vtl {

// Makes its island happier, as long as it has all it needs.
class HappinessBuilding : public AnyBuilding, public IHappinessBuilding {
public:
    HappinessBuilding(StorageDictionary storage, const AnyBuildingProperties& properties, GridIndex index,
                      BuildingObtainSource source, const BuildingDependencies& dependencies);
    StorageDictionary Serialize() override;

    int GetHappiness() const override;
    int GetCurrentHappiness() const override { return _currentHappiness; }

protected:
    // There is no partial value: a building that isn't operational gives 0.
    void UpdateStats() override { SetCurrentHappiness(IsOperational() ? GetHappiness() : 0); }
    void UpdateBuildingBehaviour() override {}
    // A requirement met or lost can switch the building on or off, so the value is worked out
    // again.
    void OnRequirementStateChanged() override { UpdateStats(); }
    void AppendWarnings(std::vector<BuildingProperty>& warnings) const override;
    void OnIslandChanged(BaseIsland* previous, BaseIsland* next) override;
    void OnDestroyed() override;

private:
    void SetCurrentHappiness(int happiness);

    // Refers into the properties, which therefore have to outlive the building.
    const std::vector<std::int32_t>& _happinessPerLevel;
    // The share the island's total is adjusted by; change it through SetCurrentHappiness or the
    // two drift apart.
    int _currentHappiness;
    LastSaved<int> _savedHappiness;
};

class CommunityBuilding : public HappinessBuilding {
public:
    using HappinessBuilding::HappinessBuilding;
};

class DecorationBuilding : public HappinessBuilding {
public:
    using HappinessBuilding::HappinessBuilding;
};

class RareDecorationBuilding : public HappinessBuilding {
public:
    using HappinessBuilding::HappinessBuilding;
};

} // namespace vtl
