#include "Definitions/Buildings/BuildingPreviewBadgeProperties.h"

#include "Engine/Base/Log.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

BuildingPreviewBadgeProperties::BuildingPreviewBadgeProperties(const PropertyDictionary& section) {
    const auto read = [&](std::string_view key) { return section.GetPropertyList<BuildingProperty>(key); };
    _badges[BuildingType::Community] = read("communityBadges");
    _badges[BuildingType::Commercial] = read("commercialBadges");
    _badges[BuildingType::Residential] = read("residentialBadges");
    _badges[BuildingType::Decoration] = read("decorationBadges");
    _badges[BuildingType::RareDecoration] = _badges[BuildingType::Decoration];
    _badges[BuildingType::Fence] = _badges[BuildingType::Decoration];
    _badges[BuildingType::Landmark] = read("landmarkBadges");
    _badges[BuildingType::TrainStation] = read("trainStationBadges");
}

std::span<const BuildingProperty> BuildingPreviewBadgeProperties::GetBadgeProperties(BuildingType type) const {
    const auto found = _badges.find(type);
    if (found == _badges.end()) {
        engine::Log::Error("Building Type {} is not supported!", engine::ToText(type));
        return {};
    }
    return found->second;
}

} // namespace vtl
