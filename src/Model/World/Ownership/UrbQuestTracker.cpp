/*
 * Counts how many different landmarks stand on an island and works out which ones are still
 * missing. The list of kinds is fetched once at construction, while ownership is looked up in the
 * cache on each question. Only the count is stored; a change to a landmark in the cache refreshes
 * it.
 */
#include "Model/World/Ownership/UrbQuestTracker.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"

namespace vtl {

UrbQuestTracker::UrbQuestTracker(BuildingOwnershipCache& ownership, const BuildingPropertiesList& buildings)
    : _ownership(ownership),
      _urbs(buildings.GetBuildings(BuildingAvailability::All, BuildingType::Landmark)) {
    // The event only reports later changes, so the first count is taken here.
    UpdateUniqueUrbsBuilt();
    _ownership.OwnershipChangedEvent.Subscribe(this, &UrbQuestTracker::OnOwnershipChanged);
}

std::shared_ptr<StoredBuilding> UrbQuestTracker::GetNextUniqueUrbFromWarehouse() const {
    for (const BuildingProperties* urb : _urbs) {
        const BuildingOwnershipStats& stats = _ownership.GetOwnershipStats(*urb);
        // front() relies on this check: an owned kind without a built copy must have one in the
        // warehouse.
        if (stats.IsOwned() && stats.GetBuiltOnIsland().empty()) {
            return stats.GetStoredInWarehouse().front();
        }
    }
    return nullptr;
}

std::vector<const BuildingProperties*> UrbQuestTracker::GetMissingUrbs() const {
    // A copy, because erasing from _urbs would lower GetMaxProgress.
    auto missing = _urbs;
    std::erase_if(missing, [this](const auto* urb) { return _ownership.GetOwnershipStats(*urb).IsOwned(); });
    return missing;
}

bool UrbQuestTracker::IsMissingUrbIn(BuildingAvailability place) const {
    return std::ranges::any_of(GetMissingUrbs(),
                               [place](const auto* urb) { return (urb->availability & place) == place; });
}

void UrbQuestTracker::OnOwnershipChanged(BuildingOwnershipStats& stats) {
    if (stats.GetBuildingProperties().buildingType == BuildingType::Landmark) {
        UpdateUniqueUrbsBuilt();
    }
}

void UrbQuestTracker::UpdateUniqueUrbsBuilt() {
    const auto count = std::int32_t(std::ranges::count_if(
        _urbs, [this](const auto* urb) { return !_ownership.GetOwnershipStats(*urb).GetBuiltOnIsland().empty(); }));
    if (count != UniqueUrbsBuilt.GetValue()) {
        UniqueUrbsBuilt.UpdateValue(count);
    }
}

} // namespace vtl
