#pragma once

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Currencies/Currencies.h"

#include <vector>

// What the single kinds of buildings add to all others. The first structs also serve the kinds of event islands.
namespace vtl {

struct ResidentialValues {
    std::vector<std::int32_t> peoplePerLevel;
};

struct HappinessValues {
    std::vector<std::int32_t> happinessPerLevel;
};

struct CommercialValues {
    std::vector<std::int32_t> employeesPerLevel; // for how many there is work
    std::vector<Currencies> profitPerLevel;      // of one interval
    CurrencyType profitCurrencyType = CurrencyType::Unknown;
    std::int32_t profitDurationSeconds = 0; // of one interval
};

struct ConversionValues {
    engine::Decimal conversionMultiplier; // on the yield of every recipe
};

struct OxygenGeneratorValues {
    std::vector<std::int32_t> oxygenPerLevel;
};

// In tiles. Whenever a building with a reach changes, all tiles within it are walked over.
inline constexpr int FarthestReach = 64;

struct PowerGeneratorValues {
    std::vector<std::int32_t> powerRangePerLevel; // in tiles, on every side
};

struct LandmarkValues {
    std::vector<std::int32_t> boostPercentagePerLevel;
    std::vector<std::int32_t> boostTilesPerLevel; // how far it reaches
};

struct ResidentialBuildingProperties : BuildingProperties, ResidentialValues {
    static constexpr std::string_view PropertiesTypeKey = "residential";
    ResidentialBuildingProperties(const PropertyDictionary& section, const BuildingPropertiesSources& sources);
};

struct CommercialBuildingProperties : BuildingProperties, CommercialValues, ConversionValues {
    static constexpr std::string_view PropertiesTypeKey = "commercial";
    CommercialBuildingProperties(const PropertyDictionary& section, const BuildingPropertiesSources& sources);
};

// Buildings that make people happy: community buildings and all decorations.
struct HappinessBuildingProperties : BuildingProperties, HappinessValues {
    HappinessBuildingProperties(const PropertyDictionary& section, const BuildingPropertiesSources& sources,
                                BuildingType type, MultiplierType firstMultiplier);
};

struct CommunityBuildingProperties : HappinessBuildingProperties {
    static constexpr std::string_view PropertiesTypeKey = "community";
    CommunityBuildingProperties(const PropertyDictionary& section, const BuildingPropertiesSources& sources);
};

struct DecorationBuildingProperties : HappinessBuildingProperties {
    static constexpr std::string_view PropertiesTypeKey = "decoration";
    DecorationBuildingProperties(const PropertyDictionary& section, const BuildingPropertiesSources& sources);
};

struct FenceBuildingProperties : HappinessBuildingProperties {
    static constexpr std::string_view PropertiesTypeKey = "fence";
    FenceBuildingProperties(const PropertyDictionary& section, const BuildingPropertiesSources& sources);
};

struct RareDecorationBuildingProperties : HappinessBuildingProperties {
    static constexpr std::string_view PropertiesTypeKey = "rareDecoration";
    RareDecorationBuildingProperties(const PropertyDictionary& section, const BuildingPropertiesSources& sources);

    Currency unlockCurrency;  // what it takes to unlock it
    std::int32_t unlockIndex; // they unlock one after the other
};

struct LandmarkBuildingProperties : BuildingProperties, LandmarkValues {
    static constexpr std::string_view PropertiesTypeKey = "landmark";
    LandmarkBuildingProperties(const PropertyDictionary& section, const BuildingPropertiesSources& sources);
};

// Its interval lasts profitDurationSeconds for each tile of the train's route, and each tile adds its own profit to
// that of the level.
struct TrainStationBuildingProperties : BuildingProperties, CommercialValues {
    static constexpr std::string_view PropertiesTypeKey = "trainStation";
    TrainStationBuildingProperties(const PropertyDictionary& section, const BuildingPropertiesSources& sources);

    std::vector<Currencies> profitPerTilePerLevel;
    std::vector<std::int32_t> wagonsPerLevel;
    bool hasTail;
};

} // namespace vtl
