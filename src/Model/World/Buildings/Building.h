/*
 * Narrows AnyBuilding to buildings that are described by BuildingProperties, and reacts to their
 * upgrades.
 */
#pragma once

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/World/Buildings/AnyBuilding.h"

namespace vtl {

// A building of the player's own islands.
class Building : public AnyBuilding {
public:
    Building(StorageDictionary storage, const BuildingProperties& properties, GridIndex index,
             BuildingObtainSource source, const BuildingDependencies& dependencies)
        : AnyBuilding(std::move(storage), properties, index, source, dependencies) {}

    const BuildingProperties& GetBuildingProperties() const {
        // The cast is unchecked. It holds because the constructor takes nothing but
        // BuildingProperties and hands them to the base class.
        return static_cast<const BuildingProperties&>(AnyBuilding::GetBuildingProperties());
    }

protected:
    void OnUpgraded() override;
};

} // namespace vtl
