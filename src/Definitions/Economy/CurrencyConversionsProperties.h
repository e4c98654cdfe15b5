#pragma once

#include "Foundation/Currencies/Currency.h"
#include "Foundation/Styles/StyleTypes.h"

#include <vector>

namespace vtl {

class PropertyDictionary;

// Whether a conversion can be finished for gold. Addition: once the day's videos are used up.
ENUM(GoldSpeedUpType, Enabled, Disabled, Addition, GoldOnly)

// A recipe for turning one currency into another.
struct CurrencyConversionProperties {
    static CurrencyConversionProperties Create(const PropertyDictionary& recipe);
    static std::vector<CurrencyConversionProperties> CreateAll(const PropertyDictionary& root);

    Currency fromCurrency;
    Currency toCurrency; // before the multiplier of the building
    float duration = 0;  // in seconds
    BuildingType buildingTypes = BuildingType::None;
    ButtonStyleType buttonStyle = ButtonStyleType::RectangleLarge_Green;

    bool operator==(const CurrencyConversionProperties&) const = default;
};

struct CurrencyConversionsProperties {
    explicit CurrencyConversionsProperties(const PropertyDictionary& section);

    bool enabled;
    int unlockLevel;
    GoldSpeedUpType goldSpeedUpType;
    int maximumAmountOfVideosPerDay;
    std::vector<CurrencyConversionProperties> allCurrencyConversionProperties;
};

} // namespace vtl
