#include "Model/World/ShowMe/GameAnimationFactory.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Advisor/CityAdvisor.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Islands/Island.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadReach.h"
#include "Model/World/ShowMe/CityNeed.h"
#include "Model/World/ShowMe/IEventIslandHost.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Model/World/Warehouse/BuildingWarehousePopupRequest.h"

#include <algorithm>
#include <utility>

namespace vtl {

bool BuildingWithMissingRequirementPredicate(const AnyBuilding& building) {
    const auto isRequirement = [](BuildingProperty warning) {
        return warning == BuildingProperty::RequiredOxygen || warning == BuildingProperty::RequiredPower;
    };
    return building.IsAvailableForInteraction() &&
           (!building.HasRoad() || std::ranges::any_of(building.GetWarnings(), isRequirement));
}

bool IsWalledIn(const AnyBuilding& building) {
    const auto* island = building.TryGetIsland<BuildableIsland>();
    return island && !building.HasRoad() && !RoadReach(*island).GetsTo(building.GetArea());
}

void TryPressBuilding(AnyBuilding& building) {
    if (building.GetState() != BuildingState::WaitingForConstructionFinish) {
        building.AnyBuilding::OnPressed(); // past what derived classes collect
    }
}

std::vector<GridObjectFilter<AnyBuilding>> UpgradableFromHighestLevel(BuildingType types) {
    constexpr int HighestLevel = 10;
    std::vector<GridObjectFilter<AnyBuilding>> filters;
    for (int level = HighestLevel; level >= 0; --level) {
        filters.emplace_back([types, level](AnyBuilding& building) {
            return building.GetCurrentLevel() >= level && building.CanUpgrade() &&
                   EnumExtensions::Contains(types, building.GetBuildingProperties().buildingType);
        });
    }
    return filters;
}

namespace GameAnimationFactory {
AnimationBuilder TryStartRoadBuilderForBuilding(AnyBuilding& building) {
    if (!building.TryGetIsland<BuildableIsland>()) {
        return nullptr;
    }
    if (IsWalledIn(building) && building.IsMovable()) {
        return [building = engine::Ref<AnyBuilding>(&building)](Game& game) {
            const auto move = [&processor = game.Get<BuildingBuilderRequestProcessor>()](AnyBuilding& shown) {
                processor.RequestMove(shown);
            };
            return building ? ShowGridObjectAnimationBuilder<BaseIsland, AnyBuilding>(*building, move)(game)
                            : std::nullopt;
        };
    }
    return ShowGridObjectAnimationBuilder(building, [](AnyBuilding& shown) {
        const RoadType type = shown.GetBuildingProperties().GetFirstRequiredRoadType();
        shown.TryGetIsland<BuildableIsland>()->GetRoadBuilder().StartProcess(type, true);
    });
}

AnimationBuilder TryShowNearestUnlockableExpansionForGridObject(IGridObject& object) {
    BaseIsland* island = object.GetBaseIsland();
    ExpansionBlock* block =
        island ? island->GetExpansionManager().FindClosestUnlockableExpansionBlock(object.GetArea().GetCenter())
               : nullptr;
    if (!block) {
        return nullptr;
    }
    return ShowLandForSale(*block);
}

AnimationBuilder ShowLandForSale(ExpansionBlock& block) {
    return PerformActionOnIslandAnimationBuilder(block.GetIsland(), [&block](Game&, BaseIsland& island) {
        island.GetCameraOperator().ScrollToExpansion(block, ZoomLevel::Current);
    });
}

AnimationBuilder ShowNewBuildingInWarehouse(std::function<bool(const AnyBuildingProperties&)> isWanted) {
    const auto find = [isWanted = std::move(isWanted)](Game& game) -> std::shared_ptr<PopupRequest> {
        for (const auto& entry : game.Get<BuildingWarehouseManager>().GetNewBuildings()) {
            const AnyBuildingProperties& kind = entry->GetBuildingProperties();
            if (isWanted(kind) && game.Get<IslandsManager>().HasUnlockedSurfaceType(kind.surfaceType)) {
                return std::make_shared<BuildingWarehousePopupRequest>(entry);
            }
        }
        return nullptr;
    };
    return InTheCity(OpenPopupAnimationBuilder(find));
}

AnimationBuilder RepairBuilding(GameContext context, BuildingType type) {
    const auto isInNeed = [type](AnyBuilding& building) { return IsInNeed(building, type); };
    return FindGridObjectAnimationBuilder<AnyBuilding>(true, context, {isInNeed}, TryPressBuilding);
}

} // namespace GameAnimationFactory

} // namespace vtl
