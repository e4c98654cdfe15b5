/*
 * Follows one kind of building through the events of the game and condenses the finished copies on
 * the islands into a bit mask, one bit for each variation. Changes that can only add a variation
 * set a bit, while those that can take one away count all copies again. Both end in SetBuilt,
 * which reports real changes only. The second class turns the list of viewed variations in the
 * save into a set and back.
 */
#include "Model/Features/Citydex/CitydexOwnership.h"

#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Warehouse/StoredBuilding.h"

#include <vector>

namespace vtl {

CitydexOwnershipStats::CitydexOwnershipStats(BuildingOwnershipStats& stats) : _stats(stats) {
    for (AnyBuilding* building : stats.GetBuiltOnIsland()) {
        // Goes through the handler because it also subscribes to the building, whose later changes
        // would otherwise be missed.
        OnBuildingAdded(*building);
    }
    stats.IslandBuildingAddedEvent.Subscribe(this, &CitydexOwnershipStats::OnBuildingAdded);
    stats.IslandBuildingRemovedEvent.Subscribe(this, &CitydexOwnershipStats::OnBuildingRemoved);
    stats.WarehouseBuildingAddedEvent.Subscribe(this, &CitydexOwnershipStats::OnWarehouseChanged);
    stats.WarehouseBuildingRemovedEvent.Subscribe(this, &CitydexOwnershipStats::OnWarehouseChanged);
}

std::shared_ptr<StoredBuilding> CitydexOwnershipStats::TryGetStoredBuilding(int accessoryIndex) const {
    std::shared_ptr<StoredBuilding> found;
    for (const auto& copy : _stats.GetStoredInWarehouse()) {
        // The first copy with this look is taken, and replaced only if it is new and a later one
        // is not. Of new, used, used, the second is returned.
        if (copy->GetAccessoryIndex() == accessoryIndex && (!found || (found->IsNew() && !copy->IsNew()))) {
            found = copy;
        }
    }
    return found;
}

std::uint32_t CitydexOwnershipStats::GetFinishedBit(const AnyBuilding& building) {
    // Index 0 gives 1 and index 2 gives 4, so both together make 5. Index -1 takes the top bit,
    // 31, which leaves 0 to 30 for real accessories. An unfinished building gives 0 and changes
    // nothing when combined.
    return building.GetState() == BuildingState::Normal ? ToBit(building.GetAccessoryIndex()) : 0;
}

void CitydexOwnershipStats::OnBuildingAdded(AnyBuilding& building) {
    building.StateChangedEvent.Subscribe(this, &CitydexOwnershipStats::OnStateChanged);
    building.AccessoryIndexChangedEvent.Subscribe(this, &CitydexOwnershipStats::OnAccessoryChanged);
    SetBuilt(_built | GetFinishedBit(building));
}

void CitydexOwnershipStats::OnBuildingRemoved(AnyBuilding& building) {
    building.StateChangedEvent.Unsubscribe(this, &CitydexOwnershipStats::OnStateChanged);
    building.AccessoryIndexChangedEvent.Unsubscribe(this, &CitydexOwnershipStats::OnAccessoryChanged);
    // Another copy with the same look may still stand, so the bit cannot simply be cleared.
    RecalculateVariations();
}

void CitydexOwnershipStats::OnStateChanged(AnyBuilding& building, BuildingState state) {
    if (state == BuildingState::Demolishing || state == BuildingState::Destroyed) {
        RecalculateVariations();
    } else {
        SetBuilt(_built | GetFinishedBit(building));
    }
}

void CitydexOwnershipStats::RecalculateVariations() {
    std::uint32_t variations = 0;
    for (const AnyBuilding* building : _stats.GetBuiltOnIsland()) {
        variations |= GetFinishedBit(*building);
    }
    SetBuilt(variations);
}

void CitydexOwnershipStats::SetBuilt(std::uint32_t variations) {
    // The new mask is in place before the event, so listeners that call IsBuilt get the new
    // answer. A second copy of a built variation, 5 | 4 = 5, raises nothing.
    if (std::exchange(_built, variations) != variations) {
        OwnershipChangedEvent.Raise();
    }
}

CitydexViewedHistory::CitydexViewedHistory(StorageDictionary storage) : _storage(std::move(storage)) {
    for (const StorageDictionary& stored : _storage.GetModels("Set", [](StorageDictionary pair) { return pair; })) {
        // Pairs that occur twice in the save become one, since _viewed is a set.
        Add(stored.Get("Key", ""), stored.Get("Index", 0));
    }
}

StorageDictionary CitydexViewedHistory::Serialize() {
    std::vector<StorageDictionary> pairs;
    for (const auto& [baseKey, index] : _viewed) {
        // The reference holds only until the next emplace_back, so each pair is filled within its
        // own turn.
        StorageDictionary& stored = pairs.emplace_back();
        stored.Set("Key", baseKey);
        stored.Set("Index", index);
    }
    _storage.Set("Set", pairs);
    return _storage;
}

} // namespace vtl
