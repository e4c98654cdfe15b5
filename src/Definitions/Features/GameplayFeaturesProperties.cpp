/*
 * Builds a table from gameplay feature to sort order out of the nodes of type "gameplayFeature",
 * whose base keys name the features, and looks orders up in it.
 */
#include "Definitions/Features/GameplayFeaturesProperties.h"

#include "Storage/Properties/PropertyDictionary.h"

#include <fmt/format.h>

namespace vtl {

GameplayFeaturesProperties::GameplayFeaturesProperties(const PropertyDictionary& section) {
    for (const auto* feature : section.GetAllNestedWithType("gameplayFeature")) {
        const auto type = PropertiesParser::Parse<GameplayFeatureType>(feature->GetBaseKey());
        // An existing entry is left alone by emplace, so of two nodes for one feature the first
        // counts.
        _sortOrders.emplace(type, feature->GetProperty<int>("sortOrder"));
    }
}

int GameplayFeaturesProperties::GetSortOrder(GameplayFeatureType type) const {
    const auto found = _sortOrders.find(type);
    if (found == _sortOrders.end()) {
        throw engine::Error(fmt::format("The balance has no gameplay feature '{}'.", engine::ToText(type)));
    }
    return found->second;
}

} // namespace vtl
