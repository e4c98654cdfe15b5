#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/ShowMe/IslandAnimationBuilders.h"

namespace vtl {

// It could work, but lacks a road, or on an event's island oxygen or power.
bool BuildingWithMissingRequirementPredicate(const AnyBuilding& building);
// No road can reach it any more.
bool IsWalledIn(const AnyBuilding& building);

// Opens what a tap opens, even if a first tap would collect its profit. A finished construction is left to the player.
void TryPressBuilding(AnyBuilding& building);

// Filters that find a building which can be upgraded now, one of the highest level first.
std::vector<GridObjectFilter<AnyBuilding>> UpgradableFromHighestLevel(BuildingType types = BuildingType::All);

// Ready-made answers to "show me". Those that try are empty if they don't apply. Where more is wanted of something, ask
// ShowAdvice.
namespace GameAnimationFactory {

// Where no road fits beside it, the building itself has to be moved.
AnimationBuilder TryStartRoadBuilderForBuilding(AnyBuilding& building);
AnimationBuilder TryShowNearestUnlockableExpansionForGridObject(IGridObject& object);
AnimationBuilder ShowLandForSale(ExpansionBlock& block);

// One that was won and has never stood anywhere, if the player has ground for it.
AnimationBuilder ShowNewBuildingInWarehouse(std::function<bool(const AnyBuildingProperties&)> isWanted);
// A building of that type, as IsInNeed understands it, on any island.
AnimationBuilder RepairBuilding(GameContext context, BuildingType type);

} // namespace GameAnimationFactory

} // namespace vtl
