/*
 * Passes an upgrade on to the game statistics, as building type and current level.
 */
#include "Model/World/Buildings/Building.h"

#include "Model/Core/GameState/GameStats.h"
#include "Model/World/Buildings/BuildingDependencies.h"

namespace vtl {

void Building::OnUpgraded() {
    GetDependencies().stats.BuildingUpgraded(GetBuildingProperties().buildingType, GetCurrentLevel());
}

} // namespace vtl
