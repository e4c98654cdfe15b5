#pragma once

#include "Definitions/Offers/BuildingPackProperties.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Utilities/Range.h"

#include <string>
#include <vector>

namespace vtl {

class PropertyDictionary;

struct CitydexCategoryProperties {
    explicit CitydexCategoryProperties(const PropertyDictionary& section);

    std::string baseKey;
    // As a video doubles them.
    Currencies tierOneReward; // for every kind
    Currencies tierTwoReward; // for every variation
};

// What the shop brings between two levels.
struct CitydexCategoryXPLevelsProperties : CitydexCategoryProperties {
    explicit CitydexCategoryXPLevelsProperties(const PropertyDictionary& section);

    Range<std::int32_t> levelRange;
};

// The pack after which its section is named.
struct CitydexCategoryBuildingPackProperties : CitydexCategoryProperties {
    explicit CitydexCategoryBuildingPackProperties(const PropertyDictionary& section);

    BuildingPackType buildingPackType;
};

// What is to be had in one way, after which its section is named.
struct CitydexCategoryBuildingAvailabilityProperties : CitydexCategoryProperties {
    explicit CitydexCategoryBuildingAvailabilityProperties(const PropertyDictionary& section);

    BuildingAvailability buildingAvailability;
};

struct CitydexManagerProperties {
    explicit CitydexManagerProperties(const PropertyDictionary& section);

    std::vector<CitydexCategoryXPLevelsProperties> xpLevelCategories;
    CitydexCategoryProperties treasureChestsCategory, eventsCategory, specialCategory;
    std::vector<CitydexCategoryBuildingPackProperties> buildingPackCategories;
    std::vector<CitydexCategoryBuildingAvailabilityProperties> buildingAvailabilityCategories; // by their numbers
    int unlockLevel;
};

} // namespace vtl
