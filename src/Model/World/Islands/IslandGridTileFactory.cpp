/*
 * Turns a kind of tile and its stored data into the matching object. The factory holds a list of
 * maker functions, and each either builds its tile or returns null to pass the order on. The
 * constructors put the list together, with the common kinds first and the buildings of a
 * particular part of the game after them.
 */
#include "Model/World/Islands/IslandGridTileFactory.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Definitions/Buildings/SpecialTiles.h"
#include "Engine/Base/Log.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Model/World/Buildings/FenceBuilding.h"
#include "Model/World/Buildings/HappinessBuilding.h"
#include "Model/World/Buildings/LandmarkBuilding.h"
#include "Model/World/Buildings/ResidentialBuilding.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Tiles/CurrenciesTraderBuilding.h"
#include "Model/World/Tiles/DecorBuilding.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Tiles/ExpansionSign.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "Model/World/Tiles/Scenery.h"
#include "Model/World/Trains/TrainStationBuilding.h"

namespace vtl {

// Hands the building makers to the other constructor, which puts the five common ones in front. A
// new building kind for these islands needs a line here, or its tiles come out null.
IslandGridTileFactory::IslandGridTileFactory(const BuildingDependencies& dependencies)
    : IslandGridTileFactory(dependencies, {
                                              TryMake<ResidentialBuildingProperties, ResidentialBuilding>,
                                              TryMake<CommercialBuildingProperties, CommercialBuilding>,
                                              TryMake<CommunityBuildingProperties, CommunityBuilding>,
                                              TryMake<DecorationBuildingProperties, DecorationBuilding>,
                                              TryMake<FenceBuildingProperties, FenceBuilding>,
                                              TryMake<RareDecorationBuildingProperties, RareDecorationBuilding>,
                                              TryMake<LandmarkBuildingProperties, LandmarkBuilding>,
                                              TryMake<TrainStationBuildingProperties, TrainStationBuilding>,
                                              TryMake<PortalBuildingProperties, PortalBuilding>,
                                              TryMake<CurrenciesTraderBuildingProperties, CurrenciesTraderBuilding>,
                                          }) {}

// The dependencies are kept by reference and must outlive the factory.
IslandGridTileFactory::IslandGridTileFactory(const BuildingDependencies& dependencies,
                                             const std::vector<TileMaker>& makers)
    : _dependencies(dependencies),
      _makers{TryMake<RoadProperties, Road>, TryMake<SceneryProperties, Scenery>,
              TryMake<ExpansionChestProperties, ExpansionChest>, TryMake<ExpansionSignProperties, ExpansionSign>,
              TryMake<DecorBuildingProperties, DecorBuilding>} {
    // Appended, so if a caller passes a maker for a common kind such as roads, the common one
    // still wins.
    _makers.insert(_makers.end(), makers.begin(), makers.end());
}

std::shared_ptr<IGridObject> IslandGridTileFactory::DeserializeGridTile(StorageDictionary storage,
                                                                        const GridTileProperties& kind, GridIndex index,
                                                                        BuildingObtainSource source) const {
    // The makers see the order as const, so one that declines leaves the storage intact for the
    // next.
    const TileOrder order{std::move(storage), kind, index, source, _dependencies};
    // The first match ends the search. On the player's own islands a portal is built by the
    // fourteenth maker, after five common ones and eight for other buildings have returned null.
    for (const auto tryMake : _makers) {
        if (auto tile = tryMake(order)) {
            return tile;
        }
    }
    // A kind derived from a listed one ends up here too, since the makers compare exact types.
    engine::Log::Error("Unknown GridTileProperties: {}", GetFriendlyName(typeid(kind)));
    return nullptr;
}

} // namespace vtl
