#include "Model/Economy/Chests/TreasureChestBuildings.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Chests/TreasureChestProperties.h"
#include "Engine/Base/Log.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Model/Core/XPLevel/XPLevel.h"

#include <algorithm>

namespace vtl {
namespace {

ChestBuildings FindChestBuildingsForKeys(const BuildingPropertiesList& buildings, BuildingRarity rarity) {
    return QuorLinq::FindAll(GetTreasureChestBuildings(buildings, rarity),
                             [](const auto* building) { return building->GetKeyDealCost().GetValue() > 0; });
}

} // namespace

ChestBuildings GetTreasureChestBuildings(const BuildingPropertiesList& buildings, BuildingRarity rarity) {
    const auto types = rarity == BuildingRarity::Legendary ? BuildingType::Landmark : BuildingType::AllRegularBuildings;
    return buildings.GetBuildings(BuildingAvailability::Chest, types,
                                  [rarity](const BuildingProperties& building) { return building.rarity == rarity; });
}

ChestBuildings& BuildingsCollection::GetList(BuildingRarity rarity) {
    switch (rarity) {
    case BuildingRarity::Common:
        return common;
    case BuildingRarity::Rare:
        return rare;
    case BuildingRarity::Legendary:
        return landmarks;
    default:
        engine::Log::Error("Unexpected {}: {}", "BuildingRarity", engine::ToText(rarity));
        return common;
    }
}

const BuildingProperties* BuildingsCollection::Pop(BuildingRarity rarity) {
    return QuorLinq::Pop(GetList(rarity), 0);
}

void BuildingsCollection::Push(const BuildingProperties& building) {
    GetList(building.rarity).push_back(&building);
}

TreasureChestBuildingsManager::TreasureChestBuildingsManager(const XPLevel& xpLevel,
                                                             const BuildingPropertiesList& buildings)
    : _xpLevel(xpLevel),
      _all{.common = FindChestBuildingsForKeys(buildings, BuildingRarity::Common),
           .rare = FindChestBuildingsForKeys(buildings, BuildingRarity::Rare),
           .landmarks = buildings.GetBuildings(BuildingAvailability::Chest, BuildingType::Landmark)} {}

BuildingsCollection TreasureChestBuildingsManager::GetBuildingsForChest(const TreasureChestProperties& chest,
                                                                        IRandomProvider& random) const {
    BuildingsCollection collection = _all;
    for (const auto rarity : {BuildingRarity::Common, BuildingRarity::Rare}) {
        const auto* item = chest.TryGetBuildingItemProperties(rarity);
        const int limit = GetMaxBuildingUnlockLevel(item ? item->maxBuildingUnlockLevelOffset : -1);
        ChestBuildings& list = collection.GetList(rarity);
        std::erase_if(list, [limit](const auto* building) { return !building->IsUnlocked(limit); });
        QuorLinq::ShuffleNonAlloc(list, random);
    }
    QuorLinq::ShuffleNonAlloc(collection.landmarks, random);
    return collection;
}

int TreasureChestBuildingsManager::GetMaxBuildingUnlockLevel(int offset) const {
    const int level = _xpLevel.GetLevel(), highest = _xpLevel.GetMaxLevel();
    return offset < 1 ? highest : level + std::min(offset, highest - level);
}

} // namespace vtl
