#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Engine/Base/Event.h"
#include "Model/World/Warehouse/StoredBuilding.h"

#include <algorithm>
#include <memory>
#include <vector>

namespace vtl {

// All stored copies of one kind: a card of the warehouse.
class GroupedWarehouseBuildings {
public:
    using Entries = std::vector<std::shared_ptr<StoredBuilding>>;

    explicit GroupedWarehouseBuildings(Entries buildings);

    const std::shared_ptr<StoredBuilding>& GetStoredBuilding() const { return _buildings.front(); } // the highest level
    int GetAmount() const { return int(_buildings.size()); }

    bool WasViewed() const { return _wasViewed; }
    void SetHasViewed(); // for good once the filter confirms it

private:
    Entries _buildings;
    bool _wasViewed;
};

ENUM(SortingType, None, BuildingType, SurfaceType, Rarity)

// Makes cards of one list of a warehouse, narrowed down and sorted as the player chose. It looks at the list only when
// a choice is made.
class BuildingFilter {
public:
    using Groups = std::vector<std::shared_ptr<GroupedWarehouseBuildings>>;

    explicit BuildingFilter(const GroupedWarehouseBuildings::Entries& buildings);

    engine::Event<> FilterChangedEvent;

    const Groups& GetFilteredAndGroupedBuildings() const { return _groups; }
    // Both whatever is chosen.
    bool IsEmpty() const { return _buildings.empty(); }
    bool WereAllViewed() const { return std::ranges::all_of(_buildings, &StoredBuilding::WasViewed); }

    // None lets all through. A building passes if it can stand on any of the grounds.
    SurfaceType GetAllowedSurfaceTypes() const { return _allowedSurfaceTypes; }
    BuildingType GetAllowedBuildingTypes() const { return _allowedBuildingTypes; }
    SortingType GetCurrentSortingType() const { return _sortingType; }
    // What occurs among the buildings that the other choice lets through. Those that can stand anywhere name no ground.
    SurfaceType GetFilterableSurfaceTypes() const { return _filterableSurfaceTypes; }
    BuildingType GetFilterableBuildingTypes() const { return _filterableBuildingTypes; }

    bool FilterIsClear() const;
    bool SortingIsClear() const { return _sortingType == SortingType::None; }
    bool IsClear() const { return FilterIsClear() && SortingIsClear(); }

    void AddAllowedSurfaceType(SurfaceType type) { Choose(_allowedSurfaceTypes, _allowedSurfaceTypes | type); }
    void RemoveAllowedSurfaceType(SurfaceType type) { Choose(_allowedSurfaceTypes, _allowedSurfaceTypes & ~type); }
    void AddAllowedBuildingType(BuildingType type) { Choose(_allowedBuildingTypes, _allowedBuildingTypes | type); }
    void RemoveAllowedBuildingType(BuildingType type) { Choose(_allowedBuildingTypes, _allowedBuildingTypes & ~type); }
    void SetSortingType(SortingType type) { Choose(_sortingType, type); }
    void ResetAll();
    void ApplyFilter(); // looks at the list again

    void ConfirmViewed();

private:
    template <class T>
    void Choose(T& choice, T value) {
        choice = value;
        ApplyFilter();
    }

    void Group(const GroupedWarehouseBuildings::Entries& buildings);
    int GetSortKey(const GroupedWarehouseBuildings& group) const;

    const GroupedWarehouseBuildings::Entries& _buildings;
    SurfaceType _allowedSurfaceTypes = SurfaceType::None, _filterableSurfaceTypes = SurfaceType::None;
    BuildingType _allowedBuildingTypes = BuildingType::None, _filterableBuildingTypes = BuildingType::None;
    SortingType _sortingType = SortingType::None;
    Groups _groups;
};

} // namespace vtl
