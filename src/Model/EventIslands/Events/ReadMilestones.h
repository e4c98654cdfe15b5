#pragma once

#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>
#include <string>
#include <vector>

namespace vtl {

class IBuildingPropertiesList;

// The steps of a reward track, from the nested sections of that type: at least one, each further than the one before.
template <class Milestone>
std::vector<Milestone> ReadMilestones(const PropertyDictionary& section, const std::string& type,
                                      Milestone (*read)(const PropertyDictionary&, const IBuildingPropertiesList&),
                                      const IBuildingPropertiesList& buildings) {
    std::vector<Milestone> milestones;
    for (const PropertyDictionary* step : section.GetAllNestedWithType(type)) {
        milestones.push_back(read(*step, buildings));
    }
    std::ranges::sort(milestones, {}, &Milestone::milestone);
    if (milestones.empty() || std::ranges::adjacent_find(milestones, {}, &Milestone::milestone) != milestones.end()) {
        section.Refuse(type, "A track needs milestones, each with an amount of its own.");
    }
    return milestones;
}

} // namespace vtl
