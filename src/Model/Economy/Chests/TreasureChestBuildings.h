#pragma once

#include "Foundation/Buildings/BuildingEnums.h"

#include <vector>

namespace vtl {

class BuildingPropertiesList;
class IRandomProvider;
class XPLevel;
struct BuildingProperties;
struct TreasureChestProperties;

using ChestBuildings = std::vector<const BuildingProperties*>;

// What the player is shown as the buildings of that rarity in chests. The legendary ones are landmarks.
ChestBuildings GetTreasureChestBuildings(const BuildingPropertiesList& buildings, BuildingRarity rarity);

// The buildings that are left for one chest, in the order in which they come.
struct BuildingsCollection {
    ChestBuildings& GetList(BuildingRarity rarity);
    bool HasBuildings(BuildingRarity rarity) { return !GetList(rarity).empty(); }
    const BuildingProperties* Pop(BuildingRarity rarity); // null if there is none
    void Push(const BuildingProperties& building);

    ChestBuildings common, rare, landmarks;
};

// Knows which buildings chests may hold.
class TreasureChestBuildingsManager {
public:
    TreasureChestBuildingsManager(const XPLevel& xpLevel, const BuildingPropertiesList& buildings);

    // Shuffled, and without those that lie too far above the player's level.
    BuildingsCollection GetBuildingsForChest(const TreasureChestProperties& chest, IRandomProvider& random) const;

private:
    int GetMaxBuildingUnlockLevel(int offset) const;

    const XPLevel& _xpLevel;
    BuildingsCollection _all;
};

} // namespace vtl
