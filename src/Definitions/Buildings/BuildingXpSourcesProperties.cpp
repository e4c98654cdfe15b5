/*
 * Reads once which ways of obtaining a building bring experience, and answers from that list.
 */
#include "Definitions/Buildings/BuildingXpSourcesProperties.h"

#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>

namespace vtl {

BuildingXpSourcesProperties::BuildingXpSourcesProperties(const PropertyDictionary& section) {
    for (const auto source : engine::EnumValues<BuildingObtainSource>()) {
        // Each source is looked up under its own name. One that the section leaves out counts as
        // true, so only an explicit false turns it off.
        if (section.GetOptionalProperty(engine::ToText(source), true)) {
            _awardingSources.push_back(source);
        }
    }
}

bool BuildingXpSourcesProperties::ShouldAwardXP(BuildingObtainSource source) const {
    return std::ranges::count(_awardingSources, source) > 0;
}

} // namespace vtl
