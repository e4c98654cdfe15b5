#pragma once

#include "Foundation/Buildings/BuildingEnums.h"

#include <optional>
#include <string_view>

// The names that the kinds of buildings have in the balance.
namespace vtl::BuildingPropertiesConstants {

std::optional<BuildingType> TryGetBuildingType(std::string_view propertyType); // in any letter case
std::string_view TryGetPropertyType(BuildingType type, bool isEventIsland);    // empty if there is none

} // namespace vtl::BuildingPropertiesConstants
