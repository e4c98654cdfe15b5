/*
 * Builds the sorted cards of the building shop. It filters the building kinds by type, ground and
 * reachable level, adds unlock status, price and marks to each, and sorts them only at the end,
 * because one of the marks depends on the order in which the kinds arrive. The order comes from a
 * rank first, then from the translated name and last from the key.
 */
#include "Views/Screens/BuildingShop/BuildingShopItems.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Engine/Platform/Collator.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationCulture.h"
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/World/Ownership/BuildingsManager.h"

#include <algorithm>
#include <limits>
#include <tuple>

namespace vtl {
namespace {

int GetUnlockedRank(const BuildingProperties& kind) {
    if (kind.buildingType == BuildingType::RareDecoration) {
        return static_cast<const RareDecorationBuildingProperties&>(kind).unlockIndex;
    }
    if (kind.buildingType == BuildingType::Decoration) {
        // Decorations are grouped by the ground they need, and those that fit anywhere go to the
        // end.
        return kind.surfaceType == SurfaceType::AnyTypeOfLand ? std::numeric_limits<int>::max() : int(kind.surfaceType);
    }
    return kind.GetFirstUnlockLevel();
}

// What decides the order before the names do. One key for every card, so that no two answers contradict each other.
auto GetShopRank(const ShopItem& item) {
    const auto& kind = static_cast<const BuildingProperties&>(*item.building);
    const BuildingUnlockStatus& status = item.unlockStatus;
    const bool isUnlocked = status.unlockStatusType == BuildingUnlockStatusType::Unlocked;
    // Cards locked by level are ordered by that level, so what opens at 12 comes before what opens
    // at 15.
    const int place =
        status.unlockStatusType == BuildingUnlockStatusType::LevelLocked ? status.unlockLevel : GetUnlockedRank(kind);
    // False sorts before true, so cards with a store product come last and, among unlocked ones,
    // sales come first. Types are told apart only for unlocked cards; locked ones share None, so
    // that their level decides across all types.
    return std::tuple(status.storeProduct != nullptr, status.unlockStatusType, isUnlocked && !item.price.sale,
                      isUnlocked ? kind.buildingType : BuildingType::None, place);
}

void SortShopItems(std::vector<ShopItem>& items) {
    const engine::Collator collator(Localization::GetCurrentCulture().GetNames().front());
    std::ranges::sort(items, [&](const ShopItem& a, const ShopItem& b) {
        if (const auto order = GetShopRank(a) <=> GetShopRank(b); order != 0) {
            return order < 0;
        }
        const int byName = collator.Compare(Localization::TranslateSafely(a.building->localizedName),
                                            Localization::TranslateSafely(b.building->localizedName));
        // Two buildings can share a translated name, and the sort isn't stable, so the key settles
        // their order.
        return (byName != 0 ? byName : collator.Compare(a.building->baseKey, b.building->baseKey)) < 0;
    });
}

} // namespace

std::vector<ShopItem> ListShopBuildings(const Game& game, BuildingType types, SurfaceType grounds) {
    // Leaves out what would unlock only above the highest level. Grounds are bit flags: one shared
    // flag is enough, and None turns this filter off.
    const auto isListed = [&, maxLevel = game.Get<XPLevel>().GetMaxLevel()](const BuildingProperties& kind) {
        return kind.IsUnlocked(maxLevel) &&
               (grounds == SurfaceType::None || (grounds & kind.surfaceType) != SurfaceType::None);
    };
    const auto& buildings = game.Get<BuildingsManager>();
    auto& events = game.Get<LiveOps>().GetLiveOpsEventQueryManager();
    std::vector<ShopItem> items;
    for (const auto* kind :
         GetSection<BuildingPropertiesList>(game).GetBuildings(BuildingAvailability::Shop, types, isListed)) {
        const BuildingImageData look{.accessoryIndex =
                                         game.Get<AccessoryIndexRegistrar>().GetNextAccessoryIndex(*kind)};
        const BuildingUnlockStatus status = buildings.GetBuildingUnlockStatus(*kind);
        // Skipped before the mark below is worked out, so a hidden kind neither starts nor ends a
        // run of stations.
        if (status.unlockStatusType == BuildingUnlockStatusType::StoreLocked) {
            continue;
        }
        // Of a run of stations that cost real money the first is always marked, and the others never.
        const bool isNew = status.storeProduct && kind->buildingType == BuildingType::TrainStation
                               ? items.empty() || !items.back().unlockStatus.storeProduct
                               : buildings.IsNew(*kind);
        // Looked up only for what is for sale; any other card gets 0 as its next level, as does
        // one with no further unlock.
        const auto next = status.IsForSale() ? buildings.TryGetNextBuildingUnlockStatus(*kind) : std::nullopt;
        const SalePrice price = status.IsForSale()
                                    ? GetBuildingPrice(events, *kind, buildings.GetConstructionCost(*kind), false)
                                    : SalePrice();
        items.push_back({.building = kind,
                         .imageData = look,
                         .unlockStatus = status,
                         .price = price,
                         .isNew = isNew,
                         .nextLevel = next ? next->unlockLevel : 0});
    }
    // Has to wait for the end of the loop, which looks at the last item added to find the start of
    // a run.
    SortShopItems(items);
    return items;
}

} // namespace vtl
