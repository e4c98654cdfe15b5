#pragma once

#include "Definitions/Rewards/Reward.h"

#include <string>
#include <string_view>
#include <vector>

namespace vtl {

class BuildingPropertiesList;
class PropertyDictionary;
struct BuildingProperties;

// The building of that name. The key is refused if there is none.
const BuildingProperties* ResolveBuilding(const PropertyDictionary& section, std::string_view key,
                                          const std::string& name, const BuildingPropertiesList& list);

// What a section gives besides currencies: its optional lists "buildings" and "roads".
struct RewardListProperties {
    RewardListProperties(const PropertyDictionary& section, const BuildingPropertiesList& list);

    std::vector<Reward> CreateRewards() const; // one for each, the buildings in random looks

    std::vector<const BuildingProperties*> buildings;
    std::vector<RoadType> roads;
};

} // namespace vtl
