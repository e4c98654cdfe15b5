/*
 * Finds two available homes that share one properties object but differ in accessory index, and
 * stops the tutorial if the opened island has no such pair.
 */
#include "Model/Tutorials/City/BuildingVariationsTutorial.h"

#include "Engine/Base/OrderedMap.h"
#include "Model/World/Buildings/ResidentialBuilding.h"
#include "Model/World/Islands/BuildableIsland.h"

#include <tuple>
#include <utility>

namespace vtl {

bool BuildingVariationsTutorial::FindBuildings() {
    engine::OrderedMap<const AnyBuildingProperties*, std::pair<AnyBuilding*, AnyBuilding*>> looks;
    for (AnyBuilding* home : GetCurrentIsland()->GetGridObjectCollection().FindBuildings<ResidentialBuilding>(
             &AnyBuilding::IsAvailableForInteraction)) {
        // The first home of a kind stays the reference: with accessory indexes 2, 2 and 5, the
        // third home becomes its partner, and later ones change nothing.
        looks.TryAdd(&home->GetBuildingProperties(), {home, nullptr});
        auto& [first, other] = looks.Get(&home->GetBuildingProperties());
        if (!other && home->GetAccessoryIndex() != first->GetAccessoryIndex()) {
            other = home;
        }
    }
    for (const auto& [kind, pair] : looks) {
        if (pair.second) {
            std::tie(_buildingA, _buildingB) = pair;
            return true;
        }
    }
    return false;
}

void BuildingVariationsTutorial::OnIslandOpened(BuildableIsland&) {
    if (!FindBuildings()) {
        Stop();
    }
}

} // namespace vtl
