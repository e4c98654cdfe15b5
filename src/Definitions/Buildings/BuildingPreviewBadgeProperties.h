#pragma once

#include "Foundation/Buildings/BuildingEnums.h"

#include <map>
#include <span>
#include <vector>

namespace vtl {

class PropertyDictionary;

// Which figures the card of a building shows in the shop.
class BuildingPreviewBadgeProperties {
public:
    explicit BuildingPreviewBadgeProperties(const PropertyDictionary& section);

    // None, after an error in the log, for a type that the shop doesn't sell.
    std::span<const BuildingProperty> GetBadgeProperties(BuildingType type) const;

private:
    std::map<BuildingType, std::vector<BuildingProperty>> _badges;
};

} // namespace vtl
