/*
 * Reads the categories of the citydex with their two rewards. Level, pack and availability
 * categories may occur any number of times and are gathered by section type, while treasure
 * chests, events and specials have one named section each.
 */
#include "Definitions/Citydex/CitydexManagerProperties.h"

#include "Storage/Properties/ReadAllNested.h"

#include <algorithm>

namespace vtl {

CitydexCategoryProperties::CitydexCategoryProperties(const PropertyDictionary& section)
    : baseKey(section.GetBaseKey()),
      tierOneReward(section.GetProperty<Currencies>("tier1Reward")),
      tierTwoReward(section.GetProperty<Currencies>("tier2Reward")) {}

CitydexCategoryXPLevelsProperties::CitydexCategoryXPLevelsProperties(const PropertyDictionary& section)
    : CitydexCategoryProperties(section),
      levelRange(section.GetProperty<Range<std::int32_t>>("levelRange")) {}

// The base class is built before the members, so baseKey is already set when it is parsed here.
// The section's name must be a BuildingPackType.
CitydexCategoryBuildingPackProperties::CitydexCategoryBuildingPackProperties(const PropertyDictionary& section)
    : CitydexCategoryProperties(section),
      buildingPackType(PropertiesParser::Parse<BuildingPackType>(baseKey)) {}

// Works like the packs: the section's name must be a BuildingAvailability.
CitydexCategoryBuildingAvailabilityProperties::CitydexCategoryBuildingAvailabilityProperties(
    const PropertyDictionary& section)
    : CitydexCategoryProperties(section),
      buildingAvailability(PropertiesParser::Parse<BuildingAvailability>(baseKey)) {}

CitydexManagerProperties::CitydexManagerProperties(const PropertyDictionary& section)
    : xpLevelCategories(ReadAllNested<CitydexCategoryXPLevelsProperties>(section, "citydexCategoryXPLevels")),
      treasureChestsCategory(section.GetNested("citydexTreasureChests")),
      eventsCategory(section.GetNested("citydexEvents")),
      specialCategory(section.GetNested("citydexSpecial")),
      buildingPackCategories(
          ReadAllNested<CitydexCategoryBuildingPackProperties>(section, "citydexCategoryBuildingPack")),
      buildingAvailabilityCategories(
          ReadAllNested<CitydexCategoryBuildingAvailabilityProperties>(section, "citydexCategoryBuildingAvailability")),
      unlockLevel(section.GetProperty<int>("unlockLevel")) {
    // Sorts by the enum's values, so the order of the sections in the balance doesn't matter for
    // this list, but renumbering the enum would reorder it.
    std::ranges::sort(buildingAvailabilityCategories, {},
                      &CitydexCategoryBuildingAvailabilityProperties::buildingAvailability);
}

} // namespace vtl
