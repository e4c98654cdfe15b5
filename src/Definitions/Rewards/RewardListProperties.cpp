/*
 * Reads the optional buildings and roads of a section, and turns them into rewards on request.
 * Names are resolved while the section is read, so a wrong one shows up then and not when the
 * reward is given.
 */
#include "Definitions/Rewards/RewardListProperties.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/PropertyDictionaryExtensions.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

const BuildingProperties* ResolveBuilding(const PropertyDictionary& section, std::string_view key,
                                          const std::string& name, const BuildingPropertiesList& list) {
    // The cast gives null for a name that belongs to another kind of building as well as for an
    // unknown one, so both are refused.
    const auto* building = dynamic_cast<const BuildingProperties*>(list.GetIBuildingProperties(name));
    if (!building) {
        section.Refuse(key, "There is no building '" + name + "'.");
    }
    return building;
}

RewardListProperties::RewardListProperties(const PropertyDictionary& section, const BuildingPropertiesList& list)
    : roads(section.GetOptionalPropertyList<RoadType>("roads")) {
    PropertyDictionaryExtensions::CheckRoads(section, "roads", roads);
    for (const std::string& name : section.GetOptionalPropertyList<std::string>("buildings")) {
        buildings.push_back(ResolveBuilding(section, "buildings", name, list));
    }
}

// Two buildings and one road give three rewards, buildings first. Looks are drawn anew at each
// call.
std::vector<Reward> RewardListProperties::CreateRewards() const {
    std::vector<Reward> rewards;
    for (const BuildingProperties* building : buildings) {
        rewards.emplace_back().AddBuilding(*building);
    }
    for (const RoadType road : roads) {
        rewards.emplace_back().AddRoad(road);
    }
    return rewards;
}

} // namespace vtl
