#pragma once

#include "Foundation/Collections/SystemRandomProvider.h"
#include "Foundation/Grid/GridArea.h"
#include "Foundation/Persistence/StorageDictionary.h"

namespace vtl {

class BaseIsland;
class ExpansionBlock;
class IBuildingPropertiesList;
struct SceneryProperties;

// Scatters trees and rocks over the land that nobody builds on. Only a seed is saved: from it the same scenery grows
// at every start. What stands on the island by then only hides what would grow under it.
class SceneryManager : public IStorable {
public:
    static constexpr float DestroyDuration = 1; // in seconds, for all of a block

    SceneryManager(StorageDictionary storage, BaseIsland& island, const IBuildingPropertiesList& buildings);
    StorageDictionary Serialize() override { return Write(_storage); }
    StorageDictionary CreateVisitingStorage() const { return Write({}); }

    void PlaceSceneryOnExpansions();
    // Takes away what touches its buildable tiles, piece by piece.
    void RemoveSceneryFromExpansion(const ExpansionBlock& block, bool instant);

private:
    StorageDictionary Write(StorageDictionary storage) const;
    void AddSceneryToExpansion(const ExpansionBlock& block);
    std::vector<GridArea> GetAreasOfSpecialBuildings() const;
    // Whether there is room for it. On bought land, and below what the player has built, nothing is to be seen of it.
    bool TryPlaceScenery(GridIndex index, const SceneryProperties& kind, const ExpansionBlock& block, bool mirrored,
                         std::vector<GridArea>& taken);

    StorageDictionary _storage;
    BaseIsland& _island;
    const IBuildingPropertiesList& _buildings;
    std::int32_t _seed;
    SystemRandomProvider _rng{_seed};
};

} // namespace vtl
