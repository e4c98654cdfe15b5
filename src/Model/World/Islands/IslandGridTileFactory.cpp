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
namespace {

struct TileOrder {
    StorageDictionary storage;
    const GridTileProperties& kind;
    GridIndex index;
    BuildingObtainSource source;
    const BuildingDependencies& dependencies;
};

// Null for another kind. Each class is handed as much as it takes.
template <class Kind, class Tile>
std::shared_ptr<IGridObject> TryMake(const TileOrder& order) {
    if (typeid(order.kind) != typeid(Kind)) {
        return nullptr;
    }
    const auto& kind = static_cast<const Kind&>(order.kind);
    if constexpr (std::derived_from<Tile, AnyBuilding>) {
        return std::make_shared<Tile>(order.storage, kind, order.index, order.source, order.dependencies);
    } else if constexpr (requires { Tile(order.storage, kind, order.index, order.dependencies); }) {
        return std::make_shared<Tile>(order.storage, kind, order.index, order.dependencies);
    } else {
        return std::make_shared<Tile>(order.storage, kind, order.index, GameContext::Default);
    }
}

constexpr std::array TileMakers = {
    TryMake<RoadProperties, Road>,
    TryMake<SceneryProperties, Scenery>,
    TryMake<ResidentialBuildingProperties, ResidentialBuilding>,
    TryMake<CommercialBuildingProperties, CommercialBuilding>,
    TryMake<CommunityBuildingProperties, CommunityBuilding>,
    TryMake<DecorationBuildingProperties, DecorationBuilding>,
    TryMake<FenceBuildingProperties, FenceBuilding>,
    TryMake<RareDecorationBuildingProperties, RareDecorationBuilding>,
    TryMake<LandmarkBuildingProperties, LandmarkBuilding>,
    TryMake<TrainStationBuildingProperties, TrainStationBuilding>,
    TryMake<ExpansionChestProperties, ExpansionChest>,
    TryMake<ExpansionSignProperties, ExpansionSign>,
    TryMake<PortalBuildingProperties, PortalBuilding>,
    TryMake<CurrenciesTraderBuildingProperties, CurrenciesTraderBuilding>,
    TryMake<DecorBuildingProperties, DecorBuilding>,
};

} // namespace

std::shared_ptr<IGridObject> IslandGridTileFactory::DeserializeGridTile(StorageDictionary storage,
                                                                        const GridTileProperties& kind, GridIndex index,
                                                                        BuildingObtainSource source) const {
    const TileOrder order{std::move(storage), kind, index, source, _dependencies};
    for (const auto tryMake : TileMakers) {
        if (auto tile = tryMake(order)) {
            return tile;
        }
    }
    engine::Log::Error("Unknown GridTileProperties: {}", GetFriendlyName(typeid(kind)));
    return nullptr;
}

} // namespace vtl
