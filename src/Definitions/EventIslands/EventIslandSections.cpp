/*
 * Turns the sections of an event's balance into typed values and checks those that refer to
 * something else. Start buildings and pre-built buildings are resolved through the event's
 * building list, which therefore has to be complete beforehand. Optional keys get their fallbacks
 * here, and a value that doesn't fit is refused through the section it came from, together with
 * its key.
 */
#include "Definitions/EventIslands/EventIslandSections.h"

#include "Definitions/Buildings/AccessoryUtilities.h"
#include "Definitions/Buildings/PropertyDictionaryExtensions.h"
#include "Definitions/EventIslands/EventIslandBuildingPropertiesList.h"

#include <fmt/format.h>

#include <limits>
#include <map>

namespace vtl {
namespace {

// Makes one reward per listed copy and gives the copies of a kind successive looks. With 3 looks,
// 4 copies of a kind get 0, 1, 2 and 0 again.
BuildingRewards ReadStartBuildings(const PropertyDictionary& section,
                                   const EventIslandBuildingPropertiesList& buildings) {
    BuildingRewards rewards;
    std::map<const AnyBuildingProperties*, int> copies;
    for (const auto* kind :
         PropertyDictionaryExtensions::GetBuildingPropertiesAmountList(section, "startBuildings", buildings)) {
        // The list also finds the city's buildings through GetIBuildingProperties, but
        // GetBuildingProperties knows the event's own alone. A city building is therefore refused
        // as a start building.
        if (!buildings.GetBuildingProperties(kind->baseKey)) {
            section.Refuse("startBuildings",
                           "Couldn't find EventIslandBuildingProperties for Building base key '" + kind->baseKey + "'");
        }
        const int looks = AccessoryUtilities::GetAccessoryGroupCount(*kind);
        // A kind without looks gets -1, which also avoids a remainder by zero. The counter starts
        // at 0 when a kind first appears in the map, and is raised after its value is used.
        rewards.push_back(std::make_shared<const BuildingReward>(*kind, looks == 0 ? -1 : copies[kind]++ % looks));
    }
    return rewards;
}

} // namespace

EventIslandEventBaseEventProperties::EventIslandEventBaseEventProperties(
    const PropertyDictionary& section, const EventIslandBuildingPropertiesList& buildings)
    : eventIslandId(section.GetOptionalProperty("eventIslandId", IslandId::EventIsland01)),
      unlockLevel(section.GetProperty<std::int32_t>("unlockLevel")),
      baseHappiness(section.GetProperty<std::int32_t>("baseHappiness")),
      startReward(section.GetProperty<Currencies>("startCurrencies"), ReadStartBuildings(section, buildings)),
      allowedExpansionSaleDiscountType(section.GetProperty<ExpansionDiscountType>("allowedExpansionSaleDiscountType")),
      notificationHoursBeforeEvent(section.GetProperty<std::int32_t>("notificationHoursBeforeEvent")),
      notification1HoursBeforeEventEnd(section.GetProperty<std::int32_t>("notification1HoursBeforeEventEnd")),
      notification2HoursBeforeEventEnd(section.GetProperty<std::int32_t>("notification2HoursBeforeEventEnd")) {
    // Runs after all fields have been read. A missing key has become EventIsland01 by then, so
    // this concerns islands that the section names itself.
    if (!IslandEnumExtensions::IsEventIsland(eventIslandId)) {
        section.Refuse("eventIslandId", engine::ToText(eventIslandId) + " is no event island.");
    }
}

// Without the key the cost is a default-constructed Currency, which stands for no extra crane.
EventIslandCraneManagerProperties::EventIslandCraneManagerProperties(const PropertyDictionary& section)
    : extraCraneCost(section.GetOptionalProperty("extraCraneCost", Currency())) {}

// The last two have fallbacks: the largest int, which in practice means no limit on the times, and
// 60 seconds as the minimum duration.
EventIslandCutTimeInHalfProperties::EventIslandCutTimeInHalfProperties(const PropertyDictionary& section)
    : constructingEnabled(section, "constructingEnabled"),
      constructingPopupEnabled(section, "constructingPopupEnabled"),
      upgradingEnabled(section, "upgradingEnabled"),
      upgradingPopupEnabled(section, "upgradingPopupEnabled"),
      maximumTimesPerProcess(section, "maximumTimesPerProcess", std::numeric_limits<int>::max()),
      minimumDurationSeconds(section, "minimumDurationSeconds", 60) {}

// The fallback serves both when the whole section is absent and when it lacks a single key.
EventIslandFeatureFlagsProperties EventIslandFeatureFlagsProperties::Create(const PropertyDictionary& root) {
    const auto read = [section = root.FindNested("featureFlags")](std::string_view key, bool otherwise) {
        return section ? section->GetOptionalProperty(key, otherwise) : otherwise;
    };
    // Demolishing is the one feature that is on unless the balance turns it off. The last key is
    // spelled without the "Enabled" that its field has.
    return {.cranesOverviewEnabled = read("cranesOverviewEnabled", false),
            .buildingDemolishEnabled = read("buildingDemolishEnabled", true),
            .buildingDemolishCraneEnabled = read("buildingDemolishCraneEnabled", false),
            .buildingMovableWhileConstructingEnabled = read("buildingMovableWhileConstructingEnabled", false),
            .cacheExpansionCostWhenViewedEnabled = read("cacheExpansionCostWhenViewed", false)};
}

EventIslandExpansionCostProperties::EventIslandExpansionCostProperties(const PropertyDictionary& section,
                                                                       const MultiplierProperties& multipliers)
    : ExpansionCostProperties(section, multipliers),
      goldCosts(section.GetPropertyList<std::int64_t>("goldCosts")) {
    // Overwrites each cost with its scaled value, so whoever reads goldCosts must not apply the
    // ExpansionGoldCost multiplier again.
    for (std::int64_t& cost : goldCosts) {
        cost = multipliers.MultiplyProperty(cost, MultiplierType::ExpansionGoldCost);
    }
}

// Gives an empty vector if the root has no such sections. The results refer to buildings owned by
// the list, which must outlive them.
std::vector<PreBuiltBuildingProperties>
PreBuiltBuildingProperties::CreateAll(const PropertyDictionary& root,
                                      const EventIslandBuildingPropertiesList& buildings) {
    std::vector<PreBuiltBuildingProperties> all;
    for (const PropertyDictionary* section : root.GetAllNestedWithType("preBuiltBuilding")) {
        const auto baseKey = section->GetProperty<std::string>("building");
        // Looks among the event's own buildings, so the base key of a city building is refused
        // just like an unknown one.
        if (const auto* kind = buildings.GetBuildingProperties(baseKey)) {
            all.push_back({.buildingProperties = *kind,
                           .anchor = section->GetProperty<std::string>("anchor"),
                           .offset = section->GetOptionalProperty("offset", GridIndex::Zero),
                           .isMirrored = section->GetOptionalProperty("isMirrored", false),
                           .isUnlocked = section->GetOptionalProperty("isUnlocked", false)});
        } else {
            section->Refuse("building", fmt::format("Building base key for property key '{}' does not exist: '{}'.",
                                                    section->GetFullKey("building"), baseKey));
        }
    }
    return all;
}

} // namespace vtl
