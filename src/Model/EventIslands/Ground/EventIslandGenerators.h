#pragma once

#include "Model/World/Buildings/AnyBuilding.h"

#include <vector>

namespace vtl {

// Offers oxygen to the buildings that its tunnels lead to, while it is operational.
class EventIslandOxygenGeneratorBuilding : public AnyBuilding {
public:
    EventIslandOxygenGeneratorBuilding(StorageDictionary storage, const AnyBuildingProperties& properties,
                                       GridIndex index, BuildingObtainSource source,
                                       const BuildingDependencies& dependencies);
    StorageDictionary Serialize() override;

    // The new amount, the change.
    engine::Event<int, int> ProvidedOxygenChangedEvent;
    engine::Event<int, int> MaxProvidedOxygenChangedEvent;

    int GetMaxProvidedOxygen() const; // what it could offer
    int GetCurrentMaxProvidedOxygen() const { return _currentMaxProvidedOxygen; }
    int GetProvidedOxygen() const { return _providedOxygen; } // what is taken of that
    void SetProvidedOxygen(int amount) { SetAmount(_providedOxygen, amount, ProvidedOxygenChangedEvent); }

protected:
    void UpdateStats() override;
    void UpdateBuildingBehaviour() override {}
    void OnRequirementStateChanged() override { UpdateStats(); }
    void AppendWarnings(std::vector<BuildingProperty>& warnings) const override;

private:
    void SetAmount(int& amount, int value, const engine::Event<int, int>& changed);

    const std::vector<std::int32_t>& _oxygenPerLevel;
    int _providedOxygen;
    int _currentMaxProvidedOxygen;
};

// Powers the tiles around it. While it lacks a requirement of its own, it powers only those on which it stands.
class EventIslandPowerGeneratorBuilding : public AnyBuilding {
public:
    EventIslandPowerGeneratorBuilding(StorageDictionary storage, const AnyBuildingProperties& properties,
                                      GridIndex index, BuildingObtainSource source,
                                      const BuildingDependencies& dependencies);
    StorageDictionary Serialize() override;

    int GetPowerRange() const; // how far it could reach
    GridArea GetPoweredArea() const { return GetArea().ExpandFromCenter(_currentPowerRange); }

protected:
    void UpdateStats() override { UpdateBuildingBehaviour(); }
    void UpdateBuildingBehaviour() override;
    void AppendWarnings(std::vector<BuildingProperty>& warnings) const override;
    void OnDestroyed() override;

private:
    const std::vector<std::int32_t>& _powerRangePerLevel;
    int _currentPowerRange;
};

} // namespace vtl
