#include "Definitions/Rewards/RewardExtensions.h"

namespace vtl::RewardExtensions {

std::vector<BuildingRewards> GroupBuildings(const BuildingRewards& buildings, BuildingGroupingType type) {
    const auto groups = QuorLinq::GroupBy(buildings, [type](const auto& building) {
        const auto& key = building->buildingProperties.baseKey;
        const bool byLook = type == BuildingGroupingType::BaseKeyAndAccessory;
        return byLook ? key + " " + std::to_string(building->accessoryIndex) : key;
    });
    std::vector<BuildingRewards> result;
    for (const auto& [key, group] : groups) {
        result.push_back(group);
    }
    return result;
}

std::vector<Currency> SortCurrencies(const Currencies& currencies) {
    return QuorLinq::OrderBy(
        currencies.ToCurrencyList(), [](const Currency& currency) { return ToSortingIndex(currency.ToCurrencyType()); },
        true);
}

} // namespace vtl::RewardExtensions
