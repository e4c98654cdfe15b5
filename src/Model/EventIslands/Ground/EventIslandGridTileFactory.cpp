/*
 * Tells the base factory which building class to create for each kind of event building
 * properties. Commercial buildings and landmarks use general classes, while the other five have
 * classes made for event islands.
 */
#include "Model/EventIslands/Ground/EventIslandGridTileFactory.h"

#include "Definitions/EventIslands/EventIslandBuildingProperties.h"
#include "Model/EventIslands/Ground/EventIslandBuildings.h"
#include "Model/EventIslands/Ground/EventIslandGenerators.h"
#include "Model/World/Buildings/LandmarkBuilding.h"

namespace vtl {

// Each entry pairs a properties type with the building built from it. A new kind of building needs
// an entry here, and its properties must suit the constructor: the oxygen generator, for one,
// casts them to OxygenGeneratorValues.
EventIslandGridTileFactory::EventIslandGridTileFactory(const BuildingDependencies& dependencies)
    : IslandGridTileFactory(
          dependencies, {
                            TryMake<EventIslandCommercialBuildingProperties, CommercialBuilding>,
                            TryMake<EventIslandRefineryBuildingProperties, EventIslandRefineryBuilding>,
                            TryMake<EventIslandCommunityBuildingProperties, EventIslandCommunityBuilding>,
                            TryMake<EventIslandResidentialBuildingProperties, EventIslandResidentialBuilding>,
                            TryMake<EventIslandLandmarkBuildingProperties, LandmarkBuilding>,
                            TryMake<EventIslandOxygenGeneratorBuildingProperties, EventIslandOxygenGeneratorBuilding>,
                            TryMake<EventIslandPowerGeneratorBuildingProperties, EventIslandPowerGeneratorBuilding>,
                        }) {}

} // namespace vtl
