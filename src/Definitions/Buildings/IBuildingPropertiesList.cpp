/*
 * Adds to the virtual lookups what is the same for every list: turning keys into buildings, and
 * collecting the currencies that buildings pay. The three collecting functions differ only in the
 * lambda that names the currencies of one building. CollectTypes walks the buildings, converts the
 * names and drops repetitions. Nothing is cached, so each call walks the whole list again.
 */
#include "Definitions/Buildings/IBuildingPropertiesList.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Engine/Base/Log.h"

#include <algorithm>

namespace vtl {

// The result has no nulls but may be shorter than the keys, so positions needn't match; a caller
// notices unknown keys by comparing the sizes. A key that is given twice gives its building twice.
std::vector<const AnyBuildingProperties*>
IBuildingPropertiesList::GetAllIBuildingProperties(const std::vector<std::string>& baseKeys) const {
    std::vector<const AnyBuildingProperties*> buildings;
    for (const auto& key : baseKeys) {
        if (const auto* building = GetIBuildingProperties(key)) {
            buildings.push_back(building);
        } else {
            engine::Log::Error("Invalid key for BuildingProperties: '{}'", key);
        }
    }
    return buildings;
}

namespace BuildingPropertiesListExtensions {
namespace {

// The function tells the currencies of one building.
template <class Function>
std::vector<CurrencyType> CollectTypes(const IBuildingPropertiesList& list, Function getNames) {
    std::vector<CurrencyType> types;
    for (const auto* building : list.GetAllIBuildingProperties()) {
        for (const auto& name : getNames(*building)) {
            // Compares the converted types and keeps the first appearance, so Cash, Gold, Cash
            // becomes Cash, Gold.
            if (const auto type = ToCurrencyType(name); std::ranges::count(types, type) == 0) {
                types.push_back(type);
            }
        }
    }
    return types;
}

} // namespace

std::vector<CurrencyType> GetBuildingConstructionRewardCurrencyTypes(const IBuildingPropertiesList& list) {
    return CollectTypes(
        list, [](const AnyBuildingProperties& building) { return std::vector{building.constructionReward.GetName()}; });
}

std::vector<CurrencyType> GetBuildingUpgradeRewardCurrencyTypes(const IBuildingPropertiesList& list) {
    return CollectTypes(list, [](const AnyBuildingProperties& building) {
        std::vector<std::string> names;
        for (const auto* rewards : {&building.timedUpgradeRewards, &building.instantUpgradeRewards}) {
            // Only the first entry of each list is asked, so a currency that appears only at a
            // later level isn't collected.
            if (!rewards->empty()) {
                names.push_back(rewards->front().GetName());
            }
        }
        return names;
    });
}

std::vector<CurrencyType> GetBuildingProfitCurrencyTypes(const IBuildingPropertiesList& list) {
    return CollectTypes(list, [](const AnyBuildingProperties& building) {
        std::vector<std::string> names;
        // Finds the profits of any building that is also a CommercialValues, without naming the
        // kinds; others add nothing. Only the values of level 0 are read.
        if (const auto* values = dynamic_cast<const CommercialValues*>(&building);
            values && !values->profitPerLevel.empty()) {
            for (const auto& [name, amount] : values->profitPerLevel.front()) {
                names.push_back(name);
            }
        }
        return names;
    });
}

} // namespace BuildingPropertiesListExtensions
} // namespace vtl
