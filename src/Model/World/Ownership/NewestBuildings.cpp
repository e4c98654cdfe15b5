/*
 * Scans the shop's kinds for the highest first unlock level among those that the player's level
 * has already unlocked.
 */
#include "Model/World/Ownership/NewestBuildings.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"

#include <algorithm>

namespace vtl {

int GetNewestUnlockLevel(const BuildingPropertiesList& buildings, int playerLevel) {
    // Stays 0 if nothing is unlocked yet.
    int newest = 0;
    for (const auto* kind : buildings.GetBuildings(BuildingAvailability::Shop, BuildingType::AllBuildings)) {
        if (kind->IsUnlocked(playerLevel)) {
            newest = std::max(newest, kind->GetFirstUnlockLevel());
        }
    }
    return newest;
}

} // namespace vtl
