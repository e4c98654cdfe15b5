#pragma once

#include "Foundation/Buildings/BuildingEnums.h"

#include <functional>
#include <map>
#include <span>
#include <string_view>
#include <vector>

namespace vtl {

class PropertyDictionary;

// Which figures the card of a building shows in the shop.
class BuildingPreviewBadgeProperties {
public:
    explicit BuildingPreviewBadgeProperties(const PropertyDictionary& section);
    // For the types that event shops sell; all lists are empty without a section.
    static BuildingPreviewBadgeProperties ForEventIsland(const PropertyDictionary* section);

    // None, after an error in the log, for a type that the shop doesn't sell.
    std::span<const BuildingProperty> GetBadgeProperties(BuildingType type) const;

private:
    using ReadList = std::function<std::vector<BuildingProperty>(std::string_view key)>;

    explicit BuildingPreviewBadgeProperties(const ReadList& read);

    std::map<BuildingType, std::vector<BuildingProperty>> _badges;
};

} // namespace vtl
