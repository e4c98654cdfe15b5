/*
 * Reads the nested "roadUnlock" entries, taking the road type from each entry's base key. They
 * stay in the order read; sortOrder is only stored.
 */
#include "Definitions/Roads/RoadsManagerProperties.h"

#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

RoadsManagerProperties::RoadsManagerProperties(const PropertyDictionary& section) {
    for (const auto* unlock : section.GetAllNestedWithType("roadUnlock")) {
        roadUnlocks.push_back({PropertiesParser::Parse<RoadType>(unlock->GetBaseKey()),
                               unlock->GetProperty<int>("unlockLevel"), unlock->GetProperty<int>("sortOrder")});
    }
}

} // namespace vtl
