#pragma once

#include "Definitions/EventIslands/EventIslandEventBaseProperties.h"
#include "Model/World/Warehouse/BuildingWarehouse.h"

#include <utility>

namespace vtl {

// The warehouse of an event: it has room for everything, or in a mode with a shop for nothing.
class EventIslandBuildingWarehouseManager : public BuildingWarehouse {
public:
    EventIslandBuildingWarehouseManager(StorageDictionary storage, const EventIslandEventBaseProperties& event,
                                        AccessoryIndexRegistrar& accessories)
        : BuildingWarehouse(std::move(storage), event.props.gameContext, event.buildings, accessories),
          _isEnabled(event.props.buildType == EventIslandBuildType::Warehouse) {}

    bool TakesBuildings() const override { return _isEnabled; }

private:
    bool _isEnabled;
};

} // namespace vtl
