/*
 * Reads the buildings of event islands from their sections. The base constructor fills what all of
 * them share: name, prices, durations, cranes and requirements. Each subclass then passes its
 * BuildingType down and adds its own values by level, such as profits, happiness or reach.
 * Defaults come from the event where the section is silent, above all its cash currency and, for
 * the name, the city's texts.
 */
#include "Definitions/EventIslands/EventIslandBuildingProperties.h"

#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Definitions/EventIslands/EventIslandEventProps.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <fmt/format.h>

#include <algorithm>

namespace vtl {
namespace {

// The balance holds bare amounts, and the caller supplies their common currency. A missing list
// means no prices, not an error.
std::vector<Currency> ReadUpgradePrices(const PropertyDictionary& section, std::string_view key, CurrencyType type) {
    std::vector<Currency> prices;
    for (const auto amount : section.GetOptionalPropertyList<std::int64_t>(key)) {
        prices.emplace_back(type, amount);
    }
    return prices;
}

// Unlike the prices, these lists are read as required properties.
std::vector<std::int32_t> ReadLevels(const PropertyDictionary& section, std::string_view key) {
    return section.GetPropertyList<std::int32_t>(key);
}

// A single entry beyond the limit has the whole list refused; one equal to FarthestReach still
// passes.
std::vector<std::int32_t> ReadReach(const PropertyDictionary& section, std::string_view key) {
    auto reach = ReadLevels(section, key);
    if (std::ranges::any_of(reach, [](int tiles) { return tiles > FarthestReach; })) {
        section.Refuse(key, fmt::format("No building reaches further than {} tiles.", FarthestReach));
    }
    return reach;
}

} // namespace

// The base class goes first, because templateName and surfaceType are used below without being set
// here.
EventIslandBuildingProperties::EventIslandBuildingProperties(const PropertyDictionary& section,
                                                             const EventIslandBuildingSources& sources,
                                                             BuildingType type)
    : AnyBuildingProperties(section) {
    const CurrencyType cash = sources.props.cashCurrencyType;
    const auto name = section.GetOptionalProperty<LocalizedString>("stringReference");
    context = sources.props.gameContext;
    // The section's own text wins; otherwise the building is named like the city's building with
    // the same template.
    localizedName = name ? *name : sources.city.GetLocalizationForTemplateName(templateName);
    // Comes from the subclass and not from the section, so that the type always fits the class
    // that was built.
    buildingType = type;
    rarity = section.GetProperty<BuildingRarity>("rarity");

    // Without an entry the building costs 0 of the event's cash. An entry is read as a full
    // Currency and so brings its own type.
    baseConstructionCost = section.GetOptionalProperty("constructionCost", Currency(cash, 0));
    constructionInstantGoldCost = section.GetOptionalProperty<std::int64_t>("constructionInstantGold", 0);
    constructionDurationSeconds = section.GetProperty<std::int32_t>("constructionDurationSeconds");
    constructionCranes = section.GetOptionalProperty("constructionCranes", 1);
    // The empty Currency stands for no reward; CanReceiveConstructionReward tests for it.
    constructionReward = section.GetOptionalProperty("constructionReward", Currency());

    // The event's cash is only the fallback here: a section can name another currency, which then
    // counts for all levels.
    timedUpgradeCosts =
        ReadUpgradePrices(section, "upgradeCosts", section.GetOptionalProperty("upgradeCostsCurrencyType", cash));
    timedUpgradeDurationsSeconds = section.GetOptionalPropertyList<std::int32_t>("upgradeDurationSeconds");
    timedUpgradeCranes = section.GetOptionalProperty("upgradeCranes", 1);
    // Always gold, whatever currency the timed upgrades use.
    instantUpgradeCosts = ReadUpgradePrices(section, "upgradeInstantGold", CurrencyType::Gold);
    // Has to follow the reading of the prices, as their number is the highest level: three prices
    // give 3, and no list gives 0. The instant prices don't count.
    maximumLevel = std::int32_t(timedUpgradeCosts.size());

    demolishDurationSeconds = section.GetProperty<std::int32_t>("demolishDurationSeconds");
    // Demolishing takes no crane by default, while construction and upgrades take one.
    demolishCranes = section.GetOptionalProperty("demolishCranes", 0);
    movable = section.GetOptionalProperty("movable", true);
    destructible = section.GetOptionalProperty("destructible", true);
    // The section can switch the road check off, but it can't switch it on for a building that
    // doesn't stand on land.
    checkForRoad = section.GetOptionalProperty("checkForRoad", true) && SurfaceTypeExtensions::IsLand(surfaceType);
    // Without this nested section the requirements keep their initial values.
    if (const PropertyDictionary* needs = section.FindNested("requirements")) {
        requirements = {.oxygenNeeded = needs->GetOptionalProperty("oxygenNeeded", 0),
                        .requiresPower = needs->GetOptionalProperty("requiresPower", false)};
    }
}

// The source is ignored, so the answer is the same however the building was obtained. Validity is
// tested first, so the value of an empty Currency is never asked for.
bool EventIslandBuildingProperties::CanReceiveConstructionReward(BuildingObtainSource) const {
    return constructionReward.IsValid() && constructionReward.GetValue() > 0;
}

// Adds the factor for conversions to the shared values; the default of 1 leaves amounts as they
// are. Commercial, community and residential buildings build on this class, the others don't.
EventIslandCurrencyConversionBuildingProperties::EventIslandCurrencyConversionBuildingProperties(
    const PropertyDictionary& section, const EventIslandBuildingSources& sources, BuildingType type)
    : EventIslandBuildingProperties(section, sources, type),
      ConversionValues{section.GetOptionalProperty<engine::Decimal>("conversionMultiplier", 1)} {}

// Takes the type as a parameter because refineries reuse this constructor with a type of their
// own.
EventIslandCommercialBuildingProperties::EventIslandCommercialBuildingProperties(
    const PropertyDictionary& section, const EventIslandBuildingSources& sources, BuildingType type)
    : EventIslandCurrencyConversionBuildingProperties(section, sources, type) {
    // Must be read before the loop, which gives this type to each amount: 100 and 250 become two
    // Currency entries of the same kind.
    profitCurrencyType = section.GetProperty<CurrencyType>("profitCurrencyType");
    for (const auto amount : section.GetPropertyList<std::int64_t>("profitPerLevel")) {
        profitPerLevel.emplace_back(Currency(profitCurrencyType, amount));
    }
    // A profit needs a real period, so 0 is ruled out by the validation.
    profitDurationSeconds = section.GetProperty<std::int32_t>("profitDurationSeconds", {BalanceValidation::AboveZero});
    employeesPerLevel = ReadLevels(section, "jobs");
}

// Differs from a commercial building by its type alone; profits and jobs are read in the same way.
EventIslandRefineryBuildingProperties::EventIslandRefineryBuildingProperties(const PropertyDictionary& section,
                                                                             const EventIslandBuildingSources& sources)
    : EventIslandCommercialBuildingProperties(section, sources, BuildingType::Refinery) {}

EventIslandCommunityBuildingProperties::EventIslandCommunityBuildingProperties(
    const PropertyDictionary& section, const EventIslandBuildingSources& sources)
    : EventIslandCurrencyConversionBuildingProperties(section, sources, BuildingType::Community),
      HappinessValues{ReadLevels(section, "happiness")} {}

EventIslandResidentialBuildingProperties::EventIslandResidentialBuildingProperties(
    const PropertyDictionary& section, const EventIslandBuildingSources& sources)
    : EventIslandCurrencyConversionBuildingProperties(section, sources, BuildingType::Residential),
      ResidentialValues{ReadLevels(section, "people")} {}

// Both lists are by level, but only the tiles are held to FarthestReach, since the other list is a
// percentage.
EventIslandLandmarkBuildingProperties::EventIslandLandmarkBuildingProperties(const PropertyDictionary& section,
                                                                             const EventIslandBuildingSources& sources)
    : EventIslandBuildingProperties(section, sources, BuildingType::Landmark),
      LandmarkValues{ReadLevels(section, "boostPercentage"), ReadReach(section, "boostTiles")} {}

// Amounts of oxygen and not distances, so they are read without the limit on reach.
EventIslandOxygenGeneratorBuildingProperties::EventIslandOxygenGeneratorBuildingProperties(
    const PropertyDictionary& section, const EventIslandBuildingSources& sources)
    : EventIslandBuildingProperties(section, sources, BuildingType::OxygenGenerator),
      OxygenGeneratorValues{ReadLevels(section, "oxygenProducedPerLevel")} {}

// The range is a distance in tiles and falls under the same limit as a landmark's boost.
EventIslandPowerGeneratorBuildingProperties::EventIslandPowerGeneratorBuildingProperties(
    const PropertyDictionary& section, const EventIslandBuildingSources& sources)
    : EventIslandBuildingProperties(section, sources, BuildingType::PowerGenerator),
      PowerGeneratorValues{ReadReach(section, "powerRangePerLevel")} {}

} // namespace vtl
