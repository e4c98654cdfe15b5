/*
 * Maps building types to the figures on their shop cards. Both public ways to make the object
 * share a private constructor, which gets its lists through a callback, and then add the types
 * only their own shop has. Lookups read the finished map and don't change it.
 */
#include "Definitions/Buildings/BuildingPreviewBadgeProperties.h"

#include "Engine/Base/Log.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

BuildingPreviewBadgeProperties::BuildingPreviewBadgeProperties(const ReadList& read) {
    _badges[BuildingType::Community] = read("communityBadges");
    _badges[BuildingType::Commercial] = read("commercialBadges");
    _badges[BuildingType::Residential] = read("residentialBadges");
    _badges[BuildingType::Decoration] = read("decorationBadges");
    // Rare decorations and fences copy the list of decorations, which must therefore be read
    // first.
    _badges[BuildingType::RareDecoration] = _badges[BuildingType::Decoration];
    _badges[BuildingType::Fence] = _badges[BuildingType::Decoration];
    _badges[BuildingType::Landmark] = read("landmarkBadges");
}

BuildingPreviewBadgeProperties::BuildingPreviewBadgeProperties(const PropertyDictionary& section)
    : BuildingPreviewBadgeProperties(
          [&](std::string_view key) { return section.GetPropertyList<BuildingProperty>(key); }) {
    _badges[BuildingType::TrainStation] = section.GetPropertyList<BuildingProperty>("trainStationBadges");
}

BuildingPreviewBadgeProperties BuildingPreviewBadgeProperties::ForEventIsland(const PropertyDictionary* section) {
    using List = std::vector<BuildingProperty>;
    // Without a section the callback gives empty lists, but the types are still entered, so
    // looking them up returns nothing without logging an error.
    BuildingPreviewBadgeProperties shop(
        [&](std::string_view key) { return section ? section->GetPropertyList<BuildingProperty>(key) : List(); });
    shop._badges[BuildingType::Refinery] = shop._badges[BuildingType::Community];
    // The list for generators may be missing even when there is a section.
    shop._badges[BuildingType::AllEventIslandGeneratorBuildings] =
        section ? section->GetOptionalPropertyList<BuildingProperty>("generatorBadges") : List();
    return shop;
}

// The span points into the map, so it is valid only as long as this object and its list are.
std::span<const BuildingProperty> BuildingPreviewBadgeProperties::GetBadgeProperties(BuildingType type) const {
    const auto found = _badges.find(type);
    if (found == _badges.end()) {
        engine::Log::Error("Building Type {} is not supported!", engine::ToText(type));
        return {};
    }
    return found->second;
}

} // namespace vtl
