#pragma once

#include <memory>
#include <span>

namespace vtl {

class BuildingPropertiesList;
class GameplayFeaturesUnlockManager;
class UnlockableFeatureXPLevelRequirement;
struct BuildingProperties;

// Tells the shop from which level on it has trains.
class TrainsBuildingShopManager {
public:
    TrainsBuildingShopManager(const GameplayFeaturesUnlockManager& unlock, const BuildingPropertiesList& buildings);
    ~TrainsBuildingShopManager();

    UnlockableFeatureXPLevelRequirement& GetUnlockableFeatureLevelRequirement() const { return *_requirement; }

    static int GetUnlockLevel(std::span<const BuildingProperties* const> stations); // of the first to come

private:
    std::unique_ptr<UnlockableFeatureXPLevelRequirement> _requirement;
};

} // namespace vtl
