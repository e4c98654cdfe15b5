/*
 * Lets buildings and roads be bought, placed and moved on an island's grid, and deals with
 * buildings that have no place on it. A purchase creates the building off the grid, waits for the
 * payment, and checks the place again before the building is added. Objects that come to the grid
 * or leave it pass through the Handle methods, which report buildings as events. Changed boosts
 * and applied roads arrive as events as well, and lead to updated buildings or new road agents.
 */
#include "Model/World/Islands/BuildableIsland.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Buildings/SpecialTiles.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BoostGrid.h"
#include "Model/World/Buildings/BuildBuildingParameters.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Roads/BuildingRoadRegistration.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadsConnectionGrid.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/Traffic/PathsGrid.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"
#include "Model/World/Warehouse/BuildingWarehouse.h"

#include <algorithm>
#include <fmt/format.h>

namespace vtl {

BuildableIsland::BuildableIsland(StorageDictionary storage, IslandSetup setup,
                                 const BuildableIslandDependencies& dependencies,
                                 PerformanceListener& weatherPerformance)
    : BaseIsland(std::move(storage), std::move(setup), dependencies, weatherPerformance),
      _warehouse(dependencies.warehouse),
      _boostGrid(std::make_unique<BoostGrid>(GetIslandSetup().size)),
      _buildingBuilder(std::make_unique<BuildingBuilder>(*this, dependencies.flags, dependencies.popups)),
      _roadBuilder(
          std::make_unique<RoadBuilder>(*this, dependencies.popups, dependencies.roads, dependencies.buildings)),
      _cinematic(GetStorage().GetStorageDict("IslandCinematic")) {
    _roadBuilder->RoadsAppliedEvent.Subscribe(this, &BuildableIsland::OnRoadsApplied);
}

BuildableIsland::~BuildableIsland() = default;

StorageDictionary BuildableIsland::Serialize() {
    _cinematic.Serialize();
    return BaseIsland::Serialize();
}

// Boosts that changed before the subscription went unheard, so each building that already stands
// is brought up to date here once.
void BuildableIsland::FollowBoosts() {
    _boostGrid->BoostChangedEvent.Subscribe(this, &BuildableIsland::OnBoostChanged);
    std::ranges::for_each(GetGridObjectCollection().GetBuildings(), &AnyBuilding::UpdateBoostPercentage);
}

bool BuildableIsland::CanPlaceBuilding(const AnyBuildingProperties& kind, const GridArea& area, SurfaceType surfaces,
                                       const IGridObject* objectToIgnore) const {
    return kind.context == GetGameContext() && CanPlaceGridObject(area, surfaces, false, objectToIgnore);
}

bool BuildableIsland::HasRoadFor(const AnyBuildingProperties& kind, const GridArea& area) const {
    return !kind.checkForRoad || GetRoadsGrid().HasDirectRoadNeighbour(area, kind.requiredRoadTypes);
}

bool BuildableIsland::HasPowerFor(const AnyBuildingProperties& kind, const GridArea& area) const {
    return !kind.requirements.requiresPower || IsPowered(area);
}

// Works out the doors that a building would have on this area, without needing one there. A door
// is joined if the grid has a connection provider beyond it, in the direction of one of its ways,
// and that provider has a tunnel connection for the same direction. One joined door is enough, and
// a kind that needs no oxygen passes without any.
bool BuildableIsland::HasTunnelFor(const AnyBuildingProperties& kind, const GridArea& area) const {
    const auto isJoined = [this](const BuildingRoadConnectionProvider& door) {
        return std::ranges::any_of(door.GetConnections(), [&](const RoadConnection& way) {
            const auto* beyond =
                GetRoadsConnectionGrid().GetNeighbourConnectionProvider(door.GetIndex(), way.moveDirection);
            return beyond && beyond->TryGetConnection(RoadType::Tunnel, way.moveDirection);
        });
    };
    const auto doors = GetPathsGrid().GetSettings().GetRoadConnections(kind.templateName);
    return kind.requirements.oxygenNeeded == 0 ||
           std::ranges::any_of(BuildingRoadRegistration::CreateProviders(doors, area, false), isJoined);
}

void BuildableIsland::BuyBuilding(const AnyBuildingProperties& kind, const GridArea& area,
                                  const BuildBuildingParameters& parameters,
                                  const engine::Callback<AnyBuilding*>& onBought) {
    const auto building =
        std::dynamic_pointer_cast<AnyBuilding>(CreateGridTile({}, kind, area.index, parameters.buildingObtainSource));
    // Null for a kind that the island can't create, and also for a tile that isn't a building.
    // Either way the error comes before any payment has begun.
    if (!building) {
        throw engine::Error(fmt::format("[{}.BuyBuilding] buildingProperties of the type {} is not supported.",
                                        GetFriendlyName(typeid(*this)), GetFriendlyName(typeid(kind))));
    }
    // The building is on no grid yet, so the shared pointer captured here keeps it alive until the
    // answer comes.
    const auto onAnswer = [this, building, onBought, isNew = parameters.isNewBuilding](bool isPaid) {
        if (isPaid) {
            OnPaid(*building, isNew, onBought);
        } else {
            building->Destroy();
            onBought(nullptr);
        }
    };
    building->StartConstruction(parameters, {this, onAnswer});
}

void BuildableIsland::OnPaid(AnyBuilding& building, bool isNew, const engine::Callback<AnyBuilding*>& onBought) {
    const AnyBuildingProperties& kind = building.GetBuildingProperties();
    // The place was chosen before the payment, which may have taken a while, so it is checked
    // again. If it is taken, the caller is answered first, because PutIntoWarehouse destroys the
    // building.
    if (!CanPlaceBuilding(kind, building.GetArea(), kind.surfaceType)) {
        onBought(&building);
        PutIntoWarehouse(building, isNew);
        return;
    }
    // The building is on the island before OnNewBuildingAdded and the caller hear of it, so both
    // can work with its place there.
    building.AddToIsland(this);
    if (isNew) {
        OnNewBuildingAdded(building);
    }
    onBought(&building);
}

void BuildableIsland::HandleMisfit(IGridObject& object) {
    if (auto* building = dynamic_cast<AnyBuilding*>(&object)) {
        // A building whose construction hadn't finished is stored as new, any other as used.
        const BuildingState state = building->GetState();
        PutIntoWarehouse(*building,
                         state == BuildingState::Constructing || state == BuildingState::WaitingForConstructionFinish);
    }
}

void BuildableIsland::PutIntoWarehouse(AnyBuilding& building, bool isNew) {
    // An upgrade under way counts as done, since it is paid for: a building of level 3 that is
    // being upgraded is stored with level 4.
    const int paidLevel = building.GetCurrentLevel() + (building.IsUpgrading() ? 1 : 0);
    if (_warehouse.TakesBuildings()) {
        _warehouse.SaveBuilding(building.GetBuildingProperties(), building.GetAccessoryIndex(), paidLevel, isNew,
                                building.GetBuildingObtainSource());
    }
    building.Destroy();
}

void BuildableIsland::MoveBuilding(AnyBuilding& building, GridIndex index, bool flipped) {
    // Has to be read before the move, after which GetArea returns the new place; the update
    // handler needs both. If MoveTo throws, no update is queued.
    const GridArea from = building.GetArea();
    building.MoveTo(index, flipped);
    GetGridUpdateHandler().EnqueueMovedGridObject(building, from, building.GetArea());
}

std::shared_ptr<Road> BuildableIsland::PlaceRoad(const RoadProperties& kind, GridIndex index,
                                                 std::vector<RoadLayer> layers) {
    auto road = std::static_pointer_cast<Road>(CreateGridTile({}, kind, index, BuildingObtainSource::Road));
    // The layers go in before the road joins the island, so that whoever hears of the new object
    // finds them set.
    road->SetRoadLayers(std::move(layers));
    road->AddToIsland(this);
    return road;
}

void BuildableIsland::HandleAddedGridObject(IGridObject& object) {
    BaseIsland::HandleAddedGridObject(object);
    if (auto* building = dynamic_cast<AnyBuilding*>(&object)) {
        BuildingAddedEvent.Raise(*building, GetIslandId());
    }
}

void BuildableIsland::HandleRemovedGridObject(IGridObject& object) {
    BaseIsland::HandleRemovedGridObject(object);
    if (auto* building = dynamic_cast<AnyBuilding*>(&object)) {
        BuildingRemovedEvent.Raise(*building, GetIslandId());
    }
}

void BuildableIsland::OnBoostChanged(GridIndex tile) {
    // A boost can change on a tile without a building, where there is nothing to update.
    if (auto* building = GetIsometricGrid().GetGridObject<AnyBuilding>(tile)) {
        building->UpdateBoostPercentage();
    }
}

void BuildableIsland::OnRoadsApplied(const RoadBuilderResult& result) {
    // The agents are spawned before the event goes out, so its subscribers run after that.
    GetWalkerSpawnerManager().SpawnRoadAgents(false);
    RoadsChangedEvent.Raise(result);
}

} // namespace vtl
