#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Foundation/Collections/Copies.h"

#include <vector>

namespace vtl {
class WalkerPropertiesList;
struct WalkerProperties;
} // namespace vtl

// Brings what a reward holds into the order in which players see it.
namespace vtl::RewardExtensions {

// Groups of equal buildings, in the order of their first ones.
std::vector<BuildingRewards> GroupBuildings(const BuildingRewards& buildings, BuildingGroupingType type);

inline const AnyBuildingProperties& GetKind(const AnyBuildingProperties* building) {
    return *building;
}
inline const AnyBuildingProperties& GetKind(const std::shared_ptr<const BuildingReward>& building) {
    return building->buildingProperties;
}
template <class T>
const AnyBuildingProperties& GetKind(const std::vector<T>& group) {
    return GetKind(group.front());
}

// Kinds of buildings or groups of them: the rarest first, then by type and size.
template <class T>
std::vector<T> SortBuildings(const std::vector<T>& buildings) {
    return QuorLinq::OrderBy(
        buildings, [](const T& building) { return GetKind(building).rarity; }, false,
        [](const T& building) { return ToSortingIndex(GetKind(building).buildingType); }, false,
        [](const T& building) { return GetKind(building).size.u; }, false);
}

// The people and vehicles that come with the buildings, each kind once.
std::vector<const WalkerProperties*> GetAssociatedWalkers(const std::vector<const AnyBuildingProperties*>& buildings,
                                                          const WalkerPropertiesList& walkers);
std::vector<const WalkerProperties*> GetAssociatedWalkers(const Reward& reward, const WalkerPropertiesList& walkers);

std::vector<Currency> SortCurrencies(const Currencies& currencies);

} // namespace vtl::RewardExtensions
