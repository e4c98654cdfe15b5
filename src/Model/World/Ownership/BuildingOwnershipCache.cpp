/*
 * Keeps one record per kind of building, with the copies on the islands and those in the
 * warehouse. The constructor fills the records from what exists and then follows the events of
 * both places. Each change updates the list first, then raises the event of the kind and last
 * OwnershipChangedEvent, so listeners find the new state.
 */
#include "Model/World/Ownership/BuildingOwnershipCache.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Warehouse/BuildingWarehouse.h"

namespace vtl {

bool BuildingOwnershipStats::IsVariationOwned(int accessoryIndex) const {
    return std::ranges::count(_builtOnIsland, accessoryIndex, &AnyBuilding::GetAccessoryIndex) > 0 ||
           std::ranges::count(_storedInWarehouse, accessoryIndex, &StoredBuilding::GetAccessoryIndex) > 0;
}

// A copy counts wherever it is: two built and one stored from the same source make 3.
int BuildingOwnershipStats::GetCount(BuildingObtainSource source) const {
    return int(std::ranges::count(_builtOnIsland, source, &AnyBuilding::GetBuildingObtainSource) +
               std::ranges::count(_storedInWarehouse, source, &StoredBuilding::GetSource));
}

BuildingOwnershipCache::BuildingOwnershipCache(IslandsManager& islands, BuildingWarehouse& warehouse) {
    for (const auto& island : islands.GetIslands()) {
        for (AnyBuilding* building : island->GetGridObjectCollection().GetBuildings()) {
            AddBuilding(*building);
        }
    }
    // Stored and new buildings end up in the same list, so a new one counts as owned too.
    for (const auto* shelf : {&warehouse.GetStoredBuildings(), &warehouse.GetNewBuildings()}) {
        for (const auto& entry : *shelf) {
            AddStoredBuilding(entry);
        }
    }
    // The Add methods don't look for duplicates, so a building has to reach them once, either from
    // the loops above or from an event.
    islands.BuildingAddedEvent.Subscribe(this, [this](AnyBuilding& building, IslandId) { AddBuilding(building); });
    islands.BuildingRemovedEvent.Subscribe(this, [this](AnyBuilding& building, IslandId) { RemoveBuilding(building); });
    warehouse.WarehouseBuildingAddedEvent.Subscribe(
        this, [this](const auto& entry, const auto&...) { AddStoredBuilding(entry); });
    warehouse.WarehouseBuildingRemovedEvent.Subscribe(
        this, [this](const auto& entry, const auto&...) { RemoveStoredBuilding(entry); });
}

BuildingOwnershipStats& BuildingOwnershipCache::GetOwnershipStats(const AnyBuildingProperties& properties) const {
    // Creates the record on first request, which is why _cache is mutable. References to elements
    // of an unordered_map survive a rehash and no record is ever erased, so callers may keep them.
    // The record refers to the properties it was first asked with, and these must outlive it.
    return _cache.try_emplace(properties.baseKey, properties).first->second;
}

void BuildingOwnershipCache::AddBuilding(AnyBuilding& building) {
    BuildingOwnershipStats& stats = GetOwnershipStats(building.GetBuildingProperties());
    stats._builtOnIsland.push_back(&building);
    stats.IslandBuildingAddedEvent.Raise(building);
    OwnershipChangedEvent.Raise(stats);
}

void BuildingOwnershipCache::RemoveBuilding(AnyBuilding& building) {
    BuildingOwnershipStats& stats = GetOwnershipStats(building.GetBuildingProperties());
    // The record stays when its last copy goes, and IsOwned then turns false.
    std::erase(stats._builtOnIsland, &building);
    stats.IslandBuildingRemovedEvent.Raise(building);
    OwnershipChangedEvent.Raise(stats);
}

void BuildingOwnershipCache::AddStoredBuilding(const BuildingOwnershipStats::Entry& entry) {
    BuildingOwnershipStats& stats = GetOwnershipStats(entry->GetBuildingProperties());
    stats._storedInWarehouse.push_back(entry);
    stats.WarehouseBuildingAddedEvent.Raise(entry);
    OwnershipChangedEvent.Raise(stats);
}

void BuildingOwnershipCache::RemoveStoredBuilding(const BuildingOwnershipStats::Entry& entry) {
    BuildingOwnershipStats& stats = GetOwnershipStats(entry->GetBuildingProperties());
    // Compares pointers, so only this very entry goes and not another copy of the same kind.
    std::erase(stats._storedInWarehouse, entry);
    stats.WarehouseBuildingRemovedEvent.Raise(entry);
    OwnershipChangedEvent.Raise(stats);
}

} // namespace vtl
