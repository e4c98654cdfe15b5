#include "Model/Tutorials/City/BuildingVariationsTutorial.h"

#include "Model/World/Buildings/ResidentialBuilding.h"
#include "Model/World/Islands/BuildableIsland.h"

#include <unordered_map>

namespace vtl {

bool BuildingVariationsTutorial::FindBuildings() {
    std::unordered_map<const AnyBuildingProperties*, AnyBuilding*> firstOfKind;
    for (AnyBuilding* home : GetCurrentIsland()->GetGridObjectCollection().FindBuildings<ResidentialBuilding>(
             &AnyBuilding::IsAvailableForInteraction)) {
        AnyBuilding* first = firstOfKind.try_emplace(&home->GetBuildingProperties(), home).first->second;
        if (first->GetAccessoryIndex() != home->GetAccessoryIndex()) {
            _buildingA = first;
            _buildingB = home;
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
