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
#include "Model/World/Roads/RoadBuilder.h"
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

std::vector<GridObjectFilter<AnyBuilding>> UpgradableFromLowestPrice(BuildingType types) {
    constexpr std::int64_t HighestPrice = 1'000'000'000;
    const auto isUpgradable = [types](const AnyBuilding& building) {
        return building.CanUpgrade() && EnumExtensions::Contains(types, building.GetBuildingProperties().buildingType);
    };
    std::vector<GridObjectFilter<AnyBuilding>> filters;
    for (std::int64_t price = 100; price <= HighestPrice; price *= 10) {
        filters.emplace_back([isUpgradable, price](AnyBuilding& building) {
            const Currency cost = building.GetTimedUpgradeCost();
            return isUpgradable(building) && cost.IsMatchingName(CurrencyType::Cash) && cost.GetValue() <= price;
        });
    }
    filters.emplace_back(isUpgradable);
    return filters;
}

namespace GameAnimationFactory {
namespace {

AnimationBuilder ShowFinishedConstruction(GameContext context, BuildingType type) {
    const auto isFinished = [type](AnyBuilding& building) {
        return building.GetState() == BuildingState::WaitingForConstructionFinish &&
               building.GetBuildingProperties().buildingType == type;
    };
    return FindGridObjectAnimationBuilder<AnyBuilding>(true, context, {isFinished});
}

// Where the next building would cost gold.
AnimationBuilder ShowUpgradeIfSoldOut(BuildingType type) {
    return [type](Game& game) -> std::optional<AnimationData> {
        const auto sellsOne = [type](const Island& island) { return island.GetCityAdvisor().CanAdviseBuilding(type); };
        if (game.Get<IslandsManager>().FindUnlockedIsland(sellsOne)) {
            return std::nullopt;
        }
        return FindGridObjectAnimationBuilder<AnyBuilding>(true, GameContext::Default, UpgradableFromLowestPrice(type),
                                                           TryPressBuilding)(game);
    };
}

} // namespace

AnimationBuilder TryStartRoadBuilderForBuilding(AnyBuilding& building) {
    if (!building.TryGetIsland<BuildableIsland>()) {
        return nullptr;
    }
    return ShowGridObjectAnimationBuilder(building, [](AnyBuilding& shown) {
        const RoadType type = shown.GetBuildingProperties().GetFirstRequiredRoadType();
        shown.TryGetIsland<BuildableIsland>()->GetRoadBuilder().StartProcess(type);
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
    return PerformActionOnIslandAnimationBuilder(*island, [block](Game&, BaseIsland& opened) {
        opened.GetCameraOperator().ScrollToExpansion(*block, ZoomLevel::Current);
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

AnimationBuilder BuildMoreBuildings(GameContext context, BuildingType type) {
    const auto open = [context, type](Game& game, BaseIsland& island) {
        if (IEventIslandHost* host = FindEventIslandHost(game, context)) {
            if (host->HasBuildingsToPlace(type) || !island.GetExpansionManager().HasUnlockableExpansions()) {
                host->ShowBuildPopup(type);
            } else { // whose chests hold more
                island.GetCameraOperator().ScrollToClosestExpansion(ZoomLevel::Current);
            }
        } else {
            game.Get<PopupManager>().RequestInActiveSequence(std::make_shared<BuildingShopPopupRequest>(type));
        }
    };
    std::vector<AnimationBuilder> ways;
    ways.push_back(ShowFinishedConstruction(context, type));
    if (context == GameContext::Default) {
        ways.push_back(ShowNewBuildingInWarehouse(
            [type](const AnyBuildingProperties& kind) { return kind.buildingType == type; }));
        ways.push_back(ShowUpgradeIfSoldOut(type));
    }
    ways.push_back(PerformActionOnIslandFromContextAnimationBuilder(context, open));
    return GameAnimationBuilder(std::move(ways));
}

AnimationBuilder RepairBuilding(GameContext context, BuildingType type) {
    const auto isInNeed = [type](AnyBuilding& building) { return IsInNeed(building, type); };
    return FindGridObjectAnimationBuilder<AnyBuilding>(true, context, {isInNeed}, TryPressBuilding);
}

} // namespace GameAnimationFactory

} // namespace vtl
