/*
 * Answers "show me" for a single building, object or piece of land, and holds the checks that tell
 * what a building lacks. The functions that try decide at once whether they apply and return an
 * empty builder if not; the others return one that does its work when it is run with a game.
 * Callers must therefore check for an empty builder before running it.
 */
#include "Model/World/ShowMe/GameAnimationFactory.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/Game/Game.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Tiles/ExpansionChest.h"

#include <algorithm>

namespace vtl {

bool BuildingWithMissingRequirementPredicate(const AnyBuilding& building) {
    // Other warnings don't count as a missing requirement.
    const auto isRequirement = [](BuildingProperty warning) {
        return warning == BuildingProperty::RequiredOxygen || warning == BuildingProperty::RequiredPower;
    };
    return building.IsAvailableForInteraction() &&
           (!building.HasRoad() || std::ranges::any_of(building.GetWarnings(), isRequirement));
}

// False for a building on no buildable island. What FindWayOut finds serves only as a yes or no
// here.
bool IsWalledIn(const AnyBuilding& building) {
    const auto* island = building.TryGetIsland<BuildableIsland>();
    return island && island->GetBuildingBuilder().FindWayOut(building);
}

// Naming the class in the call turns off virtual dispatch. Without it, the override of a derived
// class would run and might collect profit instead of opening the building.
void TryPressBuilding(AnyBuilding& building) {
    if (building.GetState() != BuildingState::WaitingForConstructionFinish) {
        building.AnyBuilding::OnPressed(); // past what derived classes collect
    }
}

namespace GameAnimationFactory {
AnimationBuilder TryStartRoadBuilderForBuilding(AnyBuilding& building) {
    if (!building.TryGetIsland<BuildableIsland>()) {
        return nullptr;
    }
    // Decided now, not when the builder runs. A walled-in building that can't be moved still gets
    // the road builder.
    if (IsWalledIn(building) && building.IsMovable()) {
        // The building may be gone by the time this runs, so it is held by a reference that is
        // checked first. The processor is fetched only then, as no game is at hand before.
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
        shown.TryGetIsland<BuildableIsland>()->GetRoadBuilder().StartProcess(type, Share(shown));
    });
}

// Measured from the centre of the object's area. Empty if the object is on no island or no block
// can be unlocked.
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
    // The block is captured by plain reference, so it must live as long as its island; only the
    // island is checked before the action.
    return PerformActionOnIslandAnimationBuilder(block.GetIsland(), [&block](Game&, BaseIsland& island) {
        island.GetCameraOperator().ScrollToExpansion(block, ZoomLevel::Current);
    });
}

AnimationBuilder FindExpansionChest(GameContext context, CurrencyType type) {
    const auto holdsIt = [type](ExpansionChest& chest) { return chest.CanContainCurrency(type); };
    const auto isOpenable = [holdsIt](ExpansionChest& chest) { return chest.IsOpenable() && holdsIt(chest); };
    const auto isForSale = [holdsIt](ExpansionChest& chest) {
        const ExpansionBlock* land = chest.GetExpansionBlock();
        return land && land->IsPlayerUnlockable() && holdsIt(chest);
    };
    const auto pressIfLocked = [](ExpansionChest& chest) {
        if (!chest.IsOpenable()) {
            chest.OnPressed();
        }
    };
    // The true lets the search leave the open island when that has no such chest.
    return FindGridObjectAnimationBuilder<ExpansionChest>(true, context, {isOpenable, isForSale, holdsIt},
                                                          pressIfLocked);
}

} // namespace GameAnimationFactory

} // namespace vtl
