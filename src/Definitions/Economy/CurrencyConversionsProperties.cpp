/*
 * Reads the settings of currency conversion and all its recipes. The settings come from the
 * section itself, but the recipes are searched from the root of the properties, so CreateAll must
 * be given the root and not the section.
 */
#include "Definitions/Economy/CurrencyConversionsProperties.h"

#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

// Only the button style may be missing; its fallback repeats the default in the struct, so change
// both together.
CurrencyConversionProperties CurrencyConversionProperties::Create(const PropertyDictionary& recipe) {
    return {
        .fromCurrency = recipe.GetProperty<Currency>("fromCurrency"),
        .toCurrency = recipe.GetProperty<Currency>("toCurrency"),
        .duration = recipe.GetProperty<float>("timeInSeconds"),
        .buildingTypes = recipe.GetProperty<BuildingType>("buildingTypes"),
        .buttonStyle = recipe.GetOptionalProperty("buttonStyle", ButtonStyleType::RectangleLarge_Green),
    };
}

// The recipes keep the order in which the dictionary yields them; without any, the list is empty.
std::vector<CurrencyConversionProperties> CurrencyConversionProperties::CreateAll(const PropertyDictionary& root) {
    std::vector<CurrencyConversionProperties> recipes;
    for (const PropertyDictionary* recipe : root.GetAllNestedWithType("currencyConversion")) {
        recipes.push_back(Create(*recipe));
    }
    return recipes;
}

CurrencyConversionsProperties::CurrencyConversionsProperties(const PropertyDictionary& section)
    : enabled(section.GetProperty<bool>("enabled")),
      unlockLevel(section.GetProperty<int>("unlockLevel")),
      goldSpeedUpType(section.GetProperty<GoldSpeedUpType>("goldSpeedUp")),
      maximumAmountOfVideosPerDay(section.GetProperty<int>("maximumAmountOfVideosPerDay")),
      allCurrencyConversionProperties(CurrencyConversionProperties::CreateAll(section.GetRoot())) {}

} // namespace vtl
