#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/ShowMe/IslandAnimationBuilders.h"

namespace vtl {

// It could work, but lacks a road, or on an event's island oxygen or power.
bool BuildingWithMissingRequirementPredicate(const AnyBuilding& building);

// Opens what a tap opens, even if a first tap would collect its profit. A finished construction is left to the player.
void TryPressBuilding(AnyBuilding& building);

// Filters that find a building which can be upgraded now, one of the highest level or about the lowest price first.
std::vector<GridObjectFilter<AnyBuilding>> UpgradableFromHighestLevel(BuildingType types = BuildingType::All);
std::vector<GridObjectFilter<AnyBuilding>> UpgradableFromLowestPrice(BuildingType types = BuildingType::All);

// Ready-made answers to "show me". Those that try are empty if they don't apply.
//
// All of them, and whoever puts together others, lead to what helps now: first to what can be used, then to what can be
// had: a building in the warehouse, one in the shop, or land.
namespace GameAnimationFactory {

AnimationBuilder TryStartRoadBuilderForBuilding(AnyBuilding& building);
AnimationBuilder TryShowNearestUnlockableExpansionForGridObject(IGridObject& object);

// One that was won and has never stood anywhere, if the player has ground for it.
AnimationBuilder ShowNewBuildingInWarehouse(std::function<bool(const AnyBuildingProperties&)> isWanted);
// First comes a finished one that waits to be opened, and an upgrade while the next building would cost gold.
AnimationBuilder BuildMoreBuildings(GameContext context, BuildingType type);
// A building of that type, as IsInNeed understands it, on any island.
AnimationBuilder RepairBuilding(GameContext context, BuildingType type);

} // namespace GameAnimationFactory

} // namespace vtl
