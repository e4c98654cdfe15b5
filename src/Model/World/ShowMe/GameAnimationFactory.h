#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/ShowMe/IslandAnimationBuilders.h"

namespace vtl {

// It could work, but lacks a road, or on an event's island oxygen or power.
bool BuildingWithMissingRequirementPredicate(const AnyBuilding& building);

// As if the player had tapped it, unless that would finish its construction or collect its profit.
void TryPressBuilding(AnyBuilding& building);
void TryPressBuildingWithMissingRequirement(AnyBuilding& building);

// Ready-made answers to "show me". Those that try are empty if they don't apply.
namespace GameAnimationFactory {

AnimationBuilder TryStartRoadBuilderForBuilding(AnyBuilding& building);
AnimationBuilder TryShowNearestUnlockableExpansionForGridObject(IGridObject& object);
AnimationBuilder BuildMoreBuildings(GameContext context, BuildingType type);

// A building of that role that misses a requirement, on any island.
template <class Role>
AnimationBuilder RepairBuilding(GameContext context) {
    const auto needsRepair = [](AnyBuilding& building) {
        return dynamic_cast<Role*>(&building) && BuildingWithMissingRequirementPredicate(building);
    };
    return FindGridObjectAnimationBuilder<AnyBuilding>(true, context, {needsRepair}, TryPressBuilding);
}

// Without such a building, the shop.
template <class Role>
AnimationBuilder RepairOrBuildMoreBuildings(GameContext context, BuildingType type) {
    return GameAnimationBuilder({RepairBuilding<Role>(context), BuildMoreBuildings(context, type)});
}

} // namespace GameAnimationFactory

} // namespace vtl
