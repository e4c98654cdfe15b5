#pragma once

#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Definitions/Rewards/Reward.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <span>
#include <string_view>
#include <vector>

// Reads values of the balance that name buildings. A name that the list doesn't know is an error; those marked optional
// may lack the key. No pointer is ever null.
namespace vtl::PropertyDictionaryExtensions {

using Buildings = std::vector<const AnyBuildingProperties*>;

const AnyBuildingProperties* GetBuildingProperties(const PropertyDictionary& section, std::string_view key,
                                                   const IBuildingPropertiesList& list);
// Null if there is no such key.
const AnyBuildingProperties* GetOptionalBuildingProperties(const PropertyDictionary& section, std::string_view key,
                                                           const IBuildingPropertiesList& list);

// "bakery,cottage"
Buildings GetBuildingPropertiesList(const PropertyDictionary& section, std::string_view key,
                                    const IBuildingPropertiesList& list);
Buildings GetOptionalBuildingPropertiesList(const PropertyDictionary& section, std::string_view key,
                                            const IBuildingPropertiesList& list);
// "bakery,2,cottage,1" holds the bakery twice.
Buildings GetBuildingPropertiesAmountList(const PropertyDictionary& section, std::string_view key,
                                          const IBuildingPropertiesList& list);

// "Gold,5,bakery,2,Path,1"; several are joined by "|", and empty ones left out.
Reward GetReward(const PropertyDictionary& section, std::string_view key, const IBuildingPropertiesList& list);
Reward GetOptionalReward(const PropertyDictionary& section, std::string_view key, const IBuildingPropertiesList& list);
std::vector<Reward> GetRewardList(const PropertyDictionary& section, std::string_view key,
                                  const IBuildingPropertiesList& list);

// Tells a check of the balance about rewards that the player could never lay. The game minds none.
void CheckRoads(const PropertyDictionary& section, std::string_view key, std::span<const RoadType> roads);

} // namespace vtl::PropertyDictionaryExtensions
