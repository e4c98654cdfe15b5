#pragma once

#include "Foundation/Currencies/Currency.h"
#include "Foundation/Utilities/Range.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

struct KeyDealsProperties {
    explicit KeyDealsProperties(const PropertyDictionary& section)
        : unlockLevel(section.GetProperty<int>("unlockLevel")),
          refreshCost(section.GetProperty<Currency>("refreshCost")),
          refreshTimeSeconds(section.GetProperty<int>("refreshTimeSeconds")),
          maxLevelsHigherCashBuilding(section.GetProperty<int>("maxLevelsHigherCashBuilding")),
          maxLevelsHigherGoldBuilding(section.GetProperty<int>("maxLevelsHigherGoldBuilding")),
          amount(section.GetProperty<int>("amount")),
          priceModifierRange(section.GetProperty<Range<engine::Decimal>>("priceModifierRange")) {}

    int unlockLevel;
    Currency refreshCost;
    int refreshTimeSeconds;
    // A building is dealt if it unlocks less than so far above the player's level.
    int maxLevelsHigherCashBuilding; // common ones
    int maxLevelsHigherGoldBuilding; // all others
    int amount;
    Range<engine::Decimal> priceModifierRange;
};

} // namespace vtl
