#include "Model/Features/Citydex/CitydexBuilding.h"

#include "Definitions/Buildings/AccessoryUtilities.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"

#include <algorithm>

namespace vtl {

void CitydexBuildingVariation::ViewedBuilding() const {
    if (IsBuilt()) {
        _history.Add(_kind.baseKey, _index);
    }
}

CitydexBuilding::CitydexBuilding(const BuildingProperties& kind, CitydexCategoryType categoryType,
                                 const CitydexDependencies& dependencies, CitydexViewedHistory& history)
    : _kind(kind),
      _categoryType(categoryType),
      _dependencies(dependencies),
      _stats(dependencies.ownership.GetOwnershipStats(kind)) {
    const int count = AccessoryUtilities::GetAccessoryGroupCount(kind);
    for (int index = count > 0 ? 0 : -1; index < count; ++index) {
        _variations.emplace_back(kind, index, _stats, history);
    }
}

int CitydexBuilding::GetBuiltCount() const {
    return int(std::ranges::count_if(_variations, &CitydexBuildingVariation::IsBuilt));
}

bool CitydexBuilding::IsInWarehouse() const {
    return std::ranges::any_of(_variations, &CitydexBuildingVariation::IsInWarehouse);
}

bool CitydexBuilding::IsNew() const {
    return std::ranges::any_of(_variations, &CitydexBuildingVariation::IsNew);
}

// The shop's legendary buildings stand among those of events.
bool CitydexBuilding::IsSoldInShop() const {
    return _categoryType == CitydexCategoryType::XPLevel ||
           (_categoryType == CitydexCategoryType::Event &&
            EnumExtensions::Contains(_kind.availability, BuildingAvailability::Shop));
}

bool CitydexBuilding::IsUnlocked() const {
    return IsBuilt() || _kind.IsUnlocked(_dependencies.xpLevel.GetLevel());
}

const CitydexBuildingVariation& CitydexBuilding::GetSuggestedVariation() const {
    return *std::ranges::min_element(_variations, {}, [](const CitydexBuildingVariation& variation) {
        return std::pair(!variation.IsInWarehouse(), variation.IsBuilt());
    });
}

void CitydexBuilding::TryShowTreasureChest() const {
    _dependencies.popups.RequestInActiveSequence(std::make_shared<TreasureChestContentsPopupRequest>(
        _dependencies.chests.GetTreasureChest(TreasureChestType::Diamond)));
}

} // namespace vtl
