/*
 * Turns a saved tile record of a visited city into an object of the class that fits its kind.
 * DeserializeGridTile runs through a table of maker functions, and each of them recognises its
 * kind by a cast and returns null for the others, so the first tile made is the answer. Roads are
 * checked once more after they are made, because their layers can only be judged on the finished
 * object.
 */
#include "Model/World/Visiting/VisitingIslandGridTileFactory.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Buildings/SpecialTiles.h"
#include "Definitions/Roads/BaseRoadTypes.h"
#include "Engine/Base/Log.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Tiles/DecorBuilding.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "Model/World/Tiles/Scenery.h"
#include "Model/World/Visiting/VisitingTrainStationBuilding.h"

namespace vtl {
namespace {

// Null for another kind.
template <class Kind, class Tile>
std::shared_ptr<IGridObject> TryMakeVisited(const StorageDictionary& record, const GridTileProperties& anyKind,
                                            GridIndex index, const BuildingDependencies& dependencies) {
    // The cast also accepts classes derived from Kind, so where one kind in the table derives from
    // another, the derived one has to come first.
    const auto* kind = dynamic_cast<const Kind*>(&anyKind);
    if (!kind) {
        return nullptr;
    }
    // Decided at compile time: a tile class that can be built with the dependencies gets them, and
    // the others are told the visiting context instead.
    if constexpr (requires { Tile(record, *kind, index, dependencies); }) {
        return std::make_shared<Tile>(record, *kind, index, dependencies);
    } else {
        return std::make_shared<Tile>(record, *kind, index, GameContext::Visiting);
    }
}

// All makers share one signature, which is why they fit in one array. A kind without an entry here
// ends as an unknown one in DeserializeGridTile.
constexpr std::array VisitedTileMakers = {
    TryMakeVisited<SceneryProperties, Scenery>,
    TryMakeVisited<RoadProperties, Road>,
    TryMakeVisited<FenceBuildingProperties, VisitingFenceBuilding>,
    TryMakeVisited<HappinessBuildingProperties, VisitingHappinessBuilding>,
    TryMakeVisited<CommercialBuildingProperties, VisitingCommercialBuilding>,
    TryMakeVisited<TrainStationBuildingProperties, VisitingTrainStationBuilding>,
    TryMakeVisited<ResidentialBuildingProperties, VisitingResidentialBuilding>,
    TryMakeVisited<LandmarkBuildingProperties, VisitingLandmarkBuilding>,
    TryMakeVisited<PortalBuildingProperties, PortalBuilding>,
    TryMakeVisited<DecorBuildingProperties, DecorBuilding>,
};

// One kind of road, or two that may cross, and no one-way road without a direction.
bool CanBeDrawn(const Road& road) {
    const auto& layers = road.GetRoadLayers();
    const auto hasDirection = [](const RoadLayer& layer) {
        const Direction direction = layer.GetMoveDirection();
        return !layer.IsOneWay() || IsOneWay(direction);
    };
    // No layers at all, or three, fail here; two layers pass only if the road type is a crossing.
    return (layers.size() == 1 || (layers.size() == 2 && IsCrossing(road.GetRoadType()))) &&
           std::ranges::all_of(layers, hasDirection);
}

} // namespace

std::shared_ptr<IGridObject> VisitingIslandGridTileFactory::DeserializeGridTile(const StorageDictionary& record,
                                                                                const GridTileProperties& kind,
                                                                                GridIndex index) const {
    for (const auto tryMake : VisitedTileMakers) {
        auto tile = tryMake(record, kind, index, _dependencies);
        // A maker that did not match leaves null, and the cast of null is null too, so the check
        // is skipped for it.
        if (const auto* road = dynamic_cast<const Road*>(tile.get()); road && !CanBeDrawn(*road)) {
            engine::Log::Warning("The visited road at {} is of no kind that can be drawn.", ToText(index));
            // Returns at once instead of trying the other makers, so a rejected road is not logged
            // a second time as an unknown kind.
            return nullptr;
        }
        if (tile) {
            return tile;
        }
    }
    engine::Log::Error("Unknown GridTileProperties: {}", GetFriendlyName(typeid(kind)));
    return nullptr;
}

} // namespace vtl
