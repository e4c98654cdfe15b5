#include "Model/World/ShowMe/GameAnimationFactory.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/ShowMe/IEventIslandHost.h"

#include <algorithm>

namespace vtl {

bool BuildingWithMissingRequirementPredicate(const AnyBuilding& building) {
    const auto isRequirement = [](BuildingProperty warning) {
        return warning == BuildingProperty::RequiredOxygen || warning == BuildingProperty::RequiredPower;
    };
    return building.IsAvailableForInteraction() &&
           (!building.HasRoad() || std::ranges::any_of(building.GetWarnings(), isRequirement));
}

void TryPressBuilding(AnyBuilding& building) {
    const auto* profitable = dynamic_cast<const IProfitBuilding*>(&building);
    const bool hasProfit = profitable && profitable->GetProfitCollectionHandler().HasProfit();
    if (!hasProfit && building.GetState() != BuildingState::WaitingForConstructionFinish) {
        building.OnPressed();
    }
}

void TryPressBuildingWithMissingRequirement(AnyBuilding& building) {
    if (BuildingWithMissingRequirementPredicate(building)) {
        TryPressBuilding(building);
    }
}

namespace GameAnimationFactory {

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

AnimationBuilder BuildMoreBuildings(GameContext context, BuildingType type) {
    return PerformActionOnIslandFromContextAnimationBuilder(context, [context, type](Game& game, BaseIsland&) {
        if (IEventIslandHost* host = FindEventIslandHost(game, context)) {
            host->ShowBuildPopup(type);
        } else {
            game.Get<PopupManager>().RequestInActiveSequence(std::make_shared<BuildingShopPopupRequest>(type));
        }
    });
}

} // namespace GameAnimationFactory

} // namespace vtl
