/*
 * Reads what a chest can hold and makes rewards of it. The buildings are resolved to pointers
 * during construction, so the list that is passed in must already know them. After that only the
 * amounts of currency are drawn, and two rewards from the same chest differ in nothing else.
 */
#include "Definitions/Buildings/ExpansionChestProperties.h"

#include "Definitions/Buildings/PropertyDictionaryExtensions.h"

namespace vtl {

ExpansionChestProperties::ExpansionChestProperties(const PropertyDictionary& section,
                                                   const IBuildingPropertiesList& buildings)
    : GridTileProperties(section),
      expansionChestType(section.GetOptionalProperty("expansionChestType", ExpansionChestType::Type1)),
      currencyRewards(section.GetPropertyList<decltype(currencyRewards)::value_type>("currencyRewards")),
      buildingRewards(
          PropertyDictionaryExtensions::GetBuildingPropertiesAmountList(section, "buildingRewards", buildings)),
      canPreviewContent(section.GetOptionalProperty("canPreviewContent", false)) {
    // Replaces the default, Player, that the base has set by now.
    placer = GridTilePlacer::Game;
}

std::optional<CurrencyType> ExpansionChestProperties::TryGetOnlyCurrencyType() const {
    // Counts entries, not currencies: two entries give nothing even if both name the same
    // currency.
    if (currencyRewards.size() == 1 && buildingRewards.empty()) {
        return currencyRewards.front().first;
    }
    return std::nullopt;
}

Reward ExpansionChestProperties::GenerateRandomReward() const {
    Reward reward;
    for (const auto& [type, amounts] : currencyRewards) {
        reward.AddCurrency({type, PickRandom(amounts)});
    }
    // A building stands in the list once per copy, so an amount of 3 in the balance adds it three
    // times.
    for (const auto* building : buildingRewards) {
        reward.AddBuilding(*building);
    }
    return reward;
}

} // namespace vtl
