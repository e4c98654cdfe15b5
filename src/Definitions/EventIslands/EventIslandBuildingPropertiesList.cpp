/*
 * Builds one lookup table by base key out of tiles that the city owns and of buildings and chests
 * that are created here from the event's balance. The constructor enters the city's tiles first,
 * then the event's buildings type by type, and the chests last. The tables hold plain pointers,
 * while _own keeps the created objects alive. Lookups then go through the shared table, and the
 * one for rewards falls back to the city.
 */
#include "Definitions/EventIslands/EventIslandBuildingPropertiesList.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Engine/Base/Log.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

EventIslandBuildingPropertiesList::EventIslandBuildingPropertiesList(const PropertyDictionary& root,
                                                                     const BuildingPropertiesList& city,
                                                                     const EventIslandEventProps& props)
    : _city(city) {
    // These objects stay the city's; just their addresses are entered. As they come first, an
    // event building that reuses one of their base keys makes Enter throw.
    Enter(city.GetExpansionSignProperties());
    Enter(city.GetRoadProperties());
    for (const SceneryProperties* scenery : city.GetSceneryProperties()) {
        Enter(*scenery);
    }

    const EventIslandBuildingSources sources{props, city};
    AddBuildings<EventIslandCommercialBuildingProperties>(root, sources);
    AddBuildings<EventIslandCommunityBuildingProperties>(root, sources);
    AddBuildings<EventIslandResidentialBuildingProperties>(root, sources);
    AddBuildings<EventIslandLandmarkBuildingProperties>(root, sources);
    AddBuildings<EventIslandOxygenGeneratorBuildingProperties>(root, sources);
    AddBuildings<EventIslandPowerGeneratorBuildingProperties>(root, sources);
    AddBuildings<EventIslandRefineryBuildingProperties>(root, sources);

    // Chests are constructed with this list as an argument, so they come after the buildings,
    // which can by then be looked up.
    for (const auto* section : root.GetAllNestedWithType(ExpansionChestProperties::PropertiesBaseKey)) {
        AddChest(*section);
    }
}

// One object is made per section whose type is T's key. The raw pointers taken before the move
// stay valid, because moving a unique_ptr doesn't move the object it owns.
template <class T>
void EventIslandBuildingPropertiesList::AddBuildings(const PropertyDictionary& root,
                                                     const EventIslandBuildingSources& sources) {
    for (const auto* section : root.GetAllNestedWithType(T::PropertiesTypeKey)) {
        auto building = std::make_unique<const T>(*section, sources);
        Enter(*building);
        _buildings.push_back(building.get());
        _own.push_back(std::move(building));
    }
}

// Unlike Enter, this lets a chest take over a base key that is already in the table. Two chests of
// one type are logged, not refused: with base keys "a" and "b" both are found by key, but
// GetExpansionChestProperties answers with "a", the first. The second is owned all the same, so
// its entry in the table stays valid.
void EventIslandBuildingPropertiesList::AddChest(const PropertyDictionary& section) {
    auto chest = std::make_unique<const ExpansionChestProperties>(section, *this);
    _gridTilesByKey[chest->baseKey] = chest.get();
    if (!_chests.emplace(chest->expansionChestType, chest.get()).second) {
        engine::Log::Error("Duplicate ExpansionChestProperties found for ExpansionChestType: {}",
                           engine::ToText(chest->expansionChestType));
    }
    _own.push_back(std::move(chest));
}

// The table's key is a view of the kind's own baseKey, so the kind must neither move nor die while
// the table is in use. A duplicate leaves the first entry as it was and throws.
void EventIslandBuildingPropertiesList::Enter(const GridTileProperties& kind) {
    if (!_gridTilesByKey.emplace(kind.baseKey, &kind).second) {
        throw engine::Error("There are two kinds of grid tiles named '" + kind.baseKey + "'.");
    }
}

const GridTileProperties* EventIslandBuildingPropertiesList::GetGridTileProperties(std::string_view baseKey) const {
    const auto found = _gridTilesByKey.find(baseKey);
    return found == _gridTilesByKey.end() ? nullptr : found->second;
}

const EventIslandBuildingProperties*
EventIslandBuildingPropertiesList::GetBuildingProperties(std::string_view baseKey) const {
    // The cast gives null for an unknown key, and also for roads, signs, scenery and chests, which
    // share the table but are no event buildings.
    return dynamic_cast<const EventIslandBuildingProperties*>(GetGridTileProperties(baseKey));
}

const AnyBuildingProperties* EventIslandBuildingPropertiesList::GetIBuildingProperties(std::string_view baseKey) const {
    const AnyBuildingProperties* own = GetBuildingProperties(baseKey);
    return own ? own : _city.GetIBuildingProperties(baseKey);
}

// Holds the event's own buildings alone, though GetIBuildingProperties finds the city's as well.
// The vector is new on each call.
std::vector<const AnyBuildingProperties*> EventIslandBuildingPropertiesList::GetAllIBuildingProperties() const {
    return {_buildings.begin(), _buildings.end()};
}

const ExpansionChestProperties*
EventIslandBuildingPropertiesList::GetExpansionChestProperties(ExpansionChestType type) const {
    const auto found = _chests.find(type);
    return found == _chests.end() ? nullptr : found->second;
}

} // namespace vtl
