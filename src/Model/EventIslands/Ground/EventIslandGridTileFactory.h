/*
 * Adds to the general island factory only a constructor that supplies the event's buildings.
 */
#pragma once

#include "Model/World/Islands/IslandGridTileFactory.h"

namespace vtl {

class EventIslandGridTileFactory : public IslandGridTileFactory {
public:
    explicit EventIslandGridTileFactory(const BuildingDependencies& dependencies);
};

} // namespace vtl
