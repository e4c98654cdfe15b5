#pragma once

#include "Foundation/Currencies/CurrencyEnums.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/ShowMe/IslandAnimationBuilders.h"

namespace vtl {

// It could work, but lacks a road, or on an event's island oxygen or power.
bool BuildingWithMissingRequirementPredicate(const AnyBuilding& building);
// No road can get to it any more, but to another place. Else a single tile beside it must do.
bool IsWalledIn(const AnyBuilding& building);

// Opens what a tap opens, even if a first tap would collect its profit. A finished construction is left to the player.
void TryPressBuilding(AnyBuilding& building);

// Ready-made answers to "show me". Those that try are empty if they don't apply. Where more is wanted of something, ask
// ShowAdvice.
namespace GameAnimationFactory {

// Where no road fits beside it, the building itself has to be moved.
AnimationBuilder TryStartRoadBuilderForBuilding(AnyBuilding& building);
AnimationBuilder TryShowNearestUnlockableExpansionForGridObject(IGridObject& object);
AnimationBuilder ShowLandForSale(ExpansionBlock& block);

// One that holds the currency, on any island of the context. One on land that is for sale is tapped.
AnimationBuilder FindExpansionChest(GameContext context, CurrencyType type);

} // namespace GameAnimationFactory

} // namespace vtl
