#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Buildings/BuildingEnums.h"

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace vtl {

class AnyBuilding;
class BuildingWarehouse;
class IslandsManager;
class StoredBuilding;
struct AnyBuildingProperties;

// The player's copies of one kind of building.
class BuildingOwnershipStats {
public:
    using Entry = std::shared_ptr<StoredBuilding>;

    explicit BuildingOwnershipStats(const AnyBuildingProperties& properties) : _properties(properties) {}

    engine::Event<AnyBuilding&> IslandBuildingAddedEvent;
    engine::Event<AnyBuilding&> IslandBuildingRemovedEvent;
    engine::Event<const Entry&> WarehouseBuildingAddedEvent;
    engine::Event<const Entry&> WarehouseBuildingRemovedEvent;

    const AnyBuildingProperties& GetBuildingProperties() const { return _properties; }
    const std::vector<AnyBuilding*>& GetBuiltOnIsland() const { return _builtOnIsland; }
    const std::vector<Entry>& GetStoredInWarehouse() const { return _storedInWarehouse; } // new ones too
    bool IsOwned() const { return !_builtOnIsland.empty() || !_storedInWarehouse.empty(); }
    bool IsVariationOwned(int accessoryIndex) const;
    int GetCount(BuildingObtainSource source) const;

private:
    friend class BuildingOwnershipCache;

    const AnyBuildingProperties& _properties;
    std::vector<AnyBuilding*> _builtOnIsland;
    std::vector<Entry> _storedInWarehouse;
};

// Knows for each kind what stands on the player's own islands and what lies in their warehouse.
class BuildingOwnershipCache : public engine::Subscriber {
public:
    BuildingOwnershipCache(IslandsManager& islands, BuildingWarehouse& warehouse);

    engine::Event<BuildingOwnershipStats&> OwnershipChangedEvent;

    // Stays the same object, so a kind can be followed before the player has one.
    BuildingOwnershipStats& GetOwnershipStats(const AnyBuildingProperties& properties) const;

private:
    void AddBuilding(AnyBuilding& building);
    void RemoveBuilding(AnyBuilding& building);
    void AddStoredBuilding(const BuildingOwnershipStats::Entry& entry);
    void RemoveStoredBuilding(const BuildingOwnershipStats::Entry& entry);

    mutable std::unordered_map<std::string, BuildingOwnershipStats> _cache;
};

} // namespace vtl
