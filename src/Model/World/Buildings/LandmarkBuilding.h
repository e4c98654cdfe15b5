/*
 * Declares a building that strengthens others within its reach. It keeps the figures in force
 * apart from those its level could give, so that a shortfall can be shown as a warning.
 */
#pragma once

#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"

namespace vtl {

struct LandmarkValues;

// Raises the figures of the buildings around it, while it is operational.
class LandmarkBuilding : public AnyBuilding, public ILandmarkBuilding {
public:
    LandmarkBuilding(StorageDictionary storage, const AnyBuildingProperties& properties, GridIndex index,
                     BuildingObtainSource source, const BuildingDependencies& dependencies);
    StorageDictionary Serialize() override;

    // Static, so a landmark's reach can be read from its storage without creating the building.
    static int ReadBoostTiles(const StorageDictionary& storage, int fallback = 0); // of a landmark's record
    static GridArea GetBoostArea(const GridArea& area, int boostTiles) { return area.ExpandFromCenter(boostTiles); }

    int GetBoostPercentage() const override;
    int GetCurrentBoostPercentage() const override { return _currentBoostPercentage; }
    int GetBoostTiles() const override { return _boostTiles; }
    const GridArea& GetBoostedArea() const override { return _boostedArea; }

protected:
    void UpdateStats() override;
    void UpdateBuildingBehaviour() override;
    void AppendWarnings(std::vector<BuildingProperty>& warnings) const override;
    void OnIslandChanged(BaseIsland* previous, BaseIsland* next) override;
    void OnDestroyed() override;

private:
    int GetReachOfLevel() const;
    void RemoveBoost(BaseIsland* island);

    // Refers to the properties handed to the constructor, which have to outlive the building.
    const LandmarkValues& _landmark;
    // Drops to 0 when a needed road is missing, while GetBoostPercentage still gives the level's
    // full figure.
    int _currentBoostPercentage;
    int _boostTiles;
    // Set only when a boost is entered in the grid, so until then it holds its default.
    GridArea _boostedArea;
};

} // namespace vtl
