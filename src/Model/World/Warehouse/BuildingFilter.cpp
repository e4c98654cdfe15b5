/*
 * Narrows a list of stored buildings down, gathers copies of the same name into groups and sorts
 * these. Each change of a choice runs ApplyFilter, which rebuilds the groups from the whole list,
 * works out which further choices make sense, and raises FilterChangedEvent at the end.
 */
#include "Model/World/Warehouse/BuildingFilter.h"

#include "Definitions/Buildings/BuildingProperties.h"

#include <algorithm>
#include <functional>
#include <unordered_map>

namespace vtl {
namespace {

template <class Flags>
bool PassesFilter(Flags value, Flags allowed) {
    // Flags are compared bit by bit: with 011 allowed, 010 passes and 100 does not. A value of
    // None passes only when nothing is chosen.
    return allowed == Flags::None || (value & allowed) != Flags::None;
}

} // namespace

GroupedWarehouseBuildings::GroupedWarehouseBuildings(Entries buildings)
    : _buildings(std::move(buildings)),
      _wasViewed(std::ranges::all_of(_buildings, &StoredBuilding::WasViewed)) {
    // Levels 1, 3, 2 become 3, 2, 1, which puts the highest in front for GetStoredBuilding. That
    // one needs at least one entry, and Group makes no empty groups.
    std::ranges::stable_sort(_buildings, std::greater(), &StoredBuilding::GetLevel);
}

void GroupedWarehouseBuildings::SetHasViewed() {
    _wasViewed = true;
    std::ranges::for_each(_buildings, &StoredBuilding::HasViewed);
}

// Keeps a reference to the list, not a copy, so the list has to outlive the filter.
BuildingFilter::BuildingFilter(const GroupedWarehouseBuildings::Entries& buildings) : _buildings(buildings) {
    ApplyFilter();
}

bool BuildingFilter::FilterIsClear() const {
    return _allowedSurfaceTypes == SurfaceType::None && _allowedBuildingTypes == BuildingType::None;
}

void BuildingFilter::ResetAll() {
    // The first two are set directly, so that only SetSortingType applies the filter and listeners
    // get one event instead of three.
    _allowedSurfaceTypes = SurfaceType::None;
    _allowedBuildingTypes = BuildingType::None;
    SetSortingType(SortingType::None);
}

void BuildingFilter::ConfirmViewed() {
    std::ranges::for_each(_buildings, &StoredBuilding::ConfirmViewed);
}

void BuildingFilter::ApplyFilter() {
    _filterableSurfaceTypes = SurfaceType::None;
    _filterableBuildingTypes = BuildingType::None;
    GroupedWarehouseBuildings::Entries kept;
    for (const auto& building : _buildings) {
        const AnyBuildingProperties& kind = building->GetBuildingProperties();
        const bool hasSurface = PassesFilter(kind.surfaceType, _allowedSurfaceTypes);
        const bool hasType = PassesFilter(kind.buildingType, _allowedBuildingTypes);
        // Each set of choices is checked against the other filter only. If it obeyed its own,
        // choosing one type would take all types that share no flag with it off the offer, and no
        // second one could be added.
        if (hasSurface) {
            _filterableBuildingTypes = _filterableBuildingTypes | kind.buildingType;
        }
        if (hasType && kind.surfaceType != SurfaceType::AnyTypeOfLand) {
            _filterableSurfaceTypes = _filterableSurfaceTypes | kind.surfaceType;
        }
        if (hasSurface && hasType) {
            kept.push_back(building);
        }
    }
    Group(kept);
    // The sort is stable, so groups with equal keys keep the order of the list. Without a sorting
    // all keys are 0 and nothing moves.
    std::ranges::stable_sort(_groups, {}, [this](const auto& group) { return GetSortKey(*group); });
    FilterChangedEvent.Raise();
}

void BuildingFilter::Group(const GroupedWarehouseBuildings::Entries& buildings) {
    std::unordered_map<std::string_view, GroupedWarehouseBuildings::Entries> copies;
    for (const auto& building : buildings) {
        copies[building->GetName()].push_back(building);
    }
    _groups.clear();
    // The map has no order, so the list is walked again. Extract succeeds only at the first copy
    // of a name: A, B, A gives a group of two A and then one of B.
    for (const auto& building : buildings) {
        if (auto kind = copies.extract(building->GetName())) {
            _groups.push_back(std::make_shared<GroupedWarehouseBuildings>(std::move(kind.mapped())));
        }
    }
}

int BuildingFilter::GetSortKey(const GroupedWarehouseBuildings& group) const {
    const AnyBuildingProperties& kind = group.GetStoredBuilding()->GetBuildingProperties();
    switch (_sortingType) {
    case SortingType::BuildingType:
        return int(kind.buildingType);
    case SortingType::SurfaceType:
        return int(kind.surfaceType);
    case SortingType::Rarity:
        // Negated, so that the greatest rarity value comes first.
        return -int(kind.rarity);
    case SortingType::None:
        break;
    }
    return 0;
}

} // namespace vtl
