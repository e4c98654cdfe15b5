/*
 * Fills in what each kind of building has beyond the common properties. Each constructor first
 * runs the base constructor, handing it the building type and the multiplier type at which that
 * kind's cost scaling starts, and then reads its own lists. Lists by level go through one helper
 * that ties their length to the number of upgrades, so one level can index them all. Profits are
 * scaled by multipliers as they are read, so the stored values are final.
 */
#include "Definitions/Buildings/BuildingKinds.h"

#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {
namespace {

using namespace BalanceValidation;

// Such a list has one entry more than there are upgrades, because levels count from 0.
template <class T = std::int32_t>
std::vector<T> ReadPerLevel(const PropertyDictionary& section, std::string_view key) {
    // With two entries in upgradeCash there are levels 0, 1 and 2, so the list must have three.
    // Code that indexes by level relies on this check.
    return section.GetPropertyList<T>(key, {DisallowEmptyList, EqualListCount("upgradeCash", 1)});
}

// Plain numbers become amounts of the given currency before scaling. Train stations come through
// here too, so the multiplier for commercial profit also changes what their tiles earn.
std::vector<Currency> ReadProfits(const PropertyDictionary& section, std::string_view key, CurrencyType currency,
                                  const MultiplierProperties& multipliers) {
    std::vector<Currency> profits;
    for (const auto value : ReadPerLevel<std::int64_t>(section, key)) {
        profits.push_back(multipliers.MultiplyProperty(Currency(currency, value), MultiplierType::Commercial_Profit));
    }
    return profits;
}

Currency ReadExperienceProfit(const PropertyDictionary& section, const MultiplierProperties& multipliers) {
    return multipliers.MultiplyProperty(Currency::XPCurrency(section.GetProperty<std::int64_t>("profitXP")),
                                        MultiplierType::XP);
}

} // namespace

ResidentialBuildingProperties::ResidentialBuildingProperties(const PropertyDictionary& section,
                                                             const BuildingPropertiesSources& sources)
    : BuildingProperties(section, sources, BuildingType::Residential,
                         MultiplierType::Residential_TimedConstructionCostCash),
      ResidentialValues{ReadPerLevel(section, "people")} {}

CommercialBuildingProperties::CommercialBuildingProperties(const PropertyDictionary& section,
                                                           const BuildingPropertiesSources& sources)
    : BuildingProperties(section, sources, BuildingType::Commercial,
                         MultiplierType::Commercial_TimedConstructionCostCash),
      ConversionValues{section.GetProperty<engine::Decimal>("conversionMultiplier")} {
    // Experience is one number for the building, not a list: the same scaled amount is added to
    // the profit of every level.
    const auto experience = ReadExperienceProfit(section, sources.multipliers);
    // The currency must be known before the profits are read, since it is passed on to them.
    profitCurrencyType = section.GetProperty<CurrencyType>("profitCurrencyType");
    for (const auto& profit : ReadProfits(section, "profitPerLevel", profitCurrencyType, sources.multipliers)) {
        profitPerLevel.push_back({profit, experience});
    }
    // An interval of 0 seconds is not accepted.
    profitDurationSeconds = section.GetProperty<std::int32_t>("profitDurationSeconds", {AboveZero});
    employeesPerLevel = ReadPerLevel(section, "jobs");
}

// Shared by all kinds with a happiness list. They differ only in the type and the first multiplier
// they pass in.
HappinessBuildingProperties::HappinessBuildingProperties(const PropertyDictionary& section,
                                                         const BuildingPropertiesSources& sources, BuildingType type,
                                                         MultiplierType firstMultiplier)
    : BuildingProperties(section, sources, type, firstMultiplier),
      HappinessValues{ReadPerLevel(section, "happiness")} {}

CommunityBuildingProperties::CommunityBuildingProperties(const PropertyDictionary& section,
                                                         const BuildingPropertiesSources& sources)
    : HappinessBuildingProperties(section, sources, BuildingType::Community,
                                  MultiplierType::Community_TimedConstructionCostCash) {}

DecorationBuildingProperties::DecorationBuildingProperties(const PropertyDictionary& section,
                                                           const BuildingPropertiesSources& sources)
    : HappinessBuildingProperties(section, sources, BuildingType::Decoration,
                                  MultiplierType::Decoration_TimedConstructionCostCash) {}

// Fences have a type of their own but start at the multipliers of decorations, so scaling the
// costs of decorations scales those of fences as well.
FenceBuildingProperties::FenceBuildingProperties(const PropertyDictionary& section,
                                                 const BuildingPropertiesSources& sources)
    : HappinessBuildingProperties(section, sources, BuildingType::Fence,
                                  MultiplierType::Decoration_TimedConstructionCostCash) {}

RareDecorationBuildingProperties::RareDecorationBuildingProperties(const PropertyDictionary& section,
                                                                   const BuildingPropertiesSources& sources)
    : HappinessBuildingProperties(section, sources, BuildingType::RareDecoration,
                                  MultiplierType::RareDecoration_TimedConstructionCostCash),
      unlockCurrency(section.GetProperty<Currency>("unlockCurrency")),
      unlockIndex(section.GetProperty<std::int32_t>("unlockIndex")) {}

// Both lists get the same length check, so a level that has a boost percentage also has a reach.
LandmarkBuildingProperties::LandmarkBuildingProperties(const PropertyDictionary& section,
                                                       const BuildingPropertiesSources& sources)
    : BuildingProperties(section, sources, BuildingType::Landmark, MultiplierType::Landmark_TimedConstructionCostCash),
      LandmarkValues{ReadPerLevel(section, "boostPercentage"), ReadPerLevel(section, "boostTiles")} {}

// Costs are scaled like those of commercial buildings. The wagon list must only have an entry;
// unlike the lists read by ReadPerLevel, its length isn't tied to the upgrades, so don't assume
// one entry per level.
TrainStationBuildingProperties::TrainStationBuildingProperties(const PropertyDictionary& section,
                                                               const BuildingPropertiesSources& sources)
    : BuildingProperties(section, sources, BuildingType::TrainStation,
                         MultiplierType::Commercial_TimedConstructionCostCash),
      wagonsPerLevel(section.GetPropertyList<std::int32_t>("wagonsPerLevel", {DisallowEmptyList})),
      hasTail(section.GetProperty<bool>("hasTail")) {
    // The track, which crosses the whole lot, must fit its other way too when the station is mirrored.
    size.v = section.GetProperty<std::int32_t>("blocksY", {EqualValue("blocksX")});
    const auto experience = ReadExperienceProfit(section, sources.multipliers);
    profitCurrencyType = section.GetProperty<CurrencyType>("profitCurrencyType");
    // The profit is split here: the currency goes to the list for each tile, and the level's own
    // entry holds only experience. At 5 cash a tile and 3 experience, a route of 10 tiles yields
    // 50 cash but still 3 experience. Both lists grow together and so have equal length.
    for (const auto& profit : ReadProfits(section, "profitPerTilePerLevel", profitCurrencyType, sources.multipliers)) {
        profitPerTilePerLevel.push_back(profit);
        profitPerLevel.push_back(experience);
    }
    // The inherited field holds the time for one tile here, not for a whole interval: 4 seconds
    // and a route of 10 tiles make 40.
    profitDurationSeconds = section.GetProperty<std::int32_t>("profitDurationPerTile", {AboveZero});
    employeesPerLevel = ReadPerLevel(section, "jobs");
}

} // namespace vtl
