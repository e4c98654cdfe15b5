/*
 * Works out the level at which trains unlock, from the stations on sale in the shop. The
 * constructor passes the lowest of their first unlock levels to the unlock manager and keeps the
 * requirement it gets back.
 */
#include "Model/World/Trains/TrainsBuildingShopManager.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Foundation/Collections/Queries.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"

#include <limits>

namespace vtl {

TrainsBuildingShopManager::TrainsBuildingShopManager(const GameplayFeaturesUnlockManager& unlock,
                                                     const BuildingPropertiesList& buildings)
    : _requirement(unlock.GetUnlockableFeatureLevelRequirement(
          GameplayFeatureType::Trains,
          GetUnlockLevel(buildings.GetBuildings(BuildingAvailability::Shop, BuildingType::TrainStation)))) {}

TrainsBuildingShopManager::~TrainsBuildingShopManager() = default;

int TrainsBuildingShopManager::GetUnlockLevel(std::span<const BuildingProperties* const> stations) {
    return QuorLinq::Min(stations, [](const BuildingProperties* station) {
        // A station without unlock levels counts as the largest int, so it cannot win against one
        // that has them: 12, none and 8 give 8.
        return station->unlockLevels.empty() ? std::numeric_limits<int>::max() : station->GetFirstUnlockLevel();
    });
}

} // namespace vtl
