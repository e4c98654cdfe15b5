/*
 * Arranges the contents of a reward for display: equal buildings in groups, walkers without
 * repeats, currencies by their sorting index. The results are new lists, and the reward itself
 * stays as it is.
 */
#include "Definitions/Rewards/RewardExtensions.h"

#include "Definitions/Traffic/WalkerPropertiesList.h"

namespace vtl::RewardExtensions {

std::vector<BuildingRewards> GroupBuildings(const BuildingRewards& buildings, BuildingGroupingType type) {
    const auto groups = QuorLinq::GroupBy(buildings, [type](const auto& building) {
        const auto& key = building->buildingProperties.baseKey;
        const bool byLook = type == BuildingGroupingType::BaseKeyAndAccessory;
        // A bakery with accessory 2 goes under "bakery 2" here, so other looks of it form groups
        // of their own. By base key alone they all share "bakery".
        return byLook ? key + " " + std::to_string(building->accessoryIndex) : key;
    });
    std::vector<BuildingRewards> result;
    for (const auto& [key, group] : groups) {
        result.push_back(group);
    }
    return result;
}

std::vector<const WalkerProperties*> GetAssociatedWalkers(const std::vector<const AnyBuildingProperties*>& buildings,
                                                          const WalkerPropertiesList& walkers) {
    std::vector<const WalkerProperties*> found;
    for (const AnyBuildingProperties* building : buildings) {
        for (const WalkerProperties* walker : walkers.GetWalkerPropertiesListForBuilding(*building)) {
            // Several buildings may bring the same walker. Searching the list instead of using a
            // set keeps the order in which walkers were first found.
            if (std::ranges::count(found, walker) == 0) {
                found.push_back(walker);
            }
        }
    }
    return found;
}

std::vector<const WalkerProperties*> GetAssociatedWalkers(const Reward& reward, const WalkerPropertiesList& walkers) {
    std::vector<const AnyBuildingProperties*> buildings;
    for (const auto& building : reward.GetBuildings()) {
        // The address is that of the properties the reward refers to, so it doesn't depend on this
        // reward staying alive.
        buildings.push_back(&building->buildingProperties);
    }
    return GetAssociatedWalkers(buildings, walkers);
}

std::vector<Currency> SortCurrencies(const Currencies& currencies) {
    return QuorLinq::OrderBy(
        currencies.ToCurrencyList(), [](const Currency& currency) { return ToSortingIndex(currency.ToCurrencyType()); },
        true);
}

} // namespace vtl::RewardExtensions
