#pragma once

#include "Model/Core/GameState/TrackedProperty.h"
#include "Model/World/Ownership/BuildingOwnershipCache.h"

namespace vtl {

class BuildingPropertiesList;
struct BuildingProperties;

// How far the player has come in collecting all landmarks, the urbs.
class UrbQuestTracker : public engine::Subscriber {
public:
    UrbQuestTracker(BuildingOwnershipCache& ownership, const BuildingPropertiesList& buildings);

    TrackedProperty<std::int32_t, UrbQuestTracker> UniqueUrbsBuilt{0}; // kinds that stand on an island

    int GetMaxProgress() const { return int(_urbs.size()); }
    // Of a kind that stands on no island yet. Null if there is none.
    std::shared_ptr<StoredBuilding> GetNextUniqueUrbFromWarehouse() const;
    std::vector<const BuildingProperties*> GetMissingUrbs() const; // not even in the warehouse
    bool CanUnlockUniqueUrbFromTreasureChest() const { return IsMissingUrbIn(BuildingAvailability::Chest); }
    bool CanUnlockUniqueUrbFromBuildingPack() const { return IsMissingUrbIn(BuildingAvailability::BuildingPack); }

private:
    bool IsMissingUrbIn(BuildingAvailability place) const;
    void OnOwnershipChanged(BuildingOwnershipStats& stats);
    void UpdateUniqueUrbsBuilt();

    BuildingOwnershipCache& _ownership;
    std::vector<const BuildingProperties*> _urbs;
};

} // namespace vtl
