/*
 * Reads the calendar's settings from two nested sections of one dictionary and turns bags of
 * presents into rewards. The event looks up buildings in the list held by the main properties, so
 * that list must be ready first, and passes it on to each bag. A bag keeps currencies apart from
 * everything else until CreateRewards joins them, and checks its content while it is built.
 */
#include "Definitions/AdventCalendar/AdventCalendarEventProperties.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Properties/Properties.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>

namespace vtl {

AdventCalendarRewardBagProperties::AdventCalendarRewardBagProperties(const PropertyDictionary& section,
                                                                     const BuildingPropertiesList& buildings)
    : rewards(section.GetPropertyList<Currency>("rewards")),
      others(section, buildings) {
    if (rewards.empty() && others.buildings.empty() && others.roads.empty()) {
        section.Refuse("rewards", "The bag is empty.");
    }
    // Each currency becomes a present of its own, so a single one that makes an empty Reward is
    // enough to refuse the list.
    if (std::ranges::any_of(rewards, [](const Currency& currency) { return Reward(currency).IsEmpty(); })) {
        section.Refuse("rewards", "A present would hold nothing.");
    }
}

std::vector<Reward> AdventCalendarRewardBagProperties::CreateRewards() const {
    std::vector<Reward> all = others.CreateRewards();
    const std::vector<Reward> currencies(rewards.begin(), rewards.end());
    // Currencies go in front in their listed order: with two of them, they take indexes 0 and 1
    // and what others made starts at 2.
    all.insert(all.begin(), currencies.begin(), currencies.end());
    return all;
}

AdventCalendarEventProperties::AdventCalendarEventProperties(const PropertyDictionary& root, const Properties& main)
    : rewardedAds(root.GetNested("rewardedAds")) {
    const PropertyDictionary& section = root.GetNested("adventCalendar");
    const auto& buildings = main.Get<BuildingPropertiesList>();
    dayRefreshTimeOffsetMinutes = section.GetProperty<std::int32_t>("dayRefreshTimeOffsetMinutes");
    helpPopupBuilding = ResolveBuilding(section, "rewardBuildingToShow",
                                        section.GetProperty<std::string>("rewardBuildingToShow"), buildings);
    for (const PropertyDictionary* bag : section.GetAllNestedWithType("adventCalendarRewardBag")) {
        rewardBags.emplace_back(*bag, buildings);
    }
    if (rewardBags.empty()) {
        throw engine::Error("The calendar has no bag of rewards.");
    }
}

// Keeps the first sighting of each building, so the result follows the order of the bags. Pointers
// are compared, not contents. Currencies and roads are left out.
std::vector<const BuildingProperties*> AdventCalendarEventProperties::GetBuildingRewards() const {
    std::vector<const BuildingProperties*> buildings;
    for (const auto& bag : rewardBags) {
        for (const BuildingProperties* building : bag.others.buildings) {
            if (std::ranges::find(buildings, building) == buildings.end()) {
                buildings.push_back(building);
            }
        }
    }
    return buildings;
}

} // namespace vtl
